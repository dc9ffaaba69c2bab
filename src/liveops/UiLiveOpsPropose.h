#pragma once

#include "liveops/UiProposal.h"

namespace Trazzle::Proposal {

// Base of the buttons of the large events.
// PROVISIONAL: there are none yet.
class UiLiveOpsPropose : public UiProposal {
public:
    // It wants the player to be led to it together with its happy hours.
    static inline Engine::Event<UiLiveOpsPropose&> OnShouldForceProposeLiveOpsEvent;

    void ForceProposeEventWithMenuShow() {}
};

}  // namespace Trazzle::Proposal

namespace Trazzle {
using Proposal::UiLiveOpsPropose;
}
