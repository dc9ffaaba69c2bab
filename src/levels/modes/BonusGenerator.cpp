#include "levels/modes/BonusGenerator.h"

#include "engine/base/Random.h"
#include "game/IngameData.h"
#include "levels/modes/LevelBirdHuntSettings.h"

namespace Trazzle {

void BonusGenerator::Initialize() {
    cachedPairs.clear();
    totalWeight = 0;
    const auto& settings = IngameData::Settings().levelBirdHuntSettings;
    if (!settings) return;
    for (const LevelBirdHuntSettings::EnemyBonus& bonus : settings->enemyBonusList) {
        totalWeight += bonus.weight;
        cachedPairs.push_back({totalWeight, bonus.enemyBonusType});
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
