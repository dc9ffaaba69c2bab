#include <gmock/gmock.h>

#include "engine/animation/skeleton/SkeletonAnimation.h"
#include "engine/render/Camera.h"
#include "engine/text/Localization.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/EventSystem.h"
#include "game/GameServices.h"
#include "game/ICommonStatisticsService.h"
#include "game/IProposalService.h"
#include "game/Shortcuts.h"
#include "game/player/PlayerData.h"
#include "levels/flow/LevelsManager.h"
#include "levels/objects/visual/BackgroundVisualObject.h"
#include "levels/order/LevelOrderService.h"
#include "levels/progress/LevelContext.h"
#include "liveops/league/LeagueProposeController.h"
#include "liveops/mansion/MansionProposeController.h"
#include "liveops/season/SeasonEventProposeController.h"
#include "play/EarlyEvents.h"
#include "play/PlayTest.h"
#include "presentation/screens/UiScreenManager.h"
#include "presentation/utility/CommonUtility.h"
#include "publisher/GameCtrl.h"
#include "screens/EventButton.h"
#include "screens/RoadTest.h"
#include "screens/menu/UiMainMenuScreen.h"

using namespace Engine;
using namespace Trazzle;
using Ui::UiScreenManager;

namespace {

class MenuPlacesTest : public RoadTest {
protected:
    static float LowerEdgeOfTitle() {
        const Node& title = FindNode(ScreenType::MainMenu, "Title");
        return Canvas::Of(title)->WorldToScreen(RectTransform::Of(title).WorldRect().Min()).y;
    }
};

bool IsInputOpen() { return EventSystem::Current() != nullptr; }

class MenuTest : EarlyEvents, public PlayTest {
protected:
    void SetUp() override {
        Qe::GameTest::isSkipPlaqueAd = true;
        ASSERT_TRUE(isLaunched);
        screens.HideAll(true);
        LevelsManager::Instance()->UnloadLevel();
        LevelsManager::Instance()->LoadScene(GameMode::Draw, GameMode::MenuScene);
        Play(0.1);
    }
    Ui::UiMainMenuScreen& OpenMenu() {
        screens.ShowScreen(ScreenType::MainMenu);
        Play(0.6);
        return *screens.LoadedScreen<Ui::UiMainMenuScreen>(ScreenType::MainMenu);
    }
    std::string OpenScreens() const {
        std::string names;
        for (const ScreenType type : ValuesOf<ScreenType>()) {
            // The hand that shows how to draw comes with a level.
            if (type != ScreenType::TutorialLevelFinger && screens.IsScreenActive(type)) names += NameOf(type) + " ";
        }
        return names;
    }
    static std::string Layouts(const Ui::UiMainMenuScreen& menu) {
        std::string names;
        for (const char* name : {"Scroll", "Plain", "Combined"}) {
            if (menu.Owner().Find(name)->IsActive()) names += std::string(name) + " ";
        }
        return names;
    }

    const bool isLaunched = WaitForLaunch();
    UiScreenManager& screens = *UiScreenManager::Instance();
};

}  // namespace

TEST_F(MenuTest, EverythingHasAPlaceOfItsOwn) {
    Statistics().SetLevelsFinishedCount(GameMode::Draw, 12);
    for (auto* event : Proposals().GetAll<LiveOpsProposeController>()) {
        event->AttemptStartProposal();
        event->MarkForceProposed();
        EXPECT_TRUE(event->IsActive());
    }
    Proposals().MansionProposeController().MarkForceProposed();
    const char* const keys[] = {"ua_main_menu_with_scroll_liveops", "ua_main_menu_without_scroll_liveops",
                                "ua_main_menu_combined_collection"};
    for (const char* key : keys) {
        for (const char* other : keys) CommonMechanicAvailability(other).ChangeMechanicAvailability(other == key);
        for (const int width : {540, 412, 720}) {
            SCOPED_TRACE(Format("{0}, {1}", key, width));
            Graphics::Resize(width, 960);
            screens.HideAll(true);
            const Node& menu = OpenMenu().Owner();
            Play(0.5);
            Film(Format("menu_{0}_{1}", key + 13, width), 1, 0);
            std::vector<std::pair<std::string, Rect>> places;
            for (const Button* button : menu.GetAllBelow<Button>()) {
                const Rect area = button->Get<RectTransform>()->WorldRect();
                const Rect place{area.x + 1, area.y + 1, area.width - 2, area.height - 2};
                const std::string name = CommonUtility::HierarchyPath(&button->Owner());
                for (const auto& [other, taken] : places)
                    EXPECT_FALSE(place.Overlaps(taken)) << name << " and " << other;
                places.emplace_back(name, place);
            }
        }
    }
}

