#pragma once

#include "engine/animation/skeleton/SkeletonPlayer.h"
#include "engine/scene/Component.h"

namespace Engine {

// Keeps its node on a bone of a skeleton in the world or in a canvas.
class BoneFollower final : public Component {
public:
    SkeletonPlayer* Target() const { return target.Get(); }
    const std::string& BoneName() const { return bone; }
    // False, and the node stays where it is, when the skeleton has no such bone.
    bool Follow(SkeletonPlayer* skeleton, std::string_view boneName);
    // Takes the place of the bone at once. Happens by itself in the beginning and in every late update.
    void Settle();

    void Fields(FieldVisitor& visit) override;
    void OnEnabled() override { Settle(); }
    void OnLateUpdate() override { Settle(); }

private:
    Ref<SkeletonPlayer> target;
    std::string bone;
    bool followsRotation = true;
};

}  // namespace Engine
