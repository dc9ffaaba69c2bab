/*
 * Gives a target a rigidbody and colliders for as long as it stands. Initialize finds or adds the
 * body and sets its mass and gravity, Enable sets its type and turns the colliders on, and the
 * event of the target's fall destroys the body. Enable uses the body without a check, so after a
 * fall Initialize has to run again first.
 */
#include "levels/targets/components/StandLevelTargetComponent.h"

#include "game/IngameData.h"
#include "levels/objects/base/CommonLevelTargetSettings.h"
#include "levels/targets/components/RagdollLevelTargetComponent.h"

namespace Trazzle {

namespace {

bool IsFixed(const LevelTarget& target) { return target.Type() == LevelTargetType::Shooter || target.IsBoss(); }

}  // namespace

void StandLevelTargetComponent::Initialize(LevelTarget& target) {
    LevelTargetComponent::Initialize(target);
    // A body that is still there is used again; after a fall the pointer is null and a new one is
    // added.
    if (!target.StandRigidbody()) target.SetStandRigidbody(&target.Owner().Add<Engine::Rigidbody>());
    // What holds and moves the objects of a level holds and moves this one, too.
    if (!IsFixed(target)) target.SetRigidbody2D(target.StandRigidbody());
    const CommonLevelTargetSettings& settings = *IngameData::Settings().levelTarget;
    Engine::Rigidbody& body = *target.StandRigidbody();
    body.SetMass(settings.enemyMass);
    body.SetGravityScale(target.IsBoss() ? settings.bossGravityScale : settings.enemyGravityScale);
}

void StandLevelTargetComponent::Enable() {
    listening.To(RagdollLevelTargetComponent::OnRagdollApplied, this,
                 &StandLevelTargetComponent::RagdollLevelTargetComponent_OnRagdollApplied);
    Engine::Rigidbody& body = *levelTarget->StandRigidbody();
    if (IsFixed(*levelTarget)) {
        body.SetType(Engine::BodyType::Static);
    } else {
        body.SetType(Engine::BodyType::Dynamic);
        body.SetConstraints(Engine::BodyConstraints::None);
        // Movement left from an earlier play is wiped, so a body that was turned by 40 and still
        // spinning starts upright and at rest.
        body.SetVelocity({});
        body.SetRotation(0);
        body.SetAngularVelocity(0);
    }
    SetCollidersEnabled(true);
}

void StandLevelTargetComponent::Disable() { SetCollidersEnabled(false); }

void StandLevelTargetComponent::SetCollidersEnabled(bool value) {
    for (const auto& collider : standColliders) {
        if (collider) collider->SetEnabled(value);
    }
}

void StandLevelTargetComponent::RagdollLevelTargetComponent_OnRagdollApplied(LevelTarget* target) {
    if (target != levelTarget) return;
    SetCollidersEnabled(false);
    if (Engine::Rigidbody* body = target->StandRigidbody()) {
        body->SetSimulated(false);  // it is there until the end of the frame
        body->Destroy();
    }
    // The pointer is cleared before the event is raised, so listeners already find the target
    // without a stand body.
    target->SetStandRigidbody(nullptr);
    OnStandRigidbodyRemoved.Raise(target);
}

}  // namespace Trazzle
