/*
 * Gives the rows of the league's board their behaviour. The player's row passes changes on to his
 * league record and keeps skullsCount as a copy, because the base answers SkullsCount from there.
 * A bot's row holds its own state, and Calculate turns seconds of play into skulls.
 */
#include "liveops/league/LeaderBoardItem.h"

#include <cmath>

#include "game/Shortcuts.h"
#include "game/player/PlayerData.h"
#include "game/player/PlayerLiveOpsLeagueData.h"
#include "liveops/league/BotSettings.h"
#include "presentation/utility/RandomExtentions.h"

namespace Trazzle {

static const Engine::ClassEntry<PolymorphicObject, BotLiveOpsLeagueData> entry("Trazzle.BotLiveOpsLeagueData");

void LeaderBoardItem::Fields(Engine::FieldVisitor& visit) {
    PolymorphicObject::Fields(visit);
    FIELDS(id, nickName, skullsCount, shooterSkinType);
}

// The player

PlayerLeaderBoardData::PlayerLeaderBoardData(PlayerLiveOpsLeagueData& itsData)
    : LeaderBoardItem(itsData.Id(), itsData.NickName(), ShooterSkinType::Archer), data(itsData) {
    skullsCount = data.SkullsCount();
}

ShooterSkinType PlayerLeaderBoardData::SkinType() const { return Player().CurrentSkin(); }
std::string PlayerLeaderBoardData::NickName() const { return data.NickName(); }
void PlayerLeaderBoardData::SetNickName(const std::string& value) { data.SetNickName(value); }

void PlayerLeaderBoardData::AddSkulls(float skulls) {
    // The cast cuts off the fraction, so 7.9 adds 7. The total is then read back from the record.
    data.AddSkulls(static_cast<int>(skulls));
    skullsCount = data.SkullsCount();
}

void PlayerLeaderBoardData::Reset() {
    LeaderBoardItem::Reset();
    data.Reset();
}

float PlayerLeaderBoardData::SkullsCountOnPreviousLeaderboardShow() const {
    return data.SkullsCountOnPreviousLeaderboardShow();
}
void PlayerLeaderBoardData::SetSkullsCountOnPreviousLeaderboardShow(float value) {
    data.SetSkullsCountOnPreviousLeaderboardShow(value);
}

// Bots

void BotLiveOpsLeagueData::StartDay(Engine::DateTime day) {
    // HasWorkedOn compares this number for equality, so the day has to come without a time of day.
    lastWorkDay = day.ToBinary();
    receivedScoreTimePerLastDay = 0;
}

void BotLiveOpsLeagueData::Calculate(const BotSettings& settings, Engine::DateTime today, float elapsed,
                                     float skullsMultiplier) {
    lastWorkDay = today.ToBinary();
    receivedScoreTimePerLastDay += elapsed;
    // 90 seconds with a cycle of 60 are 1.5 cycles; at a difficulty of 1 and a pace of 10 the mean
    // is 15.
    const float cycles = elapsed / static_cast<float>(settings.cycleTimeSec);
    const float mean = cycles * settings.GetDifficultyFactor(type) * receivedScorePerTime;
    const double won = std::nearbyint(RandomExtentions::RandomGauss(mean, settings.randomSigma));
    // A draw of 14.6 is rounded to 15, and a multiplier of 2 makes it 30. A draw that rounds below
    // zero adds nothing, so a bot does not lose skulls by bad luck.
    if (won >= 0) skullsCount += static_cast<float>(won) * skullsMultiplier;
}

void BotLiveOpsLeagueData::Fields(Engine::FieldVisitor& visit) {
    LeaderBoardItem::Fields(visit);
    FIELDS(type, lastWorkDay, receivedScoreTimePerLastDay);
}

}  // namespace Trazzle
