/*
 * Holds the player's league name, score, league and screen flags in one record under a single
 * preference key. Setters pass through Set, which assigns the field and saves the whole record, so
 * a change can't be left unsaved. Reset is the exception: it clears several fields and saves once.
 */
#pragma once

#include "core/store/BaseDataSaveHolder.h"
#include "game/types/LeagueType.h"

namespace Trazzle {

// The initial values are what a player without a saved record starts with.
struct PlayerLiveOpsLeagueDataRecord : BaseDataSaveHolderData {
    std::string nickName = "我";
    float skullsCount = 0;
    LeagueType leagueType = LeagueType::None;
    bool shouldShowPreviewScreen = false;
    bool shouldShowLeagueApplyScreen = false;
    // Kept apart from skullsCount, so that the score can grow while the last shown one stays for
    // comparison.
    float skullsCountOnPreviousLeaderboardShow = 0;
    int previousLeaderBoardPosition = 0;

    void Fields(Engine::FieldVisitor& visit);
};

// The player's own row on the league's board. Every change is saved.
class PlayerLiveOpsLeagueData final : public BaseDataSaveHolder<PlayerLiveOpsLeagueDataRecord> {
public:
    using Data = PlayerLiveOpsLeagueDataRecord;

    PlayerLiveOpsLeagueData() : BaseDataSaveHolder("player_live_ops_league_data") {}

    std::string Id() const { return "player"; }
    const std::string& NickName() const { return data.nickName; }
    // Besides saving the record, a new name asks the store for an early write, which the other
    // setters don't.
    void SetNickName(const std::string& value) {
        Set(data.nickName, value);
        Engine::PreferenceStore::SaveSoon();
    }
    Trazzle::LeagueType LeagueType() const { return data.leagueType; }
    void SetLeagueType(Trazzle::LeagueType value) { Set(data.leagueType, value); }
    bool ShouldShowPreviewScreen() const { return data.shouldShowPreviewScreen; }
    void SetShouldShowPreviewScreen(bool value) { Set(data.shouldShowPreviewScreen, value); }
    bool ShouldShowLeagueApplyScreen() const { return data.shouldShowLeagueApplyScreen; }
    void SetShouldShowLeagueApplyScreen(bool value) { Set(data.shouldShowLeagueApplyScreen, value); }
    // As the player saw it on the board last time.
    float SkullsCountOnPreviousLeaderboardShow() const { return data.skullsCountOnPreviousLeaderboardShow; }
    void SetSkullsCountOnPreviousLeaderboardShow(float value) { Set(data.skullsCountOnPreviousLeaderboardShow, value); }
    int PreviousLeaderBoardPosition() const { return data.previousLeaderBoardPosition; }
    void SetPreviousLeaderBoardPosition(int value) { Set(data.previousLeaderBoardPosition, value); }

    float SkullsCount() const { return data.skullsCount; }
    // Adds to the score: 3 skulls on top of 12 make 15.
    void AddSkulls(int skulls) { Set(data.skullsCount, data.skullsCount + static_cast<float>(skulls)); }
    // For a new event: the name, the league and the flags stay.
    void Reset();

private:
    // The field must belong to data, or SaveData would not cover it. It saves even when the value
    // is the same as before.
    template <class T>
    void Set(T& field, const T& value) {
        field = value;
        SaveData();
    }
};

}  // namespace Trazzle
