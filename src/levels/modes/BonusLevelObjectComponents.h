#pragma once

#include "levels/objects/physical/PhysicalLevelObjectComponent.h"

namespace Trazzle {

enum class BonusLevelObjectState { None = 0, Inactive = 1, Thrown = 2, Deceleration = 3, Stopped = 4, Unstopped = 5 };
ENUM_NAMES(BonusLevelObjectState, None, Inactive, Thrown, Deceleration, Stopped, Unstopped)

// Throws an object of a bonus level.
// PROVISIONAL: nothing is thrown yet.
class BonusLevelBehaviourComponent final : public PhysicalLevelObjectComponent {
public:
    static inline Engine::Event<PhysicalLevelObject*, BonusLevelObjectState> OnStateChanged;

    void Enable() override {}
    void Disable() override {}
};

// How such an object moves while it flies.
// PROVISIONAL: it does not.
class BonusLevelAnimationComponent final : public PhysicalLevelObjectComponent {
public:
    void Enable() override {}
    void Disable() override {}
};

}  // namespace Trazzle
