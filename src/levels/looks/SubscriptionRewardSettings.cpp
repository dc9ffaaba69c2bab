#include "levels/looks/SubscriptionRewardSettings.h"

#include <algorithm>

#include "core/store/CustomDebug.h"

namespace Trazzle {

static const Engine::SettingsClass<SubscriptionRewardSettings> settingsClass("SubscriptionRewardSettings");

bool SubscriptionRewardSettings::IsSkinForSubscription(ShooterSkinType skin) const {
    return std::ranges::find(rewardSkins, skin) != rewardSkins.end();
}

ShooterSkinsFxsSettings::KeyAndBone SubscriptionRewardSettings::FindFxsKeyAndBoneName(
    ShooterColorType colorType) const {
    const auto found = std::ranges::find(fxData, colorType, &FxData::colorType);
    if (found != fxData.end()) return {found->fxKey, found->boneName};
    Modules::General::CustomDebug::LogFormat("No data found for colorType {0} in {1}", colorType,
                                             "SubscriptionRewardSettings");
    return {};
}

void SubscriptionRewardSettings::Fields(Engine::FieldVisitor& visit) { FIELDS(rewardSkins, fxData); }

void SubscriptionRewardSettings::FxData::Fields(Engine::FieldVisitor& visit) { FIELDS(colorType, fxKey, boneName); }

}  // namespace Trazzle
