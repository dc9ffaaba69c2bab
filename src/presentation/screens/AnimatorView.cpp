#include "presentation/screens/AnimatorView.h"

#include "presentation/screens/EventSystemController.h"

namespace Trazzle {

namespace {

// For views without a controller of their own. It moves the node "Body", since the size of a canvas is not free.
constexpr const char* sharedController = "screens/moves";

template <class State>
std::vector<State*> StatesOf(Engine::Animator& animator) {
    const std::vector<State*> states = animator.Behaviours<State>();
    for (State* state : states) state->Initialize(&animator);
    return states;
}

}  // namespace

void AnimatorView::Initialize(Callback onShowEndCallback, Callback onHideEndCallback, Callback onShowBeginCallback,
                              Callback onHideBeginCallback) {
    Owner().SetActive(false);
    mainAnimator = &Owner().GetOrAdd<Engine::Animator>();
    if (!mainAnimator->Controller())
        mainAnimator->SetController(Engine::Assets::Load<Engine::AnimatorController>(sharedController));
    mainAnimator->SetEnabled(false);
    const auto replace = [](Callbacks& callbacks, Callback& callback) {
        callbacks.Clear();
        callbacks.Add(std::move(callback));
    };
    replace(showEndCallback, onShowEndCallback);
    replace(hideEndCallback, onHideEndCallback);
    replace(showBeginCallback, onShowBeginCallback);
    replace(hideBeginCallback, onHideBeginCallback);
    InitPosition();
    OnInitialize();
}

Engine::RectTransform& AnimatorView::Rect() {
    if (!rect) rect = Get<Engine::RectTransform>();
    return *rect;
}

// Show

void AnimatorView::Show(Callback onShowEnd, Callback onShowBegin) {
    showEndCallback.Add(std::move(onShowEnd));
    showBeginCallback.Add(std::move(onShowBegin));
    Show();
}

void AnimatorView::Show() {
    if (isHiding) FinishHide();
    Owner().SetActive(true);
    Listen();
    OnShowBegin.Raise(*this);
    if (!Owner().IsActiveSelf()) return;  // somebody has closed it already
    mainAnimator->SetEnabled(true);
    SetInputLocked(true);
    mainAnimator->SetUnscaled(true);
    mainAnimator->SetTrigger(ShowKey());
    if (hasShowStates) return;
    ShowState_OnShowBegin();
    ShowState_OnShowEnd();
}

void AnimatorView::ShowState_OnShowEnd() {
    if (!isHiding) SetInputLocked(false);
    OnShowEnd.Raise(*this);
    RunOnce(showEndCallback);
}

// Hide

void AnimatorView::Hide(Callback onHideEnd, Callback onHideBegin) {
    hideEndCallback.Add(std::move(onHideEnd));
    hideBeginCallback.Add(std::move(onHideBegin));
    Hide();
}

void AnimatorView::Hide() {
    if (!Owner().IsActive() || !mainAnimator->IsEnabled() || !hasHideStates) return AnimatorView::HideImmediately();
    isHiding = true;
    OnHideBegin.Raise(*this);
    if (!isHiding) return;
    SetInputLocked(true);
    mainAnimator->SetTrigger(HideKey());
    if (!IdleBeforeHideKey().empty()) mainAnimator->Play(IdleBeforeHideKey());
}

void AnimatorView::HideImmediately(Callback callback) {
    hideEndCallback.Add(std::move(callback));
    HideImmediately();
}

void AnimatorView::HideImmediately() {
    isHiding = true;
    OnHideBegin.Raise(*this);
    RunOnce(hideBeginCallback);
    if (isHiding) FinishHide();
}

void AnimatorView::FinishHide() {
    isHiding = false;
    SetInputLocked(false);
    reports.End();
    Owner().SetActive(false);
    OnHideEnd.Raise(*this);
    RunOnce(hideEndCallback);
}

// What they start may add new ones, which wait for the next time.
void AnimatorView::RunOnce(Callbacks& callbacks) {
    const Callbacks taken = std::exchange(callbacks, {});
    taken.Raise(*this);
}

void AnimatorView::Listen() {
    reports.End();
    const auto showStates = StatesOf<Engine::ShowState>(*mainAnimator);
    const auto hideStates = StatesOf<Engine::HideState>(*mainAnimator);
    for (Engine::ShowState* state : showStates) {
        reports.To(state->OnShowBegin, this, &AnimatorView::ShowState_OnShowBegin);
        reports.To(state->OnShowEnd, this, &AnimatorView::ShowState_OnShowEnd);
    }
    for (Engine::HideState* state : hideStates) {
        reports.To(state->OnHideBegin, this, &AnimatorView::HideState_OnHideBegin);
        reports.To(state->OnHideEnd, this, &AnimatorView::FinishHide);
    }
    hasShowStates = !showStates.empty();
    hasHideStates = !hideStates.empty();
}

void AnimatorView::SetInputLocked(bool isLocked) { EventSystemController::SetSystemEnabled(!isLocked, this); }

}  // namespace Trazzle
