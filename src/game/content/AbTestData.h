/*
 * Holds the default rules of the game and of its advertisements as plain public members, which a
 * field visitor can reach and overwrite through Fields. AbTestData covers levels, proposals, the
 * mansion and the live events, and IngameAdsAbTestData covers the advertisements. Both start from
 * the initializers written here, so a value that nobody replaces keeps its default. The live
 * events share small structs for reload times, proposal limits and happy hours. Several of these
 * are filled by position, which ties the initializers here to the order of the members there.
 */
#pragma once

#include <string>
#include <vector>

#include "core/platform/AdvertisingRecords.h"
#include "game/content/LiveOpsAbSettings.h"

namespace Trazzle {

// Without a stated underlying type this is an int and already complete, so CurrencyRewardData can
// hold it by value without seeing the list of its values.
enum class CurrencyType;

enum class MenuReturnType {
    None = 0,
    Default = 1,
    ReturnAfterBoss = 2,
    ReturnAfterIngameProposal = 3,
    ReturnAfterEveryLevel = 4
};
// A value added to the enum needs its name here too: lookups such as
// GameModeExtension::ToNameIndex walk these entries and give -1 for a value that has none.
ENUM_NAMES(MenuReturnType, None, Default, ReturnAfterBoss, ReturnAfterIngameProposal, ReturnAfterEveryLevel)

enum class MainMenuScreenState { WithScrollLiveOps = 0, WithoutScrollLiveOps = 1, CombinedCollection = 2 };
ENUM_NAMES(MainMenuScreenState, WithScrollLiveOps, WithoutScrollLiveOps, CombinedCollection)

struct CurrencyRewardData {
    // Empty braces give the value numbered 0, whatever its name is.
    CurrencyType currencyType{};
    float value = 0;

    // Returns the map by value, so each AbTestData starts with rewards of its own that can be
    // overwritten.
    static Engine::OrderedMap<int, CurrencyRewardData> OfMansionRooms();
    void Fields(Engine::FieldVisitor& visit);
    // Compares both members, the float exactly and without a tolerance.
    bool operator==(const CurrencyRewardData&) const = default;
};

// All that can be changed from outside: content/ab_manifest_test.json, which the game ships, replaces many of these
// values. Times are in seconds; the fields go by their remote names, and what has none stays as it is.
class AbTestData final : public Modules::General::Abstraction::IAbTestData {
public:
    // Levels and menus
    bool isInfinityDrawingEnabled = true;
    bool isUsedAlternativeLevels = false;
    bool isBossLevelsEnabled = false;
    float premiumCurrencyPerBossLevelComplete = 30;
    float reachSkinFactor = 0.05f;
    MenuReturnType menuReturnType = MenuReturnType::ReturnAfterEveryLevel;
    MainMenuScreenState mainMenuScreenState = MainMenuScreenState::CombinedCollection;
    int showAskNotificationsAfterLevel = 2;
    bool isNotificationsEnabled = true;

    // Proposals between levels
    bool isForceMeterProposalAvailable = true;
    int minFinishedLevelsForForcemeterPropose = 5;
    int finishedLevelsCountForForcemeterPropose = 9;
    bool isShopResultProposalEnabled = true;
    int minFinishedLevelsForShopResultPropose = 7;
    int finishedLevelsCountForShopResultPropose = 9;
    bool isPremiumShopResultProposalEnabled = true;
    int minFinishedLevelsForPremiumShopResultPropose = 12;
    int finishedLevelsCountForPremiumShopResultPropose = 9;
    bool isRouletteResultProposalEnabled = true;
    int minFinishedLevelsForRoulettePropose = 2;
    int finishedLevelsCountForRoulettePropose = 9;
    bool isBirdHuntProposalEnabled = true;
    int minFinishedLevelsForBirdHuntPropose = 11;
    int finishedLevelsCountForBirdHuntPropose = 9;
    bool isAllowedCurrencyBonus = true;
    int currencyBonusLevelsDelta = 0;
    int bonusMoneyMultiplier = 3;
    float proposalSkipShowDelay = 2;
    float forcemeterSkipShowDelay = 0.2f;
    bool isSkipLevelProposalEnabled = true;
    bool isSkipLevelNeedRewardVideo = true;

