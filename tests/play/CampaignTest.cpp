#include "CampaignPlay.h"
#include "game/player/PlayerData.h"

using namespace Trazzle;

using CampaignTest = CampaignPlay;

// From the first level to the last and on to the first one again, by touch alone.
TEST_F(CampaignTest, ThePlayerGetsThroughTheWholeGame) {
    const int count = GameServices::Instance()->LevelOrderService().FindLevelsCount(GameMode::Draw);
    while (Player().GetModeCurrentIndex(GameMode::Draw) < count) {
        ASSERT_NO_FATAL_FAILURE(WinLevel());
        ASSERT_TRUE(WaitFor(&GoOn, 60)) << "nothing leads on";
    }
    EXPECT_TRUE(WaitForState(LevelState::Playing));
    EXPECT_EQ(Player().GetModeCurrentIndex(GameMode::Draw), count);
}

TEST_F(CampaignTest, WhoHasLostMaySkipTheLevelForAVideo) {
    LevelsManager::Instance()->CompleteLevel(LevelResult::Lose);
    ASSERT_TRUE(WaitFor(&IsResultOpen));
    Play(1);
    ASSERT_TRUE(Press("Skip"));
    WatchVideo(6);
    EXPECT_TRUE(WaitFor(&GoOn, 60));
    EXPECT_EQ(Player().GetModeCurrentIndex(GameMode::Draw), 1);
}
