#include <gmock/gmock.h>

#include "RoadTest.h"
#include "app/services/LevelControllerService.h"
#include "engine/ui/UiImage.h"
#include "levels/controllers/LevelPathController.h"
#include "screens/level/IngameScreen.h"

using namespace Engine;
using namespace Trazzle;

namespace {

class IngameScreenTest : public RoadTest {
protected:
    static constexpr ScreenType Ingame = ScreenType::Ingame;

    void SetUp() override {
        RoadTest::SetUp();
        Qe::GameTest::isEnabled = Qe::GameTest::isSkipVideoAd = true;
        Play(1);
    }
    static Level& Running() { return LevelsManager::Instance()->Level(); }
    static bool IsShown(const char* announcer) {
        return FindNode(Ingame, (std::string("Announcers/") + announcer).c_str()).IsActive();
    }
};

}  // namespace

TEST_F(IngameScreenTest, AnnouncersComeOnTheirOccasionAndGoByThemselves) {
    Running().ChangeState(LevelState::FriendlyDeath);
    EXPECT_FALSE(IsShown("ShooterKill") || IsShown("HostageKill")) << "there is no hostage here";
    const auto& path = GameServices::Instance()->LevelControllerService().Path();
    path.OnPathChanged.Raise(0.9f);
    EXPECT_FALSE(IsShown("OutOfInk"));
    path.OnPathChanged.Raise(1);
    EXPECT_TRUE(IsShown("OutOfInk"));
    Play(0.5);
    EXPECT_NEAR(FindNode(Ingame, "Announcers/OutOfInk").LocalScale().x, 1, 0.1f);
    Play(2);
    EXPECT_FALSE(IsShown("OutOfInk"));
}

TEST_F(IngameScreenTest, TheMarkOfTheSublevelIsFilledWhenAllAreHit) {
    const auto& mark = *FindNode(Ingame, "Head/Stages").Child(0).Find("Completed")->Get<UiImage>();
    EXPECT_EQ(mark.Alpha(), 0);
    Running().ChangeState(LevelState::AllTargetsHitted);
    Play(2);
    EXPECT_EQ(mark.Alpha(), 1);
}

TEST_F(IngameScreenTest, AVideoSkipsTheLevelOnlyWhileItIsPlayed) {
    Running().ChangeState(LevelState::AllTargetsHitted);
    Press(Ingame, "Head/Skip");
    EXPECT_EQ(State(), LevelState::AllTargetsHitted);
    Running().ChangeState(LevelState::Playing);
    Press(Ingame, "Head/Skip");
    EXPECT_EQ(State(), LevelState::EndPlaying);
    ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::Result); }));
    EXPECT_TRUE(FindNode(ScreenType::Result, "Body/Complete").IsActive());
}

TEST_F(IngameScreenTest, TheVideoButtonComesAndGoesWithTheVideos) {
    Node& button = FindNode(Ingame, "Head/Skip");
    EXPECT_TRUE(button.IsActive());
    Qe::GameTest::useDebugAdReady = true;
    Play(5.5);
    EXPECT_FALSE(button.IsActive());
    Qe::GameTest::debugAdReady = true;
    Play(5.5);
    EXPECT_TRUE(button.IsActive());
}

TEST_F(IngameScreenTest, AnUnseenScreenStillHasItsButtons) {
    Ui::IngameScreen::SetUiEnabled(false);
    EXPECT_EQ(FindNode(Ingame, "Head/Pause").Get<UiImage>()->Alpha(), 0);
    Press(Ingame, "Head/Pause");
    EXPECT_EQ(State(), LevelState::Paused);
    Ui::IngameScreen::SetUiEnabled(true);
    EXPECT_EQ(FindNode(Ingame, "Head/Pause").Get<UiImage>()->Alpha(), 1);
}
