#pragma once

#include "levels/controllers/ILevelController.h"

namespace Trazzle {

class IPlayerStatisticService;
class ITimeBonusPickUpListener;

// Bonuses that enemies drop.
// PROVISIONAL: nothing is dropped yet.
class LevelBonusController final : public Engine::Tracked, public ILevelController {
public:
    explicit LevelBonusController(IPlayerStatisticService&) {}

    ITimeBonusPickUpListener* TimeBonusPickUpListener() const { return nullptr; }

    void Initialize() override {}
    void Deinitialize() override {}
};

}  // namespace Trazzle
