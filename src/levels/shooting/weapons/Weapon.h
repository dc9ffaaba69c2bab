#pragma once

#include <limits>

#include "engine/scene/Node.h"
#include "levels/shooting/weapons/WeaponType.h"

namespace Trazzle {

// What a shooter shoots with.
// PROVISIONAL: it never shoots.
class Weapon : public Engine::Tracked {
public:
    Weapon(WeaponType type, Engine::Node* projectilesSpawnRoot, int projectilesCount)
        : projectilesSpawnRoot(projectilesSpawnRoot), projectilesCount(projectilesCount), type(type) {}

    WeaponType Type() const { return type; }
    int ProjectilesCount() const { return projectilesCount; }

    Trazzle::ProjectileType projectileType = Trazzle::ProjectileType::None;
    Engine::Ref<Engine::Node> weaponTransform;
    Engine::Ref<Engine::Node> projectilesSpawnRoot;

private:
    int projectilesCount;
    WeaponType type;
};

// Its projectile follows the drawn path, and there is always another one.
class PathShotWeapon final : public Weapon {
public:
    PathShotWeapon(WeaponType type, Engine::Node* projectilesSpawnRoot)
        : Weapon(type, projectilesSpawnRoot, std::numeric_limits<int>::max()) {}
};
class SingleShotWeapon final : public Weapon {
public:
    using Weapon::Weapon;
};
class BoxSprayShotWeapon final : public Weapon {
public:
    using Weapon::Weapon;
};
class GravitygunWeapon final : public Weapon {
public:
    using Weapon::Weapon;
};
class PortalgunWeapon final : public Weapon {
public:
    using Weapon::Weapon;
};

}  // namespace Trazzle
