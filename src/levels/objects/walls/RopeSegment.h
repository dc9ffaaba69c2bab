#pragma once

#include "engine/scene/Component.h"

namespace Trazzle {

// One link of a rope.
// PROVISIONAL: it hangs on nothing.
class RopeSegment final : public Engine::Component {};

}  // namespace Trazzle
