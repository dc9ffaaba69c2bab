/*
 * Carries out the start-up in two steps. Initialize registers the settings of analytics,
 * advertising and tests, then the scheduler, and then hands the services to a queue that reports
 * completion through onInitialized. InitializeIngame prepares pools, managers, cameras and screen
 * helpers, and DeinitializeIngame takes back a part of that. The order within each step matters,
 * since later calls use what earlier ones have set up.
 */
#include "app/InitializationUtil.h"

#include "core/init/InitializationQueue.h"
#include "core/init/Scheduler.h"
#include "core/ioc/Services.h"
#include "core/platform/SystemPopupService.h"
#include "engine/ui/EventSystem.h"
#include "game/IngameData.h"
#include "game/content/AbTestData.h"
#include "game/content/Content.h"
#include "game/content/ContentManagement.h"
#include "levels/looks/IngameCamera.h"
#include "levels/objects/base/PerfectsManager.h"
#include "presentation/device/VibrationManager.h"
#include "presentation/screens/EventSystemController.h"
#include "presentation/screens/UiCamera.h"
#include "presentation/ui/ScreenChangesMonitor.h"
#include "presentation/utility/TransformUtility.h"
#include "services/abtest/AbTestService.h"
#include "services/advertising/AdsNecessaryInfo.h"
#include "services/advertising/AdvertisingManagerSettings.h"
#include "services/advertising/CustomAdsManager.h"
#include "services/advertising/CustomPlacementsHolder.h"
#include "services/advertising/editor/EditorAdvertisingServiceImplementor.h"
#include "services/analytics/AnalyticsManager.h"
#include "uikit/core/FernwhirlFlowAbTestData.h"
#include "uikit/core/UiManager.h"

