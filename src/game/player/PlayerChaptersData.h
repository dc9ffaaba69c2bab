#pragma once

#include "game/player/LegacyHolders.h"

namespace Trazzle {

class ILevelEnvironment;
class PlayerModesData;

// The completed chapters of each mode. Every start opens all modes.
class PlayerChaptersData final {
public:
    PlayerChaptersData(PlayerModesData& playersModes, ILevelEnvironment& levelEnvironment);

private:
    Prefs::ChaptersHolder chapterHolder;
};

}  // namespace Trazzle
