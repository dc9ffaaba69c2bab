#pragma once

#include "app/services/GameServices.h"
#include "app/services/LevelOrderService.h"

namespace Trazzle {

// Which service knows the order of a mode.
// PROVISIONAL: the aiming event has no order of its own yet.
struct LevelsOrderServiceSelector {
    static ILevelOrderService& Select(GameMode) { return GameServices::Instance()->LevelOrderService(); }
};

}  // namespace Trazzle
