/*
 * Names the fields to be saved and clears the scores for a new event. Reset writes them directly,
 * so that one save covers all three.
 */
#include "game/player/PlayerLiveOpsLeagueData.h"

namespace Trazzle {

void PlayerLiveOpsLeagueDataRecord::Fields(Engine::FieldVisitor& visit) {
    FIELDS(nickName, skullsCount, leagueType, shouldShowPreviewScreen, shouldShowLeagueApplyScreen,
           skullsCountOnPreviousLeaderboardShow, previousLeaderBoardPosition);
}

void PlayerLiveOpsLeagueData::Reset() {
    data.skullsCount = 0;
    data.skullsCountOnPreviousLeaderboardShow = 0;
    data.previousLeaderBoardPosition = 0;
    SaveData();
}

}  // namespace Trazzle
