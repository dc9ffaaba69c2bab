#include "meta/roulette/SpinRouletteUiPropose.h"

#include "core/store/CustomPlayerPrefs.h"
#include "engine/animation/Animator.h"
#include "engine/scene/Layers.h"
#include "engine/text/Localization.h"
#include "game/IProposalService.h"
#include "game/IngameData.h"
#include "game/SceneActorLifecycle.h"
#include "game/Shortcuts.h"
#include "game/content/AbTestData.h"
#include "meta/proposals/MenuLesson.h"
#include "meta/roulette/SpinRouletteController.h"
#include "meta/roulette/SpinRouletteSettings.h"
#include "presentation/effects/EffectKeys.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/screens/EventSystemController.h"
#include "presentation/tweens/Nudge.h"

namespace Trazzle {

using Modules::General::CustomPlayerPrefs;

namespace {

constexpr const char* tutorialKey = "was_spin_propose_tutorial_shown";
constexpr int overlayOrder = 999;

SpinRouletteController& Controller() { return Proposals().SpinRouletteController(); }
const SpinRouletteSettings::TutorialPropose& Timing() {
    return IngameData::Settings().spinRouletteSettings->TutorialProposeSettings();
}

void SetTrigger(const Engine::Button& button, const std::string& trigger) {
    if (auto* animator = button.Get<Engine::Animator>()) animator->SetTrigger(trigger);
}

}  // namespace

void SpinRouletteUiPropose::Initialize(Ui::IHudTopHolder& screen, Engine::UiImage& fade) {
    mainMenuScreen = &screen;
    fadeImage = &fade;
    listening.To(Controller().OnRewardRefreshed, this, &SpinRouletteUiPropose::Refresh);
    listening.To(Controller().OnFreeSpinned, this, &SpinRouletteUiPropose::Refresh);
    listening.To(Engine::Localization::OnLanguageChanged, this, &SpinRouletteUiPropose::Refresh);
    Refresh();
}

void SpinRouletteUiPropose::Deinitialize() {
    StopListening();
    EndTutorial();
}

void SpinRouletteUiPropose::InitializeButtons() {
    if (!button) return;
    buttons.To(button->OnClick, this, &SpinRouletteUiPropose::Button_OnClick);
    buttons.To(restButton->OnClick, this, [this] { Nudge(restButton->Owner()); });
}

void SpinRouletteUiPropose::Refresh() {
    if (!button) return;
    const bool isOpen = !CanProposeTutorial() && Controller().CanPropose();
    button->SetInteractable(isOpen);
    freeAvailableRoot->SetActive(isOpen && Controller().IsFreeSpinAvailable());
    restButton->Owner().SetActive(Controller().IsAvailable() && !Controller().CanPropose());
    restText->SetText(Engine::Localization::Text("time/after_level", RemoteValues().LevelToForceShowRouletteSpin));
}

void SpinRouletteUiPropose::Button_OnClick() {
    mainMenuScreen->HideUiHudTop();
    Propose();
}

void SpinRouletteUiPropose::Propose() {
    Controller().Propose({this, [this](bool) { mainMenuScreen->ShowUiHudTop(); }});
}

// The first time

bool SpinRouletteUiPropose::WasProposalTutorialShown() { return CustomPlayerPrefs::GetBool(tutorialKey); }

bool SpinRouletteUiPropose::CanProposeTutorial() const {
    return button && Controller().CanForcePropose() && !WasProposalTutorialShown();
}

void SpinRouletteUiPropose::ProposeTutorial() {
    if (!CanProposeTutorial()) return;
    tutorial = SceneActorLifecycle::PlayFiberlet(TutorialRoutine());
    CustomPlayerPrefs::SetBool(tutorialKey, true);
}

Engine::Routine SpinRouletteUiPropose::TutorialRoutine() {
    OnTutorialProposeStarted.Raise(Controller());
    Darken();
    MenuLesson lesson(this, overlay.Get());
    for (float left = Timing().enablingButtonDelay; left > 0; left -= lesson.Seconds()) co_await Engine::NextFrame();
    button->SetInteractable(true);
    for (float left = Timing().pressingButtonDelay; left > 0; left -= lesson.Seconds()) co_await Engine::NextFrame();
    SetTrigger(*button, button->Triggers().pressed);
    co_await Engine::EndOfFrame();
    const auto burst = EffectManager::Instance()->PlaySystemOnce(EffectKeys::FxGUIMenuCottageUnlock, {}, {},
                                                                 &button->Owner(), TransformMode::Local);
    SetTrigger(*button, button->Triggers().normal);
    for (float left = Timing().proposingDelay; left > 0; left -= lesson.Seconds()) co_await Engine::NextFrame();
    Propose();
    EffectManager::Instance()->ReturnHandlerToPool(burst);  // it would shine through the wheel
    EndTutorial();
}

void SpinRouletteUiPropose::Darken() {
    overlay = &button->Owner().Add<Engine::Canvas>();
    overlay->SetOverridesSorting(true);
    overlay->SetSortingLayer(Engine::Layers::FindSorting("UI"));
    overlay->SetSortingOrder(overlayOrder);
    EventSystemController::SetSystemEnabled(false, this);
    const FactorAnimation& fade = Timing().fadeAnimation;
    fadeImage->SetAlpha(fade.beginValue);
    fadeImage->Owner().SetActive(true);
    fade.Play({fadeImage.Get(), &Engine::UiImage::SetAlpha}, this);
}

// Also when the player leaves the menu in between: nothing may stay locked or dark.
void SpinRouletteUiPropose::EndTutorial() {
    if (!tutorial) return;
    SceneActorLifecycle::StopPlayingFibrelet(std::exchange(tutorial, {}));
    Engine::Tweens::Kill(this);
    if (overlay) overlay->DestroyNow();
    if (fadeImage) fadeImage->Owner().SetActive(false);
    EventSystemController::SetSystemEnabled(true, this);
    OnTutorialProposeFinished.Raise(Controller());
}

}  // namespace Trazzle
