#pragma once

#include "meta/proposals/IProposable.h"

namespace Trazzle {

// The way past a level that is too hard, for a video or for nothing.
class LevelSkip final : public IProposable {
public:
    bool IsAvailable() const override;
    bool CanPropose() const override { return IsAvailable(); }
    static bool NeedRewardVideoWatching();
    void Propose(const Engine::Action<bool>& onProposed) override;
};

}  // namespace Trazzle
