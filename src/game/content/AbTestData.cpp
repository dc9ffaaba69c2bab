/*
 * Ties named remote values to members: each Fields hands its members to a visitor. visit() is used
 * where the key differs from the member's name, while FIELDS takes the members alone, with no
 * separate key. Nothing here checks ranges or whether values fit together, so that is left to
 * whoever reads them. The one table of amounts written in the code is that of the mansion rooms.
 */
#include "game/content/AbTestData.h"

#include "game/player/CurrencyType.h"

namespace Trazzle {

void CurrencyRewardData::Fields(Engine::FieldVisitor& visit) { FIELDS(currencyType, value); }

Engine::OrderedMap<int, CurrencyRewardData> CurrencyRewardData::OfMansionRooms() {
    using enum CurrencyType;
    // Keys run from 0 to 3, and the amounts 12, 20, 28 and 40 add up to 100, all in Premium. Key
    // 2, for example, gives 28. A key of 4 or more has no entry, so another room needs another
    // pair here. The map is built anew on each call, so a caller may change its copy.
    return {{0, {Premium, 12}}, {1, {Premium, 20}}, {2, {Premium, 28}}, {3, {Premium, 40}}};
}

void AbTestData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(isInfinityDrawingEnabled, isUsedAlternativeLevels, isBossLevelsEnabled);
    // With the key written out, the member can be renamed freely; changing the string would cut it
    // off from values stored under the old key.
    visit("premium_currency_per_boss_level_complete", premiumCurrencyPerBossLevelComplete);
    visit("reach_skin_factor", reachSkinFactor);
    FIELDS(mainMenuScreenState);
    visit("show_ask_notifications_after_level", showAskNotificationsAfterLevel);
    FIELDS(isNotificationsEnabled, isForceMeterProposalAvailable);
    // Proposals come with a pair of keys: min_level_for fills the minFinishedLevels member,
    // levels_delta_for the finishedLevelsCount member. Shop result, premium shop result, roulette
    // and bird hunt follow the same pattern below. Take care not to swap the two, as keys and
    // members are worded differently.
    visit("min_level_for_forcemeter", minFinishedLevelsForForcemeterPropose);
    visit("levels_delta_for_forcemeter", finishedLevelsCountForForcemeterPropose);
    FIELDS(isShopResultProposalEnabled);
    visit("min_level_for_shop_result", minFinishedLevelsForShopResultPropose);
    visit("levels_delta_for_shop_result", finishedLevelsCountForShopResultPropose);
    visit("is_premium_shop_result_proposal_enabled", isPremiumShopResultProposalEnabled);
    visit("min_level_for_premium_shop_result", minFinishedLevelsForPremiumShopResultPropose);
    visit("levels_delta_for_premium_shop_result", finishedLevelsCountForPremiumShopResultPropose);
    FIELDS(isRouletteResultProposalEnabled);
    visit("min_level_for_roulette", minFinishedLevelsForRoulettePropose);
    visit("levels_delta_for_roulette", finishedLevelsCountForRoulettePropose);
    FIELDS(isBirdHuntProposalEnabled);
    visit("min_level_for_bird_hunt", minFinishedLevelsForBirdHuntPropose);
    visit("levels_delta_for_bird_hunt", finishedLevelsCountForBirdHuntPropose);
    FIELDS(isAllowedCurrencyBonus, currencyBonusLevelsDelta, bonusMoneyMultiplier, proposalSkipShowDelay,
           forcemeterSkipShowDelay, FreeRouletteSpinSeconds, LevelToForceShowRouletteSpin,
           isSpinRouletteProposalAvailable, isVideoSkinProposalAvailable, isVideoShooterSkinProposalAvailable,
           videoShooterSkinProposalCooldown, videoShooterSkinProposalMinLevel, isVideoWeaponSkinProposalAvailable,
           videoWeaponSkinProposalCooldown, videoWeaponSkinProposalMinLevel, isMansionAvailable);
    visit("min_level_for_mansion", minLevelForMansion);
    visit("mansion_income_cooldown", mansionIncomeCooldown);
    visit("mansion_rooms_rewards", mansionRoomsRewards);
    FIELDS(mansionHammersProposeSecondsCooldown);
    visit("mansion_open_utc_date_time", mansionOpenUtcDateTime);
    // Monopoly, Boltwing, season event and league share seven kinds of member: availability flag,
    // minimum level, duration, use of a reload timer, reload time, notification lead and
    // availability settings. What only one event has stands among or after them.
    FIELDS(isMonopolyAvailable, minLevelForMonopoly, monopolyDurationSeconds, monopolySpinOffUseReloadTimer,
           monopolyReloadTime, monopolyNotificationSecondsBeforeLiveOpsFinish, monopolyAvailabilitySettings,
           monopolyBonesForVideoReloadSeconds, isBoltwingSpinOffAvailable, minLevelForBoltwingSpinOff,
           boltwingSpinOffDurationSeconds, boltwingSpinOffUseReloadTimer, boltwingReloadTime,
           boltwingNotificationSecondsBeforeLiveOpsFinish, boltwingSpinOffModesSequence,
           boltwingSpinOffForcemeterIndexes, boltwingSpinOffRouletteIndexes, boltwingSpinOffPremiumShopIndexes,
           boltwingSpinOffBossIndexes, boltwingLiveOpsAvailabilitySettings, isSeasonEventAvailable,
           minLevelForSeasonEvent, seasonEventDurationSeconds, seasonEventUseReloadTimer, seasonEventReloadTime,
           seasonEventNotificationSecondsBeforeLiveOpsFinish, seasonEventAvailabilitySettings, seasonEventAbSettings,
           happyHoursSettingsSeasonEvent, isLeagueAvailable, minLevelForLeague, leagueDurationSeconds,
           leagueUseReloadTimer, leagueReloadTime, leagueNotificationSecondsBeforeLiveOpsFinish,
           leagueAvailabilitySettings, happyHoursSettingsLeague);
}

void IngameAdsAbTestData::Fields(Engine::FieldVisitor& visit) {
    // No key is spelled out in this list, so a member's name is all that identifies its value;
    // renaming a member calls for the same change in the data.
    FIELDS(advertisingAvailabilityEventInfo, minLevelForBannerShowing, minLevelForInterstitialShowing,
           delayBetweenInterstitials, matchesBetweenInterstitials, isNeedShowInterstitialBeforeResult,
           isNeedShowInterstitialAfterResult, isNeedShowInterstitialAfterBackground, isNeedShowInactivityInterstitial,
           delayBetweenInactivityInterstitials, isNeedShowSettingsOpenInterstitials,
           isNeedShowSettingsCloseInterstitials, isNeedShowGalleryOpenInterstitials,
           isNeedShowGalleryCloseInterstitials, isNeedShowInGameRestartInterstitial, isNeedShow9ChestInterstitial,
           isNeedShowInterstitialBetweenLevelSegments, interstitialCooldownAfterVideo,
           isDelayBetweenInterstitialsAfterBackgroundEnabled, isNeedInterstitialsBetweenLevels,
           isInterstitialCooldownDynamic, dynamicInterstitialSettings, isNeedShowInterstitialAfterSegment);
}

}  // namespace Trazzle
