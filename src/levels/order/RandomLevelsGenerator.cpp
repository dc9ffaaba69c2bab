#include "levels/order/RandomLevelsGenerator.h"

#include <algorithm>

#include "core/store/CustomDebug.h"
#include "core/store/CustomPlayerPrefs.h"
#include "engine/base/Random.h"

namespace Trazzle::Levels::Order {

using Engine::Random;
using Modules::General::CustomPlayerPrefs;

namespace {

constexpr const char* prefsKey = "randomed_levels_data";

bool IsCommonLevel(const ChapterData::LevelData& level) {
    return !level.sublevels.empty() && IsCommon(level.sublevels.front());
}

// Boss and bonus levels keep their places, and none of the others moves across them.
void ShuffleLevels(std::vector<ChapterData::LevelData>& levels) {
    for (auto begin = levels.begin(); begin != levels.end();) {
        begin = std::find_if(begin, levels.end(), IsCommonLevel);
        const auto end = std::find_if_not(begin, levels.end(), IsCommonLevel);
        std::vector<ChapterData::LevelData> run(begin, end);
        Random::Shared().Shuffle(run);
        begin = std::move(run.begin(), run.end(), begin);
    }
}

// Deals the common sublevels of all chapters over all their places.
void ShuffleSublevels(std::vector<ChapterData>& chapters) {
    std::vector<std::string> ids;
    for (const ChapterData& chapter : chapters) {
        const std::vector<std::string> common = chapter.CommonIds();
        ids.insert(ids.end(), common.begin(), common.end());
    }
    Random::Shared().Shuffle(ids);
    for (ChapterData& chapter : chapters) {
        for (ChapterData::LevelData& level : chapter.levels) {
            for (std::string& id : level.sublevels) {
                if (!IsCommon(id)) continue;
                id = std::move(ids.back());
                ids.pop_back();
            }
        }
    }
}

}  // namespace

RandomLevelsGenerator::RandomLevelsGenerator()
    : randomedData(CustomPlayerPrefs::GetObjectValue<decltype(randomedData)>(prefsKey, {})) {}

const RandomLevelsGenerator::Chapters* RandomLevelsGenerator::RandomedData(GameMode mode) const {
    const Chapters* chapters = randomedData.Find(mode);
    if (!chapters) Modules::General::CustomDebug::Log("Not randomed levels yet. Mode: " + Engine::NameOf(mode));
    return chapters;
}

const RandomLevelsGenerator::Chapters& RandomLevelsGenerator::RegenerateData(Chapters pool, GameMode forMode) {
    if (forMode != GameMode::UaLandscapeMode) {
        Random::Shared().Shuffle(pool);
        for (ChapterData& chapter : pool) ShuffleLevels(chapter.levels);
        ShuffleSublevels(pool);
    }
    randomedData.Set(forMode, std::move(pool));
    CustomPlayerPrefs::SetObjectValue(prefsKey, randomedData);
    return randomedData.At(forMode);
}

}  // namespace Trazzle::Levels::Order
