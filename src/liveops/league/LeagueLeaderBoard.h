#pragma once

#include "game/player/PlayerLiveOpsLeagueData.h"
#include "liveops/league/BotController.h"

namespace Trazzle {

class LeagueProposeController;

// Who stands where in the running event, or in the last one. Places count from 0.
class LeagueLeaderBoard final : public Engine::Tracked {
public:
    // The place of who is not on the board.
    static constexpr int NoPosition = std::numeric_limits<int>::max();

    LeagueLeaderBoard(LeagueProposeController& controller, PlayerLiveOpsLeagueData& record, BotSettings* botSettings,
                      ITimeValidator& timeValidator);

    // The bots in their stored order, then the player; empty when there are no bots.
    const std::vector<LeaderBoardItem*>& Items() const { return items; }
    // From the first place to the last.
    const std::vector<std::string>& LidersListId() const { return lidersListId; }
    PlayerLeaderBoardData& PlayerData() { return playerData; }
    Trazzle::BotController& BotController() { return botController; }

    // Its event goes on.
    bool IsRunning() const;
    int GetPosition(const std::string& id) const;
    int CurrentPlayerPosition() const { return GetPosition(playerData.Id()); }
    // The player has another place than when he saw the board last.
    bool IsChangeBoardPosition() const;
    // He has other skulls, too.
    bool IsChangePlayerSkullCount() const;
    // The place leads into the next league.
    bool IsNextLeagueAchived(const std::string& id);

    // For a new event. The player keeps his skulls.
    void StartNewBoard();
    // Ranks anew: whoever has as many skulls as the player stays above him.
    void UpdateLeaderList();
    // The player begins anew.
    void Reset();

    Trazzle::LeagueType LeagueType() const { return record.LeagueType(); }
    bool ShouldShowLeagueApplyScreen() const { return record.ShouldShowLeagueApplyScreen(); }
    void SetShouldShowLeagueApplyScreen(bool value) { record.SetShouldShowLeagueApplyScreen(value); }
    bool ShouldShowPreviewScreen() const { return record.ShouldShowPreviewScreen(); }
    // As the player saw it last.
    float SkullsCountOnPreviousLeaderboardShow() const { return record.SkullsCountOnPreviousLeaderboardShow(); }
    void SetSkullsCountOnPreviousLeaderboardShow(float value) { record.SetSkullsCountOnPreviousLeaderboardShow(value); }
    int PreviousLeaderBoardPosition() const { return record.PreviousLeaderBoardPosition(); }
    void SetPreviousLeaderBoardPosition(int value) { record.SetPreviousLeaderBoardPosition(value); }

private:
    void Initialize();
    void SetActiveBots();

    LeagueProposeController& controller;
    PlayerLiveOpsLeagueData& record;
    PlayerLeaderBoardData playerData;
    std::vector<LeaderBoardItem*> items;
    std::vector<std::string> lidersListId;
    Trazzle::BotController botController;
};

}  // namespace Trazzle
