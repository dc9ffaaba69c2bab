#pragma once

#include "engine/base/Enum.h"

namespace Trazzle {

// In order of rank. Everybody begins in the first one.
enum class LeagueType { None = 0, Wooden = 1, Bronze = 2, Silver = 3, Gold = 4 };
ENUM_NAMES(LeagueType, None, Wooden, Bronze, Silver, Gold)

}  // namespace Trazzle
