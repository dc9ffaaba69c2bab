#pragma once

#include "core/platform/AdvertisingRecords.h"
#include "engine/base/OrderedMap.h"

namespace Modules::Advertising {

// Decides by the player's level whether a placement offers its reward for a video, for nothing, or not at all.
class AdsRewardedVideoPlacementsController {
public:
    using Settings = General::Abstraction::AbTestRvSettings;

    explicit AdsRewardedVideoPlacementsController(Engine::OrderedMap<std::string, Settings> abTestRewardSettingsData)
        : remoteRewardsSettings(std::move(abTestRewardSettingsData)) {}

    static Settings DefaultRewardSettings() { return {}; }

    // Throws std::invalid_argument for an unknown placement and for a level below 1.
    General::Abstraction::RewardedVideoPlacementSettings GetPlacementSettings(const std::string& placement,
                                                                              int level) const;

private:
    Engine::OrderedMap<std::string, Settings> remoteRewardsSettings;
};

}  // namespace Modules::Advertising
