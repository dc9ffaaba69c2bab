/*
 * Turns contacts into impulses and breaks what is hit too hard. Collisions reach HandleCollision
 * through the base class, and contacts with other objects and enemies also come from triggers.
 * Each subclass picks the contacts that it rates, gets the impulse from the
 * PreviousFrameRigidbody2D trackers of those involved, and hands it to DestroyObject, which may
 * play a sound and compares the impulse with the strength. The cooldown of that sound is one flag
 * for all components.
 */
#include "levels/objects/physical/ImpulseDestroyComponent.h"

#include <algorithm>

#include "core/init/Scheduler.h"
#include "core/store/CustomDebug.h"
#include "game/HitEvents.h"
#include "game/IngameData.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/objects/base/CommonLevelTargetSettings.h"
#include "levels/objects/base/LevelTarget.h"
#include "levels/objects/physical/CommonPhysicalObjectsSettings.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "levels/objects/physical/PhysicsCalculation.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

using Modules::General::CustomDebug;
using Modules::General::Scheduler;

static const PhysicalComponentClass<PhysicalObjectImpulsDestroyComponent> objectImpuls(
    "PhysicalObjectImpulsDestroyComponent");
static const PhysicalComponentClass<MonolithImpulsDestroyComponent> monolithImpuls("MonolithImpulsDestroyComponent");

void ImpulseDestroyComponent::Enable() {
    commonSettings = IngameData::Settings().physicalObject.Get();
    if (collisionNotifier)
        listening.To(collisionNotifier->OnCustomCollisionEnter2D, this,
                     &ImpulseDestroyComponent::CollisionNotifier_OnCustomCollisionEnter2D);
}

void ImpulseDestroyComponent::Disable() {
    // The delayed call that ends the cooldown is cancelled below. Were the flag left set, objects
    // would stay mute until another component's Disable cleared it. Since the flag is shared, this
    // also ends a cooldown that another component began.
    isSoundOnCooldown = false;
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
}

void ImpulseDestroyComponent::CollisionNotifier_OnCustomCollisionEnter2D(Engine::Node* reference,
                                                                         const Engine::Collision& collision) {
    HandleCollision(reference, collision.OtherNode());
}

// The limits for sound and for breaking are independent. With a strength of 800, an impulse of 500
// is heard but breaks nothing, and one of exactly 800 breaks the object. With a strength of 300,
// an impulse of 350 breaks it without this sound.
void ImpulseDestroyComponent::DestroyObject(PhysicalLevelObject& target, float receivedImpuls) {
    const std::string& name = target.Owner().Name();
    if (shouldEnableLogs) CustomDebug::LogFormat("Impuls power is {0} created on object {1}", receivedImpuls, name);
    if (receivedImpuls > minImpulsForSound && !isSoundOnCooldown) PlayImpulsSound(target, receivedImpuls);
    if (receivedImpuls < target.Strength()) return;
    target.DestroyObject();
    if (shouldEnableLogs) CustomDebug::Log("Object " + name + " destroyed object " + name);
}

void ImpulseDestroyComponent::PlayImpulsSound(const PhysicalLevelObject& target, float impuls) {
    // Leaves before the cooldown starts, so an object without data does not silence the next one.
    if (!commonSettings || !target.PhysicalData()) return;
    const std::string key = commonSettings->GetImpulsSoundKey(*target.PhysicalData());
    const Engine::Guid sound = SoundManager::Instance()->PlaySound(key);
    SoundManager::Instance()->SetSoundVolume(sound,
                                             commonSettings->GetImpulsSoundVolume(impuls, *target.PhysicalData()));
    // From here on the other components are mute too, so a pile that lands at once makes one sound
    // and not many.
    isSoundOnCooldown = true;
    Scheduler::Instance().CallMethodWithDelay(this, {this, [] { isSoundOnCooldown = false; }}, soundCooldown);
}

void PhysicalObjectImpulsDestroyComponent::Enable() {
    // Without the base call only triggers would be rated, and commonSettings would stay null,
    // which means no sound.
    ImpulseDestroyComponent::Enable();
    if (collisionNotifier)
        listening.To(collisionNotifier->OnCustomTriggerEnter2D, this,
                     &PhysicalObjectImpulsDestroyComponent::CollisionNotifier_OnCustomTriggerEnter2D);
}

