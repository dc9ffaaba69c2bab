#include "levels/targets/shooters/BonusLevelShooterInputHelper.h"

#include "game/Shortcuts.h"
#include "levels/progress/LevelContext.h"
#include "levels/progress/LevelStages.h"
#include "levels/targets/shooters/ShootersInputLevelController.h"

namespace Trazzle {

using Gate = BonusLevelShooterInputHelper;

void Gate::Initialize() {
    canAim = false;
    wasCanceled = false;
    const LevelContext* context = Context();
    isComponentEnabled = context && context->IsGiftLevel();
    if (!isComponentEnabled) return;
    listening.To(BonusStages::OnDecelerationBegin, this, &Gate::BonusLevelController_OnDecelerationBegin);
    listening.To(BonusStages::OnStageEnded, this, &Gate::BonusLevelController_OnStageEnded);
    listening.To(ShootersInputLevelController::OnDrawFinish, this, &Gate::ShootersInputLevelController_OnDrawFinish);
    listening.To(ShooterInput::OnDrawingCanceled, this, &Gate::ShooterInput_OnDrawingCanceled);
}

void Gate::ShootersInputLevelController_OnDrawFinish(Shooter*, bool success, Engine::Vector2) {
    if (success && !wasCanceled) canAim = false;
    wasCanceled = false;
}

}  // namespace Trazzle
