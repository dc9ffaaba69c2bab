/*
 * Shows two effects when the gravity gun takes hold of this target: a single burst at the
 * ragdoll's position and an aura tied to the pulled body. The aura is kept as a loan and given
 * back on release, on Disable or before the next aura is made. Both events are shared by all
 * pulled objects, so the handlers compare the object with their own target first.
 */
#include "levels/targets/components/PullLevelTargetEffectComponent.h"

#include "levels/shooting/projectiles/ProjectilePullThrowComponent.h"
#include "presentation/effects/EffectKeys.h"
#include "presentation/effects/EffectManager.h"

namespace Trazzle {

void PullLevelTargetEffectComponent::Enable() {
    listening.To(ProjectilePullThrowComponent::OnObjectPull, this,
                 &PullLevelTargetEffectComponent::ProjectilePullThrowComponent_OnObjectPull);
    listening.To(ProjectilePullThrowComponent::OnObjectReleased, this,
                 &PullLevelTargetEffectComponent::ProjectilePullThrowComponent_OnObjectReleased);
}

void PullLevelTargetEffectComponent::Disable() { StopPulledEffect(); }

void PullLevelTargetEffectComponent::StopPulledEffect() {
    if (pulledEffectHandler) EffectManager::Instance()->ReturnHandlerToPool(pulledEffectHandler);
    // Cleared so that a release followed by Disable does not return the same loan twice.
    pulledEffectHandler = nullptr;
}

void PullLevelTargetEffectComponent::ProjectilePullThrowComponent_OnObjectPull(LevelObject* levelObject,
                                                                               Engine::Rigidbody* body) {
    if (levelObject != levelTarget || !body) return;
    const auto effects = EffectManager::Instance();
    effects->PlaySystemOnce(EffectKeys::FxWeaponGraviGunCollisionEnemy, levelTarget->Ragdoll2D()->Position(),
                            levelTarget->Owner().Rotation(), &levelTarget->SkeletonAnimation()->Owner());
    // A second pull without a release would otherwise overwrite the loan before it is returned.
    StopPulledEffect();
    pulledEffectHandler =
        effects->CreateSystem(EffectKeys::FxWeaponGraviGunAuraEnemy, false, Engine::Vector3(body->Position()),
                              body->Owner().Rotation(), &body->Owner(), TransformMode::World, false);
    if (!pulledEffectHandler) return;
    pulledEffectHandler->Owner().SetLocalScale({1, 1, 1});
    pulledEffectHandler->Play(true, true);
}

void PullLevelTargetEffectComponent::ProjectilePullThrowComponent_OnObjectReleased(LevelObject* levelObject) {
    if (levelObject == levelTarget) StopPulledEffect();
}

}  // namespace Trazzle
