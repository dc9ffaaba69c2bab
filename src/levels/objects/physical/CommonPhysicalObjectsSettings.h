#pragma once

#include <string>
#include <vector>

#include "engine/render/Sprite.h"
#include "levels/repository/PhysicalLevelObjectData.h"

namespace Trazzle {

// How heavy, how strong and how loud each kind of physical object is, and what it looks like. An unknown kind weighs
// nothing and breaks at once; the log says so.
class CommonPhysicalObjectsSettings final : public Engine::SettingsAsset {
public:
    struct MaterialData {
        PhysicalLevelObjectType type = PhysicalLevelObjectType::None;
        float tileWeight = 0;           // mass for a volume of 1
        float strengthCoefficient = 0;  // breaking impulse for a mass of 1

        void Fields(Engine::FieldVisitor& visit);
    };
    struct SizeData {
        PhysicalLevelObjectSizeType type = PhysicalLevelObjectSizeType::None;
        float volume = 0;

        void Fields(Engine::FieldVisitor& visit);
    };
    struct Data {
        PhysicalLevelObjectType type = PhysicalLevelObjectType::None;
        PhysicalLevelObjectSizeType sizeType = PhysicalLevelObjectSizeType::None;
        PhysicalLevelObjectShapeType shapeType = PhysicalLevelObjectShapeType::None;
        float volumeMultiplier = 1;
        float massMultiplier = 1;
        float strengthMultiplier = 1;
        int hitsForDestroy = 0;
        float damageConversionImpulsMultiplier = 1;  // of what it does to a limb
        float allLimbsChopOffDamageConversionImpulsMultiplier = 1;
        std::vector<Engine::Ref<Engine::Sprite>> sprites;

        void Fields(Engine::FieldVisitor& visit);
    };
    struct CorrosiveData {
        PhysicalLevelObjectType type = PhysicalLevelObjectType::None;
        float acidCorrosiveVolumeMultiplier = 1;
        float laserCorrosiveVolumeMultiplier = 1;

        void Fields(Engine::FieldVisitor& visit);
    };
    struct SoundData {
        PhysicalLevelObjectType type = PhysicalLevelObjectType::None;
        float impuls = 0;  // from above which it has this volume
        float volume = 1;

        void Fields(Engine::FieldVisitor& visit);
    };
    using Sprites = std::vector<Engine::Ref<Engine::Sprite>>;
    using Kind = const PhysicalLevelObjectData&;

    float gravityScale = 1;
    float corrosiveFactorToDisableObjectVisual = 0;
    float laserFactorToDisableObjectVisual = 0;
    float velocityForHitSound = 2;

    float CalculateVolume(Kind data) const;
    float CalculateMass(Kind data) const;
    float CalculateStrength(Kind data) const;
    const Sprites* GetSprites(Kind data) const;
    int GetMaxHitsForDestroy(Kind data) const;
    float GetDamageImpulsMultiplier(Kind data) const;
    float GetAllLimbsChopOffDamageImpulsMultiplier(Kind data) const;
    float FindCorrosiveMultiplier(Kind data) const;
    float FindLaserCorrosiveMultiplier(Kind data) const;
    // What it sounds like when it lands, by its material; empty for wooden shapes without a sound.
    std::string GetImpulsSoundKey(Kind data) const;
    float GetImpulsSoundVolume(float impuls, Kind objectData) const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    const Data* FindData(Kind data) const;
    const MaterialData* FindMaterialData(Kind data) const;
    const SizeData* FindSizeData(Kind data) const;
    template <class T>
    T Get(Kind data, T Data::*field) const;

    std::vector<MaterialData> materialData;
    std::vector<SizeData> sizeData;
    std::vector<Data> objectsData;
    std::vector<CorrosiveData> corrosiveData;
    std::vector<SoundData> soundData;
};

}  // namespace Trazzle
