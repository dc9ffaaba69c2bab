#include "screens/level/BonusLevelVfxHelper.h"

#include "engine/animation/Tweens.h"
#include "engine/scene/Layers.h"
#include "game/ILevelControllerService.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "levels/modes/BonusLevelController.h"
#include "levels/objects/physical/BonusLevelSettings.h"
#include "levels/objects/physical/LevelPhysicalObjectsController.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/screens/UiCamera.h"
#include "screens/level/IngameScreen.h"

namespace Trazzle {

static void PlayOnScreen(const std::string& effect, Engine::Vector3 position, Engine::Node* parent = nullptr) {
    const EffectLoan loan = EffectManager::Instance()->PlaySystemOnce(effect, position, {}, parent);
    if (loan) loan->Owner().SetLayerOfTree(Engine::Layers::Find("UI"));
}

void BonusLevelVfxHelper::Initialize() {
    indexesStagesWithVfx.clear();
    listening.To(bonusLevelController.OnDecelerationBegin, this,
                 &BonusLevelVfxHelper::BonusLevelController_OnDecelerationBegin);
    listening.To(bonusLevelController.OnStopObjects, this, &BonusLevelVfxHelper::BonusLevelController_OnStopObjects);
    listening.To(bonusLevelController.OnStageBegun, this, &BonusLevelVfxHelper::BonusLevelController_OnStageBegun);
}

void BonusLevelVfxHelper::Deinitialize() {
    listening.End();
    ClearSprites();
    Engine::Tweens::Kill(this);
}

void BonusLevelVfxHelper::BonusLevelController_OnDecelerationBegin(int) {
    PlayOnScreen("FxGUIBonusLevelSlowMo", screen.SlowmoVfxPosition());
}

void BonusLevelVfxHelper::BonusLevelController_OnStopObjects(int stage) {
    if (!indexesStagesWithVfx.insert(stage).second) return;
    PlayFrozenEdges();
    const BonusLevelSettings& settings = *IngameData::Settings().bonusLevelSettings;
    const auto objects = Controllers().PhysicalObjects().AllObjects();
    for (const auto& object : objects) {
        const bool isSeen = object && object->Owner().IsActive();  // the next stages wait unseen
        if (isSeen && object->PhysicalData()) Freeze(*object, settings);
    }
}

void BonusLevelVfxHelper::PlayFrozenEdges() {
    const auto camera = UiCamera::InstanceIfExist();
    if (!camera || !camera->Camera()) return;
    const auto play = [&camera](const char* effect, float x, float y) {
        Engine::Camera& view = *camera->Camera();
        PlayOnScreen(effect, view.ViewToWorld({x, y, 0}), &view.Owner());
    };
    play("FxGUIBonusLevelFrozenEdgeRightUp", 1, 1);
    play("FxGUIBonusLevelFrozenEdgeLeftUp", 0, 1);
    play("FxGUIBonusLevelFrozenEdgeRightDown", 1, 0);
    play("FxGUIBonusLevelFrozenEdgeLeftDown", 0, 0);
}

void BonusLevelVfxHelper::Freeze(PhysicalLevelObject& object, const BonusLevelSettings& settings) {
    Engine::Node& owner = object.Owner();
    const PhysicalLevelObjectData& data = *object.PhysicalData();
    EffectManager::Instance()->PlaySystemOnce(settings.FindFrezeeFx(data), owner.Position(), owner.Rotation(), &owner);
    const auto look = settings.FindFrezeeSpriteAndScale(data, object.CurrentData()->bonusData.currencyType);

    Engine::Node& node = Engine::Node::Create(owner.Name() + "FrozenSprite", &owner);
    fxSprites.emplace_back(&node);
    auto& renderer = node.Add<Engine::SpriteRenderer>();
    renderer.SetPicture(look.sprite.Get());
    renderer.SetSortingLayer(Engine::Layers::FindSorting("LevelObject"));
    // The outline, which repeats the picture, is two above it.
    renderer.SetSortingOrder(object.SpriteRenderer() ? object.SpriteRenderer()->SortingOrder() + 3 : 3);
    VectorAnimation growing = settings.spriteScaleAnimation;
    growing.SetupEndValue(look.scale);
    growing.Play({&node, &Engine::Node::SetLocalScale}, this);
}

void BonusLevelVfxHelper::ClearSprites() {
    for (const auto& node : fxSprites) {
        if (node) node->Destroy();
    }
    fxSprites.clear();
}

}  // namespace Trazzle
