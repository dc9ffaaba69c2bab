#pragma once

#include "engine/base/Action.h"

namespace Trazzle {

class IAvailable {
public:
    virtual ~IAvailable() = default;
    virtual bool IsAvailable() const = 0;
};

// Runs an offer, and tells whether the player got what was offered.
class IProposeImplementation {
public:
    virtual ~IProposeImplementation() = default;
    virtual void Propose(const Engine::Action<bool>& onProposed) = 0;
};

// An offer to the player.
class IProposable : public IProposeImplementation, public IAvailable {
public:
    // Whether it may be offered now.
    virtual bool CanPropose() const = 0;
};

}  // namespace Trazzle
