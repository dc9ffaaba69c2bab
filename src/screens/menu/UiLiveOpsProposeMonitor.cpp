/*
 * Gathers the events of all proposals it was given and raises them again as its own, so that the
 * menu has one place to listen to. Only forced proposals are filtered, by the level count at which
 * the player was last led. That count and the last swiped key are static and so outlive a single
 * monitor.
 */
#include "screens/menu/UiLiveOpsProposeMonitor.h"

#include <algorithm>

#include "game/ICommonStatisticsService.h"
#include "game/Shortcuts.h"

namespace Trazzle::Proposal {

void UiLiveOpsProposeMonitor::Initialize() {
    for (const auto& proposal : uiProposals) {
        listening.To(proposal->OnShouldForcePropose, this, &UiLiveOpsProposeMonitor::HandleForcePropose);
        listening.To(proposal->OnShouldAddProposal, this, &UiLiveOpsProposeMonitor::HandleAddProposal);
        listening.To(proposal->OnShouldSwipeToProposal, this, &UiLiveOpsProposeMonitor::HandleSwipeToProposal);
    }
}

bool UiLiveOpsProposeMonitor::WasPlayerLedSinceLevel() {
    // Led at 12 finished levels, the player is left alone until the count is 13. The initial -1
    // matches no real count.
    return levelsWhenPlayerWasLed == Statistics().LevelsFinishedCount();
}

void UiLiveOpsProposeMonitor::MarkPlayerLed() { levelsWhenPlayerWasLed = Statistics().LevelsFinishedCount(); }

void UiLiveOpsProposeMonitor::HandleForcePropose(IUiProposal& proposal) {
    if (WasPlayerLedSinceLevel()) return;  // it waits, and keeps nobody else from being introduced
    OhShouldForceProposeLiveOps.Raise(proposal);
    isAnyForceProposeActive = true;
}

void UiLiveOpsProposeMonitor::SetupLastSwipedUiLiveOpsProposal(const IUiProposal* target) {
    // A key instead of a pointer, so a later monitor can find the proposal again among its own.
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
