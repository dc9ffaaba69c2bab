#include "levels/objects/hazards/PortalsSettings.h"

#include "core/store/CustomDebug.h"

namespace Trazzle {

static const Engine::SettingsClass<PortalsSettings> settings("PortalsSettings");

const PortalsSettings::ObjectsPortalData* PortalsSettings::FindObjectsPortalData(
    const PhysicalLevelObjectData& data) const {
    for (const ObjectsPortalData& found : objectsPortalData) {
        if (found.shapeType == data.shapeType && found.sizeType == data.sizeType) return &found;
    }
    Modules::General::CustomDebug::LogFormat("No portal data found for object {0} in {1}", data.Name(), Name());
    return nullptr;
}

void PortalsSettings::ObjectsPortalData::Fields(Engine::FieldVisitor& visit) {
    visit("shapeType", shapeType);
    visit("sizeType", sizeType);
    visit("allowTeleport", allowTeleport);
    visit("exitOffset", exitOffset);
    visit("minVelocityMagnitudeForPortalExit", minVelocityMagnitudeForPortalExit);
    visit("maxVelocityMagnitudeForPortalExit", maxVelocityMagnitudeForPortalExit);
}

void PortalsSettings::Fields(Engine::FieldVisitor& visit) {
    visit("portalsCreateOffset", portalsCreateOffset);
    visit("minPortalWidthForCollision", minPortalWidthForCollision);
    visit("laserPortalExitOffset", laserPortalExitOffset);
    visit("objectsPortalData", objectsPortalData);
    visit("teleportedObjectsVelocityCoefficient", teleportedObjectsVelocityCoefficient);
    visit("minLevelTargetVelocityMagnitude", minLevelTargetVelocityMagnitude);
    visit("maxLevelTargetVelocityMagnitude", maxLevelTargetVelocityMagnitude);
    visit("levelTargetExitOffset", levelTargetExitOffset);
    visit("delayForNextTeleportation", delayForNextTeleportation);
    visit("allowedTeleportLimbs", allowedTeleportLimbs);
}

}  // namespace Trazzle