void PhysicalObjectImpulsDestroyComponent::CollisionNotifier_OnCustomTriggerEnter2D(Engine::Node* reference,
                                                                                    Engine::Collider& other) {
    HandleCollision(reference, other.Owner());
}

// A node without a CollidableObject, or with a type not named here, such as Monolith, has no
// effect.
void PhysicalObjectImpulsDestroyComponent::HandleCollision(Engine::Node*, Engine::Node& other) {
    const auto* collidable = other.Get<CollidableObject>();
    if (!collidable) return;
    const CollidableObjectType type = collidable->Type();
    if (type == CollidableObjectType::PhysicalObject || type == CollidableObjectType::Spikes) {
        if (PhysicalLevelObject* object = collidable->PhysicalLevelObject()) HandlePhysicalObject(*object);
    } else if (type == CollidableObjectType::EnemyTrigger) {
        if (LevelTarget* enemy = collidable->LevelTarget()) HandleLevelTarget(*enemy, other);
    }
}

// Both may break.
void PhysicalObjectImpulsDestroyComponent::HandlePhysicalObject(PhysicalLevelObject& other) {
    using enum PhysicalLevelObjectType;
    const PhysicalLevelObjectType type = other.PhysicalData() ? other.PhysicalData()->type : None;
    if (type != Wood && type != Metal && type != Dynamite) return;
    const PreviousFrameRigidbody2D* own = sourceLevelObject->PreviousFrameRigidbody2D();
    const PreviousFrameRigidbody2D* its = other.PreviousFrameRigidbody2D();
    if (!own || !its) return;
    const float impuls = PhysicsCalculation::GetImpulsMagnitude(*own, *its);
    // Both get the same impulse, each against its own strength: at 500, an object of strength 400
    // breaks and one of 600 holds. The other comes first, so a loud impulse sounds of its
    // material, and the cooldown then mutes the sound of this object.
    DestroyObject(other, impuls);
    DestroyObject(*sourceLevelObject, impuls);
}

void PhysicalObjectImpulsDestroyComponent::HandleLevelTarget(LevelTarget& enemy, const Engine::Node& part) {
    // An enemy on its feet counts as one body with the mass of its stand, whichever part was
    // touched. Once the ragdoll is active, the touched part decides which body and which mass
    // count.
    if (enemy.Ragdoll2D() && enemy.Ragdoll2D()->IsActive()) return HandleFallenEnemy(enemy, part);
    if (enemy.StandPreviousFrameRigidbody2D() && enemy.StandRigidbody())
        HandleEnemy(*enemy.StandPreviousFrameRigidbody2D(), enemy.StandRigidbody()->Mass());
}

// A limb that has come off hits with its own mass, and the rest of the body without it.
void PhysicalObjectImpulsDestroyComponent::HandleFallenEnemy(LevelTarget& enemy, const Engine::Node& part) {
    const auto* limbPart = part.Get<LevelTargetLimbPart>();
    const Engine::Rigidbody* body = limbPart ? enemy.Ragdoll2D()->BodyOf(limbPart->BoneName()) : nullptr;
    if (!body) return;
    const LevelTargetLimb* limb = FindMainLimb(limbPart->BoneName(), enemy);
    if (!limb) {
        return CustomDebug::Log("Part didn't found parent. Name = " + limbPart->BoneName() +
                                ". Enemy = " + enemy.Owner().Name());
    }
    // If an enemy weighs 80 and a limb of 5 has come off, a contact with that limb counts 5 and
    // one with any other part counts 75. Each further lost limb is taken off the 75 as well.
    float mass = 0;
    if (limb->IsChoppedOff()) {
        mass = MainLimbMass(limb, enemy);
    } else {
        mass = IngameData::Settings().levelTarget->enemyMass;
        for (const auto& other : enemy.Limbs()) {
            if (other && other->IsChoppedOff()) mass -= MainLimbMass(other.Get(), enemy);
        }
    }
    const auto* pairs = enemy.RigidbodyPairs();
    // The motion is that of the touched bone alone, while the mass is that of all that still hangs
    // together with it. Without a tracker for the bone the contact is not rated.
    if (const auto* tracker = pairs ? pairs->GetPreviousRigidbody(body) : nullptr) HandleEnemy(*tracker, mass);
}

