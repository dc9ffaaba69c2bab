#pragma once

#include "engine/scene/Component.h"

namespace Trazzle {

// Anything that a level's record places.
// PROVISIONAL: it stands where it is put.
class LevelObject : public Engine::Component {};

}  // namespace Trazzle
