#include <sys/wait.h>
#include <unistd.h>

#include <csignal>

#include "EngineTest.h"
#include "game/BackgroundService.h"
#include "game/IAbTestService.h"
#include "game/ILevelEnvironment.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "game/player/PlayerData.h"
#include "game/player/PlayerLiveOpsLeagueData.h"
#include "game/player/PlayerMansionData.h"
#include "game/player/PlayerModesData.h"
#include "game/player/PlayerStatisticService.h"

using namespace Trazzle;
using Engine::PreferenceStore;
using Modules::General::CustomPlayerPrefs;

namespace {

// No level is loaded.
struct NoLevel final : ILevelEnvironment {
    LevelContext* Context() const override { return nullptr; }
    LevelProgress* Progress() const override { return nullptr; }
    std::optional<LevelFacts> Facts() const override { return {}; }
    float CurrencyPerLevelEnd(CurrencyType) const override { return 0; }
    void LoadEnvironment(GameMode, int, bool, WeaponType, GameMode, LevelType, const LevelData&, int) override {}
    void Unload() override {}
};
struct NoTests final : ServiceUtil::Interfaces::IAbTestService {
    AbTestData& CommonData() const override { throw std::logic_error("not here"); }
    IngameAdsAbTestData& AdsData() const override { throw std::logic_error("not here"); }
};

// All records of one player.
struct Player {
    NoLevel level;
    NoTests abTests;
    BackgroundService background;
    PlayerStatisticService records{abTests, level, background};

    PlayerData& Data() { return records.PlayerData(); }
    PlayerCurrencyData& Currency() { return records.CurrencyData(); }
    PlayerMansionData& Mansion() { return records.PlayerMansionData(); }
    PlayerLiveOpsLeagueData& League() { return records.PlayerLiveOpsLeagueData(); }
};

class PlayerRecordsTest : public EngineTest {
protected:
    PlayerRecordsTest() { player.emplace(); }

    void Restart() {
        player.reset();
        PreferenceStore::Stop();
        PreferenceStore::Start();
        player.emplace();
    }

