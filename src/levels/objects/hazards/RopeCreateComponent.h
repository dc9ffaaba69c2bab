#pragma once

#include "engine/base/Event.h"
#include "engine/base/Math.h"

namespace Engine {
class Rigidbody;
}

namespace Trazzle {

class LevelObject;

// Builds a rope between two objects.
// PROVISIONAL: there are no ropes yet.
struct RopeCreateComponent {
    // The object, the body of the rope that shall hold it, and where, in the object's space.
    static inline Engine::Event<LevelObject*, Engine::Rigidbody*, Engine::Vector3> OnShouldConnectLevelObject;
};

}  // namespace Trazzle
