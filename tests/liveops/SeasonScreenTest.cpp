#include <gmock/gmock.h>

#include "engine/storage/ContentReader.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/ScrollRect.h"
#include "game/ICommonStatisticsService.h"
#include "game/IProposalService.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "liveops/season/SeasonEventProposeController.h"
#include "liveops/season/UiSeasonEventBar.h"
#include "liveops/season/UiSeasonEventScreen.h"
#include "meta/rewards/Rewards.h"
#include "play/EarlyEvents.h"
#include "presentation/effects/EffectHandler.h"
#include "screens/RoadTest.h"

using namespace Trazzle;
using enum SeasonEventRewardType;
using CellState = SeasonEventRewardState;

namespace {

constexpr int levels = 10;

// The ladder of a season, as a player sees and touches it.
class SeasonScreenTest : EarlyEvents, public RoadTest {
protected:
    void SetUp() override {
        RoadTest::SetUp();
        Statistics().SetLevelsFinishedCount(GameMode::Draw, 4);
    }
    // Seasons are numbered from 0, and each tells its story.
    static void Begin(int number = 0) {
        Season().SetShowsCount(number);
        Season().AttemptStartProposal();
    }
    static SeasonEventProposeController& Season() { return Proposals().SeasonEventProposeController(); }
    static float Balance(CurrencyType type) { return Currencies().GetEarnedCurrency(type); }
    static void Earn(float points) { Currencies().AddCurrency(CurrencyType::SeasonEventPoints, points); }
    // As if the player had seen all of it before.
    static void Climb(float points, bool isClaimed) {
        Earn(points);
        Season().MarkAllReachedRewardAnimated();
        Season().SetPointsCountOnPreviousShow(points);
        for (int i = 0; isClaimed && i <= Season().LevelReachIndex(points) && i < levels; ++i) {
            Season().MarkRewardReceived(Simple, i);
            Season().MarkRewardReceived(Pass, i);
        }
    }

    static UiSeasonEventScreen& Screen() {
        return *Ui::UiScreenManager::Instance()->LoadedScreen<UiSeasonEventScreen>(ScreenType::SeasonEventScreen);
    }
    static void Open() {
        Season().Propose();
        ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::SeasonEventScreen) && Engine::EventSystem::Current(); }));
        Play(0.5);
    }
    static int TrailsCount() {
        const std::vector<Effects::EffectHandler*> effects = Engine::Scene::FindAll<Effects::EffectHandler>();
        return static_cast<int>(std::ranges::count_if(effects, [](const auto* effect) {
            return effect->Owner().IsActive() && effect->Name().find("SeasonPassRewardTrail") != std::string::npos;
        }));
    }
    static bool WaitUntilOpened() {
        return WaitFor([] { return !Screen().IsRevealing(); }, 20);
    }
    static UiSeasonEventRewardElement& Cell(SeasonEventRewardType type, int place) {
        for (UiSeasonEventRewardElement* element : Screen().GetAllUiElements()) {
            if (element->SeasonEventRewardType() == type && element->LocalIndex() == place) return *element;
        }
        throw std::out_of_range("no such cell");
    }
    static std::vector<CellState> States(SeasonEventRewardType type) {
        std::vector<CellState> states;
        for (UiSeasonEventRewardElement* element : Screen().GetAllUiElements()) {
            if (element->SeasonEventRewardType() == type) states.push_back(element->CurrentState());
        }
        return states;
    }
    static void Touch(const UiSeasonEventRewardElement& cell) { Touch(cell.ButtonRectTransform()); }
    static void Touch(const Engine::RectTransform& box) {
        const Engine::Vector2 place = Engine::Canvas::Of(box.Owner())->WorldToScreen(box.WorldRect().Center());
        Engine::Input::FeedTouch(0, Engine::TouchPhase::Began, place);
        Frames(1);
        Engine::Input::FeedTouch(0, Engine::TouchPhase::Ended, place);
        Frames(1);
    }
    static bool IsBackInMenu() {
        return WaitFor([] { return IsOpen(ScreenType::MainMenu) && !IsOpen(ScreenType::SeasonEventScreen); }) &&
               WaitFor([] { return Engine::EventSystem::Current() != nullptr; });
    }
};

