#pragma once

#include "levels/shooting/weapons/Weapon.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

// The first shot pulls something near and holds it, the second throws it. Its projectile does the work and hears of it
// by these events; every grab costs one shot, however it ends.
class GravitygunWeapon final : public Weapon {
public:
    enum class ShotState : uint8_t { None = 0, Idle = 1, Pulling = 2 };

    // From the muzzle, in this direction.
    static inline Engine::Event<Engine::Node*, Engine::Vector2> OnShouldPullObject;
    static inline Engine::Event<Engine::Vector2> OnShouldThrowObject;

    using Weapon::Weapon;

    bool CanShoot() const override { return ProjectilesCount() > 0; }
    void Shot(const Trajectory& trajectory) override;
    void SubscribeToEvents() override;
    void Deinitialize() override;

private:
    void ProjectilePullThrowComponent_OnPullMiss();
    void Shooter_OnStartAiming();
    void TouchManager_OnEnded(bool, Engine::Vector2) { StopSound(); }  // also when the aim leads to no shot
    void StopSound();

    ShotState shotState = ShotState::Idle;
    Engine::Guid soundGuid;  // of the beam
};
ENUM_NAMES(GravitygunWeapon::ShotState, None, Idle, Pulling)

}  // namespace Trazzle
