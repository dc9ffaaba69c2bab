#pragma once

#include "levels/objects/walls/Rope.h"

namespace Trazzle {

// One concern of a rope. They talk through events that name the rope.
class RopeComponent : public LevelObjectComponent {
public:
    // May come again before the component is disabled.
    virtual void Initialize(Rope& owner) { rope = &owner; }

protected:
    Rope* rope = nullptr;
};

}  // namespace Trazzle
