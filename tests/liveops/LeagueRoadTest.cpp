#include "engine/text/Localization.h"
#include "engine/ui/InputField.h"
#include "game/ICommonStatisticsService.h"
#include "game/IProposalService.h"
#include "game/Shortcuts.h"
#include "liveops/Events.h"
#include "liveops/league/LeagueProposeController.h"
#include "screens/RoadTest.h"

using namespace Trazzle;
using enum ScreenType;

namespace {

// From the menu into the league and back, by touch.
class LeagueRoadTest : public RoadTest {
protected:
    void SetUp() override {
        RoadTest::SetUp();
        LeaveOnly("LeagueProposeController");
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
        field.OnSubmit();
    }
};

TEST_F(LeagueRoadTest, AsksANewcomerForHisName) {
    Film("menu_league", 8, 0.4);
    ASSERT_TRUE(WaitFor([] { return IsOpen(LeagueApply); }, 10)) << "the menu leads there once";
    Play(1);
    Film("apply", 1, 0);
    EXPECT_EQ(Name(), "Me");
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
