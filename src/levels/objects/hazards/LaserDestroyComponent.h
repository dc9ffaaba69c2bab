#pragma once

#include "levels/objects/physical/PhysicalLevelObjectComponent.h"

namespace Trazzle {

// Lets an object burn in a laser.
// PROVISIONAL: it does not burn yet.
class LaserDestroyComponent final : public PhysicalLevelObjectComponent {
public:
    static inline Engine::Event<PhysicalLevelObject*> OnStartDestroy;

    void Enable() override {}
    void Disable() override {}
};

}  // namespace Trazzle
