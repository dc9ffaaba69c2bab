#pragma once

#include <vector>

#include "engine/base/OrderedMap.h"
#include "levels/order/LevelsOrder.h"

namespace Trazzle::Levels::Order {

// Counts how many times the player has passed the end of each mode's order.
class OverflowMarker {
public:
    explicit OverflowMarker(const std::vector<ModeData>& modesData);

    // The index lies in a pass that is not counted yet.
    bool IsModeOverflowed(GameMode mode, int index) const;
    void AddOverflow(GameMode mode, int index);
    bool WasModeOverflowed(GameMode mode) const { return GetOverflowsCount(mode) > 0; }
    int GetOverflowsCount(GameMode mode) const;

private:
    int CurrentOverflowsCount(GameMode mode, int index) const;

    const std::vector<ModeData>& modesData;
    Engine::OrderedMap<GameMode, int> overflowsDict;
};

}  // namespace Trazzle::Levels::Order
