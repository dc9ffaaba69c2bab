#include "levels/looks/PetSkinsSettings.h"

#include "levels/looks/PetSkinLink.h"

namespace Trazzle {

static const Engine::SettingsClass<PetSkinsSettings> petSkinsSettings("PetSkinsSettings");
static const Engine::SettingsClass<PetUiSettings> petUiSettings("PetUiSettings");

using Modules::General::CustomDebug;

std::string PetSkinsSettings::GetAssetSkin(PetSkinType pet, ShooterColorType colorType) const {
    const Data* data = FindRecord(skinsData, &Data::type, pet);
    return data ? SkinsColorsData::FindColorSkin(data->skinsData, colorType) : std::string();
}

Engine::SkeletonData* PetSkinsSettings::GetSkeletonDataAsset(PetSkinType pet) const {
    const Data* data = FindRecord(skinsData, &Data::type, pet);
    return data ? data->asset.Get() : nullptr;
}

Engine::Sprite* PetSkinsSettings::GetSkinUiSprite(PetSkinType pet) const {
    const VisualInfo* info = FindRecord(visualInfo, &VisualInfo::type, pet);
    return info ? info->uiSprite.Get() : nullptr;
}

const PetSkinsSettings::FxData* PetSkinsSettings::GetFxsData(PetSkinType pet, ShooterColorType colorType) const {
    const Data* data = FindRecord(skinsData, &Data::type, pet);
    if (!data) return nullptr;
    for (const FxData& effects : data->fxData) {
        if (effects.key == colorType) return &effects;
    }
    CustomDebug::LogFormat("No data found for colorType {0} in {1}", colorType, Name());
    return nullptr;
}

std::string PetSkinsSettings::Key(PetSkinType pet, ShooterColorType colorType, std::string FxData::*field) const {
    const FxData* effects = GetFxsData(pet, colorType);
    return effects ? effects->*field : std::string();
}

void PetSkinsSettings::FxData::Fields(Engine::FieldVisitor& visit) {
    BaseColorsData::Fields(visit);
    FIELDS(idleFxKey, appearanceFxKey, disappearFxKey, trailFxKey, inceptionFxKey);
}

void PetSkinsSettings::Data::Fields(Engine::FieldVisitor& visit) { FIELDS(type, asset, skinsData, fxData); }

void PetSkinsSettings::VisualInfo::Fields(Engine::FieldVisitor& visit) { FIELDS(type, uiSprite); }

void PetSkinsSettings::Fields(Engine::FieldVisitor& visit) { FIELDS(skinsData, visualInfo, petLink); }

void PetUiData::Fields(Engine::FieldVisitor& visit) {
    SettingsAssetBaseData::Fields(visit);
    FIELDS(skeletonDataAsset, idleFxKey, idleFxKeyBoneName, sprite, smallBarSprite);
}

const PetUiSettings::Data& PetUiSettings::FindOrCat(PetSkinType pet) const {
    static const Data nothing;
    if (const Data* found = FindData(pet)) return *found;
    const Data* cat = FindData(PetSkinType::PartyCat);
    CustomDebug::LogFormat("No animation for {0}. Attempt to return fallback cat animation.", pet);
    return cat ? *cat : nothing;
}

Engine::SkeletonData* PetUiSettings::FindMainMenuSkeletonData(PetSkinType pet) const {
    return FindOrCat(pet).skeletonDataAsset.Get();
}
Engine::Sprite* PetUiSettings::FindMainMenuSprite(PetSkinType pet) const { return FindOrCat(pet).sprite.Get(); }
Engine::Sprite* PetUiSettings::FindSmallBarSprite(PetSkinType pet) const { return FindOrCat(pet).smallBarSprite.Get(); }
std::string PetUiSettings::FindMainMenuIdleFxKey(PetSkinType pet) const { return FindOrCat(pet).idleFxKey; }
std::string PetUiSettings::FindMainMenuBoneName(PetSkinType pet) const { return FindOrCat(pet).idleFxKeyBoneName; }

}  // namespace Trazzle
