#include "game/player/PlayerLiveOpsLeagueData.h"

namespace Trazzle {

void PlayerLiveOpsLeagueDataRecord::Fields(Engine::FieldVisitor& visit) {
    visit("nickName", nickName);
    visit("skullsCount", skullsCount);
    visit("leagueType", leagueType);
    visit("shouldShowPreviewScreen", shouldShowPreviewScreen);
    visit("shouldShowLeagueApplyScreen", shouldShowLeagueApplyScreen);
    visit("skullsCountOnPreviousLeaderboardShow", skullsCountOnPreviousLeaderboardShow);
    visit("previousLeaderBoardPosition", previousLeaderBoardPosition);
}

void PlayerLiveOpsLeagueData::Reset() {
    data.skullsCount = 0;
    data.skullsCountOnPreviousLeaderboardShow = 0;
    data.previousLeaderBoardPosition = 0;
    SaveData();
}

}  // namespace Trazzle
