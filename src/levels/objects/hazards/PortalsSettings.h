#pragma once

#include <vector>

#include "engine/storage/SettingsAsset.h"
#include "levels/objects/physical/PhysicalLevelObjectData.h"

namespace Trazzle {

// How things go through portals. Speeds are in units per second.
class PortalsSettings final : public Engine::SettingsAsset {
public:
    // Of one shape and size, whatever it is made of.
    struct ObjectsPortalData {
        PhysicalLevelObjectShapeType shapeType = PhysicalLevelObjectShapeType::None;
        PhysicalLevelObjectSizeType sizeType = PhysicalLevelObjectSizeType::None;
        bool allowTeleport = false;
        float exitOffset = 0;  // from the portal
        float minVelocityMagnitudeForPortalExit = 0;
        float maxVelocityMagnitudeForPortalExit = 0;

        void Fields(Engine::FieldVisitor& visit);
    };

    float portalsCreateOffset = 0;  // from the wall
    std::vector<ObjectsPortalData> objectsPortalData;
    float teleportedObjectsVelocityCoefficient = 1;

    float minLevelTargetVelocityMagnitude = 0;  // of a figure that comes out
    float maxLevelTargetVelocityMagnitude = 0;
    float levelTargetExitOffset = 0;
    float delayForNextTeleportation = 0;  // seconds for which an object that came out is left alone

    // Nothing, after a line in the log, for a kind without an entry.
    const ObjectsPortalData* FindObjectsPortalData(const PhysicalLevelObjectData& data) const;

    void Fields(Engine::FieldVisitor& visit) override;
};

}  // namespace Trazzle
