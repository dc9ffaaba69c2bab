/*
 * Defines what a network has to provide: a service object and, for each kind of advertisement it
 * offers, an implementor that shows it and reports on it. Network code calls the Invoke_ methods,
 * which add the service and the kind and raise the matching event for whoever listens. Concrete
 * networks derive from the class of a kind and supply the availability flag and the show call.
 */
#pragma once

#include "core/init/ServicesInitializer.h"
#include "services/advertising/IAdvertisingManager.h"

namespace Modules::Advertising {

using General::Abstraction::AdActionResultType;
using General::Abstraction::AdModule;

// Declared early because the service lists its modules by this type, while the events of the type
// name the service in turn.
class IEventAds;

}  // namespace Modules::Advertising

namespace Modules::General {

// One advertising network: an object for each kind of advertisement that it offers.
class IAdvertisingService : public Engine::Tracked, public IInitializable {
public:
    // Asked before the service is initialized, so the answer may not depend on anything that the
    // start sets up.
    virtual bool IsSupportedByCurrentPlatform() const = 0;
    virtual std::string ServiceName() const = 0;
    // Bare pointers: the list does not keep the modules alive, so the service has to, for as long
    // as someone may follow their events.
    virtual const std::vector<Advertising::IEventAds*>& SupportedAdsModules() const = 0;
};

}  // namespace Modules::General

namespace Modules::Advertising {

using General::IAdvertisingService;

// What happens to the advertisements of one kind of one network. Every event names the network and the kind first.
class IEventAds : public Engine::Tracked {
public:
    using Text = const std::string&;

    Engine::Event<IAdvertisingService&, AdModule, Text, Text, float> OnImpressionDataReceive;  // data, id, revenue
    Engine::Event<IAdvertisingService&, AdModule, Text> OnAdRequested;                         // id
    // Delay comes before result here, the other way round in OnAdShow. Error and identifier are
    // both strings, so swapping them compiles without complaint.
    Engine::Event<IAdvertisingService&, AdModule, int, AdActionResultType, Text, Text>
        OnAdRespond;  // delay, result, error, id
    Engine::Event<IAdvertisingService&, AdModule, AdActionResultType, int, Text, Text>
        OnAdShow;                                                                            // result, delay, error, id
    Engine::Event<IAdvertisingService&, AdModule, AdActionResultType, Text, Text> OnAdHide;  // result, error, id
    Engine::Event<IAdvertisingService&, AdModule, Text> OnAdClick;                           // id
    Engine::Event<IAdvertisingService&, AdModule, int, Text> OnAdExpire;                     // delay, id

    virtual Advertising::AdModule Module() const = 0;
};

// Keeps the service and asks Module() at the time of raising, so a derived class names its kind
// once and its events carry it.
class EventAdsImplementor : public IEventAds {
public:
    explicit EventAdsImplementor(IAdvertisingService& advertisingService) : advertisingService(advertisingService) {}

    void Invoke_OnImpressionDataReceive(Text impressionJsonData, Text adIdentifier, float revenue) {
        OnImpressionDataReceive.Raise(advertisingService, Module(), impressionJsonData, adIdentifier, revenue);
    }
    void Invoke_OnAdRequested(Text adIdentifier) { OnAdRequested.Raise(advertisingService, Module(), adIdentifier); }
    // Respond, show and hide are virtual so that a network can add its own handling, such as
    // updating its availability. An override has to call this version or raise the event itself,
    // or listeners hear nothing.
    virtual void Invoke_OnAdRespond(int delay, AdActionResultType responseResultType, Text errorDescription,
                                    Text adIdentifier) {
        OnAdRespond.Raise(advertisingService, Module(), delay, responseResultType, errorDescription, adIdentifier);
    }
    virtual void Invoke_OnAdShow(AdActionResultType responseResultType, int delay, Text errorDescription,
                                 Text adIdentifier) {
        OnAdShow.Raise(advertisingService, Module(), responseResultType, delay, errorDescription, adIdentifier);
    }
    virtual void Invoke_OnAdHide(AdActionResultType responseResultType, Text errorDescription, Text adIdentifier) {
        OnAdHide.Raise(advertisingService, Module(), responseResultType, errorDescription, adIdentifier);
    }
    void Invoke_OnAdClick(Text adIdentifier) { OnAdClick.Raise(advertisingService, Module(), adIdentifier); }
    void Invoke_OnAdExpire(int delay, Text adIdentifier) {
        OnAdExpire.Raise(advertisingService, Module(), delay, adIdentifier);
    }

protected:
    // A reference, so the service has to outlive its implementors.
    IAdvertisingService& advertisingService;
};

// The kinds. Each holds whether an advertisement is there to be shown.
class BannerModuleImplementor : public EventAdsImplementor {
public:
    using EventAdsImplementor::EventAdsImplementor;
    AdModule Module() const override { return AdModule::Banner; }
    virtual bool IsBannerAvailable() const = 0;
    virtual void SetBannerAvailable(bool value) = 0;
    virtual void ShowBanner(Text placementName) = 0;
    // Among the four kinds, this is the one with a hide call: a banner stays beside the game until
    // it is told to go.
    virtual void HideBanner() = 0;
};

class InterstitialModuleImplementor : public EventAdsImplementor {
public:
    using EventAdsImplementor::EventAdsImplementor;
    AdModule Module() const override { return AdModule::Interstitial; }
    virtual bool IsInterstitialAvailable() const = 0;
    virtual void SetInterstitialAvailable(bool value) = 0;
    // The placement says where in the game the request came from, and is the one thing the caller
    // passes along.
    virtual void ShowInterstitial(Text placementName) = 0;
};

class RewardedVideoModuleImplementor : public EventAdsImplementor {
public:
    using EventAdsImplementor::EventAdsImplementor;
    AdModule Module() const override { return AdModule::RewardedVideo; }
    virtual bool IsVideoAvailable() const = 0;
    // The setter lets the availability be changed from outside the network's own callbacks.
    virtual void SetVideoAvailable(bool value) = 0;
    virtual void ShowVideo(Text placementName) = 0;
};

// Advertises the publisher's other games; its events call it an interstitial.
class CrossPromoModuleImplementor : public EventAdsImplementor {
public:
    using EventAdsImplementor::EventAdsImplementor;
    // Listeners that tell kinds apart by AdModule treat this like an interstitial. To distinguish
    // the two they have to look at the object that raised the event.
    AdModule Module() const override { return AdModule::Interstitial; }
    virtual bool IsInterstitialAvailable() const = 0;
    virtual void SetInterstitialAvailable(bool value) = 0;
    // Takes no placement, unlike the interstitial of a network.
    virtual void ShowInterstitial() = 0;
};

// An implementor that its service starts.
class IAdsInitializer {
public:
    virtual ~IAdsInitializer() = default;
    virtual void Initialize() = 0;
};

}  // namespace Modules::Advertising
