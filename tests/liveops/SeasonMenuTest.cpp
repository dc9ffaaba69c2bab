#include "core/store/CustomPlayerPrefs.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/UiText.h"
#include "game/ICommonStatisticsService.h"
#include "game/IProposalService.h"
#include "game/Shortcuts.h"
#include "game/content/CommonMechanicAvailability.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "liveops/season/HappyHoursSeasonEventProposeController.h"
#include "liveops/season/SeasonEventProposeController.h"
#include "liveops/season/UiSeasonEventPropose.h"
#include "play/EarlyEvents.h"
#include "presentation/effects/EffectHandler.h"
#include "screens/RoadTest.h"
#include "screens/menu/UiLiveOpsProposeMonitor.h"
#include "screens/menu/UiMainMenuScreen.h"

using namespace Trazzle;
using enum ScreenType;

namespace {

constexpr const char* cardButton = "Combined/Season/Root/Button";

// The way from the menu into a season.
class SeasonMenuTest : EarlyEvents, public RoadTest {
protected:
    using RoadTest::RoadTest;

    static SeasonEventProposeController& Season() { return Proposals().SeasonEventProposeController(); }
    static void OpenMenu(int levels = 5) {
        // The wheel has been shown already.
        Modules::General::CustomPlayerPrefs::SetBool("was_spin_propose_tutorial_shown", true);
        Statistics().SetLevelsFinishedCount(GameMode::Draw, levels);
        Ui::UiScreenManager::Instance()->HideAll(true);
        LevelsManager::Instance()->UnloadLevel();
        LevelsManager::Instance()->LoadScene(GameMode::Draw, GameMode::MenuScene);
        Ui::UiScreenManager::Instance()->ShowScreen(MainMenu);
        Play(0.6);
    }
    // Nothing presses itself any more.
    static void OpenQuietMenu() {
        Statistics().SetLevelsFinishedCount(GameMode::Draw, 5);
        Season().AttemptStartProposal();
        Season().SetShouldShowPreviewScreen(false);
        Season().MarkForceProposed();
        OpenMenu();
    }
    static void Earn(float points) { Currencies().AddCurrency(CurrencyType::SeasonEventPoints, points); }
};

TEST_F(SeasonMenuTest, ANewSeasonIsIntroducedOnce) {
    OpenMenu();
    ASSERT_TRUE(Season().IsActive());
    Film("menu_season_forced", 3, 0.4);
    ASSERT_TRUE(WaitFor([] { return IsOpen(SeasonEventPreview); })) << "its button presses itself";
    for (const auto* effect : Engine::Scene::FindAll<EffectHandler>())
        EXPECT_NE(effect->Name(), "FxGUIMenuCottageUnlock") << "the press shines through the season";
    EXPECT_FALSE(Season().ShouldShowPreviewScreen());
    Film("season_preview", 3, 0.5);
    EXPECT_FALSE(FindNode(SeasonEventPreview, "Body/Close").IsActive()) << "nobody misses the first one";
    Press(SeasonEventPreview, "Body/Open");
    ASSERT_TRUE(WaitFor([] { return IsOpen(SeasonEventScreen); }));
    EXPECT_FALSE(IsOpen(MainMenu) || IsOpen(SeasonEventPreview));
    Play(1);

    OpenMenu();
    Press(MainMenu, cardButton);
    EXPECT_TRUE(WaitFor([] { return IsOpen(SeasonEventScreen); }));
}

// Who closes the game there meets it again.
class LeftSeasonPreviewTest : public SeasonMenuTest {
protected:
    LeftSeasonPreviewTest() : SeasonMenuTest(&FirstRun<&MeetIt>) {}

