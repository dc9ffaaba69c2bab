#pragma once

#include "engine/base/Enum.h"

namespace Trazzle {

// PROVISIONAL: only those that the logic names. There are 73 shooters, 69 weapons and 6 pets, numbered without a gap.

enum class ShooterSkinType { None = 0, Archer = 2, Boltwingman = 10 };
ENUM_NAMES(ShooterSkinType, None, Archer, Boltwingman)

enum class WeaponSkinType {
    None = 0,
    BowDefault = 1,
    GravigunDefault = 40,
    ShotgunDefault = 41,
    SnipergunDefault = 42,
    PortalgunDefault = 43
};
ENUM_NAMES(WeaponSkinType, None, BowDefault, GravigunDefault, ShotgunDefault, SnipergunDefault, PortalgunDefault)

enum class PetSkinType { None = 0, PartyCat = 1, SmallDragon = 2, ParrotPirate = 3, SphereDron = 4, PixelChicken = 5 };
ENUM_NAMES(PetSkinType, None, PartyCat, SmallDragon, ParrotPirate, SphereDron, PixelChicken)

}  // namespace Trazzle