namespace Trazzle {

using namespace Modules::General;
using namespace Modules::General::Abstraction;

namespace {

// Used as the name of an availability check, as the name of a placement and as the parameter that
// ties the two together, so all three stay equal.
constexpr const char* seasonEventPlacement = "season_event_screen_inter";

std::vector<AdAvailabilityParameter> AvailabilityParameters() {
    // Each entry pairs a parameter name with a function that tells whether the ad is available.
    // Placements refers to these names: the background placement lists
    // BackgroundInterstitialParameter and so depends on WasLoaderHidden. The season event entry
    // answers true whatever it is asked.
    return {
        {AdModule::Interstitial, "BetweenSublevels", &CustomPlacementsHolder::IsBetweenSublevelsInterstitialAvailable},
        {AdModule::Interstitial, "BackgroundInterstitialParameter", &CustomPlacementsHolder::WasLoaderHidden},
        {AdModule::Interstitial, seasonEventPlacement, [](const std::string&) { return true; }}};
}

std::vector<AdPlacementModel> Placements() {
    return {{AdModule::Interstitial, "BetweenSublevels", AdPlacementType::DefaultPlacement, {"BetweenSublevels"}},
            {AdModule::Interstitial,
             AdPlacementType::Background,
             AdPlacementType::Background,
             {"BackgroundInterstitialParameter"}},
            {AdModule::Interstitial, seasonEventPlacement, AdPlacementType::DefaultPlacement, {seasonEventPlacement}}};
}

// One object serves as the singleton of an interface.
template <class TInterface, class TSettings>
void RegisterSettings(std::shared_ptr<TSettings> settings) {
    Services::CreateServiceSingleton<TInterface, TSettings>(std::move(settings));
}

// What the server would send to everybody comes with the desktop edition.
void SetSharedValues(const AbTest::TestsData& data) {
    const auto model = AbTest::AbTestManifestModel::Parse(Engine::Assets::ReadFile("ab_manifest_test.json"));
    // Without a readable manifest, or without a remote config in it, the test data keep the values
    // they already have.
    if (!model || !model->RemoteConfig) return;
    AbTest::AbTestManifest manifest;
    manifest.RemoteConfigData = model->RemoteConfig->Data;
    Engine::Guarded("ab_manifest_test.json", [&] { manifest.PopulateTestsData(data); });
}

void RegisterModuleSettings() {
    RegisterSettings<IAnalyticsManagerSettings>(std::make_shared<AnalyticsManagerSettings>());

    // One object goes into both the advertising settings and the tests below, so a value filled in
    // through the tests is the one that advertising holds. With two objects the values could
    // differ.
    const auto adsData = std::make_shared<IngameAdsAbTestData>();
    auto advertising = std::make_shared<Modules::Advertising::AdvertisingManagerSettings>();
    advertising->adServices = {std::make_shared<Modules::Advertising::EditorAdvertisingServiceImplementor>(
        Modules::Advertising::AdvertisingEditorSettings::Instance())};
    advertising->advertisingInfo = std::make_shared<AdsNecessaryInfo>();
    advertising->abTestData = {adsData, std::make_shared<Modules::UiKit::FlowKit::FernwhirlFlowAbTestData>()};
    advertising->adAvailabilityParameters = AvailabilityParameters();
    advertising->advertisingPlacements = Placements();
    // The pointer is given away here, so the fields have to be set above this line.
    RegisterSettings<IAdvertisingManagerSettings>(std::move(advertising));

    auto tests = std::make_shared<AbTest::AbTestServiceSettings>();
    tests->ProjectName = "trazzle";
    tests->SetTestData({std::make_shared<AbTestData>(), adsData});
    // Comes after SetTestData, which supplies the data to be filled, and before the move below,
    // which leaves tests empty.
    SetSharedValues(tests->GetTestsData());
    RegisterSettings<AbTest::IAbTestServiceSettings>(std::move(tests));
}

}  // namespace

void InitializationUtil::Initialize(Engine::Action<> onInitialized, const Engine::Node& uiKitManagerBlueprint) {
    RegisterModuleSettings();
    // Settings and scheduler are registered before the queue is applied, so that they are there
    // when a service starts. The scheduler is passed as the address of an existing object, not as
    // a new one.
    Services::CreateServiceSingleton<IScheduler, Scheduler>(&Scheduler::Instance());
    InitializationQueue::Instance()
        .AddService<Modules::UiKit::UiManager>(uiKitManagerBlueprint)
        .AddService<Modules::UiKit::UiAdsController>()
        .AddService<CustomAdsManager>()
        .AddService<AbTest::AbTestService>()
        .AddService<AnalyticsManager>()
        .AddService<SystemPopupService>()
        .SetOnComplete(std::move(onInitialized))
        .SetOnError([](IRegisterable& service, InitializationStatus status) {
            // A failure is only logged; this handler neither tries again nor calls onInitialized.
            CustomDebug::LogErrorFormat("The service {0} did not start: {1}", service.ServiceId(), status);
        })
        .Apply();
}

void InitializationUtil::InitializeIngame() {
    Content::Management().InitializePools();
    VibrationManager::Initialize();
    PerfectsManager::Initialize();
    IngameData::Initialize();
    IngameCamera::Instance()->Initialize();
    UiCamera::Instance()->Initialize();
    EventSystemController::SetupEventSystem(Engine::EventSystem::Current());
    // Takes the camera of UiCamera, so it has to follow the initialization of UiCamera.
    TransformUtility::Initialize(UiCamera::Instance()->Camera(), Engine::Camera::Main());
    ScreenChangesMonitor::Initialize();
}

// Undoes four of the steps above. Pools, settings, the UI camera, the event system and
// TransformUtility have no counterpart here.
void InitializationUtil::DeinitializeIngame() {
    VibrationManager::Deinitialize();
    PerfectsManager::Deinitialize();
    IngameCamera::Instance()->Deinitialize();
    ScreenChangesMonitor::Deinitialize();
}

}  // namespace Trazzle
