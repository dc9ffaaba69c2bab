#include "levels/order/LevelGraphicService.h"

#include <algorithm>

#include "core/store/CustomDebug.h"
#include "game/IngameData.h"
#include "levels/order/LevelGraphicSettings.h"

namespace Trazzle {

namespace {

const LevelGraphicSettings::GraphicData* FindData(const LevelGraphicSettings& settings, GameMode mode,
                                                  int chapterIndex) {
    const auto& data = settings.graphicsData;
    const auto found = std::find_if(data.begin(), data.end(), [=](const LevelGraphicSettings::GraphicData& entry) {
        return entry.mode == mode && entry.chapterIndex == chapterIndex;
    });
    return found == data.end() ? nullptr : &*found;
}

}  // namespace

LevelGraphicService::LevelGraphicService() : settings(*IngameData::Settings().levelGraphicSettings) {}

int LevelGraphicService::GetLevelProfileIndex(GameMode mode, int chapterIndex, int) const {
    if (const auto* data = FindData(settings, mode, chapterIndex)) return data->colorProfileIndex;
    Modules::General::CustomDebug::LogFormat("Cannot find profile data. Mode = {0}, chapter = {1}", mode, chapterIndex);
    return 0;
}

bool LevelGraphicService::IsLevelProfileExists(GameMode mode, int chapterIndex, int) const {
    return FindData(settings, mode, chapterIndex) != nullptr;
}

int LevelGraphicService::RandomRewardProposalSceneIndex() const { return settings.RandomForcemeterRewardIndex(); }

}  // namespace Trazzle
