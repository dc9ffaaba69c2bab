/*
 * Adds the game's side to the advertising manager: sound and play stop while a full-screen
 * advertisement is up and resume when it is hidden. Both handlers let the base class raise its
 * event first and change the game's state afterwards. A developer switch can answer requests for
 * rewarded videos without showing one.
 */
#include "services/advertising/CustomAdsManager.h"

#include "game/GameManager.h"
#include "game/GameServices.h"
#include "presentation/sounds/SoundManager.h"
#include "services/advertising/AdsHelperService.h"

namespace Trazzle {

namespace {

// A banner leaves the game playable, so it neither mutes nor pauses.
bool CoversTheGame(Modules::Advertising::AdModule module) {
    using enum Modules::Advertising::AdModule;
    return module == RewardedVideo || module == Interstitial;
}

}  // namespace

void CustomAdsManager::Initialize(
    const Modules::General::AdvertisingServices& adServices,
    Modules::General::IAdvertisingNecessaryInfo* advertisingInfo,
    const Modules::General::AdvertisingAbTestRecords& abTestData,
    const std::vector<Modules::General::Abstraction::AdAvailabilityParameter>& adAvailabilityParameters,
    const std::vector<Modules::General::Abstraction::AdPlacementModel>& advertisingPlacements) {
    AdvertisingManager::Initialize(adServices, advertisingInfo, abTestData, adAvailabilityParameters,
                                   advertisingPlacements);
    advertisingNecessaryInfo = advertisingInfo;
}

void CustomAdsManager::TryShowAdByModule(AdModule module, Text adShowingPlacement, AdCallback callback) {
    // Answers before any availability check and without touching a controller, so no show or hide
    // follows and the game is not paused.
    if (module == AdModule::RewardedVideo && IsInstantShowRewardedVideoCheat)
        return callback(AdActionResultType::Success);
    AdvertisingManager::TryShowAdByModule(module, adShowingPlacement, std::move(callback));
}

// The address is remembered after the first success and not looked up again, so the helper has to
// stay where it is while this manager lives.
IAdsHelperService* CustomAdsManager::AdsHelper() {
    if (!adsHelper && GameServices::IsInstanceExist()) {
        if (const GameServices* services = GameServices::Instance()) adsHelper = &services->AdsHelperService();
    }
    return adsHelper;
}

void CustomAdsManager::Controller_OnAdShow(AdModule adModule, AdActionResultType responseResultType, int delay,
                                           Text errorDescription, Text adIdentifier, Text advertisingPlacement) {
    AdvertisingManager::Controller_OnAdShow(adModule, responseResultType, delay, errorDescription, adIdentifier,
                                            advertisingPlacement);
    // A failed show must not pause, because no hide may follow to undo it.
    if (CoversTheGame(adModule) && responseResultType == AdActionResultType::Success) MarkAdsActive(true);
}

void CustomAdsManager::Controller_OnAdHide(AdModule adModule, AdActionResultType responseResultType,
                                           Text errorDescription, Text adIdentifier) {
    AdvertisingManager::Controller_OnAdHide(adModule, responseResultType, errorDescription, adIdentifier);
    // The result is not looked at: however the advertisement ended, the game has to go on.
    if (CoversTheGame(adModule)) MarkAdsActive(false);
}

void CustomAdsManager::MarkAdsActive(bool isAdsActive) {
    SoundManager::MuteAll(isAdsActive);
    // Without a game manager just the sound changes. The same object is named when pausing and
    // when resuming, so both calls come from one source.
    if (const auto manager = GameManager::Instance()) manager->SetGamePaused(isAdsActive, this);
}

}  // namespace Trazzle
