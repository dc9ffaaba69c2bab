#pragma once

#include "engine/base/Enum.h"

namespace Trazzle {

// The colour of a shooter, of what it fires, and of the enemies it may capture.
enum class ShooterColorType { None = 0, Red = 1, Blue = 2, Green = 3, Default = 4 };
ENUM_NAMES(ShooterColorType, None, Red, Blue, Green, Default)

}  // namespace Trazzle
