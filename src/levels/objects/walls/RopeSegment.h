#pragma once

#include <memory>
#include <vector>

#include "engine/physics/Contact.h"
#include "engine/physics/Joint.h"

namespace Trazzle {

// One link of a rope: a small body that hangs from the one before it.
class RopeSegment final : public Engine::Component, public Engine::IContactListener {
public:
    // With the velocity of the projectile.
    Engine::Event<RopeSegment&, Engine::Vector2> OnProjectileTouch;

    Engine::Rigidbody* MainRigidbody2D() const { return mainRigidbody2D.Get(); }

    // The position is in the space of the previous body. It holds to nothing until it is enabled.
    void Initialize(Engine::Rigidbody* previous, Engine::Vector2 position);
    void Enable() { SetHolding(true); }
    // Back to where it was made, to hang from the previous body just as it stands there.
    void MarkAnchorAutoConfigurable();
    // From the previous body, for good.
    void Detach() { SetHolding(false); }

    void OnTriggerEnter(Engine::Collider& own, Engine::Collider& other) override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void SetHolding(bool isHolding) {
        if (joint) joint->SetEnabled(isHolding);
    }

    Engine::Ref<Engine::Rigidbody> mainRigidbody2D;
    Engine::Ref<Engine::Joint> joint;
    Engine::Ref<Engine::Rigidbody> previousRB;
    Engine::Vector2 ConnectedPosition;
    Engine::Vector3 savedPos;
    Engine::Quaternion quaternion;
};

// From the hook to the end, with the last one twice. Whoever draws the rope shares the list, which is emptied when the
// rope is gone.
using RopeSegments = std::vector<Engine::Ref<RopeSegment>>;
using RopeSegmentsRef = std::shared_ptr<RopeSegments>;

}  // namespace Trazzle
