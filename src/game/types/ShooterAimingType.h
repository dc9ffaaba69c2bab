#pragma once

#include "engine/base/Enum.h"

namespace Trazzle {

// How a weapon is held.
enum class ShooterAimingType { None = 0, Shoulder = 1, Throw = 2, Hand = 3 };
ENUM_NAMES(ShooterAimingType, None, Shoulder, Throw, Hand)

// Which animations belong to a weapon.
enum class WeaponAnimationType {
    None = 0,
    CarabinerSniper = 1,
    CarabinerShotgun = 2,
    CarabinerGravygun = 3,
    GoldenGlove = 4,
    MagicWand = 5,
    PistolSniper = 6,
    Spheres = 7,
    Throw = 8,
    PistolShotgun = 9,
    PistolGravygun = 10,
    ThrowSharp = 11,
    Bow = 12,
    CarabinerPortalgun = 13,
    PistolPortalgun = 14,
    Minigun = 15,
    ThrowPortalgun = 16
};
ENUM_NAMES(WeaponAnimationType, None, CarabinerSniper, CarabinerShotgun, CarabinerGravygun, GoldenGlove, MagicWand,
           PistolSniper, Spheres, Throw, PistolShotgun, PistolGravygun, ThrowSharp, Bow, CarabinerPortalgun,
           PistolPortalgun, Minigun, ThrowPortalgun)

// Right is the shooter as drawn; left is mirrored.
enum class ShooterLookSide { None = 0, Right = 1, Left = 2 };
ENUM_NAMES(ShooterLookSide, None, Right, Left)

}  // namespace Trazzle
