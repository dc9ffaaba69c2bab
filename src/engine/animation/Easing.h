#pragma once

#include "engine/base/Enum.h"

namespace Engine {

// How a value runs from its start to its end: In begins slowly, Out ends slowly. Back and Elastic swing beyond the end.
enum class Ease {
    Linear = 0,
    InSine = 1,
    OutSine = 2,
    InOutSine = 3,
    InQuad = 4,
    OutQuad = 5,
    InOutQuad = 6,
    InCubic = 7,
    OutCubic = 8,
    InOutCubic = 9,
    InQuart = 10,
    OutQuart = 11,
    InOutQuart = 12,
    InBack = 13,
    OutBack = 14,
    InOutBack = 15,
    InElastic = 16,
    OutElastic = 17,
    InOutElastic = 18,
    InBounce = 19,
    OutBounce = 20,
    InOutBounce = 21,
    Curve = 22,  // a curve of its own that stands beside it
};
ENUM_NAMES(Ease, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InQuart,
           OutQuart, InOutQuart, InBack, OutBack, InOutBack, InElastic, OutElastic, InOutElastic, InBounce, OutBounce,
           InOutBounce, Curve)

// Wherever nobody names another one.
constexpr Ease DefaultEase = Ease::OutQuad;

// From 0 at 0 to 1 at 1; held outside.
float Eased(Ease ease, float progress);

}  // namespace Engine
