#include "levels/flow/DrawModeLevelController.h"

#include "engine/physics/Physics.h"
#include "game/ILevelControllerService.h"
#include "game/ILevelEnvironment.h"
#include "game/Shortcuts.h"
#include "game/content/Content.h"
#include "game/content/ContentManagement.h"
#include "game/modes/GameModeExtension.h"
#include "levels/controllers/LevelSoundProjectileController.h"
#include "levels/flow/Level.h"
#include "levels/flow/LevelHeaderLoaderCreator.h"
#include "levels/flow/LevelsManager.h"
#include "levels/objects/walls/DynamicPlank.h"
#include "levels/targets/FigureLevelTarget.h"
#include "levels/order/LevelsContainer.h"
#include "levels/progress/LevelContext.h"
#include "levels/shooting/projectiles/LevelProjectileController.h"
#include "levels/targets/LevelTargetAnimationNamesSettings.h"

namespace Trazzle {

bool DrawModeLevelController::IsControllerEnabled() const {
    const LevelContext* context = levelEnvironment.Context();
    return context && GameModeExtension::IsDrawingMode(context->Mode()) && !context->IsSceneMode() && IsFor(*context);
}

void DrawModeLevelController::CustomInitialize() {
    listening.To(ShootersInputLevelController::OnDrawFinish, this, &DrawModeLevelController::HandleDrawFinish);
    listening.To(ShootersInputLevelController::OnStartDraw, this,
                 &DrawModeLevelController::ShootersInputLevelController_OnStartDraw);
    listening.To(OnShouldBeginAnew, this, [this] { ShootersInputLevelController_OnStartDraw(nullptr, {}); });
}

void DrawModeLevelController::HandleDrawFinish(Shooter*, bool success, Engine::Vector2) {
    if (!success) return;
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

void DrawModeLevelController::ReturnObjects() {
    for (const Engine::Ref<LevelObject>& object : Level::Objects(Level().LevelObjects())) {
        if (object && !object->IsHardReturnToInitialState()) object->ReturnToInitialState();
    }
}

bool DrawModeUsualLevelController::IsFor(const LevelContext& context) const {
    return !context.IsBonusLevel() && !context.IsBossLevel();
}

void DrawModeUsualLevelController::ShootersInputLevelController_OnStartDraw(Shooter*, Engine::Vector2) {
    EnemyAnimationNames::Chance().Seed(0);
    InvokeLevelStateChangedEvent(LevelState::ReturnToInitial);
    for (const Engine::Ref<LevelObject>& object : RecreateObjects()) {
        if (object) Level().StartObject(*object, Level().Owner());
    }
    ReturnObjects();
    Controllers().ReturnToInitialState();
    InvokeLevelStateChangedEvent(LevelState::Playing);
}

std::vector<Engine::Ref<LevelObject>> DrawModeUsualLevelController::RecreateObjects() {
    Trazzle::Level::Objects objects = Level().LevelObjects();
    std::erase_if(objects, [](const auto& object) { return object && !object->IsHardReturnToInitialState(); });
    Level().ClearObjects(objects);
    Engine::Physics::Renew();

    objects.clear();
    const LevelData& body = *LevelsContainer::GetLevelData(Level().HeaderLoader()->LoadedHeader());
    for (const Trazzle::Level::Record& record : body.levelObjectsData) {
        const LevelObject* blueprint = Content::Management().FindLevelObject(record->index);
        if (!blueprint || !blueprint->IsHardReturnToInitialState()) continue;
        if (LevelObject* object = Level().CreateObject(record)) objects.emplace_back(object);
    }
    Level().LinkObjects(body);
    return objects;
}

bool DrawModeBossLevelController::IsFor(const LevelContext& context) const {
    return !context.IsBonusLevel() && context.IsBossLevel();
}

void DrawModeBossLevelController::ShootersInputLevelController_OnStartDraw(Shooter*, Engine::Vector2) {
    EnemyAnimationNames::Chance().Seed(0);
    InvokeLevelStateChangedEvent(LevelState::ReturnToInitial);
    ReturnObjects();
    // Whoever has fallen and what travels cannot go back: taken out, they are missing, and the stage controller makes
    // them anew.
    Trazzle::Level::Objects gone = Level().LevelObjects();
    std::erase_if(gone, [](const auto& object) {
        const auto* figure = dynamic_cast<const FigureLevelTarget*>(object.Get());
        const bool hasFallen = figure && figure->IsHardReturnToInitialState() && figure->Ragdoll2D() &&
                               figure->Ragdoll2D()->IsActive();
        return !hasFallen && !dynamic_cast<const DynamicPlank*>(object.Get());
    });
    Level().ClearObjects(gone);
    Controllers().ReturnToInitialState();
    InvokeLevelStateChangedEvent(LevelState::Playing);
}

bool DrawModeBonusLevelController::IsFor(const LevelContext& context) const {
    return context.IsBonusLevel() && !context.IsBossLevel();
}

void DrawModeBonusLevelController::ShootersInputLevelController_OnStartDraw(Shooter*, Engine::Vector2) {
    const ILevelControllerService& controllers = Controllers();
    controllers.Projectile().ReturnToInitialState();
    controllers.ProjectilesSound().ReturnToInitialState();
    InvokeLevelStateChangedEvent(LevelState::Playing);
}

}  // namespace Trazzle
