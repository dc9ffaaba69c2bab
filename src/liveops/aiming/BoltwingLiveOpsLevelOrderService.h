#pragma once

#include "levels/order/LevelOrderService.h"

namespace Trazzle {

// The levels of the aiming modes, in their order. It simply begins again at its end.
class BoltwingLiveOpsLevelOrderService final : public ILevelOrderService {
public:
    BoltwingLiveOpsLevelOrderService(const Levels::Order::LevelsOrder* order,
                                     const IPlayerStatisticService& playerStatistic);

    std::optional<SublevelData> FindData(GameMode mode, int index) override;
    std::optional<SublevelData> FindData(GameMode mode, LevelType levelType, int chapterIndex) const override;
    std::optional<SublevelData> FindDataWithoutOverflowCheck(GameMode mode, int index) const override;
    int FindLevelsCount(GameMode mode) const override;
    // The player has been through all of them.
    bool IsIndexOverflow(GameMode mode, int index) const;

private:
    Engine::OrderedMap<GameMode, std::vector<SublevelData>> modesLoadedData;
};

}  // namespace Trazzle
