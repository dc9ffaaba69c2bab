#pragma once

#include "engine/physics/Rigidbody.h"
#include "levels/objects/base/LevelObject.h"

namespace Trazzle {

// A level object that physics moves.
// PROVISIONAL: it has a body, and nothing happens to it.
class PhysicalLevelObject : public LevelObject {
public:
    Engine::Rigidbody* Rigidbody2D() const { return Get<Engine::Rigidbody>(); }
};

}  // namespace Trazzle
