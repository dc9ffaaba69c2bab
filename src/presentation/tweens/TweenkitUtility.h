#pragma once

#include <vector>

#include "engine/animation/Tweens.h"
#include "engine/physics/Rigidbody.h"

namespace Trazzle {

// Tweens for bodies.
struct TweenkitUtility {
    // Carries a body along a path, with the physics. The caller adds ease, delay, callbacks and id.
    static Engine::Tween DOPath(Engine::Rigidbody& target, std::vector<Engine::Vector2> path2D, float duration,
                                Engine::PathType pathType = Engine::PathType::Linear, int resolution = 10);
    static Engine::Tween DOPath(Engine::Rigidbody& target, const std::vector<Engine::Vector3>& path, float duration,
                                Engine::PathType pathType = Engine::PathType::Linear, int resolution = 10);
};

}  // namespace Trazzle
