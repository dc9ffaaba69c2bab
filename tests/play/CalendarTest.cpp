#include <gmock/gmock.h>

#include "CampaignPlay.h"
#include "OwnLevels.h"
#include "engine/base/Contains.h"
#include "game/ICommonStatisticsService.h"
#include "game/IProposalService.h"
#include "game/ITimeValidator.h"
#include "game/player/CurrencyType.h"
#include "levels/progress/LevelProgressObserver.h"
#include "liveops/aiming/BoltwingProposeController.h"
#include "liveops/board/MonopolyProposeController.h"
#include "liveops/league/LeagueProposeController.h"
#include "liveops/season/SeasonEventProposeController.h"
#include "presentation/utility/RandomExtentions.h"

using namespace Trazzle;

namespace {

using Things = std::vector<std::string>;

std::string Text(const Things& things) {
    std::string text;
    for (const std::string& thing : things) text += (text.empty() ? "" : " + ") + thing;
    return text;
}

// What the game opens by itself, by the screens that it uses.
constexpr std::pair<ScreenType, const char*> features[] = {
    {ScreenType::SpinRoulette, "wheel"},
    {ScreenType::Roulette, "boxes"},
    {ScreenType::ShopResult, "coin shelf"},
    {ScreenType::PremiumShopResult, "gem shelf"},
    {ScreenType::ForceMeter, "strength"},
    {ScreenType::Mansion, "mansion"},
    {ScreenType::SeasonEventPreview, "season"},
    {ScreenType::SeasonEventScreen, "season"},
    {ScreenType::Monopoly, "board"},
    {ScreenType::BoltwingPreview, "tour"},
    {ScreenType::BoltwingMap, "tour"},
    {ScreenType::LeagueApply, "league"},
    {ScreenType::LeagueLeaderBoard, "league"},
    {ScreenType::LeagueChange, "league"},
    {ScreenType::MultipleReward, "league"},
    {ScreenType::GoldenTicket, "golden ticket"},
    {ScreenType::BonusLevelPropose, "hunt"},
};

// A player who only wants to play: whatever opens by itself, he leaves.
class CalendarTest : public CampaignPlay {
protected:
    using CampaignPlay::Begin;

    // From a won level, or the start of the game, to the next level.
    static Things GoToNextLevel() {
        Things opened;
        const auto step = [&opened] {
            for (const auto& [screen, feature] : features) {
                const std::string last = opened.empty() ? "" : opened.back();
                const bool isPrize = screen == ScreenType::SpinRoulette && last == "season";
                if (IsOpen(screen) && last != feature && !isPrize) opened.push_back(feature);
            }
            return GoOn();
        };
        EXPECT_TRUE(WaitFor(step, 60)) << "nothing leads on";
        return opened;
    }
    static Things Running() {
        const IProposalService& events = Proposals();
        Things running;
        if (events.SeasonEventProposeController().IsActive()) running.push_back("season");
        if (events.LeagueProposeController().IsActive()) running.push_back("league");
        if (events.MonopolyProposeController().IsActive()) running.push_back("board");
        if (events.BoltwingProposeController().IsActive()) running.push_back("tour");
        return running;
    }
};

// Hunts make way for bonus levels and bosses, wherever the game has them.
class FirstLevelsTest : OwnLevels, public CalendarTest {};

TEST_F(FirstLevelsTest, BringOneThingAfterAnother) {
    std::string table;
    while (Statistics().LevelsFinishedCount() < 25) {
        ASSERT_NO_FATAL_FAILURE(WinLevel());
        const Things things = GoToNextLevel();
        if (!things.empty()) table += Engine::Format("{0}: {1}\n", Statistics().LevelsFinishedCount(), Text(things));
    }
    EXPECT_EQ(
        table,
        "2: wheel\n3: boxes\n7: season\n10: coin shelf\n12: hunt\n14: mansion\n17: boxes\n20: strength\n22: hunt\n"
        "24: coin shelf\n");
}

TEST_F(CalendarTest, WhatHasNotBegunTellsWhatItWaitsFor) {
    GameServices::Instance()->TimeValidator().SetAllowTimeCheating(true);  // the clock is moved by hand
    const IProposalService& events = Proposals();
    EXPECT_EQ(events.SeasonEventProposeController().TimeUi(), "AFTER LEVEL 7");
    EXPECT_EQ(events.LeagueProposeController().TimeUi(), "IN 3d") << "and a half";
    EXPECT_THAT(events.MonopolyProposeController().TimeUi(), testing::MatchesRegex("IN 35:59:..\nAFTER LEVEL 15"));
    Engine::Clock::SetUtcNow(Engine::Clock::UtcNow() + Engine::TimeSpan::FromDays(2));
    EXPECT_THAT(events.LeagueProposeController().TimeUi(), testing::MatchesRegex("IN 35:59:.."));
    EXPECT_EQ(events.MonopolyProposeController().TimeUi(), "AFTER LEVEL 15");
    Statistics().SetLevelsFinishedCount(GameMode::Draw, 15);
    events.MonopolyProposeController().AttemptStartProposal();
    for (int week = 0; week < 2; ++week) {
        Engine::Clock::SetUtcNow(Engine::Clock::UtcNow() + Engine::TimeSpan::FromDays(7));
        Play(0.1);
        EXPECT_TRUE(events.MonopolyProposeController().TimeUi().ends_with("AFTER LEVEL 30")) << "also while it rests";
    }
    EXPECT_EQ(events.MonopolyProposeController().TimeUi(), "AFTER LEVEL 30") << "the next one is as many levels away";
}

TEST_F(CalendarTest, AnEventBeginsWhenItsTileSays) {
    const LeagueProposeController& league = Proposals().LeagueProposeController();
    Statistics().SetLevelsFinishedCount(GameMode::Draw, 6);
    Ui::UiScreenManager::Instance()->HideAll(true);
    LevelsManager::Instance()->UnloadLevel();
    LevelsManager::Instance()->LoadScene(GameMode::Draw, GameMode::MenuScene);
    Ui::UiScreenManager::Instance()->ShowScreen(ScreenType::MainMenu);
    Engine::Clock::Advance(3.5 * 86400 - 10);
    Play(1);
    EXPECT_THAT(league.TimeUi(), testing::MatchesRegex("IN 00:00:0."));
    EXPECT_FALSE(league.IsActive());
    Play(10);
    EXPECT_TRUE(league.IsActive()) << "the menu must be left and entered again";
}

// Ten minutes each evening. Rests are reckoned when the game starts, so it starts anew each time.
struct Evening : CalendarTest {
    using CalendarTest::Begin;