void PhysicalObjectImpulsDestroyComponent::HandleEnemy(const PreviousFrameRigidbody2D& tracker, float mass) {
    const PreviousFrameRigidbody2D* own = sourceLevelObject->PreviousFrameRigidbody2D();
    // Only this object is rated; what the blow does to the enemy is not decided here.
    if (own) DestroyObject(*sourceLevelObject, PhysicsCalculation::GetImpulsFromEnemy(*own, tracker, mass));
}

LevelTargetLimb* PhysicalObjectImpulsDestroyComponent::FindMainLimb(const std::string& limbPartName,
                                                                    const LevelTarget& enemy) {
    // The list may have empty entries, so each is tested before it is asked. The first limb that
    // contains the part wins.
    const auto found = std::ranges::find_if(
        enemy.Limbs(), [&limbPartName](const auto& limb) { return limb && limb->ContainLimbPart(limbPartName); });
    return found == enemy.Limbs().end() ? nullptr : found->Get();
}

// Adds up the bodies of the limb's bones; a bone without a body adds nothing. The sum is 0 while
// the ragdoll is not active.
float PhysicalObjectImpulsDestroyComponent::MainLimbMass(const LevelTargetLimb* limb, const LevelTarget& enemy) {
    const Engine::Ragdoll* ragdoll = enemy.Ragdoll2D();
    if (!limb || !ragdoll || !ragdoll->IsActive()) return 0;
    float mass = 0;
    for (const std::string& bone : limb->PartsBonesNames()) {
        if (const Engine::Rigidbody* body = ragdoll->BodyOf(bone)) mass += body->Mass();
    }
    return mass;
}

void MonolithImpulsDestroyComponent::HandleCollision(Engine::Node*, Engine::Node& other) {
    const auto* collidable = other.Get<CollidableObject>();
    if (collidable && collidable->Type() == CollidableObjectType::Monolith) HandleMonolithCollision();
}

// By how much the ground has stopped its fall; a wall beside it or a slope on which it rolls hardly does.
void MonolithImpulsDestroyComponent::TellThump() const {
    constexpr float slowest = 18, impulsOfHeavyThing = 1500;
    const Engine::Collider* collider = sourceLevelObject->MainCollider2D();
    const Engine::Rigidbody* body = sourceLevelObject->Rigidbody2D();
    if (!collider || !body) return;
    // The vertical speed gained since the previous frame. A fall at -20 that ends at 0 gives 20,
    // which is above 18; with a mass of 60 the thump is 60 * 20 / 1500 = 0.8. A push to the side
    // changes x and does not count.
    const float speed = body->Velocity().y - sourceLevelObject->PreviousFrameRigidbody2D()->Velocity().y;
    if (speed <= slowest) return;
    const Engine::Rect bounds = collider->Bounds();
    HitEvents::OnThump.Raise(*sourceLevelObject, {bounds.Center().x, bounds.y},
                             body->Mass() * speed / impulsOfHeavyThing);
}

void MonolithImpulsDestroyComponent::HandleMonolithCollision() {
    const PreviousFrameRigidbody2D* own = sourceLevelObject->PreviousFrameRigidbody2D();
    if (!own) return;
    const float impuls = PhysicsCalculation::GetImpulsMagnitudeWithMonolith(*own);
    const float strength = sourceLevelObject->Strength();
    // Has to follow the check of the tracker above, since TellThump uses it unchecked, and comes
    // before DestroyObject, while the object is still whole enough to measure.
    TellThump();
    DestroyObject(*sourceLevelObject, impuls);
    // Only blows of at least half the strength are told: against 800, an impulse of 500 gives
    // 0.625 and is told, and 300 gives 0.375 and is not. Without listeners the text is not even
    // built.
    if (impuls / strength < minStrengthPercentDamageToLog || OnShouldLog.IsEmpty()) return;
    InvokeLogEvent(Engine::Format("{0} {1} with impuls {2}. Velocity was {3:F1}",
                                  impuls > strength ? "Destroyed" : "Damaged", sourceLevelObject->Owner().Name(),
                                  impuls, own->Velocity().Length()));
}

}  // namespace Trazzle
