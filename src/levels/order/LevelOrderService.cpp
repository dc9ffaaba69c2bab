#include "levels/order/LevelOrderService.h"

#include <algorithm>

#include "core/store/CustomDebug.h"
#include "game/IAbTestService.h"
#include "game/IngameData.h"
#include "game/content/AbTestData.h"
#include "game/content/CommonMechanicAvailability.h"
#include "game/player/PlayerModesData.h"
#include "game/player/PlayerStatisticService.h"
#include "levels/order/LevelsContainer.h"

namespace Trazzle {

using Levels::Order::DataLoader;
using Levels::Order::ModeData;

namespace {

// For developers, who get the main pack whatever they set.
const CommonMechanicAvailability uaAbTestMechanic("dev_alternative_levels_pack_enabled");

const std::vector<ModeData>& ChoosePack(const AbTestData& abTestData) {
    const auto& order = *IngameData::Settings().levelsOrder;
    const bool isAlternative = abTestData.isUsedAlternativeLevels && !uaAbTestMechanic.WasAvailabilityChanged();
    return isAlternative ? order.abTestModesData : order.modesData;
}

}  // namespace

LevelOrderService::LevelOrderService(IPlayerStatisticService& statistic,
                                     ServiceUtil::Interfaces::IAbTestService& abTestService)
    : playerStatistic(statistic), modesData(ChoosePack(abTestService.CommonData())), overflowingHelper(modesData) {
    LoadActualData();
}

const ModeData* LevelOrderService::FindMode(GameMode mode) const {
    const auto found =
        std::find_if(modesData.begin(), modesData.end(), [mode](const ModeData& data) { return data.mode == mode; });
    return found == modesData.end() ? nullptr : &*found;
}

void LevelOrderService::LoadActualData() {
    modesLoadedData.Clear();
    for (GameMode mode : playerStatistic.ModesData().AllModes()) LoadMode(mode);
    LoadMode(GameMode::UaLandscapeMode);  // only developers open it
}

void LevelOrderService::LoadMode(GameMode mode) {
    const ModeData* data = FindMode(mode);
    const int passes = overflowingHelper.GetOverflowsCount(mode);
    // Its own order serves the player on, even if the pack has lost the mode.
    const auto* shuffled = passes > 0 ? randomLevelsHelper.RandomedData(mode) : nullptr;
    if (!shuffled && !data) return;
    // A pass that was counted without an order, as after a loss of the stored one, gets its order now.
    if (passes > 0 && !shuffled) shuffled = &randomLevelsHelper.RegenerateData(data->chapters, mode);
    DataLoader loader =
        shuffled ? DataLoader(*shuffled, passes, {}) : DataLoader(data->chapters, 0, data->specialUaLevels);
    loader.Load();
    modesLoadedData.Set(mode, loader.LoadedObject());
}

std::optional<SublevelData> LevelOrderService::FindData(GameMode mode, int index) {
    if (overflowingHelper.IsModeOverflowed(mode, index)) {
        overflowingHelper.AddOverflow(mode, index);
        randomLevelsHelper.RegenerateData(FindMode(mode)->chapters, mode);
        LoadActualData();
    }
    return FindDataWithoutOverflowCheck(mode, index);
}

std::optional<SublevelData> LevelOrderService::FindDataWithoutOverflowCheck(GameMode mode, int index) const {
    const auto* sublevels = modesLoadedData.Find(mode);
    if (sublevels && !sublevels->empty()) return (*sublevels)[static_cast<size_t>(index) % sublevels->size()];
    Modules::General::CustomDebug::LogFormat("Missing data. Mode = {0}", mode);
    return std::nullopt;
}

std::optional<SublevelData> LevelOrderService::FindData(GameMode mode, LevelType levelType, int chapterIndex) const {
    const auto* sublevels = modesLoadedData.Find(mode);
    if (!sublevels) return std::nullopt;
    for (const SublevelData& sublevel : *sublevels) {
        if (sublevel.ChapterIndex == chapterIndex && LevelsContainer::GetLevelType(mode, sublevel.NameId) == levelType)
            return sublevel;
    }
    return std::nullopt;
}

int LevelOrderService::FindLevelsCount(GameMode mode) const {
    const auto* sublevels = modesLoadedData.Find(mode);
    return sublevels ? static_cast<int>(sublevels->size()) : 0;
}

}  // namespace Trazzle
