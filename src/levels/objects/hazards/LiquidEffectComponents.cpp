/*
 * Gives a pool its looks and its sounds. The shared base looks up the visual settings for the
 * liquid's type, and the idle and splash components use them for colours and effects, doing
 * without where none are found. The idle effects are borrowed on enabling and returned on
 * disabling. The sound component counts the victims that are announced by an event and keeps one
 * loop running while there are some.
 */
#include "levels/objects/hazards/LiquidEffectComponents.h"

#include "game/IngameData.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/objects/base/CollisionUtility.h"
#include "levels/objects/base/Projectile.h"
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
    // Without a record the size is zero, and the effects are fitted to that.
    const Engine::Vector2 size = liquid->LoadedData() ? liquid->LoadedData()->size : Engine::Vector2();
    backgroundEffectHandler =
        PlayEffect(EffectKeys::FxAcidIdleBubble, 0, [size](Engine::EmissionShape& shape) { shape.scale = size; });
    // The bubbles fill the whole box from its middle, while the smoke starts at the upper edge and
    // spreads over half the width to either side. For a size of 8 by 4 it sits 2 above the middle
    // with a radius of 4.
    backgroundSmokeEffectHandler = PlayEffect(EffectKeys::FxAcidIdleSmoke, size.y / 2,
                                              [size](Engine::EmissionShape& shape) { shape.radius = size.x / 2; });
}

void LiquidBackgroundIdleComponent::Disable() {
    EffectManager::Instance()->ReturnHandlerToPool(std::exchange(backgroundEffectHandler, {}));
    EffectManager::Instance()->ReturnHandlerToPool(std::exchange(backgroundSmokeEffectHandler, {}));
}

template <class F>
EffectLoan LiquidBackgroundIdleComponent::PlayEffect(const std::string& key, float height, F fit) const {
    Engine::Node& pool = liquid->Owner();
    const EffectLoan effect = EffectManager::Instance()->CreateSystem(
        key, true, pool.Position() + Engine::Vector3(0, height, 0), pool.Rotation(), &pool, TransformMode::World, true);
    if (!effect) return effect;
    // The texture's transparency is dropped before its colour is mixed four tenths of the way
    // towards the default one.
    if (visualSettings) effect->SetColor(Lerp(visualSettings->textureColor.WithAlpha(1), Engine::Color(), 0.4f));
    // Every particle system gets its shape before the effect starts, so nothing is emitted from an
    // unfitted one.
    effect->VisitAllParticleSystems([&fit](Engine::ParticleSystem& system) { fit(system.Shape()); });
    effect->Play();
    return effect;
}

void LiquidProjectileEffectComponent::Enable() {
    LiquidGraphicVisualComponent::Enable();
    lastSplashed = nullptr;
    listening.To(liquid->CollisionNotifier()->OnCustomTriggerEnter2D, this,
                 &LiquidProjectileEffectComponent::Liquid_OnCustomTriggerEnter2D);
}

void LiquidProjectileEffectComponent::Liquid_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other) {
    const CollidableObject* collidable = CollidableObject::Of(other);
    if (!collidable) return;
    // A projectile splashes at its body's position from the frame before and returns early: it
    // makes no sound here and leaves the last splashed object as it was.
    if (const Projectile* projectile = collidable->Projectile())
        return Splash(projectile->PreviousFrameRigidbody2D()->Position());
    LevelObject* object = collidable->AnyLevelObject();
    // Only the latest object is remembered. Its further limbs stay quiet, but if another object
    // falls in between, the first one can splash again.
    if (!object || lastSplashed == object || !CollisionUtility::FindLevelObjectRigidbody(other)) return;
    lastSplashed = object;
    Splash({other.Owner().Position().x, liquid->MainCollider2D()->Bounds().Max().y, 0});
    SoundManager::Instance()->PlaySound(AudioKeys::Ingame::ACID_SHOOT);
}

void LiquidProjectileEffectComponent::Splash(Engine::Vector3 place) const {
    if (visualSettings) EffectManager::Instance()->PlaySystemOnce(visualSettings->projectileCollisionEffectKey, place);
}

void LiquidSoundComponent::Enable() {
    victimsCount = 0;
    listening.To(CorrosionEvents::OnShouldSetAcidSoundEnabled, this,
                 &LiquidSoundComponent::Limbs_OnShouldSetAcidSoundEnabled);
}

void LiquidSoundComponent::Disable() { SoundManager::Instance()->StopSound(hiss); }

void LiquidSoundComponent::Limbs_OnShouldSetAcidSoundEnabled(bool isEnabled) {
    victimsCount += isEnabled ? 1 : -1;
    SoundManager& sounds = *SoundManager::Instance();
    if (victimsCount <= 0) {
        // With two victims the count goes 1, 2, 1, 0: the first starts the loop, the second finds
        // it active, and only the last to go stops it.
        sounds.StopSound(hiss);
    } else if (!sounds.IsActive(hiss)) {
        hiss = sounds.PlaySound(AudioKeys::Ingame::ACID_LOOP, 1, true);
    }
}

}  // namespace Trazzle
