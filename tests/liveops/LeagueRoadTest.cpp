#include "engine/text/Localization.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/InputField.h"
#include "game/GameServices.h"
#include "game/ICommonStatisticsService.h"
#include "game/IProposalService.h"
#include "game/ITimeValidator.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerLiveOpsLeagueData.h"
#include "game/player/PlayerStatisticService.h"
#include "liveops/league/HappyHoursLeagueProposeController.h"
#include "liveops/league/LeagueProposeController.h"
#include "meta/rewards/MultipleRewardScreen.h"
#include "play/EarlyEvents.h"
#include "screens/RoadTest.h"

using namespace Trazzle;
using enum ScreenType;

namespace {

// From the menu into the league and back, by touch.
class LeagueRoadTest : EarlyEvents, public RoadTest {
protected:
    void SetUp() override {
        RoadTest::SetUp();
        SwitchEventsOff("LeagueProposeController");
        Statistics().SetLevelsFinishedCount(GameMode::Draw, 40);
        OpenMenu();
        ASSERT_TRUE(League().IsActive()) << "the menu has begun it";
    }
    static LeagueProposeController& League() { return Proposals().LeagueProposeController(); }
    static std::string Name() { return League().LeaderBoard().PlayerData().NickName(); }
    static void OpenMenu() {
        Ui::UiScreenManager::Instance()->HideAll(true);
        LevelsManager::Instance()->UnloadLevel();
        LevelsManager::Instance()->LoadScene(GameMode::Draw, GameMode::MenuScene);
        Ui::UiScreenManager::Instance()->ShowScreen(MainMenu);
        ASSERT_TRUE(WaitFor([] { return IsOpen(MainMenu); }));
        Play(0.5);
    }
    static void Type(const std::string& text) {
        auto& field = *FindNode(LeagueApply, "Body/Poster/Name").Get<Engine::InputField>();
        field.SetText(text);
        field.OnSubmitted.Raise(text);
    }
};

TEST_F(LeagueRoadTest, AsksANewcomerForHisName) {
    ASSERT_TRUE(WaitFor([] { return IsOpen(LeagueApply); }, 10)) << "the menu leads there by itself, once";
    Play(1);
    EXPECT_EQ(Name(), "Me");
    FilmInEveryWindow("league_apply");
    Type(" \u3000\u00A0\u202F");
    EXPECT_EQ(Name(), "");
    EXPECT_FALSE(FindNode(LeagueApply, "Body/Open").IsActive());
    Press(LeagueApply, "Body/Closed");
    Film("league_no_name", 4, 0.1);
    EXPECT_TRUE(IsOpen(LeagueApply));
    Type(" <b>Bo</b> ");
    Film("league_name", 1, 0);
    EXPECT_EQ(Name(), "<b>Bo</b>");
    auto& field = *FindNode(LeagueApply, "Body/Poster/Name").Get<Engine::InputField>();
    Touch(field.Owner());
    field.SetText("");
    Press(LeagueApply, "Body/Open");
    Play(1);
    Film("league_wiped_out", 1, 0);
    EXPECT_TRUE(IsOpen(LeagueApply)) << "he reads why";
    EXPECT_EQ(field.Text(), " <b>Bo</b> ");
    EXPECT_NE(FindNode(LeagueApply, "Body/Poster/Error").Get<Engine::UiText>()->Text(), "");
    field.SetText("Bo");
    Press(LeagueApply, "Body/Open");
    ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::LeagueLeaderBoard); }));
    EXPECT_EQ(Name(), "Bo") << "typed, without the return key";
    Play(1);
    Press(ScreenType::LeagueLeaderBoard, "Stand/Back");
    ASSERT_TRUE(WaitFor([] { return IsOpen(MainMenu) && !IsOpen(ScreenType::LeagueLeaderBoard); }));
    Play(1);
    Press(MainMenu, "Combined/League/Root/Sign/Arm");
    EXPECT_TRUE(WaitFor([] { return IsOpen(ScreenType::LeagueLeaderBoard); })) << "he has a name";
}

TEST_F(LeagueRoadTest, TellsOfTheLastLevelOnce) {
    League().MarkForceProposed();
    const auto shown = [] {
        OpenMenu();
        const Engine::Node& sign = FindNode(MainMenu, "Combined/League/Root/Sign");
        Play(0.7);
        return sign.Find("Announcer")->Get<Engine::CanvasGroup>()->Alpha() > 0
                   ? sign.Find("Announcer/Count")->Get<Engine::UiText>()->Text()
                   : "";
    };
    EXPECT_EQ(shown(), "");
    League().AddSkulls(14);
    EXPECT_EQ(shown(), "+14");
    Film("menu_earned", 4, 0.4);
    EXPECT_EQ(shown(), "");
    GameServices::Instance()->TimeValidator().SetAllowTimeCheating(true);
    Engine::Clock::SetUtcNow(Engine::Clock::UtcNow() + Engine::TimeSpan::FromHours(50));
    ASSERT_TRUE(WaitFor([] { return Proposals().HappyHoursLeagueProposeController().IsActive(); }, 70));
    Proposals().HappyHoursLeagueProposeController().MarkForceProposed();
    OpenMenu();
    Play(1);
    FilmInEveryWindow("menu_sign");
    for (const char* layout : {"ua_main_menu_with_scroll_liveops", "ua_main_menu_without_scroll_liveops"}) {
        CommonMechanicAvailability(layout).ChangeMechanicAvailability(true);
        OpenMenu();
        Play(1);
        Film(layout, 1, 0);
        CommonMechanicAvailability(layout).ChangeMechanicAvailability(false);
    }
}

