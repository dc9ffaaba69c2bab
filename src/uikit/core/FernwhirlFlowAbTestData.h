#pragma once

#include "core/platform/AdvertisingRecords.h"

namespace Modules::UiKit::FlowKit {

// When the kit's own screens offer their rewards for a video.
struct FernwhirlFlowAbTestPlacementsPreset {
    using Preset = General::Abstraction::RvPlacementAbTestData;

    static const Preset BuilderDecorAbTestData;
    static const Preset SingleChestAbTestData;
    static const Preset ResultStarsAbTestData;
    static const Preset ResultCoinsAbTestData;
    static const Preset PowerMeterAbTestData;
    static const Preset ThreeItemShopAbTestData;
    static const Preset RouletteAbTestData;
};

class FernwhirlFlowAbTestData final : public General::Abstraction::IAdvertisingAbTestData,
                                      public General::Abstraction::IAbTestRewardSettingsData {
public:
    std::vector<General::Abstraction::RvPlacementAbTestData> fernwhirlFlowRewardSettings{
        FernwhirlFlowAbTestPlacementsPreset::BuilderDecorAbTestData,
        FernwhirlFlowAbTestPlacementsPreset::SingleChestAbTestData,
        FernwhirlFlowAbTestPlacementsPreset::ResultStarsAbTestData,
        FernwhirlFlowAbTestPlacementsPreset::ResultCoinsAbTestData,
        FernwhirlFlowAbTestPlacementsPreset::PowerMeterAbTestData,
        FernwhirlFlowAbTestPlacementsPreset::ThreeItemShopAbTestData,
        FernwhirlFlowAbTestPlacementsPreset::RouletteAbTestData};

    const std::vector<General::Abstraction::RvPlacementAbTestData>& GetRewardsSettings() const override {
        return fernwhirlFlowRewardSettings;
    }
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(fernwhirlFlowRewardSettings); }
};

}  // namespace Modules::UiKit::FlowKit
