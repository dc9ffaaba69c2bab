#include "levels/shooting/projectiles/ProjectileSkinsSettings.h"

namespace Trazzle {

static const Engine::SettingsClass<ProjectileSkinsSettings> settings("ProjectileSkinsSettings");

using Modules::General::CustomDebug;

Engine::Sprite* ProjectileSkinsSettings::Data::FindProjectileSprite(ShooterColorType colorType) const {
    for (const ProjectileColorsData& colors : projectilesData) {
        if (colors.key == colorType) return colors.projectileSprite.Get();
    }
    CustomDebug::LogFormat("Cannot find sprite. Color type: {0}", colorType);
    return nullptr;
}

const ProjectileSkinsSettings::Data* ProjectileSkinsSettings::FindData(WeaponSkinType type) const {
    for (const Data& record : data) {
        if (std::ranges::find(record.types, type) != record.types.end()) return &record;
    }
    CustomDebug::LogFormat("No data found for type {0} in {1}", type, Name());
    return nullptr;
}

Engine::Sprite* ProjectileSkinsSettings::GetBulletSprite(WeaponSkinType type, ShooterColorType colorType) const {
    const Data* found = FindData(type);
    return found ? found->FindProjectileSprite(colorType) : nullptr;
}

std::string ProjectileSkinsSettings::GetAssetSkin(WeaponSkinType type, ShooterColorType colorType) const {
    const Data* found = FindData(type);
    return found ? found->FindColorSkin(colorType) : std::string();
}

Engine::Vector3 ProjectileSkinsSettings::GetShotVfxPosition(Engine::SkeletonAnimation& skeleton,
                                                            WeaponSkinType type) const {
    return skeleton.BonePosition(Get(type, &Data::vfxBoneName));
}

const ProjectileSkinsSettings::ShapeTypeEffectsData* ProjectileSkinsSettings::FindPullEffectsData(
    const PhysicalLevelObjectData& object) const {
    for (const ShapeTypeEffectsData& effects : pullEffectsData.shapeTypeEffectsData) {
        if (effects.objectShapeType == object.shapeType && effects.objectSizeType == object.sizeType) return &effects;
    }
    CustomDebug::LogFormat("Cannot find {0}. For data : {1}, {2}, {3}", "ShapeTypeEffectsData", object.shapeType,
                           object.sizeType, object.type);
    return nullptr;
}

std::string ProjectileSkinsSettings::GetPullStartEffectKey(const PhysicalLevelObjectData& object) const {
    const ShapeTypeEffectsData* effects = FindPullEffectsData(object);
    return effects ? effects->startEffectKey : std::string();
}

std::string ProjectileSkinsSettings::GetPullEffectKey(const PhysicalLevelObjectData& object) const {
    const ShapeTypeEffectsData* effects = FindPullEffectsData(object);
    return effects ? effects->effectKey : std::string();
}

Engine::Vector3 ProjectileSkinsSettings::GetPullEffectScaleKey(const PhysicalLevelObjectData& object) const {
    const ShapeTypeEffectsData* effects = FindPullEffectsData(object);
    return effects ? effects->effectsScale : Engine::Vector3(1, 1, 1);
}

void ProjectileSkinsSettings::ProjectileColorsData::Fields(Engine::FieldVisitor& visit) {
    BaseColorsData::Fields(visit);
    visit("projectileSprite", projectileSprite);
}

void ProjectileSkinsSettings::Data::Fields(Engine::FieldVisitor& visit) {
    visit("types", types);
    visit("vfxBoneName", vfxBoneName);
    visit("shotEffectKey", shotEffectKey);
    visit("trailName", trailName);
    visit("effectKeyOnSmash", effectKeyOnSmash);
    visit("levelTargetCollisionSfx", levelTargetCollisionSfx);
    visit("projectilesBetweenCollisionSfx", projectilesBetweenCollisionSfx);
    visit("soundEffectKeyOnDestroy", soundEffectKeyOnDestroy);
    visit("shotSoundEffectName", shotSoundEffectName);
    visit("reloadSoundEffectName", reloadSoundEffectName);
    visit("aimRayOffset", aimRayOffset);
    visit("skinsData", skinsData);
    visit("projectilesData", projectilesData);
}

void ProjectileSkinsSettings::ShapeTypeEffectsData::Fields(Engine::FieldVisitor& visit) {
    visit("objectShapeType", objectShapeType);
    visit("objectSizeType", objectSizeType);
    visit("startEffectKey", startEffectKey);
    visit("effectKey", effectKey);
    visit("effectsScale", effectsScale);
}

void ProjectileSkinsSettings::Fields(Engine::FieldVisitor& visit) {
    visit("pullEffectsData", pullEffectsData);
    visit("data", data);
}

}  // namespace Trazzle
