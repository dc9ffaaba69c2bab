#include "liveops/UiProposal.h"

#include "core/init/Scheduler.h"
#include "engine/scene/Layers.h"
#include "game/IngameData.h"
#include "liveops/mansion/MansionRewardPackSettings.h"
#include "meta/proposals/MenuLesson.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/screens/EventSystemController.h"
#include "presentation/screens/UiScreenManager.h"

namespace Trazzle::Proposal {

using Modules::General::CustomDebug;
using Modules::General::Scheduler;

namespace {

constexpr float refreshRate = 1;  // seconds

// However the routine that holds it ends, the player can press buttons again.
class InputLock {
public:
    explicit InputLock(const Engine::Tracked* holder) : holder(holder) {
        EventSystemController::SetSystemEnabled(false, holder);
    }
    ~InputLock() { EventSystemController::SetSystemEnabled(true, holder); }
    InputLock(const InputLock&) = delete;
    InputLock& operator=(const InputLock&) = delete;

private:
    Engine::Ref<const Engine::Tracked> holder;
};

void SetRunning(LoopedInvokeTimer* timer, bool isRunning) {
    if (!timer || timer->IsTimerActive() == isRunning) return;
    if (isRunning) {
        timer->Start();
    } else {
        timer->Stop();
    }
}

}  // namespace

void UiProposal::Fields(Engine::FieldVisitor& visit) {
    FIELDS(rootRectTransform, scalableSwipeRect, openButton, timerText, fadeImage, alertImage, openFxKey, openFxRoot);
}

void UiProposal::Initialize() {
    if (!alertRefreshTimer) {
        alertRefreshTimer =
            std::make_unique<LoopedInvokeTimer>(Engine::Action<>(this, &UiProposal::RefreshAlert), refreshRate);
        timeLeftRefreshTimer =
            std::make_unique<LoopedInvokeTimer>(Engine::Action<>(this, &UiProposal::RefreshTimeLeft), refreshRate);
    }
    SetRunning(alertRefreshTimer.get(), true);
    SetRunning(timeLeftRefreshTimer.get(), true);
    Trazzle::IProposalController& controller = IProposalController();
    proposalChanges.To(controller.OnStarted, this, &UiProposal::IProposalController_OnStarted);
    proposalChanges.To(controller.OnFinished, this, &UiProposal::IProposalController_OnFinished);
    controller.AttemptStartProposal();
    RefreshRootSceneNode();
    if (AllowWorkWithProposal()) {
        RefreshAlert();
        OnShouldRefreshVisual();
    }
    RefreshTimeLeft();
    if (ShouldShowProposalRoot()) OnShouldAddProposal.Raise(*this);
}

void UiProposal::Deinitialize() {
    Engine::Tweens::Kill(this);
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    DestroyTutorialCanvas();
    proposalChanges.End();
    SetRunning(alertRefreshTimer.get(), false);
    SetRunning(timeLeftRefreshTimer.get(), false);
    StopPropose();
}

// What it shows

bool UiProposal::AllowWorkWithProposal() const {
    const Trazzle::IProposalController& controller = IProposalController();
    return controller.IsMechanicAvailable() && controller.IsEnoughLevelsFinished();
}

void UiProposal::RefreshAlert() {
    if (alertImage) alertImage->SetActive(IProposalController().ShouldShowAlert());
}

void UiProposal::RefreshTimeLeft() {
    if (!AllowWorkWithProposal()) return;
    timerText->SetText(IProposalController().TimeUi());
    OnRefreshTimeLeft();
}

void UiProposal::IProposalController_OnStarted() {
    RefreshRootSceneNode();
    RefreshAlert();
    RefreshTimeLeft();
    if (AllowWorkWithProposal()) OnShouldRefreshVisual();
    OnShouldForcePropose.Raise(*this);
}

void UiProposal::IProposalController_OnFinished() {
    RefreshRootSceneNode();
    RefreshAlert();
    RefreshTimeLeft();
}

void UiProposal::OpenButton_OnClick() {
    Trazzle::IProposalController& controller = IProposalController();
    if (!controller.IsEnoughLevelsFinished()) {
        CustomDebug::Log("Live Ops should not be available. Not enough levels finished. Ui proposal must be hided");
        return;
    }
    if (!controller.IsActive()) return OnClickWhileInactive();
    OnClickOpenButton(static_cast<bool>(forceProposeRoutine));
    controller.MarkForceProposed();
    if (!ShouldDestroyTutorialCanvasAfterClick()) OnShouldDeinitializeButtons.Raise();
}

// Leading the player to it

void UiProposal::ForceProposeWithMenuShow() {
    if (!CanForcePropose()) return;
    const auto letGo = [this] {
        if (ShouldDestroyTutorialCanvasAfterClick()) DestroyTutorialCanvas();
    };
    StartPropose(nullptr, {this, letGo});
    IProposalController().MarkForceProposed();
}

void UiProposal::StartPropose(Engine::Action<> onBeginInteractible, Engine::Action<> onPreButtonClicked) {
    Engine::Routines::Stop(forceProposeRoutine);
    forceProposeRoutine =
        Engine::Routines::Start(ProposeRoutine(std::move(onBeginInteractible), std::move(onPreButtonClicked)), this);
}

void UiProposal::StopPropose() {
    if (!forceProposeRoutine) return;
    Engine::Routines::Stop(std::exchange(forceProposeRoutine, {}));
    EventSystemController::SetSystemEnabled(true, this);
    if (fadeImage) SetFadeEnabled(false);
    OnTutorialProposeFinished.Raise(ControllerObject());
}

// An advertisement may lie over the menu, and pause the game: it can be closed only when the press is over.
Engine::Routine UiProposal::ProposeRoutine(Engine::Action<> onBeginInteractible, Engine::Action<> onPreButtonClicked) {
    const Engine::Ref<UiProposal> self = this;
    const PressButtonUtility::Data press = PressButtonData();
    {
        const InputLock lock(this);
        SetFadeEnabled(true);
        fadeImage->SetAlpha(0);
        OnTutorialProposeStarted.Raise(ControllerObject());
        co_await Engine::EndOfFrame();
        LiftButton();
        MenuLesson lesson(this, tutorialCanvas.Get());
        for (float left = press.beginInteractibleDelay; left > 0; left -= lesson.Seconds())
            co_await Engine::NextFrame();
        onBeginInteractible();
        for (float left = press.tapDelay; left > 0; left -= lesson.Seconds()) co_await Engine::NextFrame();
        ShowPressed(true);
        const auto burst =
            EffectManager::Instance()->PlaySystemOnce(openFxKey, {}, {}, openFxRoot.Get(), TransformMode::Local);
        co_await Engine::RealSeconds(press.tapDuration);
        ShowPressed(false);
        for (float left = press.afterTapDelay; left > 0; left -= lesson.Seconds()) co_await Engine::NextFrame();
        Tap(onPreButtonClicked);
        // It would shine through a screen that opens above the menu.
        if (!Trazzle::Ui::UiScreenManager::Instance()->IsOnlyScreen(ScreenType::MainMenu))
            EffectManager::Instance()->ReturnHandlerToPool(burst);
    }
    // The click may have closed the menu, which has ended the press.
    if (!self || !forceProposeRoutine) co_return;
    forceProposeRoutine = {};
    if (!IProposalController().IsActive()) {  // nothing has opened that would do it
        SetFadeEnabled(false);
        DestroyTutorialCanvas();
    }
    OnTutorialProposeFinished.Raise(ControllerObject());
}

void UiProposal::LiftButton() {
    tutorialCanvas = &openButton->Owner().GetOrAdd<Engine::Canvas>();
    tutorialCanvas->SetOverridesSorting(true);
    tutorialCanvas->SetSortingLayer(Engine::Layers::FindSorting("UI"));
    tutorialCanvas->SetSortingOrder(ProposeSortingOrder);
    OnPreForcePropose();
    OnShouldSwipeToProposal.Raise(*this);
    IngameData::Settings().mansionRewardPackSettings->fadeAnimation.Play({fadeImage.Get(), &Engine::UiImage::SetAlpha},
                                                                         this);
}

void UiProposal::Lighten() {
    IngameData::Settings().mansionRewardPackSettings->fadeAnimation.Play(
        {fadeImage.Get(), &Engine::UiImage::SetAlpha}, this, {this, [this] { SetFadeEnabled(false); }}, true);
}

void UiProposal::ShowPressed(bool isPressed) {
    Engine::PointerEventData finger;
    if (!isPressed) {
        openButton->OnPointerUp(finger);
        openButton->OnPointerExit(finger);
        return;
    }
    openButton->OnPointerEnter(finger);
    openButton->OnPointerDown(finger);
}

void UiProposal::Tap(const Engine::Action<>& onPreButtonClicked) {
    OnPostForcePropose();
    if (!IProposalController().IsActive()) OnShouldForceStart.Raise(ControllerObject());
    onPreButtonClicked();
    openButton->Click();
}

void UiProposal::DestroyTutorialCanvas() {
    if (tutorialCanvas) tutorialCanvas->Destroy();
    tutorialCanvas = nullptr;
}

}  // namespace Trazzle::Proposal
