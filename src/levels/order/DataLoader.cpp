#include "levels/order/DataLoader.h"

#include "core/platform/BuildInfo.h"

namespace Trazzle::Levels::Order {

DataLoader::DataLoader(std::vector<ChapterData> chapters, int passes, std::vector<std::string> uaLevels)
    : source(std::move(chapters)), overflowsCount(passes) {
    if (!Modules::General::BuildInfo::IsUaBuild || source.empty() || source.back().levels.empty()) return;
    auto& last = source.back().levels.back().sublevels;
    last.insert(last.end(), uaLevels.begin(), uaLevels.end());
}

void DataLoader::Load() {
    sublevels.emplace();
    int previousLevelsCount = 0;
    for (const ChapterData& chapter : source) {
        const int levelsCount = static_cast<int>(chapter.levels.size());
        for (int i = 0; i < levelsCount; ++i)
            AddLevel(chapter, i, previousLevelsCount + overflowsCount * levelsCount + i);
        previousLevelsCount += levelsCount;
    }
}

void DataLoader::AddLevel(const ChapterData& chapter, int levelIndex, int levelGlobalIndex) {
    const std::vector<std::string>& ids = chapter.levels[static_cast<size_t>(levelIndex)].sublevels;
    const bool isLastLevel = levelIndex + 1 == static_cast<int>(chapter.levels.size());
    for (size_t i = 0; i < ids.size(); ++i) {
        const bool isEndOfLevel = i + 1 == ids.size();
        sublevels->push_back({.NameId = ids[i],
                              .ChapterIndex = chapter.index,
                              .LevelLocalIndex = levelIndex,
                              .LevelGlobalIndex = levelGlobalIndex,
                              .SublevelLocalIndex = static_cast<int>(i),
                              .SublevelsCount = static_cast<int>(ids.size()),
                              .IsEndOfLevel = isEndOfLevel,
                              .IsEndOfChapter = isEndOfLevel && isLastLevel});
    }
}

}  // namespace Trazzle::Levels::Order
