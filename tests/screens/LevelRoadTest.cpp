#include <gmock/gmock.h>

#include "app/records/PlayerData.h"
#include "app/services/GameServices.h"
#include "app/services/LevelEnvironment.h"
#include "app/services/PlayerStatisticService.h"
#include "app/shell/TouchManager.h"
#include "engine/audio/AudioSource.h"
#include "engine/ui/Button.h"
#include "engine/ui/EventSystem.h"
#include "levels/flow/LevelsManager.h"
#include "levels/progress/LevelContext.h"
#include "play/PlayTest.h"
#include "publisher/GameCtrl.h"
#include "screens/core/UiScreenManager.h"

using namespace Engine;
using namespace Trazzle;
using Ui::UiScreenManager;

namespace {

// The way of a player through the screens, by their buttons.
class LevelRoadTest : public PlayTest {
protected:
    void SetUp() override {
        Qe::GameTest::isSkipPlaqueAd = true;
        ASSERT_TRUE(WaitForLaunch());
    }

    static bool IsOpen(ScreenType type) { return UiScreenManager::Instance()->IsScreenActive(type); }
    static Button& Find(ScreenType type, const char* button) {
        return *UiScreenManager::Instance()->LoadedScreen<AnimatorScreen>(type)->Owner().Find(button)->Get<Button>();
    }
    // A touch in the middle of the button, as long as it takes.
    static void Press(ScreenType type, const char* path) {
        ASSERT_TRUE(WaitFor([=] { return IsOpen(type) && EventSystem::Current(); }));
        const Button& button = Find(type, path);
        const Canvas& canvas = *Canvas::Of(button.Owner());
        const Vector2 place = canvas.WorldToScreen({button.Get<RectTransform>()->WorldRect().Center().x,
                                                    button.Get<RectTransform>()->WorldRect().Center().y, 0});
        Input::FeedTouch(0, TouchPhase::Began, place);
        Frames(1);
        Input::FeedTouch(0, TouchPhase::Ended, place);
        Frames(1);
    }
    static const LevelContext* Context() { return GameServices::Instance()->LevelEnvironment().Context(); }
    static LevelState State() { return LevelsManager::Instance()->Level().CurrentState(); }
    static std::string Music() {
        for (const AudioSource* source : Scene::FindAll<AudioSource>()) {
            if (source->Group() == AudioGroup::Music && source->IsPlaying()) return source->Clip()->Name();
        }
        return {};
    }
};

}  // namespace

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
    EXPECT_EQ(GameServices::Instance()->PlayerStatisticService().PlayerData().GetModeCurrentIndex(GameMode::Draw),
              before + 1);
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
