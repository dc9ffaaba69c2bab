#include "levels/progress/LevelExtraCurrencyController.h"

#include "game/player/PlayerCurrencyData.h"
#include "game/player/PlayerStatisticService.h"
#include "levels/progress/LevelProgressObserver.h"

namespace Trazzle {

void LevelExtraCurrencyController::Initialize() {
    ResetCurrencyValues();
    listening.To(playerStatistic.CurrencyData().OnCurrencyAdded, this,
                 &LevelExtraCurrencyController::HandleCurrencyAdded);
}

void LevelExtraCurrencyController::ResetCurrencyValues() {
    for (const CurrencyType type : PlayerCurrencyData::PlayerTypes) {
        earnedCurrencyValues.Set(type, 0);
        LevelProgressObserver::TriggerSetAdditionalEarnedCurrency(type, 0);
    }
}

// What is spent counts, too, and is told with the next gain.
void LevelExtraCurrencyController::HandleCurrencyAdded(CurrencyType type, float value) {
    float* total = earnedCurrencyValues.Find(type);
    if (!total) return;
    *total += value;
    if (value >= 0) LevelProgressObserver::TriggerSetAdditionalEarnedCurrency(type, *total);
}

}  // namespace Trazzle
