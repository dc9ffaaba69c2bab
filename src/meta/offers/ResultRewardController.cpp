#include "meta/offers/ResultRewardController.h"

#include "game/Feature.h"

namespace Trazzle {

static const Feature<ResultRewardController> levelBonus(40, [](const FeatureServices& services) {
    return std::make_shared<ResultRewardController>(services.abTests, services.levelEnvironment);
});

}  // namespace Trazzle
