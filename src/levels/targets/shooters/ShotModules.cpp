#include "levels/targets/shooters/ShotModules.h"

#include "game/ILevelControllerService.h"
#include "game/LevelEvents.h"
#include "game/Shortcuts.h"
#include "levels/targets/shooters/ShootersBoltwingInputLevelController.h"

namespace Trazzle {

void SingleShotModule::Initialize() {
    listening.To(LevelEvents::OnLevelStateChanged, this, &SingleShotModule::Level_OnLevelStateChanged);
}

void SingleShotModule::Level_OnLevelStateChanged(LevelState state) {
    if (state == LevelState::FinishDrawing && shooterInput && shooterInput->IsLineDrawn()) OnShotReady.Raise();
}

SimpleShotModule::SimpleShotModule() : inputController(Controllers().LineInput()) {}

void SimpleShotModule::Initialize() {
    listening.To(inputController.OnAimingEnded, this, &SimpleShotModule::InputController_OnAimingEnded);
}

void QueueShotModule::Initialize() {
    listening.To(shooterInput->OnDrawFinish, this, &QueueShotModule::ShooterInput_OnDrawFinish);
}

void QueueShotModule::ShooterInput_OnDrawFinish(bool success, Engine::Vector2) {
    if (success) Shot();
}

}  // namespace Trazzle
