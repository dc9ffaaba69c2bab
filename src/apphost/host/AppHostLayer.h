#pragma once

#include <cstdint>

#include "engine/base/Enum.h"

namespace Modules::Vantor {

// What stands higher starts earlier and ends later. Any other number has its place, too.
enum class AppHostLayer : int32_t {
    Application = 0,
    PreApplication = 10,
    PostInternal = 90,
    Internal = 100,
    Default = 0
};
ENUM_NAMES(AppHostLayer, Application, PreApplication, PostInternal, Internal)

}  // namespace Modules::Vantor