    std::optional<Player> player;
};

// Saved games depend on these texts.
TEST_F(PlayerRecordsTest, ANewPlayerIsSavedAtOnce) {
    const std::pair<const char*, const char*> texts[] = {
        {"player_data_updated",
         R"({"currentSkin":2,"currentPetSkin":0,"lastPlayedMode":0,"currentWeaponSkins":{1:1,4:42,3:41,5:40,6:43},)"
         R"("currentModeInfos":{1:0,4:0,5:0,6:0,2:0,3:0},"isBloodEnabled":false})"},
        {"player_live_ops_league_data",
         R"({"nickName":"\u6211","skullsCount":0,"leagueType":0,"shouldShowPreviewScreen":false,)"
         R"("shouldShowLeagueApplyScreen":false,"skullsCountOnPreviousLeaderboardShow":0,)"
         R"("previousLeaderBoardPosition":0})"},
        {"open_modes_info", R"([{"key":1,"isOpen":true},{"key":5,"isOpen":true},{"key":6,"isOpen":true},)"
                            R"({"key":2,"isOpen":true},{"key":3,"isOpen":true}])"},
        {"chapters_info", "[]"},
        {"weapon_skin_info_update", "[]"},
        {"level_modes_progress", "[]"},
    };
    for (const auto& [key, text] : texts) EXPECT_EQ(PreferenceStore::GetString(key), text) << key;
    EXPECT_EQ(player->Data().LastPlayedMode(), GameMode::Draw);
    EXPECT_FALSE(player->records.ModesData().IsModeOpen(GameMode::BoltwingLegacyAcid));
    EXPECT_TRUE(player->records.ModesData().IsWeaponOpen(WeaponType::Sniper));
    EXPECT_EQ(player->records.ModesData().NextLockedMode(), GameMode::None);
    for (CurrencyType type : PlayerCurrencyData::PlayerTypes) EXPECT_EQ(player->Currency().GetEarnedCurrency(type), 0);
}

TEST_F(PlayerRecordsTest, EverythingSurvivesARestart) {
    player->Data().SetCurrentPetSkin(PetSkinType::PartyCat);
    player->Data().SetWeaponSkin(WeaponType::Sniper, WeaponSkinType::GravigunDefault);
    player->Data().SetModeInfo(GameMode::Draw, 12);
    player->Currency().AddCurrency(CurrencyType::Simple, 25.5f);
    player->Mansion().FindMansionRoomData(2)->WriteAvailableObjects({MansionRoomObjectType::Bats});
    player->Mansion().UpgradeMansionRoomObject(2, MansionRoomObjectType::Bats);
    player->Mansion().UpgradeMansionRoomObject(2, MansionRoomObjectType::Bats);
    player->Mansion().MarkRoomCompleted(3);
    player->League().SetNickName("Zoë \"Z\"");
    player->League().SetLeagueType(LeagueType::Gold);
    player->League().AddSkulls(30);
    Restart();
    EXPECT_EQ(player->Data().CurrentPetSkin(), PetSkinType::PartyCat);
    EXPECT_EQ(player->Data().GetCurrentWeaponSkin(WeaponType::Sniper), WeaponSkinType::GravigunDefault);
    EXPECT_EQ(player->Data().GetModeCurrentIndex(GameMode::Draw), 12);
    EXPECT_EQ(player->Currency().GetEarnedCurrency(CurrencyType::Simple), 25.5f);
    EXPECT_EQ(player->Mansion().FindMansionRoomObjectUpgrades(2, MansionRoomObjectType::Bats), 2);
    EXPECT_EQ(player->Mansion().FindMansionRoomObjectUpgrades(4, MansionRoomObjectType::Bats), 0);
    EXPECT_TRUE(player->Mansion().WasRoomCompleted(3));
    EXPECT_EQ(player->League().NickName(), "Zoë \"Z\"");
    EXPECT_EQ(player->League().SkullsCount(), 30);
    player->League().Reset();
    EXPECT_EQ(player->League().SkullsCount(), 0);
    EXPECT_EQ(player->League().LeagueType(), LeagueType::Gold);
}

TEST_F(PlayerRecordsTest, AnUnreadableRecordIsKeptAside) {
    const std::string damaged = R"({"currentSkin":2,"currentModeInfos":{1:)";
    PreferenceStore::SetString("player_data_updated", damaged);
    PreferenceStore::SetString("open_modes_info", "?");
    Restart();
    EXPECT_EQ(player->Data().GetModeCurrentIndex(GameMode::Draw), 0);
    EXPECT_TRUE(player->records.ModesData().IsModeOpen(GameMode::Draw));
    EXPECT_EQ(PreferenceStore::GetString("player_data_updated.unreadable"), damaged);
    EXPECT_EQ(PreferenceStore::GetString("open_modes_info.unreadable"), "?");
}

TEST_F(PlayerRecordsTest, WhatIsNotInTheGameAnyMoreGivesWayToTheUsual) {
    PreferenceStore::SetString(
        "player_data_updated",
        R"({"currentSkin":157,"currentPetSkin":0,"lastPlayedMode":7,"currentWeaponSkins":{1:117,3:42},"currentModeInfos":{1:3}})");
    Restart();
    EXPECT_EQ(player->Data().CurrentSkin(), PlayerData::DefaultShooterSkin);
    EXPECT_EQ(player->Data().LastPlayedMode(), GameMode::Draw);
    EXPECT_EQ(player->Data().GetCurrentWeaponSkin(WeaponType::Sniper), WeaponSkinType::BowDefault);
    EXPECT_EQ(player->Data().GetCurrentWeaponSkin(WeaponType::BoltwingShotgun), WeaponSkinType::SnipergunDefault);
    EXPECT_EQ(player->Data().GetModeCurrentIndex(GameMode::Draw), 3);
}

TEST_F(PlayerRecordsTest, AnOlderStoreIsTakenOver) {
    PreferenceStore::DeleteAll();
    PreferenceStore::SetString("current_player_skin", "Boltwingman");
    PreferenceStore::SetString("current_pet_skin", "NoSuchPet");
    PreferenceStore::SetInt("is_blood_enabled", 1);
    PreferenceStore::SetString("level_modes_progress", R"([{"key":1,"index":12},{"key":9,"index":4}])");
    PreferenceStore::SetString("weapon_skin_info_update", R"([{"key":3,"skinType":42}])");
    Restart();
    EXPECT_EQ(player->Data().CurrentSkin(), ShooterSkinType::Boltwingman);
    EXPECT_EQ(player->Data().CurrentPetSkin(), PetSkinType::None);
    EXPECT_TRUE(player->Data().IsBloodEnabled());
    EXPECT_EQ(player->Data().GetModeCurrentIndex(GameMode::Draw), 12);
    EXPECT_EQ(player->Data().GetCurrentWeaponSkin(WeaponType::BoltwingShotgun), WeaponSkinType::SnipergunDefault);
    // The old keys stay, and what was saved since wins over them.
    player->Data().SetModeInfo(GameMode::Draw, 13);
    Restart();
    EXPECT_EQ(player->Data().GetModeCurrentIndex(GameMode::Draw), 13);
}

TEST_F(PlayerRecordsTest, BalancesHaveKeysOfTheirOwn) {
    int changes = 0;
    std::vector<std::pair<CurrencyType, float>> added;
    player->Currency().OnAnyCurrencyCountChanged.Add([&] { ++changes; });
    player->Currency().OnCurrencyAdded.Add([&](CurrencyType type, float amount) { added.emplace_back(type, amount); });
    player->Currency().AddCurrency(CurrencyType::Simple, 25);
    player->Currency().AddCurrency(CurrencyType::Skulls, 2);
    player->Currency().AddCurrency(CurrencyType::Premium, 4.9f);
    EXPECT_EQ(PreferenceStore::GetFloat("skulls_count"), 25);
    EXPECT_EQ(PreferenceStore::GetFloat("currency_count_Skulls"), 2);
    EXPECT_FALSE(player->Currency().TryRemoveCurrency(CurrencyType::Premium, 5));
    EXPECT_FALSE(player->Currency().TryRemoveCurrency(CurrencyType::Simple, std::nanf("")));
    player->Currency().AddCurrency(CurrencyType::Simple, std::nanf(""));
    EXPECT_TRUE(player->Currency().TryRemoveCurrency(CurrencyType::Simple, 25));
    EXPECT_EQ(player->Currency().GetEarnedCurrency(CurrencyType::Simple), 0);
    EXPECT_EQ(changes, 4);
    EXPECT_EQ(added, (std::vector<std::pair<CurrencyType, float>>{
                         {CurrencyType::Simple, 25}, {CurrencyType::Skulls, 2}, {CurrencyType::Premium, 4.9f}}));
}

TEST_F(PlayerRecordsTest, CurrenciesHaveNamesAndRates) {
    using Extensions = CurrencyTypeExtensions;
    EXPECT_EQ(Extensions::UiCurrencyName(CurrencyType::Premium), "Gems");
    EXPECT_EQ(Extensions::UiCurrencyName(CurrencyType::SeasonEventPoints), "");
    EXPECT_EQ(Extensions::ToPremium(CurrencyType::RollBones, 3), 30);
    EXPECT_EQ(Extensions::ToPremium(CurrencyType::MansionHammers, 3), 18);
    EXPECT_EQ(Extensions::ToPremium(CurrencyType::Premium, 3), 3);
    EXPECT_EQ(Extensions::ToIntCurrency(-2.9f), -2);
}

TEST_F(PlayerRecordsTest, WhatATableLacksIsAddedWithAWord) {
    int changes = 0;
    player->Data().OnWeaponSkinSetted.Add([&] { ++changes; });
    const int errors = Engine::Log::Count(Engine::LogType::Error);
    player->Data().SetWeaponSkin(WeaponType::BossLauncher, WeaponSkinType::BowDefault);
    EXPECT_EQ(changes, 0);
    EXPECT_EQ(player->Data().GetCurrentWeaponSkin(WeaponType::BossLauncher), WeaponSkinType::BowDefault);
    EXPECT_EQ(player->Data().GetModeCurrentIndex(GameMode::UaLandscapeMode), 0);
    EXPECT_EQ(Engine::Log::Count(Engine::LogType::Error), errors + 2);

    player->Data().ResetSkins();
    player->Data().SetWeaponSkin(WeaponType::Sniper, WeaponSkinType::None);
    player->Data().ResetSkins();
    EXPECT_EQ(player->Data().GetCurrentWeaponSkin(WeaponType::Sniper), WeaponSkinType::BowDefault);
}

// The game is killed from outside while it saves; its records always fit each other.
TEST(PlayerRecordsProcessTest, NoKillTearsTheRecordsApart) {
    char pattern[] = "/tmp/trazzle-test-XXXXXX";
    Engine::Application::Options options;
    options.dataFolder = mkdtemp(pattern);
    options.isUnseen = true;
    constexpr int kills = 6;
    for (int kill = 0; kill < kills; ++kill) {
        int pipe[2];
        ASSERT_EQ(::pipe(pipe), 0);
        const pid_t child = fork();
        if (child == 0) {
            Engine::Application::Start(options);
            Player player;
            while (true) {
                const int next = player.Data().GetModeCurrentIndex(GameMode::Draw) + 1;
                player.Currency().AddCurrency(CurrencyType::Simple, 1);
                player.Data().SetModeInfo(GameMode::Draw, next);
                player.League().AddSkulls(1);
                PreferenceStore::Save();
                if (write(pipe[1], &next, sizeof next) != sizeof next) _exit(1);
            }
        }
        close(pipe[1]);
        int saved = 0;
        for (int i = 0; i < 20 && read(pipe[0], &saved, sizeof saved) == sizeof saved; ++i) {
        }
        usleep(static_cast<useconds_t>(kill * 173));
        ::kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        while (read(pipe[0], &saved, sizeof saved) == sizeof saved) {
        }
        close(pipe[0]);
        ASSERT_GE(saved, 20 * (kill + 1));
    }
    Engine::Application::Start(options);
    {
        Player player;
        const int index = player.Data().GetModeCurrentIndex(GameMode::Draw);
        EXPECT_GE(index, 20 * kills);
        EXPECT_EQ(player.Currency().GetEarnedCurrency(CurrencyType::Simple), static_cast<float>(index));
        EXPECT_EQ(player.League().SkullsCount(), static_cast<float>(index));
    }
    Engine::Application::Stop();
    std::filesystem::remove_all(options.dataFolder);
}

}  // namespace
