#pragma once

#include "engine/storage/SettingsAsset.h"
#include "levels/objects/walls/LineFx.h"
#include "levels/repository/PhysicalLevelObjectData.h"

namespace Trazzle {

// What lasers look like, and what they burn.
class LaserSettings final : public Engine::SettingsAsset {
public:
    struct PhysicalObjectEffectsData {
        PhysicalLevelObjectSizeType objectSizeType = PhysicalLevelObjectSizeType::None;
        PhysicalLevelObjectShapeType objectShapeType = PhysicalLevelObjectShapeType::None;
        std::string destroyEffectKey;     // while it burns
        std::string destroyEndEffectKey;  // when it is gone

        void Fields(Engine::FieldVisitor& visit);
    };

    float defaultRayDistance = 0;  // of a beam that nothing ends
    float shotRendererWidth = 0;   // of what the beam meets things with, along the horizontal
    float collisionFxOffset = 0;   // from the end of the beam
    Engine::Color laserHittedEndColor{0, 0, 0, 1};
    LineFx::Settings startLineFxSettings;  // where the beam leaves the laser
    LineFx::Settings rayLineFxSettings;

    // Nothing, after a line in the log, for a shape and size without an entry; the next ones are empty then.
    const PhysicalObjectEffectsData* FindObjectsEffectData(const PhysicalLevelObjectData& data) const;
    std::string GetDestroyEffect(const PhysicalLevelObjectData& data) const;
    std::string GetDestroyEndEffect(const PhysicalLevelObjectData& data) const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    std::vector<PhysicalObjectEffectsData> effectsData;
};

}  // namespace Trazzle
