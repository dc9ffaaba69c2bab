#include "MenuUser.h"
#include "core/store/CustomPlayerPrefs.h"
#include "devmenu/game/MazewickDevContent.h"
#include "devmenu/game/UaGuiSelector.h"
#include "engine/device/Screen.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/text/Localization.h"
#include "engine/ui/UiImage.h"
#include "game/GameServices.h"
#include "game/ICommonStatisticsService.h"
#include "game/ITimeValidator.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "game/player/PlayerData.h"
#include "game/player/PlayerLiveOpsLeagueData.h"
#include "game/player/PlayerModesData.h"
#include "game/player/PlayerStatisticService.h"
#include "levels/flow/Level.h"
#include "levels/flow/LevelAnnouncersController.h"
#include "levels/flow/LevelsManager.h"
#include "levels/looks/IngameCamera.h"
#include "levels/objects/visual/BackgroundVisualObject.h"
#include "levels/objects/visual/VisualLevelObject.h"
#include "levels/objects/walls/LevelObjectMonolith.h"
#include "levels/order/LevelOrderService.h"
#include "levels/targets/components/LimbsVisualDamage.h"
#include "play/OwnLevels.h"
#include "presentation/screens/UiScreenManager.h"
#include "screens/level/IngameScreen.h"
#include "screens/popups/ExitGamePopup.h"
#include "services/advertising/CustomAdsManager.h"
#include "uikit/core/UiManager.h"

using namespace Trazzle;
using namespace UaMenu::V2;
using Modules::General::CustomPlayerPrefs;

namespace {

// The game in its first level, with its pages in the open menu. Widgets are counted from 1, in the order in which the
// pages have them.
class GamePagesTest : public PlayTest, public MenuUser {
protected:
    GamePagesTest() {
        Ua::MazewickDevContent::AddToGame();
        EXPECT_TRUE(WaitFor(
            [] { return LevelsManager::HasFoundInstance() && Level().CurrentState() == LevelState::Playing; }, 10));
        Press(Key::F1);
        EXPECT_TRUE(GameManager::Instance()->IsGamePaused());
    }

