#pragma once

#include "engine/animation/skeleton/SkeletonAnimation.h"

namespace Trazzle {

// Keeps its node on a bone of a skeleton in the world, also when the skeleton is made anew.
class CustomBoneFollower final : public Engine::Component {
public:
    Engine::SkeletonAnimation* SkeletonRenderer() const { return skeletonRenderer.Get(); }
    void SetSkeletonRenderer(Engine::SkeletonAnimation* value);
    void Initialize();
    // False, and it stays with the bone it had, when the skeleton has no such bone.
    bool SetBone(const std::string& name);

    void Fields(Engine::FieldVisitor& visit) override;
    void OnCreated() override;
    // May be called at any time to take the bone's place at once.
    void OnLateUpdate() override;

private:
    void FollowAsChild();
    void FollowInWorld();
    void FollowScale();
    bool IsTurnedOver() const { return followLocalScale && bone->Scale().x < 0; }

    Engine::Ref<Engine::SkeletonAnimation> skeletonRenderer;
    std::string boneName;
    bool followZPosition = true;
    bool followBoneRotation = true;
    bool followSkeletonFlip = true;
    bool followLocalScale = false;
    bool initializeOnAwake = true;

    Engine::Listening rebuilds;  // also while it is disabled
    bool valid = false;
    Engine::Ref<Engine::Bone> bone;
};

}  // namespace Trazzle
