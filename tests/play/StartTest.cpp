#include "OwnLevels.h"
#include "PlayTest.h"
#include "core/store/CustomPlayerPrefs.h"
#include "engine/Application.h"
#include "engine/audio/AudioSource.h"
#include "engine/input/Input.h"
#include "engine/storage/PreferenceFile.h"
#include "game/GameServices.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "game/player/PlayerData.h"
#include "game/player/PlayerStatisticService.h"
#include "levels/flow/Level.h"
#include "levels/flow/LevelsManager.h"
#include "levels/progress/LevelContext.h"
#include "presentation/device/VibrationManager.h"
#include "presentation/screens/UiScreenManager.h"
#include "presentation/sounds/SoundManager.h"
#include "uikit/core/UiManager.h"

using namespace Trazzle;
using Modules::General::CustomPlayerPrefs;
using Ui::UiScreenManager;

namespace {

std::string PlayingMusic() {
    for (const Engine::AudioSource* source : Engine::Scene::FindAll<Engine::AudioSource>()) {
        if (source->Group() == Engine::AudioGroup::Music && source->IsPlaying()) return source->Clip()->Name();
    }
    return {};
}

void ChangeEverything() {
    Player().SetIsBloodEnabled(true);
    VibrationManager::SetVibrationEnabled(false);
    SoundManager::Instance()->MuteCategory(MusicCategory::Ui, true);
    CustomPlayerPrefs::SetString("application_version", "0.0.1");
}

// As after a fault of the disk.
void DamageEverything() {
    for (const char* key :
         {"first_launch", "first_launch_date_time", "last_active_day", "last_background_state_change_time",
          "last_interstitial_watch_time", "last_real_utc_date", "last_video_watch_time", "today_matches_count_date",
          "time_validation_last_background_enter_real_utc_time", "bought_pet_skins_update",
          "bought_shooter_skins_update", "bought_weapons_skins_update", "holded_levels_new_new", "level_progress_data",
          "muted_categories", "open_modes_info", "player_data_updated", "randomed_levels_data"})
        CustomPlayerPrefs::SetString(key, "{damaged");
}

// Without any coins to give, and with a folder where a file may be.
void LeaveDuringTheLoader(const std::string& folder) {
    Engine::PreferenceFile file(folder + "/preferences.db");
    file.Load();
    EXPECT_TRUE(
        file.Write({{"sessions_count", 1}, {"first_switches_set", 1}}, {"sessions_count", "first_switches_set"}));
    std::filesystem::create_directory(folder + "/publisher.json");
}

// As with content that had more looks.
void WearWhatIsGone() { Player().SetCurrentSkin(static_cast<ShooterSkinType>(1000)); }

}  // namespace

TEST_F(PlayTest, TheFirstStartPlaysTheFirstLevel) {
    ASSERT_TRUE(WaitForLaunch());
    const LevelContext& context = *Context();
    EXPECT_EQ(context.Mode(), GameMode::Draw);
    EXPECT_EQ(context.Index(), 0);
    EXPECT_EQ(context.SceneMode(), GameMode::None);
    EXPECT_FALSE(UiScreenManager::Instance()->IsScreenActive(ScreenType::MainMenu));

    EXPECT_EQ(Currencies().GetEarnedCurrency(CurrencyType::Simple), 100);
    EXPECT_FALSE(Player().IsBloodEnabled());
    EXPECT_TRUE(VibrationManager::IsVibrationEnabled());
    EXPECT_EQ(Engine::Log::Count(Engine::LogType::Error), 0) << Engine::Log::Last(Engine::LogType::Error);
}

TEST_F(PlayTest, TheGameBeginsWhenEverythingIsThere) {
    std::string order;
    ApplicationManager::OnApplicationVersionChanged.Add([&] { order += "another version, "; });
    Level::OnLevelStateChanged.Add([&](LevelState state) { order += Engine::NameOf(state) + ", "; });
    ApplicationManager::OnApplicationStarted.Add([&] {
        const bool isEverythingThere = GameServices::IsInstanceExist() && LevelsManager::HasFoundInstance();
        order += isEverythingThere ? "started, " : "started too early, ";
    });
    EXPECT_FALSE(GameServices::IsInstanceExist());
    ASSERT_TRUE(WaitForLaunch());
    EXPECT_EQ(order, "started, Initialized, ") << "play begins when the level's screen is there";
    EXPECT_TRUE(WaitFor([&] { return order.ends_with("Playing, "); }));
}

