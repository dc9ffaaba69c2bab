#pragma once

#include <string>

#include "engine/storage/SettingsAsset.h"
#include "levels/modes/BirdHuntTargetCreator.h"
#include "levels/modes/BonusView.h"

namespace Trazzle {

// The level in which enemies fly, and what enemies drop.
class LevelBirdHuntSettings final : public Engine::SettingsAsset {
public:
    // Of every part of a flying enemy.
    struct EnemyPhysic {
        float enemyGravityScale = 0;
        float enemyMass = 1;
        // When it is hit: what it keeps of its speed, and how fast it is drawn together.
        float minImpuls = 0, maxImpuls = 0;
        float minSaveVelocityFactor = 0, maxSaveVelocityFactor = 0;

        // Another one every time.
        float RandomImpuls() const;
        float RandomSaveVelocityFactor() const;
        void Fields(Engine::FieldVisitor& visit);
    };
    // In seconds.
    struct Disappearance {
        float delay = 0;
        float duration = 0;

        void Fields(Engine::FieldVisitor& visit);
    };
    using EnemyDisappearance = Disappearance;
    using BonusDisappearance = Disappearance;
    struct EnemyBonus {
        EnemyBonusType enemyBonusType = EnemyBonusType::None;
        float weight = 0;
        float reward = 0;  // seconds, or an amount of the currency

        void Fields(Engine::FieldVisitor& visit);
    };
    struct BonusPhysicProperties {
        float bounce = 0;
        float friction = 0;
        float mass = 1;
        float gravityScale = 1;

        void Fields(Engine::FieldVisitor& visit);
    };
    struct EnemyBonusGraphic {
        EnemyBonusType type = EnemyBonusType::None;
        Engine::Ref<Engine::Sprite> sprite;

        void Fields(Engine::FieldVisitor& visit);
    };
    struct BonusVfx {
        EnemyBonusType type = EnemyBonusType::None;
        std::string dropVfx;
        std::string disappearanceVfx;

        void Fields(Engine::FieldVisitor& visit);
    };

    float initialTimerSeconds = 0;
    std::vector<float> firstPaces;  // of the first hunts, as parts of the usual speed
    EnemyPhysic enemyPhysic;
    EnemyDisappearance enemyDisappearance;
    std::vector<BirdHuntTargetCreator::CreatorData> creatorData;
    std::vector<EnemyBonus> enemyBonusList;
    BonusPhysicProperties bonusPhysicProperties;
    BonusDisappearance bonusDisappearance;
    float timeBonusReward = 0;
    float softCurrencyReward = 0;
    float hardCurrenctReward = 0;

    // The first hunt is number 0.
    float PaceOf(int hunt) const;
    // Nothing, 0 or an empty text for what has no entry.
    float FindRewardValue(EnemyBonusType type) const;
    Engine::Sprite* GetBonusSprite(EnemyBonusType type) const;
    std::string BonusDropVfx(EnemyBonusType type) const;
    std::string BonusDisappearanceVfx(EnemyBonusType type) const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    const BonusVfx* BonusVfxInfo(EnemyBonusType type) const;

    std::vector<EnemyBonusGraphic> bonusGraphics;
    std::vector<BonusVfx> bonusVfxInfoList;
};

}  // namespace Trazzle
