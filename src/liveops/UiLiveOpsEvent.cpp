#include "liveops/UiLiveOpsEvent.h"

#include "liveops/LiveOpsEventController.h"

namespace Trazzle::Proposal::Ui {

static const Engine::ComponentClass<UiLiveOpsEvent> component("UiLiveOpsEvent");

void UiLiveOpsEvent::Initialize(LiveOpsEventController& liveOpsEventController) {
    controller = &liveOpsEventController;
    eventChanges.To(controller->OnStarted, this, &UiLiveOpsEvent::RefreshVisual);
    eventChanges.To(controller->OnFinished, this, &UiLiveOpsEvent::RefreshVisual);
}

void UiLiveOpsEvent::SetForceProposePlaceAllowed(bool value) {
    allowForcePropose = value;
    RefreshVisual();
}

void UiLiveOpsEvent::RefreshVisual() {
    root->SetActive((allowForcePropose || controller->WasForceShow()) && controller->IsActive());
}

void UiLiveOpsEvent::ForcePropose() {
    if (!allowForcePropose || !controller->CanForcePropose()) return;
    OnForcePropose();
    controller->MarkForceProposed();
}

}  // namespace Trazzle::Proposal::Ui
