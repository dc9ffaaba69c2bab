/*
 * Declares the manager in two layers: the base owns the controllers, routes requests and relays
 * events, and the derived class adds registration, player information and the settings of rewarded
 * placements. A game can derive further and override the protected handlers to act on what the
 * controllers report. The base starts no network by itself; the derived Initialize does so through
 * InitializeServices.
 */
#pragma once

#include "services/advertising/AdsRewardedVideoPlacementsController.h"
#include "services/advertising/AdvertisingController.h"

namespace Modules::Advertising {

using General::IAdvertisingNecessaryInfo;

// Brings up the advertising networks and owns one controller for each kind of advertisement.
class BaseAdvertisingManager : public General::ServicesInitializer, public General::IAdvertisingManager {
public:
    using AdModule = Advertising::AdModule;
    using AdActionResultType = Advertising::AdActionResultType;
    using Text = const std::string&;

    BaseAdvertisingManager();

    bool IsAdModuleByPlacementAvailable(AdModule module, Text placementName) override;
    // A default argument is taken from the static type of the call, not from the override that
    // runs, so overrides should repeat the same nullptr.
    void TryShowAdByModule(AdModule module, Text adShowingPlacement, AdCallback callback = nullptr) override;
    void TryHideAdByModule(AdModule module, AdCallback callback = nullptr) override;
    // Static, as the answer comes from the controller class and not from this object. The flag
    // tells a question for the interface (true) from the check right before showing (false).
    static bool IsRewardedVideoAvailable(Text placementName, bool isForUI) {
        return RewardedVideoController::IsRewardedVideoAvailable(placementName, isForUI);
    }
    // Ignores the placement. A true here promises nothing about the request that follows, whose
    // outcome arrives through the callback and the events.
    static bool IsInterstitialAvailable(Text) { return true; }
    static bool IsBannerShowing();

protected:
    Engine::Tracked* FindService(const std::type_info& type) const override;
    void InitializeServices(const General::AdvertisingServices& adServices);

    // An override of these three handlers has to call the base version, or the public event for
    // that step is no longer raised.
    virtual void Controller_OnAdRespond(AdModule adModule, int delay, AdActionResultType responseResultType,
                                        Text errorDescription, Text adIdentifier);
    virtual void Controller_OnAdShow(AdModule adModule, AdActionResultType responseResultType, int delay,
                                     Text errorDescription, Text adIdentifier, Text advertisingPlacement);
    virtual void Controller_OnAdHide(AdModule adModule, AdActionResultType responseResultType, Text errorDescription,
                                     Text adIdentifier);

private:
    template <class T>
    void Follow(AdvertisingController<T>& controller);
    void Controller_OnAdClick(AdModule adModule, Text, Text) { OnAdClick.Raise(adModule); }

    // Declared ahead of the controllers that are given it, so it is built before them and
    // destroyed after them. Keep this order.
    AdAnalyticsTracker analyticsTracker;
    InterstitialController interstitialController;
    RewardedVideoController rewardedVideoController;
    BannerController bannerController;
    CrossPromoController crossPromoController;
};

// The layer that a container can register. Register is the usual way in and calls Initialize
// itself, so a direct call to Initialize is for code that brings its own data and needs no
// registration.
class AdvertisingManager : public BaseAdvertisingManager, public General::IRegisterable {
public:
    // The registered one; nothing until there is one.
    static General::IAdvertisingManager* Instance();

    int Order() const override { return 4; }
    int ServiceId() const override { return 3; }
    void Register(Foundation::Ioc::IServiceContainer& container, Engine::Action<> onCompleteCallback,
                  Engine::Action<General::IRegisterable&, General::InitializationStatus> onErrorCallback) override;

    // Placements for rewarded videos come with the records of the remote tests.
    void Initialize(const General::AdvertisingServices& adServices, IAdvertisingNecessaryInfo* advertisingInfo,
                    const General::AdvertisingAbTestRecords& abTestData,
                    const std::vector<General::Abstraction::AdAvailabilityParameter>& adAvailabilityParameters,
                    const std::vector<General::Abstraction::AdPlacementModel>& advertisingPlacements) override;

    General::Abstraction::RewardedVideoPlacementSettings GetPlacementSettings(Text placement) const override;
    // Throws std::logic_error before the manager is initialized.
    IAdvertisingNecessaryInfo& AdvertisingNecessaryInfo() const;

    // Nothing is shown to idle players in this edition.
    void UpdateInactivityTimer(float) override {}
    void ResetInactivityTimer() override {}

private:
    // Not owned. Whoever passes it to Initialize has to keep it alive for as long as the manager
    // may be asked for the player's level.
    IAdvertisingNecessaryInfo* advertisingNecessaryInfo = nullptr;
    // Starts with an empty set of placements until Initialize replaces it.
    AdsRewardedVideoPlacementsController adsRewardedVideoPlacementsController{{}};
};

}  // namespace Modules::Advertising
