#pragma once

#include "engine/scene/Node.h"

namespace Trazzle {

struct GroundDecor {
    // Pictures of what grows on the ground of the running level, and of what lies in it: where nothing stands, hangs or
    // ends. A level always gets the same.
    static Engine::Node* Create(Engine::Node& parent);
};

}  // namespace Trazzle