    // The roulette and the skins for videos
    float FreeRouletteSpinSeconds = 43200;
    int LevelToForceShowRouletteSpin = 2;
    bool isSpinRouletteProposalAvailable = true;
    bool isVideoSkinProposalAvailable = true;
    bool isVideoShooterSkinProposalAvailable = true;
    // 7200 seconds are two hours. The weapon skins have a separate cooldown with the same default,
    // so changing one leaves the other alone.
    float videoShooterSkinProposalCooldown = 7200;
    int videoShooterSkinProposalMinLevel = 0;
    bool isVideoWeaponSkinProposalAvailable = true;
    float videoWeaponSkinProposalCooldown = 7200;
    int videoWeaponSkinProposalMinLevel = 0;

    // The mansion
    bool isMansionAvailable = true;
    int minLevelForMansion = 8;
    // Four entries of 14400 seconds, which is four hours each.
    std::vector<float> mansionIncomeCooldown{14400, 14400, 14400, 14400};
    Engine::OrderedMap<int, CurrencyRewardData> mansionRoomsRewards = CurrencyRewardData::OfMansionRooms();
    float mansionHammersProposeSecondsCooldown = 900;
    // Kept as text in ISO 8601 form: T separates the date from the time, .332 is the milliseconds
    // and Z marks UTC.
    std::string mansionOpenUtcDateTime = "2020-05-27T00:00:00.332Z";

    // The board event
    bool isMonopolyAvailable = true;
    int minLevelForMonopoly = 11;
    // Three days. A notification 86400 seconds before the finish then falls 259200 - 86400 =
    // 172800 seconds, or two days, after the start.
    float monopolyDurationSeconds = 259200;
    bool monopolySpinOffUseReloadTimer = true;
    // Day, hours, minutes: 1 day and 10 hours from the last midnight. Asked at 15:00,
    // ReloadSeconds gives 34 - 15 = 19 hours, which is 68400 seconds.
    LiveOpsReloadTime monopolyReloadTime{1, 10, 0};
    float monopolyNotificationSecondsBeforeLiveOpsFinish = 86400;
    // Starts with the trigger day and both cooldowns at 0.
    ProposalAvailabilitySettings monopolyAvailabilitySettings;
    float monopolyBonesForVideoReloadSeconds = 900;

    // The event of the aiming modes
    bool isBoltwingSpinOffAvailable = true;
    int minLevelForBoltwingSpinOff = 7;
    float boltwingSpinOffDurationSeconds = 259200;
    bool boltwingSpinOffUseReloadTimer = true;
    LiveOpsReloadTime boltwingReloadTime{1, 10, 0};
    float boltwingNotificationSecondsBeforeLiveOpsFinish = 86400;
    // Names of GameMode values as plain text, so the compiler does not check their spelling.
    // BoltwingLegacyAcid also counts as a mode of this event in IsBoltwingLiveOps, but is not in
    // the default sequence.
    std::vector<std::string> boltwingSpinOffModesSequence{"BoltwingLegacyShotgun", "BoltwingLegacySniper",
                                                          "BoltwingLegacyGravygun", "BoltwingLegacyPortalgun"};
    // Braces make a list with the single element 5; parentheses would make five zeros.
    std::vector<int> boltwingSpinOffForcemeterIndexes{5};
    std::vector<int> boltwingSpinOffRouletteIndexes{13, 17};
    std::vector<int> boltwingSpinOffPremiumShopIndexes{8};
    std::vector<int> boltwingSpinOffBossIndexes{10, 20};
    ProposalAvailabilitySettings boltwingLiveOpsAvailabilitySettings;

