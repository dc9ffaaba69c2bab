#pragma once

#include "engine/base/Event.h"

namespace Engine {
class Rigidbody;
}

namespace Trazzle {

class LevelObject;

// The beam of the gravity gun.
// PROVISIONAL: nothing is pulled yet.
struct ProjectilePullThrowComponent {
    static inline Engine::Event<LevelObject*, Engine::Rigidbody*> OnObjectPull;
    static inline Engine::Event<LevelObject*> OnObjectReleased;
};

}  // namespace Trazzle
