#include <gmock/gmock.h>

#include "RoadTest.h"
#include "game/Shortcuts.h"
#include "game/player/PlayerData.h"
#include "levels/flow/Level.h"
#include "presentation/input/TouchManager.h"

using namespace Engine;
using namespace Trazzle;
using Ui::UiScreenManager;

using LevelRoadTest = RoadTest;

TEST_F(LevelRoadTest, PauseAndOn) {
    const std::string music = Music();
    for (int round = 0; round < 2; ++round) {
        Press(ScreenType::Ingame, "Head/Pause");
        EXPECT_EQ(State(), LevelState::Paused);
        EXPECT_EQ(Clock::TimeScale(), 0);
        EXPECT_FALSE(TouchManager::Instance()->IsEnabled());
        Play(0.5);
        Press(ScreenType::Result, "Body/Pause/Buttons/Resume");
        ASSERT_TRUE(WaitFor([] { return !IsOpen(ScreenType::Result); }));
        EXPECT_EQ(State(), LevelState::Playing);
        EXPECT_EQ(Clock::TimeScale(), 1);
        EXPECT_TRUE(TouchManager::Instance()->IsEnabled());
        EXPECT_THAT(Music(), testing::Not(testing::AnyOf("", "popup_waiting"))) << music;
        for (const AudioSource* source : Scene::FindAll<AudioSource>()) {
            if (source->Group() == AudioGroup::Music && source->IsPlaying()) EXPECT_EQ(source->Volume(), 1);
        }
    }
}

TEST_F(LevelRoadTest, FromThePauseToTheMenuAndBackIntoTheLevel) {
    Press(ScreenType::Ingame, "Head/Pause");
    Press(ScreenType::Result, "Body/Pause/Buttons/Menu");
    ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::MainMenu); }));
    EXPECT_EQ(Context()->SceneMode(), GameMode::MenuScene);
    EXPECT_EQ(Clock::TimeScale(), 1);
    EXPECT_FALSE(IsOpen(ScreenType::Result) || IsOpen(ScreenType::Ingame));

    Press(ScreenType::MainMenu, "Combined/Foot/Play");
    ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::Ingame); }));
    EXPECT_FALSE(IsOpen(ScreenType::MainMenu));
    EXPECT_EQ(Context()->SceneMode(), GameMode::None);
    EXPECT_TRUE(WaitFor([] { return State() == LevelState::Playing; }));
}

TEST_F(LevelRoadTest, AgainFromTheLevel) {
    std::string states;
    Level::OnLevelStateChanged.Add([&](LevelState state) { states += NameOf(state) + " "; });
    Press(ScreenType::Ingame, "Head/Reload");
    Play(1);
    EXPECT_THAT(states, testing::EndsWith("Initialized Playing "));
    EXPECT_EQ(Context()->Index(), 0);
    EXPECT_TRUE(IsOpen(ScreenType::Ingame));
}

TEST_F(LevelRoadTest, AfterAWonLevelComesTheNext) {
    // A level ends with its last sublevel; those before lead straight on to the next.
    while (!Context()->IsEndOfLevel()) {
        const int before = Context()->Index();
        LevelsManager::Instance()->CompleteLevel(LevelResult::Complete);
        ASSERT_TRUE(WaitFor([=] { return Context() && Context()->Index() > before && IsOpen(ScreenType::Ingame); }));
        EXPECT_FALSE(IsOpen(ScreenType::Result));
    }
    const int before = Context()->Index();
    LevelsManager::Instance()->CompleteLevel(LevelResult::Complete);
    Press(ScreenType::Result, "Body/Complete/Buttons/Next");
    ASSERT_TRUE(WaitFor([] { return !IsOpen(ScreenType::Result); }));
    Play(1);
    EXPECT_EQ(Player().GetModeCurrentIndex(GameMode::Draw), before + 1);
    EXPECT_TRUE(IsOpen(ScreenType::MainMenu) || IsOpen(ScreenType::Ingame));
    EXPECT_TRUE(EventSystem::Current());
}

TEST_F(LevelRoadTest, ALostLevelBeginsAgain) {
    LevelsManager::Instance()->CompleteLevel(LevelResult::Lose);
    const int lost = Context()->Index();
    Press(ScreenType::Result, "Body/Lose/Buttons/Again");
    ASSERT_TRUE(WaitFor([] { return !IsOpen(ScreenType::Result); }));
    Play(1);
    EXPECT_EQ(Context()->Index(), lost);
    EXPECT_EQ(State(), LevelState::Playing);
    EXPECT_TRUE(IsOpen(ScreenType::Ingame));
}

TEST_F(LevelRoadTest, ThereIsNoPauseBetweenALostLevelAndItsScreen) {
    LevelsManager::Instance()->CompleteLevel(LevelResult::Lose);
    Play(0.2);
    Press(ScreenType::Ingame, "Head/Pause");
    EXPECT_EQ(State(), LevelState::EndPlaying);
    Press(ScreenType::Result, "Body/Lose/Buttons/Again");
    ASSERT_TRUE(WaitFor([] { return !IsOpen(ScreenType::Result); }));
    Play(1.5);
    EXPECT_EQ(State(), LevelState::Playing);
    EXPECT_FALSE(IsOpen(ScreenType::Result)) << "once is enough";
}
