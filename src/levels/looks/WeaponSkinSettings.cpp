#include "levels/looks/WeaponSkinSettings.h"

namespace Trazzle {

static const Engine::SettingsClass<WeaponSkinSettings> weaponSkinSettings("WeaponSkinSettings");

const WeaponSkinSettings::Data* WeaponSkinSettings::FindData(WeaponSkinType skin) const {
    const Data* found = FindRecord(data, &Data::skinType, skin);
    if (!found) Modules::General::CustomDebug::LogFormat("No data found for skin type {0} in {1}", skin, Name());
    return found;
}

WeaponType WeaponSkinSettings::GetWeaponType(WeaponSkinType skin) const {
    const Data* found = FindData(skin);
    return found ? found->weaponType : WeaponType::None;
}

ShooterAimingType WeaponSkinSettings::GetAimingType(WeaponSkinType skin) const {
    const Data* found = FindData(skin);
    return found ? found->aimingType : ShooterAimingType::None;
}

WeaponAnimationType WeaponSkinSettings::GetAnimationType(WeaponSkinType skin) const {
    const Data* found = FindData(skin);
    return found ? found->weaponAnimationType : WeaponAnimationType::None;
}

float WeaponSkinSettings::FindPrice(WeaponSkinType skin) const {
    const PriceInfo* info = FindRecord(priceInfo, &PriceInfo::type, skin);
    return info ? info->price : 0;
}

Engine::Sprite* WeaponSkinSettings::GetSkinUiSprite(WeaponSkinType skin) const {
    const VisualInfo* info = FindVisual(skin);
    return info ? info->uiSprite.Get() : nullptr;
}

Engine::Sprite* WeaponSkinSettings::GetUiOutlineSprite(WeaponSkinType skin) const {
    const VisualInfo* info = FindVisual(skin);
    return info && info->uiOutlineSprite ? info->uiOutlineSprite.Get() : GetSkinUiSprite(skin);
}

Engine::Sprite* WeaponSkinSettings::GetUiOutlineDisabledSprite(WeaponSkinType skin) const {
    const VisualInfo* info = FindVisual(skin);
    return info && info->uiOutlineDisabledSprite ? info->uiOutlineDisabledSprite.Get() : GetSkinUiSprite(skin);
}

bool WeaponSkinSettings::TryGetSkinUiResultSprite(WeaponSkinType skin, Engine::Sprite*& sprite) const {
    const VisualInfo* info = FindVisual(skin);
    sprite = info ? info->uiResultSprite.Get() : nullptr;
    return sprite != nullptr;
}

void WeaponSkinSettings::Data::Fields(Engine::FieldVisitor& visit) {
    FIELDS(skinType, weaponType, aimingType, weaponAnimationType);
}

void WeaponSkinSettings::PriceInfo::Fields(Engine::FieldVisitor& visit) { FIELDS(type, price); }

void WeaponSkinSettings::VisualInfo::Fields(Engine::FieldVisitor& visit) {
    FIELDS(type, uiSprite, uiOutlineSprite, uiOutlineDisabledSprite, uiResultSprite);
}

void WeaponSkinSettings::Fields(Engine::FieldVisitor& visit) { FIELDS(data, priceInfo, visualInfo); }

}  // namespace Trazzle
