#include "levels/objects/physical/WeaponDestroy.h"

#include "core/ext/CollectionExtensions.h"
#include "engine/animation/Tweens.h"
#include "engine/base/Contains.h"
#include "game/IngameData.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/objects/base/Projectile.h"
#include "levels/objects/physical/BonusLevelSettings.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

static const PhysicalComponentClass<WeaponDestroy> weaponDestroy("WeaponDestroy");
static const PhysicalComponentClass<WeaponAnimatedDestroy> weaponAnimatedDestroy("WeaponAnimatedDestroy");
static const PhysicalComponentClass<DestroyVfxComponent> destroyVfx("DestroyVfxComponent");

void WeaponDestroy::Enable() {
    if (collisionNotifier)
        listening.To(collisionNotifier->OnCustomTriggerEnter2D, this,
                     &WeaponDestroy::CollisionNotifier_OnCustomTriggerEnter2D);
}

void WeaponDestroy::CollisionNotifier_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other) {
    const CollidableObject* collidable = CollidableObject::Of(other);
    const Projectile* projectile = collidable ? collidable->Projectile() : nullptr;
    if (projectile && Engine::Contains(projectileTypes, projectile->Type())) PerformObjectDestroy();
}

void WeaponDestroy::PerformObjectDestroy() { sourceLevelObject->DestroyObject(); }

void WeaponAnimatedDestroy::Enable() {
    WeaponDestroy::Enable();
    if (sourceLevelObject->MainCollider2D()) sourceLevelObject->MainCollider2D()->SetEnabled(true);
}

void WeaponAnimatedDestroy::Disable() { Engine::Tweens::Kill(this); }

void WeaponAnimatedDestroy::PerformObjectDestroy() {
    if (sourceLevelObject->MainCollider2D()) sourceLevelObject->MainCollider2D()->SetEnabled(false);
    const auto scale = [this](float factor) { sourceLevelObject->Owner().SetLocalScale({factor, factor, factor}); };
    IngameData::Settings().bonusLevelSettings->scaleAnimation.Play(
        {this, scale}, this, {this, [this] { sourceLevelObject->DestroyObject(); }});
}

void DestroyVfxComponent::Enable() {
    if (sourceLevelObject)
        listening.To(sourceLevelObject->OnPreDestroy, this, &DestroyVfxComponent::SourceLevelObject_OnPreDestroy);
}

// The effect stays when the object has gone. What has burnt away already leaves no pieces.
void DestroyVfxComponent::SourceLevelObject_OnPreDestroy(PhysicalLevelObject* object) {
    if (object->SpriteRenderer() && !object->SpriteRenderer()->IsEnabled()) return;
    EffectManager& effects = *EffectManager::Instance();
    effects.ReturnHandlerToPool(effectHandler);
    const Engine::Node& place = object->Owner();
    effectHandler = effects.CreateSystem(effectName, false, place.Position(), place.Rotation(), place.Parent(),
                                         TransformMode::World, false);
    if (effectHandler) effectHandler->Play(true, true);
    if (!soundKeys.empty())
        SoundManager::Instance()->PlaySound(Modules::General::ArrayExtension::RandomObject(soundKeys));
}

void DestroyVfxComponent::Fields(Engine::FieldVisitor& visit) { FIELDS(effectName, soundKeys); }

}  // namespace Trazzle