TEST_F(MenuTest, OneLayoutIsInUse) {
    const char* const keys[] = {"ua_main_menu_with_scroll_liveops", "ua_main_menu_without_scroll_liveops",
                                "ua_main_menu_combined_collection"};
    const char* const layouts[] = {"Scroll ", "Plain ", "Combined "};
    EXPECT_EQ(Layouts(OpenMenu()), "Combined ");
    for (int chosen = 0; chosen < 3; ++chosen) {
        for (int i = 0; i < 3; ++i) CommonMechanicAvailability(keys[i]).ChangeMechanicAvailability(i == chosen);
        Ui::UiMainMenuScreen& menu = OpenMenu();
        EXPECT_EQ(Layouts(menu), layouts[chosen]);
        Player().OnPetSkinSetted.Raise();
        EXPECT_EQ(Layouts(menu), layouts[chosen]) << "applied anew";
        menu.Owner()
            .Find(std::string(layouts[chosen], strlen(layouts[chosen]) - 1) + "/Foot/Play")
            ->Get<Button>()
            ->Click();
        ASSERT_TRUE(WaitFor([&] { return OpenScreens() == "Ingame "; })) << OpenScreens();
        SetUp();
    }
    for (const char* key : keys) CommonMechanicAvailability(key).ChangeMechanicAvailability(false);
    EXPECT_EQ(Layouts(OpenMenu()), "Scroll ") << "none is to be had";
}

// Whatever fingers do at the same time: one screen is open in the end, and takes input.
TEST_F(MenuTest, BearsQuickPresses) {
    const struct {
        std::vector<const char*> buttons;
        int framesBetween;
        const char* open;
    } cases[] = {
        {{"Foot/Play", "Foot/Play"}, 0, "Ingame "},          {{"Foot/Play", "Foot/Play"}, 3, "Ingame "},
        {{"Foot/Play", "Settings"}, 0, "Ingame "},           {{"Settings", "Foot/Play"}, 0, "Ingame "},
        {{"Settings", "Settings"}, 0, "MainMenu Settings "}, {{"Settings", "Settings"}, 1, "MainMenu Settings "},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(testing::PrintToString(each.buttons));
        Ui::UiMainMenuScreen& menu = OpenMenu();
        for (const char* path : each.buttons) {
            menu.Owner().Find("Combined")->Find(path)->Get<Button>()->Click();
            Frames(each.framesBetween);
        }
        Play(3);
        EXPECT_EQ(OpenScreens(), each.open);
        EXPECT_TRUE(IsInputOpen());
        SetUp();
    }
}

TEST_F(MenuTest, TakesPressesAsSoonAsItIsInFullView) {
    screens.ShowScreen(ScreenType::MainMenu);
    const auto* look = screens.LoadedScreen<Ui::UiMainMenuScreen>(ScreenType::MainMenu)->Get<CanvasGroup>();
    Frames(1);
    ASSERT_TRUE(WaitFor([look] { return look->Alpha() == 1; }, 0.2));
    EXPECT_TRUE(IsInputOpen());
}

// With two events that both want the player to see them.
TEST_F(MenuTest, OneOfferOpensByItself) {
    CommonMechanicAvailability("ua_main_menu_with_scroll_liveops").ChangeMechanicAvailability(true);
    Node& authored = Assets::Load<Template>("screens/main_menu")->Root();
    for (const char* name : {"First", "Second"}) EventButton::Make(*authored.Find("Scroll"), name);
    const std::optional<Json> json =
        ParseContent("test", R"({"withScrollLiveOpsData": {"uiProposals": ["@Scroll/First", "@Scroll/Second"]}})");
    ContentTree reader(*json, "test", {}, &authored);
    reader.Visit(*authored.Get<Ui::UiMainMenuScreen>());

    const auto events = [](const Ui::UiMainMenuScreen& menu) { return menu.Owner().GetAllBelow<EventButton>(true); };
    Ui::UiMainMenuScreen& menu = OpenMenu();
    EXPECT_FALSE(IsInputOpen()) << "the first one presses itself";
    events(menu)[1]->feature.OnStarted.Raise();
    Play(1);
    EXPECT_EQ(std::exchange(Feature::calls, {}), "mark open-forced mark ");
    EXPECT_TRUE(IsInputOpen());
    const Node& cards = *menu.Owner().Find("Scroll/Cards");
    ASSERT_EQ(cards.ChildCount(), 2u);
    EXPECT_EQ(cards.Child(0).LocalScale().x, 1);
    EXPECT_NEAR(cards.Child(1).LocalScale().x, 0.8f, 0.001f);

    for (const auto& close : {+[](UiScreenManager& all) { all.HideScreenImmediately(ScreenType::MainMenu); },
                              +[](UiScreenManager& all) { all.HideScreen(ScreenType::MainMenu); },
                              +[](UiScreenManager& all) { all.ShowScreen(ScreenType::Settings); }}) {
        Statistics().SetLevelsFinishedCount(GameMode::Draw, Statistics().LevelsFinishedCount() + 1);
        OpenMenu();
        ASSERT_FALSE(IsInputOpen());
        close(screens);
        Play(1);
        EXPECT_TRUE(IsInputOpen()) << "closed in the middle of the press";
    }
}

