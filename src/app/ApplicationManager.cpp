/*
 * Brings the game up step by step and then passes each frame on to its managers. OnCreated shows
 * the loader and hands LoadPublisherLayer to the initialization as its callback; from there
 * StartGame runs either directly or once the publisher layer has loaded. StartGame creates the
 * managers from blueprints, and CreateManagers sorts them into the update lists by the interfaces
 * they implement. The Pass methods hold those updates back until the loader has hidden and
 * isApplicationStarted is set.
 */
#include "game/ApplicationManager.h"

#include "app/InitializationUtil.h"
#include "core/ioc/Services.h"
#include "core/platform/PlatformBridges.h"
#include "core/store/CustomPlayerPrefs.h"
#include "engine/Application.h"
#include "engine/base/Clock.h"
#include "engine/device/Screen.h"
#include "engine/input/Input.h"
#include "engine/render/Graphics.h"
#include "game/GameManager.h"
#include "game/GameServices.h"
#include "game/SceneActorLifecycle.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "game/player/PlayerData.h"
#include "game/player/PlayerStatisticService.h"
#include "presentation/device/VibrationManager.h"
#include "presentation/screens/UiScreenManager.h"
#include "presentation/sounds/SoundManager.h"
#include "publisher/GameCtrl.h"
#include "publisher/sdk/DesktopActivity.h"
#include "screens/popups/ExitGamePopup.h"
#include "services/advertising/DesktopAds.h"
#include "services/analytics/TJ.h"
#include "uikit/core/LoaderScreen.h"
#include "uikit/core/UiManager.h"

