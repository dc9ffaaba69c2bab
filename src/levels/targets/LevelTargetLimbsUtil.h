#pragma once

#include "levels/targets/LevelTarget.h"

namespace Trazzle {

struct LevelTargetLimbsUtil {
    // Of the first limb whose bone has the text in its name; the default when there is none.
    static Engine::Vector3 FindLimbPosition(const LevelTarget& levelTarget, std::string_view limbName,
                                            Engine::Vector3 defaultValue) {
        for (const Engine::Ref<LevelTargetLimb>& limb : levelTarget.Limbs()) {
            if (limb && limb->RootBoneName().find(limbName) != std::string::npos) return limb->Owner().Position();
        }
        return defaultValue;
    }
};

}  // namespace Trazzle
