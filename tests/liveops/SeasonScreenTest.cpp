#include "game/ICommonStatisticsService.h"
#include "game/IProposalService.h"
#include "game/Shortcuts.h"
#include "game/player/PlayerCurrencyData.h"
#include "liveops/season/SeasonEventProposeController.h"
#include "liveops/season/UiSeasonEventScreen.h"
#include "screens/RoadTest.h"

using namespace Trazzle;
using enum SeasonEventRewardType;
using Element = UiSeasonEventRewardElement;

namespace {

// The ladder of a season, as a player sees and touches it.
class SeasonScreenTest : public RoadTest {
protected:
    void SetUp() override {
        RoadTest::SetUp();
        Statistics().SetLevelsFinishedCount(GameMode::Draw, 4);
        Season().AttemptStartProposal();
    }
    static SeasonEventProposeController& Season() { return Proposals().SeasonEventProposeController(); }
    static void Earn(float points) { Currencies().AddCurrency(CurrencyType::SeasonEventPoints, points); }
    static UiSeasonEventScreen& Screen() {
        return *Ui::UiScreenManager::Instance()->LoadedScreen<UiSeasonEventScreen>(ScreenType::SeasonEventScreen);
    }
    static void Open() {
        Season().Propose();
        ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::SeasonEventScreen); }));
        Play(1);
    }
};

TEST_F(SeasonScreenTest, Look) {
    Open();
    Film("fresh", 8, 0.5);
}

TEST_F(SeasonScreenTest, LookMiddle) {
    Season().MarkAllReachedRewardAnimated();
    Earn(20);
    Open();
    Film("middle", 10, 0.5);
}

}  // namespace
