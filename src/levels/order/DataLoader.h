#pragma once

#include <optional>

#include "levels/order/IAnyLoader.h"
#include "levels/order/LevelsOrder.h"

namespace Trazzle::Levels::Order {

// One sublevel, and where it stands in the order of its mode. All places count from 0.
struct SublevelData {
    std::string NameId;  // the title of its header
    int ChapterIndex = 0;
    int LevelLocalIndex = 0;
    int LevelGlobalIndex = 0;
    int SublevelLocalIndex = 0;
    int SublevelsCount = 0;
    bool IsEndOfLevel = false;
    bool IsEndOfChapter = false;
};

// Lays the chapters of a mode out as one list.
class DataLoader final : public IAnyLoader<std::vector<SublevelData>> {
public:
    // Level numbers go on growing with each pass through the order.
    DataLoader(std::vector<ChapterData> source, int overflowsCount, std::vector<std::string> uaLevelNames);

    bool IsLoaded() const override { return sublevels.has_value(); }
    const std::vector<SublevelData>& LoadedObject() const override { return sublevels.value(); }
    void Load() override;

private:
    void AddLevel(const ChapterData& chapter, int levelIndex, int levelGlobalIndex);

    std::vector<ChapterData> source;
    int overflowsCount;
    std::optional<std::vector<SublevelData>> sublevels;
};

}  // namespace Trazzle::Levels::Order

namespace Trazzle {
using Levels::Order::SublevelData;
}
