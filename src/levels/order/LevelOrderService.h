#pragma once

#include <optional>
#include <vector>

#include "engine/base/Tracked.h"
#include "levels/order/DataLoader.h"
#include "levels/order/OverflowMarker.h"
#include "levels/order/RandomLevelsGenerator.h"

namespace Trazzle {

namespace ServiceUtil::Interfaces {
class IAbTestService;
}
class IPlayerStatisticService;

// Which sublevel a player meets. Indexes count sublevels from 0 and grow for ever; the order repeats.
class ILevelOrderService {
public:
    virtual ~ILevelOrderService() = default;
    // An index past the end has the order of the mode shuffled first, once for each pass.
    virtual std::optional<SublevelData> FindData(GameMode mode, int index) = 0;
    // The first one of that type in the chapter.
    virtual std::optional<SublevelData> FindData(GameMode mode, LevelType levelType, int chapterIndex) const = 0;
    virtual std::optional<SublevelData> FindDataWithoutOverflowCheck(GameMode mode, int index) const = 0;
    virtual int FindLevelsCount(GameMode mode) const = 0;
};

class LevelOrderService final : public Engine::Tracked, public ILevelOrderService {
public:
    LevelOrderService(IPlayerStatisticService& playerStatistic, ServiceUtil::Interfaces::IAbTestService& abTestService);

    std::optional<SublevelData> FindData(GameMode mode, int index) override;
    std::optional<SublevelData> FindData(GameMode mode, LevelType levelType, int chapterIndex) const override;
    std::optional<SublevelData> FindDataWithoutOverflowCheck(GameMode mode, int index) const override;
    int FindLevelsCount(GameMode mode) const override;

private:
    const Levels::Order::ModeData* FindMode(GameMode mode) const;
    void LoadActualData();
    void LoadMode(GameMode mode);

    IPlayerStatisticService& playerStatistic;
    const std::vector<Levels::Order::ModeData>& modesData;
    Levels::Order::OverflowMarker overflowingHelper;
    Levels::Order::RandomLevelsGenerator randomLevelsHelper;
    Engine::OrderedMap<GameMode, std::vector<SublevelData>> modesLoadedData;
};

}  // namespace Trazzle
