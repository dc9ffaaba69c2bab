#pragma once

#include "levels/objects/physical/PhysicalLevelObjectComponent.h"

namespace Trazzle {

class PortalObject;

// Carries the object from one portal to the other. It leaves straight out of that one, however it went in.
class PhysicalObjectTeleportComponent final : public PhysicalLevelObjectComponent {
public:
    void Enable() override;

private:
    void SourceLevelObject_OnShouldTeleport(PortalObject& enteredPortal, PortalObject& exitPortal);
};

}  // namespace Trazzle
