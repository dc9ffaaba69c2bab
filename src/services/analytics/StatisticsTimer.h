#pragma once

#include "engine/base/Tracked.h"

namespace Trazzle {

class IBackgroundService;

// Counts how long the game has been played, for the analytics.
// PROVISIONAL: it counts nothing.
class StatisticsTimer final : public Engine::Tracked {
public:
    explicit StatisticsTimer(IBackgroundService&) {}
    void Initialize() {}
};

}  // namespace Trazzle
