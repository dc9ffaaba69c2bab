#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "engine/animation/skeleton/SkeletonAnimation.h"

namespace Engine {

class Rigidbody;

// Lets a skeleton fall: turns its pose into bodies that carry the bones from then on, and back.
//
// Every bone with a box in the skin worn at that moment gets a body: a node named after the bone, below that of the
// skeleton. A hinge ties it to the nearest bone above that has one, or else to the first. Face, colours and what the
// slots show stay with the animations. Bodies of one ragdoll do not touch each other; the bone of a body whose node is
// switched off is not drawn.
class Ragdoll final : public Component {
public:
    // These take effect when the bodies are made. The others' masses follow from the root's by size.
    void SetRootMass(float value) { rootMass = value; }
    // How far a bone may turn from where it stands in the setup pose.
    void SetRotationLimit(float degrees) { rotationLimit = degrees; }
    void SetGravityScale(float value) { gravityScale = value; }

    bool IsActive() const { return !bodies.empty(); }
    // Does nothing while active, or when no bone has a box.
    void Apply();
    // The bodies go, and the animations have the bones again.
    void Remove();

    // In the order of the bones, the root's first.
    std::span<const Ref<Rigidbody>> Bodies() const { return bodies; }
    Rigidbody* RootBody() const { return bodies.empty() ? nullptr : bodies.front().Get(); }
    Rigidbody* BodyOf(std::string_view bone) const;
    // Where the root body is; the skeleton's own place while not active.
    Vector3 Position() const;
    // Carries all bodies along.
    void SetPosition(Vector3 value);
    // Draws the bones squashed in the running frame. From the layout on nothing follows them any more, so that only the
    // picture changes.
    void Press(const Matrix& press) { CarryBones(press); }

    void Fields(FieldVisitor& visit) override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnDestroyed() override { Remove(); }

private:
    struct Maker;

    SkeletonAnimation* Target() const;
    void Animate(float) { CarryBones({}); }
    void CarryBones(const Matrix& press);

    Ref<SkeletonAnimation> skeleton;  // nothing: the one on the same node
    float rootMass = 1;
    float rotationLimit = 60;
    float gravityScale = 1;
    std::vector<Ref<Rigidbody>> bodies;
};

}  // namespace Engine
