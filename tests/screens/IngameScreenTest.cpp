#include <gmock/gmock.h>

#include "RoadTest.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/UiImage.h"
#include "game/GameServices.h"
#include "game/ILevelControllerService.h"
#include "game/ILevelEnvironment.h"
#include "levels/controllers/LevelStageController.h"
#include "levels/flow/Level.h"
#include "levels/repository/LevelData.h"
#include "levels/shooting/weapons/Weapon.h"
#include "levels/targets/shooters/LevelPathController.h"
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
    // The screen over a level of another kind.
    static void OpenOver(GameMode mode, LevelType type) {
        Ui::UiScreenManager::Instance()->HideAll(true);
        LevelsManager::Instance()->UnloadLevel();
        GameServices::Instance()->LevelEnvironment().LoadEnvironment(mode, 0, false, WeaponType::BoltwingShotgun,
                                                                     GameMode::None, type, LevelData(), 3);
        ASSERT_TRUE(Ui::UiScreenManager::Instance()->ShowScreen(Ingame));
        Play(0.8);
    }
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
    EXPECT_GT(FindNode(Ingame, "Announcers/OutOfInk").LocalScale().x, 0.5f);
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

TEST_F(IngameScreenTest, ABossIsAnnouncedAndChangesItsStages) {
    OpenOver(GameMode::Draw, LevelType::Boss);
    EXPECT_TRUE(IsShown("Boss"));
    EXPECT_FALSE(FindNode(Ingame, "Head/Stages").IsActive());
    const auto& stage = GameServices::Instance()->LevelControllerService().Stage();
    const auto& marks = *FindNode(Ingame, "Head/BossStages").Get<CanvasGroup>();
    stage.OnStartChangeStage.Raise();
    Play(0.5);
    EXPECT_EQ(marks.Alpha(), 0);
    stage.OnFinishChangeStage.Raise();
    Play(0.5);
    EXPECT_EQ(marks.Alpha(), 1);
    Running().ChangeState(LevelState::AllTargetsHitted);
    EXPECT_TRUE(IsShown("BossDefeated"));
    EXPECT_FALSE(IsShown("Boss")) << "one at a time";
    Ui::UiScreenManager::Instance()->HideAll(true);
}

TEST_F(IngameScreenTest, ABonusLevelShowsTheBalancesInPlaceOfItsButtons) {
    OpenOver(GameMode::Draw, LevelType::Bonus);
    EXPECT_TRUE(FindNode(Ingame, "Top").IsActive());
    for (const char* hidden : {"Head/Pause", "Head/Reload", "Head/Level", "Head/Stages", "Head/Bullets"})
        EXPECT_FALSE(FindNode(Ingame, hidden).IsActive()) << hidden;
    Ui::UiScreenManager::Instance()->HideAll(true);
}

TEST_F(IngameScreenTest, TheAimingEventCountsShots) {
    OpenOver(GameMode::BoltwingLegacyShotgun, LevelType::Simple);
    const Node& bullets = FindNode(Ingame, "Head/Bullets");
    const auto describe = [&bullets] {
        std::string row;
        for (const Node* bullet : bullets.Children())
            row += !bullet->IsActive() ? '-' : bullet->Find("Spent")->IsActive() ? 'o' : 'x';
        return row;
    };
    EXPECT_EQ(describe(), "xxx---");
    Weapon::OnProjectilesCountChange.Raise(2, -1);
    Weapon::OnProjectilesCountChange.Raise(1, -1);
    EXPECT_EQ(describe(), "xoo---");
    Weapon::OnProjectilesCountChange.Raise(5, 5);
    EXPECT_EQ(describe(), "xxxxx-");

    const auto& reload = *FindNode(Ingame, "Head/Reload").Get<CanvasGroup>();
    Running().ChangeState(LevelState::OutOfAmmo);
    Play(0.5);
    EXPECT_EQ(reload.Alpha(), 0);
    Running().ChangeState(LevelState::Playing);
    EXPECT_EQ(reload.Alpha(), 1);
    Ui::UiScreenManager::Instance()->HideAll(true);
}
