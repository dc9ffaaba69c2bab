/*
 * Ties one object of a room to the saved upgrades and to its hammer button. A press only raises
 * OnTriedUpgrade; the listener decides, and calls UpgradeObject once the hammer is paid. That
 * records the upgrade, tells of completion and redraws through Refresh. Progress is read from the
 * player's data each time, and only wasCompleted is kept here, to tell a fresh completion from an
 * old one.
 */
#include "liveops/mansion/UiMansionRoomObject.h"

#include "core/store/CustomDebug.h"
#include "engine/animation/Tweens.h"
#include "game/GameServices.h"
#include "game/IngameData.h"
#include "game/player/PlayerMansionData.h"
#include "game/player/PlayerStatisticService.h"
#include "liveops/mansion/MansionRewardPackSettings.h"

namespace Trazzle {

static const Engine::ComponentClass<UiMansionRoomObject> component("UiMansionRoomObject");

namespace {

PlayerMansionData& Mansion() { return GameServices::Instance()->PlayerStatisticService().PlayerMansionData(); }

}  // namespace

void UiMansionRoomObject::Initialize(int room, Ui::UiMansionSwipe& pager, int order) {
    roomIndex = room;
    swipe = &pager;
    canvasOrder = order;
    // Taken after the room index, which it depends on, and before Refresh, so an object finished
    // earlier appears at once with no animation.
    wasCompleted = IsCompleted();
    listening.To(pager.OnSwipeBegin, this, &UiMansionRoomObject::Swipe_OnSwipeBegin);
    listening.To(pager.OnSwipeEnd, this, &UiMansionRoomObject::Swipe_OnSwipeEnd);
    Refresh();
}

void UiMansionRoomObject::Deinitialize() {
    listening.End();
    animationHandler->Deinitialize();
    FinishTutorialFinger();
    Engine::Tweens::Kill(this);
}

// Nobody uses a first hammer by accident; those that follow are as fast as the finger.
void UiMansionRoomObject::InitializeButtons() {
    Engine::Button& button = *animationHandler->HammerControl().hammerButton;
    button.SetCostly(true);
    buttons.To(button.OnClick, this, &UiMansionRoomObject::HammerButton_OnClick);
}

void UiMansionRoomObject::HammerButton_OnClick() {
    // The button turns costly again only with the next InitializeButtons.
    animationHandler->HammerControl().hammerButton->SetCostly(false);
    OnTriedUpgrade.Raise(*this);
}

// How far it is

int UiMansionRoomObject::CurrentUpdates() const {
    return Mansion().FindMansionRoomObjectUpgrades(roomIndex, objectType);
}

int UiMansionRoomObject::NeededUpdates() const {
    return IngameData::Settings().mansionRewardPackSettings->FindObjectTotalUpgrades(objectType);
}

// With 2 of 5 upgrades this is 0.4; with 7 of 5 it logs the error and gives 1. Zero upgrades
// return early, and a needed count of 0 never reaches the division.
float UiMansionRoomObject::CompletedProgress() const {
    const int done = CurrentUpdates(), needed = NeededUpdates();
    if (done > needed) Modules::General::CustomDebug::Log("Logical error of progress calculating.");
    if (done <= 0) return 0;
    return done >= needed ? 1 : static_cast<float>(done) / static_cast<float>(needed);
}

bool UiMansionRoomObject::WasRoomCompleted() const { return Mansion().WasRoomCompleted(roomIndex); }

void UiMansionRoomObject::Refresh() {
    const bool isCompleted = IsCompleted();
    const HammerControl& hammer = animationHandler->HammerControl();
    // An object in a completed room counts as complete whatever its own count, so the furniture
    // gets 1 and not the raw progress.
    furniture->ShowProgress(isCompleted ? 1 : CompletedProgress());
    if (isCompleted) {
        // The exchange gives the old value and sets the new one, so the appearance is animated on
        // the first Refresh after completion and later ones go straight to the final state.
        if (std::exchange(wasCompleted, true)) {
            animationHandler->SetHammerHidden();
            animationHandler->SetObjectsShownState();
        } else {
            animationHandler->HideHammer();
            animationHandler->PlayShowObjectsAnimation();
        }
        ApplyCompletedState();
    }
    hammer.hammerButton->SetInteractable(!isCompleted);
    hammer.fillImage->SetFillAmount(CompletedProgress());
    hammer.progressText->SetText(Engine::Format("{0}/{1}", CurrentUpdates(), NeededUpdates()));
}

// The upgrade is recorded first, so IsCompleted already counts it. Listeners of OnCompleted run
// before Refresh, and if one of them marks the room completed, Refresh applies that state too.
void UiMansionRoomObject::UpgradeObject() {
    Mansion().UpgradeMansionRoomObject(roomIndex, objectType);
    if (IsCompleted()) {
        if (PlayerRoomData* room = Mansion().FindMansionRoomData(roomIndex)) room->UnmarkAllObjectsUpgradeHardEntered();
        OnCompleted.Raise(*this);
    }
    animationHandler->PlayUpgradeAnimation();
    Refresh();
}

// Does nothing until the whole room is completed, so it can be called for a single finished
// object.
void UiMansionRoomObject::ApplyCompletedState() const {
    if (WasRoomCompleted()) animationHandler->ApplyRoomCompleteState();
}

void UiMansionRoomObject::SetFingerShown(bool isShown) const {
    animationHandler->HammerControl().tutorialRoot->SetActive(isShown);
}

// The hammers are put away while the rooms move

void UiMansionRoomObject::Swipe_OnSwipeBegin() {
    // The hammer of a completed object is already hidden, and showing it again after the swipe
    // would offer an upgrade that isn't there.
    if (!IsCompleted()) animationHandler->HideHammer();
}

void UiMansionRoomObject::Swipe_OnSwipeEnd() {
    if (!IsCompleted()) animationHandler->ShowHammer();
}

}  // namespace Trazzle
