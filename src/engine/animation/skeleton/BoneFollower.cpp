/*
 * Keeps a node at the place of a skeleton's bone: Follow checks and stores the bone's name, and
 * Settle works out the node's local position and, if wanted, its rotation.
 */
#include "engine/animation/skeleton/BoneFollower.h"

#include "engine/base/Log.h"
#include "engine/storage/ContentCheck.h"

namespace Engine {

static const ComponentClass<BoneFollower> entry("BoneFollower");

static const ContentCheck check([](BoneFollower& follower, ContentCheck::Problems& problems) {
    const SkeletonData* data = follower.Target() ? follower.Target()->Data() : nullptr;
    if (data && !follower.BoneName().empty() && data->FindBone(follower.BoneName()) < 0)
        problems.push_back("the skeleton has no bone \"" + follower.BoneName() + "\"");
});

bool BoneFollower::Follow(SkeletonPlayer* skeleton, std::string_view boneName) {
    target = skeleton;
    Skeleton* pose = skeleton ? skeleton->Pose() : nullptr;
    if (!pose || !pose->FindBone(boneName)) return false;
    bone = boneName;
    Settle();
    return true;
}

// Leaves the node as it is when there is no pose, no name or no such bone. The bone's scale is not
// taken over.
void BoneFollower::Settle() {
    Skeleton* pose = target ? target->Pose() : nullptr;
    if (!pose || bone.empty()) return;
    const Bone* followed = pose->FindBone(bone);
    if (!followed) {
        Log::Once(LogType::Warning, "The skeleton " + pose->Data().Path() + " has no bone \"" + bone + "\" to follow");
        return;
    }
    Node& node = Owner();
    const Matrix place = target->Space() * followed->Place().ToMatrix();
    // The parent's inverse turns the world place into the local one that the setters expect; a
    // node without a parent needs no such step.
    const Matrix local = node.Parent() ? node.Parent()->World().Inverse() * place : place;
    node.SetLocalPosition(local.origin);
    if (!followsRotation) return;
    // A skeleton that is turned round carries its bones' backs towards the viewer.
    const bool isTurned = local.forward.z < 0;
    // Half a turn about y flips the x of this axis, so it is flipped back before the angle is
    // measured.
    const float angle = AngleOf({isTurned ? -local.right.x : local.right.x, local.right.y});
    node.SetLocalEuler({0, isTurned ? 180.0f : 0.0f, angle});
}

void BoneFollower::Fields(FieldVisitor& visit) {
    visit("skeleton", target);
    FIELDS(bone, followsRotation);
}

}  // namespace Engine
