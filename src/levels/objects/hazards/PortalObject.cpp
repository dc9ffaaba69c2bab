/*
 * Turns the contacts of a portal's colliders into enter and exit events that name the teleportable
 * object. Triggers and collisions take the same way through TryGetTeleportableObject, and a
 * contact without such an object raises nothing. Initialize has to come before Show, which picks
 * the effect by the type; Deinitialize resets the type to None and ends the listening.
 */
#include "levels/objects/hazards/PortalObject.h"

#include <algorithm>

#include "engine/base/Contains.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/objects/base/LevelTarget.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "presentation/effects/EffectKeys.h"
#include "presentation/effects/EffectManager.h"

namespace Trazzle {

static const Engine::ComponentClass<PortalObject> portalObject("PortalObject");

namespace {

bool BelongsToChoppedOffLimb(const LevelTargetLimbPart* part, const LevelTarget& target) {
    // The part has to sit in the very limb that was chopped off: an arm still attached counts as
    // the figure even when a leg is gone.
    return std::ranges::any_of(target.Limbs(), [&](const auto& limb) {
        return limb && Engine::Contains(limb->LimbParts(), part, &Engine::Ref<LevelTargetLimbPart>::Get) &&
               target.IsChoppedOffLimb(limb->RootBoneName());
    });
}

}  // namespace

void PortalObject::Initialize(Type value) {
    type = value;
    // Without a notifier the portal has its type but reports no contacts.
    if (!collisionNotifier) return;
    listening.To(collisionNotifier->OnCustomTriggerEnter2D, this, &PortalObject::Notifier_OnCustomTriggerEnter2D);
    listening.To(collisionNotifier->OnCustomTriggerExit2D, this, &PortalObject::Notifier_OnCustomTriggerExit2D);
    listening.To(collisionNotifier->OnCustomCollisionEnter2D, this, &PortalObject::Notifier_OnCustomCollisionEnter2D);
    listening.To(collisionNotifier->OnCustomCollisionExit2D, this, &PortalObject::Notifier_OnCustomCollisionExit2D);
}

void PortalObject::Deinitialize() {
    type = Type::None;
    listening.End();
}

void PortalObject::Show() {
    const char* key = type == Type::First ? EffectKeys::FxWeaponPortalGreen : EffectKeys::FxWeaponPortalOrange;
    idleEffecthandler =
        EffectManager::Instance()->CreateSystem(key, true, {}, {}, &Owner(), TransformMode::Local, false);
    if (!idleEffecthandler) return;
    idleEffecthandler->Owner().SetLocalScale({1, 1, 1});
    idleEffecthandler->Play();
}

void PortalObject::Hide(const Engine::Action<>& callback) {
    // The member is emptied as the loan goes back, so the portal keeps no hold on a returned
    // effect.
    EffectManager::Instance()->ReturnHandlerToPool(std::exchange(idleEffecthandler, {}));
    // This comes last, as the callback may destroy the portal; no member can be touched after it.
    if (callback) callback();
}

void PortalObject::PlayTeleportedEffect() const {
    EffectManager::Instance()->PlaySystemOnce(
        type == Type::First ? EffectKeys::FxWeaponPortalGreenInception : EffectKeys::FxWeaponPortalOrangeInception,
        Owner().Position(), Owner().Rotation());
}

// A width of 4 at scale 0.5 gives 2, so a portal shrunk to a short edge reports its reduced size.
float PortalObject::Width() const { return portalFxWidth * Owner().LocalScale().x; }

ITeleportable* PortalObject::TryGetTeleportableObject(const Engine::Collider& collider) {
    const CollidableObject* collidable = CollidableObject::Of(collider);
    if (!collidable) return nullptr;
    LevelTarget* target = collidable->LevelTarget();
    if (!target) return collidable->PhysicalLevelObject();
    if (BelongsToChoppedOffLimb(collider.Get<LevelTargetLimbPart>(), *target)) return nullptr;
    // The cast gives null for a target that is not teleportable, and then no event is raised.
    return dynamic_cast<ITeleportable*>(target);
}

void PortalObject::Enter(const Engine::Collider& other) {
    if (ITeleportable* found = TryGetTeleportableObject(other)) OnPortalEnter.Raise(*this, *found);
}

void PortalObject::Exit(const Engine::Collider& other) {
    if (ITeleportable* found = TryGetTeleportableObject(other)) OnPortalExit.Raise(*this, *found);
}

void PortalObject::Fields(Engine::FieldVisitor& visit) { FIELDS(collisionNotifier, portalFxWidth); }

}  // namespace Trazzle
