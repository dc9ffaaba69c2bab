#pragma once

#include "levels/order/LevelOrderService.h"

namespace Trazzle {

// Which service knows the order of a mode.
struct LevelsOrderServiceSelector {
    static ILevelOrderService& Select(GameMode gameMode);
};

}  // namespace Trazzle
