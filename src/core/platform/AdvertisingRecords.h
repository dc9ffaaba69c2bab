#pragma once

#include <functional>
#include <string>
#include <vector>

#include "core/ioc/EventAggregator.h"
#include "engine/base/Fields.h"

// The records through which the game, the advertisements and the remote tests speak of each other without knowing
// each other.
namespace Modules::General::Abstraction {

// Several may be joined.
enum class AdModule { None = 0, RewardedVideo = 1, Interstitial = 2, Banner = 4 };
ENUM_NAMES(AdModule, None, RewardedVideo, Interstitial, Banner)

// What became of a request.
enum class AdActionResultType { Error = 0, Success = 1, Skip = 2, NoInternet = 3, NotAvailable = 4 };
ENUM_NAMES(AdActionResultType, Error, Success, Skip, NoInternet, NotAvailable)

enum class RewardedVideoShowingAdsState { None = 0, Rewarded = 1, FreeReward = 2 };
ENUM_NAMES(RewardedVideoShowingAdsState, None, Rewarded, FreeReward)

// Any record that the remote tests can hold and hand out by its class.
struct IAbTestData : Engine::Tracked {
    virtual void Fields(Engine::FieldVisitor& visit) = 0;
};
struct IAdvertisingAbTestData : IAbTestData {};

// One reason for which an advertisement may not be shown.
struct AdAvailabilityParameter {
    using CheckFunction = std::function<bool(const std::string& placement)>;

    AdAvailabilityParameter(AdModule parameterModule, std::string parameterName, CheckFunction availabilityFunc,
                            int priority = 0)
        : availabilityCheckFunc(std::move(availabilityFunc)),
          ParameterModule(parameterModule),
          ParameterName(std::move(parameterName)),
          Priority(priority) {}

    bool IsAvailable(const std::string& placement) const { return availabilityCheckFunc(placement); }

    CheckFunction availabilityCheckFunc;
    AdModule ParameterModule;
    std::string ParameterName;
    int Priority;
};

// A named moment for advertisements, and what decides on it.
struct AdPlacementModel {
    AdModule PlacementModule = AdModule::None;
    std::string PlacementName;
    std::string ExistedPlacementName;  // the placement whose rules it shares
    std::vector<std::string> AvailabilityParametersKeys;
    std::function<bool(const std::string& placement)> PlacementAvailabilityChecker;
};

// What a rewarded video gives at each step: first the main list, then the loop, again and again.
struct AbTestRvSettings {
    using State = RewardedVideoShowingAdsState;
    std::vector<State> RewardedMain{State::None, State::FreeReward, State::None, State::Rewarded};
    std::vector<State> RewardedLoop{State::Rewarded, State::None};
    float RewardValue = 50;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(RewardedMain, RewardedLoop, RewardValue); }
};

struct RvPlacementAbTestData {
    std::string PlacementName;
    AbTestRvSettings RvSettings;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(PlacementName, RvSettings); }
};

// A record that says which placements offer rewarded videos.
struct IAbTestRewardSettingsData {
    virtual ~IAbTestRewardSettingsData() = default;
    virtual const std::vector<RvPlacementAbTestData>& GetRewardsSettings() const = 0;
};

struct RewardedVideoPlacementSettings {
    RewardedVideoShowingAdsState showAdsState = RewardedVideoShowingAdsState::Rewarded;
    float reward = 0;
};

struct RemoteAvailabilityAbTestData : IAbTestData {
    bool IsApplicationEnabled = true;
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(IsApplicationEnabled); }
};

// Events of which most are dropped before they are sent.
struct SamplingAbTestData : IAbTestData {
    bool IsSamplingMigrationAllowed = false;
    int SamplingDropPercent = 95;
    std::vector<std::string> SamplingDropEvents{"mopub_interstitial_availability_check",
                                                "level_finish",
                                                "sublevel_finish",
                                                "level_start",
                                                "sublevel_start",
                                                "mopub_interstitial_request",
                                                "mopub_interstitial_answer",
                                                "mopub_video_request",
                                                "mopub_video_answer",
                                                "mopub_interstitial_show",
                                                "mopub_video_show",
                                                "mopub_video_availability_check",
                                                "mopub_interstitial_click",
                                                "mopub_video_click",
                                                "mopub_banner_availability_check",
                                                "mopub_banner_show",
                                                "mopub_banner_click",
                                                "af_mopub_video_reward_placement_show",
                                                "af_mopub_video_reward",
                                                "matches_count_1",
                                                "matches_count_3",
                                                "matches_count_7",
                                                "matches_count_15",
                                                "matches_count_30",
                                                "sessions_count_3",
                                                "matches_count_60",
                                                "matches_count_80",
                                                "matches_count_100",
                                                "sessions_count_10",
                                                "sessions_count_15",
                                                "sessions_count_20",
                                                "sessions_count_30",
                                                "chests9_finish",
                                                "chest_finish",
                                                "lottery_finish",
                                                "upgrade_purchased",
                                                "collection_open_by_button",
                                                "collection_item_selected",
                                                "piggy_bank_finish",
                                                "mopub_interstitial_try_show",
                                                "mopub_interstitial_close",
                                                "mopub_video_try_show",
                                                "mopub_video_close",
                                                "mopub_interstitial_expire",
                                                "mopub_video_expire"};

    void Fields(Engine::FieldVisitor& visit) override {
        FIELDS(IsSamplingMigrationAllowed, SamplingDropPercent, SamplingDropEvents);
    }
};

struct AdPlacementType {
    static constexpr const char* GalleryOpen = "GalleryOpen";
    static constexpr const char* GalleryClose = "GalleryClose";
    static constexpr const char* SettingsOpen = "SettingsOpen";
    static constexpr const char* SettingsClose = "SettingsClose";
    static constexpr const char* Background = "Background";
    static constexpr const char* Inactivity = "Inactivity";
    static constexpr const char* BeforeResult = "BeforeResult";
    static constexpr const char* AfterResult = "AfterResult";
    static constexpr const char* InGameRestart = "InGameRestart";
    static constexpr const char* NineChests = "9ChestInterstitial";
    static constexpr const char* NextLevelSegment = "NextLevelSegment";
    static constexpr const char* DefaultPlacement = "Default";
    static constexpr const char* DefaultPlacementWithoutTimeAndMinLevelLimit = "Default_WithoutTimeAndMinLevelLimit";
    static constexpr const char* DefaultCrossPromoPlacement = "DefaultCrossPromo";
};

// The first consent popup can be shown; the player's data are to be deleted.
struct PrivacyFirstGdprPopupReadyToShow : Foundation::Ioc::IEvent {};
struct PrivacyPersonalDataDeletingDetected : Foundation::Ioc::IEvent {};

}  // namespace Modules::General::Abstraction