TEST_F(SeasonScreenTest, TheFirstRewardsAreALesson) {
    Begin();
    Open();
    EXPECT_TRUE(WaitUntilOpened());
    Play(1);
    Film("lesson", 3, 0.5);
    EXPECT_THAT(States(Simple), testing::Contains(CellState::ReadyToClaim).Times(1));
    EXPECT_THAT(States(Pass), testing::Contains(CellState::ReadyToClaim).Times(1));
    Press(ScreenType::SeasonEventScreen, "Body/Close");
    Play(1);
    EXPECT_TRUE(IsOpen(ScreenType::SeasonEventScreen)) << "the darkness lies above all but the two";

    const float coins = Balance(CurrencyType::Simple);
    Touch(Cell(Simple, 0));
    EXPECT_EQ(Balance(CurrencyType::Simple), coins + 100) << "it counts before it is seen";
    Film("claimed", 5, 0.2);
    Touch(Cell(Simple, 0));
    Play(1);
    EXPECT_EQ(Balance(CurrencyType::Simple), coins + 100) << "and only once";
    Touch(Cell(Pass, 0));
    Play(1);
    EXPECT_EQ(Cell(Pass, 0).CurrentState(), CellState::Claimed);
    Press(ScreenType::SeasonEventScreen, "Body/Close");
    EXPECT_TRUE(IsBackInMenu());
}

// They begin before the screen has its place above the others.
TEST_F(SeasonScreenTest, GoldenCellsShineAboveTheScreen) {
    Begin(1);
    Open();
    const auto shines = Cell(Pass, 1).Owner().GetAllBelow<Engine::ParticleSystem>();
    EXPECT_FALSE(shines.empty());
    for (const auto* shine : shines)
        EXPECT_GT(shine->SortingOrder(), Screen().Get<Engine::Canvas>()->SortingOrder()) << shine->Owner().Name();
}

TEST_F(SeasonScreenTest, AGoldenCellShinesWheneverItComesIntoView) {
    Begin(1);
    Open();
    Play(12);
    UiSeasonEventRewardElement& cell = Cell(Pass, 6);
    cell.SetInView(true);
    EXPECT_FALSE(cell.Owner().GetAllBelow<Engine::ParticleSystem>().empty());
}

TEST_F(SeasonScreenTest, ACellGivesItsSparklesBack) {
    Begin(1);
    Open();
    UiSeasonEventRewardElement& cell = Cell(Pass, 5);
    Engine::ContentReader::Read("cell", R"({"idleEffects": [{"idleEffectName": "FxGUIDone"}]})", cell);
    const auto isSparkling = [] {
        const std::vector<Effects::EffectHandler*> effects = Engine::Scene::FindAll<Effects::EffectHandler>();
        return std::ranges::any_of(effects, [](const auto* effect) { return effect->Name() == "FxGUIDone"; });
    };
    cell.SetState(CellState::NotReached, true);
    EXPECT_TRUE(isSparkling());
    cell.Deinitialize();
    EXPECT_FALSE(isSparkling());
}

TEST_F(SeasonScreenTest, OneLevelOrSeveralOpenBeforeThePlayer) {
    Begin(1);
    Climb(3, false);
    const std::pair<float, int> gains[] = {{9, 2}, {27, 5}};
    for (const auto& [points, reached] : gains) {
        SCOPED_TRACE(reached);
        Earn(points);
        Open();
        EXPECT_TRUE(Screen().IsRevealing());
        EXPECT_EQ(Cell(Simple, reached).CurrentState(), CellState::NotReached);
        Film(Engine::Format("reveal{0}", reached), 10, 0.4);
        EXPECT_TRUE(WaitUntilOpened());
        Play(3);
        Film(Engine::Format("opened{0}", reached), 1, 0);
        for (int i = 0; i < levels; ++i)
            EXPECT_EQ(Cell(Simple, i).CurrentState() == CellState::NotReached, i > reached) << i;
        EXPECT_FALSE(Season().ShouldAnimateReward(reached, Simple)) << "next time it is open at once";
        Press(ScreenType::SeasonEventScreen, "Body/Close");
        ASSERT_TRUE(IsBackInMenu());
    }
}

