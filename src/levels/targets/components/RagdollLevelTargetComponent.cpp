/*
 * Turns a standing target into a ragdoll and gives single bones a spin. Initialize sets the
 * ragdoll's root mass, rotation limit and gravity from the common settings; a request to fall then
 * applies it, hands the stand's velocity to its bodies and raises OnRagdollApplied.
 * RagdollEffectsComponent waits for that event and adds a torque to the bones listed in the
 * target's settings.
 */
#include "levels/targets/components/RagdollLevelTargetComponent.h"

#include "game/IngameData.h"
#include "levels/looks/LevelTargetSkinsSettings.h"
#include "levels/objects/base/CommonLevelTargetSettings.h"
#include "levels/objects/base/LevelTargetSettings.h"

namespace Trazzle {

void RagdollLevelTargetComponent::Initialize(LevelTarget& target) {
    LevelTargetComponent::Initialize(target);
    Engine::Ragdoll* ragdoll = target.Ragdoll2D();
    if (!ragdoll) return;
    const CommonLevelTargetSettings& settings = *IngameData::Settings().levelTarget;
    ragdoll->SetRootMass(settings.ragdollRootMass);
    ragdoll->SetRotationLimit(settings.ragdollRotationLimit);
    ragdoll->SetGravityScale(settings.enemyGravityScale);
}

void RagdollLevelTargetComponent::Enable() {
    listening.To(levelTarget->OnShouldApplyRagdoll, this, &RagdollLevelTargetComponent::ApplyRagdoll);
}

// It keeps its looks, but is as solid as another skin says.
void RagdollLevelTargetComponent::ApplyRagdoll() {
    Engine::Ragdoll* ragdoll = levelTarget->Ragdoll2D();
    Engine::SkeletonAnimation* skeleton = levelTarget->SkeletonAnimation();
    // A repeated request ends here, so a ragdoll already active keeps its motion.
    if (!ragdoll || ragdoll->IsActive() || !skeleton || !skeleton->Pose()) return;
    const PreviousFrameRigidbody2D* stand = levelTarget->StandPreviousFrameRigidbody2D();
    const Engine::Vector2 velocity = stand ? stand->Velocity() : Engine::Vector2();

    const auto worn = skeleton->Pose()->Skin();
    const auto& skins = IngameData::Settings().levelTargetSkinsSettings;
    if (skins) skeleton->Pose()->SetSkin(skins->SkinWithBoundingBoxes());
    ragdoll->Apply();
    skeleton->Pose()->SetSkin(worn);

    for (const auto& body : ragdoll->Bodies()) {
        body->SetMaterial(IngameData::Settings().levelTarget->ragdollMaterial);
        // Each body starts with the stand's velocity, so the figure falls on in the direction it
        // was moving; without a stand it starts at rest.
        body->SetVelocity(velocity);
        body->SetContinuous(true);
    }
    // Comes last, so listeners find the bodies already set up and moving.
    OnRagdollApplied.Raise(levelTarget);
}

void RagdollEffectsComponent::Enable() {
    listening.To(RagdollLevelTargetComponent::OnRagdollApplied, this,
                 &RagdollEffectsComponent::RagdollLevelTargetComponent_OnRagdollApplied);
}

void RagdollEffectsComponent::RagdollLevelTargetComponent_OnRagdollApplied(LevelTarget* target) {
    if (target != levelTarget || !target->Ragdoll2D()->IsActive()) return;
    for (const BoneTorque& torque : target->Settings()->bonesTorque) {
        // Mirroring turns the spin round: a force of 3 becomes -3. Bones without a body are
        // skipped.
        if (Engine::Rigidbody* body = target->Ragdoll2D()->BodyOf(torque.boneName))
            body->AddTorqueImpulse(target->IsMirrored() ? -torque.force : torque.force);
    }
}

}  // namespace Trazzle