    static Trazzle::Level& Level() { return LevelsManager::Instance()->Level(); }
    static IPlayerStatisticService& Player() { return GameServices::Instance()->PlayerStatisticService(); }
    static float Balance(CurrencyType type) { return Player().CurrencyData().GetEarnedCurrency(type); }
    template <class T>
    static T* Find() {
        for (const auto& object : Level().LevelObjects()) {
            if (T* found = dynamic_cast<T*>(object.Get())) return found;
        }
        return nullptr;
    }
    static void Answer(const char* button) { Use(*Menu().Question().Owner().Find(std::string("Card/") + button)); }
};

// s separator, c colours, b button, t tumbler, l slider, d list, i whole number
char KindOf(const WidgetModel& widget) {
    if (dynamic_cast<const SeparatorModel*>(&widget)) return 's';
    if (dynamic_cast<const ColorSchemeModel*>(&widget)) return 'c';
    if (dynamic_cast<const ButtonModel*>(&widget)) return 'b';
    if (dynamic_cast<const TumblerModel*>(&widget)) return 't';
    if (dynamic_cast<const SliderModel*>(&widget)) return 'l';
    if (dynamic_cast<const DropdownModel*>(&widget)) return 'd';
    if (dynamic_cast<const IntInputModel*>(&widget)) return 'i';
    return '?';
}

TEST_F(GamePagesTest, HasAllItsWidgetsInOrder) {
    std::string kinds;
    for (const auto& widget : Menu().Widgets()) kinds += KindOf(*widget);
    EXPECT_EQ(kinds,
              "l"                       // how transparent the menu is
              "scbsdsdsttstttt"         // looks of levels
              "sttlb"                   // the camera
              "sdbbtsisbsbsbbbbbbb"     // progress and currencies
              "stststsddd"              // any level
              "sstbibstbtbtbtbtbtbtbt"  // what is tested remotely
              "sibtbibsibtbibsibtbibsibtbibsibtbib");
    EXPECT_EQ(Widget<SeparatorModel>(72).Label(), "Премиальный Магазин");
    EXPECT_EQ(Widget<SeparatorModel>(93).Label(), "Силомер");
}

TEST_F(GamePagesTest, SaysWhatItsLabelsMean) {
    const auto* shown = Widget(19).widgetInstance->Owner().Find("Label")->Get<Engine::UiText>();
    EXPECT_EQ(shown->Text(), "Размер камеры\nHow much the camera sees");
    Engine::Localization::SetLanguage("Russian");
    EXPECT_EQ(shown->Text(), "Размер камеры");
}

TEST_F(GamePagesTest, AnyLanguageCanBeChosen) {
    const auto list = std::ranges::find_if(Menu().Widgets(), [](const auto& widget) {
        const auto* model = dynamic_cast<DropdownModel*>(widget.get());
        return model && model->Label() == "Язык";
    });
    ASSERT_NE(list, Menu().Widgets().end());
    auto* dropdown = (*list)->widgetInstance->Owner().GetBelow<Engine::Dropdown>(true);
    Engine::Localization::SetLanguage("Russian");
    for (const int index : {0, 1, 0}) {
        dropdown->SetValue(index);
        EXPECT_EQ(Engine::Localization::Language(), Engine::Localization::Languages()[static_cast<size_t>(index)]);
    }
}

TEST_F(GamePagesTest, ChangesTheLooksOfTheLevel) {
    auto* sprite = Find<BackgroundVisualObject>()->Owner().GetBelow<Engine::SpriteRenderer>();
    const std::string authored = sprite->Picture()->Name();
    Use(5);
    EXPECT_NE(sprite->Picture()->Name(), authored);
    Use(7);
    EXPECT_EQ(LevelObjectMonolith::UaWeaponTypeMonolith, WeaponType::BossLauncher);
    Film("looks", 1, 0);
    Use(3);
    EXPECT_EQ(sprite->Picture()->Name(), authored);
    EXPECT_EQ(LevelObjectMonolith::UaWeaponTypeMonolith, WeaponType::None);

    struct Switch {
        size_t row;
        bool& flag;
    };
    const Switch switches[] = {{9, VisualLevelObject::ShouldShowMonolithDecalsUa},
                               {10, VisualLevelObject::ShouldShowLevelDecalsUa},
                               {12, IngameCamera::AllowShake},
                               {13, PlayerData::isUaBloodEnabled},
                               {14, LimbsVisualDamageLevelTargetComponent::isDismemberEnabled},
                               {25, CustomAdsManager::IsInstantShowRewardedVideoCheat}};
    for (const auto& [row, flag] : switches) {
        const bool before = flag;
        Use(row);
        EXPECT_NE(flag, before) << row;
    }
    EXPECT_EQ(Player().PlayerData().IsBloodEnabled(), PlayerData::isUaBloodEnabled);
    Use(15);
    EXPECT_TRUE(PlayerData::IsUaKillingShootersEnabled());
    EXPECT_TRUE(Engine::Application::IsQuitting());
}

TEST_F(GamePagesTest, PaintsTheLevelByItsColourSchemes) {
    const auto choose = [](const char* list, int index) {
        Engine::Node& view = Widget(2).widgetInstance->Owner();
        view.Find(list)->GetBelow<Engine::Dropdown>(true)->SetValue(index);
    };
    auto* picker = Widget(2).widgetInstance->Owner().GetBelow<DevMenu::ColorPicker>(true);
    auto* background = Find<BackgroundVisualObject>()->Owner().GetBelow<Engine::SpriteRenderer>();
    const Engine::Color pink(1, 0.4f, 0.7f);
    picker->SetCurrentColor(pink);
    EXPECT_EQ(background->Tint(), pink);
    choose("Targets", 1);
    picker->SetCurrentColor(pink);
    EXPECT_TRUE(LevelObjectMonolith::UseColoredFillTexture);
    EXPECT_EQ(Find<LevelObjectMonolith>()->FillSharedMaterial()->GetColor("_Color"), pink);
    choose("Targets", 2);
    picker->SetCurrentColor(pink);
    EXPECT_TRUE(LevelObjectMonolith::UseColoredEdgeTexture);
    Film("painted", 1, 0);
}

TEST_F(GamePagesTest, MovesTheCamera) {
    const IngameCamera& camera = *IngameCamera::Instance();
    const float portrait = camera.Camera()->Size();
    Use(19);
    EXPECT_GT(camera.Camera()->Size(), portrait);
    EXPECT_TRUE(IngameCamera::IsSizeLocked);
    Use(20);
    EXPECT_FLOAT_EQ(camera.Camera()->Size(), portrait);
    Use(17);
    EXPECT_FALSE(IngameCamera::IsPortrait);
    EXPECT_LT(camera.Camera()->Size(), portrait);
    Use(18);
    Press(Key::F2);
    EXPECT_GT(Engine::Screen::Width(), Engine::Screen::Height());
    Use(18);
    EXPECT_LT(Engine::Screen::Width(), Engine::Screen::Height());
    EXPECT_FALSE(Engine::Screen::IsAutoRotating());
}

TEST_F(GamePagesTest, GivesAndTakesCurrencies) {
    struct Gift {
        size_t row;
        CurrencyType type;
        float amount;
    };
    using enum CurrencyType;
    for (const auto& [row, type, amount] : {Gift{33, Simple, 10}, Gift{34, Premium, 10}, Gift{35, MansionHammers, 10},
                                            Gift{36, RollBones, 3}, Gift{38, SeasonEventPoints, 3}}) {
        const float before = Balance(type);
        Use(row);
        EXPECT_FLOAT_EQ(Balance(type), before + amount) << row;
    }
    Use(37);
    EXPECT_FLOAT_EQ(Player().PlayerLiveOpsLeagueData().SkullsCount(), 10);
    Use(39);
    EXPECT_FLOAT_EQ(Balance(Simple), 0);
    Use(23);
    EXPECT_GT(Balance(Premium), 34000);
    EXPECT_TRUE(Player().ModesData().IsAllModesOpened());
    Use(22);
    Press(Key::LeftArrow);  // it was the last one
    EXPECT_TRUE(CustomPlayerPrefs::GetBool("ua_main_menu_with_scroll_liveops") ||
                CustomPlayerPrefs::GetBool("ua_main_menu_without_scroll_liveops") ||
                CustomPlayerPrefs::GetBool("ua_main_menu_combined_collection"));
}

TEST_F(GamePagesTest, WipesTheSavedGameOnlyAfterAQuestion) {
    CustomPlayerPrefs::SetInt("something", 1);
    Use(24);
    Film("question", 1, 0);
    Answer("No");
    EXPECT_TRUE(CustomPlayerPrefs::HasKey("something"));
    Use(24);
    Answer("Yes");
    EXPECT_FALSE(CustomPlayerPrefs::HasKey("something"));
    EXPECT_TRUE(Engine::Application::IsQuitting());
}

TEST_F(GamePagesTest, LeadsToALevelByItsNumber) {
    Use(29);  // no number yet
    EXPECT_TRUE(Menu().IsActive());
    Use(27, "6");
    const AnimatorView::Callback countOn([](AnimatorView&) {  // as a result does
        Statistics().SetLevelsFinishedCount(GameMode::Draw, Statistics().GetLevelsFinishedCount(GameMode::Draw) + 1);
    });
    Ui::UiScreenManager::Instance()->ShowScreen(ScreenType::Settings, {}, countOn);
    Use(31);
    EXPECT_FALSE(Menu().IsActive());
    EXPECT_EQ(Statistics().GetLevelsFinishedCount(GameMode::Draw), 5);
    const auto& order = GameServices::Instance()->LevelOrderService();
    const int index = Player().PlayerData().GetModeCurrentIndex(GameMode::Draw);
    const auto sixth = order.FindDataWithoutOverflowCheck(GameMode::Draw, index);
    EXPECT_EQ(sixth->LevelGlobalIndex, 5);
    EXPECT_EQ(sixth->SublevelLocalIndex, 0);
    EXPECT_TRUE(WaitFor([] { return Ui::UiScreenManager::Instance()->IsScreenActive(ScreenType::MainMenu); }));
    EXPECT_EQ(Statistics().GetLevelsFinishedCount(GameMode::Draw), 5);
    Press(Key::F1);
    EXPECT_TRUE(WaitFor([] { return Menu().IsActive(); })) << "as soon as the game takes input";
    Use(27, "2");
    Use(29);
    EXPECT_EQ(Statistics().GetLevelsFinishedCount(GameMode::Draw), 1);
    EXPECT_EQ(Player().PlayerData().GetModeCurrentIndex(GameMode::Draw), index);
}

class LevelPageTest : OwnLevels, public GamePagesTest {
protected:
    LevelPageTest() : OwnLevels({{"draw_001"}, {"draw_002"}, {"draw_003", "draw_005"}, {"draw_006"}}) {}
};

TEST_F(LevelPageTest, PlaysAnyLevel) {
    const std::string third = Widget<DropdownModel>(48).Options().at(2);
    EXPECT_EQ(third, "3:draw_003");
    Widget<DropdownModel>(48).SetValue(2);
    Widget<DropdownModel>(48).SetValue(4);  // too late
    Play(5);
    EXPECT_EQ(Level().CurrentState(), LevelState::Playing);
    EXPECT_EQ(Player().PlayerData().GetModeCurrentIndex(GameMode::Draw), 2);
    Film("level", 1, 0);
    EXPECT_FALSE(GameManager::Instance()->IsGamePaused());
    Play(1.5);
    EXPECT_TRUE(GameManager::Instance()->IsGamePaused());
    Widget<DropdownModel>(47).SetValue(1);
    EXPECT_EQ(Widget<DropdownModel>(48).Options().front(), "1:landscape_001");
}

TEST_F(LevelPageTest, ListsTheLevelsAsTheyComeAfterTheLastOne) {
    const std::vector<std::string> before = Widget<DropdownModel>(48).Options();
    Use(27, "50");
    Use(31);
    Press(Key::F1);
    ASSERT_TRUE(WaitFor([] { return Menu().IsActive(); }, 10));
    std::vector<std::string> names;
    for (int i = 0; i < 5; ++i) {
        const auto level = GameServices::Instance()->LevelOrderService().FindDataWithoutOverflowCheck(GameMode::Draw, i);
        names.push_back(Engine::Format("{0}:{1}", i + 1, level->NameId));
    }
    EXPECT_NE(names, before) << "they are shuffled";
    EXPECT_EQ(Widget<DropdownModel>(48).Options(), names);
}

TEST_F(LevelPageTest, ClosesWhatLiesOverTheGame) {
    Ui::ExitGamePopup::ShowScreen();
    auto& screens = *Ui::UiScreenManager::Instance();
    const AnimatorView::Callback leadOn([&screens](AnimatorView&) { screens.ShowScreen(ScreenType::MainMenu); });
    screens.ShowScreen(ScreenType::Settings, {}, leadOn);
    Play(1);
    const auto& popups = Modules::UiKit::UiManager::Instance()->PopupManager();
    ASSERT_TRUE(popups.IsAnyItemsShown());
    Widget<DropdownModel>(48).SetValue(1);
    Play(5);
    EXPECT_FALSE(popups.IsAnyItemsShown());
    EXPECT_FALSE(screens.IsScreenActive(ScreenType::MainMenu));
    EXPECT_EQ(Level().CurrentState(), LevelState::Playing);
}

// A menu that is closed meanwhile doesn't leave the game standing.
TEST_F(GamePagesTest, LetsTheLevelGoOnWhenTheMenuIsClosed) {
    Use(48);
    Press(Key::F1);
    Play(7);
    EXPECT_FALSE(GameManager::Instance()->IsGamePaused());
}

TEST_F(GamePagesTest, SwitchesWhatBelongsToPlaying) {
    Use(41);
    EXPECT_TRUE(GameServices::Instance()->TimeValidator().AllowTimeCheating());
    Use(43);
    EXPECT_FALSE(Ui::IngameScreen::IsUiEnabled());
    Use(45);
    EXPECT_FALSE(LevelAnnouncersController::IsEnabled());
    Use(49);
    EXPECT_NE(Engine::Localization::Language(), "English");
}

// Each widget writes the key that its feature reads, and the button below it takes the key away.
TEST_F(GamePagesTest, OverridesWhatIsTestedRemotely) {
    struct Override {
        size_t row;
        std::string key;
    };
    const std::string tested = "ua_ab_test_mechanic_";
    std::vector<Override> overrides{{52, "ua_level_result_reward_allow"},
                                    {54, "ua_level_result_reward_delta_count"},
                                    {57, tested + "MonopolyProposeController"},
                                    {59, tested + "BoltwingProposeController"},
                                    {61, tested + "SeasonEventProposeController"},
                                    {63, tested + "LeagueProposeController"},
                                    {65, tested + "HappyHoursLeagueProposeController"},
                                    {67, "ua_infinity_drawing_available"},
                                    {69, "dev_mansion_enabled"}};
    size_t row = 72;
    for (const char* name : {"ua_premium_shop_result", "ua_shop_result", "ua_roulette", "ua_forcemeter"}) {
        overrides.push_back({row + 1, std::string(name) + "_min_level"});
        overrides.push_back({row + 3, std::string(name) + "_allow"});
        overrides.push_back({row + 5, std::string(name) + "_delta_count"});
        row += 7;
    }
    for (const auto& [widget, key] : overrides) {
        EXPECT_FALSE(CustomPlayerPrefs::HasKey(key)) << key;
        const auto* tumbler = dynamic_cast<const TumblerModel*>(&Widget(widget));
        const bool wasOn = tumbler && tumbler->Value();
        Use(widget, "3");
        EXPECT_TRUE(CustomPlayerPrefs::HasKey(key)) << key;
        EXPECT_EQ(CustomPlayerPrefs::GetInt(key), KindOf(Widget(widget)) == 'i' ? 3 : !wasOn) << key;
        Use(widget + 1);
        EXPECT_FALSE(CustomPlayerPrefs::HasKey(key)) << key;
    }
    EXPECT_TRUE(Engine::Application::IsQuitting());  // by the mansion
    Use(71);
    EXPECT_TRUE(CustomPlayerPrefs::GetBool("dev_alternative_levels_pack_enabled"));
}

TEST_F(GamePagesTest, ShowsBloodyPicturesOnlyToThoseWhoSeeBlood) {
    Engine::Node& node = Engine::Node::Create("blood");
    auto& image = node.Add<Engine::UiImage>();
    Player().PlayerData().SetIsBloodEnabled(false);
    node.Add<Ua::UaGuiSelector>();
    EXPECT_FALSE(image.IsEnabled());
    Player().PlayerData().SetIsBloodEnabled(true);
    node.SetActive(false);
    node.SetActive(true);
    EXPECT_TRUE(image.IsEnabled());
}

}  // namespace
