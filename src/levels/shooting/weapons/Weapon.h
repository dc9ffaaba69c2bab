#pragma once

#include <limits>
#include <vector>

#include "engine/scene/Node.h"
#include "game/types/ShooterColorType.h"
#include "game/types/WeaponType.h"

namespace Trazzle {

// Any shooter begins to aim.
struct AimingEvents {
    static inline Engine::Event<> OnStartAiming;
};

// What a shooter shoots with: turns a way into projectiles. How it looks is the figure's.
class Weapon : public Engine::Listener {
public:
    using Trajectory = std::vector<Engine::Vector2>;

    // The new number, and by how much it has changed; of any weapon.
    static inline Engine::Event<int, int> OnProjectilesCountChange;
    // With the direction of the shot.
    Engine::Event<Engine::Vector2> OnShot;

    Trazzle::ProjectileType projectileType = Trazzle::ProjectileType::None;
    ShooterColorType shooterColorType = ShooterColorType::None;
    Engine::Ref<Engine::Node> weaponTransform;
    Engine::Ref<Engine::Node> projectilesSpawnRoot;

    Weapon(WeaponType type, Engine::Node* projectilesSpawnRoot, int projectilesCount)
        : projectilesSpawnRoot(projectilesSpawnRoot), type(type) {
        SetProjectilesCount(projectilesCount);
    }

    WeaponType Type() const { return type; }
    int ProjectilesCount() const { return projectilesCount; }
    void SetProjectilesCount(int value);

    virtual bool CanShoot() const { return true; }
    virtual void Shot(const Trajectory& trajectory) = 0;
    virtual void SubscribeToEvents() {}
    void UnsubscribeFromEvents() { StopListening(); }
    virtual void Deinitialize() { OnShot.Clear(); }

protected:
    // Of a way of two points; up, after a line in the log, for any other.
    static Engine::Vector2 TrajectoryDirection(const Trajectory& trajectory);

private:
    WeaponType type;
    int projectilesCount = 0;
};

// Its projectile follows the drawn path, and there is always another one.
class PathShotWeapon final : public Weapon {
public:
    PathShotWeapon(WeaponType type, Engine::Node* projectilesSpawnRoot)
        : Weapon(type, projectilesSpawnRoot, std::numeric_limits<int>::max()) {}
    void Shot(const Trajectory& trajectory) override;
};

class SingleShotWeapon final : public Weapon {
public:
    using Weapon::Weapon;
    bool CanShoot() const override { return ProjectilesCount() > 0; }
    void Shot(const Trajectory& trajectory) override;
};

// Several projectiles side by side; they count as one.
class BoxSprayShotWeapon final : public Weapon {
public:
    BoxSprayShotWeapon(WeaponType type, Engine::Node* projectilesSpawnRoot, int projectilesCount);
    bool CanShoot() const override { return ProjectilesCount() > 0; }
    void Shot(const Trajectory& trajectory) override;

private:
    float spawnWidth = 0;
    int projectilesPerShot = 0;
};

}  // namespace Trazzle