    // The season event and the league
    bool isSeasonEventAvailable = true;
    int minLevelForSeasonEvent = 4;
    float seasonEventDurationSeconds = 259200;
    bool seasonEventUseReloadTimer = true;
    LiveOpsReloadTime seasonEventReloadTime{1, 10, 0};
    float seasonEventNotificationSecondsBeforeLiveOpsFinish = 86400;
    ProposalAvailabilitySettings seasonEventAvailabilitySettings;
    // Filled by position, in the order of the members of SeasonEventAbSettings. The two variant
    // indexes are both int, so swapping them there would change their meaning here without a
    // compile error.
    SeasonEventAbSettings seasonEventAbSettings{
        3, SeasonEventReturnType::ReturnWhenRewardReached, 0, 0, true, "RewardedVideo"};
    // The inner braces fill the HappyHoursSettings base and the 2 is the points multiplier.
    // Starting 86400 seconds before the finish and lasting 86400, the happy hours reach right up
    // to the finish.
    HappyHoursSettingsSeasonEvent happyHoursSettingsSeasonEvent{{true, 86400, 86400}, 2};
    bool isLeagueAvailable = true;
    int minLevelForLeague = 6;
    float leagueDurationSeconds = 259200;
    bool leagueUseReloadTimer = true;
    LiveOpsReloadTime leagueReloadTime{1, 10, 0};
    float leagueNotificationSecondsBeforeLiveOpsFinish = 86400;
    ProposalAvailabilitySettings leagueAvailabilitySettings;
    // After the base come the player's multiplier, 2, and then the bots', 1.5. Both are floats, so
    // the order is the only thing that tells them apart.
    HappyHoursSettingsLeague happyHoursSettingsLeague{{true, 86400, 86400}, 2, 1.5f};

    // A new member has to be visited here as well, or no visitor meets it and it stays at its
    // default.
    void Fields(Engine::FieldVisitor& visit) override;
};

// The delays between interstitials, one after the other; then the second list, again and again.
struct InterstitialDynamicSettings {
    std::vector<float> Sequence{0, 30, 45};
    // One element, a delay of 0, and not an empty list.
    std::vector<float> Cycled{0};

    void Fields(Engine::FieldVisitor& visit) { FIELDS(Sequence, Cycled); }
};

// The rules of the advertisements.
class IngameAdsAbTestData final : public Modules::General::Abstraction::IAdvertisingAbTestData {
public:
    using AdModule = Modules::General::Abstraction::AdModule;

    Engine::OrderedMap<AdModule, float> advertisingAvailabilityEventInfo{
        {AdModule::RewardedVideo, 10}, {AdModule::Interstitial, 15}, {AdModule::Banner, 5}};
    int minLevelForBannerShowing = 0;
    int minLevelForInterstitialShowing = 1;
    float delayBetweenInterstitials = 30;
    int matchesBetweenInterstitials = 0;
    bool isNeedShowInterstitialBeforeResult = true;
    bool isNeedShowInterstitialAfterResult = true;
    bool isNeedShowInterstitialAfterBackground = true;
    bool isNeedShowInactivityInterstitial = true;
    float delayBetweenInactivityInterstitials = 30;
    bool isNeedShowSettingsOpenInterstitials = true;
    bool isNeedShowSettingsCloseInterstitials = false;
    bool isNeedShowGalleryOpenInterstitials = false;
    bool isNeedShowGalleryCloseInterstitials = false;
    bool isNeedShowInGameRestartInterstitial = true;
    bool isNeedShow9ChestInterstitial = false;
    bool isNeedShowInterstitialBetweenLevelSegments = false;
    float interstitialCooldownAfterVideo = 30;
    bool isDelayBetweenInterstitialsAfterBackgroundEnabled = true;
    bool isNeedInterstitialsBetweenLevels = true;
    bool isInterstitialCooldownDynamic = false;
    // Has its lists filled even while isInterstitialCooldownDynamic is false, as it is by default.
    InterstitialDynamicSettings dynamicInterstitialSettings;
    bool isNeedShowInterstitialAfterSegment = false;

    void Fields(Engine::FieldVisitor& visit) override;
};

}  // namespace Trazzle
