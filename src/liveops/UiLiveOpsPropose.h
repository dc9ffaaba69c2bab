#pragma once

#include "engine/ui/SkeletonGraphic.h"
#include "liveops/UiLiveOpsEvent.h"
#include "liveops/UiProposal.h"

namespace Trazzle {
class LiveOpsProposeController;
}

namespace Trazzle::Proposal {

// Base of the buttons of the large events: one look while the event runs, another while it rests, and badges for the
// special hours in it.
class UiLiveOpsPropose : public UiProposal {
public:
    // It wants the player to be led to it together with its happy hours.
    static inline Engine::Event<UiLiveOpsPropose&> OnShouldForceProposeLiveOpsEvent;

    void ForceProposeEventWithMenuShow();

    void Initialize() override;
    void Deinitialize() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    virtual Trazzle::LiveOpsProposeController& LiveOpsProposeController() const = 0;
    // None for an event without special hours.
    virtual Trazzle::LiveOpsEventController* LiveOpsEventController() const { return nullptr; }

    Trazzle::IProposalController& IProposalController() const override;
    const PressButtonUtility::Data& PressButtonData() const override;
    void RefreshRootSceneNode() override;
    void OnRefreshTimeLeft() override;
    void OnClickWhileInactive() override;

private:
    void InvokeForceProposeLiveOpsEvent();
    void ProposeEvents();

    Engine::Ref<Engine::Node> activeRoot;
    Engine::Ref<Engine::Node> reloadRoot;
    Engine::Ref<Engine::UiText> restText;  // when it wakes; may be missing
    Engine::Ref<Engine::SkeletonGraphic> timerSkeletonGraphic;  // may be missing
    std::vector<Engine::Ref<Ui::UiLiveOpsEvent>> uiLiveOpsEvents;
    Engine::Listening eventChanges;  // also while it is hidden
};

}  // namespace Trazzle::Proposal

namespace Trazzle {
using Proposal::UiLiveOpsPropose;
}
