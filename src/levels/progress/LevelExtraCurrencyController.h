#pragma once

#include "engine/base/OrderedMap.h"
#include "game/ILevelController.h"
#include "game/player/CurrencyType.h"

namespace Trazzle {

class IPlayerStatisticService;

// What the player gets by other ways while a level runs.
class LevelExtraCurrencyController final : public Engine::Tracked, public ILevelController, public IInitialStateReturn {
public:
    explicit LevelExtraCurrencyController(IPlayerStatisticService& playerStatistic)
        : playerStatistic(playerStatistic) {}

    void Initialize() override;
    void ReturnToInitialState() override { ResetCurrencyValues(); }

private:
    void HandleCurrencyAdded(CurrencyType type, float value);
    void ResetCurrencyValues();

    IPlayerStatisticService& playerStatistic;
    Engine::OrderedMap<CurrencyType, float> earnedCurrencyValues;
};

}  // namespace Trazzle
