/*
 * Starts the advertising networks, passes requests to show or hide an advertisement to the
 * controller of its kind, and reports back what happened. Register reads the settings and calls
 * Initialize, which stores the player information and the rewarded placements before
 * InitializeServices hands the supported networks to the controllers and starts them. Requests
 * then go down through a switch on the kind, while the controllers' events come up through the
 * handlers that Follow attached and leave as the manager's own events with fewer arguments.
 * Placement settings can be read after Initialize has received the player information.
 */
#include "services/advertising/AdvertisingManager.h"

#include "core/ioc/Services.h"
#include "engine/base/Log.h"
#include "publisher/AD.h"
#include "services/advertising/AdvertisingManagerSettings.h"

namespace Modules::Advertising {

namespace {

// Shared by the default branches of the three switches below, so a kind without a case leaves a
// line in the log.
void ReportUnknown(AdModule module) {
    General::CustomDebug::LogError(Engine::Format("{0} is not implemented!", module));
}

}  // namespace

// Attached here rather than in InitializeServices, so the handlers are in place before a
// controller receives its networks and are not attached again if that method runs twice.
BaseAdvertisingManager::BaseAdvertisingManager() {
    Follow(interstitialController);
    Follow(rewardedVideoController);
    Follow(bannerController);
    Follow(crossPromoController);
}

// The handlers for respond, show and hide are virtual, and a call through a pointer to a virtual
// member reaches the most derived override. Attaching them in the base constructor therefore still
// serves derived managers.
template <class T>
void BaseAdvertisingManager::Follow(AdvertisingController<T>& controller) {
    controller.OnAdRespond.Add(this, &BaseAdvertisingManager::Controller_OnAdRespond);
    controller.OnAdShow.Add(this, &BaseAdvertisingManager::Controller_OnAdShow);
    controller.OnAdHide.Add(this, &BaseAdvertisingManager::Controller_OnAdHide);
    controller.OnAdClick.Add(this, &BaseAdvertisingManager::Controller_OnAdClick);
}

// Networks that do not support the platform are dropped first: of three networks with one
// unsupported, the controllers and the initializer all get the same two.
void BaseAdvertisingManager::InitializeServices(const General::AdvertisingServices& adServices) {
    General::AdvertisingServices supported;
    for (const auto& service : adServices) {
        if (service->IsSupportedByCurrentPlatform()) supported.push_back(service);
    }
    interstitialController.Initialize(supported, analyticsTracker);
    bannerController.Initialize(supported, analyticsTracker);
    rewardedVideoController.Initialize(supported, analyticsTracker);
    crossPromoController.Initialize(supported, analyticsTracker);
    // Comes after the controllers have their list, so they already know the networks when these
    // begin to start. The copy turns the advertising list into the general service type that the
    // base class takes.
    ServicesInitializer::Initialize(std::vector<Service>(supported.begin(), supported.end()));
}

// Compares the exact dynamic type, so asking for a base class or an interface of a network finds
// nothing. A miss is logged and gives null, which the caller has to handle.
Engine::Tracked* BaseAdvertisingManager::FindService(const std::type_info& type) const {
    for (const Service& service : AvailableServices()) {
        if (typeid(*service) == type) return service.As<Engine::Tracked>().Get();
    }
    General::CustomDebug::LogError("Service with type " + Foundation::Ioc::TypeDisplayName(type) + " is empty");
    return nullptr;
}

// Banners and interstitials count as available without a check; whether one can really be shown
// comes out when it is requested. Rewarded videos are checked with the flag for the interface set,
// unlike in TryShowAdByModule.
bool BaseAdvertisingManager::IsAdModuleByPlacementAvailable(AdModule module, Text placementName) {
    switch (module) {
        case AdModule::Banner:
        case AdModule::Interstitial:
            return true;
        case AdModule::RewardedVideo:
            return IsRewardedVideoAvailable(placementName, true);
        default:
            ReportUnknown(module);
            return false;
    }
}

void BaseAdvertisingManager::TryShowAdByModule(AdModule module, Text adShowingPlacement, AdCallback callback) {
    switch (module) {
        case AdModule::RewardedVideo:
            // A missing video is answered at once through the callback, before the controller is
            // asked to show anything.
            if (!IsRewardedVideoAvailable(adShowingPlacement, false)) return callback(AdActionResultType::NotAvailable);
            return rewardedVideoController.ShowVideo(adShowingPlacement, callback);
        case AdModule::Interstitial:
            return interstitialController.ShowInterstitial(adShowingPlacement, callback);
        case AdModule::Banner:
            // ShowBanner is static and takes no placement, so the placement has to be set on the
            // controller beforehand.
            bannerController.SetAdvertisingPlacement(adShowingPlacement);
            return BannerController::ShowBanner(callback);
        default:
            ReportUnknown(module);
    }
}

void BaseAdvertisingManager::TryHideAdByModule(AdModule module, AdCallback callback) {
    switch (module) {
        case AdModule::RewardedVideo:
            return RewardedVideoController::HideRewardedVideo(callback);
        case AdModule::Interstitial:
            return InterstitialController::HideInterstitial(callback);
        case AdModule::Banner:
            return BannerController::HideBanner(callback);
        default:
            ReportUnknown(module);
    }
}

bool BaseAdvertisingManager::IsBannerShowing() { return Qe::AD::isBannerShowing(); }

// Delay, error text and identifier end here, as the public event carries just kind and result. An
// override that needs them gets them in full. The delay stands before the result here but after it
// in Controller_OnAdShow.
void BaseAdvertisingManager::Controller_OnAdRespond(AdModule adModule, int, AdActionResultType responseResultType, Text,
                                                    Text) {
    OnAdRespond.Raise(adModule, responseResultType);
}

void BaseAdvertisingManager::Controller_OnAdShow(AdModule adModule, AdActionResultType responseResultType, int, Text,
                                                 Text, Text) {
    OnAdShow.Raise(adModule, responseResultType);
}

void BaseAdvertisingManager::Controller_OnAdHide(AdModule adModule, AdActionResultType responseResultType, Text, Text) {
    OnAdHide.Raise(adModule, responseResultType);
}

General::IAdvertisingManager* AdvertisingManager::Instance() { return General::Services::AdvertisingManager().Get(); }

void AdvertisingManager::Register(
    Foundation::Ioc::IServiceContainer& container, Engine::Action<> onCompleteCallback,
    Engine::Action<General::IRegisterable&, General::InitializationStatus> onErrorCallback) {
    // Without settings nothing is started: the error callback gets Failed and the completion
    // callback is not passed on.
    const auto settings = container.GetService<General::IAdvertisingManagerSettings>();
    if (!settings) {
        Engine::Log::Error("The AdvertisingManager needs IAdvertisingManagerSettings to start with");
        return onErrorCallback(*this, General::InitializationStatus::Failed);
    }
    // Arranged before Initialize, so that the registration is already waiting if the start
    // finishes within that call.
    RegisterWhenInitialized<General::IAdvertisingManager>(*this, container, onCompleteCallback, onErrorCallback);
    Initialize(settings->AdServices(), settings->AdvertisingInfo(), settings->AbTestData(),
               settings->AdAvailabilityParameters(), settings->AdvertisingPlacements());
}

void AdvertisingManager::Initialize(const General::AdvertisingServices& adServices,
                                    IAdvertisingNecessaryInfo* advertisingInfo,
                                    const General::AdvertisingAbTestRecords& abTestData,
                                    const std::vector<General::Abstraction::AdAvailabilityParameter>&,
                                    const std::vector<General::Abstraction::AdPlacementModel>&) {
    advertisingNecessaryInfo = advertisingInfo;
    Engine::OrderedMap<std::string, General::Abstraction::AbTestRvSettings> placements;
    for (const auto& record : abTestData) {
        // Records of other kinds share the list; the cast picks those with reward settings and the
        // rest are skipped.
        const auto* rewards = dynamic_cast<const General::Abstraction::IAbTestRewardSettingsData*>(record.get());
        if (!rewards) continue;
        for (const auto& placement : rewards->GetRewardsSettings())
            placements.Set(placement.PlacementName, placement.RvSettings);
    }
    // Replaced before the networks start, so whatever they trigger already finds the new
    // placements.
    adsRewardedVideoPlacementsController = AdsRewardedVideoPlacementsController(std::move(placements));
    InitializeServices(adServices);
}

// The settings depend on the player's level at the time of the call, so the same placement may
// give another result later. Throws when there is no player information.
General::Abstraction::RewardedVideoPlacementSettings AdvertisingManager::GetPlacementSettings(Text placement) const {
    return adsRewardedVideoPlacementsController.GetPlacementSettings(placement,
                                                                     AdvertisingNecessaryInfo().CurrentPlayerLevel());
}

// Also throws if Initialize was given a null pointer, since that looks the same as not having been
// called.
IAdvertisingNecessaryInfo& AdvertisingManager::AdvertisingNecessaryInfo() const {
    if (!advertisingNecessaryInfo)
        throw std::logic_error("Empty value for advertisingNecessaryInfo. You should call Initialize before use them.");
    return *advertisingNecessaryInfo;
}

}  // namespace Modules::Advertising
