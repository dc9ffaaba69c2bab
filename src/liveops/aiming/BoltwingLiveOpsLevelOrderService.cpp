#include "liveops/aiming/BoltwingLiveOpsLevelOrderService.h"

#include <algorithm>

#include "core/store/CustomDebug.h"
#include "game/content/CommonMechanicAvailability.h"
#include "game/player/PlayerModesData.h"
#include "game/player/PlayerStatisticService.h"
#include "levels/order/LevelsContainer.h"

namespace Trazzle {

using Levels::Order::DataLoader;
using Levels::Order::LevelsOrder;
using Levels::Order::ModeData;

namespace {

const CommonMechanicAvailability uaAbTestMechanic("dev_alternative_levels_pack_enabled");

void LogMissing(GameMode mode) { Modules::General::CustomDebug::LogFormat("Missing data. Mode = {0}", mode); }

}  // namespace

BoltwingLiveOpsLevelOrderService::BoltwingLiveOpsLevelOrderService(const LevelsOrder* order,
                                                                   const IPlayerStatisticService& playerStatistic) {
    if (!order) return;
    const std::vector<ModeData>& pack = uaAbTestMechanic.IsAvailable(false) ? order->abTestModesData : order->modesData;
    for (GameMode mode : playerStatistic.ModesData().AllModes()) {
        const auto data = std::ranges::find(pack, mode, &ModeData::mode);
        if (data == pack.end()) continue;
        DataLoader loader(data->chapters, 0, {});
        loader.Load();
        modesLoadedData.Set(mode, loader.LoadedObject());
    }
}

std::optional<SublevelData> BoltwingLiveOpsLevelOrderService::FindData(GameMode mode, int index) {
    return FindDataWithoutOverflowCheck(mode, index);
}

std::optional<SublevelData> BoltwingLiveOpsLevelOrderService::FindDataWithoutOverflowCheck(GameMode mode,
                                                                                           int index) const {
    const auto* sublevels = modesLoadedData.Find(mode);
    if (sublevels && !sublevels->empty()) return (*sublevels)[static_cast<size_t>(index) % sublevels->size()];
    LogMissing(mode);
    return std::nullopt;
}

std::optional<SublevelData> BoltwingLiveOpsLevelOrderService::FindData(GameMode mode, LevelType levelType,
                                                                       int chapterIndex) const {
    const auto* sublevels = modesLoadedData.Find(mode);
    if (!sublevels) return std::nullopt;
    const auto found = std::ranges::find_if(*sublevels, [=](const SublevelData& sublevel) {
        return sublevel.ChapterIndex == chapterIndex &&
               LevelsContainer::GetLevelType(mode, sublevel.NameId) == levelType;
    });
    return found == sublevels->end() ? std::nullopt : std::optional(*found);
}

int BoltwingLiveOpsLevelOrderService::FindLevelsCount(GameMode mode) const {
    const auto* sublevels = modesLoadedData.Find(mode);
    return sublevels ? static_cast<int>(sublevels->size()) : 0;
}

bool BoltwingLiveOpsLevelOrderService::IsIndexOverflow(GameMode mode, int index) const {
    if (!modesLoadedData.Contains(mode)) LogMissing(mode);
    return modesLoadedData.Contains(mode) && index >= FindLevelsCount(mode);
}

}  // namespace Trazzle
