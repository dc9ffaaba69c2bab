#pragma once

#include <string_view>
#include <vector>

#include "levels/repository/LevelHeader.h"

namespace Trazzle {

class ILevelOrderService;

// Finds authored levels. All headers are read on first use; a body when somebody asks for it. What is not there is
// logged and gives nothing.
class LevelsContainer {
public:
    // Scenes have one level each.
    static LevelHeader* GetSceneHeader(GameMode mode);
    // The levels of a mode are in order of title, and repeat.
    static LevelHeader* GetHeader(GameMode mode, int index);
    static LevelHeader* GetHeader(GameMode mode, std::string_view id);
    // What the level order has there, or else a simple level of the mode.
    static LevelHeader* GetSublevelHeader(ILevelOrderService& levelOrderService, GameMode mode, int index);
    static LevelData* GetLevelData(const LevelHeader* header);
    static LevelType GetLevelType(GameMode mode, std::string_view levelId);
    static int GetLevelIndex(const LevelHeader* header);
    static int GetEnabledLevelsCount(GameMode mode);

private:
    using Headers = std::vector<LevelHeader*>;
    static const Headers& HeadersOf(GameMode mode);
};

}  // namespace Trazzle
