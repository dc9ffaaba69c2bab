#pragma once

#include <utility>
#include <vector>

#include "engine/base/Guid.h"
#include "levels/objects/base/LevelObjectInterfaces.h"
#include "levels/objects/hazards/PortalObject.h"

namespace Trazzle {

class LaserLevelObject;

// Keeps the two doors of a portal gun: opens them in turn, and carries through one what moves into the other.
class PortalController final : public Engine::Listener {
public:
    using Vector2 = Engine::Vector2;
    using Vector3 = Engine::Vector3;

    // Of the portal that opens next; a new controller begins anew.
    static inline PortalObject::Type createType = PortalObject::Type::First;
    static inline Engine::Event<PortalObject::Type> OnTypeChanged;
    // The beam goes on from there, that way.
    static inline Engine::Event<LaserLevelObject&, Vector3, Vector2> OnAllowTeleportRay;

    PortalController();

    void Initialize();
    // Closes both.
    void Deinitialize();

    // On the edge of a wall between the two borders. It takes the place of the older one of its type, shrinks to a
    // short edge, and never hangs over an end.
    void CreateNewPortal(Vector3 portalPosition, Vector3 leftBorderPosition, Vector3 rightBorderPosition);
    void RemovePortal(PortalObject& portal);
    void ChangeCreatedType();
    bool TryTeleportObject(PortalObject& enteredPortal, ITeleportable& teleportable);

    const std::vector<Engine::Ref<PortalObject>>& Portals() const { return portals; }

    // Straight out of the exit, however it went in.
    static Vector2 CalculateEndObjectPosition(const PortalObject& exitPortal, float offset);
    static Vector2 CalculateEndDirection(const PortalObject& exitPortal);

private:
    // What touches a portal that leads nowhere yet.
    struct Waiting {
        Engine::Ref<ITeleportable> teleportable;
        Engine::Ref<PortalObject> enteredPortal;
    };

    void HidePortal(PortalObject& portal);
    PortalObject* FindExitPortal(const PortalObject& enteredPortal) const;
    static void FitToEdge(PortalObject& portal, Vector3 position, Vector3 left, Vector3 right);
    void TeleportWaiting();

    void Portal_OnPortalEnter(PortalObject& portal, ITeleportable& teleportable);
    void Portal_OnPortalExit(PortalObject& portal, ITeleportable& teleportable);
    void Laser_OnShouldTeleportLaser(PortalObject& portal, Vector2 direction, Vector3 hitPoint,
                                     LaserLevelObject& laser);

    std::vector<Engine::Ref<PortalObject>> portals;  // the older one first
    std::vector<Waiting> readyToTeleport;
    PortalObject::Type firstType = PortalObject::Type::First;
    PortalObject::Type secondType = PortalObject::Type::Second;
    Engine::Guid portalIdleSoundGuid;
};

}  // namespace Trazzle
