#include "levels/shooting/input/ShotModules.h"

#include "game/GameServices.h"
#include "levels/controllers/LevelControllerService.h"
#include "levels/flow/Level.h"
#include "levels/shooting/input/ShootersBoltwingInputLevelController.h"

namespace Trazzle {

void SingleShotModule::Initialize() {
    Level::OnLevelStateChanged.Add(this, &SingleShotModule::Level_OnLevelStateChanged);
}

void SingleShotModule::Deinitialize() {
    Level::OnLevelStateChanged.Remove(this, &SingleShotModule::Level_OnLevelStateChanged);
}

void SingleShotModule::Level_OnLevelStateChanged(LevelState state) {
    if (state == LevelState::FinishDrawing && shooterInput && shooterInput->IsDrawActive() &&
        shooterInput->WasTrajectoryLeftRect())
        OnShotReady.Raise();
}

SimpleShotModule::SimpleShotModule()
    : inputController(GameServices::Instance()->LevelControllerService().LineInput()) {}

void SimpleShotModule::Initialize() {
    inputController.OnAimingEnded.Add(this, &SimpleShotModule::InputController_OnAimingEnded);
}

void SimpleShotModule::Deinitialize() {
    inputController.OnAimingEnded.Remove(this, &SimpleShotModule::InputController_OnAimingEnded);
}

void QueueShotModule::Initialize() {
    shooterInput->OnDrawFinish.Add(this, &QueueShotModule::ShooterInput_OnDrawFinish);
}

void QueueShotModule::Deinitialize() {
    shooterInput->OnDrawFinish.Remove(this, &QueueShotModule::ShooterInput_OnDrawFinish);
}

void QueueShotModule::ShooterInput_OnDrawFinish(bool success, Engine::Vector2) {
    if (success) Shot();
}

}  // namespace Trazzle
