#pragma once

namespace Trazzle {

// Counts the perfect hits of a level.
// PROVISIONAL: it counts none.
class PerfectsManager {
public:
    static void Initialize() {}
    static void Deinitialize() {}
};

}  // namespace Trazzle
