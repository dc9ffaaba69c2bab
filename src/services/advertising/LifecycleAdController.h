#pragma once

#include <vector>

#include "engine/base/Event.h"
#include "game/types/ScreenType.h"

namespace Trazzle {

// Tells the advertisements how long the player has been idle. Touches begin the count anew; while something plays by
// itself the count stands still.
class LifecycleAdController final : public Engine::Tracked {
public:
    static constexpr ScreenType ScreensToLockTimer[] = {ScreenType::SeasonPassScreen,
                                                        ScreenType::SubscriptionScreenRoot, ScreenType::ShopMenu};
    static constexpr float InactivityTimerCheckDeltaTime = 1;

    LifecycleAdController();

    void SetTimerBlocked(bool blocked, const Engine::Key& target);

private:
    void ApplicationManager_OnUpdate(float deltaTime);
    void TouchManager_OnBeganTouchAnywhere();
    void TouchManager_OnEndTouchAnywhere() { SetTimerBlocked(false, this); }
    void AnimatorScreen_OnScreenShow(ScreenType type);
    void AnimatorScreen_OnScreenHide(ScreenType type);
    void UiProposal_OnTutorialProposeStarted(Engine::Tracked& controller) { SetTimerBlocked(true, &controller); }
    void UiProposal_OnTutorialProposeFinished(Engine::Tracked& controller) { SetTimerBlocked(false, &controller); }

    std::vector<Engine::Key> timerBlockers;
    float currentDeltaTime = 0;
    bool wasGameLoaded = false;
};

}  // namespace Trazzle
