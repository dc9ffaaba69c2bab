/*
 * Holds what content sets for pets: effect bones, animation names and timings, and render orders
 * by pet, animation and shooter skin. The Fields methods hand the members to a visitor under fixed
 * names. The lookups go through the lists in order, and the first match counts.
 */
#include "levels/targets/pets/PetAnimationSettings.h"

#include <algorithm>

namespace Trazzle {

static const Engine::SettingsClass<PetAnimationSettings> petAnimationSettings("PetAnimationSettings");
static const Engine::SettingsClass<PetRenderSeparatorSettings> petRenderSeparatorSettings("PetRenderSeparatorSettings");

std::string PetAnimationSettings::FxInOutBoneName(PetSkinType type) const {
    return BoneName(type, &Data::fxInOutBoneName, "FxInOutBoneName");
}

std::string PetAnimationSettings::FxMagicBoneName(PetSkinType type) const {
    return BoneName(type, &Data::fxMagicBoneName, "FxMagicBoneName");
}

// The field argument picks the member to read, so both public getters share one search; name
// serves the log line.
std::string PetAnimationSettings::BoneName(PetSkinType type, std::string Data::*field, const char* name) const {
    const auto found = std::ranges::find(animations, type, &Data::type);
    // A type without an entry and an entry with an empty bone name end alike: the gap is logged
    // and an empty string returned.
    std::string bone = found != animations.end() ? (*found).*field : std::string();
    if (bone.empty())
        Modules::General::CustomDebug::LogFormat("No {0} for type {1} in PetAnimationSettings", name, type);
    return bone;
}

void PetAnimationSettings::Data::Fields(Engine::FieldVisitor& visit) {
    visit("type", type);
    visit("fxInOutBoneName", fxInOutBoneName);
    visit("fxMagicBoneName", fxMagicBoneName);
}

void PetAnimationSettings::Fields(Engine::FieldVisitor& visit) {
    visit("dataAsset", dataAsset);
    visit("animations", animations);
    visit("ingameTrackEnd", ingameTrackEnd);
    visit("petBlueprintScaleMultiplier", petBlueprintScaleMultiplier);
    visit("appearanceShowDelay", appearanceShowDelay);
    visit("hideIdleName", hideIdleName);
    visit("idleName", idleName);
    visit("appearanceNames", appearanceNames);
    visit("disappearNames", disappearNames);
    visit("mainMenuNames", mainMenuNames);
    visit("ingameNames", ingameNames);
    visit("forcemeterNames", forcemeterNames);
    visit("storeNames", storeNames);
    visit("premiumStoreNames", premiumStoreNames);
}

// The result points into the settings' own list, so it holds only as long as that list is
// unchanged.
const std::vector<int>* PetRenderSeparatorSettings::FindAnimation(PetSkinType petType, SkinSkeletonType shooterType,
                                                                  const std::string& animationName) const {
    for (const Data& data : animations) {
        if (data.type != petType || data.animationName != animationName) continue;
        const auto found = std::ranges::find(data.shooterDatas, shooterType, &ShooterData::shooterSkinType);
        // The first entry for the pet and animation decides. If it lists shooter types A and B and
        // C is asked for, the result is null, even if a later entry for the same pair has C.
        return found != data.shooterDatas.end() ? &found->renderOrders : nullptr;
    }
    return nullptr;
}

void PetRenderSeparatorSettings::ShooterData::Fields(Engine::FieldVisitor& visit) {
    visit("shooterSkinType", shooterSkinType);
    visit("renderOrders", renderOrders);
}

void PetRenderSeparatorSettings::Data::Fields(Engine::FieldVisitor& visit) {
    visit("dataAsset", dataAsset);
    visit("type", type);
    visit("animationName", animationName);
    visit("shooterDatas", shooterDatas);
}

}  // namespace Trazzle
