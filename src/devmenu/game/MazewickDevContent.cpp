#include "devmenu/game/MazewickDevContent.h"

#include <algorithm>

#include "core/store/CustomPlayerPrefs.h"
#include "devmenu/game/CloseScreens.h"
#include "engine/device/Screen.h"
#include "engine/input/Input.h"
#include "engine/text/Localization.h"
#include "game/ApplicationManager.h"
#include "game/GameManager.h"
#include "game/GameServices.h"
#include "game/ICommonStatisticsService.h"
#include "game/IProposalService.h"
#include "game/IShopService.h"
#include "game/ITimeValidator.h"
#include "game/IngameData.h"
#include "game/SceneActorLifecycle.h"
#include "game/Shortcuts.h"
#include "game/content/AbTestData.h"
#include "game/content/CommonMechanicAvailability.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "game/player/PlayerData.h"
#include "game/player/PlayerLiveOpsLeagueData.h"
#include "game/player/PlayerModesData.h"
#include "game/player/PlayerStatisticService.h"
#include "levels/flow/FromLevelToLevel.h"
#include "levels/flow/Level.h"
#include "levels/flow/LevelAnnouncersController.h"
#include "levels/flow/LevelsManager.h"
#include "levels/flow/MusicService.h"
#include "levels/looks/IngameCamera.h"
#include "levels/objects/visual/CommonBackgroundsSettings.h"
#include "levels/objects/visual/VisualLevelObject.h"
#include "levels/objects/walls/LevelObjectMonolith.h"
#include "levels/order/LevelOrderService.h"
#include "levels/order/LevelsOrder.h"
#include "levels/targets/components/LimbsVisualDamage.h"
#include "liveops/league/LeagueProposeController.h"
#include "liveops/mansion/MansionProposeController.h"
#include "meta/hunt/BirdHuntController.h"
#include "meta/offers/ResultRewardController.h"
#include "meta/proposals/ProposalResultController.h"
#include "meta/shop/PetSkinsShop.h"
#include "meta/shop/ShooterSkinsShop.h"
#include "meta/shop/WeaponSkinsShop.h"
#include "meta/strength/ForceMeterController.h"
#include "presentation/input/TouchManager.h"
#include "presentation/screens/EventSystemController.h"
#include "presentation/screens/UiScreenManager.h"
#include "screens/level/IngameScreen.h"
#include "services/advertising/CustomAdsManager.h"

