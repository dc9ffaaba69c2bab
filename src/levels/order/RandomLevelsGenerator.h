#pragma once

#include <vector>

#include "engine/base/OrderedMap.h"
#include "levels/order/LevelsOrder.h"

namespace Trazzle::Levels::Order {

// Makes and keeps the order in which a player meets a mode again who has passed its end.
class RandomLevelsGenerator {
public:
    using Chapters = std::vector<ChapterData>;

    RandomLevelsGenerator();

    // Nothing, after a line in the log, for a mode that was never passed.
    const Chapters* RandomedData(GameMode mode) const;
    // From the authored order.
    const Chapters& RegenerateData(Chapters pool, GameMode forMode);

private:
    Engine::OrderedMap<GameMode, Chapters> randomedData;
};

}  // namespace Trazzle::Levels::Order