// All that may be open stands beside the figure and the road, in windows of any shape.
TEST_F(MenuTest, WardrobeStandsInTheScene) {
    const Node& menu = OpenMenu().Owner();
    Node& wardrobe = *menu.Find("Combined/Outfits");
    wardrobe.SetActive(true);
    for (const int width : {540, 412, 720}) {
        Graphics::Resize(width, 960);
        Play(0.2);
        const Rect place = wardrobe.Get<RectTransform>()->WorldRect();
        for (const char* other : {"Foot/Stages", "Combined/Foot/Play", "Combined/Wheel", "Title/Level"})
            EXPECT_FALSE(place.Overlaps(menu.Find(other)->Get<RectTransform>()->WorldRect())) << other << width;
        Film(Format("menu_{0}", width), 1, 0);
    }
}

// Only what lies in the scene shows: those that reach furthest, beside the signs of league and tour.
TEST_F(MenuTest, WeaponsEndBeforeTheSigns) {
    Node& menu = OpenMenu().Owner();
    CanvasGroup& interface = menu.Get<CanvasGroup>() ? *menu.Get<CanvasGroup>() : menu.Add<CanvasGroup>();
    const auto picture = [](float alpha) {
        for (SkeletonAnimation* figure : Scene::FindAll<SkeletonAnimation>()) figure->SetTint({1, 1, 1, alpha});
        return Graphics::Picture();
    };
    for (const WeaponSkinType weapon :
         {WeaponSkinType::DartDefault, WeaponSkinType::BroomDefault, WeaponSkinType::AnchorDefault}) {
        Player().SetWeaponSkin(WeaponType::Sniper, weapon);
        Play(4);  // he is glad of it first
        interface.SetAlpha(0);
        const Image without = picture(0), with = picture(1);
        interface.SetAlpha(1);
        for (const char* name : {"Combined/League/Root/Sign/Arm/Look/Board", "Combined/Map/Root/Button"}) {
            const Node& sign = *menu.Find(name);
            const Rect place = sign.Get<RectTransform>()->WorldRect();
            const Vector2 low = Canvas::Of(sign)->WorldToScreen(Vector3(place.Min()));
            const Vector2 high = Canvas::Of(sign)->WorldToScreen(Vector3(place.Max()));
            int covered = 0;
            for (int y = with.height - static_cast<int>(high.y); y < with.height - low.y; ++y) {
                for (int x = static_cast<int>(std::ceil(low.x)); x < high.x; ++x)
                    covered += !std::equal(with.At(x, y), with.At(x, y) + 3, without.At(x, y));
            }
            EXPECT_EQ(covered, 0) << NameOf(weapon) << ", " << name;
        }
    }
}

TEST_F(MenuTest, NamesTheLevelInEveryLanguage) {
    const UiText& caption = *OpenMenu().Owner().Find("Title/Level")->Get<UiText>();
    for (const std::string& language : Localization::Languages()) {
        Localization::SetLanguage(language);
        EXPECT_EQ(caption.Text(), Localization::Text("menu/level", 1)) << language;
    }
}

TEST_F(MenuTest, LooksComeInItsPlace) {
    OpenMenu().ShowSkinScreen(ScreenType::OkayScreen);
    Play(1);
    EXPECT_EQ(OpenScreens(), "OkayScreen ");
    screens.HideAll(true);
    OpenMenu().ShowSkinScreen(ScreenType::RateUsScreen);
    Play(1);
    EXPECT_EQ(OpenScreens(), "MainMenu ") << "there is no such screen";
    EXPECT_TRUE(IsInputOpen());
}

TEST_F(MenuTest, PlayBringsTheSceneOfAnotherModeFirst) {
    Ui::UiMainMenuScreen& menu = OpenMenu();
    Player().RecordLastPlayedMode(GameMode::BoltwingLegacySniper);
    menu.Owner().Find("Combined/Foot/Play")->Get<Button>()->Click();
    Play(1);
    EXPECT_TRUE(screens.IsScreenActive(ScreenType::MainMenu));
    EXPECT_FALSE(screens.IsScreenActive(ScreenType::Ingame));
}

