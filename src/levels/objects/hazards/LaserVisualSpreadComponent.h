#pragma once

#include <array>

#include "engine/physics/Physics.h"
#include "engine/scene/Routine.h"
#include "game/types/CollidableObjectType.h"
#include "levels/objects/hazards/LaserLevelObject.h"
#include "levels/objects/walls/LineFx.h"
#include "levels/repository/PhysicalLevelObjectData.h"

namespace Trazzle {

class CollidableObject;
class LaserSettings;
class PortalObject;

// The beam of a laser: in every frame it finds out how far it gets, reports what it reaches, and draws itself. What
// goes into a portal comes out of the other one as a second beam.
class LaserVisualSpreadComponent final : public LaserComponent {
public:
    using Vector2 = Engine::Vector2;
    using Vector3 = Engine::Vector3;

    // It meets a portal: its direction, and where.
    static inline Engine::Event<PortalObject&, Vector2, Vector3, LaserLevelObject&> OnShouldTeleportLaser;

    static constexpr std::array AllowDestroyTypes{
        CollidableObjectType::EnemyStand, CollidableObjectType::EnemyTrigger, CollidableObjectType::PhysicalObject,
        CollidableObjectType::Spikes,     CollidableObjectType::Projectile,   CollidableObjectType::Portal};
    static constexpr std::array StopRayTypes{CollidableObjectType::Monolith};
    // Physical objects that end the beam and do not burn.
    static constexpr std::array ExceptedPhysicalLevelObjectTypes{PhysicalLevelObjectType::Monolit};

    void Enable() override;
    void Disable() override { DisableLaser(); }

private:
    // What the beam does about something on its way.
    enum class Meeting {
        Pass,
        End,
        Ignore  // it shines as far as it can, over everything behind
    };

    // One that waits for its stage is off.
    void EnableLaser();
    void DisableLaser();
    void SceneActorLifecycle_OnUpdate(float);
    // How far the beam gets.
    float HitFirstObject(Vector3 position, Vector2 directionVector, bool isTeleported);
    Meeting Meet(const Engine::Collider& collider, const CollidableObject& collidable);
    static ILaserDestroyable* FindVictim(const Engine::Collider& collider, const CollidableObject& collidable);

    Engine::Routine TeleportSpreadRoutine();
    void SpreadTeleportedRay();
    void StopTeleportedRay();
    void PortalController_OnAllowTeleportRay(LaserLevelObject& teleported, Vector3 position, Vector2 direction);

    void DrawShotDirection(float distance);
    void SetCollisionFxPosition(const Effects::EffectLoan& collisionHandler, const LineFx& rayFx, float distance) const;
    void PlayStartRayFx(LineFx& ray, Engine::Node* parent) const;
    static void PlayCollisionFx(Effects::EffectLoan& collisionHandler, Engine::Node* parent);
    static void StopFx(Effects::EffectLoan& handler);

    Engine::Ref<const LaserSettings> laserSettings;
    bool isShining = false;
    LineFx lineFx;
    LineFx startLineFx;
    Effects::EffectLoan lineFxCollision;
    std::vector<Engine::CastHit> hits;  // kept for its room

    Engine::RoutineHandle teleportSpreadRoutine;
    LineFx teleportSpreadLineFx;
    Effects::EffectLoan teleportStartLineFxCollision;
    Effects::EffectLoan teleportLineFxCollision;
    Vector3 teleportPosition;
    Vector2 teleportDirection;
};

}  // namespace Trazzle
