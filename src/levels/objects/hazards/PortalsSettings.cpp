/*
 * Looks up how an object of a given shape and size goes through portals, and hands the fields of
 * the settings to a visitor.
 */
#include "levels/objects/hazards/PortalsSettings.h"

#include "core/store/CustomDebug.h"

namespace Trazzle {

static const Engine::SettingsClass<PortalsSettings> settings("PortalsSettings");

const PortalsSettings::ObjectsPortalData* PortalsSettings::FindObjectsPortalData(
    const PhysicalLevelObjectData& data) const {
    for (const ObjectsPortalData& found : objectsPortalData) {
        // The first entry that matches both values wins, so a second one for the same pair is
        // never reached. The pointer leads into the vector and holds only while that stays
        // unchanged.
        if (found.shapeType == data.shapeType && found.sizeType == data.sizeType) return &found;
    }
    Modules::General::CustomDebug::LogFormat("No portal data found for object {0} in {1}", data.Name(), Name());
    return nullptr;
}

void PortalsSettings::ObjectsPortalData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(shapeType, sizeType, allowTeleport, exitOffset, minVelocityMagnitudeForPortalExit,
           maxVelocityMagnitudeForPortalExit);
}

void PortalsSettings::Fields(Engine::FieldVisitor& visit) {
    FIELDS(portalsCreateOffset, minPortalWidthForCollision, laserPortalExitOffset, objectsPortalData,
           teleportedObjectsVelocityCoefficient, minLevelTargetVelocityMagnitude, maxLevelTargetVelocityMagnitude,
           levelTargetExitOffset, delayForNextTeleportation, allowedTeleportLimbs);
}

}  // namespace Trazzle
