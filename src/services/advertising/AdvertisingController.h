/*
 * Collects the events of all networks for one kind of advertisement and passes them to the
 * tracker, the log and, for some, the controller's own events. Initialize comes first: it stores
 * the tracker and subscribes to the networks that have a module of type T. A network joins
 * advertisingServiceInfos only when it reports a successful start. The placement set last is
 * shared state, which click and show events carry along. The derived controllers choose T, and
 * some add showing, hiding and availability.
 */
#pragma once

#include "core/store/CustomDebug.h"
#include "services/advertising/AdAnalyticsTracker.h"

namespace Modules::Advertising {

// A network that came up, as a controller sees it.
template <class T>
struct AdvertisingServiceInfo {
    // Neither pointer is owned, so the network must outlive this entry.
    IAdvertisingService* advertisingService = nullptr;
    T* controlledElement = nullptr;
    std::string unitId;  // of the last advertisement that was loaded
};

// Follows the advertisements of one kind over all networks: reports them to the analytics, and to the manager.
template <class T>
class AdvertisingController : public Engine::Tracked {
public:
    using Text = const std::string&;
    using Callback = Engine::Action<AdActionResultType>;

    // The argument order differs between these events: the delay comes before the result in
    // OnAdRespond and after it in OnAdShow. Where there are both an error and an identifier, the
    // error comes first, and the placement, if any, is last.
    Engine::Event<AdModule, int, AdActionResultType, Text, Text> OnAdRespond;
    Engine::Event<AdModule, AdActionResultType, int, Text, Text, Text> OnAdShow;
    Engine::Event<AdModule, AdActionResultType, Text, Text> OnAdHide;
    Engine::Event<AdModule, Text, Text> OnAdClick;

    void Initialize(const General::AdvertisingServices& advertisingServices, AdAnalyticsTracker& adAnalyticsTracker) {
        // Kept by address and used by the handlers without a check, so it must be set before they
        // are subscribed and must outlive the controller.
        analyticsTracker = &adAnalyticsTracker;
        for (const auto& service : advertisingServices) {
            T* implementor = Implementor(*service);
            // A network that does not serve this kind is left out altogether.
            if (!implementor) continue;
            service->OnServiceInitialized().Add(this, &AdvertisingController::Service_OnServiceInitialized);
            // Done at once and not after a successful start, so events from a network that is
            // still starting are handled too.
            SubscribeOnServiceEvents(*implementor);
        }
    }

    // The one shown last.
    const std::string& AdvertisingPlacement() const { return advertisingPlacement; }
    void SetAdvertisingPlacement(std::string value) { advertisingPlacement = std::move(value); }

protected:
    AdAnalyticsTracker* analyticsTracker = nullptr;
    // Networks that started successfully, in the order in which they did. IsInterstitialAvailable
    // goes through them in this order, so an earlier one takes precedence.
    std::vector<AdvertisingServiceInfo<T>> advertisingServiceInfos;
    Callback advertisingHideCallback;

private:
    // Takes the first module of type T, so a second one of that type in the same network would be
    // passed over. Null means that the network has none.
    static T* Implementor(IAdvertisingService& service) {
        for (IEventAds* module : service.SupportedAdsModules()) {
            if (T* found = dynamic_cast<T*>(module)) return found;
        }
        return nullptr;
    }
    // Those report to analytics of their own.
    static bool IsCrossPromo(IAdvertisingService& service) { return service.ServiceName() == "crosspromo"; }

    void Service_OnServiceInitialized(General::IInitializable& initializable, General::InitializationStatus status) {
        // A failed start keeps the subscription, so a later success can still add the network.
        if (status != General::InitializationStatus::Success) return;
        // Removed after success, so that a repeated report does not add the network a second time.
        initializable.OnServiceInitialized().Remove(this, &AdvertisingController::Service_OnServiceInitialized);
        // The event hands over only the initializable side, so the network has to be found again
        // by a cast.
        auto* service = dynamic_cast<IAdvertisingService*>(&initializable);
        if (!service) return;
        // The identifier stays empty until the first successful response.
        if (T* implementor = Implementor(*service)) advertisingServiceInfos.push_back({service, implementor, ""});
    }

