#pragma once

#include "engine/base/Listening.h"
#include "game/ManagerInterfaces.h"
#include "levels/modes/EnemyBonusDropComponent.h"

namespace Trazzle {

class IPlayerStatisticService;

// Hears of the seconds that the player has picked up.
class ITimeBonusPickUpListener : public IInitializable, public IDeinitializable {
public:
    Engine::Event<float> OnTimeBonusPickedUp;
};

// Gives the player what enemies drop: currency at once, time to whoever counts it.
class TimeBonusPickUpListener final : public Engine::Listener, public ITimeBonusPickUpListener {
public:
    explicit TimeBonusPickUpListener(IPlayerStatisticService& playerStatistic) : playerStatistic(playerStatistic) {}

    void Initialize() override;
    void Deinitialize() override { StopListening(); }

private:
    void HandleBonusDrop(const EnemyBonusDropComponent::DropInfo& info);

    IPlayerStatisticService& playerStatistic;
};

}  // namespace Trazzle