namespace Trazzle::Ua {

using Modules::General::CustomPlayerPrefs;
using UaMenu::ColorSchemeEditor::ColorSchemeManager;

namespace {

// Tabs by their icons, in order.
constexpr const char* tabIcons[] = {"image", "palette", "dice", "flask", "cart"};
enum Page { Looks = 1, Play = 2, Tests = 3, Shops = 4 };

constexpr const char* marketingLevelNames[] = {"a_lvl_for_marketing1"};
constexpr GameMode AllowLoadedModes[] = {GameMode::Draw, GameMode::UaLandscapeMode};

constexpr float plenty = 34028.234f;

GameServices& Game() { return *GameServices::Instance(); }
Level& CurrentLevel() { return LevelsManager::Instance()->Level(); }

// All but the first, which is none.
template <class E>
std::vector<E> RealValues() {
    std::vector<E> values = Engine::ValuesOf<E>();
    std::erase(values, E::None);
    return values;
}

template <class E>
std::vector<std::string> Names(const std::vector<E>& values) {
    std::vector<std::string> names;
    for (const E value : values) names.push_back(Engine::NameOf(value));
    return names;
}

}  // namespace

void MazewickDevContent::AddToGame() {
    ApplicationManager::OnApplicationStarted.Add([] {
        const auto backgrounds = IngameData::Settings().commonBackgroundsSettings->BackgroundNames();
        UaMenu::V2::DevContent::Instance().Keep(std::make_shared<MazewickDevContent>(backgrounds, 0));
    });
}

MazewickDevContent::MazewickDevContent(const Options& backgrounds, int currentIndex) : proposals(Proposals()) {
    LimbsVisualDamageLevelTargetComponent::isDismemberEnabled = true;
    ColorSchemeManager::OnColorChanged.Add(this, &MazewickDevContent::ColorSchemeManager_OnColorChanged);
    for (const char* icon : tabIcons) devContent->Tabs().AddTab(std::string_view(icon));
    devContent->AddTransparencySlider();

    devContent->SetDefaultTabIndex(Looks);
    AddLooks(backgrounds, currentIndex);
    AddCamera();
    devContent->SetDefaultTabIndex(Play);
    AddProgress();
    AddTargetLevel();
    AddCurrencies();
    AddLevels();
    devContent->SetDefaultTabIndex(Tests);
    AddMechanics();
    devContent->SetDefaultTabIndex(Shops);
    AddProposal("Премиальный Магазин", "ua_premium_shop_result_min_level",
                &IProposalService::PremiumShopResultController);
    AddProposal("Магазин", "ua_shop_result_min_level", &IProposalService::ShopResultController);
    AddProposal("Рулетка", "ua_roulette_min_level", &IProposalService::RouletteRewardController);
    AddProposal("Силомер", "ua_forcemeter_min_level", &IProposalService::ForceMeterController);
    AddProposal("Охота на бандитов", "ua_bird_hunt_min_level", &IProposalService::BirdHuntController);
}

// The looks of levels

void MazewickDevContent::AddLooks(const Options& backgrounds, int currentIndex) {
    AddSeparator("Визуал");
    AddColorSchemeWidget();
    AddButtonWidget("Сбросить визуал уровня", "Сброс", [] { OnShouldResetLevelVisual.Raise(); });
    AddSeparator("Бэкграунд");
    AddSwitchWidget("Бэкграунд:", backgrounds, currentIndex,
                    Handler<const std::string&>(this, &MazewickDevContent::OnChangeBackground));
    AddSeparator("Монолит (Земля)");
    AddSwitchWidget("Монолит (Земля):", Names(RealValues<WeaponType>()), currentIndex,
                    Handler<const std::string&>(this, &MazewickDevContent::OnChangeMonolith));
    AddSeparator("Деколи");
    AddTumblerWidget("Деколи на монолите (земле):", VisualLevelObject::ShouldShowMonolithDecalsUa, [](bool isOn) {
        VisualLevelObject::ShouldShowMonolithDecalsUa = isOn;
        OnDecalsShowChanged.Raise();
    });
    AddTumblerWidget("Деколи на уровне:", VisualLevelObject::ShouldShowLevelDecalsUa, [](bool isOn) {
        VisualLevelObject::ShouldShowLevelDecalsUa = isOn;
        OnDecalsShowChanged.Raise();
    });
    AddSeparator("Эффекты");
    AddTumblerWidget("Шейк камеры:", IngameCamera::AllowShake, [](bool isOn) { IngameCamera::AllowShake = isOn; });
    AddTumblerWidget("Кровь: ", PlayerData::isUaBloodEnabled, {this, &MazewickDevContent::OnBloodChanged});
    AddTumblerWidget("Отрыв конечностей", LimbsVisualDamageLevelTargetComponent::isDismemberEnabled,
                     [](bool isOn) { LimbsVisualDamageLevelTargetComponent::isDismemberEnabled = isOn; });
    AddTumblerWidget("Убийство персонажей (Игра перезапуститься)", PlayerData::IsUaKillingShootersEnabled(),
                     [](bool isOn) {
                         PlayerData::SetIsUaKillingShootersEnabled(isOn);
                         SceneActorLifecycle::Exit();
                     });
}

void MazewickDevContent::OnChangeBackground(const std::string& name) { CurrentLevel().ChangeBackground(name); }
void MazewickDevContent::OnChangeBackgroundColor(Engine::Color color) { CurrentLevel().ChangeBackgroundColor(color); }

void MazewickDevContent::OnChangeMonolith(const std::string& weaponName) {
    const std::optional<WeaponType> weapon = Engine::ParseEnum<WeaponType>(weaponName);
    if (!weapon) return;
    LevelObjectMonolith::UseColoredEdgeTexture = false;
    LevelObjectMonolith::UseColoredFillTexture = false;
    LevelObjectMonolith::UaWeaponTypeMonolith = *weapon;
    OnShouldChangeMonolith.Raise(*weapon);
}

void MazewickDevContent::ColorSchemeManager_OnColorChanged(ColorScheme& scheme, const std::string& id) {
    if (id == MazewickColorSchemeLinks::BackgroundColorId) OnChangeBackgroundColor(scheme.GetColor(id + ".0"));
    if (id == MazewickColorSchemeLinks::MonolithFillColorId) LevelObjectMonolith::UseColoredFillTexture = true;
    if (id == MazewickColorSchemeLinks::MonolithEdgeColorId) LevelObjectMonolith::UseColoredEdgeTexture = true;
}

void MazewickDevContent::OnBloodChanged(bool isEnabled) {
    PlayerData::isUaBloodEnabled = isEnabled;
    Player().SetIsBloodEnabled(isEnabled);
}

// The camera

void MazewickDevContent::AddCamera() {
    AddSeparator("Камера:");
    portraitCamera = AddTumblerWidget("Портретная камера:", IngameCamera::IsPortrait,
                                      {this, &MazewickDevContent::SetPortraitOrLandscapeCameraEnabled});
    // At a desk, F2 turns the device.
    Engine::Input::OnKey.Add(this, [](Engine::KeyCode key) {
        if (key == Engine::KeyCode::F2) Engine::Screen::Turn();
    });
    AddTumblerWidget("Автоповорот экрана:", Engine::Screen::IsAutoRotating(), &Engine::Screen::SetAutoRotating);
    cameraSizeModel = AddSlider("Размер камеры", 0, -1, 1, [](float size) {
        IngameCamera::Instance()->Camera()->SetSize(size);
        IngameCamera::IsSizeLocked = true;
    });
    AddButtonWidget("Сбросить размер камеры", "Сброс", [this] {
        IngameCamera::IsSizeLocked = false;
        IngameCamera::Instance()->RefreshCameraSize();
        RefreshCameraSliderModel();
    });
    RefreshCameraSliderModel();
}

// Only a slider that somebody moves locks the size: menus are seen from nearer by than levels.
void MazewickDevContent::RefreshCameraSliderModel() {
    const bool isLocked = IngameCamera::IsSizeLocked;
    const float size = IngameCamera::SizeOfLevels();
    cameraSizeModel->SetMax(size * 3);
    cameraSizeModel->SetMin(1);
    cameraSizeModel->SetValue(size);
    IngameCamera::IsSizeLocked = isLocked;
}

void MazewickDevContent::SetPortraitOrLandscapeCameraEnabled(bool isPortrait) {
    if (portraitCamera->Value() != isPortrait) return portraitCamera->SetValue(isPortrait);  // which leads back here
    IngameCamera::IsPortrait = isPortrait;
    if (IngameCamera* camera = IngameCamera::InstanceIfExist()) camera->RefreshCameraSize();
    RefreshCameraSliderModel();
    OnSettedPortraitOrientationEnabled.Raise(isPortrait);
}

// Progress

void MazewickDevContent::AddProgress() {
    AddSeparator("Игровой контент", Looks);
    AddSwitchWidget("Тип главного меню:", Names(Engine::ValuesOf<MainMenuScreenState>()), CurrentMainMenu(),
                    Handler<int, const std::string&>(this, &MazewickDevContent::OnChangeMainMenu), Looks);
    AddButtonWidget("Открыть все", "Открыть", {this, &MazewickDevContent::OnUnlockAll}, Looks);
    AddButtonWidget("Сбросить прогресс", "Сбросить", {this, &MazewickDevContent::OnDeleteAll}, Looks);
    AddTumblerWidget(
        "Мгновенный просмотр RV", CustomAdsManager::IsInstantShowRewardedVideoCheat,
        [](bool isOn) { CustomAdsManager::IsInstantShowRewardedVideoCheat = isOn; }, Looks);
}

namespace {

// In the order in which the menu asks them.
struct MainMenuMechanic {
    MainMenuScreenState state;
    CommonMechanicAvailability mechanic;
};
std::vector<MainMenuMechanic> MainMenuMechanics() {
    using enum MainMenuScreenState;
    return {{WithoutScrollLiveOps, CommonMechanicAvailability("ua_main_menu_without_scroll_liveops")},
            {WithScrollLiveOps, CommonMechanicAvailability("ua_main_menu_with_scroll_liveops")},
            {CombinedCollection, CommonMechanicAvailability("ua_main_menu_combined_collection")}};
}

}  // namespace

int MazewickDevContent::CurrentMainMenu() const {
    for (const auto& [state, mechanic] : MainMenuMechanics()) {
        if (mechanic.IsMechanicAvailable()) return static_cast<int>(state);
    }
    return static_cast<int>(RemoteValues().mainMenuScreenState);
}

void MazewickDevContent::OnChangeMainMenu(int, const std::string& stateName) {
    const std::optional<MainMenuScreenState> chosen = Engine::ParseEnum<MainMenuScreenState>(stateName);
    if (!chosen) return;
    for (auto& [state, mechanic] : MainMenuMechanics()) mechanic.ChangeMechanicAvailability(state == *chosen);
}

void MazewickDevContent::OnUnlockAll() {
    for (const CurrencyType type : RealValues<CurrencyType>()) Currencies().AddCurrency(type, plenty);
    const IShopService& shops = Game().ShopService();
    shops.ShooterSkins().OpenAll();
    shops.WeaponSkins().OpenAll();
    shops.PetSkins().OpenAll();
    Game().PlayerStatisticService().ModesData().OpenAll();
}

void MazewickDevContent::OnDeleteAll() {
    devContent->Question().Ask("Весь прогресс игрока будет удалён. Продолжить?", [](bool isYes) {
        if (!isYes) return;
        CustomPlayerPrefs::DeleteAll();
        SceneActorLifecycle::Exit();
    });
}

// A level by its number

void MazewickDevContent::AddTargetLevel() {
    AddSeparator("", Looks);
    AddInputIntWidget(
        "Целевой уровень", [this](int number) { targetLevelNumber = number; }, Looks);
    AddSeparator("", Looks);
    AddButtonWidget(
        "Записать целевой уровень в статистику", "Записать", [this] { OnShouldMoveToLevel(false); }, Looks);
    AddSeparator("", Looks);
    AddButtonWidget(
        "Перейти на целевой уровень", "Перейти", [this] { OnShouldMoveToLevel(true); }, Looks);
    AddSeparator("", Looks);
}

void MazewickDevContent::OnShouldMoveToLevel(bool completeLevels) {
    if (targetLevelNumber <= 0) return;
    CloseScreens();  // first, since a result counts its level when it closes
    Statistics().SetLevelsFinishedCount(GameMode::Draw, targetLevelNumber - 1);
    if (completeLevels) Player().SetModeInfo(GameMode::Draw, CalculateLevels());
    if (Player().LastPlayedMode() == GameMode::UaLandscapeMode) {  // whose menu would lead back to it
        Player().RecordLastPlayedMode(GameMode::Draw);
        SetPortraitOrLandscapeCameraEnabled(true);
    }
    FromLevelToLevel::PlayTransition([] {
        CloseScreens();  // first, since some lead on to a level when they close
        LevelsManager::Instance()->UnloadLevel();
        LevelsManager::Instance()->LoadScene(Player().LastPlayedMode(), GameMode::MenuScene);
        Ui::UiScreenManager::Instance()->ShowScreen(ScreenType::MainMenu);
        Game().MusicService().InstantRefreshMusic();
    });
    devContent->SetActive(false);
}

int MazewickDevContent::CalculateLevels() const {
    const auto& modes = IngameData::Settings().levelsOrder->modesData;
    const auto draw = std::ranges::find(modes, GameMode::Draw, &Levels::Order::ModeData::mode);
    int sublevels = 0;
    int before = targetLevelNumber - 1;
    if (draw == modes.end()) return 0;
    for (const auto& chapter : draw->chapters) {
        for (const auto& level : chapter.levels) {
            if (before-- <= 0) return sublevels;
            sublevels += static_cast<int>(level.sublevels.size());
        }
    }
    return sublevels;
}

// Currencies

void MazewickDevContent::AddCurrencies() {
    const auto add = [this](const char* label, CurrencyType type, float amount) {
        AddButtonWidget(
            label, "Добавить", [type, amount] { Currencies().AddCurrency(type, amount); }, Looks);
    };
    add("Добавить 10 монет", CurrencyType::Simple, 10);
    add("Добавить 10 гемов", CurrencyType::Premium, 10);
    add("Добавить 10 молотков", CurrencyType::MansionHammers, 10);
    add("Добавить 3 костей", CurrencyType::RollBones, 3);
    AddButtonWidget(
        "Добавить 10 черепов", "Добавить", [this] { proposals.LeagueProposeController().AddSkulls(10); }, Looks);
    add("Добавить 3 очка сезона", CurrencyType::SeasonEventPoints, 3);
    AddButtonWidget("Сбросить валюту", "Сбросить", {this, &MazewickDevContent::OnRemoveAllCurrency}, Looks);
}

void MazewickDevContent::OnRemoveAllCurrency() {
    for (const CurrencyType type : RealValues<CurrencyType>())
        Currencies().TryRemoveCurrency(type, Currencies().GetEarnedCurrency(type));
}

// Any level, and how it is played

void MazewickDevContent::AddLevels() {
    AddSeparator("Время");
    ITimeValidator& time = Game().TimeValidator();
    AddTumblerWidget(
        "Чит-времени:", time.AllowTimeCheating(), [&time](bool isOn) { time.SetAllowTimeCheating(isOn); }, Looks);
    AddSeparator("Интерфейс");
    AddTumblerWidget("UI/UX:", true, &Ui::IngameScreen::SetUiEnabled);
    AddSeparator("Анонсеры");
    AddTumblerWidget("Анонсеры:", LevelAnnouncersController::IsEnabled(), &LevelAnnouncersController::SetIsEnabled);
    AddSeparator("Загрузка уровня");
    AddDropdownWidget("Игровой мод", Names(std::vector(std::begin(AllowLoadedModes), std::end(AllowLoadedModes))),
                      {this, &MazewickDevContent::SetGameModeToLoad});
    dropdownOptions = AddDropdownWidget("Номер уровня", {}, {this, &MazewickDevContent::LoadLevel});
    SetGameModeToLoad(0);
    UaMenu::V2::DevContent::OnActiveStateChanged.Add(this, [this](bool isActive) {
        if (isActive) ListLevels();
    });
    const auto languages =
        AddDropdownWidget("Язык", Engine::Localization::Languages(), {this, &MazewickDevContent::SetLanguage});
    const auto showLanguage = [list = languages.get()] {
        const auto& all = Engine::Localization::Languages();
        list->SetValue(static_cast<int>(std::ranges::find(all, Engine::Localization::Language()) - all.begin()));
    };
    Engine::Localization::OnLanguageChanged.Add(languages.get(), showLanguage);
    showLanguage();
}

void MazewickDevContent::SetGameModeToLoad(int index) {
    modeToLoad = AllowLoadedModes[index];
    ListLevels();
}

// Whoever has played them all gets them in another order.
void MazewickDevContent::ListLevels() {
    const ILevelOrderService& order = Game().LevelOrderService();
    Options levels;
    for (int i = 0; i < order.FindLevelsCount(modeToLoad); ++i) {
        const auto level = order.FindDataWithoutOverflowCheck(modeToLoad, i);
        if (!level) continue;
        const bool isForMarketing = std::ranges::count(marketingLevelNames, level->NameId) > 0;
        levels.push_back(Engine::Format(isForMarketing ? "{0}:MarketingLevel:{1}" : "{0}:{1}", i + 1, level->NameId));
    }
    if (levels == dropdownOptions->Options()) return;
    dropdownOptions->SetOptions(levels);
    dropdownOptions->SetValue(-1);  // none yet, so that the first one can be chosen, too
}

void MazewickDevContent::LoadLevel(int index) {
    if (loadLevelRoutine) return;
    loadLevelRoutine = SceneActorLifecycle::PlayFiberlet(PlayLevel(index));
    SetPortraitOrLandscapeCameraEnabled(modeToLoad != GameMode::UaLandscapeMode);
}

// The game runs behind the open menu while the level begins.
Engine::Routine MazewickDevContent::PlayLevel(int index) {
    co_await Engine::NextFrame();
    GameManager& game = *GameManager::Instance();
    game.SetGamePaused(false, &game);
    EventSystemController::SetSystemEnabled(false, this);
    TouchManager::Instance()->SetEnabled(false);
    CloseScreens();
    LevelsManager::Instance()->ClearLevel();
    Player().SetModeInfo(modeToLoad, index);
    Player().RecordLastPlayedMode(modeToLoad);
    const GameMode mode = modeToLoad;
    const int current = Player().GetModeCurrentIndex(mode);
    FromLevelToLevel::PlayTransition(
        [mode, current] {
            LevelsManager::Instance()->UnloadLevel();
            LevelsManager::Instance()->LoadLevel(mode, current);
        },
        [] { LevelsManager::Instance()->PlayLevel(); });
    co_await Engine::RealSeconds(6);
    EventSystemController::SetSystemEnabled(true, this);
    TouchManager::Instance()->SetEnabled(true);
    loadLevelRoutine = {};
    if (devContent->IsActive()) game.SetGamePaused(true, &game);
}

void MazewickDevContent::SetLanguage(int index) {
    const std::vector<std::string>& languages = Engine::Localization::Languages();
    const auto place = static_cast<size_t>(index);
    if (place < languages.size()) Engine::Localization::SetLanguage(languages[place]);
}

// What is tested remotely

void MazewickDevContent::AddMechanics() {
    AddSeparator("АБ тестирование");
    AddSeparator("Награда x2");
    AddAllowance("Доступность к АБтесту ", &IProposalService::IngameCurrencyMultiplier);
    AddLevelsDelta(&IProposalService::IngameCurrencyMultiplier);

    AddSeparator("Доступность АВ тест механик");
    const std::string tested = "ua_ab_test_mechanic_";
    AddMechanic("Доступность монополии", "Сбросить значение монополии", tested + "MonopolyProposeController");
    AddMechanic("Доступность болтвинг лайв опса", "Сбросить значение болтвинг лайв опса",
                tested + "BoltwingProposeController");
    AddMechanic("Доступность сизон пасса", "Сбросить значение сизон пасса", tested + "SeasonEventProposeController");
    AddMechanic("Доступность Лиги", "Сбросить значение Лиги", tested + "LeagueProposeController");
    AddMechanic("Доступность HappyHours Лиги", "Сбросить значение HappyHours Лиги",
                tested + "HappyHoursLeagueProposeController");
    AddMechanic("Ограниченное рисование", "Сбросить значение", "ua_infinity_drawing_available");

    AddTumblerWidget("Особняк (игра перезапустится)", proposals.MansionProposeController().IsAvailable(),
                     [](bool isOn) {
                         CommonMechanicAvailability("dev_mansion_enabled").ChangeMechanicAvailability(isOn);
                         SceneActorLifecycle::Exit();
                     });
    AddButtonWidget("Сбросить особняк(игра перезапустится)", "Сбросить", [] {
        CommonMechanicAvailability("dev_mansion_enabled").ResetAvailability();
        SceneActorLifecycle::Exit();
    });
    CommonMechanicAvailability levelsPack("dev_alternative_levels_pack_enabled");
    AddTumblerWidget("Альтернативный пак уровней (Игра перезапуститься)", levelsPack.IsMechanicAvailable(),
                     [levelsPack](bool isOn) mutable {
                         levelsPack.ChangeMechanicAvailability(isOn);
                         SceneActorLifecycle::Exit();
                     });
}

void MazewickDevContent::AddMechanic(const std::string& label, const std::string& resetLabel, const std::string& key) {
    CommonMechanicAvailability mechanic(key);
    AddTumblerWidget(label, mechanic.IsMechanicAvailable(),
                     [mechanic](bool isOn) mutable { mechanic.ChangeMechanicAvailability(isOn); });
    AddButtonWidget(resetLabel, "Сбросить", [mechanic]() mutable { mechanic.ResetAvailability(); });
}

// What is proposed between levels

template <class Controller>
void MazewickDevContent::AddAllowance(const std::string& resetLabel, Getter<Controller> get) {
    AddTumblerWidget("Доступность:", (proposals.*get)().AllowToPropose(),
                     [this, get](bool isOn) { (proposals.*get)().SetUaAllow(isOn); });
    AddButtonWidget(resetLabel, "Сброс", [this, get] { (proposals.*get)().ClearUaAllowData(); });
}

template <class Controller>
void MazewickDevContent::AddLevelsDelta(Getter<Controller> get) {
    AddInputIntWidget("Каждые матчей:", [this, get](int number) { (proposals.*get)().SetUaLevelsDeltaCount(number); });
    AddButtonWidget("Матчи к АБ тесту", "Сброс", [this, get] { (proposals.*get)().ClearUaLevelsData(); });
}

template <class Controller>
void MazewickDevContent::AddProposal(const std::string& title, const char* minLevelKey, Getter<Controller> get) {
    MinLevelForPropose minLevel(minLevelKey);
    AddSeparator(title);
    AddInputIntWidget("Мин. матчей", [minLevel](int number) mutable { minLevel.SetUaMinLevel(number); });
    AddButtonWidget("Мин матчей к АБ тесту", "Сброс", [minLevel]() mutable { minLevel.ClearUaMinLevelData(); });
    AddAllowance("Доступность АБ к тесту", get);
    AddLevelsDelta(get);
}

}  // namespace Trazzle::Ua
