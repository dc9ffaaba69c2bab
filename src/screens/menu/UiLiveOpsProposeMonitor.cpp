#include "screens/menu/UiLiveOpsProposeMonitor.h"

#include <algorithm>

namespace Trazzle::Proposal {

void UiLiveOpsProposeMonitor::Initialize() {
    for (const auto& proposal : uiProposals) {
        proposal->OnShouldForcePropose.Add(this, &UiLiveOpsProposeMonitor::HandleForcePropose);
        proposal->OnShouldAddProposal.Add(this, &UiLiveOpsProposeMonitor::HandleAddProposal);
        proposal->OnShouldSwipeToProposal.Add(this, &UiLiveOpsProposeMonitor::HandleSwipeToProposal);
    }
}

void UiLiveOpsProposeMonitor::Deinitialize() {
    for (const auto& proposal : uiProposals) {
        if (!proposal) continue;
        proposal->OnShouldForcePropose.Remove(this, &UiLiveOpsProposeMonitor::HandleForcePropose);
        proposal->OnShouldAddProposal.Remove(this, &UiLiveOpsProposeMonitor::HandleAddProposal);
        proposal->OnShouldSwipeToProposal.Remove(this, &UiLiveOpsProposeMonitor::HandleSwipeToProposal);
    }
}

void UiLiveOpsProposeMonitor::HandleForcePropose(IUiProposal& proposal) {
    OhShouldForceProposeLiveOps.Raise(proposal);
    isAnyForceProposeActive = true;
}

void UiLiveOpsProposeMonitor::SetupLastSwipedUiLiveOpsProposal(const IUiProposal* target) {
    if (target) lastSwipedUiLiveOpsController = target->Key();
}

IUiProposal* UiLiveOpsProposeMonitor::LastSwipedUiLiveOpsProposal() const {
    const auto find = [this](auto fits) {
        const auto found = std::ranges::find_if(uiProposals, fits);
        return found == uiProposals.end() ? nullptr : found->Get();
    };
    if (lastSwipedUiLiveOpsController)
        return find([](const auto& proposal) { return proposal->Key() == lastSwipedUiLiveOpsController; });
    if (IUiProposal* running = find([](const auto& proposal) { return proposal->CanStartSwipeWithProposal(); }))
        return running;
    return uiProposals.empty() ? nullptr : uiProposals.front().Get();
}

}  // namespace Trazzle::Proposal
