#include "uikit/roulette/RouletteData.h"

namespace Modules::UiKit {

static const Engine::SettingsClass<RouletteData> settings("RouletteData");

void RouletteData::Fields(Engine::FieldVisitor& visit) {
    WheelSectors::Fields(visit);
    FIELDS(rotateDuration, spinCurve);
}

const std::shared_ptr<RouletteRewardContainer>& RouletteData::GetRandomSpinReward(const RouletteRewards& data) {
    int total = 0;
    for (const auto& container : data) total += container->weight;
    int left = randomizer.Range(0, total + 1);
    for (const auto& container : data) {
        if (left <= container->weight) return container;
        left -= container->weight;
    }
    throw std::logic_error("Randomized reward is NULL in " + Name());
}

}  // namespace Modules::UiKit