TEST_F(SeasonScreenTest, WhatHasToWaitSaysSo) {
    Begin();
    Climb(12, false);
    Open();
    Touch(Cell(Simple, 2));
    Film("wait", 4, 0.3);
    EXPECT_EQ(Cell(Simple, 2).CurrentState(), CellState::ReachedCanNotClaim);
    for (int i = 0; i < 6; ++i) {
        Press(ScreenType::SeasonEventScreen, "Body/Collect");
        Play(1.5);
        if (IsOpen(ScreenType::SpinReward)) Press(ScreenType::SpinReward, "Body/Single/Apply");
        Play(0.5);
    }
    Film("collected", 1, 0);
    EXPECT_FALSE(Season().CanClaimAnyReward(Season().LevelReachIndex()));
}

// The bar reports its end twice at the end of the ladder.
TEST_F(SeasonScreenTest, TheMainRewardIsFollowedByTheBonus) {
    Begin(3);
    Climb(85, true);
    Earn(9);
    Open();
    int mostTrails = 0;
    EXPECT_TRUE(WaitFor([&mostTrails] {
        mostTrails = std::max(mostTrails, TrailsCount());
        return !Screen().IsRevealing();
    }));
    EXPECT_EQ(mostTrails, 1) << "both reports of the bar open it";
    Play(2);
    Film("main", 1, 0);
    ASSERT_EQ(Cell(Main, 0).CurrentState(), CellState::ReadyToClaim);
    Touch(Cell(Main, 0));
    Film("won", 5, 0.4);
    EXPECT_TRUE(Season().IsRewardClaimed(Main, 0));
    Press(ScreenType::SpinReward, "Body/Single/Apply");
    Play(2);
    Film("after", 2, 0.5);
    EXPECT_TRUE(Cell(Bonus, 0).Owner().IsActive());
    Earn(42);
    Screen().RefreshBar();
    Press(ScreenType::SeasonEventScreen, "Body/Close");
    ASSERT_TRUE(IsBackInMenu());
    Open();
    ASSERT_TRUE(WaitUntilOpened());
    Play(2);
    Film("bonus", 1, 0);
    EXPECT_EQ(Cell(Bonus, 0).CurrentState(), CellState::ReadyToClaim);
    Touch(Cell(Bonus, 0));
    ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::ForceMeter); }, 5));
    Film("meter", 2, 1);
    EXPECT_LT(Balance(CurrencyType::SeasonEventPoints), 132) << "the lap can be won again";
    for (int strike = 0; strike < 12 && !IsOpen(ScreenType::SeasonEventScreen); ++strike) {
        if (IsOpen(ScreenType::ForceMeter)) Press(ScreenType::ForceMeter, "Hit");
        Play(3);
    }
    EXPECT_TRUE(IsOpen(ScreenType::SeasonEventScreen)) << "the game leads back to the ladder";
}

TEST_F(SeasonScreenTest, WhoLeavesInTheMiddleFindsAllAgain) {
    for (const double moment : {0.0, 0.4, 0.8, 1.2, 1.6, 2.0, 2.4}) {
        SCOPED_TRACE(moment);
        Begin();
        Earn(3);
        Open();
        Play(moment);
        Ui::UiScreenManager::Instance()->HideAll(true);
        Play(0.5);
        EXPECT_TRUE(Engine::EventSystem::Current()) << "nobody holds the lock";
        EXPECT_TRUE(Season().CanClaimAnyReward(Season().LevelReachIndex()));
    }
    Open();
    ASSERT_TRUE(WaitUntilOpened());
    Play(2);
    EXPECT_TRUE(Cell(Simple, 0).CurrentState() == CellState::ReadyToClaim);
}

TEST_F(SeasonScreenTest, TheLadderMovesOnlyToWhatIsTaken) {
    Begin();
    Climb(90, false);
    Open();
    const Engine::RectTransform& view =
        Engine::RectTransform::Of(FindNode(ScreenType::SeasonEventScreen, "Body/Frame/View"));
    const auto isInView = [&view](const UiSeasonEventRewardElement& cell) {
        return view.WorldRect().Contains(cell.Owner().Position().XY());
    };
    Play(2);
    Film("top", 1, 0);
    EXPECT_TRUE(isInView(Cell(Main, 0))) << "all levels are reached";
    ASSERT_FALSE(isInView(Cell(Pass, 0)));
    Press(ScreenType::SeasonEventScreen, "Body/Collect");
    Play(1);
    Film("taken", 1, 0);
    EXPECT_TRUE(isInView(Cell(Pass, 0)));
    EXPECT_EQ(Cell(Pass, 0).CurrentState(), CellState::Claimed);
    Press(ScreenType::SeasonEventScreen, "Body/Close");
    EXPECT_TRUE(IsBackInMenu()) << "nobody holds the lock";
}