TEST_F(LeagueRoadTest, PaysInTheMenuAndRests) {
    League().MarkForceProposed();
    GameServices::Instance()->TimeValidator().SetAllowTimeCheating(true);
    GameServices::Instance()->PlayerStatisticService().PlayerLiveOpsLeagueData().SetLeagueType(LeagueType::Silver);
    OpenMenu();
    const Engine::Node& look = FindNode(MainMenu, "Combined/League/Root/Sign/Arm/Look");
    EXPECT_EQ(look.Find("Active/Icon")->Get<Engine::UiImage>()->Picture()->Name(), "crest_silver") << "his own league";
    Engine::Clock::SetUtcNow(Engine::Clock::UtcNow() + Engine::TimeSpan::FromHours(73));
    ASSERT_TRUE(WaitFor([] { return IsOpen(MultipleReward); })) << "it ends while the menu is open";
    Play(1.5);
    Film("league_paid", 1, 0);
    Press(MultipleReward, "Body/Claim");
    ASSERT_TRUE(WaitFor([] { return !IsOpen(MultipleReward); }));
    Play(1);
    Film("menu_rest", 1, 0);
    EXPECT_TRUE(look.Find("Rest")->IsActive());
    EXPECT_FALSE(look.Find("Active")->IsActive());
    Press(MainMenu, "Combined/League/Root/Sign/Arm");
    Play(1);
    EXPECT_TRUE(IsOpen(MainMenu));
    EXPECT_FALSE(IsOpen(ScreenType::LeagueLeaderBoard));
}

TEST_F(LeagueRoadTest, EveryChestOpens) {
    ASSERT_TRUE(WaitFor([] { return IsOpen(LeagueApply); }, 10));
    Play(1);
    Ui::UiScreenManager::Instance()->HideAll(true);
    for (const ChestType type : Engine::ValuesOf<ChestType>()) {
        if (type == ChestType::None) continue;
        SCOPED_TRACE(Engine::NameOf(type));
        Rewards rewards = IngameData::Settings().league.chestSettings->GetChestData(type)->RandomChestRewards();
        if (!CurrencyTypeExtensions::IsAvailableForShow(CurrencyType::MansionHammers))  // as later
            rewards.push_back(std::make_shared<CurrencyReward>(CurrencyType::MansionHammers, 3));
        auto* screen = dynamic_cast<MultipleRewardScreen*>(Ui::UiScreenManager::Instance()->ShowScreen(MultipleReward));
        ASSERT_TRUE(screen);
        screen->ShowReward(type, rewards);
        Play(1);
        Film(Engine::Format("chest_{0}_closed", type), 1, 0);
        Press(MultipleReward, "Body/Open");
        Play(0.3);
        Press(MultipleReward, "Body/Claim");
        Play(3);
        ASSERT_TRUE(IsOpen(MultipleReward)) << "who taps on never sees what is in it";
        Film(Engine::Format("chest_{0}_open", type), 1, 0);
        EXPECT_EQ(screen->Owner().GetAllBelow<UiCurrencyRewardItem>().size(),
                  static_cast<size_t>(std::ranges::count(rewards, RewardType::Currency, &RewardData::Type)));
        Press(MultipleReward, "Body/Claim");
        ASSERT_TRUE(WaitFor([] { return !IsOpen(MultipleReward); }));
    }
}

TEST_F(LeagueRoadTest, ShowsANewLeague) {
    League().MarkForceProposed();
    for (const LeagueType league : {LeagueType::Bronze, LeagueType::Silver, LeagueType::Gold}) {
        League().LeagueReachController().SetupNewLeague(league);
        OpenMenu();
        ASSERT_TRUE(WaitFor([] { return IsOpen(LeagueChange); }));
        Film(Engine::Format("change_{0}", league), 10, 0.3);
        Press(LeagueChange, "Body/Great");
        ASSERT_TRUE(WaitFor([] { return IsOpen(LeagueApply) || IsOpen(ScreenType::LeagueLeaderBoard); }));
        Play(1);
    }
}

}  // namespace
