#pragma once

#include "meta/proposals/IProposable.h"

namespace Trazzle {

// The way past a level that is too hard.
// PROVISIONAL: it is not offered.
class LevelSkip final : public Engine::Tracked, public IProposable {
public:
    bool IsAvailable() const override { return false; }
    bool CanPropose() const override { return false; }
    void Propose(const Engine::Action<bool>& onProposed) override { onProposed(false); }
};

}  // namespace Trazzle
