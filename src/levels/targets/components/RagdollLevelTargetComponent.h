#pragma once

#include "levels/targets/LevelTarget.h"

namespace Trazzle {

// Lets a target fall.
// PROVISIONAL: only the event stands here.
class RagdollLevelTargetComponent {
public:
    // The bodies are there.
    static inline Engine::Event<LevelTarget*> OnRagdollApplied;
};

}  // namespace Trazzle
