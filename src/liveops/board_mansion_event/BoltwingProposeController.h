#pragma once

#include <utility>

#include "app/services/GameServices.h"
#include "levels/order/GameMode.h"
#include "liveops/season_league/LiveOpsProposeController.h"

namespace Trazzle {

// The event that strings the aiming modes together on a map.
// PROVISIONAL: it never begins, and its modes have the order of all others.
class BoltwingProposeController final : public LiveOpsProposeController {
public:
    // Which levels its modes have.
    ILevelOrderService& LevelOrderService() const { return GameServices::Instance()->LevelOrderService(); }
    // No mode when everything has been played.
    std::pair<GameMode, int> CurrentModeAndIndexToPlay() const { return {GameMode::None, 0}; }
    // How many levels of the current mode the player has finished.
    int LiveOpsLevelCounter() const { return 0; }
};

}  // namespace Trazzle
