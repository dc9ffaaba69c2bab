#pragma once

#include <span>

#include "engine/physics/Collider.h"
#include "engine/physics/Rigidbody.h"

namespace Engine {

// What one side of a solid contact learns of the other.
struct Collision {
    Collider& own;
    Collider& other;
    // Where they met, in the world; may be empty.
    std::span<const Vector2> points;

    // Nothing for a wall.
    Rigidbody* OtherBody() const { return other.Body(); }
    // That of the other body, or of the collider when it has none.
    Node& OtherNode() const { return OtherBody() ? OtherBody()->Owner() : other.Owner(); }
};

// A component that hears of contacts. It stands on a collider's node or on that of its body.
//
// Each pair of colliders enters once and exits once, however many points and edges they share. Pairs with a trigger
// come as triggers. The calls come after the step, in a fixed order, so that a handler may destroy, create, move and
// ask for anything. What ends because one side is switched off, exits at once.
struct IContactListener {
    virtual ~IContactListener() = default;
    virtual void OnTriggerEnter(Collider& /*own*/, Collider& /*other*/) {}
    virtual void OnTriggerExit(Collider& /*own*/, Collider& /*other*/) {}
    virtual void OnCollisionEnter(const Collision&) {}
    virtual void OnCollisionExit(const Collision&) {}
};

}  // namespace Engine
