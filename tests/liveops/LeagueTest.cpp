#include <gmock/gmock.h>

#include <algorithm>
#include <set>

#include "game/GameServices.h"
#include "game/ICommonStatisticsService.h"
#include "game/IProposalService.h"
#include "game/ITimeValidator.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "levels/flow/Level.h"
#include "levels/progress/LevelProgressObserver.h"
#include "liveops/league/HappyHoursLeagueProposeController.h"
#include "liveops/league/LeagueProposeController.h"
#include "liveops/league/LeagueRewardSettings.h"
#include "meta/rewards/Rewards.h"
#include "play/EarlyEvents.h"
#include "screens/RoadTest.h"

using namespace Trazzle;

namespace {

// A player who has seen enough levels for the league.
class LeagueTest : EarlyEvents, public RoadTest {
protected:
    void SetUp() override {
        RoadTest::SetUp();
        GameServices::Instance()->TimeValidator().SetAllowTimeCheating(true);  // the clock is moved by hand
        Statistics().SetLevelsFinishedCount(GameMode::Draw, 40);
        League().AttemptStartProposal();
        ASSERT_TRUE(League().IsActive());
    }
    static LeagueProposeController& League() { return Proposals().LeagueProposeController(); }
    static LeagueLeaderBoard& Board() { return League().LeaderBoard(); }
    static void Wait(double hours) {
        Engine::Clock::SetUtcNow(Engine::Clock::UtcNow() + Engine::TimeSpan::FromHours(hours));
        Frames(2);
    }
    // The first rivals get these, the others none.
    static void SetSkulls(const std::vector<float>& rivals, float own) {
        for (LeaderBoardItem* item : Board().Items()) item->Reset();
        for (size_t i = 0; i < rivals.size(); ++i) Board().Items()[i]->AddSkulls(rivals[i]);
        Board().PlayerData().AddSkulls(own);
        Board().UpdateLeaderList();
    }
    // So many rivals are better.
    static void SetPlace(int place) { SetSkulls(std::vector<float>(static_cast<size_t>(place), 90), 50); }
    static void OpenMenu() {
        Ui::UiScreenManager::Instance()->HideAll(true);
        LevelsManager::Instance()->UnloadLevel();
        LevelsManager::Instance()->LoadScene(GameMode::Draw, GameMode::MenuScene);
        Ui::UiScreenManager::Instance()->ShowScreen(ScreenType::MainMenu);
        Play(1);
    }
    static void WinLevel(float skulls, LevelResult result = LevelResult::Complete) {
        Ui::UiScreenManager::Instance()->HideAll(true);
        LevelsManager::Instance()->UnloadLevel();
        LevelsManager::Instance()->LoadLevel(GameMode::Draw, 0);
        LevelsManager::Instance()->PlayLevel();
        ASSERT_TRUE(WaitFor([] { return State() == LevelState::Playing; }));
        LevelProgressObserver::TriggerCurrencyCollect(CurrencyType::Skulls, skulls);
        LevelProgressObserver::TriggerLevelStateChanged(result);
        LevelsManager::Instance()->Level().FinishPlayLevel();
    }
};

TEST_F(LeagueTest, RanksBySkullsAndPutsThePlayerBelowHisEquals) {
    const struct {
        std::vector<float> rivals;
        float own;
        int place;
    } cases[] = {{{40, 25, 25}, 25, 3}, {{40, 25}, 41, 0}, {{41, 40}, 40, 2}, {{41}, 40, 1}, {{}, 0, 20}};
    for (const auto& [rivals, own, place] : cases) {
        SetSkulls(rivals, own);
        EXPECT_EQ(Board().CurrentPlayerPosition(), place);
        EXPECT_EQ(League().IsCurrentLiveOpsTaskCompleted(), place == 0);
    }
    EXPECT_EQ(Board().GetPosition("nobody"), LeagueLeaderBoard::NoPosition);
}

// From the first to the last league, without a name that the board before had.
TEST_F(LeagueTest, EveryEventHasNewRivals) {
    const BotSettings& rivals = Board().BotController().Settings();
    std::set<std::string> before;
    for (const LeagueType league : {LeagueType::Wooden, LeagueType::Bronze, LeagueType::Silver, LeagueType::Gold}) {
        SCOPED_TRACE(Engine::NameOf(league));
        League().LeagueReachController().SetupNewLeague(league);
        Board().StartNewBoard();
        EXPECT_EQ(Board().LeagueType(), league);
        ASSERT_EQ(Board().Items().size(), 21u);
        std::set<std::string> names = before, ids;
        int active = 0;
        for (const LeaderBoardItem* item : Board().Items()) {
            EXPECT_TRUE(ids.insert(item->Id()).second) << item->Id();
            if (item->ItemType() != LeaderBordItemType::Bot) continue;
            EXPECT_FALSE(item->NickName().empty());
            EXPECT_TRUE(names.insert(item->NickName()).second) << item->NickName();
            EXPECT_NE(item->SkinType(), ShooterSkinType::None);
            EXPECT_GE(item->SkullsCount(), rivals.GetStartSkullMin(league));
            EXPECT_LT(item->SkullsCount(), rivals.GetStartSkullMax(league));
            active += item->IsActive();
        }
        EXPECT_EQ(active, 8) << "who plays with the player";
        before.clear();
        for (const LeaderBoardItem* item : Board().Items()) before.insert(item->NickName());
        before.erase(Board().PlayerData().NickName());
    }
}

TEST_F(LeagueTest, RivalsPlayWhileThePlayerDoes) {
    const auto sum = [] {
        float skulls = 0;
        for (const LeaderBoardItem* item : Board().Items()) skulls += item->SkullsCount();
        return skulls;
    };
    SetPlace(10);
    const float before = sum();
    for (int minute = 0; minute < 5; ++minute) {
        Frames(600, 0.1);
        League().AddSkulls(4);
    }
    EXPECT_GT(sum(), before + 30) << "they have gained, too";
    EXPECT_EQ(Board().PlayerData().SkullsCount(), 70);
    EXPECT_EQ(League().SkullsCountCollectOnLastLevel(), 4);
    EXPECT_NEAR(Board().BotController().ReceivedScorePerTime(), 4, 0.2) << "of the player, in a minute";
}

TEST_F(LeagueTest, ALevelPaysItsSkullsOnce) {
    const auto earned = [](float skulls, LevelResult result) {
        const float before = Board().PlayerData().SkullsCount();
        WinLevel(skulls, result);
        return Board().PlayerData().SkullsCount() - before;
    };
    EXPECT_EQ(earned(7.9f, LevelResult::Complete), 7);
    EXPECT_EQ(earned(0.9f, LevelResult::Complete), 0);
    EXPECT_EQ(earned(5, LevelResult::Lose), 0);
    EXPECT_EQ(earned(5, LevelResult::ResultSkip), 5);
    Wait(50);
    const auto& happyHours = Proposals().HappyHoursLeagueProposeController();
    ASSERT_TRUE(WaitFor([&happyHours] { return happyHours.IsActive(); }, 70));
    EXPECT_EQ(earned(7.9f, LevelResult::Complete), 7) << "nobody has told him of the happy hours";
    Proposals().HappyHoursLeagueProposeController().MarkForceProposed();
    EXPECT_EQ(earned(7.9f, LevelResult::Complete), 15);
    Wait(30);
    ASSERT_FALSE(League().IsActive());
    EXPECT_EQ(earned(5, LevelResult::Complete), 0) << "a reward waits";
}

TEST_F(LeagueTest, EveryPlaceHasItsReward) {
    const auto text = [](int place, LeagueType league) {
        const auto reward = League().RewardController().GetLeagueRewardPreviewData(place, league);
        if (!reward) return std::string("-");
        return reward->ChestType() != ChestType::None ? Engine::NameOf(reward->ChestType())
                                                      : reward->AmountLabel() + Engine::NameOf(reward->CurrencyType());
    };
    const struct {
        LeagueType league;
        const char* rewards;
    } cases[] = {{LeagueType::Wooden, "Blue Green Green Wooden Wooden 200Simple 200Simple - "},
                 {LeagueType::Bronze, "Violet Blue Blue Green Green 300Simple 300Simple - "},
                 {LeagueType::Silver, "Gold Violet Violet Green Green 400Simple 400Simple - "},
                 {LeagueType::Gold, "Epic Red Red Blue Blue 500Simple 500Simple - "}};
    for (const auto& [league, rewards] : cases) {
        std::string all;
        for (const int place : {0, 1, 2, 3, 9, 10, 20, 21}) all += text(place, league) + " ";
        EXPECT_EQ(all, rewards);
    }

    LeagueRewardSettings settings;
    const auto add = [&settings](LeagueType league, int end) {
        settings.LeagueRewards().emplace_back().leagueType = league;
        settings.LeagueRewards().back().leaderBoardEndPosition = end;
    };
    add(LeagueType::Silver, 4);
    add(LeagueType::Gold, 2);
    add(LeagueType::Gold, 0);
    settings.SortCollection();
    std::string ranges;
    for (const LeagueRewardData& reward : settings.LeagueRewards()) {
        ranges += Engine::Format("{0} {1}-{2} ", reward.leagueType, reward.leaderBoardBeginPosition,
                                 reward.leaderBoardEndPosition);
    }
    EXPECT_EQ(ranges, "Gold 0-0 Gold 1-2 Silver 0-4 ");
}

// The event ends during a level; the next one waits until the player has been in the menu.
TEST_F(LeagueTest, ThePlaceThatWasEarnedIsPaid) {
    const struct {
        int place;
        LeagueType reached;
        float coins;
    } cases[] = {{10, LeagueType::Wooden, 200}, {5, LeagueType::Wooden, 300}, {4, LeagueType::Bronze, 300},
                 {0, LeagueType::Silver, 800},  {2, LeagueType::Gold, 800},   {0, LeagueType::Gold, 2500}};
    for (const auto& [place, reached, coins] : cases) {
        SCOPED_TRACE(place);
        const std::string id = League().CurrentLiveOpsId();
        Ui::UiScreenManager::Instance()->HideAll(true);
        SetPlace(place);
        Wait(73);
        ASSERT_FALSE(League().IsActive());
        EXPECT_EQ(Board().CurrentPlayerPosition(), place);
        EXPECT_FALSE(League().IsSkullsCollectAvailable());
        const float before = Currencies().GetEarnedCurrency(CurrencyType::Simple);
        OpenMenu();
        EXPECT_EQ(Currencies().GetEarnedCurrency(CurrencyType::Simple), before + coins);
        EXPECT_TRUE(IsOpen(ScreenType::MultipleReward));
        EXPECT_EQ(Board().PlayerData().SkullsCount(), 0);
        EXPECT_FALSE(League().RewardClaimController().CanClaimReward());
        EXPECT_EQ(League().LeagueReachController().ReachedLeague(), reached);
        OpenMenu();
        EXPECT_EQ(Currencies().GetEarnedCurrency(CurrencyType::Simple), before + coins) << "once";
        Wait(47);
        ASSERT_TRUE(League().IsActive());
        EXPECT_NE(League().CurrentLiveOpsId(), id);
        EXPECT_EQ(Board().LeagueType(), reached);
    }
}

TEST_F(LeagueTest, ItsRewardWaitsForWhatThePlayerHasJustOpened) {
    League().MarkForceProposed();
    SwitchEventsOff("LeagueProposeController");
    SetPlace(10);
    OpenMenu();
    Wait(73);
    ASSERT_FALSE(League().IsActive());
    Ui::UiScreenManager::Instance()->ShowScreen(ScreenType::Settings);
    Play(2);
    EXPECT_FALSE(IsOpen(ScreenType::MultipleReward));
    Ui::UiScreenManager::Instance()->HideScreen(ScreenType::Settings);
    EXPECT_TRUE(WaitFor([] { return IsOpen(ScreenType::MultipleReward); }));
}

TEST_F(LeagueTest, TwoEventsAreBothPaid) {
    Wait(73);
    Wait(47);
    Wait(73);
    ASSERT_EQ(League().ShowsCount(), 2);
    Rewards rewards;
    ChestType chest = ChestType::None;
    EXPECT_TRUE(League().RewardClaimController().TryClaimReward(rewards, chest));
    EXPECT_TRUE(League().RewardClaimController().TryClaimReward(rewards, chest));
    EXPECT_FALSE(League().RewardClaimController().TryClaimReward(rewards, chest));
    EXPECT_TRUE(rewards.empty());
}

}  // namespace
