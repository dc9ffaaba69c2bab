/*
 * Sends showing and hiding to the publisher's advertisements and answers through the caller's
 * callback. Banners and interstitials answer Success right after the call, while a video answers
 * from the publisher's own callbacks. The availability of interstitials is asked of the networks
 * instead.
 */
#include "services/advertising/AdvertisingController.h"

#include "publisher/AD.h"

namespace Modules::Advertising {

void BannerController::ShowBanner(const Callback& callback) {
    Qe::AD::OpenBanner();
    callback(AdActionResultType::Success);
}

void BannerController::HideBanner(const Callback& callback) {
    Qe::AD::CloseBanner();
    callback(AdActionResultType::Success);
}

void InterstitialController::ShowInterstitial(Text adShowingPlacement, const Callback& callback) {
    // Set before opening, so that events raised while it is shown carry this placement and not the
    // previous one.
    SetAdvertisingPlacement(adShowingPlacement);
    Qe::AD::OpenPlaque(adShowingPlacement);
    callback(AdActionResultType::Success);
}

bool InterstitialController::IsInterstitialAvailable(
    Text placementName, AdvertisingServiceInfo<InterstitialModuleImplementor>*& availableService) {
    availableService = nullptr;
    for (auto& info : advertisingServiceInfos) {
        // Networks are asked and reported up to the first that has one; later ones are not asked.
        const bool isAvailable = info.controlledElement->IsInterstitialAvailable();
        analyticsTracker->SendAdAvailabilityCheck(*info.advertisingService, info.controlledElement->Module(),
                                                  isAvailable, placementName);
        if (!isAvailable) continue;
        // Points into the vector, so it must not be kept once another network can be added.
        availableService = &info;
        return true;
    }
    return false;
}

// Asks only the publisher; no network is consulted and no availability event is sent.
bool RewardedVideoController::IsRewardedVideoAvailable(Text placementName, bool isForUI) {
    return Qe::AD::IsVideoReady(placementName, isForUI);
}

void RewardedVideoController::ShowVideo(Text adShowingPlacement, const Callback& callback) {
    SetAdvertisingPlacement(adShowingPlacement);
    Qe::AD::ReadyThenOpenVideo(
        adShowingPlacement,
        [callback](bool isPlayed) { callback(isPlayed ? AdActionResultType::Success : AdActionResultType::Skip); },
        [callback] { callback(AdActionResultType::NotAvailable); });
}

}  // namespace Modules::Advertising