    static void MeetIt() {
        OpenMenu();
        EXPECT_TRUE(WaitFor([] { return IsOpen(SeasonEventPreview); }));
        Play(1);
    }
};
TEST_F(LeftSeasonPreviewTest, ComesAgain) {
    EXPECT_TRUE(WaitFor([] { return IsOpen(SeasonEventPreview); }, 10));
}

TEST_F(SeasonMenuTest, ThePetTakesItsEffectAlongWhenTheSeasonEnds) {
    OpenQuietMenu();
    const auto effects = [] {
        const auto* tile = Engine::Scene::Find<Proposal::UiSeasonEventPropose>();
        return tile->Owner().GetAllBelow<EffectHandler>().size();
    };
    EXPECT_EQ(effects(), 1);
    Engine::Clock::Advance(Season().TimeLeftLiveOps().TotalSeconds() + 1);
    Play(1);
    ASSERT_FALSE(Season().IsActive());
    EXPECT_EQ(effects(), 0) << "it lies over the sleeping tile";
}

TEST_F(SeasonMenuTest, OneThatMustWaitKeepsNobodyElseFromBeingIntroduced) {
    SwitchEventsOff("SeasonEventProposeController");
    Statistics().SetLevelsFinishedCount(GameMode::Draw, 5);
    UiLiveOpsProposeMonitor::MarkPlayerLed();
    OpenMenu();
    ASSERT_TRUE(Season().IsActive());
    const auto* menu = Ui::UiScreenManager::Instance()->LoadedScreen<Ui::UiMainMenuScreen>(MainMenu);
    EXPECT_FALSE(menu->CurrentBehaviour()->IsAnyForceProposeActive());
    OpenMenu(6);
    EXPECT_TRUE(WaitFor([] { return IsOpen(SeasonEventPreview); }));
}

TEST_F(SeasonMenuTest, ItWaitsForWhatThePlayerHasJustOpened) {
    OpenMenu(3);
    ASSERT_FALSE(Season().IsActive());
    Statistics().SetLevelsFinishedCount(GameMode::Draw, 5);
    Find(MainMenu, "Combined/Settings").Click();
    Season().AttemptStartProposal();
    Play(3);
    EXPECT_TRUE(IsOpen(Settings));
    EXPECT_FALSE(IsOpen(SeasonEventPreview));
    Ui::UiScreenManager::Instance()->HideScreen(Settings);
    EXPECT_TRUE(WaitFor([] { return IsOpen(SeasonEventPreview); }));
}

TEST_F(SeasonMenuTest, ItsButtonWaitsUntilTheMenuIsSeen) {
    GameManager::Instance()->SetGamePaused(true, this);  // as an advertisement does
    OpenMenu();
    Play(3);
    EXPECT_FALSE(IsOpen(SeasonEventPreview));
    Ui::UiScreenManager::Instance()->ShowScreen(Settings);
    GameManager::Instance()->SetGamePaused(false, this);
    Play(3);
    EXPECT_FALSE(IsOpen(SeasonEventPreview));
    Ui::UiScreenManager::Instance()->HideScreen(Settings);
    EXPECT_TRUE(WaitFor([] { return IsOpen(SeasonEventPreview); }));
}

TEST_F(SeasonMenuTest, APreviewLeadsBackToTheMenuAndEndsWithItsSeason) {
    Season().SetShowsCount(3);
    for (const bool isOver : {false, true}) {
        Season().SetShouldShowPreviewScreen(true);
        Season().ResetForceShowed();
        OpenMenu(isOver ? 5 : 4);
        ASSERT_TRUE(WaitFor([] { return IsOpen(SeasonEventPreview); }));
        Play(1);
        if (isOver) {
            Frames(1, 4 * 86400);
        } else {
            Press(SeasonEventPreview, "Body/Close");
        }
        ASSERT_TRUE(WaitFor([] { return !IsOpen(SeasonEventPreview); }));
        Play(1);
        EXPECT_TRUE(IsOpen(MainMenu));
        EXPECT_TRUE(Engine::EventSystem::Current());
        if (isOver) Film("menu_season_rests", 1, 0);
    }
}

TEST_F(SeasonMenuTest, TheCardTellsOfNewPoints) {
    OpenQuietMenu();
    EXPECT_EQ(FindNode(MainMenu, "Combined/Season/Root/Button/Gain").Get<Engine::CanvasGroup>()->Alpha(), 0);
    Earn(6);
    OpenMenu();
    Film("menu_season_gain", 5, 0.4);
    EXPECT_EQ(Season().PointsCountOnPreviousShow(), 6);
}

TEST_F(SeasonMenuTest, TheCardBeginsAnewWithTheNextSeason) {
    OpenQuietMenu();
    Earn(6);
    OpenMenu();
    Play(3);
    const auto* points = FindNode(MainMenu, "Combined/Season/Root/Button/Look/Active/Bar/Points").Get<Engine::UiText>();
    EXPECT_EQ(points->Text(), "3/9");
    for (int day = 0; day < 6 && Season().ShowsCount() < 2; ++day) Frames(3, 86400);
    ASSERT_EQ(Season().ShowsCount(), 2);
    EXPECT_EQ(points->Text(), "0/3");
}

TEST_F(SeasonMenuTest, HappyHoursShowThemselves) {
    OpenQuietMenu();
    Frames(1, 2.5 * 86400);
    Frames(80);
    const auto& happyHours = Proposals().HappyHoursSeasonEventProposeController();
    ASSERT_TRUE(happyHours.IsActive());
    Film("menu_season_happy", 6, 0.3);
    EXPECT_TRUE(happyHours.WasForceShow());
}

TEST_F(SeasonMenuTest, EveryLayoutHasAPlaceForIt) {
    const std::pair<const char*, const char*> layouts[] = {
        {"with_scroll_liveops", "Scroll"}, {"without_scroll_liveops", "Plain"}, {"combined_collection", "Combined"}};
    for (const auto& [key, layout] : layouts) {
        SCOPED_TRACE(layout);
        for (const auto& [other, name] : layouts)
            CommonMechanicAvailability(std::string("ua_main_menu_") + other).ChangeMechanicAvailability(other == key);
        OpenQuietMenu();
        Earn(3);
        Play(0.6);
        Film(std::string("menu_") + layout, 1, 0);
        const auto* card = FindNode(MainMenu, layout).GetBelow<Proposal::UiSeasonEventProposeBase>();
        ASSERT_TRUE(card);
        Touch(card->SwipeRect().Owner().GetBelow<Engine::Button>()->Owner());
        EXPECT_TRUE(WaitFor([] { return IsOpen(SeasonEventScreen); }));
    }
}

}  // namespace
