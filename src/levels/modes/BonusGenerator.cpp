#include "levels/modes/BonusGenerator.h"

#include "engine/base/Random.h"
#include "game/IngameData.h"
#include "game/player/CurrencyType.h"
#include "levels/modes/LevelBirdHuntSettings.h"

namespace Trazzle {

// Coins in place of hammers when there is nothing to build.
static EnemyBonusType Useful(EnemyBonusType type) {
    const bool isUseless = type == EnemyBonusType::MansionHammer &&
                           !CurrencyTypeExtensions::IsAvailableForShow(CurrencyType::MansionHammers);
    return isUseless ? EnemyBonusType::SoftCurrency : type;
}

void BonusGenerator::Initialize() {
    cachedPairs.clear();
    totalWeight = 0;
    const auto& settings = IngameData::Settings().levelBirdHuntSettings;
    if (!settings) return;
    for (const LevelBirdHuntSettings::EnemyBonus& bonus : settings->enemyBonusList) {
        totalWeight += bonus.weight;
        cachedPairs.push_back({totalWeight, Useful(bonus.enemyBonusType)});
    }
}

EnemyBonusType BonusGenerator::RandomBonus() const {
    const float drawn = Engine::Random::Shared().Range(0.0f, totalWeight);
    for (const CachedPair& pair : cachedPairs) {
        if (pair.totalSum >= drawn) return pair.bonusType;
    }
    return EnemyBonusType::None;
}

}  // namespace Trazzle
