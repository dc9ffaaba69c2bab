#pragma once

#include "engine/base/Enum.h"

namespace Trazzle {

// What a collider belongs to.
enum class CollidableObjectType {
    None = 0,
    Monolith = 1,
    PhysicalObject = 2,
    EnemyTrigger = 3,
    EnemyStand = 5,
    Projectile = 6,
    Spikes = 7,
    AcidDrop = 8,
    AcidLiquid = 9,
    Portal = 10,
    Coin = 11,
    Bonus = 12
};
ENUM_NAMES(CollidableObjectType, None, Monolith, PhysicalObject, EnemyTrigger, EnemyStand, Projectile, Spikes, AcidDrop,
           AcidLiquid, Portal, Coin, Bonus)

}  // namespace Trazzle