class SecondStartTest : public PlayTest {
protected:
    SecondStartTest() : PlayTest(&FirstRun<&ChangeEverything>) {
        ApplicationManager::OnApplicationVersionChanged.Add([this] { ++versionChanges; });
    }
    int versionChanges = 0;
};

TEST_F(SecondStartTest, OpensTheMenuWithItsMusic) {
    ASSERT_TRUE(WaitForLaunch());
    EXPECT_TRUE(UiScreenManager::Instance()->IsScreenActive(ScreenType::MainMenu));
    EXPECT_EQ(Context()->SceneMode(), GameMode::MenuScene);
    EXPECT_EQ(PlayingMusic(), "menu");
    EXPECT_EQ(versionChanges, 1);
}

TEST_F(SecondStartTest, KeepsWhatThePlayerHasChosen) {
    ASSERT_TRUE(WaitForLaunch());
    EXPECT_TRUE(Player().IsBloodEnabled());
    EXPECT_FALSE(VibrationManager::IsVibrationEnabled());
    EXPECT_TRUE(SoundManager::Instance()->IsMutedCategory(MusicCategory::Ui));
    EXPECT_FALSE(SoundManager::Instance()->IsMutedCategory(MusicCategory::Music));
    EXPECT_EQ(Currencies().GetEarnedCurrency(CurrencyType::Simple), 100) << "given once";
}

TEST_F(SecondStartTest, TheBackKeyAsksBeforeTheGameEnds) {
    ASSERT_TRUE(WaitForLaunch());
    Engine::Input::FeedKey(Engine::KeyCode::Escape, true);
    Frames(3);
    Engine::Input::FeedKey(Engine::KeyCode::Escape, false);
    Frames(3);
    EXPECT_TRUE(Modules::UiKit::UiManager::Instance()->PopupManager().IsAnyItemsShown());
    EXPECT_FALSE(Engine::Application::IsQuitting());
}

// Without the way out that saves everything.
void WinAndCrash() {
    LevelsManager::Instance()->CompleteLevel(LevelResult::Complete);
    LevelsManager::Instance()->ClearLevel();
    _exit(0);
}

class StartAfterCrashTest : OwnLevels, public PlayTest {
protected:
    StartAfterCrashTest() : PlayTest(&FirstRun<&WinAndCrash>) {}
};

TEST_F(StartAfterCrashTest, GoesOnBehindTheLastWonLevel) {
    ASSERT_TRUE(WaitForLaunch());
    EXPECT_EQ(Player().GetModeCurrentIndex(GameMode::Draw), 1);
    EXPECT_GT(Currencies().GetEarnedCurrency(CurrencyType::Simple), 100);
}

class StartAfterLoaderTest : public PlayTest {
protected:
    StartAfterLoaderTest() : PlayTest(&LeaveDuringTheLoader) {}
};

TEST_F(StartAfterLoaderTest, IsStillTheFirst) {
    ASSERT_TRUE(WaitForLaunch());
    EXPECT_FALSE(UiScreenManager::Instance()->IsScreenActive(ScreenType::MainMenu));
    EXPECT_EQ(Context()->SceneMode(), GameMode::None);
    EXPECT_EQ(Currencies().GetEarnedCurrency(CurrencyType::Simple), 100);
}

class DamagedStartTest : public PlayTest {
protected:
    DamagedStartTest() : PlayTest(&FirstRun<&DamageEverything>) {}
};

TEST_F(DamagedStartTest, LeadsToALevelAllTheSame) {
    ASSERT_TRUE(WaitForLaunch());
    LevelsManager::Instance()->UnloadLevel();
    LevelsManager::Instance()->LoadLevel(GameMode::Draw, 0);
    LevelsManager::Instance()->PlayLevel();
    Play(1);
    EXPECT_EQ(LevelsManager::Instance()->Level().CurrentState(), LevelState::Playing);
    LevelsManager::Instance()->CompleteLevel(LevelResult::Complete);
    Play(3);
}

class GoneLookTest : public PlayTest {
protected:
    GoneLookTest() : PlayTest(&FirstRun<&WearWhatIsGone>) {}
};

TEST_F(GoneLookTest, GivesWayToTheUsualOne) {
    ASSERT_TRUE(WaitForLaunch());
    EXPECT_EQ(Player().CurrentSkin(), PlayerData::DefaultShooterSkin);
}
