/*
 * Shows its root only while the event controller is active and a forced show is allowed or has
 * already happened. Both controller events and the setter lead to the same refresh. Initialize
 * must come first, since the refresh uses the controller unchecked.
 */
#include "screens/menu/UiLiveOpsEvent.h"

#include "liveops/LiveOpsEventController.h"

namespace Trazzle::Proposal::Ui {

static const Engine::ComponentClass<UiLiveOpsEvent> component("UiLiveOpsEvent");

void UiLiveOpsEvent::Initialize(LiveOpsEventController& liveOpsEventController) {
    controller = &liveOpsEventController;
    controller->OnStarted.Add(this, &UiLiveOpsEvent::RefreshVisual);
    controller->OnFinished.Add(this, &UiLiveOpsEvent::RefreshVisual);
}

void UiLiveOpsEvent::Deinitialize() {
    // Without an earlier Initialize there is nothing to unsubscribe from.
    if (!controller) return;
    controller->OnStarted.Remove(this, &UiLiveOpsEvent::RefreshVisual);
    controller->OnFinished.Remove(this, &UiLiveOpsEvent::RefreshVisual);
}

void UiLiveOpsEvent::SetForceProposePlaceAllowed(bool value) {
    allowForcePropose = value;
    RefreshVisual();
}

void UiLiveOpsEvent::RefreshVisual() {
    root->SetActive((allowForcePropose || controller->WasForceShow()) && controller->IsActive());
}

}  // namespace Trazzle::Proposal::Ui
