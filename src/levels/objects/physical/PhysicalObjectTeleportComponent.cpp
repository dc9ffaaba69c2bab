#include "levels/objects/physical/PhysicalObjectTeleportComponent.h"

#include <algorithm>

#include "game/IngameData.h"
#include "levels/objects/hazards/PortalController.h"
#include "levels/objects/hazards/PortalsSettings.h"
#include "levels/objects/physical/PhysicalLevelObject.h"

namespace Trazzle {

void PhysicalObjectTeleportComponent::Enable() {
    listening.To(sourceLevelObject->OnShouldTeleport, this,
                 &PhysicalObjectTeleportComponent::SourceLevelObject_OnShouldTeleport);
}

void PhysicalObjectTeleportComponent::SourceLevelObject_OnShouldTeleport(PortalObject&, PortalObject& exitPortal) {
    if (!rigidbody2D) return;
    const PortalsSettings& settings = *IngameData::Settings().portalsSettings;
    const PhysicalLevelObjectData& kind = *sourceLevelObject->PhysicalData();
    const float speed = sourceLevelObject->PreviousFrameRigidbody2D()->Velocity().Length() *
                        settings.teleportedObjectsVelocityCoefficient;
    rigidbody2D->SetVelocity(PortalController::CalculateEndDirection(exitPortal) *
                             std::min(std::max(speed, settings.MinVelocityMagnitudeForPortalExit(kind)),
                                      settings.MaxVelocityMagnitudeForPortalExit(kind)));
    rigidbody2D->SetPosition(PortalController::CalculateEndObjectPosition(exitPortal, settings.FindExitOffset(kind)));
}

}  // namespace Trazzle
