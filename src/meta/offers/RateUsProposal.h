#pragma once

#include "engine/base/Action.h"

namespace Trazzle {

// Asks the player to rate the game.
// PROVISIONAL: it never asks.
struct RateUsProposal {
    static void Propose(const Engine::Action<>& onProposed) { onProposed(); }
};

}  // namespace Trazzle
