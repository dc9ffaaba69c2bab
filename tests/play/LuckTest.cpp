#include "CampaignPlay.h"
#include "game/IProposalService.h"
#include "meta/Holdings.h"
#include "meta/roulette/RouletteScreen.h"
#include "meta/roulette/SpinRouletteController.h"

using namespace Trazzle;

namespace {

// What chance gives on the way: a wheel in the menu, and boxes between two levels.
class LuckTest : public CampaignPlay {
protected:
    static void GoOnUntil(ScreenType type) {
        while (!IsOpen(type)) {
            ASSERT_NO_FATAL_FAILURE(WinLevel());
            ASSERT_TRUE(WaitFor([type] { return IsOpen(type) || GoOn(); }, 60)) << "nothing leads on";
        }
        Play(1.5);
    }
};

TEST_F(LuckTest, WhoWinsSomeLevelsSpinsTheWheelAndOpensBoxes) {
    GoOnUntil(ScreenType::SpinRoulette);
    EXPECT_TRUE(Proposals().SpinRouletteController().IsFreeSpinAvailable());
    ASSERT_TRUE(WaitFor(&GoOn, 60)) << "the wheel leads on";
    EXPECT_FALSE(Proposals().SpinRouletteController().IsFreeSpinAvailable());

    Holdings expected;
    RouletteScreen::OnShouldRewardReceive.Add(
        [&expected](const RewardRef& reward) { expected = expected + Holdings::Of(reward); });
    GoOnUntil(ScreenType::Roulette);
    expected = Holdings::Now();
    ASSERT_TRUE(Press("Open"));
    Play(2);
    EXPECT_EQ(Holdings::Now(), expected);
    ASSERT_TRUE(Press("Watch"));
    WatchVideo(6);
    Play(2);
    EXPECT_EQ(Holdings::Now(), expected);
    Play(3);
    ASSERT_TRUE(Press("Next"));
    EXPECT_TRUE(WaitFor([] { return IsResultOpen(); }, 5));
    EXPECT_TRUE(WaitFor(&GoOn, 60)) << "nothing leads on";
}

}  // namespace
