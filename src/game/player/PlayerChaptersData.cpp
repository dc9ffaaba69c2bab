/*
 * Loads the saved chapter records, then opens each mode that PlayerModesData lists, so that object
 * must exist first.
 */
#include "game/player/PlayerChaptersData.h"

#include "game/player/PlayerModesData.h"

namespace Trazzle {

PlayerChaptersData::PlayerChaptersData(PlayerModesData& playersModes, ILevelEnvironment&)
    : chapterHolder("chapters_info") {
    for (GameMode mode : playersModes.AllModes()) playersModes.OpenMode(mode);
}

}  // namespace Trazzle
