#pragma once

#include "engine/scene/Component.h"

namespace Trazzle {

// The beam of the gravity gun.
// PROVISIONAL: it is not drawn.
class GravitygunAimVfx final : public Engine::Component {
public:
    void Play() {}
    void StopDrawing() {}
    void RecalculateDistance(float) {}
};

}  // namespace Trazzle
