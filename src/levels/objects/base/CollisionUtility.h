#pragma once

namespace Engine {
class Collider;
class Rigidbody;
}  // namespace Engine

namespace Trazzle {

class CollidableObject;

// Finds the body behind a collider that was hit.
struct CollisionUtility {
    // Of the level object that the collider belongs to; of a target that has fallen, that of the limb.
    static Engine::Rigidbody* FindLevelObjectRigidbody(const Engine::Collider& collision);
    static Engine::Rigidbody* FindLevelTargetRigidbody(const CollidableObject& collidableObject);
    static bool IsContainsLevelTargetRigidbody(const CollidableObject& collidableObject);
};

}  // namespace Trazzle
