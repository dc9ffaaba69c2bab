#include <gmock/gmock.h>

#include <csignal>
#include <map>

#include "core/store/CustomPlayerPrefs.h"
#include "engine/render/Mesh.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "game/ICommonStatisticsService.h"
#include "game/IProposalService.h"
#include "game/ITimeValidator.h"
#include "game/Shortcuts.h"
#include "game/content/CommonMechanicAvailability.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "liveops/UiLiveOpsPropose.h"
#include "liveops/board/MonopolyProposeController.h"
#include "liveops/board/MonopolySettings.h"
#include "liveops/board/MonopolyVisualSettings.h"
#include "liveops/board/RewardDataMergeHelper.h"
#include "liveops/board/UiMonopolyScreen.h"
#include "meta/Holdings.h"
#include "play/EarlyEvents.h"
#include "screens/RoadTest.h"
#include "services/advertising/editor/AdvertisingEditorCanvas.h"

using namespace Trazzle;
using Modules::General::CustomPlayerPrefs;
using enum ScreenType;

namespace {

constexpr CurrencyType currencies[] = {CurrencyType::Simple, CurrencyType::Premium, CurrencyType::MansionHammers,
                                       CurrencyType::RollBones};
using Purse = std::map<CurrencyType, float>;

Purse Balances() {
    Purse purse;
    for (const CurrencyType type : currencies) purse[type] = Currencies().GetEarnedCurrency(type);
    return purse;
}

MonopolyProposeController& Board() { return Proposals().MonopolyProposeController(); }

void Add(Purse& purse, const RewardRef& reward) {
    if (const auto* currency = dynamic_cast<const CurrencyReward*>(reward.get()))
        purse[currency->currencyType] += currency->value;
}

// What an event has paid after so many moves, besides its looks.
Purse Earned(int moves) {
    Purse purse;
    const Rewards cells = Board().Settings().GetCommonShowRewardPack();
    for (int i = 1; i <= moves; ++i) Add(purse, cells[static_cast<size_t>(i) % cells.size()]);
    const std::vector<bool> collected = Board().CollectedLapsReward(moves);
    const Rewards laps = Board().GeneratedLiveOpsReward();
    for (size_t i = 0; i < laps.size(); ++i) {
        if (collected[i]) Add(purse, laps[i]);
    }
    return purse;
}

Purse operator+(Purse sum, const Purse& other) {
    for (const auto& [type, value] : other) sum[type] += value;
    return sum;
}

class BoardTest : EarlyEvents, public RoadTest {
protected:
    void SetUp() override {
        RoadTest::SetUp();
        SwitchEventsOff("MonopolyProposeController");
    }
    static UiMonopolyScreen& Screen() {
        return *Ui::UiScreenManager::Instance()->LoadedScreen<UiMonopolyScreen>(Monopoly);
    }
    static void OpenMenu() {
        Statistics().SetLevelsFinishedCount(GameMode::Draw, 12);
        Ui::UiScreenManager::Instance()->HideAll(true);
        LevelsManager::Instance()->UnloadLevel();
        LevelsManager::Instance()->LoadScene(GameMode::Draw, GameMode::MenuScene);
        Ui::UiScreenManager::Instance()->ShowScreen(MainMenu);
        Play(0.6);
    }
    static bool IsReady() { return IsOpen(Monopoly) && Engine::EventSystem::Current(); }
    static void OpenBoard() {
        Statistics().SetLevelsFinishedCount(GameMode::Draw, 12);
        Board().AttemptStartProposal();
        Board().Propose();
        Board().MarkForceProposed();
        ASSERT_TRUE(WaitFor(&BoardTest::IsReady, 5));
        Play(1);
    }
    static void MoveTo(int moves) { CustomPlayerPrefs::SetInt("monopoly_live_ops_desk_counter", moves); }
    static void Roll() { Press(Monopoly, "Stand/Buttons/Roll"); }
    static bool WaitForRest() {
        return WaitFor([] { return !IsOpen(Monopoly) || !Screen().IsMovementActive(); }, 15);
    }
};

TEST_F(BoardTest, TheMenuLeadsToIt) {
    OpenMenu();
    FilmInEveryWindow("board_menu");
    ASSERT_TRUE(WaitFor([] { return IsOpen(Monopoly); }, 6)) << "the menu shows the way once";
    ASSERT_TRUE(WaitFor(&BoardTest::IsReady, 5));
    Play(1);
    EXPECT_EQ(Music(), "menu") << "it plays on";
    FilmInEveryWindow("board");
    Press(Monopoly, "Stand/Back");
    ASSERT_TRUE(WaitFor([] { return IsOpen(MainMenu) && !IsOpen(Monopoly); }, 5));
    Play(1);
    Film("board_menu_after", 1, 0);
    Press(MainMenu, "Combined/Board");
    EXPECT_TRUE(WaitFor(&BoardTest::IsReady, 5));
}

TEST_F(BoardTest, AThrowPaysOneDiceAndGivesWhatWasPassed) {
    OpenBoard();
    Purse expected = Balances();
    EXPECT_EQ(expected[CurrencyType::RollBones], 10) << "for the first event";
    Roll();
    Film("board_throw", 24, 0.15);
    ASSERT_TRUE(WaitForRest());
    const int moves = Board().MonopolyLiveOpsDeskCounter();
    EXPECT_GE(moves, 1);
    EXPECT_LE(moves, 6);
    expected[CurrencyType::RollBones] -= 1;
    EXPECT_EQ(Balances(), expected + Earned(moves));
    Film("board_rest", 1, 0);

    const Engine::Mesh dice(Engine::Mesh::Kind::Dice);
    for (int number = 1; number <= 6; ++number) {
        const auto turn = Engine::Quaternion::Euler(Board().VisualSettings().FindDiceNumbersRotation(number));
        const auto isSeen = [turn](const Engine::Mesh::Face& face) {
            return face.tone == Engine::Mesh::Tone::Mark && (turn * face.corners[0]).z < -3.9f;
        };
        EXPECT_EQ(std::ranges::count_if(dice.Faces(), isSeen), number) << "the dice shows something else";
    }
}

TEST_F(BoardTest, LapsAndTheirRewards) {
    const struct {
        int moves;
        std::vector<bool> collected;
    } cases[] = {{0, {false, false, false}}, {31, {false, false, false}}, {32, {true, false, false}},
                 {64, {true, true, false}},  {111, {true, true, false}},  {112, {true, true, true}},
                 {500, {true, true, true}}};
    for (const auto& each : cases) EXPECT_EQ(Board().CollectedLapsReward(each.moves), each.collected) << each.moves;

    MonopolySettings& settings = Board().Settings();
    const ShooterSkinType inOrder[] = {ShooterSkinType::Postman, ShooterSkinType::Racer};
    for (int event = 1; event <= 2; ++event) {
        const Rewards rewards = settings.GetRandomLapReward(event);
        ASSERT_EQ(rewards.size(), 3u);
        EXPECT_EQ(dynamic_cast<ShooterSkinReward&>(*rewards[2]).skinType, inOrder[event - 1]);
        rewards[2]->Open();
    }
    for (int event = 3; event <= 4; ++event) {
        const RewardRef look = settings.GetRandomLapReward(event)[2];
        EXPECT_TRUE(look->IsAvailableForRewardPack()) << "one that the player does not have";
        look->Open();
    }
    EXPECT_EQ(dynamic_cast<CurrencyReward&>(*settings.GetRandomLapReward(5)[2]).value, 100) << "all looks are his";
}

TEST_F(BoardTest, ALapRewardIsTickedWhileItIsClaimed) {
    const auto* blueprint = Engine::Assets::Load<Engine::Node>("screens/board_lap");
    auto& tile = *Engine::Instantiate(*blueprint).Get<MonopolyLapsElement>();
    const auto isTicked = [&tick = *tile.Owner().Find("Tick")] { return tick.IsActive() && tick.LocalScale().x > 0; };
    tile.SetupReward(std::make_shared<CurrencyReward>(CurrencyType::Premium, 5.0f));
    tile.SetClaimed(true, false);
    Play(0.1);
    tile.SetClaimed(false, true);
    Play(1);
    EXPECT_FALSE(isTicked());
    tile.SetClaimed(false, false);
    Play(0.1);
    tile.SetClaimed(true, true);
    Play(1);
    EXPECT_TRUE(isTicked());
}

TEST_F(BoardTest, MergesOneCurrencyIntoOneReward) {
    RewardDataMergeHelper merger;
    const auto coins = std::make_shared<CurrencyReward>(CurrencyType::Simple, 10);
    EXPECT_TRUE(merger.TryMergeReward(coins));
    EXPECT_TRUE(merger.TryMergeReward(coins));
    EXPECT_TRUE(merger.TryMergeReward(std::make_shared<CurrencyReward>(CurrencyType::Premium, 2)));
    EXPECT_FALSE(merger.TryMergeReward(std::make_shared<ShooterSkinReward>(ShooterSkinType::Postman)));
    EXPECT_FALSE(merger.TryMergeReward(nullptr));
    std::string paid;
    const auto note = [&paid](const RewardRef& reward) { paid += reward->RewardText() + " "; };
    merger.ApplyMergedReward(note);
    merger.ApplyMergedReward(note);
    EXPECT_EQ(paid, "Simple_currency_20 Premium_currency_2 ");
    EXPECT_EQ(coins->value, 10);
    merger.TryMergeReward(coins);
    merger.Deinitialize();
    merger.ApplyMergedReward(note);
    EXPECT_EQ(paid, "Simple_currency_20 Premium_currency_2 ");
}

TEST_F(BoardTest, WhoLeavesInTheMiddleOfAThrowFindsEverythingPaidAndNothingLocked) {
    std::string events;
    RollEvents::OnRollsStarted.Add([&events] { events += "started "; });
    RollEvents::OnRollsFinished.Add([&events] { events += "finished "; });
    for (const double seconds : {0.1, 1.0, 1.9, 2.3, 3.0}) {
        SCOPED_TRACE(seconds);
        OpenBoard();
        Purse before = Balances();
        const int start = Board().MonopolyLiveOpsDeskCounter();
        before[CurrencyType::RollBones] -= 1;
        Roll();
        Play(seconds);
        Ui::UiScreenManager::Instance()->HideAll(true);
        const int end = Board().MonopolyLiveOpsDeskCounter();
        EXPECT_GT(end, start);
        EXPECT_EQ(Balances() + Earned(start), before + Earned(end));
        EXPECT_TRUE(Engine::EventSystem::Current());
        EXPECT_EQ(std::exchange(events, {}), "started finished ");
        Play(2);
        EXPECT_EQ(Board().MonopolyLiveOpsDeskCounter(), end);
    }
}

TEST_F(BoardTest, BuysDiceForGemsAndVideos) {
    OpenBoard();
    Currencies().TryRemoveCurrency(CurrencyType::RollBones, 9);
    Currencies().AddCurrency(CurrencyType::Premium, 100);
    MoveTo(5);
    Roll();
    ASSERT_TRUE(WaitForRest());
    Play(1);
    Film("board_shop", 1, 0);
    EXPECT_FALSE(FindNode(Monopoly, "Stand/Buttons/Roll").IsActive());
    const float gems = Currencies().GetEarnedCurrency(CurrencyType::Premium);
    Press(Monopoly, "Stand/Buttons/Shop/Buy");
    Press(Monopoly, "Stand/Buttons/Shop/Buy");
    Play(1);
    EXPECT_EQ(Currencies().GetEarnedCurrency(CurrencyType::Premium), gems - 90);
    EXPECT_EQ(Currencies().GetEarnedCurrency(CurrencyType::RollBones), 3);
    EXPECT_TRUE(FindNode(Monopoly, "Stand/Buttons/Roll").IsActive());
    EXPECT_FALSE(FindNode(Monopoly, "Stand/Buttons/Shop/Buy").IsActive());
}

TEST_F(BoardTest, AVideoGivesADice) {
    Qe::GameTest::isAdSimulated = true;
    OpenBoard();
    Currencies().TryRemoveCurrency(CurrencyType::RollBones, 10);
    Screen().RefreshButtonsUi();
    Play(0.2);
    Press(Monopoly, "Stand/Buttons/Shop/Video/Watch");
    Play(6);
    EXPECT_EQ(Currencies().GetEarnedCurrency(CurrencyType::RollBones), 0);
    Engine::Scene::Find<Modules::Advertising::AdvertisingEditorCanvas>()->Owner().GetBelow<Engine::Button>()->Click();
    Play(1);
    EXPECT_EQ(Currencies().GetEarnedCurrency(CurrencyType::RollBones), 1);
    EXPECT_TRUE(FindNode(Monopoly, "Stand/Buttons/Roll").IsActive());
    Roll();
    EXPECT_TRUE(Screen().IsMovementActive());
    ASSERT_TRUE(WaitForRest());
    Play(1);
    Film("board_no_video", 1, 0);
}

TEST_F(BoardTest, WhoIsThereWhenItsTimeIsOverPlaysOn) {
    GameServices::Instance()->TimeValidator().SetAllowTimeCheating(true);
    OpenBoard();
    Engine::Clock::SetUtcNow(Engine::Clock::UtcNow() + Engine::TimeSpan::FromSeconds(4 * 24 * 3600));
    Play(0.2);
    EXPECT_FALSE(Board().IsActive());
    EXPECT_FALSE(Board().IsLiveOpsReloading());
    Roll();
    ASSERT_TRUE(WaitForRest());
    EXPECT_GT(Board().MonopolyLiveOpsDeskCounter(), 0);
    Press(Monopoly, "Stand/Back");
    ASSERT_TRUE(WaitFor([] { return IsOpen(MainMenu) && !IsOpen(Monopoly); }, 5));
    EXPECT_TRUE(Board().IsLiveOpsReloading());
    EXPECT_FALSE(Board().IsActive());
}

TEST_F(BoardTest, EveryMenuHasAPlaceForIt) {
    Statistics().SetLevelsFinishedCount(GameMode::Draw, 12);
    Board().AttemptStartProposal();
    Board().MarkForceProposed();
    const struct {
        const char* key;
        const char* layout;
    } menus[] = {{"ua_main_menu_with_scroll_liveops", "Scroll"},
                 {"ua_main_menu_without_scroll_liveops", "Plain"},
                 {"ua_main_menu_combined_collection", "Combined"}};
    for (const auto& [key, layout] : menus) {
        SCOPED_TRACE(layout);
        for (const auto& menu : menus) CommonMechanicAvailability(menu.key).ChangeMechanicAvailability(menu.key == key);
        OpenMenu();
        Film(Engine::Format("board_{0}", layout), 1, 0);
        std::vector<UiLiveOpsPropose*> shown = FindNode(MainMenu, layout).GetAllBelow<UiLiveOpsPropose>();
        std::erase_if(shown, [](const auto* button) { return !button->ShouldShowProposalRoot(); });
        ASSERT_EQ(shown.size(), 1u);
        shown[0]->Get<Engine::Button>()->Click();
        ASSERT_TRUE(WaitFor(&BoardTest::IsReady, 5));
        Press(Monopoly, "Stand/Back");
        ASSERT_TRUE(WaitFor([] { return IsOpen(MainMenu) && !IsOpen(Monopoly); }, 5));
    }
}

TEST_F(BoardTest, RollsByItselfUntilItIsSwitchedOff) {
    OpenBoard();
    int rolls = 0;
    RollEvents::OnRollsStarted.Add([&rolls] { ++rolls; });
    Press(Monopoly, "Stand/Buttons/Auto");
    EXPECT_TRUE(Board().IsAutoRollEnabled());
    Roll();
    ASSERT_TRUE(WaitFor([&rolls] { return rolls == 2; }, 15));
    Press(Monopoly, "Stand/Buttons/Auto");
    ASSERT_TRUE(WaitForRest());
    Play(3);
    EXPECT_EQ(rolls, 2);
    const int moves = Board().MonopolyLiveOpsDeskCounter();
    EXPECT_LT(Engine::Scene::FindAll<MonopolyCurrencyAnnouncer>().size(), static_cast<size_t>(moves))
        << "faded signs are put away";
    Roll();
    EXPECT_EQ(rolls, 3) << "by hand again";
}

// Only the rewards of the laps are lost with their record.
TEST_F(BoardTest, GoesOnWithoutTheRecordOfItsRewards) {
    OpenBoard();
    Ui::UiScreenManager::Instance()->HideAll(true);
    CustomPlayerPrefs::SetString("last_monopoly_reward", "[7]");
    MoveTo(31);
    OpenBoard();
    Roll();
    ASSERT_TRUE(WaitForRest());
    EXPECT_GE(Board().CompletedLaps(), 2);
    Press(Monopoly, "Stand/Back");
    EXPECT_TRUE(WaitFor([] { return IsOpen(MainMenu) && !IsOpen(Monopoly); }, 5));
}

// Two fingers at the same time.
TEST_F(BoardTest, BearsTwoPressesAtOnce) {
    const struct {
        const char *first, *second;
        bool isThrown;
    } cases[] = {{"Stand/Buttons/Roll", "Stand/Buttons/Roll", true},
                 {"Stand/Buttons/Roll", "Stand/Back", true},
                 {"Stand/Back", "Stand/Buttons/Roll", false},
                 {"Stand/Back", "Stand/Back", false}};
    for (const auto& [first, second, isThrown] : cases) {
        SCOPED_TRACE(Engine::Format("{0} and {1}", first, second));
        OpenBoard();
        const int start = Board().MonopolyLiveOpsDeskCounter();
        Purse expected = Balances();
        Find(Monopoly, first).Click();
        Find(Monopoly, second).Click();
        Play(1);
        EXPECT_EQ(IsOpen(Monopoly), isThrown);
        ASSERT_TRUE(WaitForRest());
        Play(1);
        EXPECT_TRUE(Engine::EventSystem::Current());
        const int end = Board().MonopolyLiveOpsDeskCounter();
        EXPECT_EQ(end > start, isThrown);
        expected[CurrencyType::RollBones] -= isThrown;
        EXPECT_EQ(Balances() + Earned(start), expected + Earned(end));
        Ui::UiScreenManager::Instance()->HideAll(true);
    }
}

TEST_F(BoardTest, AFingerShowsTheButtonToWhoeverWaits) {
    OpenBoard();
    Ui::UiScreenManager::Instance()->ShowScreen(Settings);
    Play(10);
    EXPECT_FALSE(IsOpen(TutorialFinger)) << "he reads something else";
    Ui::UiScreenManager::Instance()->HideScreen(Settings);
    EXPECT_TRUE(WaitFor([] { return IsOpen(TutorialFinger); }, 10));
    Play(0.5);
    Film("board_finger", 2, 0.4);
    const float dice = Currencies().GetEarnedCurrency(CurrencyType::RollBones);
    Roll();
    Play(0.2);
    EXPECT_EQ(Currencies().GetEarnedCurrency(CurrencyType::RollBones), dice - 1);
    EXPECT_FALSE(IsOpen(TutorialFinger));
}

TEST_F(BoardTest, ALapRewardFliesToTheBalance) {
    OpenBoard();
    MoveTo(31);
    Screen().SetDeskReward(Board().Settings().GetCommonShowRewardPack());
    Purse expected = Balances();
    Roll();
    Play(1.7);
    Film("board_lap", 16, 0.15);
    ASSERT_TRUE(WaitForRest());
    Play(1);
    const int moves = Board().MonopolyLiveOpsDeskCounter();
    ASSERT_GE(moves, 32);
    expected[CurrencyType::RollBones] -= 1;
    EXPECT_EQ(Balances() + Earned(31), expected + Earned(moves));
}

TEST_F(BoardTest, TheLastLapEndsTheEvent) {
    OpenBoard();
    Ui::UiScreenManager::Instance()->HideAll(true);
    MoveTo(111);
    OpenBoard();
    Film("board_last_lap", 1, 0);
    EXPECT_TRUE(Board().IsActive());
    Roll();
    ASSERT_TRUE(WaitFor([] { return IsOpen(SpinReward) && Engine::EventSystem::Current(); }, 10));
    Play(1.5);
    Film("board_prize", 1, 0);
    EXPECT_FALSE(Board().IsActive());
    EXPECT_FALSE(Board().IsLiveOpsReloading()) << "the rest begins when the player has left";
    Press(SpinReward, "Body/Single/Apply");
    ASSERT_TRUE(WaitFor([] { return IsOpen(MainMenu) && !IsOpen(Monopoly); }, 10));
    EXPECT_TRUE(Board().IsLiveOpsReloading());
    EXPECT_TRUE(Board().IsCurrentLiveOpsTaskCompleted());
    Play(1);
    Film("board_menu_rest", 1, 0);
}

// Two weeks: the player throws all he has each day, and sometimes leaves in the middle of it.
TEST_F(BoardTest, TwoWeeksOfEvents) {
    GameServices::Instance()->TimeValidator().SetAllowTimeCheating(true);
    Statistics().SetLevelsFinishedCount(GameMode::Draw, 12);
    Board().AttemptStartProposal();
    Purse expected = Balances();
    int looks = Holdings::Now().looks;
    int settled = 0, events = Board().ShowsCount(), completed = 0;
    RollEvents::OnRollsStarted.Add([&expected] { expected[CurrencyType::RollBones] -= 1; });
    const auto settle = [&] {
        const int now = Board().MonopolyLiveOpsDeskCounter();
        expected = expected + Earned(now);
        for (const auto& [type, value] : Earned(settled)) expected[type] -= value;
        settled = now;
    };
    for (int day = 0; day < 14; ++day) {
        SCOPED_TRACE(day);
        if (Board().ShowsCount() > events) {
            events = Board().ShowsCount();
            settled = 0;
        }
        Currencies().AddCurrency(CurrencyType::RollBones, 12);
        expected[CurrencyType::RollBones] += 12;
        if (Board().IsActive()) {
            Board().SetIsAutoRollEnabled(true);
            OpenBoard();
            Roll();
            WaitFor([] { return IsOpen(SpinReward) || !IsOpen(Monopoly) || !Screen().IsMovementActive(); },
                    day % 3 == 1 ? 20 : 200);
            Ui::UiScreenManager::Instance()->HideAll(true);
            if (Board().IsGoalReached()) {
                ++completed;
                looks += Board().GeneratedLiveOpsReward().back()->Type() == RewardType::ShooterSkin;
            }
            settle();
        }
        EXPECT_EQ(Balances(), expected);
        EXPECT_EQ(Holdings::Now().looks, looks);
        Engine::Clock::SetUtcNow(Engine::Clock::UtcNow() + Engine::TimeSpan::FromSeconds(24 * 3600));
        Play(0.2);
        Board().AttemptStartProposal();
    }
    EXPECT_GE(events, 3);
    EXPECT_GE(completed, 1);
}

// He closes the game on the board, after its event has ended.
struct Leaver : BoardTest {
    using BoardTest::Begin;
    static void StayTooLong() {
        OpenBoard();
        Frames(1, 4 * 86400);
        Play(0.2);
        _exit(IsOpen(Monopoly) && !Board().IsActive() && !Board().IsLiveOpsReloading() ? 0 : 10);
    }
    static void ComeBack() { _exit(!Board().IsActive() && Board().IsLiveOpsReloading() ? 0 : 11); }
};

TEST(ClosedBoardTest, RestsBeforeTheNextEvent) {
    const EarlyEvents early;
    char pattern[] = "/tmp/trazzle-test-XXXXXX";
    const std::string folder = mkdtemp(pattern);
    const Engine::DateTime evening(2026, 5, 1, 20, 0, 0, Engine::DateTimeKind::Utc);
    int status = 0;
    waitpid(Leaver::Begin(folder, &Leaver::StayTooLong, evening), &status, 0);
    EXPECT_EQ(WEXITSTATUS(status), 0);
    waitpid(Leaver::Begin(folder, &Leaver::ComeBack, evening + Engine::TimeSpan::FromDays(4.01)), &status, 0);
    EXPECT_EQ(WEXITSTATUS(status), 0);
    std::filesystem::remove_all(folder);
}

// The game dies in the middle of a throw.
struct Thrower : BoardTest {
    using BoardTest::Begin;
    static void Throw(double seconds) {
        OpenBoard();
        Roll();
        Play(seconds);
        ::kill(getpid(), SIGKILL);
    }
    static void Check() {
        const int moves = Board().MonopolyLiveOpsDeskCounter();
        Purse expected = Earned(moves);
        expected[CurrencyType::RollBones] += 9;
        expected[CurrencyType::Simple] += 100;  // with which everybody begins
        const Purse owned = Balances();
        for (const CurrencyType type : currencies) {
            if (owned.at(type) != expected[type]) _exit(10);
        }
        _exit(moves > 0 ? 0 : 11);
    }
};

TEST(BoardKillsTest, WhatWasThrownIsPaidAtTheNextStart) {
    const EarlyEvents early;
    for (const double seconds : {0.1, 1.0, 2.0, 2.3, 2.8, 5.0}) {
        SCOPED_TRACE(seconds);
        char pattern[] = "/tmp/trazzle-test-XXXXXX";
        const std::string folder = mkdtemp(pattern);
        int status = 0;
        waitpid(Thrower::Begin(folder, [seconds] { Thrower::Throw(seconds); }), &status, 0);
        EXPECT_TRUE(WIFSIGNALED(status));
        for (int start = 0; start < 2; ++start) {
            waitpid(Thrower::Begin(folder, [] { Thrower::Check(); }), &status, 0);
            EXPECT_EQ(WEXITSTATUS(status), 0);
        }
        std::filesystem::remove_all(folder);
    }
}

}  // namespace
