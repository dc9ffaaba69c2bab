#pragma once

#include <string_view>

#include "engine/base/Math.h"

namespace Trazzle {

class LevelTarget;

struct LevelTargetLimbsUtil {
    // Where the first limb is whose bone has the text in its name; any limb has an empty one. The default without such
    // a limb.
    static Engine::Vector3 FindLimbPosition(const LevelTarget& levelTarget, std::string_view limbName,
                                            Engine::Vector3 defaultValue);
};

}  // namespace Trazzle
