#pragma once

#include <vector>

#include "game/ILevelController.h"
#include "game/player/CurrencyType.h"
#include "game/types/LevelTargetType.h"

namespace Trazzle {

class CurrencyLevelObject;
class ICoinCollector;
class PhysicalLevelObject;

// What a level pays: for kills, for coins and other finds, and for its end. Finds are taken back when the attempt does
// not count.
class LevelCurrencyCollectController final : public Engine::Tracked,
                                             public ILevelController,
                                             public IInitialStateReturn {
public:
    void Initialize() override;
    void ReturnToInitialState() override { RemoveLeveCollectedCurrency(); }
    void RemoveLeveCollectedCurrency();
    // What the end of the loaded level adds when it was won.
    static void PayForCompletion();

private:
    void TargetController_OnTargetHitted(LevelTargetType type);
    void CoinCollectComponent_OnShouldCollectCoin(CurrencyLevelObject* coin, ICoinCollector* collector);
    void RewardCollectComponent_OnRewardDropped(PhysicalLevelObject* from, CurrencyType type, float amount);
    void Level_OnLevelStateChanged(LevelState state);
    void LevelStateObserver_OnLevelStateChanged(LevelResult result);
    void Collect(CurrencyType type, float amount);

    std::vector<std::pair<CurrencyType, float>> earnedCurrencyValues;  // finds, in their order
};

}  // namespace Trazzle
