#pragma once

#include "engine/base/Tracked.h"

namespace Trazzle {

enum class GameMode;

// A scene that may follow a level: a shop, a roulette, a test of strength.
// PROVISIONAL: none is offered.
class ProposalResultController final : public Engine::Tracked {
public:
    bool IsAvailable(GameMode) const { return false; }
};

}  // namespace Trazzle
