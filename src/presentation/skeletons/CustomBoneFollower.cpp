#include "presentation/skeletons/CustomBoneFollower.h"

#include "engine/base/Log.h"

namespace Trazzle {

static const Engine::ComponentClass<CustomBoneFollower> customBoneFollower("CustomBoneFollower");

void CustomBoneFollower::Fields(Engine::FieldVisitor& visit) {
    FIELDS(skeletonRenderer, boneName, followZPosition, followBoneRotation, followSkeletonFlip, followLocalScale,
           initializeOnAwake);
}

void CustomBoneFollower::OnCreated() {
    if (initializeOnAwake) Initialize();
}

void CustomBoneFollower::SetSkeletonRenderer(Engine::SkeletonAnimation* value) {
    rebuilds.End();
    skeletonRenderer = value;
    Initialize();
}

void CustomBoneFollower::Initialize() {
    bone = nullptr;
    valid = skeletonRenderer && skeletonRenderer->IsValid();
    if (!valid) return;
    rebuilds.To(skeletonRenderer->OnRebuilt, this, &CustomBoneFollower::Initialize);
    bone = skeletonRenderer->Pose()->FindBone(boneName);
}

bool CustomBoneFollower::SetBone(const std::string& name) {
    Engine::Bone* found =
        skeletonRenderer && skeletonRenderer->IsValid() ? skeletonRenderer->Pose()->FindBone(name) : nullptr;
    if (!found) {
        Engine::Log::Once(Engine::LogType::Error, "Bone not found: " + name);
        return false;
    }
    bone = found;
    boneName = name;
    return true;
}

void CustomBoneFollower::OnLateUpdate() {
    if (!valid || !skeletonRenderer) return Initialize();
    if (!bone && (boneName.empty() || !SetBone(boneName))) return;
    if (Owner().Parent() == &skeletonRenderer->Owner()) {
        FollowAsChild();
    } else {
        FollowInWorld();
    }
    FollowScale();
}

void CustomBoneFollower::FollowAsChild() {
    const float z = followZPosition ? 0 : Owner().LocalPosition().z;
    Owner().SetLocalPosition({bone->PlacePosition(), z});
    if (followBoneRotation) Owner().SetLocalEuler({0, 0, bone->PlaceRotation() + (IsTurnedOver() ? 180.0f : 0.0f)});
}

void CustomBoneFollower::FollowInWorld() {
    Engine::Vector3 place = skeletonRenderer->Owner().ToWorld(bone->PlacePosition());
    if (!followZPosition) place.z = Owner().Position().z;
    Owner().SetPosition(place);
    if (!followBoneRotation) return;
    const bool isMirrored = Owner().Parent() && Owner().Parent()->World().Determinant2D() < 0;
    const float angle = isMirrored ? -bone->PlaceRotation() : bone->PlaceRotation();
    Owner().SetEuler({0, 0, angle + (IsTurnedOver() ? 180.0f : 0.0f)});
}

void CustomBoneFollower::FollowScale() {
    Engine::Vector2 scale = followLocalScale ? bone->Scale() : Engine::Vector2(1, 1);
    const Engine::Vector2 whole = skeletonRenderer->Pose()->Scale();
    if (followSkeletonFlip && whole.x * whole.y < 0) scale.y = -scale.y;
    Owner().SetLocalScale({scale.x, scale.y, 1});
}

}  // namespace Trazzle
