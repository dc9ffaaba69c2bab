#include "levels/looks/PetAnimationSettings.h"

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

std::string PetAnimationSettings::BoneName(PetSkinType type, std::string Data::*field, const char* name) const {
    const auto found = std::ranges::find(animations, type, &Data::type);
    std::string bone = found != animations.end() ? (*found).*field : std::string();
    if (bone.empty())
        Modules::General::CustomDebug::LogFormat("No {0} for type {1} in PetAnimationSettings", name, type);
    return bone;
}

void PetAnimationSettings::Data::Fields(Engine::FieldVisitor& visit) { FIELDS(type, fxInOutBoneName, fxMagicBoneName); }

void PetAnimationSettings::Fields(Engine::FieldVisitor& visit) {
    FIELDS(dataAsset, animations, ingameTrackEnd, petBlueprintScaleMultiplier, appearanceShowDelay, hideIdleName,
           idleName, appearanceNames, disappearNames, mainMenuNames, ingameNames, forcemeterNames, storeNames,
           premiumStoreNames);
}

const std::vector<int>* PetRenderSeparatorSettings::FindAnimation(PetSkinType petType, SkinSkeletonType shooterType,
                                                                  const std::string& animationName) const {
    for (const Data& data : animations) {
        if (data.type != petType || data.animationName != animationName) continue;
        const auto found = std::ranges::find(data.shooterDatas, shooterType, &ShooterData::shooterSkinType);
        return found != data.shooterDatas.end() ? &found->renderOrders : nullptr;
    }
    return nullptr;
}

void PetRenderSeparatorSettings::ShooterData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(shooterSkinType, renderOrders);
}

void PetRenderSeparatorSettings::Data::Fields(Engine::FieldVisitor& visit) {
    FIELDS(dataAsset, type, animationName, shooterDatas);
}

}  // namespace Trazzle
