#include <gmock/gmock.h>

#include <algorithm>
#include <set>

#include "core/store/CustomPlayerPrefs.h"
#include "engine/text/Localization.h"
#include "game/ICommonStatisticsService.h"
#include "game/IProposalService.h"
#include "game/Shortcuts.h"
#include "liveops/league/HappyHoursLeagueProposeController.h"
#include "liveops/league/LeagueProposeController.h"
#include "liveops/league/UiLeagueLeaderBoardScreen.h"
#include "play/EarlyEvents.h"
#include "screens/RoadTest.h"

using namespace Trazzle;
using Modules::General::CustomPlayerPrefs;
using enum ScreenType;

namespace {

// A player in a running league. The rivals have 10, 20 ... 200 skulls.
class LeagueBoardTest : EarlyEvents, public RoadTest {
protected:
    void SetUp() override {
        RoadTest::SetUp();
        SwitchEventsOff("LeagueProposeController");
        ASSERT_TRUE(WaitFor([] { return IsOpen(MainMenu) || IsOpen(Ingame); }));
        Statistics().SetLevelsFinishedCount(GameMode::Draw, 40);
    }
    static LeagueProposeController& League() { return Proposals().LeagueProposeController(); }
    static auto& Board() { return League().LeaderBoard(); }

    static void Begin(LeagueType league = LeagueType::Wooden) {
        League().LeagueReachController().SetupNewLeague(league);
        League().AttemptStartProposal();
        ASSERT_TRUE(League().IsActive());
        League().MarkForceProposed();  // the menu leads nobody there
        int skulls = 10;
        for (LeaderBoardItem* item : Board().Items()) {
            if (item->ItemType() != LeaderBordItemType::Bot) continue;
            item->Reset();
            item->AddSkulls(static_cast<float>(skulls));
            skulls += 10;
        }
        Board().UpdateLeaderList();
    }
    static void Earn(int skulls) {
        Board().PlayerData().AddSkulls(static_cast<float>(skulls));
        Board().UpdateLeaderList();
    }
    using Row = UiLeagueLeaderBoardElement;
    static bool IsRow(const Engine::Node* node) { return node->Get<Row>() != nullptr; }
    // From the first place to the last.
    static std::vector<Row*> Rows() {
        std::vector<Row*> rows = FindNode(ScreenType::LeagueLeaderBoard, "Stand/View/Clip/Rows").GetAllBelow<Row>();
        std::ranges::sort(rows, std::less(), &Row::Number);
        return rows;
    }
    static Row& PlayerRow() {
        const std::vector<Row*> rows = Rows();
        return **std::ranges::find(rows, LeaderBordItemType::Player, &Row::CurrentOwnerType);
    }
    static std::string TextOf(const Row& row, const char* text) {
        return row.Owner().Find(std::string("Body/") + text)->Get<Engine::UiText>()->Text();
    }
    // A finger on the rows; the way is in pixels, upwards.
    static void Drag(float way) {
        const Engine::Vector2 start(270, 560);
        Engine::Input::FeedTouch(0, Engine::TouchPhase::Began, start);
        for (int i = 1; i <= 8; ++i, Frames(1))
            Engine::Input::FeedTouch(0, Engine::TouchPhase::Moved, start + Engine::Vector2(0, way * i / 8));
        Engine::Input::FeedTouch(0, Engine::TouchPhase::Ended, start + Engine::Vector2(0, way));
        Frames(1);
    }
    static void Open(const Engine::Action<>& callback = {}) {
        Ui::UiScreenManager::Instance()->HideAll(true);
        LevelsManager::Instance()->UnloadLevel();
        League().ProposeLeaderBoard(callback);
        ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::LeagueLeaderBoard); }));
    }
};

TEST_F(LeagueBoardTest, ShowsWhatTheRankingSays) {
    Begin();
    Earn(155);
    Board().Items()[0]->SetNickName("<b>Bo</b>");
    Board().Items()[1]->AddSkulls(1480);
    Board().UpdateLeaderList();
    Open();
    Play(4);
    const std::vector<Row*> rows = Rows();
    ASSERT_EQ(rows.size(), Board().Items().size());
    for (size_t i = 0; i < rows.size(); ++i) {
        const std::string& id = Board().LidersListId()[i];
        const auto item = std::ranges::find(Board().Items(), id, &LeaderBoardItem::Id);
        EXPECT_EQ(TextOf(*rows[i], "Number"), std::to_string(i + 1));
        EXPECT_EQ(TextOf(*rows[i], "Name"), (*item)->NickName());
        EXPECT_EQ(rows[i]->SkullsCount(), (*item)->SkullsCount());
        EXPECT_EQ(rows[i]->ShooterSkinType(), (*item)->SkinType());
        EXPECT_EQ(rows[i]->Owner().Find("Body/League/Up")->IsActive(), i < 5);
        EXPECT_NE(rows[i]->Owner().Find("Body/Reward/Chest")->IsActive(),
                  rows[i]->Owner().Find("Body/Reward/Currency")->IsActive());
    }
    EXPECT_EQ(TextOf(*rows[0], "Skulls"), "1.5K");
    EXPECT_EQ(TextOf(*rows.back(), "Reward/Count"), "200");
    const Engine::UiText& name = *rows.back()->Owner().Find("Body/Name")->Get<Engine::UiText>();
    EXPECT_EQ(name.Text(), "<b>Bo</b>");
    EXPECT_FALSE(name.Style().hasTags) << "names are shown as they were typed";
}