// The line moves on while the ladder is on its way to an older reward, and wants to be seen, too.
TEST_F(SeasonScreenTest, WhoCollectsWhileLevelsOpenGetsHisReward) {
    for (const double moment : {0.2, 0.6, 1.0}) {
        SCOPED_TRACE(moment);
        Begin();
        Climb(45, false);
        Earn(18);
        Open();
        Play(moment);
        Press(ScreenType::SeasonEventScreen, "Body/Collect");
        Play(6);
        EXPECT_TRUE(Season().IsRewardClaimed(Pass, 0));
        Press(ScreenType::SeasonEventScreen, "Body/Close");
        ASSERT_TRUE(IsBackInMenu()) << "nobody holds the lock";
        Frames(1, 3 * 86400);
        Frames(1, 2 * 86400);
    }
}

// A game that is a reward and was closed before its first prize can be claimed again; a played one cannot.
TEST_F(SeasonScreenTest, AGameThatWasNotPlayedIsNotLost) {
    Begin();
    Climb(60, false);
    for (int i = 0; i < 3; ++i) Season().MarkRewardReceived(Pass, i);
    Open();
    ASSERT_EQ(Cell(Pass, 3).RewardData()->Type(), RewardType::SpinRouletteWaipon);
    for (const bool isPlayed : {false, true}) {
        Cell(Pass, 3).Claim();
        ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::SpinRoulette) && Engine::EventSystem::Current(); }, 5));
        Film("wheel", 1, 0);
        EXPECT_TRUE(Season().IsRewardClaimed(Pass, 3));
        if (isPlayed) Press(ScreenType::SpinRoulette, "Stand/Buttons/Free");
        Play(isPlayed ? 7 : 0);
        Ui::UiScreenManager::Instance()->HideAll(true);
        Open();
        EXPECT_EQ(Cell(Pass, 3).CurrentState(), isPlayed ? CellState::Claimed : CellState::ReadyToClaim);
    }
}

TEST_F(SeasonScreenTest, ItsPetIsHeardOnceWhoeverStays) {
    Begin();
    Open();
    const auto isHeard = [] {
        return std::ranges::any_of(Engine::Scene::FindAll<Engine::AudioSource>(), [](const Engine::AudioSource* each) {
            return each->Group() == Engine::AudioGroup::Ingame && each->IsPlaying();
        });
    };
    ASSERT_TRUE(WaitFor(isHeard));
    Play(5);
    for (int i = 0; i < 200; ++i, Play(0.1)) ASSERT_FALSE(isHeard()) << i;
}

TEST_F(SeasonScreenTest, TheMusicOfAGameEndsWithIt) {
    Begin();
    Climb(60, false);
    for (int i = 0; i < 3; ++i) Season().MarkRewardReceived(Pass, i);
    Open();
    Cell(Pass, 3).Claim();
    ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::SpinRoulette) && Engine::EventSystem::Current(); }, 5));
    EXPECT_NE(Music(), "menu");
    Press(ScreenType::SpinRoulette, "Stand/Buttons/Free");
    WaitFor([] { return IsOpen(ScreenType::SpinReward) || IsOpen(ScreenType::SeasonEventScreen); }, 15);
    Play(2);
    if (IsOpen(ScreenType::SpinReward)) Press(ScreenType::SpinReward, "Body/Single/Apply");
    ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::SeasonEventScreen); }, 5));
    EXPECT_EQ(Music(), "menu");
}

TEST_F(SeasonScreenTest, ASeasonThatEndsLeadsToTheMenu) {
    Begin();
    Climb(12, true);
    Open();
    Frames(1, Season().TimeLeftLiveOps().TotalSeconds() + 5);
    EXPECT_TRUE(IsBackInMenu());
}

}  // namespace
