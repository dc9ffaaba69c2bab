#include "uikit/core/FernwhirlFlowAbTestData.h"

namespace Modules::UiKit::FlowKit {

using enum General::Abstraction::RewardedVideoShowingAdsState;
using Presets = FernwhirlFlowAbTestPlacementsPreset;

const Presets::Preset Presets::BuilderDecorAbTestData{"BuilderDecor", {{Rewarded}, {Rewarded}, 0}};
const Presets::Preset Presets::SingleChestAbTestData{"SingleChestReward",
                                                     {{FreeReward, FreeReward, FreeReward, Rewarded, Rewarded, None},
                                                      {Rewarded, Rewarded, Rewarded, Rewarded, None},
                                                      0}};
const Presets::Preset Presets::ResultStarsAbTestData{"ResultStarsReward", {{}, {Rewarded}, 0}};
const Presets::Preset Presets::ResultCoinsAbTestData{"ResultCoinsReward", {{}, {Rewarded}, 3}};
const Presets::Preset Presets::PowerMeterAbTestData{
    "PowerMeterReward",
    {{None, None, Rewarded, None, None, None, Rewarded, None}, {None, None, None, None, Rewarded}, 1}};
const Presets::Preset Presets::ThreeItemShopAbTestData{
    "ThreeItemShopReward", {{None, None, None, None, None, Rewarded}, {None, None, None, None, Rewarded}, 5}};
const Presets::Preset Presets::RouletteAbTestData{"RouletteReward",
                                                  {{None, None, None, None, None, None, None, None}, {Rewarded}, 1}};

}  // namespace Modules::UiKit::FlowKit
