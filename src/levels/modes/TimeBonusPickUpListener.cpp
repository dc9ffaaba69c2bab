#include "levels/modes/TimeBonusPickUpListener.h"

#include "core/store/CustomDebug.h"
#include "game/IngameData.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "game/player/PlayerStatisticService.h"
#include "levels/modes/LevelBirdHuntSettings.h"
#include "levels/progress/LevelProgressObserver.h"

namespace Trazzle {

void TimeBonusPickUpListener::Initialize() {
    listening.To(EnemyBonusDropComponent::OnBonusDrop, this, &TimeBonusPickUpListener::HandleBonusDrop);
}

void TimeBonusPickUpListener::HandleBonusDrop(const EnemyBonusDropComponent::DropInfo& info) {
    const float value = IngameData::Settings().levelBirdHuntSettings->FindRewardValue(info.type);
    const auto add = [this, value](CurrencyType type) {
        playerStatistic.CurrencyData().AddCurrency(type, value);
        LevelProgressObserver::TriggerCurrencyCollect(type, value);  // for the result
    };
    switch (info.type) {
        case EnemyBonusType::Dummy:
            return;
        case EnemyBonusType::Time:
            return OnTimeBonusPickedUp.Raise(value);
        case EnemyBonusType::SoftCurrency:
            return add(CurrencyType::Simple);
        case EnemyBonusType::HardCurrency:
            return add(CurrencyType::Premium);
        case EnemyBonusType::MansionHammer:
            return add(CurrencyType::MansionHammers);
        default:
            Modules::General::CustomDebug::LogFormat("No bonus level logic pick up for type {0}", info.type);
    }
}

}  // namespace Trazzle
