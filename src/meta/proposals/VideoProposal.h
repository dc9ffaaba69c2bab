#pragma once

#include <string>

#include "meta/proposals/IProposable.h"
#include "publisher/AD.h"

namespace Trazzle {

// Something for a video. The player hears of one that is missing or was left early.
class RewardVideoImplementation final : public IProposeImplementation {
public:
    explicit RewardVideoImplementation(std::string placement = Qe::AdNames::Video_SkipStage)
        : placement(std::move(placement)) {}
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
