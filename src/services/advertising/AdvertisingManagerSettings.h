/*
 * Holds the data that the advertising manager is started with, the default rules for
 * advertisements, and the source of player information. Register fetches the settings through
 * their interface and hands the parts to Initialize, which keeps a plain pointer to the player
 * information. The objects behind the settings therefore have to outlive that use.
 */
#pragma once

#include "core/init/IPrivacyManager.h"
#include "core/store/StatisticsManager.h"
#include "engine/base/OrderedMap.h"
#include "services/advertising/IAdvertisingManager.h"

namespace Modules::General {

// What the advertising manager starts with.
class IAdvertisingManagerSettings {
public:
    virtual ~IAdvertisingManagerSettings() = default;
    // The lists are returned by reference, so an implementation has to own them and may not build
    // them inside the call.
    virtual const AdvertisingServices& AdServices() const = 0;
    // May be null. The manager accepts that at the start and throws when it first needs the
    // information.
    virtual IAdvertisingNecessaryInfo* AdvertisingInfo() const = 0;
    virtual const AdvertisingAbTestRecords& AbTestData() const = 0;
    virtual const std::vector<Abstraction::AdAvailabilityParameter>& AdAvailabilityParameters() const = 0;
    virtual const std::vector<Abstraction::AdPlacementModel>& AdvertisingPlacements() const = 0;
};

}  // namespace Modules::General

namespace Modules::Advertising {

// A plain holder: the code that sets it up fills the public fields, and the manager reads them
// through the interface. Fill them before Register runs, since the lists are read there once and
// later changes are not picked up.
class AdvertisingManagerSettings final : public Engine::Tracked, public General::IAdvertisingManagerSettings {
public:
    General::AdvertisingServices adServices;
    // Shared ownership ends at the getter, which gives out a bare pointer. Some owner has to
    // remain while the manager uses it.
    std::shared_ptr<General::IAdvertisingNecessaryInfo> advertisingInfo;
    General::AdvertisingAbTestRecords abTestData;
    std::vector<General::Abstraction::AdAvailabilityParameter> adAvailabilityParameters;
    std::vector<General::Abstraction::AdPlacementModel> advertisingPlacements;

    const General::AdvertisingServices& AdServices() const override { return adServices; }
    General::IAdvertisingNecessaryInfo* AdvertisingInfo() const override { return advertisingInfo.get(); }
    const General::AdvertisingAbTestRecords& AbTestData() const override { return abTestData; }
    const std::vector<General::Abstraction::AdAvailabilityParameter>& AdAvailabilityParameters() const override {
        return adAvailabilityParameters;
    }
    const std::vector<General::Abstraction::AdPlacementModel>& AdvertisingPlacements() const override {
        return advertisingPlacements;
    }
};

// The rules of the advertisements for a game without rules of its own.
struct DefaultAdvertisingTestData final : General::Abstraction::IAdvertisingAbTestData {
    using AdModule = General::Abstraction::AdModule;

    // These initial values hold unless something replaces them. A field added to this struct has
    // to be named in Fields as well, or the visitor does not see it.
    Engine::OrderedMap<AdModule, float> advertisingAvailabilityEventInfo{
        {AdModule::RewardedVideo, 10}, {AdModule::Interstitial, 15}, {AdModule::Banner, 5}};
    int minLevelForBannerShowing = 0;
    int minLevelForInterstitialShowing = 0;
    float delayBetweenInterstitials = 30;
    bool isNeedShowInterstitialBeforeResult = true;
    bool isNeedShowInterstitialAfterResult = false;
    bool isNeedShowInterstitialAfterBackground = true;
    bool isNeedShowInactivityInterstitial = true;
    // Kept apart from delayBetweenInterstitials, so the two can be tuned separately: 60 here
    // against 30 there.
    float delayBetweenInactivityInterstitials = 60;
    bool isNeedShowSettingsOpenInterstitials = false;
    bool isNeedShowSettingsCloseInterstitials = false;
    bool isNeedShowGalleryOpenInterstitials = false;
    bool isNeedShowGalleryCloseInterstitials = false;
    bool isNeedShowInGameRestartInterstitial = false;
    bool isNeedShow9ChestInterstitial = true;
    bool isNeedShowInterstitialAfterSegment = true;

    void Fields(Engine::FieldVisitor& visit) override;
};

// Knows of the player what the module services know.
class AdsNecessaryInfoServiceImplementation final : public Engine::Tracked, public General::IAdvertisingNecessaryInfo {
public:
    bool IsPersonalDataDeleted() const override;
    // -1 without a statistics manager.
    int CurrentPlayerLevel() const override;

private:
    // Each is followed from the first time that it is found.
    General::IPrivacyManager* PrivacyManager() const;
    General::IStatisticsManager* StatisticsManager() const;

    // Mutable because the const lookups store what they find. An empty reference means that the
    // manager has not been found yet and nothing is subscribed.
    mutable Foundation::Ioc::ServiceRef<General::IPrivacyManager> privacyManager;
    mutable Foundation::Ioc::ServiceRef<General::IStatisticsManager> statisticsManager;
};

}  // namespace Modules::Advertising
