/*
 * Builds a simulated module for each kind the settings support and starts their first loads. The
 * constructor fills two lists of the same objects: implementors owns them, supportedAdsModules
 * shows them to callers.
 */
#include "services/advertising/editor/EditorAdvertisingServiceImplementor.h"

#include "services/advertising/editor/AdvertisingEditorModules.h"

namespace Modules::Advertising {

namespace {

std::unique_ptr<EventAdsImplementor> Make(AdModule module, IAdvertisingService& service,
                                          const AdvertisingEditorSettings& settings) {
    switch (module) {
        case AdModule::RewardedVideo:
            return std::make_unique<AdvertisingEditorRewardedVideoModuleImplementor>(service, settings);
        case AdModule::Banner:
            return std::make_unique<AdvertisingEditorBannerModuleImplementor>(service, settings);
        case AdModule::Interstitial:
            return std::make_unique<AdvertisingEditorInterstitialModuleImplementor>(service, settings);
        default:
            // Leaves through the constructor, so no service comes into being with a kind missing.
            throw std::invalid_argument(Engine::Format("Module {0} not implemented in MoPub", module));
    }
}

}  // namespace

EditorAdvertisingServiceImplementor::EditorAdvertisingServiceImplementor(const AdvertisingEditorSettings& settings) {
    for (const AdModule module : settings.SupportedModules()) {
        implementors.push_back(Make(module, *this, settings));
        // The plain pointer stays valid while implementors grows, since only the owning pointers
        // move.
        supportedAdsModules.push_back(implementors.back().get());
    }
}

void EditorAdvertisingServiceImplementor::Initialize() {
    // Raised first, so listeners hear of the service before a module is told to load.
    onServiceInitialized.Raise(*this, General::InitializationStatus::Success);
    for (IEventAds* module : supportedAdsModules) {
        // IEventAds does not offer Initialize; a module without IAdsInitializer is passed over.
        if (auto* initializer = dynamic_cast<IAdsInitializer*>(module)) initializer->Initialize();
    }
}

}  // namespace Modules::Advertising
