#pragma once

#include "levels/objects/base/LevelObject.h"
#include "levels/objects/base/ProjectileComponent.h"

namespace Trazzle {

class BoltwingGravitygunSettings;
class CollidableObject;
class LevelTarget;
class PhysicalLevelObject;
enum class LevelState;

// What the gravity gun does: grabs the first thing on the line that can move, pulls it before the muzzle, holds it
// there while the weapon turns, and throws it. Turning too fast breaks the grab.
class ProjectilePullThrowComponent final : public ProjectileShotComponent {
public:
    static inline Engine::Event<LevelObject*, Engine::Rigidbody*> OnObjectPull;
    // Thrown, dropped or missed; nothing when there was none. A pull that breaks tells twice.
    static inline Engine::Event<LevelObject*> OnObjectReleased;
    static inline Engine::Event<> OnPullMiss;
    static inline Engine::Event<> OnHoldBreak;
    static inline bool EnableLogs = false;  // of throws

    void Initialize(Projectile& projectile, WeaponType weaponType) override;
    void Deinitialize() override;

private:
    void ApplySettings(const WeaponSettings& settings) override;
    void OnTrajectoryShot(const Projectile::Trajectory&) override {}

    void GravitygunWeapon_OnShouldPullObject(Engine::Node* spawnRoot, Engine::Vector2 direction);
    void GravitygunWeapon_OnShouldThrowObject(Engine::Vector2 direction);
    void Level_OnLevelStateChanged(LevelState state);
    void PhysicalLevelObject_OnPreDestroy(PhysicalLevelObject* object);

    // What a hit of the cast leads to.
    enum class Grab { Taken, Passed, Missed };
    Grab TryGrab(const Engine::Collider& collider);
    Grab GrabObject(PhysicalLevelObject& object);
    Grab GrabTarget(LevelTarget& target, const CollidableObject& collidable);
    void MarkMissed();

    Engine::Routine PullRigidbody(float velocity);
    bool IsOutOfReach(Engine::Vector2 way) const;
    void BreakPull(Engine::Vector2 way);
    Engine::Routine HoldObject();
    void Carry(Engine::Rigidbody& body) const;
    void ThrowPulledObject(Engine::Vector2 direction);
    void ThrowOutPulledObject(Engine::Vector2 direction, bool isFullThrow);
    void RestLimbs(const Engine::Rigidbody& thrown) const;
    void LetGo();

    Engine::Vector2 Muzzle() const { return projectileSpawnRoot->Position().XY(); }
    Engine::Vector2 WeaponDirection() const { return projectileSpawnRoot->Right().XY().Normalized(); }
    Engine::Vector2 PulledTargetPosition() const;

    const BoltwingGravitygunSettings* gravitySettings = nullptr;
    Engine::Ref<Engine::Node> projectileSpawnRoot;
    Engine::Ref<LevelObject> pulledLevelObject;
    Engine::Ref<Engine::Rigidbody> pulledRigidbody2D;  // from the grab to the throw
    float pullMultiplier = 1;
    float hitDistance = 0;
    float wayLeft = 0;  // to its place, when it was nearest
    float throwImpulsMagnitude = 0;
    float previuosPulledRigidbodyGravity = 0;
    Engine::RoutineHandle holdRigidbodyRoutine;
    Engine::Guid holdSoundGuid;
};

}  // namespace Trazzle
