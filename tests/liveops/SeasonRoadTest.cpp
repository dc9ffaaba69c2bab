#include "game/ICommonStatisticsService.h"
#include "game/IProposalService.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "liveops/season/SeasonEventProposeController.h"
#include "liveops/season/UiSeasonEventScreen.h"
#include "play/CampaignPlay.h"
#include "play/EarlyEvents.h"
#include "play/OwnLevels.h"

using namespace Trazzle;
using enum SeasonEventRewardType;

namespace {

// A season that begins while somebody plays.
class SeasonRoadTest : EarlyEvents, OwnLevels, public CampaignPlay {
protected:
    SeasonRoadTest() : OwnLevels({{"draw_001"}, {"draw_002"}}) {}

    static SeasonEventProposeController& Season() { return Proposals().SeasonEventProposeController(); }
    static UiSeasonEventScreen* Screen() {
        return Ui::UiScreenManager::Instance()->LoadedScreen<UiSeasonEventScreen>(ScreenType::SeasonEventScreen);
    }
};

TEST_F(SeasonRoadTest, ALevelThatReachedAStepLeadsToTheLadder) {
    Statistics().SetLevelsFinishedCount(GameMode::Draw, 4);
    Season().AttemptStartProposal();
    Season().MarkAllReachedRewardAnimated();
    Season().SetShouldShowPreviewScreen(false);
    ASSERT_NO_FATAL_FAILURE(WinLevel());
    ASSERT_TRUE(WaitFor([] { return Screen() != nullptr || GoOn(); }, 60));
    ASSERT_TRUE(Screen()) << "the next level has begun";
    EXPECT_EQ(Currencies().GetEarnedCurrency(CurrencyType::SeasonEventPoints), 3);
    EXPECT_TRUE(Screen()->IsRevealing());
    Film("road", 6, 0.5);
    ASSERT_TRUE(WaitFor([] { return !Screen()->IsRevealing(); }, 10));
    Play(1.5);
    EXPECT_TRUE(Season().CanClaimAnyReward(1, {Simple}));
    ASSERT_TRUE(Press("Close"));
    EXPECT_TRUE(WaitFor([] { return IsOpen(ScreenType::MainMenu) && !Screen(); }));
}

}  // namespace
