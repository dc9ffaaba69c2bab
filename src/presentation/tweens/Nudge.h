#pragma once

#include "engine/scene/Node.h"

namespace Trazzle {

// Swells for a moment: it has the answer to a press that can do nothing yet.
void Nudge(Engine::Node& answer);

}  // namespace Trazzle