TEST_F(LeagueBoardTest, LetsThePlayerTravelToHisNewPlace) {
    Begin();
    Earn(12);
    Open();
    Play(0.5);
    EXPECT_EQ(PlayerRow().Number(), 21) << "as he was seen last: without skulls";
    EXPECT_EQ(PlayerRow().SkullsCount(), 0);
    Play(3.5);
    EXPECT_EQ(PlayerRow().Number(), 20);
    EXPECT_EQ(PlayerRow().SkullsCount(), 12);
    EXPECT_EQ(Board().PreviousLeaderBoardPosition(), 19);
    EXPECT_EQ(Board().SkullsCountOnPreviousLeaderboardShow(), 12);

    Earn(180);
    Open();
    Play(1);
    EXPECT_EQ(PlayerRow().Number(), 20);
    std::set<int> numbers;
    for (int i = 0; i < 60; ++i, Play(0.05)) numbers.insert(PlayerRow().Number());
    EXPECT_GT(numbers.size(), 8u) << "it counts the places on its way";
    Film("league_overtaken", 1, 0);
    EXPECT_EQ(PlayerRow().Number(), 2);
    EXPECT_EQ(Rows()[1], &PlayerRow());
    const auto heightOf = [](const Row* row) { return row->Owner().Position().y; };
    EXPECT_TRUE(std::ranges::is_sorted(Rows(), std::greater(), heightOf));

    // Nothing new: it stands in the middle of the view at once.
    Open();
    Play(0.2);
    EXPECT_EQ(PlayerRow().Number(), 2);
    EXPECT_EQ(PlayerRow().SkullsCount(), 192);
}

// As many skulls as others: he stands below them. Others have overtaken him: he stands where he has fallen to.
TEST_F(LeagueBoardTest, PutsThePlayerBelowHisEquals) {
    Begin();
    Earn(100);
    Open();
    Play(4);
    EXPECT_EQ(PlayerRow().Number(), 12);
    for (int i = 0; i < 4; ++i) Board().Items()[static_cast<size_t>(i)]->AddSkulls(200);
    Board().UpdateLeaderList();
    Open();
    Play(4);
    EXPECT_EQ(PlayerRow().Number(), 16);
    EXPECT_EQ(PlayerRow().SkullsCount(), 100);
}

// Whoever leaves at any moment of the opening finds the game as it should be.
TEST_F(LeagueBoardTest, CanBeLeftAtAnyMoment) {
    Begin();
    int closed = 0;
    for (const double moment : {0.6, 1.3, 1.9, 2.6}) {
        Earn(40);
        Open([&closed] { ++closed; });
        Play(moment);
        Press(ScreenType::LeagueLeaderBoard, "Stand/Back");
        ASSERT_TRUE(WaitFor([] { return !IsOpen(ScreenType::LeagueLeaderBoard); }));
        Play(1);
        EXPECT_TRUE(Engine::EventSystem::Current());
        EXPECT_TRUE(Engine::Scene::FindAll<Row>().empty()) << "all rows are back in their pool";
        EXPECT_FALSE(IsOpen(MainMenu)) << "the callback leads on";
    }
    EXPECT_EQ(closed, 4);
    Open();
    Press(ScreenType::LeagueLeaderBoard, "Stand/Info");
    Play(0.5);
    Film("league_info", 1, 0);
    Press(LeagueInfo, "Body/Card/Buttons/Okay");
    ASSERT_TRUE(WaitFor([] { return !IsOpen(LeagueInfo); }));
    Press(ScreenType::LeagueLeaderBoard, "Stand/GoOn");
    EXPECT_TRUE(WaitFor([] { return IsOpen(MainMenu) && !IsOpen(ScreenType::LeagueLeaderBoard); }));
}

// Won levels bring skulls, and a new place is shown before the player goes on.
TEST_F(LeagueBoardTest, ComesAfterALevelAndFromTheMenu) {
    Begin();
    Statistics().SetLevelsFinishedCount(GameMode::Draw, 0);  // no other offers
    while (!Context()->IsEndOfLevel()) {
        const int before = Context()->Index();
        LevelsManager::Instance()->CompleteLevel(LevelResult::Complete);
        ASSERT_TRUE(WaitFor([=] { return Context() && Context()->Index() > before && IsOpen(Ingame); }));
    }
    Earn(45);
    LevelsManager::Instance()->CompleteLevel(LevelResult::Complete);
    Press(Result, "Body/Complete/Buttons/Next");
    ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::LeagueLeaderBoard); }));
    Play(1);
    EXPECT_EQ(Music(), "menu");
    Press(ScreenType::LeagueLeaderBoard, "Stand/GoOn");
    ASSERT_TRUE(WaitFor([] { return IsOpen(MainMenu) && !IsOpen(ScreenType::LeagueLeaderBoard); }));
    Play(1);
    Board().SetShouldShowLeagueApplyScreen(false);
    League().Propose();
    EXPECT_TRUE(WaitFor([] { return IsOpen(ScreenType::LeagueLeaderBoard) && !IsOpen(MainMenu); }));
    EXPECT_EQ(Music(), "menu");
}

