#pragma once

#include <string>
#include <vector>

#include "engine/physics/Rigidbody.h"
#include "levels/objects/hazards/DynamiteSettings.h"

namespace Engine {
class Collider;
}

namespace Trazzle {

class CollidableObject;
class LevelTarget;
class LevelTargetLimbPart;

// What dynamite and rockets have in common, and how a limb vanishes.
struct ExplosionUtility {
    using ExplosionData = DynamiteSettings::ExplosionData;
    using Colliders = std::vector<Engine::Ref<Engine::Collider>>;
    using Reached = std::vector<Engine::Ref<CollidableObject>>;
    using Bodies = std::vector<Engine::Ref<Engine::Rigidbody>>;

    static constexpr size_t MaxColliders = 128;

    // What an explosion concerns, in its radius. The list of colliders is the caller's, so that it is made only once.
    static Reached FindReached(const Engine::Node& explosion, const ExplosionData& data, Colliders& castColliders,
                               const Engine::Collider* exceptedCollider = nullptr);
    // Nothing for what belongs to no figure.
    static LevelTarget* TargetOf(const CollidableObject* collidable);
    static bool IsFallen(const LevelTarget& target);
    // Of the fallen figure, for that part of it.
    static Engine::Rigidbody* BodyOf(const LevelTarget& target, const LevelTargetLimbPart* part);
    // Breaks them or throws them away.
    static void ApplyExplodeAtPhysicsObjects(const Reached& reached, const Engine::Node& explosion,
                                             const ExplosionData& data);
    // Throws the bodies of fallen figures away, each from rest.
    static void ApplyExplodeAtBodies(const Bodies& bodies, const Engine::Node& explosion, const ExplosionData& data);
    // What it looks, sounds and feels like.
    static void PlayExplosion(const Engine::Node& explosion, const std::string& soundKey);

    // Away from the explosion, weaker with the distance.
    static Engine::Vector2 GetExplosionForce(const Engine::Node& explosion, const Engine::Node& affected,
                                             const ExplosionData& data, float force);

    // The limb is no longer drawn, its bodies rest, and nothing holds it any more.
    static void ExplodeLimb(const std::string& boneName, LevelTarget& target);
};

}  // namespace Trazzle
