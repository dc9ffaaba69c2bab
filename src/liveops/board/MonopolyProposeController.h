#pragma once

#include "liveops/LiveOpsProposeController.h"

namespace Trazzle {

// The event on the board.
// PROVISIONAL: it never begins.
class MonopolyProposeController final : public LiveOpsProposeController {
public:
    MonopolyProposeController(ICommonStatisticsService& commonStatistic, IPlayerStatisticService& playerStatistic,
                              ITimeValidator& timeValidator)
        : LiveOpsProposeController({"MonopolyProposeController", "monopoly"}, {}, commonStatistic, playerStatistic,
                                   timeValidator) {}

    std::string LiveOpsAnalyticName() const override { return {}; }
    std::string LiveOpsAnalyticEventId() const override { return {}; }
    void Propose() override {}
};

}  // namespace Trazzle