namespace Trazzle {

using namespace Modules::General;

static const Engine::ComponentClass<ApplicationManager> applicationManager("ApplicationManager");

namespace {

constexpr const char* versionKey = "application_version";
constexpr const char* firstEnterKey = "_first_enter_";  // until the starting coins are given
constexpr const char* switchesSetKey = "first_switches_set";

// A menu or a paused level that nobody touches is calm.
void PaceDrawing() {
    constexpr double patience = 2;
    // Unscaled time keeps this independent of the game's time scale. With a last touch at second
    // 10, a paused level turns calm once the clock has passed 12, and the next touch ends the calm
    // in the same call.
    static double lastTouch = 0;
    if (!Engine::Input::Touches().empty()) lastTouch = Engine::Clock::UnscaledTime();
    const bool isStill =
        GameManager::Instance()->IsGamePaused() || Ui::UiScreenManager::Instance()->IsOnlyScreen(ScreenType::MainMenu);
    Engine::Graphics::SetCalm(isStill && Engine::Clock::UnscaledTime() - lastTouch > patience);
}

// The cast decides membership: a manager with several of the interfaces lands in several lists,
// and one without T is left out.
template <class T>
void Remember(std::vector<T*>& list, Engine::Component* manager) {
    if (T* fitting = dynamic_cast<T*>(manager)) list.push_back(fitting);
}

}  // namespace

// The lifecycle is initialized before the scene has any nodes, so its actors can subscribe to the
// events as soon as they are enabled.
void ApplicationManager::OpenFirstScene() {
    SceneActorLifecycle::Initialize();
    if (const auto* scene = Engine::Assets::Load<Engine::Node>("scenes/first")) Engine::Instantiate(*scene);
}

void ApplicationManager::Fields(Engine::FieldVisitor& visit) {
    FIELDS(preLoadedManagersBlueprints, postLoadedManagersBlueprints, uiKitManagerBlueprint, loaderScreen);
}

void ApplicationManager::OnCreated() {
    SingletonSceneActor::OnCreated();
    Owner().Root().KeepAlive();
    Engine::Input::SetMultiTouch(false);
    Engine::Screen::SetAutoRotating(false);
    LLMemoryWarningManager::RegisterMemoryWarning({this, &ApplicationManager::HandleMemoryWarning});
    ShowLoader();
    InitializationUtil::Initialize({this, &ApplicationManager::LoadPublisherLayer}, *uiKitManagerBlueprint);
}

void ApplicationManager::ShowLoader() { loaderScreen->Show(); }

// When the publisher layer is already loaded, the game starts without applying the configuration
// again. Otherwise GameCtrl_OnLoaded does both.
void ApplicationManager::LoadPublisherLayer() {
    Vq::DesktopAds::Initialize();
    if (Qe::GameCtrl::IsFirstLoaded()) return StartGame();
    TJ::AppLoading();
    Qe::GameCtrl::inst().LoadGame({this, &ApplicationManager::GameCtrl_OnLoaded});
}

void ApplicationManager::GameCtrl_OnLoaded() {
    StartGame();
    ApplyPublisherConfiguration();
}

void ApplicationManager::ApplyPublisherConfiguration() {
    const IPlayerStatisticService& player = GameServices::Instance()->PlayerStatisticService();
    const Qe::GameConfigs& configuration = Qe::GameCtrl::inst().Configs();
    if (configuration.allUnlock) player.PlayerData().ResetSkins();

    // The key is true until coins are given, so a missing key means a first start. With initCoin
    // 100 the first start adds 100 coins and sets the switches, and the second changes neither.
    // With initCoin 0 the key stays true: the switches are still set just once, but coins can
    // follow on a later start that has an amount configured.
    const bool hasCoins = !Qe::GameData::GetBool(firstEnterKey, true);
    const bool hasChosen = hasCoins || Qe::GameData::GetBool(switchesSetKey);
    if (!hasCoins && configuration.initCoin > 0) {
        Qe::GameData::SetBool(firstEnterKey, false);
        player.CurrencyData().AddCurrency(CurrencyType::Simple, static_cast<float>(configuration.initCoin));
    }
    // Later on the player's own choices hold.
    if (hasChosen) return;
    Qe::GameData::SetBool(switchesSetKey, true);
    player.PlayerData().SetIsBloodEnabled(false);
    VibrationManager::SetVibrationEnabled(true);
    for (const auto category : {MusicCategory::Music, MusicCategory::Ingame, MusicCategory::Ui})
        SoundManager::Instance()->MuteCategory(category, false);
}

// The initialization must have registered IUiManager by now, since it is required here. The
// managers come after GameServices, and the loader hides only when everything else is in place.
void ApplicationManager::StartGame() {
    Services::CreateServiceSingleton<Modules::UiKit::IUiAdsController, Modules::UiKit::FakeUiAdsController>();
    Services::GetRequiredService<Modules::UiKit::IUiManager>()->SetUiAdsController(
        Services::GetService<Modules::UiKit::IUiAdsController>());
    GameServices::Instance();
    CreateManagers(preLoadedManagersBlueprints);
    CreateManagers(postLoadedManagersBlueprints);
    listening.To(Ui::UiScreenManager::Instance()->OnBackKey, this, [] {
        if (!Vq::DesktopActivity::OwnsBackKey()) Ui::ExitGamePopup::ShowScreen();
    });
    InitializationUtil::InitializeIngame();
    SceneActorLifecycle::OnQuit.Add(this, &ApplicationManager::HandleQuit);
    CheckVersion();
    // Subscribed before Hide is called, so the event is not missed even if it is raised within
    // that call.
    loaderScreen->OnLoaderHide.Add(this, &ApplicationManager::LoaderScreen_OnLoaderHide);
    loaderScreen->Hide();
    TJ::AppHomeShow();
}

// Works in two passes: first the whole batch is instantiated and sorted, then it is initialized,
// so an Initialize can already find the other managers of its batch. As StartGame calls this
// twice, the first batch is fully initialized before the second exists.
void ApplicationManager::CreateManagers(const Blueprints& blueprints) {
    std::vector<IInitializable*> managers;
    for (size_t i = 0; i < blueprints.size(); ++i) {
        if (!blueprints[i]) {
            CustomDebug::LogErrorFormat("Manager blueprint in ApplicationManager by index {0} is NULL!", i);
            continue;
        }
        Engine::Node& node = Engine::Instantiate(*blueprints[i], {}, {}, &Owner());
        node.SetName(blueprints[i]->Name());
        if (node.Components().empty()) continue;
        // Only the first component of a node counts as its manager; further ones are not entered
        // in the lists.
        Engine::Component* manager = node.Components().front().get();
        Remember(managers, manager);
        Remember(fixedUpdatableManagers, manager);
        Remember(updatableManagers, manager);
        Remember(lateUpdatableManagers, manager);
    }
    for (IInitializable* manager : managers) manager->Initialize();
}

// A first start has no stored version, so it is saved without raising the event. The new version
// is stored before listeners run.
void ApplicationManager::CheckVersion() {
    const std::string before = CustomPlayerPrefs::GetString(versionKey);
    const std::string now = Engine::Application::Version();
    if (before == now) return;
    CustomPlayerPrefs::SetString(versionKey, now);
    if (!before.empty()) OnApplicationVersionChanged.Raise();
}

void ApplicationManager::LoaderScreen_OnLoaderHide() {
    isApplicationStarted = true;
    OnApplicationStarted.Raise();
}

// Saving comes last, so preferences that listeners change while handling the event are saved too.
void ApplicationManager::HandleMemoryWarning() {
    OnApplicationMemoryWarning.Raise();
    CustomPlayerPrefs::Save();
}

void ApplicationManager::HandleQuit() {
    SceneActorLifecycle::OnQuit.Remove(this, &ApplicationManager::HandleQuit);
    InitializationUtil::DeinitializeIngame();
}

void ApplicationManager::OnEnabled() {
    listening.To(SceneActorLifecycle::OnUpdate, this, &ApplicationManager::PassUpdate);
    listening.To(SceneActorLifecycle::OnFixedUpdate, this, &ApplicationManager::PassFixedUpdate);
    listening.To(SceneActorLifecycle::OnLateUpdate, this, &ApplicationManager::PassLateUpdate);
}

void ApplicationManager::PassUpdate(float deltaTime) {
    if (!isApplicationStarted) return;
    for (IUpdatable* manager : updatableManagers) manager->CustomUpdate(deltaTime);
    // Comes after the managers, so a pause they begin or end in this frame already counts.
    PaceDrawing();
}

void ApplicationManager::PassFixedUpdate(float deltaTime) {
    if (!isApplicationStarted) return;
    for (IFixedUpdatable* manager : fixedUpdatableManagers) manager->CustomFixedUpdate(deltaTime);
}

void ApplicationManager::PassLateUpdate(float deltaTime) {
    if (!isApplicationStarted) return;
    for (ILateUpdatable* manager : lateUpdatableManagers) manager->CustomLateUpdate(deltaTime);
}

}  // namespace Trazzle
