#pragma once

#include <utility>

#include "game/IngameData.h"
#include "game/modes/GameMode.h"
#include "liveops/LiveOpsProposeController.h"
#include "liveops/aiming/BoltwingLiveOpsLevelOrderService.h"

namespace Trazzle {

// The event that strings the aiming modes together on a map.
// PROVISIONAL: it never begins.
class BoltwingProposeController final : public LiveOpsProposeController {
public:
    BoltwingProposeController(ICommonStatisticsService& commonStatistic, IPlayerStatisticService& playerStatistic,
                              ITimeValidator& timeValidator)
        : LiveOpsProposeController({"BoltwingProposeController", "boltwing_spin_off"}, {}, commonStatistic,
                                   playerStatistic, timeValidator),
          levelOrderService(IngameData::Settings().boltwing.liveOpsLevelsOrder.Get(), playerStatistic) {}

    std::string LiveOpsAnalyticName() const override { return {}; }
    std::string LiveOpsAnalyticEventId() const override { return {}; }
    void Propose() override {}

    // Which levels its modes have.
    ILevelOrderService& LevelOrderService() { return levelOrderService; }
    // No mode when everything has been played.
    std::pair<GameMode, int> CurrentModeAndIndexToPlay() const { return {GameMode::None, 0}; }
    // How many levels of the current mode the player has finished.
    int LiveOpsLevelCounter() const { return 0; }

private:
    BoltwingLiveOpsLevelOrderService levelOrderService;
};

}  // namespace Trazzle
