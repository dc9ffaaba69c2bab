#pragma once

#include "levels/objects/base/LevelObject.h"

namespace Trazzle {

// Acid.
// PROVISIONAL: it does not burn yet.
class LiquidLevelObject : public LevelObject {};

}  // namespace Trazzle
