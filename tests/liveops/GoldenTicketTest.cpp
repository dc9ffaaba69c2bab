#include "core/store/CustomPlayerPrefs.h"
#include "game/GameServices.h"
#include "game/ICommonStatisticsService.h"
#include "game/IProposalService.h"
#include "game/ITimeValidator.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "liveops/season/GoldenTicketOffer.h"
#include "liveops/season/SeasonEventProposeController.h"
#include "play/EarlyEvents.h"
#include "screens/RoadTest.h"

using namespace Trazzle;
using enum SeasonEventRewardType;

namespace {

// A player who has claimed enough of the first season for its ticket.
class GoldenTicketTest : EarlyEvents, public RoadTest {
protected:
    void SetUp() override {
        RoadTest::SetUp();
        Qe::GameTest::isSkipVideoAd = true;
        GameServices::Instance()->TimeValidator().SetAllowTimeCheating(true);  // the clock is moved by hand
        SwitchEventsOff("SeasonEventProposeController");
        Statistics().SetLevelsFinishedCount(GameMode::Draw, 5);
        Season().AttemptStartProposal();
        Season().SetShouldShowPreviewScreen(false);
        Season().MarkForceProposed();
        Currencies().AddCurrency(CurrencyType::SeasonEventPoints, 14);
        Claim(0);
        Claim(1);
        EXPECT_FALSE(Offer().IsActive());
        Claim(2);
    }
    static SeasonEventProposeController& Season() { return Proposals().SeasonEventProposeController(); }
    static GoldenTicketOffer& Offer() { return *Proposals().GetOffer<GoldenTicketOffer>(); }
    static void Claim(int place) { Season().MarkRewardReceived(Simple, place); }
    static void OpenMenu() {
        Modules::General::CustomPlayerPrefs::SetBool("was_spin_propose_tutorial_shown", true);
        Ui::UiScreenManager::Instance()->HideAll(true);
        LevelsManager::Instance()->UnloadLevel();
        LevelsManager::Instance()->OpenMenu();
    }
    static void OpenTicket() {
        Offer().MarkForceProposed();
        OpenMenu();
        Play(2);
        Film("ticket_menu", 1, 0);
        Press(ScreenType::MainMenu, "Combined/Ticket/Root/Button");
        ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::GoldenTicket); }));
        Play(1);
        Film("ticket", 1, 0);
    }
    static void Pass(double hours) {
        Engine::Clock::SetUtcNow(Engine::Clock::UtcNow() + Engine::TimeSpan::FromHours(hours));
        Frames(2);
    }
};

TEST_F(GoldenTicketTest, LiftsTheSeasonByOneStepForAVideo) {
    ASSERT_TRUE(Offer().IsActive());
    OpenTicket();
    const int level = Season().LevelReachIndex();
    Press(ScreenType::GoldenTicket, "Body/Card/Buttons/Video");
    ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::SeasonEventScreen); }));
    EXPECT_EQ(Season().LevelReachIndex(), level + 1);
    EXPECT_EQ(Currencies().GetEarnedCurrency(CurrencyType::SeasonEventPoints),
              Season().LevelMinMaxPoints(level).second);
    EXPECT_FALSE(Offer().IsActive()) << "it is used up";
    Play(2);
    Film("ticket_season", 1, 0);
}

TEST_F(GoldenTicketTest, TheMenuIsNoDarkerBehindOneThatOpensByItself) {
    OpenMenu();
    ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::GoldenTicket); }));
    Play(1);
    EXPECT_FALSE(FindNode(ScreenType::MainMenu, "Fade").IsActive());
}

TEST_F(GoldenTicketTest, PaysForAVideoDuringWhichItsTimeEnds) {
    Qe::GameTest::isSkipVideoAd = false;
    Pass(11.9);
    OpenTicket();
    const int level = Season().LevelReachIndex();
    Press(ScreenType::GoldenTicket, "Body/Card/Buttons/Video");
    Play(1);
    Pass(0.2);
    EXPECT_FALSE(Offer().IsActive());
    EXPECT_TRUE(WaitFor([] { return IsOpen(ScreenType::SeasonEventScreen); }, 6));
    EXPECT_EQ(Season().LevelReachIndex(), level + 1);
}

TEST_F(GoldenTicketTest, HangsForItsTimeAndTwiceInASeason) {
    Pass(11.9);
    EXPECT_TRUE(Offer().IsActive());
    Pass(0.2);
    EXPECT_FALSE(Offer().IsActive());
    Pass(24);
    EXPECT_TRUE(Offer().IsActive()) << "also when less than a day of the season is left later on";
    Pass(11.9);
    EXPECT_TRUE(Offer().IsActive());
    Offer().Use();
    Pass(25);
    EXPECT_FALSE(Offer().IsActive());
}

TEST_F(GoldenTicketTest, DoesNotBeginAgainWhileItHangs) {
    const Engine::DateTime end = Offer().NextRunOfferDateTime();
    Currencies().AddCurrency(CurrencyType::SeasonEventPoints, 900);
    Pass(1);
    Claim(3);
    EXPECT_EQ(Offer().NextRunOfferDateTime(), end);
    EXPECT_EQ(Offer().ShowsCount(), 1);
}

TEST_F(GoldenTicketTest, IsNotThereWhereNoStepIsLeft) {
    Currencies().AddCurrency(CurrencyType::SeasonEventPoints, 900);
    EXPECT_EQ(Season().PointsToNextLevel(), 0);
    EXPECT_FALSE(Offer().IsActive());
}

}  // namespace
