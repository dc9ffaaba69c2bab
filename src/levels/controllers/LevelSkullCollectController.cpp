#include "levels/controllers/LevelSkullCollectController.h"

#include "game/EventInterfaces.h"
#include "game/LevelEvents.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "levels/progress/LevelProgress.h"
#include "levels/progress/LevelProgressObserver.h"

namespace Trazzle {

void LevelSkullCollectController::Initialize() {
    earned = 0;
    listening.To(LevelEvents::OnLevelStateChanged, this, &LevelSkullCollectController::HandleLevelState);
    listening.To(LevelProgressObserver::OnLevelStateChanged, this, &LevelSkullCollectController::HandleLevelResult);
    listening.To(LevelProgressObserver::OnKillEnemy, this, &LevelSkullCollectController::HandleKillEnemy);
}

void LevelSkullCollectController::HandleKillEnemy(LevelTarget*) {
    if (!ICurrencyEvent::Of(CurrencyType::Skulls).IsCollected()) return;
    ++earned;
    LevelProgressObserver::TriggerCurrencyCollect(CurrencyType::Skulls, 1);
}

void LevelSkullCollectController::HandleLevelState(LevelState state) {
    if (state != LevelState::EndPlaying) return;
    const LevelProgress& progress = *Progress();
    if (LevelResultExtension::IsSkipped(progress.LevelResultState())) RemoveLeveCollectedCurrency();
}

void LevelSkullCollectController::HandleLevelResult(LevelResult result) {
    if (result == LevelResult::Reload) RemoveLeveCollectedCurrency();
}

void LevelSkullCollectController::RemoveLeveCollectedCurrency() {
    LevelProgressObserver::TriggerRemoveCollectedCurrency(CurrencyType::Skulls, std::exchange(earned, 0.0f));
}

}  // namespace Trazzle
