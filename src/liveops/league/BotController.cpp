/*
 * Keeps the league's bots and lets them gain skulls in step with the player. Initialize reads the
 * saved bots and loads them, while GeneratedBots puts new ones in their place and loads those.
 * AddSkulls pays the active bots for the time since the last mark; RecalculatePlayerFactor moves
 * that mark and measures the player's pace, so AddSkulls has to be called first. A new pace
 * reaches the bots only through LoadBots. The bots are saved as a list of JSON texts, apart from
 * the controller's own data.
 */
#include "liveops/league/BotController.h"

#include "core/store/CustomDebug.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "game/ITimeValidator.h"
#include "liveops/league/LeagueLeaderBoard.h"

namespace Trazzle {

using Modules::General::CustomDebug;
using Modules::General::CustomPlayerPrefs;

static constexpr const char* botsKey = "league_bots_key";

BotController::BotController(BotSettings* itsSettings, LeagueLeaderBoard& board, ITimeValidator& validator)
    : BaseDataSaveHolder("league_bots_live_ops_league_data"),
      settings(itsSettings),
      leaderBoard(board),
      timeValidator(validator) {}

void BotController::Initialize() {
    ReadBots();
    if (!bots.empty()) LoadBots();
}

float BotController::ReceivedScorePerTime() const {
    return data.receivedScorePerTime > 0 ? data.receivedScorePerTime : settings->defaultPlayerTimeFactor;
}

// What is saved

void BotController::ReadBots() {
    bots.clear();
    // A text that is empty or gives no bot is logged and skipped, so that one bad entry does not
    // cost the others.
    for (const std::string& json : CustomPlayerPrefs::GetObjectValue(botsKey, std::vector<std::string>())) {
        if (json.empty()) {
            CustomDebug::Log("Empty or NULL value");
        } else if (auto bot = PolymorphicObject::FromJson<BotLiveOpsLeagueData>(json)) {
            bots.push_back(std::move(bot));
        } else {
            CustomDebug::Log("Deseralized object NULL");
        }
    }
}

void BotController::SaveBotsData() const {
    std::vector<std::string> texts;
    for (const auto& bot : bots) texts.push_back(bot->ToJson());
    CustomPlayerPrefs::SetObjectValue(botsKey, texts);
}

// Their life

void BotController::GeneratedBots(LeagueType league) {
    std::vector<std::string> usedNames;
    // Collected before the old bots are cleared, so that their names are not drawn again. Each new
    // name joins the list at once, which keeps the next bot from drawing it too.
    for (const auto& bot : bots) usedNames.push_back(bot->NickName());
    bots.clear();
    const Engine::DateTime today = timeValidator.ValidNow().Date();
    const int least = settings->GetStartSkullMin(league);
    for (const auto& [id, type] : settings->GetBots(league)) {
        usedNames.push_back(settings->RandomNickname(usedNames));
        bots.push_back(std::make_shared<BotLiveOpsLeagueData>(id, usedNames.back(), settings->RandomBotSkinType(type),
                                                              type, today));
        bots.back()->AddSkulls(
            static_cast<float>(Engine::Random::Shared().Range(least, settings->GetStartSkullMax(league))));
    }
    LoadBots();
}

// Who has not played today does so now. After an event everybody keeps the place that he has earned.
void BotController::LoadBots() {
    const Engine::DateTime now = timeValidator.ValidNow();
    data.receivedScoreFullTime = 0;
    data.lastReceivedScoreDay = now;
    SaveData();
    // Neither the active flag nor the pace is among a bot's saved fields, so both are set anew on
    // every load.
    for (const auto& bot : bots) {
        bot->SetActive(false);
        bot->SetReceivedScorePerTime(ReceivedScorePerTime());
    }
    leaderBoard.UpdateLeaderList();
    for (const auto& bot : bots) {
        if (bot->HasWorkedOn(now.Date()) || !leaderBoard.IsRunning()) continue;
        bot->Calculate(*settings, now.Date(), data.receivedScoreFullTime - bot->ReceivedScoreTimePerLastDay(), 1);
        bot->StartDay(now.Date());
    }
    SaveBotsData();
}

void BotController::AddSkulls(float skullsMultiplier) {
    // With the clock at 300 and the mark at 240, the bots are paid for 60 seconds. The mark is not
    // moved here: a second call before RecalculatePlayerFactor counts the same seconds again.
    const float elapsed = static_cast<float>(Engine::Clock::Time()) - data.receivedScoreFullTime;
    const Engine::DateTime today = timeValidator.ValidNow().Date();
    for (const auto& bot : bots) {
        if (bot->IsActive()) bot->Calculate(*settings, today, elapsed, skullsMultiplier);
    }
    SaveBotsData();
}

void BotController::RecalculatePlayerFactor(int playerEarnedSkulls) {
    const float time = static_cast<float>(Engine::Clock::Time());
    data.lastReceivedScoreDay = timeValidator.ValidNow();
    data.receivedScoreFullTime = time;
    playerSkullsInSession += playerEarnedSkulls;
    // At time zero the division has no meaning, and the former pace stays.
    if (time > 0) {
        // 30 skulls in 120 seconds with a cycle of 60 give 30 / (120 / 60) = 15 for a cycle.
        data.receivedScorePerTime =
            static_cast<float>(playerSkullsInSession) / (time / static_cast<float>(settings->cycleTimeSec));
    }
    SaveData();
}

}  // namespace Trazzle
