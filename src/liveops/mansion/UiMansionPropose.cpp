/*
 * Shows the state of the mansion on its menu button and takes the player there. Initialize draws
 * the floors and starts a timer that keeps the alert fresh. A click goes through Propose, which
 * either explains the level needed or plays a transition and hands the shown mansion to a
 * callback. For the first visit a routine locks input, darkens the menu, acts out a tap and then
 * clicks the button by code. Deinitialize must be able to break that routine off at any point.
 */
#include "liveops/mansion/UiMansionPropose.h"

#include "engine/animation/Animator.h"
#include "engine/scene/Layers.h"
#include "engine/storage/PreferenceStore.h"
#include "game/GameServices.h"
#include "game/IProposalService.h"
#include "game/IngameData.h"
#include "game/SceneActorLifecycle.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "game/player/PlayerMansionData.h"
#include "game/player/PlayerStatisticService.h"
#include "levels/flow/FromLevelToLevel.h"
#include "levels/flow/LevelsManager.h"
#include "liveops/mansion/MansionProposeController.h"
#include "liveops/mansion/UiMansion.h"
#include "meta/proposals/MenuLesson.h"
#include "presentation/effects/EffectKeys.h"
#include "presentation/screens/EventSystemController.h"
#include "presentation/screens/UiScreenManager.h"

