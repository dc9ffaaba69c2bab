#pragma once

#include "liveops/UiProposal.h"

namespace Trazzle::Proposal {

// The golden ticket in the menu, while it is to be had.
class UiGoldenTicketPropose final : public UiProposal {
public:
    bool ShouldShowProposalRoot() const override;

protected:
    Trazzle::IProposalController& IProposalController() const override;
    bool ShouldDestroyTutorialCanvasAfterClick() const override { return true; }
    const PressButtonUtility::Data& PressButtonData() const override;
    void OnClickOpenButton(bool isForcePropose) override;
    void OnRefreshTimeLeft() override { RefreshRootSceneNode(); }
};

}  // namespace Trazzle::Proposal
