#pragma once

#include "engine/base/Event.h"
#include "engine/base/Math.h"

namespace Trazzle {

class LaserLevelObject;
class PortalObject;

// The beam of a laser.
// PROVISIONAL: there are no beams yet.
class LaserVisualSpreadComponent {
public:
    // It meets a portal: its direction, and where.
    static inline Engine::Event<PortalObject&, Engine::Vector2, Engine::Vector3, LaserLevelObject&>
        OnShouldTeleportLaser;
};

}  // namespace Trazzle
