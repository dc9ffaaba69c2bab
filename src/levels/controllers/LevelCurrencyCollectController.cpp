#include "levels/controllers/LevelCurrencyCollectController.h"

#include "core/store/CustomDebug.h"
#include "game/EventInterfaces.h"
#include "game/ILevelControllerService.h"
#include "game/IngameData.h"
#include "game/LevelEvents.h"
#include "game/Shortcuts.h"
#include "game/content/AbTestData.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "levels/objects/base/PerfectsManager.h"
#include "levels/objects/pickups/CoinComponents.h"
#include "levels/objects/pickups/RewardCollectComponent.h"
#include "levels/progress/LevelContext.h"
#include "levels/progress/LevelProgress.h"
#include "levels/progress/LevelProgressObserver.h"
#include "levels/targets/LevelTargetController.h"

namespace Trazzle {

using Self = LevelCurrencyCollectController;

void Self::Initialize() {
    earnedCurrencyValues.clear();
    listening.To(Controllers().Target().OnTargetHitted, this, &Self::TargetController_OnTargetHitted);
    listening.To(CoinCollectComponent::OnShouldCollectCoin, this, &Self::CoinCollectComponent_OnShouldCollectCoin);
    listening.To(RewardCollectComponent::OnRewardDropped, this, &Self::RewardCollectComponent_OnRewardDropped);
    listening.To(LevelEvents::OnLevelStateChanged, this, &Self::Level_OnLevelStateChanged);
    listening.To(LevelProgressObserver::OnLevelStateChanged, this, &Self::LevelStateObserver_OnLevelStateChanged);
}

void Self::TargetController_OnTargetHitted(LevelTargetType type) {
    if (type == LevelTargetType::Enemy)
        LevelProgressObserver::TriggerCurrencyCollect(CurrencyType::Simple,
                                                      IngameData::Settings().currencySettings->killEnemyReward);
}

void Self::CoinCollectComponent_OnShouldCollectCoin(CurrencyLevelObject* coin, ICoinCollector*) {
    CurrencyType type = coin->CurrencyType();
    if (type == CurrencyType::None) {
        Modules::General::CustomDebug::LogFormat(
            "Trying to collect currency type = {0} that is not allow. Collecting Simple type", type);
        type = CurrencyType::Simple;
    }
    Collect(type, coin->CurrencyCount());
}

void Self::RewardCollectComponent_OnRewardDropped(PhysicalLevelObject*, CurrencyType type, float amount) {
    Collect(type, amount);
}

void Self::Collect(CurrencyType type, float amount) {
    earnedCurrencyValues.emplace_back(type, amount);
    LevelProgressObserver::TriggerCurrencyCollect(type, amount);
}

void Self::Level_OnLevelStateChanged(LevelState state) {
    if (state != LevelState::EndPlaying) return;
    const LevelResult result = Progress()->LevelResultState();
    if (LevelResultExtension::IsCompleted(result)) PayForCompletion();
    if (LevelResultExtension::IsSkipped(result)) RemoveLeveCollectedCurrency();
}

void Self::PayForCompletion() {
    const LevelContext& context = *Context();
    if (context.IsBossLevel()) {
        LevelProgressObserver::TriggerCurrencyCollect(CurrencyType::Premium,
                                                      RemoteValues().premiumCurrencyPerBossLevelComplete);
    } else {
        const float reward = IngameData::Settings().currencySettings->levelCompleteReward;
        LevelProgressObserver::TriggerCurrencyCollect(CurrencyType::Simple, reward);
        // A bonus level pays everything at once, and nothing of it again at its end.
        if (context.IsBonusLevel()) Currencies().AddCurrency(CurrencyType::Simple, reward);
    }
    const ICurrencyEvent& season = ICurrencyEvent::Of(CurrencyType::SeasonEventPoints);
    if (season.IsCollected() && !context.IsBonusLevel() && !context.IsBossLevel() && context.IsEndOfLevel())
        LevelProgressObserver::TriggerCurrencyCollect(CurrencyType::SeasonEventPoints, season.PerLevelEnd());
}

void Self::LevelStateObserver_OnLevelStateChanged(LevelResult result) {
    if (result == LevelResult::Reload) RemoveLeveCollectedCurrency();
}

void Self::RemoveLeveCollectedCurrency() {
    for (const auto& [type, amount] : std::exchange(earnedCurrencyValues, {}))
        LevelProgressObserver::TriggerRemoveCollectedCurrency(type, amount);
}

}  // namespace Trazzle
