#pragma once

#include <algorithm>
#include <cmath>
#include <vector>

#include "engine/scene/Node.h"

namespace Trazzle {

struct Vector2Extension {
    // Cuts each component towards zero to a multiple of the denominator.
    static Engine::Vector2 Snap(Engine::Vector2 v, float snapDenominator) {
        return {v.x - std::fmod(v.x, snapDenominator), v.y - std::fmod(v.y, snapDenominator)};
    }
};

struct Vector3Extension {
    static Engine::Vector3 Snap(Engine::Vector3 v, float snapDenominator) {
        return {v.x - std::fmod(v.x, snapDenominator), v.y - std::fmod(v.y, snapDenominator),
                v.z - std::fmod(v.z, snapDenominator)};
    }
};

// Parts of a list, in its order. A list that is too short gives what it has.
struct CommonExtensions {
    template <class T>
    static std::vector<T> TakeMax(const std::vector<T>& list, int count) {
        return {list.begin(), list.begin() + Within(count, list)};
    }
    template <class T>
    static std::vector<T> TakeLast(const std::vector<T>& list, int count) {
        return {list.end() - Within(count, list), list.end()};
    }
    template <class T>
    static std::vector<T> SkipLast(const std::vector<T>& list, int count) {
        return {list.begin(), list.end() - Within(count, list)};
    }

private:
    template <class T>
    static int Within(int count, const std::vector<T>& list) {
        return std::clamp(count, 0, static_cast<int>(list.size()));
    }
};

struct ScaleUtility {
    static constexpr float MinimalScaleMultiplier = 0.001f;
    static constexpr Engine::Vector3 MinimalScale{0.001f, 0.001f, 0.001f};

    // Nothing shrinks to zero or turns over. A missing node is ignored.
    static void ChangeClampedScale(const Engine::Ref<Engine::Node>& node, Engine::Vector3 scale) {
        if (!node) return;
        node->SetLocalScale(
            {std::max(scale.x, MinimalScale.x), std::max(scale.y, MinimalScale.y), std::max(scale.z, MinimalScale.z)});
    }
};

}  // namespace Trazzle
