#include "liveops/UiLiveOpsPropose.h"

#include "game/IngameData.h"
#include "liveops/LiveOpsEventController.h"
#include "liveops/LiveOpsProposeController.h"
#include "meta/rewards/CommonRewardSettings.h"
#include "presentation/tweens/Nudge.h"

namespace Trazzle::Proposal {

void UiLiveOpsPropose::Fields(Engine::FieldVisitor& visit) {
    UiProposal::Fields(visit);
    FIELDS(activeRoot, reloadRoot, restText, timerSkeletonGraphic, uiLiveOpsEvents);
}

Trazzle::IProposalController& UiLiveOpsPropose::IProposalController() const { return LiveOpsProposeController(); }

const PressButtonUtility::Data& UiLiveOpsPropose::PressButtonData() const {
    return IngameData::Settings().commonRewardSettings->liveOpsesButtonPressData;
}

void UiLiveOpsPropose::Initialize() {
    UiProposal::Initialize();
    Trazzle::LiveOpsEventController* event = LiveOpsEventController();
    if (!event) return;
    for (const auto& badge : uiLiveOpsEvents) {
        badge->Initialize(*event);
        badge->SetForceProposePlaceAllowed(false);
    }
    InvokeForceProposeLiveOpsEvent();
    eventChanges.To(event->OnStarted, this, &UiLiveOpsPropose::InvokeForceProposeLiveOpsEvent);
}

void UiLiveOpsPropose::Deinitialize() {
    eventChanges.End();
    for (const auto& badge : uiLiveOpsEvents) {
        if (badge) badge->Deinitialize();
    }
    UiProposal::Deinitialize();
}

void UiLiveOpsPropose::RefreshRootSceneNode() {
    UiProposal::RefreshRootSceneNode();
    const bool isActive = LiveOpsProposeController().IsActive();
    activeRoot->SetActive(isActive);
    reloadRoot->SetActive(!isActive);
}

// No timer of its own tells an event that its first day has come.
void UiLiveOpsPropose::OnRefreshTimeLeft() {
    LiveOpsProposeController().AttemptStartProposal();
    if (restText) restText->SetText(LiveOpsProposeController().TimeUi());
    const Trazzle::LiveOpsEventController* event = LiveOpsEventController();
    if (!timerSkeletonGraphic || !event || !timerSkeletonGraphic->IsValid()) return;
    timerSkeletonGraphic->Pose()->SetSkin(event->UiTimerSkeletonGraphicSkin());
}

// The answer is when it wakes.
void UiLiveOpsPropose::OnClickWhileInactive() { Nudge(restText ? restText->Owner() : TimerText().Owner()); }

// Leading the player to the special hours

void UiLiveOpsPropose::InvokeForceProposeLiveOpsEvent() {
    if (LiveOpsEventController()->CanForcePropose() && ShouldShowProposalRoot())
        OnShouldForceProposeLiveOpsEvent.Raise(*this);
}

void UiLiveOpsPropose::ForceProposeEventWithMenuShow() {
    StartPropose({this, &UiLiveOpsPropose::ProposeEvents}, nullptr);
    LiveOpsProposeController().MarkForceProposed();
}

void UiLiveOpsPropose::ProposeEvents() {
    RefreshTimeLeft();
    for (const auto& badge : uiLiveOpsEvents) {
        badge->SetForceProposePlaceAllowed(true);
        badge->ForcePropose();
    }
}

}  // namespace Trazzle::Proposal
