#pragma once

#include <vector>

#include "engine/base/Math.h"

namespace Trazzle {

// Finds room in the running level for what is written or shown over it. Above all it spares the figures, then what else
// stands around, then the edges of walls; the middle of a wall is as good as the sky.
struct FreePlace {
    // The middle of a thing of this size, at one of the given places, and best not where others are shown. Of equal
    // ones the first.
    static Engine::Vector2 Find(const std::vector<Engine::Vector2>& places, Engine::Vector2 size,
                                const std::vector<Engine::Rect>& taken = {});
    // Where anything stands, hangs or ends.
    static std::vector<Engine::Rect> Taken();
};

}  // namespace Trazzle
