#include "levels/objects/physical/CommonPhysicalObjectsSettings.h"

#include <algorithm>

#include "core/store/CustomDebug.h"
#include "presentation/sounds/SoundGroupKeys.h"

namespace Trazzle {

using Modules::General::CustomDebug;

static const Engine::SettingsClass<CommonPhysicalObjectsSettings> settings("CommonPhysicalObjectsSettings");
static const Engine::SettingsClass<PhysicalLevelObjectData> kind("PhysicalLevelObjectData");

namespace {

template <class T, class Predicate>
const T* First(const std::vector<T>& list, Predicate fits) {
    const auto found = std::ranges::find_if(list, fits);
    return found == list.end() ? nullptr : &*found;
}

}  // namespace

const CommonPhysicalObjectsSettings::Data* CommonPhysicalObjectsSettings::FindData(Kind data) const {
    const Data* found = First(objectsData, [&data](const Data& entry) {
        return entry.type == data.type && entry.sizeType == data.sizeType && entry.shapeType == data.shapeType;
    });
    if (!found)
        CustomDebug::LogFormat(
            "No data for physical object with type {0} and size type {1}  and shape type {2} don't exist", data.type,
            data.sizeType, data.shapeType);
    return found;
}

const CommonPhysicalObjectsSettings::MaterialData* CommonPhysicalObjectsSettings::FindMaterialData(Kind data) const {
    const MaterialData* found =
        First(materialData, [&data](const MaterialData& entry) { return entry.type == data.type; });
    if (!found) CustomDebug::LogFormat("No data for physical object with type {0} don't exist", data.type);
    return found;
}

const CommonPhysicalObjectsSettings::SizeData* CommonPhysicalObjectsSettings::FindSizeData(Kind data) const {
    const SizeData* found = First(sizeData, [&data](const SizeData& entry) { return entry.type == data.sizeType; });
    if (!found) CustomDebug::LogFormat("No data for physical object with type {0} don't exist", data.sizeType);
    return found;
}

template <class T>
T CommonPhysicalObjectsSettings::Get(Kind data, T Data::*field) const {
    const Data* found = FindData(data);
    return found ? found->*field : T();
}

float CommonPhysicalObjectsSettings::CalculateVolume(Kind data) const {
    const SizeData* size = FindSizeData(data);
    return size ? size->volume * Get(data, &Data::volumeMultiplier) : 0;
}

float CommonPhysicalObjectsSettings::CalculateMass(Kind data) const {
    const MaterialData* material = FindMaterialData(data);
    return material ? CalculateVolume(data) * material->tileWeight * Get(data, &Data::massMultiplier) : 0;
}

float CommonPhysicalObjectsSettings::CalculateStrength(Kind data) const {
    const MaterialData* material = FindMaterialData(data);
    return material ? CalculateMass(data) * material->strengthCoefficient * Get(data, &Data::strengthMultiplier) : 0;
}

const CommonPhysicalObjectsSettings::Sprites* CommonPhysicalObjectsSettings::GetSprites(Kind data) const {
    const Data* found = FindData(data);
    return found ? &found->sprites : nullptr;
}

int CommonPhysicalObjectsSettings::GetMaxHitsForDestroy(Kind data) const { return Get(data, &Data::hitsForDestroy); }

float CommonPhysicalObjectsSettings::GetDamageImpulsMultiplier(Kind data) const {
    return Get(data, &Data::damageConversionImpulsMultiplier);
}

float CommonPhysicalObjectsSettings::GetAllLimbsChopOffDamageImpulsMultiplier(Kind data) const {
    return Get(data, &Data::allLimbsChopOffDamageConversionImpulsMultiplier);
}

float CommonPhysicalObjectsSettings::FindCorrosiveMultiplier(Kind data) const {
    const auto* found = First(corrosiveData, [&data](const CorrosiveData& entry) { return entry.type == data.type; });
    return found ? found->acidCorrosiveVolumeMultiplier : 1;
}

float CommonPhysicalObjectsSettings::FindLaserCorrosiveMultiplier(Kind data) const {
    const auto* found = First(corrosiveData, [&data](const CorrosiveData& entry) { return entry.type == data.type; });
    return found ? found->laserCorrosiveVolumeMultiplier : 1;
}

std::string CommonPhysicalObjectsSettings::GetImpulsSoundKey(Kind data) const {
    using enum PhysicalLevelObjectShapeType;
    using Material = PhysicalLevelObjectType;
    const bool isBomb = data.type == Material::Dynamite && data.shapeType == Sphere;
    if (data.type == Material::Metal || isBomb) return SoundGroupKeys::RandomMetalFallKey();
    if (data.type == Material::Monolit) return SoundGroupKeys::RandomStoneFallKey();
    switch (data.shapeType) {
        case Box:
        case Plank:
        case Spikes:
            return SoundGroupKeys::RandomBoxFallDownKeys();
        case Sphere:
            return data.sizeType == PhysicalLevelObjectSizeType::Big ? SoundGroupKeys::RandomBigSphereFallDownKeys()
                                                                     : SoundGroupKeys::RandomSmallSphereFallDownKeys();
        default:
            return {};
    }
}

float CommonPhysicalObjectsSettings::GetImpulsSoundVolume(float impuls, Kind objectData) const {
    float volume = 1;
    for (const SoundData& sound : soundData) {
        if (sound.type == objectData.type && sound.impuls < impuls) volume = sound.volume;
    }
    return volume;
}

void CommonPhysicalObjectsSettings::MaterialData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(type, tileWeight, strengthCoefficient);
}

void CommonPhysicalObjectsSettings::SizeData::Fields(Engine::FieldVisitor& visit) { FIELDS(type, volume); }

void CommonPhysicalObjectsSettings::Data::Fields(Engine::FieldVisitor& visit) {
    FIELDS(type, sizeType, shapeType, volumeMultiplier, massMultiplier, strengthMultiplier, hitsForDestroy,
           damageConversionImpulsMultiplier, allLimbsChopOffDamageConversionImpulsMultiplier, sprites);
}

void CommonPhysicalObjectsSettings::CorrosiveData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(type, acidCorrosiveVolumeMultiplier, laserCorrosiveVolumeMultiplier);
}

void CommonPhysicalObjectsSettings::SoundData::Fields(Engine::FieldVisitor& visit) { FIELDS(type, impuls, volume); }

void CommonPhysicalObjectsSettings::Fields(Engine::FieldVisitor& visit) {
    FIELDS(materialData, sizeData, objectsData, gravityScale, corrosiveFactorToDisableObjectVisual,
           laserFactorToDisableObjectVisual, corrosiveData, soundData, velocityForHitSound);
}

}  // namespace Trazzle
