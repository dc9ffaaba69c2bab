#pragma once

#include <string>
#include <vector>

#include "engine/base/Contains.h"
#include "engine/storage/SettingsAsset.h"
#include "levels/repository/PhysicalLevelObjectData.h"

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

    float portalsCreateOffset = 0;         // from the wall
    float minPortalWidthForCollision = 0;  // no portal opens on a shorter edge
    float laserPortalExitOffset = 0;       // of a beam
    std::vector<ObjectsPortalData> objectsPortalData;
    float teleportedObjectsVelocityCoefficient = 1;

    float minLevelTargetVelocityMagnitude = 0;  // of a figure that comes out
    float maxLevelTargetVelocityMagnitude = 0;
    float levelTargetExitOffset = 0;
    float delayForNextTeleportation = 0;  // seconds for which an object that came out is left alone

    std::vector<std::string> allowedTeleportLimbs;  // by their bones

    // Nothing, after a line in the log, for a kind without an entry; the next ones then answer no, or 0.
    const ObjectsPortalData* FindObjectsPortalData(const PhysicalLevelObjectData& data) const;
    bool AllowTeleport(const PhysicalLevelObjectData& data) const { return DataOf(data).allowTeleport; }
    float FindExitOffset(const PhysicalLevelObjectData& data) const { return DataOf(data).exitOffset; }
    float MinVelocityMagnitudeForPortalExit(const PhysicalLevelObjectData& data) const {
        return DataOf(data).minVelocityMagnitudeForPortalExit;
    }
    float MaxVelocityMagnitudeForPortalExit(const PhysicalLevelObjectData& data) const {
        return DataOf(data).maxVelocityMagnitudeForPortalExit;
    }
    bool AllowTeleportLimb(const std::string& boneName) const {
        return Engine::Contains(allowedTeleportLimbs, boneName);
    }

    void Fields(Engine::FieldVisitor& visit) override;

private:
    ObjectsPortalData DataOf(const PhysicalLevelObjectData& data) const {
        const ObjectsPortalData* found = FindObjectsPortalData(data);
        return found ? *found : ObjectsPortalData();
    }
};

}  // namespace Trazzle
