#pragma once

#include "engine/base/Enum.h"

namespace Trazzle {

// Saved records and settings hold the numbers; those that are missing belonged to modes that are gone.
enum class GameMode {
    None = 0,
    Draw = 1,  // draw a path, and the arrow follows it
    BoltwingLegacyShotgun = 2,
    BoltwingLegacySniper = 3,
    BoltwingLegacyAcid = 4,
    BoltwingLegacyGravygun = 5,
    BoltwingLegacyPortalgun = 6,
    MenuScene = 8,
    ShopScene = 9,
    CasinoScene = 10,
    UaLandscapeMode = 11,
    ForcemeterScene = 13,
    PremiumShopScene = 15
};
ENUM_NAMES(GameMode, None, Draw, BoltwingLegacyShotgun, BoltwingLegacySniper, BoltwingLegacyAcid,
           BoltwingLegacyGravygun, BoltwingLegacyPortalgun, MenuScene, ShopScene, CasinoScene, UaLandscapeMode,
           ForcemeterScene, PremiumShopScene)

// A simple level is also called a common one.
enum class LevelType { None = 0, Simple = 1, Boss = 2, Bonus = 3 };
ENUM_NAMES(LevelType, None, Simple, Boss, Bonus)

}  // namespace Trazzle
