#include "levels/flow/DrawModeLevelController.h"

#include "game/ILevelControllerService.h"
#include "game/ILevelEnvironment.h"
#include "game/Shortcuts.h"
#include "game/modes/GameModeExtension.h"
#include "levels/controllers/LevelSoundProjectileController.h"
#include "levels/flow/Level.h"
#include "levels/flow/LevelsManager.h"
#include "levels/progress/LevelContext.h"
#include "levels/shooting/projectiles/LevelProjectileController.h"

namespace Trazzle {

bool DrawModeLevelController::IsControllerEnabled() const {
    const LevelContext* context = levelEnvironment.Context();
    return context && GameModeExtension::IsDrawingMode(context->Mode()) && !context->IsSceneMode() && IsFor(*context);
}

void DrawModeLevelController::CustomInitialize() {
    listening.To(ShootersInputLevelController::OnDrawFinish, this, &DrawModeLevelController::HandleDrawFinish);
    const auto begin = [this](Shooter* shooter, Engine::Vector2 position) {
        ShootersInputLevelController_OnStartDraw(shooter, position);
        OnDrawingBegun.Raise(*shooter);
    };
    listening.To(ShootersInputLevelController::OnStartDraw, this, begin);
    listening.To(OnShouldBeginAnew, this, [this] { ShootersInputLevelController_OnStartDraw(nullptr, {}); });
}

void DrawModeLevelController::HandleDrawFinish(Shooter*, bool success, Engine::Vector2) {
    if (!success) return OnDrawingGivenUp.Raise();
    InvokeLevelStateChangedEvent(LevelState::FinishDrawing);
    InvokeLevelStateChangedEvent(LevelState::Playing);
}

Trazzle::Level& DrawModeLevelController::Level() {
    if (!level) {
        LevelsManager* manager = LevelsManager::InstanceIfExist();
        level = manager ? &manager->Level() : Engine::Scene::Find<Trazzle::Level>();
    }
    return *level;
}

void DrawModeLevelController::ShootersInputLevelController_OnStartDraw(Shooter*, Engine::Vector2) {
    InvokeLevelStateChangedEvent(LevelState::ReturnToInitial);
    Controllers().Projectile().ReturnToInitialState();  // first, or an arrow that goes wakes what lies there anew
    Level().BeginAnew();
    Controllers().ReturnToInitialState();
    InvokeLevelStateChangedEvent(LevelState::Playing);
}

bool DrawModeUsualLevelController::IsFor(const LevelContext& context) const {
    return !context.IsBonusLevel() && !context.IsBossLevel();
}

bool DrawModeBossLevelController::IsFor(const LevelContext& context) const {
    return !context.IsBonusLevel() && context.IsBossLevel();
}

bool DrawModeBonusLevelController::IsFor(const LevelContext& context) const {
    return context.IsBonusLevel() && !context.IsBossLevel();
}

void DrawModeBonusLevelController::ShootersInputLevelController_OnStartDraw(Shooter*, Engine::Vector2) {
    if (Context()->IsBirdHunt()) return;  // its arrows fly on, however fast they follow each other
    const ILevelControllerService& controllers = Controllers();
    controllers.Projectile().ReturnToInitialState();
    controllers.ProjectilesSound().ReturnToInitialState();
    InvokeLevelStateChangedEvent(LevelState::Playing);
}

}  // namespace Trazzle
