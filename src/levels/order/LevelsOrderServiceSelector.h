#pragma once

#include "levels/order/LevelOrderService.h"

namespace Trazzle {

// Which service knows the order of a mode.
struct LevelsOrderServiceSelector {
    static ILevelOrderService& Select(GameMode gameMode);
    // Where a level stands in it, by its name; -1 for one that no player meets.
    static int FindPlace(GameMode gameMode, std::string_view level);
};

}  // namespace Trazzle
