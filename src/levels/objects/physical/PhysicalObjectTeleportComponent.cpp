#include "levels/objects/physical/PhysicalObjectTeleportComponent.h"

#include <algorithm>

#include "app/content/IngameData.h"
#include "levels/objects/hazards/PortalObject.h"
#include "levels/objects/hazards/PortalsSettings.h"
#include "levels/objects/physical/PhysicalLevelObject.h"

namespace Trazzle {

void PhysicalObjectTeleportComponent::Enable() {
    sourceLevelObject->OnShouldTeleport.Add(this, &PhysicalObjectTeleportComponent::SourceLevelObject_OnShouldTeleport);
}

void PhysicalObjectTeleportComponent::Disable() {
    sourceLevelObject->OnShouldTeleport.Remove(this,
                                               &PhysicalObjectTeleportComponent::SourceLevelObject_OnShouldTeleport);
}

void PhysicalObjectTeleportComponent::SourceLevelObject_OnShouldTeleport(PortalObject&, PortalObject& exitPortal) {
    if (!rigidbody2D) return;
    static const PortalsSettings::ObjectsPortalData nothing;
    const PortalsSettings& settings = *IngameData::Settings().portalsSettings;
    const auto* found = settings.FindObjectsPortalData(*sourceLevelObject->PhysicalData());
    const PortalsSettings::ObjectsPortalData& data = found ? *found : nothing;
    const float speed = sourceLevelObject->PreviousFrameRigidbody2D()->Velocity().Length() *
                        settings.teleportedObjectsVelocityCoefficient;
    const Engine::Vector2 way = exitPortal.Owner().Up().XY();
    rigidbody2D->SetVelocity(way * std::min(std::max(speed, data.minVelocityMagnitudeForPortalExit),
                                            data.maxVelocityMagnitudeForPortalExit));
    rigidbody2D->SetPosition(exitPortal.Owner().Position().XY() + way * data.exitOffset);
}

}  // namespace Trazzle
