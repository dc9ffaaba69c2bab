/*
 * Finds a limb of a target by a piece of its root bone's name and gives the position of the limb's
 * owner, or else the caller's default.
 */
#include "levels/targets/components/LevelTargetLimbsUtil.h"

#include <algorithm>

#include "levels/objects/base/LevelTarget.h"

namespace Trazzle {

Engine::Vector3 LevelTargetLimbsUtil::FindLimbPosition(const LevelTarget& levelTarget, std::string_view limbName,
                                                       Engine::Vector3 defaultValue) {
    const auto hasName = [limbName](const Engine::Ref<LevelTargetLimb>& limb) {
        // Null entries in the list are passed over.
        return limb && limb->RootBoneName().find(limbName) != std::string::npos;
    };
    const auto found = std::ranges::find_if(levelTarget.Limbs(), hasName);
    return found == levelTarget.Limbs().end() ? defaultValue : (*found)->Owner().Position();
}

}  // namespace Trazzle
