#pragma once

#include "engine/base/Tracked.h"

namespace Trazzle {

class IProposalService;

// Shows the offers that come between two levels.
// PROVISIONAL: it shows none.
class ProposalsLoader final : public Engine::Tracked {
public:
    explicit ProposalsLoader(IProposalService& proposalService) : proposalService(proposalService) {}

    IProposalService& proposalService;
};

}  // namespace Trazzle