TEST_F(MenuTest, ComesBackAfterANewLeague) {
    LeagueProposeController& league = Proposals().LeagueProposeController();
    league.LeagueReachController().SetupNewLeague(LeagueType::Wooden);
    EXPECT_FALSE(league.LeagueReachController().WasNewLeagueReached()) << "it is lower";
    league.LeagueReachController().SetupNewLeague(LeagueType::Silver);
    Ui::UiMainMenuScreen& menu = OpenMenu();
    EXPECT_EQ(OpenScreens(), "MainMenu LeagueChange ");
    EXPECT_EQ(Layouts(menu), "");
    screens.HideScreen(ScreenType::LeagueChange);
    Play(0.5);
    EXPECT_EQ(Layouts(menu), "Combined ");
    const auto listeners = league.OnFinished.Count();

    league.LeagueReachController().SetupNewLeague(LeagueType::Gold);
    league.OnFinished.Raise();
    Play(0.5);
    EXPECT_EQ(OpenScreens(), "MainMenu LeagueChange ") << "the event ends while the menu is open";
    league.OnFinished.Raise();
    screens.HideScreen(ScreenType::LeagueChange);
    Play(0.5);
    EXPECT_EQ(league.OnFinished.Count(), listeners) << "the menu listens again";
    menu.Owner().Find("Combined/Foot/Play")->Get<Button>()->Click();
    EXPECT_TRUE(WaitFor([&] { return OpenScreens() == "Ingame "; }));
}

TEST_F(MenuTest, MarksShowTheWayToTheSpecialLevel) {
    const Node& strip = *OpenMenu().Owner().Find("Foot/Stages");
    auto& progress = *strip.Get<Ui::UiModeProgress>();
    Statistics().SetLevelsFinishedCount(GameMode::Draw, 9);
    progress.Refresh(GameMode::Draw);
    std::string marks;
    for (const char* name : {"1", "2", "3", "4", "5", "6", "Boss"})
        marks += strip.Find(name)->Get<UiImage>()->Tint() == Color::Hex(0xffc83d) ? "+" : "-";
    EXPECT_EQ(marks, "++-----");
    Play(0.5);
    EXPECT_GT(strip.Find("3")->LocalScale().x, 1.02f);
    EXPECT_EQ(strip.Find("4")->LocalScale().x, 1);
    const Sprite* here = strip.Find("Here")->Get<UiImage>()->Picture();
    const Sprite* next = strip.Find("Next")->Get<UiImage>()->Picture();
    EXPECT_EQ(here->Name(), "place_meadow");
    EXPECT_EQ(next->Name(), "place_dusk");

    progress.Refresh(GameMode::BoltwingLegacyAcid);
    Play(0.5);
    EXPECT_EQ(strip.Find("1")->Get<UiImage>()->Tint(), strip.Find("Boss")->Get<UiImage>()->Tint()) << "closed";
    EXPECT_EQ(strip.Find("3")->LocalScale().x, 1);
}

TEST_F(MenuPlacesTest, EachChapterHasItsOwn) {
    const auto& order = GameServices::Instance()->LevelOrderService();
    std::set<std::string> places;
    for (int level = 0, chapter = 0; level < order.FindLevelsCount(GameMode::Draw); ++level) {
        if (order.FindDataWithoutOverflowCheck(GameMode::Draw, level)->ChapterIndex != chapter) continue;
        ++chapter;
        UiScreenManager::Instance()->HideAll(true);
        LevelsManager::Instance()->UnloadLevel();
        Player().SetModeInfo(GameMode::Draw, level);
        LevelsManager::Instance()->LoadScene(GameMode::Draw, GameMode::MenuScene);
        UiScreenManager::Instance()->ShowScreen(ScreenType::MainMenu);
        Play(1.5);
        int landmarks = 0;
        std::string names;
        const auto* place = Scene::FindAll<BackgroundVisualObject>().at(0);
        for (const auto* picture : place->Owner().GetAllBelow<SpriteRenderer>()) {
            names += picture->Picture()->Name() + " ";
            landmarks += picture->Bounds().Overlaps({-35, -27, 70, 90});
            if (!std::set<std::string>{"moon", "earth", "monkey"}.contains(picture->Picture()->Name())) continue;
            const Rect whole = picture->Bounds();  // the monkey hangs at the lower end of his
            const Vector3 face = Camera::All().front()->WorldToScreen({0, whole.y + whole.height / 4, 0});
            EXPECT_LT(face.y, LowerEdgeOfTitle());
        }
        EXPECT_GT(landmarks, 1) << "nothing but the sky is to be seen in chapter " << chapter;
        EXPECT_TRUE(places.insert(names).second) << "chapter " << chapter << " has the place of another";
        Film(Format("menu_place_{0:D2}", chapter), 1, 0);
    }
}
