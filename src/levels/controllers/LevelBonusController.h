#pragma once

#include "levels/controllers/ILevelController.h"
#include "levels/controllers/TimeBonusPickUpListener.h"

namespace Trazzle {

// Bonuses that enemies drop.
// PROVISIONAL: every one of them is a dummy, and none is seen.
class LevelBonusController final : public Engine::Tracked, public ILevelController {
public:
    explicit LevelBonusController(IPlayerStatisticService& playerStatistic)
        : timeBonusPickUpListener(playerStatistic) {}

    ITimeBonusPickUpListener* TimeBonusPickUpListener() { return &timeBonusPickUpListener; }
    EnemyBonusType RandomBonus() const { return EnemyBonusType::Dummy; }

    void Initialize() override { timeBonusPickUpListener.Initialize(); }
    void Deinitialize() override { timeBonusPickUpListener.Deinitialize(); }

private:
    Trazzle::TimeBonusPickUpListener timeBonusPickUpListener;
};

}  // namespace Trazzle