TEST_F(LeagueBoardTest, LeadsToTheMenuWhenTheLeagueEnds) {
    Begin();
    bool isCalled = false;
    Open([&isCalled] { isCalled = true; });
    Play(1);
    League().OnFinished.Raise();
    EXPECT_TRUE(WaitFor([] { return IsOpen(MainMenu) && !IsOpen(ScreenType::LeagueLeaderBoard); }));
    Play(1);
    EXPECT_TRUE(Engine::EventSystem::Current());
    EXPECT_FALSE(isCalled);
}

TEST_F(LeagueBoardTest, ScrollsToBothEndsAndKeepsThePlayerInSight) {
    Begin();
    Earn(105);
    Open();
    Play(4);
    auto& view = *FindNode(ScreenType::LeagueLeaderBoard, "Stand/View").Get<Engine::ScrollRect>();
    const auto copies = [&view] { return std::ranges::count_if(view.Owner().Children(), IsRow); };
    EXPECT_EQ(copies(), 0);
    for (const float way : {260.0f, -260.0f}) {
        for (int i = 0; i < 6; ++i) Drag(way);
        EXPECT_EQ(copies(), 1);
        Film(way > 0 ? "league_bottom" : "league_top", 2, 2);
        EXPECT_NEAR(view.NormalizedPosition().y, way > 0 ? 0 : 1, 0.002) << "it comes back from beyond its end";
        EXPECT_EQ(copies(), 1);
    }
    for (int i = 0; i < 20 && copies() > 0; ++i) Drag(30);
    EXPECT_EQ(copies(), 0) << "the row itself is in sight";
}

TEST_F(LeagueBoardTest, ItsTextsFitTheirFrames) {
    Begin(LeagueType::Silver);
    Earn(1999);
    for (const char* language : {"English", "Chinese", "Russian"}) {
        Engine::Localization::SetLanguage(language);
        Open();
        Play(4);
        Film(Engine::Format("league_{0}", language), 1, 0);
        Press(ScreenType::LeagueLeaderBoard, "Stand/Info");
        Play(0.5);
        Film(Engine::Format("league_info_{0}", language), 1, 0);
        for (const Engine::UiText* text : Engine::Scene::FindAll<Engine::UiText>()) {
            const Engine::Vector2 room = text->Box().Size();
            const Engine::Rect lines = text->Lines().Bounds();
            EXPECT_LE(lines.width, room.x + 1) << language << ": " << text->Text();
            EXPECT_LE(lines.height, room.y + 1) << language << ": " << text->Text();
        }
    }
}

TEST_F(LeagueBoardTest, TellsOfHappyHours) {
    Begin();
    HappyHoursLeagueProposeController& happyHours = Proposals().HappyHoursLeagueProposeController();
    const auto badge = [] { return FindNode(ScreenType::LeagueLeaderBoard, "Stand/HappyHours/Badge").IsActive(); };
    Open();
    Play(1);
    EXPECT_FALSE(badge());
    CustomPlayerPrefs::SetDateTime("league_duration_timer_keyfinish_time_key_",
                                   Engine::Clock::Now() + Engine::TimeSpan::FromHours(20));
    happyHours.AttemptStart();
    ASSERT_TRUE(happyHours.IsActive());
    happyHours.MarkForceProposed();
    Open();
    Play(3);
    Film("league_happy_hours", 1, 0);
    EXPECT_TRUE(badge());
}

class LeaguesTest : public LeagueBoardTest, public testing::WithParamInterface<LeagueType> {};

TEST_P(LeaguesTest, HaveBoardsOfTheirOwn) {
    Begin(GetParam());
    Earn(165);
    Open();
    Film(Engine::Format("league_{0}", GetParam()), 12, 0.3);
    FilmInEveryWindow(Engine::Format("league_{0}", GetParam()));
    const std::string name(Engine::NameOf(GetParam()));
    const Engine::Node& country = FindNode(ScreenType::LeagueLeaderBoard, "Country");
    for (const Engine::Node* each : country.Children()) EXPECT_EQ(each->IsActive(), each->Name() == name);
    EXPECT_EQ(FindNode(ScreenType::LeagueLeaderBoard, "Stand/View/Clip/Rows/Line").IsActive(),
              GetParam() != LeagueType::Gold)
        << "nobody goes up from the last league";
}

INSTANTIATE_TEST_SUITE_P(All, LeaguesTest,
                         testing::Values(LeagueType::Wooden, LeagueType::Bronze, LeagueType::Silver, LeagueType::Gold),
                         [](const auto& each) { return std::string(Engine::NameOf(each.param)); });

}  // namespace