namespace Trazzle {

using Engine::Tweens;
using Ui::UiScreenManager;

namespace {

constexpr int proposeSortingOrder = 1000;
constexpr float refreshRate = 1;  // seconds

MansionProposeController& Controller() { return Proposals().MansionProposeController(); }

// A button without an animator is left as it is, and the timing of the routine doesn't change.
void SetTrigger(const Engine::Button& button, const std::string& trigger) {
    if (auto* animator = button.Get<Engine::Animator>()) animator->SetTrigger(trigger);
}

}  // namespace

void UiMansionPropose::Fields(Engine::FieldVisitor& visit) {
    FIELDS(availableVisualButtonRoot, unavailableVisualButtonRoot, fadeImage, alertImage, mansionButton, finishedFloors,
           finishedText);
}

// Without a button there is nothing to run, and Deinitialize leaves by the same test. The timer is
// made once and kept, so a second Initialize only starts it again if it has stopped.
void UiMansionPropose::Initialize() {
    if (!mansionButton) return;
    if (!alertRefreshTimer)
        alertRefreshTimer =
            std::make_unique<LoopedInvokeTimer>(Engine::Action<>(this, &UiMansionPropose::RefreshAlert), refreshRate);
    if (!alertRefreshTimer->IsTimerActive()) alertRefreshTimer->Start();
    RefreshAlert();
    fadeImage->Owner().SetActive(false);
    Refresh();
}

void UiMansionPropose::Deinitialize() {
    if (!mansionButton) return;
    Tweens::Kill(this);
    // The handle is empty if no propose is under way, and then this does nothing.
    EndForcePropose();
    if (tutorialCanvas) tutorialCanvas->DestroyNow();
    if (fadeImage) fadeImage->Owner().SetActive(false);
    if (alertRefreshTimer && alertRefreshTimer->IsTimerActive()) alertRefreshTimer->Stop();
}

void UiMansionPropose::InitializeButtons() {
    if (mansionButton) buttons.To(mansionButton->OnClick, this, &UiMansionPropose::MansionButton_OnClick);
}

void UiMansionPropose::Refresh() {
    const bool isAvailable = Controller().IsAvailable();
    availableVisualButtonRoot->SetActive(isAvailable);
    unavailableVisualButtonRoot->SetActive(!isAvailable);
    PlayerMansionData& mansion = GameServices::Instance()->PlayerStatisticService().PlayerMansionData();
    int finished = 0;
    // The place of a floor in the list is the index of its room. With rooms 0 and 1 completed and
    // five floors, the first two nodes are on and the text is "2/5".
    for (size_t i = 0; i < finishedFloors.size(); ++i) {
        const bool isFinished = mansion.WasRoomCompleted(static_cast<int>(i));
        finishedFloors[i]->SetActive(isFinished);
        finished += isFinished;
    }
    finishedText->SetText(Engine::Format("{0}/{1}", finished, finishedFloors.size()));
}

void UiMansionPropose::RefreshAlert() {
    if (alertImage) alertImage->SetActive(Controller().ShouldShowAlert());
}

// The way in

void UiMansionPropose::MansionButton_OnClick() {
    Propose([](UiMansion& mansion) {
        mansion.MarkMenuEnter();
        Controller().MarkForceProposed();
    });
}

void UiMansionPropose::MansionButton_OnClickTutorialShow() {
    Propose([](UiMansion& mansion) {
        // He comes once to learn it, and has a hammer then.
        const Engine::PreferenceStore::Together together;
        mansion.MarkMenuEnter();
        mansion.MarkTutorialMenuEnter();
        Controller().MarkForceProposed();
        // Only a player with none gets a hammer: from 0 he goes to 1, with 3 he keeps 3.
        if (Currencies().GetEarnedCurrency(CurrencyType::MansionHammers) <= 0)
            Currencies().AddCurrency(CurrencyType::MansionHammers, 1);
        Engine::PreferenceStore::SaveSoon();
    });
}

// The callback is copied into the transition, because the transition may call it after this method
// has returned. It runs only if the screen shown is really a UiMansion, so it can use the rooms
// without a check.
void UiMansionPropose::Propose(const Engine::Action<UiMansion&>& onShow) {
    if (!Controller().IsEnoughLevelsFinished()) {
        UiScreenManager::Instance()->ShowScreen(ScreenType::MansionMenu);
        return;
    }
    FromLevelToLevel::PlayTransition([onShow] {
        UiScreenManager& screens = *UiScreenManager::Instance();
        screens.HideScreenImmediately(ScreenType::MainMenu);
        LevelsManager::Instance()->UnloadLevel();
        if (auto* mansion = dynamic_cast<UiMansion*>(screens.ShowScreen(ScreenType::Mansion))) onShow(*mansion);
    });
}

// The first time

void UiMansionPropose::ForceProposeWithMenuShow() {
    if (mansionButton && Controller().CanForcePropose())
        mansionForceProposeRoutile = SceneActorLifecycle::PlayFiberlet(ForceProposeRoutine());
}

Engine::Routine UiMansionPropose::ForceProposeRoutine() {
    const MansionRewardPackSettings& timing = *IngameData::Settings().mansionRewardPackSettings;
    OnTutorialProposeStarted.Raise(Controller());
    // The same owner must be passed when input is turned on again, which EndForcePropose does.
    EventSystemController::SetSystemEnabled(false, this);
    Darken();
    MenuLesson lesson(this, tutorialCanvas.Get());
    // The wait is counted in the seconds the lesson reports, not in real ones. With delays of 1
    // and 0.5 it lasts until the lesson has given 1.5 seconds.
    for (float left = timing.beginInteractibleDelay + timing.tapDelay; left > 0; left -= lesson.Seconds())
        co_await Engine::NextFrame();
    // These triggers only make the button look pressed and released. The real click comes later,
    // in TapForTutorial.
    SetTrigger(*mansionButton, mansionButton->Triggers().pressed);
    EffectManager::Instance()->PlaySystemOnce(EffectKeys::FxGUIMenuCottageUnlock, {}, {}, &mansionButton->Owner(),
                                              TransformMode::Local);
    co_await Engine::RealSeconds(timing.tapDuration);
    SetTrigger(*mansionButton, mansionButton->Triggers().highlighted);
    SetTrigger(*mansionButton, mansionButton->Triggers().normal);
    for (float left = timing.afterTapEndDelay; left > 0; left -= lesson.Seconds()) co_await Engine::NextFrame();
    TapForTutorial();
    // This stops the routine from within, so it has to stay the last step.
    EndForcePropose();
}

// The button gets a canvas with a sorting order of its own, so it stays bright while the fade
// covers the rest. The alpha is set to 0 before the image fades in, or the menu would start from
// whatever darkness was left.
void UiMansionPropose::Darken() {
    tutorialCanvas = &mansionButton->Owner().Add<Engine::Canvas>();
    tutorialCanvas->SetOverridesSorting(true);
    tutorialCanvas->SetSortingLayer(Engine::Layers::FindSorting("UI"));
    tutorialCanvas->SetSortingOrder(proposeSortingOrder);
    fadeImage->Owner().SetActive(true);
    fadeImage->SetAlpha(0);
    IngameData::Settings().mansionRewardPackSettings->fadeAnimation.Play({fadeImage.Get(), &Engine::UiImage::SetAlpha},
                                                                         this);
}

// For one click the tutorial handler stands in for the usual one. If both listened, Propose would
// run twice and play two transitions. The usual handler comes back right after, so Click has to
// raise the event before it returns.
void UiMansionPropose::TapForTutorial() {
    Engine::Event<>& click = mansionButton->OnClick;
    buttons.NoMoreTo(click);
    buttons.To(click, this, &UiMansionPropose::MansionButton_OnClickTutorialShow);
    mansionButton->Click();
    buttons.NoMoreTo(click);
    buttons.To(click, this, &UiMansionPropose::MansionButton_OnClick);
}

// Called at the end of the routine and from Deinitialize. The exchange empties the handle first,
// so whichever comes second finds nothing, and input is unlocked and the finish raised once for
// each propose.
void UiMansionPropose::EndForcePropose() {
    if (!mansionForceProposeRoutile) return;
    SceneActorLifecycle::StopPlayingFibrelet(std::exchange(mansionForceProposeRoutile, {}));
    EventSystemController::SetSystemEnabled(true, this);
    OnTutorialProposeFinished.Raise(Controller());
}

}  // namespace Trazzle
