#include "levels/objects/hazards/LaserSettings.h"

#include <algorithm>

#include "core/store/CustomDebug.h"

namespace Trazzle {

static const Engine::SettingsClass<LaserSettings> settings("LaserSettings");

const LaserSettings::PhysicalObjectEffectsData* LaserSettings::FindObjectsEffectData(
    const PhysicalLevelObjectData& data) const {
    const auto found = std::ranges::find_if(effectsData, [&data](const PhysicalObjectEffectsData& one) {
        return one.objectShapeType == data.shapeType && one.objectSizeType == data.sizeType;
    });
    if (found != effectsData.end()) return &*found;
    Modules::General::CustomDebug::LogFormat("No data found for {0} and {1} in {2}", data.shapeType, data.sizeType,
                                             Name());
    return nullptr;
}

std::string LaserSettings::GetDestroyEffect(const PhysicalLevelObjectData& data) const {
    const PhysicalObjectEffectsData* found = FindObjectsEffectData(data);
    return found ? found->destroyEffectKey : "";
}

std::string LaserSettings::GetDestroyEndEffect(const PhysicalLevelObjectData& data) const {
    const PhysicalObjectEffectsData* found = FindObjectsEffectData(data);
    return found ? found->destroyEndEffectKey : "";
}

void LaserSettings::PhysicalObjectEffectsData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(objectSizeType, objectShapeType, destroyEffectKey, destroyEndEffectKey);
}

void LaserSettings::Fields(Engine::FieldVisitor& visit) {
    FIELDS(defaultRayDistance, shotRendererWidth, collisionFxOffset, laserHittedEndColor, startLineFxSettings,
           rayLineFxSettings, effectsData);
}

}  // namespace Trazzle
