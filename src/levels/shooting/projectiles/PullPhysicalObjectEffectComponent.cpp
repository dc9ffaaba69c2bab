#include "levels/shooting/projectiles/PullPhysicalObjectEffectComponent.h"

#include "game/IngameData.h"
#include "levels/looks/ProjectileSkinsSettings.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "levels/shooting/projectiles/ProjectilePullThrowComponent.h"
#include "presentation/effects/EffectManager.h"

namespace Trazzle {

static const PhysicalComponentClass<PullPhysicalObjectEffectComponent> pullEffect("PullPhysicalObjectEffectComponent");

void PullPhysicalObjectEffectComponent::Enable() {
    const auto& skins = IngameData::Settings().projectileSkinsSettings;
    if (const auto* data = skins ? sourceLevelObject->PhysicalData() : nullptr) {
        startEffectKey = skins->GetPullStartEffectKey(*data);
        effectKey = skins->GetPullEffectKey(*data);
        effectsScale = skins->GetPullEffectScaleKey(*data);
    }
    listening.To(ProjectilePullThrowComponent::OnObjectPull, this,
                 &PullPhysicalObjectEffectComponent::ProjectilePullThrowComponent_OnObjectPull);
    listening.To(ProjectilePullThrowComponent::OnObjectReleased, this,
                 &PullPhysicalObjectEffectComponent::ProjectilePullThrowComponent_OnObjectReleased);
}

void PullPhysicalObjectEffectComponent::Disable() { StopPulledEffect(); }

void PullPhysicalObjectEffectComponent::ProjectilePullThrowComponent_OnObjectPull(LevelObject* pulledObject,
                                                                                  Engine::Rigidbody*) {
    if (pulledObject != sourceLevelObject) return;
    EffectManager& effects = *EffectManager::Instance();
    Engine::Node& node = sourceLevelObject->Owner();
    if (const auto start = effects.PlaySystemOnce(startEffectKey, node.Position(), node.Rotation(), &node))
        start->Owner().SetLocalScale(effectsScale);
    StopPulledEffect();
    pulledEffectHandler =
        effects.CreateSystem(effectKey, true, node.Position(), node.Rotation(), &node, TransformMode::World, true);
    if (!pulledEffectHandler) return;
    pulledEffectHandler->Owner().SetLocalScale(effectsScale);
    pulledEffectHandler->Play(true, true);
}

void PullPhysicalObjectEffectComponent::ProjectilePullThrowComponent_OnObjectReleased(LevelObject* releasedObject) {
    if (releasedObject == sourceLevelObject) StopPulledEffect();
}

void PullPhysicalObjectEffectComponent::StopPulledEffect() {
    EffectManager::Instance()->ReturnHandlerToPool(std::exchange(pulledEffectHandler, {}));
}

}  // namespace Trazzle
