/*
 * Adds up the time in which nothing happens and reports it to AdvertisingManager. Whatever should
 * hold the count puts a key into `timerBlockers` and takes it out when it is over: a touch, a roll
 * of the dice, certain screens, a tutorial proposal. The update handler counts only while that
 * list is empty and the application has started.
 */
#include "services/advertising/LifecycleAdController.h"

#include <algorithm>

#include "game/ApplicationManager.h"
#include "game/ProposalEvents.h"
#include "game/SceneActorLifecycle.h"
#include "presentation/input/TouchManager.h"
#include "presentation/screens/AnimatorScreen.h"
#include "services/advertising/AdvertisingManager.h"

namespace Trazzle {

using Modules::Advertising::AdvertisingManager;

namespace {

// Stands for the dice of the board event.
const Engine::Key& MonopolyAvailabilityToken() {
    // Start and finish of the rolls must use the same key, or the finish would leave the timer
    // blocked.
    static const Engine::Key token = Engine::Key::Fresh();
    return token;
}

}  // namespace

LifecycleAdController::LifecycleAdController() {
    TouchManager::OnBeganTouchAnywhere.Add(this, &LifecycleAdController::TouchManager_OnBeganTouchAnywhere);
    TouchManager::OnEndTouchAnywhere.Add(this, &LifecycleAdController::TouchManager_OnEndTouchAnywhere);
    SceneActorLifecycle::OnUpdate.Add(this, &LifecycleAdController::ApplicationManager_OnUpdate);
    RollEvents::OnRollsStarted.Add(this, [this] { SetTimerBlocked(true, MonopolyAvailabilityToken()); });
    RollEvents::OnRollsFinished.Add(this, [this] { SetTimerBlocked(false, MonopolyAvailabilityToken()); });
    AnimatorScreen::OnScreenShow.Add(this, &LifecycleAdController::AnimatorScreen_OnScreenShow);
    AnimatorScreen::OnScreenHide.Add(this, &LifecycleAdController::AnimatorScreen_OnScreenHide);
    TutorialProposeEvents::OnTutorialProposeStarted.Add(this,
                                                        &LifecycleAdController::UiProposal_OnTutorialProposeStarted);
    TutorialProposeEvents::OnTutorialProposeFinished.Add(this,
                                                         &LifecycleAdController::UiProposal_OnTutorialProposeFinished);
    ApplicationManager::OnApplicationStarted.Add(this, [this] { wasGameLoaded = true; });
}

void LifecycleAdController::SetTimerBlocked(bool blocked, const Engine::Key& target) {
    // Removing first keeps a key in the list at most once, so a start that is reported twice is
    // still undone by one end.
    std::erase(timerBlockers, target);
    if (blocked) timerBlockers.push_back(target);
}

void LifecycleAdController::ApplicationManager_OnUpdate(float deltaTime) {
    // A blocker freezes the part of a second gathered so far; it does not clear it.
    if (!timerBlockers.empty() || !wasGameLoaded) return;
    currentDeltaTime += deltaTime;
    if (currentDeltaTime <= InactivityTimerCheckDeltaTime) return;
    if (auto* manager = AdvertisingManager::Instance()) manager->UpdateInactivityTimer(currentDeltaTime);
    currentDeltaTime -= InactivityTimerCheckDeltaTime;
}

void LifecycleAdController::TouchManager_OnBeganTouchAnywhere() {
    if (auto* manager = AdvertisingManager::Instance()) manager->ResetInactivityTimer();
    // Blocks under this object's own key until the touch ends, so holding a finger down does not
    // count as idling.
    SetTimerBlocked(true, this);
}

void LifecycleAdController::AnimatorScreen_OnScreenShow(ScreenType type) {
    if (std::ranges::find(ScreensToLockTimer, type) != std::end(ScreensToLockTimer)) SetTimerBlocked(true, type);
}

// Needs no look at the list of screens: removing a key that was never added changes nothing.
void LifecycleAdController::AnimatorScreen_OnScreenHide(ScreenType type) { SetTimerBlocked(false, type); }

}  // namespace Trazzle
