#pragma once

#include "engine/storage/SettingsAsset.h"
#include "levels/modes/BirdHuntTargetCreator.h"
#include "levels/modes/BonusView.h"

namespace Trazzle {

// The level in which enemies fly.
// PROVISIONAL: only where they come from, the time there is, and what they drop.
class LevelBirdHuntSettings final : public Engine::SettingsAsset {
public:
    struct EnemyBonus {
        EnemyBonusType enemyBonusType = EnemyBonusType::None;
        float weight = 0;
        float reward = 0;

        void Fields(Engine::FieldVisitor& visit) {
            visit("enemyBonusType", enemyBonusType);
            visit("weight", weight);
            visit("reward", reward);
        }
    };

    std::vector<BirdHuntTargetCreator::CreatorData> creatorData;
    float initialTimerSeconds = 0;
    std::vector<EnemyBonus> enemyBonusList;

    // 0 for what is never dropped.
    float FindRewardValue(EnemyBonusType type) const {
        for (const EnemyBonus& bonus : enemyBonusList) {
            if (bonus.enemyBonusType == type) return bonus.reward;
        }
        return 0;
    }

    void Fields(Engine::FieldVisitor& visit) override {
        visit("creatorData", creatorData);
        visit("initialTimerSeconds", initialTimerSeconds);
        visit("enemyBonusList", enemyBonusList);
    }
};

}  // namespace Trazzle
