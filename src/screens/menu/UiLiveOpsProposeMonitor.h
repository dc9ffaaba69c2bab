#pragma once

#include "liveops/UiProposal.h"

namespace Trazzle::Proposal {

// Passes on what any proposal of the menu wants.
class UiLiveOpsProposeMonitor final : public Engine::Listener, public IInitializable, public IDeinitializable {
public:
    Engine::Event<IUiProposal&> OhShouldForceProposeLiveOps;
    Engine::Event<IUiProposal&> OnShouldAddLiveOpsForSwipeScreen;
    Engine::Event<IUiProposal&> OnShouldSwipeToLiveOps;

    explicit UiLiveOpsProposeMonitor(std::vector<Engine::Ref<IUiProposal>> uiProposals)
        : uiProposals(std::move(uiProposals)) {}

    void Initialize() override;
    void Deinitialize() override { StopListening(); }

    // Whether the player has been led to one since the menu came.
    bool IsAnyForceProposeActive() const { return isAnyForceProposeActive; }
    void SetAnyForceProposeActive(bool value) { isAnyForceProposeActive = value; }

    // Several events may have begun while the player was away. From one level to the next he is led to one thing only,
    // and to the others later.
    static bool WasPlayerLedSinceLevel();
    static void MarkPlayerLed();

    // Remembered until the program ends; none changes nothing.
    void SetupLastSwipedUiLiveOpsProposal(const IUiProposal* target);
    // Before the first swipe, one that runs, or else the first. Nothing when the last one is not here.
    IUiProposal* LastSwipedUiLiveOpsProposal() const;

private:
    void HandleForcePropose(IUiProposal& proposal);
    void HandleAddProposal(IUiProposal& proposal) { OnShouldAddLiveOpsForSwipeScreen.Raise(proposal); }
    void HandleSwipeToProposal(IUiProposal& proposal) { OnShouldSwipeToLiveOps.Raise(proposal); }

    static inline Engine::Key lastSwipedUiLiveOpsController;
    static inline int levelsWhenPlayerWasLed = -1;

    std::vector<Engine::Ref<IUiProposal>> uiProposals;
    bool isAnyForceProposeActive = false;
};

}  // namespace Trazzle::Proposal

namespace Trazzle {
using Proposal::UiLiveOpsProposeMonitor;
}
