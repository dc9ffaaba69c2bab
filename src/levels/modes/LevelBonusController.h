#pragma once

#include "game/ILevelController.h"
#include "levels/modes/BonusCreator.h"
#include "levels/modes/BonusGenerator.h"
#include "levels/modes/TimeBonusPickUpListener.h"

namespace Trazzle {

// Bonuses that enemies drop.
class LevelBonusController final : public Engine::Tracked, public ILevelController {
public:
    explicit LevelBonusController(IPlayerStatisticService& playerStatistic)
        : timeBonusPickUpListener(playerStatistic) {}

    ITimeBonusPickUpListener* TimeBonusPickUpListener() { return &timeBonusPickUpListener; }
    EnemyBonusType RandomBonus() const { return bonusGenerator.RandomBonus(); }

    void Initialize() override {
        bonusGenerator.Initialize();
        timeBonusPickUpListener.Initialize();
        bonusCreator.Initialize();
    }
    void Deinitialize() override {
        bonusGenerator.Deinitialize();
        timeBonusPickUpListener.Deinitialize();
        bonusCreator.Deinitialize();
    }

private:
    BonusGenerator bonusGenerator;
    Trazzle::TimeBonusPickUpListener timeBonusPickUpListener;
    BonusCreator bonusCreator;
};

}  // namespace Trazzle
