/*
 * Holds the texts that name the places of rewarded videos, so that callers share one spelling.
 * RewardedVideoController hands a placement on unchanged to the publisher's advertisements, and
 * AdsRewardedVideoPlacementsController finds its settings by the exact text. A changed value
 * therefore no longer matches what was set up under the old one.
 */
#pragma once

namespace Trazzle {

// The game's own names for the places of rewarded videos; see also the publisher's, which most screens use.
struct AdsVideoPlaceKeys {
    static constexpr const char* None = "none";
    static constexpr const char* SkipLevel = "skip_lvl";
    static constexpr const char* Roulette = "roulette";
    // The text does not follow the constant's name, so look for both when tracing this place.
    static constexpr const char* ShopResult = "shop_free_weapon";
    static constexpr const char* ClaimSkin = "claim_skin";
    static constexpr const char* CurrencyBonus = "currency_bonus";
    static constexpr const char* ProgressBonus = "progress_bonus";
    static constexpr const char* SpinRoulette = "spin_roulette";
    static constexpr const char* ShooterSkinsPanel = "shooter_skins_panel";
    static constexpr const char* PetSkinsPanel = "pet_skins_panel";
    static constexpr const char* WeaponSkinsPanel = "weapon_skins_panel";
    static constexpr const char* BonusLevelPropose = "bonus_level_propose";
    static constexpr const char* Forcemeter = "force_meter_hit";
    static constexpr const char* MansionHammers = "mansion_hammers";
    static constexpr const char* MansionKeys = "mansion_keys";
    static constexpr const char* MonopolyScreenRollBones = "monopoly_screen_roll_bones";
    static constexpr const char* SeasonEventScreenReward = "season_event_screen_reward";
};

}  // namespace Trazzle
