#pragma once

#include <vector>

#include "app/records/CurrencyType.h"
#include "levels/controllers/ILevelController.h"
#include "levels/targets/LevelTargetType.h"

namespace Trazzle {

// What a level pays: for kills, for coins and other finds, and for its end. Finds are taken back when the attempt does
// not count.
// PROVISIONAL: there are no finds yet.
class LevelCurrencyCollectController final : public Engine::Tracked,
                                             public ILevelController,
                                             public IInitialStateReturn {
public:
    void Initialize() override;
    void Deinitialize() override;
    void ReturnToInitialState() override { RemoveLeveCollectedCurrency(); }
    void RemoveLeveCollectedCurrency();

private:
    void TargetController_OnTargetHitted(LevelTargetType type);
    void Level_OnLevelStateChanged(LevelState state);
    void LevelStateObserver_OnLevelStateChanged(LevelResult result);
    void Collect(CurrencyType type, float amount);
    static void PayForCompletion();

    std::vector<std::pair<CurrencyType, float>> earnedCurrencyValues;  // finds, in their order
};

}  // namespace Trazzle
