/*
 * Registers what the kit runs on, partly as singletons at once and partly as entries in the
 * initialization queue. AddServices begins with the advertising settings, so they are registered
 * before AdvertisingManager enters the queue. The scheduler and the privacy answers follow, and
 * the queue is filled last.
 */
#include "Services.h"

#include "Pictures.h"
#include "core/init/IPrivacyManager.h"
#include "core/init/InitializationQueue.h"
#include "core/init/Scheduler.h"
#include "core/ioc/Services.h"
#include "core/store/StatisticsManager.h"
#include "services/advertising/AdvertisingManager.h"
#include "services/advertising/AdvertisingManagerSettings.h"
#include "services/advertising/DesktopAds.h"
#include "uikit/builder/BuilderService.h"
#include "uikit/content/ContentDatabase.h"
#include "uikit/core/FernwhirlFlowAbTestData.h"
#include "uikit/core/UiManager.h"
#include "uikit/data/DataStateService.h"
#include "uikit/rewards/RewardsPool.h"
#include "uikit/sounds/SoundService.h"

using namespace Modules;
using namespace Modules::General;

namespace Kit {

namespace {

// Videos are simulated; how often each screen offers one is the kit's own choice.
void SetUpAdvertising() {
    Vq::DesktopAds::Initialize();
    const auto settings = std::make_shared<Advertising::AdvertisingManagerSettings>();
    settings->advertisingInfo = std::make_shared<Advertising::AdsNecessaryInfoServiceImplementation>();
    settings->abTestData = {std::make_shared<UiKit::FlowKit::FernwhirlFlowAbTestData>()};
    Modules::General::Services::CreateServiceSingleton<IAdvertisingManagerSettings,
                                                       Advertising::AdvertisingManagerSettings>(settings);
}

// Where the settings lead to.
class Privacy final : public Engine::Tracked, public IPrivacyManager {
public:
    // Answers at once, so the callback runs before this call returns.
    void GetTermsAndPolicyURI(Engine::Action<bool, const std::string&> callback) override {
        callback(true, "https://example.com/peekaboo/privacy");
    }
    bool IsPrivacyButtonAvailable() const override { return true; }
    bool WasPersonalDataDeleted() const override { return false; }
};

// Gives a reference instead of a pointer, so the path must name an existing asset of type T.
template <class T>
T& Load(const char* path) {
    return *Engine::Assets::Load<T>(path);
}

}  // namespace

void AddServices() {
    SetUpAdvertising();
    Modules::General::Services::CreateServiceSingleton<IScheduler, Scheduler>(&Scheduler::Instance());
    Modules::General::Services::CreateServiceSingleton<IPrivacyManager, Privacy>();
    // The entries come in three forms: a type alone, a loaded asset that is itself the service,
    // and a type together with the node it is given. The Load calls are arguments, so those assets
    // are loaded while the queue is being filled and not when it is started.
    InitializationQueue::Instance()
        .AddService<StatisticsManager>()
        .AddService<UiKit::SoundService>()
        .AddService<Advertising::AdvertisingManager>()
        .AddService<UiKit::DataStateService>()
        .AddService(Load<UiKit::DefaultContentDatabase>("kit/items"))
        .AddService(Load<UiKit::RewardsPool>("kit/rewards"))
        .AddService<UiKit::UiAdsController>()
        .AddService<UiKit::UiManager>(Load<Engine::Node>("games/kit/ui_manager"))
        .AddService<Pictures>()
        .AddService<UiKit::Builder::BuilderService>(Load<Engine::Node>("kit/builder/service"));
}

}  // namespace Kit
