#include "engine/ui/EventSystem.h"
#include "game/ICommonStatisticsService.h"
#include "game/IProposalService.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "liveops/season/HappyHoursSeasonEventProposeController.h"
#include "liveops/season/SeasonEventProposeController.h"
#include "play/CampaignPlay.h"
#include "play/EarlyEvents.h"

using namespace Trazzle;

namespace {

// Levels that are played while there is a season.
class SeasonLevelTest : EarlyEvents, public CampaignPlay {
protected:
    static SeasonEventProposeController& Season() { return Proposals().SeasonEventProposeController(); }
    static void Begin() {
        Statistics().SetLevelsFinishedCount(GameMode::Draw, 4);
        Season().AttemptStartProposal();
        Season().MarkForceProposed();
        Season().MarkAllReachedRewardAnimated();
        Statistics().SetLevelsFinishedCount(GameMode::Draw, 0);  // no offers yet
    }
};

TEST_F(SeasonLevelTest, HappyHoursDoubleWhatItBrings) {
    Begin();
    Frames(1, 2.5 * 86400);
    Frames(80);
    auto& happyHours = Proposals().HappyHoursSeasonEventProposeController();
    ASSERT_TRUE(happyHours.IsActive());
    happyHours.MarkForceProposed();
    LevelsManager::Instance()->UnloadLevel();
    LevelsManager::Instance()->LoadLevel(GameMode::Draw, 0);
    LevelsManager::Instance()->PlayLevel();
    ASSERT_NO_FATAL_FAILURE(WinLevel());
    ASSERT_TRUE(WaitFor(&IsResultOpen));
    Film("season_happy_result", 6, 0.4);
    ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::SeasonEventScreen) || GoOn(); }, 20));
    EXPECT_EQ(Currencies().GetEarnedCurrency(CurrencyType::SeasonEventPoints), 6);
}

}  // namespace
