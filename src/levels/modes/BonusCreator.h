#pragma once

#include <vector>

#include "game/ManagerInterfaces.h"
#include "levels/modes/EnemyBonusDropComponent.h"

namespace Trazzle {

class IBonusCreator : public IInitializable, public IDeinitializable {};

// Shows the bonuses that enemies drop.
class BonusCreator final : public Engine::Listener, public IBonusCreator {
public:
    void Initialize() override;
    // Those that are still to be seen go at once.
    void Deinitialize() override;

private:
    void EnemyBonusDropComponent_OnBonusDrop(const EnemyBonusDropComponent::DropInfo& info);
    void BonusView_OnHide(BonusView* view);
    void Return(BonusView& view);

    std::vector<Engine::Ref<BonusView>> bonuses;
};

}  // namespace Trazzle
