#include "KitScreenTest.h"
#include "engine/base/Clock.h"
#include "uikit/roulette/RouletteScreen.h"
#include "uikit/roulette/RouletteService.h"

using namespace Modules::UiKit;
using Engine::Clock;
using Engine::TimeSpan;

namespace {

class KitWheelTest : public KitScreenTest {
protected:
    KitWheelTest() {
        pool.SetPoolFromAbTest(
            {{"costumes", {RewardInfo("Knight"), RewardInfo("Chef"), RewardInfo("Pirate"), RewardInfo("Viking")}}});
        for (int i = 0; i < 8; ++i) settings->RouletteRewardContainers.emplace_back(i == 5 ? 1 : 0);
        settings->RouletteUpdateInterval = TimeSpan::FromHours(4);
        settings->GetRewardPoolListsSlot = [](int) { return std::vector<std::string>{"costumes"}; };
        settings->GetRewardForSlot = [](int slot) {
            return Coins(std::vector{50, 10, 30, 20, 1, 2, 3, 4}.at(size_t(slot)));
        };
        settings->GetCurrency = [this] { return money; };
        settings->OnRewardClaimed = Taking();
    }
    void Enter() {
        screen = &Show<RouletteScreen>(UiScreenType::Roulette, settings);
        Play(0.5);
    }
    void Leave() {
        FindButton(*screen, "Close").Click();
        Play(0.5);
    }
    // What lies on the wheel; what was won already stands in brackets.
    std::string Prizes() const {
        std::string prizes;
        for (const auto* element : screen->Owner().GetAllBelow<RouletteElement>(true)) {
            const auto& container = *element->RouletteRewardContainer();
            const std::string name =
                container.reward->Id.empty() ? std::to_string(container.reward->Amount) : container.reward->Id;
            prizes += (container.isActive ? name : "(" + name + ")") + " ";
        }
        return prizes;
    }

    std::shared_ptr<RouletteSettings> settings = std::make_shared<RouletteSettings>();
    Engine::Ref<RouletteScreen> screen;
};

}  // namespace

TEST_F(KitWheelTest, APressWinsOnceAndWhatWasWonStaysTaken) {
    Enter();
    EXPECT_EQ(Prizes(), "10 Knight 20 Chef 30 Pirate 50 Viking ");
    Engine::Button& free = FindButton(*screen, "Free");
    ASSERT_TRUE(free.Owner().IsActive());
    // The first place of the list can always be met, so the second one may take some turns.
    for (int turn = 0; !pool.IsReceived("Chef"); ++turn) {
        ASSERT_LT(turn, 40);
        RouletteService::SetIsFreeSpinAvailable(true);
        const size_t before = given.size();
        free.Click();
        free.Click();
        ASSERT_EQ(given.size(), before + 1) << "it is the player's before the wheel stands still";
        EXPECT_FALSE(RouletteService::IsFreeSpinAvailable());
        Play(5.5);
        ClosePopup();
        Play(1);
    }
    const char* afterwards = "10 Knight 20 (Chef) 30 Pirate 50 Viking ";
    EXPECT_EQ(Prizes(), afterwards);
    Leave();
    RouletteService::SetRouletteStartTime(Clock::Now() - TimeSpan::FromHours(9));
    RouletteService::SetIsFreeSpinAvailable(false);
    Enter();
    EXPECT_EQ(Prizes(), afterwards);
    EXPECT_TRUE(RouletteService::IsFreeSpinAvailable()) << "a new period has begun";
}

TEST_F(KitWheelTest, APrizeLeftByClosingDuringTheTurnIsNotLost) {
    Enter();
    FindButton(*screen, "Free").Click();
    Play(1);
    // This one was asked for before, and came late.
    screen->Owner().GetBelow<SingleRewardedVideoButton>(true)->OnRewardedVideoShow(AdActionResultType::Success);
    Leave();
    EXPECT_EQ(given.size(), 2u);
    Enter();
    EXPECT_FALSE(FindButton(*screen, "Free").Owner().IsActive());
    Play(8);
    EXPECT_EQ(given.size(), 2u);
}

TEST_F(KitWheelTest, WhatThePlayerHasGotElsewhereIsNotWonAgain) {
    Enter();
    Leave();
    pool.MarkAsReceived("Pirate");
    Enter();
    EXPECT_EQ(Prizes(), "10 Knight 20 Chef 30 (Pirate) 50 Viking ");
}

TEST_F(KitWheelTest, PeriodsKeepTheirTimeOfTheDay) {
    const struct {
        double hoursAgo;
        double hoursMoved;  // of the start
        bool isNew;
    } cases[] = {{3, 0, false}, {9, 8, true}, {-5, 0, false}, {8 * 24, 8 * 24, true}, {6.9 * 24, 164, true}};
    for (const auto& each : cases) {
        SCOPED_TRACE(each.hoursAgo);
        const Engine::DateTime start = Clock::Now() - TimeSpan::FromHours(each.hoursAgo);
        RouletteService::SetRouletteStartTime(start);
        RouletteService::SetIsFreeSpinAvailable(false);
        RouletteService::SetShouldUpdateRewards(false);
        RouletteService::UpdateTimerStartTime(TimeSpan::FromHours(4));
        EXPECT_NEAR((RouletteService::RouletteStartTime() - start).TotalHours(), each.hoursMoved, 0.01);
        EXPECT_EQ(RouletteService::IsFreeSpinAvailable(), each.isNew);
        EXPECT_EQ(RouletteService::ShouldUpdateRewards(), each.isNew);
    }
    EXPECT_FALSE(RouletteService::IsRouletteAvailable(PopupMessageSettings()));
}

TEST_F(KitWheelTest, WeightsAndTimes) {
    RouletteData data;
    EXPECT_THROW(data.GetRandomSpinReward({}), std::logic_error);
    RouletteRewards places;
    for (const int weight : {1, 1, 2, 0}) places.push_back(std::make_shared<RouletteRewardContainer>(weight));
    std::map<RouletteRewardContainer*, int> halts;
    for (int i = 0; i < 5000; ++i) ++halts[data.GetRandomSpinReward(places).get()];
    const int expected[] = {2000, 1000, 2000, 0};  // the first one has a chance more
    for (size_t i = 0; i < places.size(); ++i) EXPECT_NEAR(halts[places[i].get()], expected[i], 250);

    const std::pair<double, const char*> times[] = {
        {3723, "01:02:03"}, {-5, "00:00:00"}, {30 * 3600, "30:00:00"}, {0.4, "00:00:00"}};
    for (const auto& [seconds, text] : times)
        EXPECT_EQ(RouletteUtil::ToTotalHHMMSS(TimeSpan::FromSeconds(seconds), "{0:D2}:{1:D2}:{2:D2}"), text);
}
