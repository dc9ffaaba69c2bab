#pragma once

#include <span>
#include <string>
#include <vector>

#include "engine/animation/skeleton/SkeletonAnimation.h"
#include "engine/scene/Component.h"

namespace Engine {

class Rigidbody;

// Lets a skeleton fall: turns its pose into bodies that carry the bones from then on, and back.
//
// Every bone that has an outline in the skin worn at that moment gets a body, named after it; a hinge ties it to the
// nearest bone above that has one. Bodies of one ragdoll do not touch each other.
class Ragdoll final : public Component {
public:
    // Take effect when the bodies are made.
    void SetRootMass(float value) { rootMass = value; }
    void SetRotationLimit(float degrees) { rotationLimit = degrees; }
    void SetGravityScale(float value) { gravityScale = value; }

    bool IsActive() const { return isActive; }
    void Apply();
    // The bodies go, and the animations have the bones again.
    void Remove();

    // In the order of the bones; empty while it is not active.
    std::span<const Ref<Rigidbody>> Bodies() const { return bodies; }
    Rigidbody* RootBody() const { return bodies.empty() ? nullptr : bodies.front().Get(); }
    Rigidbody* BodyOf(std::string_view bone) const;
    // Where the skeleton's origin would be if its root bone stood as at first.
    Vector3 SkeletonPosition() const;
    // Moves all bodies by the same way.
    void SetSkeletonPosition(Vector3 value);

    void Fields(FieldVisitor& visit) override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnDestroyed() override { Remove(); }

private:
    Ref<SkeletonAnimation> target;
    float rootMass = 1;
    float rotationLimit = 40;
    float gravityScale = 1;

    bool isActive = false;
    std::vector<Ref<Rigidbody>> bodies;
};

}  // namespace Engine
