#pragma once

#include <vector>

#include "game/ManagerInterfaces.h"
#include "levels/modes/BonusView.h"

namespace Trazzle {

class IBonusGenerator : public IInitializable, public IDeinitializable {
public:
    virtual EnemyBonusType RandomBonus() const = 0;
};

// Draws what a hit enemy drops, by the weights of the settings.
class BonusGenerator final : public IBonusGenerator {
public:
    void Initialize() override;
    void Deinitialize() override { cachedPairs.clear(); }
    // None when there is nothing to draw from.
    EnemyBonusType RandomBonus() const override;

private:
    struct CachedPair {
        float totalSum = 0;  // of the weights up to this one
        EnemyBonusType bonusType = EnemyBonusType::None;
    };
    std::vector<CachedPair> cachedPairs;
    float totalWeight = 0;
};

}  // namespace Trazzle
