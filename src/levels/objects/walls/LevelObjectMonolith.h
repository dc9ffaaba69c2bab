#pragma once

#include "levels/objects/base/LevelObject.h"

namespace Trazzle {

// A wall.
// PROVISIONAL: it has no outline.
class LevelObjectMonolith : public LevelObject {};

}  // namespace Trazzle
