#pragma once

#include "levels/controllers/ILevelController.h"
#include "levels/modes/BonusView.h"

namespace Trazzle {

class IPlayerStatisticService;

// Hears of the seconds that the player has picked up.
class ITimeBonusPickUpListener {
public:
    Engine::Event<float> OnTimeBonusPickedUp;
    virtual ~ITimeBonusPickUpListener() = default;
};

// Bonuses that enemies drop.
// PROVISIONAL: nothing is dropped yet.
class LevelBonusController final : public Engine::Tracked, public ILevelController {
public:
    explicit LevelBonusController(IPlayerStatisticService&) {}

    ITimeBonusPickUpListener* TimeBonusPickUpListener() const { return nullptr; }
    EnemyBonusType RandomBonus() const { return EnemyBonusType::Dummy; }

    void Initialize() override {}
    void Deinitialize() override {}
};

}  // namespace Trazzle
