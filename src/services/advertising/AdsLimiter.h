#pragma once

#include "core/platform/AdvertisingRecords.h"
#include "engine/base/DateTime.h"

namespace Trazzle::ServiceUtil::Interfaces {
class IAbTestService;
}

namespace Trazzle {

class ICommonStatisticsService;
class IngameAdsAbTestData;

// Keeps interstitials apart: from each other, from rewarded videos, and from the player's first levels.
class AdsLimiter final : public Engine::Tracked {
public:
    AdsLimiter(ServiceUtil::Interfaces::IAbTestService& abTestService,
               ICommonStatisticsService& commonStatisticsService);

    // A clock that was set back counts as time passed.
    bool IsEnoughTimePassed() const;
    bool CanProposeInterstitial() const;
    static bool CanProposeBanner() { return true; }

    // Since the installation.
    static Engine::DateTime LastVideoWatchTime();
    static void SetLastVideoWatchTime(Engine::DateTime value);
    static Engine::DateTime LastInterstitialWatchTime();
    static void SetLastInterstitialWatchTime(Engine::DateTime value);
    static int InterstitialsWatchedCount();
    static void SetInterstitialsWatchedCount(int value);

    // Whether the delays of the first interstitials are used up, and the second list goes around.
    bool UseCycleDynamicInterstitialsCooldown() const;
    int SessionCycleDataInterstitialsCount() const { return sessionCycleDataInterstitialsCount; }

    static void MarkVideoWatched();
    void MarkInterstitialWatched();

private:
    void AdvertisingManager_OnAdHide(Modules::General::Abstraction::AdModule module,
                                     Modules::General::Abstraction::AdActionResultType);
    float RequiredDelay() const;

    const IngameAdsAbTestData& adsData;
    ICommonStatisticsService& commonStatisticsService;
    int sessionCycleDataInterstitialsCount = 0;
};

}  // namespace Trazzle
