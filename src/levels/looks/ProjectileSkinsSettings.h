#pragma once

#include "engine/animation/skeleton/SkeletonAnimation.h"
#include "game/types/SkinTypes.h"
#include "levels/looks/SkinsColorsData.h"
#include "levels/repository/PhysicalLevelObjectData.h"

namespace Trazzle {

// How the shots of every weapon look and sound.
class ProjectileSkinsSettings final : public Engine::SettingsAsset {
public:
    struct ProjectileColorsData : BaseColorsData {
        Engine::Ref<Engine::Sprite> projectileSprite;

        void Fields(Engine::FieldVisitor& visit);
    };
    struct Data {
        std::vector<WeaponSkinType> types;
        std::string vfxBoneName;  // where the flash of a shot is
        std::string shotEffectKey;
        std::string trailName;
        std::string effectKeyOnSmash;
        std::string levelTargetCollisionSfx;
        std::string projectilesBetweenCollisionSfx;
        std::vector<std::string> soundEffectKeyOnDestroy;
        std::string shotSoundEffectName;
        std::string reloadSoundEffectName;
        float aimRayOffset = 0;
        std::vector<SkinsColorsData> skinsData;
        std::vector<ProjectileColorsData> projectilesData;

        Engine::Sprite* FindProjectileSprite(ShooterColorType colorType) const;
        std::string FindColorSkin(ShooterColorType colorType) const {
            return SkinsColorsData::FindColorSkin(skinsData, colorType);
        }
        void Fields(Engine::FieldVisitor& visit);
    };
    // The glow of objects that are pulled.
    struct ShapeTypeEffectsData {
        PhysicalLevelObjectShapeType objectShapeType = PhysicalLevelObjectShapeType::None;
        PhysicalLevelObjectSizeType objectSizeType = PhysicalLevelObjectSizeType::None;
        std::string startEffectKey;
        std::string effectKey;
        Engine::Vector3 effectsScale{1, 1, 1};

        void Fields(Engine::FieldVisitor& visit);
    };

    // Nothing, after a line in the log, for a weapon without a record; everything below is empty then.
    const Data* FindData(WeaponSkinType type) const;
    std::string GetShotEffectKey(WeaponSkinType type) const { return Get(type, &Data::shotEffectKey); }
    std::string GetTrailEffectKey(WeaponSkinType type) const { return Get(type, &Data::trailName); }
    std::string GetEffectOnSmashKey(WeaponSkinType type) const { return Get(type, &Data::effectKeyOnSmash); }
    std::string GetLevelTargetCollisionSfx(WeaponSkinType type) const {
        return Get(type, &Data::levelTargetCollisionSfx);
    }
    std::string GetProjectilesBetweenCollisionSfx(WeaponSkinType type) const {
        return Get(type, &Data::projectilesBetweenCollisionSfx);
    }
    std::string GetShotSoundEffectKey(WeaponSkinType type) const { return Get(type, &Data::shotSoundEffectName); }
    std::string GetReloadSfxKey(WeaponSkinType type) const { return Get(type, &Data::reloadSoundEffectName); }
    std::vector<std::string> GetDestroySoundEffectKeys(WeaponSkinType type) const {
        return Get(type, &Data::soundEffectKeyOnDestroy);
    }
    float GetAimRayOffset(WeaponSkinType type) const { return Get(type, &Data::aimRayOffset); }
    Engine::Sprite* GetBulletSprite(WeaponSkinType type, ShooterColorType colorType) const;
    std::string GetAssetSkin(WeaponSkinType type, ShooterColorType colorType) const;
    // The skeleton's own place when there is no such bone.
    Engine::Vector3 GetShotVfxPosition(Engine::SkeletonAnimation& skeleton, WeaponSkinType type) const;

    const ShapeTypeEffectsData* FindPullEffectsData(const PhysicalLevelObjectData& data) const;
    std::string GetPullStartEffectKey(const PhysicalLevelObjectData& data) const;
    std::string GetPullEffectKey(const PhysicalLevelObjectData& data) const;
    Engine::Vector3 GetPullEffectScaleKey(const PhysicalLevelObjectData& data) const;

    // For authors: takes a table of comma-separated text, with a line of titles and one for each weapon. Lines that
    // cannot be read are logged and left out; when none can, everything stays as it was.
    void ReimportContent(const std::string& table);
    static std::vector<Data> ParseDataFromString(const std::string& table);
    // Tell in the log which record serves a weapon, and which weapons have none.
    void FindIndexType(WeaponSkinType type) const;
    void FindMissedTypes() const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    struct PullEffectsData {
        std::vector<ShapeTypeEffectsData> shapeTypeEffectsData;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(shapeTypeEffectsData); }
    };
    int IndexOf(WeaponSkinType type) const;
    template <class T>
    T Get(WeaponSkinType type, T Data::*field) const {
        const Data* found = FindData(type);
        return found ? found->*field : T();
    }

    PullEffectsData pullEffectsData;
    std::vector<Data> data;
};

}  // namespace Trazzle
