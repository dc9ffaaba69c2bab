#include "levels/objects/hazards/LiquidEffectComponents.h"

#include "app/content/IngameData.h"
#include "app/services/CollisionUtility.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/shooting/projectiles/Projectile.h"
#include "levels/targets/components/LimbsLiquidLevelTargetComponent.h"
#include "presentation/effects/EffectKeys.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

void LiquidGraphicVisualComponent::Enable() {
    const auto& data = liquid->LoadedData();
    visualSettings = IngameData::Settings().liquidSettings->FindVisual(data ? data->type : LiquidLevelObjectType::None);
}

void LiquidBackgroundIdleComponent::Enable() {
    LiquidGraphicVisualComponent::Enable();
    if (visualSettings && liquid->SpriteShapeRenderer())
        liquid->SpriteShapeRenderer()->OwnMaterial().SetColor("_Color", visualSettings->textureColor);
    backgroundEffectHandler = PlayEffect(EffectKeys::FxAcidIdleBubble, 0);
    backgroundSmokeEffectHandler =
        PlayEffect(EffectKeys::FxAcidIdleSmoke, liquid->LoadedData() ? liquid->LoadedData()->size.y / 2 : 0);
}

void LiquidBackgroundIdleComponent::Disable() {
    EffectManager::Instance()->ReturnHandlerToPool(std::exchange(backgroundEffectHandler, {}));
    EffectManager::Instance()->ReturnHandlerToPool(std::exchange(backgroundSmokeEffectHandler, {}));
}

EffectLoan LiquidBackgroundIdleComponent::PlayEffect(const std::string& key, float height) const {
    Engine::Node& pool = liquid->Owner();
    const EffectLoan effect = EffectManager::Instance()->CreateSystem(
        key, true, pool.Position() + Engine::Vector3(0, height, 0), pool.Rotation(), &pool, TransformMode::World, true);
    if (!effect) return effect;
    const Engine::Vector2 size = liquid->LoadedData() ? liquid->LoadedData()->size : Engine::Vector2();
    effect->VisitAllParticleSystems([size](Engine::ParticleSystem& system) {
        system.Shape().scale = size;
        system.Shape().radius = size.x / 2;
    });
    effect->Play();
    return effect;
}

void LiquidProjectileEffectComponent::Enable() {
    LiquidGraphicVisualComponent::Enable();
    liquid->CollisionNotifier()->OnCustomTriggerEnter2D.Add(
        this, &LiquidProjectileEffectComponent::Liquid_OnCustomTriggerEnter2D);
}

void LiquidProjectileEffectComponent::Disable() {
    liquid->CollisionNotifier()->OnCustomTriggerEnter2D.Remove(
        this, &LiquidProjectileEffectComponent::Liquid_OnCustomTriggerEnter2D);
}

void LiquidProjectileEffectComponent::Liquid_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other) {
    const CollidableObject* collidable = CollidableObject::Of(other);
    const Projectile* projectile = collidable ? collidable->Projectile() : nullptr;
    if (!projectile || !visualSettings) return;
    EffectManager::Instance()->PlaySystemOnce(visualSettings->projectileCollisionEffectKey,
                                              Engine::Vector3(projectile->PreviousFrameRigidbody2D()->Position()));
}

void LiquidSplashEffectComponent::Enable() {
    LiquidGraphicVisualComponent::Enable();
    lastSplashed = nullptr;
    liquid->CollisionNotifier()->OnCustomTriggerEnter2D.Add(
        this, &LiquidSplashEffectComponent::Liquid_OnCustomTriggerEnter2D);
}

void LiquidSplashEffectComponent::Disable() {
    liquid->CollisionNotifier()->OnCustomTriggerEnter2D.Remove(
        this, &LiquidSplashEffectComponent::Liquid_OnCustomTriggerEnter2D);
}

void LiquidSplashEffectComponent::Liquid_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other) {
    const CollidableObject* collidable = CollidableObject::Of(other);
    const Engine::Ref<LevelObject> object(collidable ? collidable->AnyLevelObject() : nullptr);
    if (!object || object == lastSplashed || !visualSettings || !CollisionUtility::FindLevelObjectRigidbody(other))
        return;
    lastSplashed = object;
    const float surface = liquid->MainCollider2D()->Bounds().Max().y;
    EffectManager::Instance()->PlaySystemOnce(visualSettings->projectileCollisionEffectKey,
                                              {other.Owner().Position().x, surface, 0});
    SoundManager::Instance()->PlaySound(AudioKeys::Ingame::ACID_SHOOT);
}

void LiquidSoundComponent::Enable() {
    victimsCount = 0;
    LimbsLiquidLevelTargetComponent::OnShouldSetAcidSoundEnabled.Add(
        this, &LiquidSoundComponent::Limbs_OnShouldSetAcidSoundEnabled);
}

void LiquidSoundComponent::Disable() {
    LimbsLiquidLevelTargetComponent::OnShouldSetAcidSoundEnabled.Remove(
        this, &LiquidSoundComponent::Limbs_OnShouldSetAcidSoundEnabled);
    SoundManager::Instance()->StopSound(hiss);
}

void LiquidSoundComponent::Limbs_OnShouldSetAcidSoundEnabled(bool isEnabled) {
    victimsCount += isEnabled ? 1 : -1;
    SoundManager& sounds = *SoundManager::Instance();
    if (victimsCount <= 0) {
        sounds.StopSound(hiss);
    } else if (!sounds.IsActive(hiss)) {
        hiss = sounds.PlaySound(AudioKeys::Ingame::ACID_LOOP, 1, true);
    }
}

}  // namespace Trazzle
