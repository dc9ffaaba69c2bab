#pragma once

#include <string>

#include "meta/proposals/IProposable.h"

namespace Trazzle {

// Something for a video. The player hears of one that is missing or was left early.
class RewardVideoImplementation final : public IProposeImplementation {
public:
    explicit RewardVideoImplementation(std::string placement = "pass_mfzs") : placement(std::move(placement)) {}
    void Propose(const Engine::Action<bool>& onProposed) override;

private:
    std::string placement;
};

// The same for nothing.
class NoVideoImplementation final : public IProposeImplementation {
public:
    void Propose(const Engine::Action<bool>& onProposed) override { onProposed(true); }
};

}  // namespace Trazzle
