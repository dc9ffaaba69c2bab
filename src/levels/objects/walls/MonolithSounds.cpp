/*
 * Gives physical objects two sounds: a loop while they move in contact with a wall, and a single
 * knock when they hit something fast enough. For the loop, the collision events only record
 * contact, and the fixed update compares the speed with a limit to start or stop it. The knock is
 * decided within the collision event itself and keeps no state.
 */
#include "levels/objects/walls/MonolithSounds.h"

#include "core/ext/CollectionExtensions.h"
#include "game/IngameData.h"
#include "game/SceneActorLifecycle.h"
#include "game/Shortcuts.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/objects/physical/CommonPhysicalObjectsSettings.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "levels/progress/LevelContext.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

static const PhysicalComponentClass<MonolithCollisionSoundComponent> collisionSound("MonolithCollisionSoundComponent");
static const PhysicalComponentClass<MonolithHitSound> hitSound("MonolithHitSound");

const std::vector<std::string> MonolithHitSound::HitSoundKeys{"SphereWoodHit01", "SphereWoodHit02", "SphereWoodHit03",
                                                              "SphereWoodHit04"};

namespace {

bool IsWall(const Engine::Collision& collision) {
    const CollidableObject* collidable = CollidableObject::Of(collision);
    return collidable && collidable->Type() == CollidableObjectType::Monolith;
}

}  // namespace

void MonolithCollisionSoundComponent::Enable() {
    const LevelContext* context = Context();
    // In a bonus level nothing is subscribed, so the contact flag stays false and the loop can't
    // start. Without a context the level counts as an ordinary one.
    if ((context && context->IsBonusLevel()) || !collisionNotifier) return;
    listening.To(collisionNotifier->OnCustomCollisionEnter2D, this,
                 &MonolithCollisionSoundComponent::CollisionNotifier_OnCustomCollisionEnter2D);
    listening.To(collisionNotifier->OnCustomCollisionExit2D, this,
                 &MonolithCollisionSoundComponent::CollisionNotifier_OnCustomCollisionExit2D);
    listening.To(SceneActorLifecycle::OnFixedUpdate, this,
                 &MonolithCollisionSoundComponent::SceneActorLifecycle_OnFixedUpdate);
}

void MonolithCollisionSoundComponent::Disable() {
    // Cleared so that the component, when enabled again, waits for a new contact before it makes a
    // sound.
    isObjectOnMonolith = false;
    StopSound();
}

void MonolithCollisionSoundComponent::CollisionNotifier_OnCustomCollisionEnter2D(Engine::Node*,
                                                                                 const Engine::Collision& collision) {
    // No sound starts here: an object may touch a wall while at rest, so the fixed update decides
    // by speed.
    if (IsWall(collision)) isObjectOnMonolith = true;
}

void MonolithCollisionSoundComponent::CollisionNotifier_OnCustomCollisionExit2D(Engine::Node*,
                                                                                const Engine::Collision& collision) {
    if (!IsWall(collision)) return;
    isObjectOnMonolith = false;
    // It has to stop here, since the fixed update returns early once the flag is false and would
    // leave the loop running.
    StopSound();
}

void MonolithCollisionSoundComponent::SceneActorLifecycle_OnFixedUpdate(float) {
    if (!isObjectOnMonolith || !rigidbody2D) return;
    const float speed = rigidbody2D->Velocity().Length();
    // An empty guid means that no loop is playing.
    const bool isPlaying = soundGuid != Engine::Guid();
    // Both comparisons are strict: a speed of 2.1 starts the loop, 1.9 stops it, and exactly 2
    // leaves it as it is.
    if (!isPlaying && speed > velocityMagnitudeToStopSound) {
        soundGuid = SoundManager::Instance()->PlaySound(soundKey, 1, true);
    } else if (isPlaying && speed < velocityMagnitudeToStopSound) {
        StopSound();
    }
}

void MonolithCollisionSoundComponent::StopSound() {
    // The guid is cleared first, so a second call, as when Disable follows the end of a contact,
    // finds nothing to stop.
    const Engine::Guid playing = std::exchange(soundGuid, {});
    SoundManager* sounds = SoundManager::InstanceIfExist();  // contacts end also while the program shuts down
    if (playing != Engine::Guid() && sounds) sounds->StopSound(playing);
}

void MonolithHitSound::Enable() {
    if (collisionNotifier)
        listening.To(collisionNotifier->OnCustomCollisionEnter2D, this,
                     &MonolithHitSound::CollisionNotifier_OnCustomCollisionEnter2D);
}

void MonolithHitSound::CollisionNotifier_OnCustomCollisionEnter2D(Engine::Node* reference, const Engine::Collision&) {
    const auto* collidable = reference ? reference->Get<CollidableObject>() : nullptr;
    const PhysicalLevelObject* object = collidable ? collidable->PhysicalLevelObject() : nullptr;
    // The object is looked up from the node that reports the collision; what it struck is ignored,
    // so the knock isn't limited to walls.
    if (!object || !object->PreviousFrameRigidbody2D()) return;
    // The speed comes from the previous frame's body, because the impact may already have slowed
    // the current one. A speed equal to the setting is enough.
    if (object->PreviousFrameRigidbody2D()->Velocity().Length() >=
        IngameData::Settings().physicalObject->velocityForHitSound)
        SoundManager::Instance()->PlayOneShot(Modules::General::ArrayExtension::RandomObject(HitSoundKeys));
}

}  // namespace Trazzle
