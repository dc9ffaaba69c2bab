#include "levels/objects/hazards/ExplosionUtility.h"

#include <algorithm>

#include "core/store/CustomDebug.h"
#include "engine/physics/Joint.h"
#include "levels/targets/LevelTarget.h"

namespace Trazzle {

using Modules::General::CustomDebug;

namespace {

void SwitchOffJoint(const Engine::Rigidbody& body) {
    if (auto* joint = body.Get<Engine::Joint>()) joint->SetEnabled(false);
}

// The bones of one limb, without those of the limbs that begin on it.
bool BelongsToLimb(const Engine::Bone* bone, const std::string& root, const LevelTarget& target) {
    for (; bone; bone = bone->Parent()) {
        if (bone->Name() == root) return true;
        const auto isOther = [bone](const auto& limb) { return limb && limb->RootBoneName() == bone->Name(); };
        if (std::ranges::any_of(target.Limbs(), isOther)) return false;
    }
    return false;
}

}  // namespace

void ExplosionUtility::ExplodeLimb(const std::string& boneName, LevelTarget& target) {
    const auto limb = std::ranges::find_if(
        target.Limbs(), [&boneName](const auto& one) { return one && one->RootBoneName() == boneName; });
    if (limb == target.Limbs().end()) return CustomDebug::Log("Not found explosive limb with name: " + boneName);
    Engine::Skeleton* pose = target.SkeletonAnimation() ? target.SkeletonAnimation()->Pose() : nullptr;
    if (!pose || !pose->FindBone(boneName))
        return CustomDebug::Log("Not found data with name = " + boneName + ", " + (*limb)->RootBoneName());
    for (Engine::Slot& slot : pose->Slots()) {
        if (BelongsToLimb(&slot.Owner(), boneName, target)) slot.SetAttachment("");
    }
    const Engine::Ragdoll* ragdoll = target.Ragdoll2D();
    if (const Engine::Rigidbody* root = ragdoll ? ragdoll->BodyOf(boneName) : nullptr) SwitchOffJoint(*root);
    for (const auto& part : (*limb)->LimbParts()) {
        if (!part) continue;
        if (part->MainCollider()) part->MainCollider()->SetEnabled(false);
        Engine::Rigidbody* body = ragdoll ? ragdoll->BodyOf(part->BoneName()) : nullptr;
        if (!body) continue;
        body->SetSimulated(false);
        SwitchOffJoint(*body);
        body->Owner().SetActive(false);
    }
    (*limb)->MarkLimbExploded();
    target.MarkLimbExploded(boneName);
}

}  // namespace Trazzle
