#include "levels/modes/TimeBonusPickUpListener.h"

#include "core/store/CustomDebug.h"
#include "game/IngameData.h"
#include "game/player/PlayerCurrencyData.h"
#include "game/player/PlayerStatisticService.h"
#include "levels/modes/LevelBirdHuntSettings.h"

namespace Trazzle {

void TimeBonusPickUpListener::Initialize() {
    listening.To(EnemyBonusDropComponent::OnBonusDrop, this, &TimeBonusPickUpListener::HandleBonusDrop);
}

void TimeBonusPickUpListener::HandleBonusDrop(const EnemyBonusDropComponent::DropInfo& info) {
    const float value = IngameData::Settings().levelBirdHuntSettings->FindRewardValue(info.type);
    PlayerCurrencyData& balance = playerStatistic.CurrencyData();
    switch (info.type) {
        case EnemyBonusType::Dummy:
            return;
        case EnemyBonusType::Time:
            return OnTimeBonusPickedUp.Raise(value);
        case EnemyBonusType::SoftCurrency:
            return balance.AddCurrency(CurrencyType::Simple, value);
        case EnemyBonusType::HardCurrency:
            return balance.AddCurrency(CurrencyType::Premium, value);
        case EnemyBonusType::MansionHammer:
            return balance.AddCurrency(CurrencyType::MansionHammers, value);
        default:
            Modules::General::CustomDebug::LogFormat("No bonus level logic pick up for type {0}", info.type);
    }
}

}  // namespace Trazzle
