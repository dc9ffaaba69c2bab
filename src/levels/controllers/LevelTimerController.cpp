#include "levels/controllers/LevelTimerController.h"

#include <cmath>

#include "engine/physics/Physics.h"
#include "game/GameManager.h"
#include "game/IngameData.h"
#include "game/SceneActorLifecycle.h"
#include "levels/modes/LevelBirdHuntSettings.h"
#include "levels/modes/LevelBonusController.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

void LevelTimerController::Initialize() {
    const auto& settings = IngameData::Settings().levelBirdHuntSettings;
    time = settings ? settings->initialTimerSeconds : 0;
    isStarted = false;
    isPaused = false;
    listening.To(SceneActorLifecycle::OnUpdate, this, &LevelTimerController::HandleUpdate);
    listening.To(GameManager::OnGamePausedChange, this, &LevelTimerController::HandleGamePause);
    if (bonusPickUpListener)
        listening.To(bonusPickUpListener->OnTimeBonusPickedUp, this, &LevelTimerController::AddSeconds);
}

void LevelTimerController::Deinitialize() {
    const int enemies = Engine::Layers::Find("Enemy");
    Engine::Physics::IgnoreLayers(enemies, enemies, false);
}

int LevelTimerController::SecondsLeft() const { return static_cast<int>(std::nearbyint(time)); }

void LevelTimerController::StartTimer() {
    prevSeconds = 0;
    isStarted = true;
}

void LevelTimerController::HandleUpdate(float deltaTime) {
    if (IsActive()) AddSeconds(-deltaTime);
}

void LevelTimerController::AddSeconds(float addedSeconds) {
    prevSeconds = SecondsLeft();
    time = std::max(0.0f, time + addedSeconds);
    if (Engine::Approximately(time, 0)) {
        SoundManager::Instance()->PlayOneShot(AudioKeys::Ingame::TIMER_OFF);
        OnTimeLeft.Raise();
        isStarted = false;
    } else if (SecondsLeft() != prevSeconds) {
        SoundManager::Instance()->PlayOneShot(AudioKeys::Ingame::TIMER);
    }
}

}  // namespace Trazzle
