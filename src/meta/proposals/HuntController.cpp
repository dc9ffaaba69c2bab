#include "meta/proposals/HuntController.h"

#include "game/Feature.h"
#include "game/modes/GameModeExtension.h"

namespace Trazzle {

static const Feature<HuntController> hunt(80, [](const FeatureServices& services) {
    return std::make_shared<HuntController>(services.abTests, services.levelEnvironment);
});

bool HuntController::IsAvailable(GameMode mode) const {
    constexpr int firstAfter = 11;  // levels
    return mode == GameMode::Draw && GameModeExtension::GetFinishedLevels(mode) >= firstAfter &&
           ModesRewardController::IsAvailable(mode);
}

}  // namespace Trazzle
