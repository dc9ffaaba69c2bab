#pragma once

#include "engine/base/Enum.h"

namespace Trazzle {

enum class WeaponType {
    None = 0,
    Sniper = 1,
    BossLauncher = 2,
    BoltwingShotgun = 3,
    BoltwingSniper = 4,
    BoltwingGravitygun = 5,
    BoltwingesPortalgun = 6
};
ENUM_NAMES(WeaponType, None, Sniper, BossLauncher, BoltwingShotgun, BoltwingSniper, BoltwingGravitygun,
           BoltwingesPortalgun)

enum class ProjectileType {
    None = 0,
    Arrow = 1,
    BossRocket = 2,
    BoltwingSniperBullet = 3,
    BoltwingShotgunBullet = 4,
    BoltwingGravitygunBullet = 5,
    BoltwingPortalgun = 6
};
ENUM_NAMES(ProjectileType, None, Arrow, BossRocket, BoltwingSniperBullet, BoltwingShotgunBullet,
           BoltwingGravitygunBullet, BoltwingPortalgun)

}  // namespace Trazzle