    void SubscribeOnServiceEvents(T& implementor) {
        implementor.OnAdClick.Add(this, [this](IAdvertisingService& service, AdModule module, Text id) {
            // Cross promotion is kept out of the tracker only; the log and the manager's event
            // still get the click.
            if (!IsCrossPromo(service)) analyticsTracker->SendAdClick(service, module, id, advertisingPlacement);
            General::CustomDebug::Log(
                Engine::Format("On {0} AdClick: AdType = {1}; AdId = {2};", service.ServiceName(), module, id));
            OnAdClick.Raise(module, id, advertisingPlacement);
        });
        implementor.OnAdShow.Add(this, &AdvertisingController::AdvertisingService_OnAdShow);
        implementor.OnAdHide.Add(this, [this](IAdvertisingService& service, AdModule module, AdActionResultType result,
                                              Text error, Text id) {
            General::CustomDebug::Log(
                Engine::Format("On {0} AdHide: AdType = {1}; AdId = {2}; Result = {3}; Error: {4};",
                               service.ServiceName(), module, id, result, error));
            // Listeners hear of the hiding before the callback runs, so the limiter's times, if it
            // listens further up, can be updated first.
            OnAdHide.Raise(module, result, error, id);
            advertisingHideCallback(result);
        });
        implementor.OnAdExpire.Add(this, [this](IAdvertisingService& service, AdModule module, int delay, Text id) {
            // Expiry, requests and impression data go to the tracker for cross promotion as well,
            // unlike clicks, shows and responses.
            analyticsTracker->SendAdExpire(service, module, delay, id);
            General::CustomDebug::Log(Engine::Format("On {0} AdExpire: AdType = {1}; AdId = {2}; Delay = {3}",
                                                     service.ServiceName(), module, id, delay));
        });
        implementor.OnAdRequested.Add(this, [this](IAdvertisingService& service, AdModule module, Text id) {
            analyticsTracker->SendAdRequested(service, module, id);
            General::CustomDebug::Log(
                Engine::Format("On {0} AdRequested: AdType = {1}; AdId = {2}", service.ServiceName(), module, id));
        });
        implementor.OnAdRespond.Add(this, &AdvertisingController::AdvertisingService_OnAdRespond);
        implementor.OnImpressionDataReceive.Add(
            this, [this](IAdvertisingService& service, AdModule module, Text data, Text id, float revenue) {
                analyticsTracker->SendImpressionDataReceive(service, module, data, id, revenue);
                General::CustomDebug::Log(Engine::Format("On {0} ImpressionDataReceive: AdType = {1}; AdId = {2};",
                                                         service.ServiceName(), module, id));
            });
    }

    void AdvertisingService_OnAdRespond(IAdvertisingService& service, AdModule module, int delay,
                                        AdActionResultType result, Text error, Text id) {
        if (!IsCrossPromo(service)) analyticsTracker->SendAdRespond(service, module, delay, result, error, id);
        if (result == AdActionResultType::Success) {
            // The network is matched by address. One that has not joined the list is not found,
            // and nothing is stored; a failed response does not get here, so the last loaded
            // identifier remains.
            for (auto& info : advertisingServiceInfos) {
                if (info.advertisingService != &service) continue;
                info.unitId = id;
                break;
            }
        }
        General::CustomDebug::Log(
            Engine::Format("On {0} AdRespond: AdType = {1}; AdId = {2}; Result = {3}; Error: {4}; Delay = {5}",
                           service.ServiceName(), module, id, result, error, delay));
        OnAdRespond.Raise(module, delay, result, error, id);
    }

    void AdvertisingService_OnAdShow(IAdvertisingService& service, AdModule module, AdActionResultType result,
                                     int delay, Text error, Text id) {
        // The placement is the one set last when the event arrives; it is not remembered for each
        // advertisement.
        if (!IsCrossPromo(service))
            analyticsTracker->SendAdShow(service, module, result, delay, error, id, advertisingPlacement);
        // A failed show also runs the hide callback, before OnAdShow is raised.
        if (result == AdActionResultType::Error) advertisingHideCallback(AdActionResultType::Error);
        General::CustomDebug::Log(
            Engine::Format("On {0} AdShow: AdType = {1}; AdId = {2}; Result = {3}; Error: {4}; Delay = {5}",
                           service.ServiceName(), module, id, result, error, delay));
        OnAdShow.Raise(module, result, delay, error, id, advertisingPlacement);
    }

    // Goes out with click and show events until a placement has been set.
    std::string advertisingPlacement = "EMPTY_PLACEMENT";
};

// In this edition showing and hiding go to the publisher's advertisements; networks only report.
class BannerController final : public AdvertisingController<BannerModuleImplementor> {
public:
    static void ShowBanner(const Callback& callback);
    static void HideBanner(const Callback& callback);
};

class InterstitialController final : public AdvertisingController<InterstitialModuleImplementor> {
public:
    // Not static like HideInterstitial, because it records the placement in the base class.
    void ShowInterstitial(Text adShowingPlacement, const Callback& callback);
    static void HideInterstitial(const Callback& callback) { callback(AdActionResultType::Success); }
    // The first network that has one for the placement.
    bool IsInterstitialAvailable(Text placementName,
                                 AdvertisingServiceInfo<InterstitialModuleImplementor>*& availableService);
};

class RewardedVideoController final : public AdvertisingController<RewardedVideoModuleImplementor> {
public:
    static bool IsRewardedVideoAvailable(Text placementName, bool isForUI);
    // Success when it was watched to the end, Skip when not.
    void ShowVideo(Text adShowingPlacement, const Callback& callback);
    // Closes nothing and answers Error, whereas HideInterstitial answers Success.
    static void HideRewardedVideo(const Callback& callback) { callback(AdActionResultType::Error); }
};

// Adds nothing to the base; the module type alone selects what is followed.
class CrossPromoController final : public AdvertisingController<CrossPromoModuleImplementor> {};

}  // namespace Modules::Advertising
