/*
 * Decides whether an interstitial may be shown, from stored watch times, a stored count and the
 * delays in the test data. Hiding an advertisement starts the path: the manager's event updates
 * the times and the count, and IsEnoughTimePassed later compares them with the required delays.
 * The times and the count are in the player prefs, while the position in the cycled delays belongs
 * to this object and starts at 0 with each new one.
 */
#include "services/advertising/AdsLimiter.h"

#include <cmath>

#include "core/platform/BuildInfo.h"
#include "core/store/CustomPlayerPrefs.h"
#include "engine/base/Clock.h"
#include "game/IAbTestService.h"
#include "game/ICommonStatisticsService.h"
#include "game/content/AbTestData.h"
#include "presentation/utility/CommonUtility.h"
#include "services/advertising/AdvertisingManager.h"

namespace Trazzle {

using Modules::General::CustomPlayerPrefs;
using Modules::General::Abstraction::AdActionResultType;
using Modules::General::Abstraction::AdModule;

namespace {

// Keys in the player prefs; renaming one would lose what is stored for the player.
constexpr const char* lastVideoWatchTime = "last_video_watch_time";
constexpr const char* lastInterstitialWatchTime = "last_interstitial_watch_time";
constexpr const char* interstitialWatchCount = "interstitial_watch_count";

float SecondsSince(Engine::DateTime time) {
    // The absolute value lets a stored time one hour ahead count as 3600 seconds passed, where a
    // signed difference would hold interstitials back until the clock caught up.
    return std::abs(static_cast<float>((Engine::Clock::UtcNow() - time).TotalSeconds()));
}

}  // namespace

// The data and the statistics are kept by reference, so both must outlive the limiter.
AdsLimiter::AdsLimiter(ServiceUtil::Interfaces::IAbTestService& abTestService,
                       ICommonStatisticsService& commonStatisticsService)
    : adsData(abTestService.AdsData()), commonStatisticsService(commonStatisticsService) {
    // The manager has to exist by now: without it nothing is subscribed, and the times change only
    // through direct calls.
    if (auto* manager = Modules::Advertising::AdvertisingManager::Instance())
        manager->OnAdHide.Add(this, &AdsLimiter::AdvertisingManager_OnAdHide);
}

bool AdsLimiter::IsEnoughTimePassed() const {
    // Both pauses must be over, and a pause of 30 is not over at exactly 30 seconds.
    return SecondsSince(LastInterstitialWatchTime()) > RequiredDelay() &&
           SecondsSince(LastVideoWatchTime()) > adsData.interstitialCooldownAfterVideo;
}

float AdsLimiter::RequiredDelay() const {
    if (!adsData.isInterstitialCooldownDynamic) return adsData.delayBetweenInterstitials;
    const int watched = InterstitialsWatchedCount();
    // Before the first interstitial only the pause after a video holds it back.
    if (watched < 1) return 0;
    const InterstitialDynamicSettings& delays = adsData.dynamicInterstitialSettings;
    // The first list is read by the total count: after the second interstitial, index 1 applies.
    if (!UseCycleDynamicInterstitialsCooldown()) return CommonUtility::SafeGet(delays.Sequence, watched - 1);
    const int length = static_cast<int>(delays.Cycled.size());
    // With two cycled delays and a counter of 3, 3 % 2 = 1 picks the second. The test for an empty
    // list avoids a remainder by zero.
    return CommonUtility::SafeGet(delays.Cycled, length > 0 ? sessionCycleDataInterstitialsCount % length : 0);
}

bool AdsLimiter::CanProposeInterstitial() const {
    // A count equal to the minimum is enough.
    return commonStatisticsService.LevelsFinishedCount() >= adsData.minLevelForInterstitialShowing &&
           !Modules::General::BuildInfo::IsUaBuild;
}

Engine::DateTime AdsLimiter::LastVideoWatchTime() { return CustomPlayerPrefs::GetDateTime(lastVideoWatchTime); }
void AdsLimiter::SetLastVideoWatchTime(Engine::DateTime value) {
    CustomPlayerPrefs::SetDateTime(lastVideoWatchTime, value);
}
Engine::DateTime AdsLimiter::LastInterstitialWatchTime() {
    return CustomPlayerPrefs::GetDateTime(lastInterstitialWatchTime);
}
void AdsLimiter::SetLastInterstitialWatchTime(Engine::DateTime value) {
    CustomPlayerPrefs::SetDateTime(lastInterstitialWatchTime, value);
}
int AdsLimiter::InterstitialsWatchedCount() { return CustomPlayerPrefs::GetInt(interstitialWatchCount); }
void AdsLimiter::SetInterstitialsWatchedCount(int value) { CustomPlayerPrefs::SetInt(interstitialWatchCount, value); }

bool AdsLimiter::UseCycleDynamicInterstitialsCooldown() const {
    return InterstitialsWatchedCount() > static_cast<int>(adsData.dynamicInterstitialSettings.Sequence.size());
}

void AdsLimiter::MarkVideoWatched() { SetLastVideoWatchTime(Engine::Clock::UtcNow()); }

void AdsLimiter::MarkInterstitialWatched() {
    SetLastInterstitialWatchTime(Engine::Clock::UtcNow());
    // The count has to be raised before the next line, which reads it back from the prefs. With
    // three delays in the first list, the fourth interstitial makes it 4, and as 4 > 3 the session
    // counter starts to move.
    SetInterstitialsWatchedCount(InterstitialsWatchedCount() + 1);
    if (UseCycleDynamicInterstitialsCooldown()) ++sessionCycleDataInterstitialsCount;
}

// The result is not looked at: an advertisement that was hidden counts as watched however it
// ended.
void AdsLimiter::AdvertisingManager_OnAdHide(AdModule module, AdActionResultType) {
    if (module == AdModule::RewardedVideo) MarkVideoWatched();
    if (module == AdModule::Interstitial) MarkInterstitialWatched();
}

}  // namespace Trazzle
