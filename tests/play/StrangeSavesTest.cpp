#include <cmath>
#include <limits>

#include "Attempts.h"
#include "LevelPlayTest.h"
#include "engine/storage/PreferenceFile.h"
#include "game/Shortcuts.h"
#include "game/player/PlayerCurrencyData.h"

using namespace Trazzle;
using Engine::PreferenceValue;

namespace {

// Those that a first run may not write.
constexpr const char* rareKeys[] = {
    "current_player_skin",
    "current_pet_skin",
    "last_played_mode",
    "is_blood_enabled",
    "weapon_skin_info_update",
    "level_modes_progress",
    "last_result_skin_progress_type",
    "league_reached_league",
    "league_new_league_was_reached",
    "currency_count_Premium",
    "currency_count_MansionHammers",
    "currency_count_RollBones",
    "currency_count_Skulls",
    "currency_count_SeasonEventPoints",
    "last_video_watch_time",
    "last_interstitial_watch_time",
    "interstitial_watch_count",
    "minutes_in_game",
    "won_level",
    "main_drw_tutorial",
    "is_rated",
    "are_notifications_enabled",
    "was_notification_allow_popup_showed",
    "current_level_number",
    "settings_vibration_state",
    "settings_music_state",
    "settings_sound_state",
    "deviceIdKey",
    "wechat_userinfo",
};

// Those that come with later levels, as they are written then.
const std::pair<const char*, PreferenceValue> laterKeys[] = {
    {"randomed_levels_data",
     R"({1:[{"levels":[{"sublevels":["draw_001","draw_004"]},{"sublevels":["draw_boss_001"]}],"index":0}]})"},
    {"holded_levels_new_new", "{1:12}"},
    {"unique_levels_count", 40},
    {"unique_levels_countDraw", 40},
    {"current_skin_progress", 0.4f},
    {"result_reward_levels_counter", 3},
    {"shop_result_levels_counterDraw", 3},
    {"premium_shop_result_levels_counterDraw", 3},
    {"roulette_levels_counterDraw", 3},
    {"forcemeter_levels_counterDraw", 3},
    {"forcemeter_show_counter", 1},
    {"spinroulette_show_counter", 1},
    {"spin_roulette_timerstart_time_key_", "5250714674427554570"},
    {"spin_roulette_timerfinish_time_key_", "5250715106427554570"},
    {"is_roulette_free_spin_available", 1},
    {"was_spin_propose_tutorial_shown", 1},
    {"monopoly_show_counter", 1},
    {"monopoly_live_ops_desk_counter", 40},
    {"monopoly_roll_end", 43},
    {"monopoly_roll_moves", 3},
    {"monopoly_given_laps", 1},
    {"last_spin_roulette_reward",
     R"(["{\"AssemblyQualifiedName\":\"Trazzle.Proposal.CurrencyReward, Trazzle, Version=0.0.0.0, Culture=neutral, )"
     R"(PublicKeyToken=null\",\"weight\":5,\"receiveType\":0,\"currencyType\":1,\"value\":100}"])"},
};

// One who has seen all levels, and gets them in another order.
constexpr const char* farPlayer = R"({"currentSkin":2,"currentModeInfos":{1:300}})";

// The number's place in the text gets another one.
std::string WithNumbers(const std::string& text, const std::string& number) {
    std::string changed;
    for (size_t i = 0; i < text.size(); ++i) {
        const bool isDigit = std::isdigit(static_cast<unsigned char>(text[i])) != 0;
        if (!isDigit) changed += text[i];
        if (isDigit && (i == 0 || !std::isdigit(static_cast<unsigned char>(text[i - 1])))) changed += number;
    }
    return changed;
}

// What may stand under a key in place of what the game wrote.
std::vector<PreferenceValue> StrangeValues(const PreferenceValue& usual) {
    using Floats = std::numeric_limits<float>;
    const auto* written = std::get_if<std::string>(&usual);
    const std::string text = written ? *written : "{\"level\":1,\"coins\":[2.5]}";
    return {
        0,
        -1,
        std::numeric_limits<int32_t>::min(),
        std::numeric_limits<int32_t>::max(),
        -1.5f,
        Floats::max(),
        Floats::infinity(),
        Floats::quiet_NaN(),
        "",
        " ",
        "null",
        "{}",
        "[]",
        "[null,{},[],\"\"]",
        "-1",
        "99999999999999999999999999",
        "NaN",
        "NoSuchMember",
        "\u0661\u0662\u0663 \uff14\uff15",
        std::string("\0\xff\xfe{\x80", 5),
        std::string(100'000, '['),
        text.substr(0, text.size() / 2),
        WithNumbers(text, "-7"),
        WithNumbers(text, "2147483647"),
        WithNumbers(text, "1e39"),
        WithNumbers(text, "\"x\""),
    };
}
const int valuesCount = static_cast<int>(StrangeValues(0).size());

void WinFirstLevel() {
    LevelsManager::Instance()->CompleteLevel(LevelResult::Complete);
    LevelsManager::Instance()->ClearLevel();
}

class StrangeSavesTest : public LevelPlayTest, public testing::WithParamInterface<int> {
protected:
    StrangeSavesTest() : LevelPlayTest(&Spoil) {}

    // Each key gets another of the values, and over all tests every one of them.
    static void Spoil(const std::string& folder) {
        FirstRun<&WinFirstLevel>(folder);
        Engine::PreferenceFile file(folder + "/preferences.db");
        Engine::PreferenceMap values = *file.Load();
        for (const char* key : rareKeys) values.emplace(key, 0);
        for (const auto& [key, usual] : laterKeys) values.emplace(key, usual);
        std::vector<std::string> keys;
        for (const auto& [key, value] : values) keys.push_back(key);
        std::ranges::sort(keys);
        const char* single = std::getenv("TRAZZLE_STRANGE_KEY");
        for (size_t i = 0; i < keys.size(); ++i) {
            if (single && keys[i] != single) continue;
            const size_t place = (single ? 0 : i) + static_cast<size_t>(GetParam());
            PreferenceValue& value = values[keys[i]];
            value = StrangeValues(value)[place % static_cast<size_t>(valuesCount)];
        }
        if (GetParam() >= valuesCount) values["player_data_updated"] = farPlayer;
        EXPECT_TRUE(file.Write(values, {keys.begin(), keys.end()}));
    }
};

}  // namespace

// Whatever an older or newer version, a fault of the disk or a curious player has left there.
TEST_P(StrangeSavesTest, TheGameStartsPlaysAndWins) {
    ASSERT_TRUE(WaitForLaunch());
    ASSERT_TRUE(WaitFor(&GoOn, 60)) << "nothing leads to a level";
    // The first level may have been one with a hint, which would take the first touch.
    Ui::UiScreenManager::Instance()->HideScreenImmediately(ScreenType::TutorialFinger);
    LoadOrderedLevel(TitleOf(1));
    for (const DrawnLine& stroke : Attempts::Solution("draw_001").Strokes()) Draw(stroke);
    ASSERT_TRUE(WaitForState(LevelState::EndPlaying));
    EXPECT_TRUE(WaitFor(&GoOn, 60)) << "nothing leads on";
    const auto& money = Currencies();
    for (CurrencyType type : PlayerCurrencyData::PlayerTypes) EXPECT_TRUE(std::isfinite(money.GetEarnedCurrency(type)));
}

// First for a new player, then for one who has come far.
INSTANTIATE_TEST_SUITE_P(Values, StrangeSavesTest, testing::Range(0, 2 * valuesCount));