    static void Spend(const std::string& folder) {
        Qe::GameTest::isSkipPlaqueAd = true;
        std::ofstream diary(folder + "/opened", std::ios::app);
        const auto goOn = [&diary] {
            if (const Things things = GoToNextLevel(); !things.empty()) diary << Text(things) << '\n';
        };
        goOn();
        for (const int goal = Statistics().LevelsFinishedCount() + 7; Statistics().LevelsFinishedCount() < goal;) {
            LevelProgressObserver::TriggerCurrencyCollect(CurrencyType::Skulls, 2);  // his place in the league changes
            LevelsManager::Instance()->CompleteLevel(LevelResult::Complete);
            Rest(0.5);
            goOn();
        }
        std::ofstream(folder + "/running", std::ios::app) << Text(Running()) << '\n';
    }
};

Things Lines(const std::string& file) {
    Things lines;
    std::ifstream text(file);
    for (std::string line; std::getline(text, line);) lines.push_back(line);
    return lines;
}

class MonthTest : public testing::Test {
protected:
    void PlayEvery(int days) {
        char pattern[] = "/tmp/trazzle-test-XXXXXX";
        const std::string folder = mkdtemp(pattern);
        RandomExtentions::Randomizer().Seed(1);  // the prizes that he draws decide what he is offered
        const Engine::DateTime first(2026, 5, 1, 19, 0, 0, Engine::DateTimeKind::Utc);
        for (int day = 0; day < 30; day += days) {
            int status = 0;
            waitpid(Evening::Begin(
                        folder, [&] { Evening::Spend(folder); }, first + Engine::TimeSpan::FromDays(day)),
                    &status, 0);
            EXPECT_EQ(status, 0) << day;
        }
        for (const std::string& things : Lines(folder + "/opened")) {
            if (!Engine::Contains(features, things)) features.push_back(things);
        }
        running = Lines(folder + "/running");
        std::filesystem::remove_all(folder);
    }

    Things features;  // in the order in which they were met, with a + between those that came at once
    Things running;   // on each evening
};

TEST_F(MonthTest, EachDayOneEventBeginsOrEnds) {
    PlayEvery(1);
    ASSERT_EQ(running.size(), 30u);
    EXPECT_THAT(features, testing::ElementsAre("wheel", "boxes", "season", "coin shelf", "hunt", "mansion", "board",
                                               "strength", "gem shelf", "league", "tour", "golden ticket"))
        << "never two at once";
    constexpr struct {
        const char* name;
        int first, days;
    } events[] = {{"season", 1, 5}, {"league", 5, 5}, {"board", 3, 4}, {"tour", 8, 4}};
    for (int day = 1; day <= 30; ++day) {
        Things expected;
        for (const auto& event : events) {
            if (day >= event.first && (day - event.first) % 8 < event.days) expected.push_back(event.name);
        }
        EXPECT_EQ(running[static_cast<size_t>(day) - 1], Text(expected)) << "day " << day;
    }
}

TEST_F(MonthTest, WhoWasAwayMeetsWhatHasBegunOneByOne) {
    PlayEvery(3);
    std::erase(features, "golden ticket");  // needs luck, too
    EXPECT_THAT(features, testing::UnorderedElementsAre("wheel", "boxes", "season", "coin shelf", "hunt", "mansion",
                                                        "board", "strength", "gem shelf", "league", "tour"));
}

}  // namespace
