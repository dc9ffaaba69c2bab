#include "levels/modes/BonusLevelShooterInputHelper.h"

#include "game/GameServices.h"
#include "game/ILevelEnvironment.h"
#include "levels/modes/BonusLevelController.h"
#include "levels/progress/LevelContext.h"
#include "levels/shooting/input/ShootersInputLevelController.h"

namespace Trazzle {

using Gate = BonusLevelShooterInputHelper;

void Gate::Initialize() {
    canAim = false;
    wasCanceled = false;
    const LevelContext* context = GameServices::Instance()->LevelEnvironment().Context();
    isComponentEnabled = context && context->IsBonusLevel();
    if (!isComponentEnabled) return;
    bonusLevelController.OnDecelerationBegin.Add(this, &Gate::BonusLevelController_OnDecelerationBegin);
    bonusLevelController.OnStageEnded.Add(this, &Gate::BonusLevelController_OnStageEnded);
    ShootersInputLevelController::OnDrawFinish.Add(this, &Gate::ShootersInputLevelController_OnDrawFinish);
    ShooterInput::OnDrawingCanceled.Add(this, &Gate::ShooterInput_OnDrawingCanceled);
}

void Gate::Deinitialize() {
    if (!isComponentEnabled) return;
    bonusLevelController.OnDecelerationBegin.Remove(this, &Gate::BonusLevelController_OnDecelerationBegin);
    bonusLevelController.OnStageEnded.Remove(this, &Gate::BonusLevelController_OnStageEnded);
    ShootersInputLevelController::OnDrawFinish.Remove(this, &Gate::ShootersInputLevelController_OnDrawFinish);
    ShooterInput::OnDrawingCanceled.Remove(this, &Gate::ShooterInput_OnDrawingCanceled);
}

void Gate::ShootersInputLevelController_OnDrawFinish(Shooter*, bool success, Engine::Vector2) {
    if (success && !wasCanceled) canAim = false;
    wasCanceled = false;
}

}  // namespace Trazzle
