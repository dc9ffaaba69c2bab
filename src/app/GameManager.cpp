/*
 * Starts the game when the application reports that it has started, and controls pause and time
 * scale. Pausing goes by sender: the game stays paused while at least one sender still asks for
 * it. During a pause the engine clock stands at 0 and timeScaleBeforePause holds the game's own
 * scale, which TimeScale and SetTimeScale then use in place of the clock.
 */
#include "game/GameManager.h"

#include <algorithm>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "game/ApplicationManager.h"
#include "game/DevContentBase.h"
#include "game/GameLauncher.h"
#include "levels/flow/WonLevel.h"
#include "levels/objects/base/PerfectsManager.h"
#include "meta/proposals/RewardController.h"
#include "presentation/device/VibrationManager.h"

namespace Trazzle {

static const Engine::ComponentClass<GameManager> gameManager("GameManager");

void GameManager::OnEnabled() {
    listening.To(ApplicationManager::OnApplicationStarted, this, &GameManager::LaunchGame);
    listening.To(DevContentBase::OnActiveStateChanged, this, &GameManager::DevContent_OnActiveStateChanged);
}

void GameManager::OnDisabled() {
    VibrationManager::Deinitialize();
    PerfectsManager::Deinitialize();
}

void GameManager::LaunchGame() {
    Engine::Guarded("Offer", &RecurringRewardController::TakeBackOffer);
    Engine::Guarded("WonLevel", &WonLevel::CatchUp);
    GameLauncherExtension::Define()->Launch([] { OnGameLaunched.Raise(); });
}

void GameManager::DevContent_OnActiveStateChanged(bool isActive) { SetGamePaused(isActive, this); }

void GameManager::SetGamePaused(bool isPaused, const Engine::Key& pauseSender) {
    // A sender is listed at most once, so a repeated pause needs one release, and a release by an
    // unlisted sender changes nothing. With A and B listed, a release by A leaves B and the game
    // stays paused; the release by B empties the list and resumes it.
    const auto present = std::find(pauseSenders.begin(), pauseSenders.end(), pauseSender);
    if (isPaused && present == pauseSenders.end()) pauseSenders.push_back(pauseSender);
    if (!isPaused && present != pauseSenders.end()) pauseSenders.erase(present);
    SetIsGamePaused(!pauseSenders.empty());
}

void GameManager::SetIsGamePaused(bool value) {
    if (value == isGamePaused) return;
    isGamePaused = value;
    // Has to be read before the clock is set to 0. The early return above keeps a second pause
    // from storing that 0: a game at 0.5 goes to 0 and comes back to 0.5.
    if (value) timeScaleBeforePause = Engine::Clock::TimeScale();
    Engine::Clock::SetTimeScale(value ? 0 : timeScaleBeforePause);
    OnGamePausedChange.Raise(value);
}

float GameManager::TimeScale() {
    const GameManager* game = InstanceIfExist();
    return game && game->isGamePaused ? game->timeScaleBeforePause : Engine::Clock::TimeScale();
}

void GameManager::SetTimeScale(float value) {
    GameManager* game = InstanceIfExist();
    if (game && game->isGamePaused) {
        // The new scale waits here until the game resumes; written to the clock, it would set a
        // paused game moving.
        game->timeScaleBeforePause = value;
    } else {
        Engine::Clock::SetTimeScale(value);
    }
}

}  // namespace Trazzle
