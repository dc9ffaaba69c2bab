/*
 * Turns a click or a successfully ended video into a received reward, and switches the visuals to
 * match the state. Button clicks are followed between InitializeButtons and DeinitializeButtons,
 * while the end of a video is followed from InitializeVideoButton until Deinitialize.
 */
#include "meta/rewards/UiRewardElement.h"

namespace Trazzle {

void UiRewardElement::StateVisual::Fields(Engine::FieldVisitor& visit) { FIELDS(state, root); }

void UiRewardElement::Fields(Engine::FieldVisitor& visit) {
    FIELDS(receiveButton, videoButton, receivedVisuals, stateVisuals);
}

void UiRewardElement::Deinitialize() {
    if (videoButton) videoButton->Deinitialize();
    videos.End();
}

void UiRewardElement::InitializeButtons() {
    if (receiveButton) buttons.To(receiveButton->OnClick, this, &UiRewardElement::OnFreeReceived);
    if (videoButton) videoButton->InitializeButtons();
}

void UiRewardElement::DeinitializeButtons() {
    IButtonsHolder::DeinitializeButtons();
    if (videoButton) videoButton->DeinitializeButtons();
}

void UiRewardElement::InitializeVideoButton(const std::string& placement) {
    SetAdsPlacement(placement);
    InitializeVideoButton();
}

void UiRewardElement::InitializeVideoButton() {
    if (!videoButton) return;
    // Depends on the state at this moment, so SetState has to come before. The companion is this
    // element's own node, passed just for a video offer outside the box placement.
    Engine::Node* companion = adsPlacement == BoxPlacement || !IsForVideo() ? nullptr : &Owner();
    videoButton->Initialize(adsPlacement, Ui::RewardedVideoButton::AdModule::RewardedVideo, false, companion, true);
    videos.To(videoButton->OnVideoShowEnded, this, &UiRewardElement::VideoButton_OnVideoShowEnded);
}

void UiRewardElement::VideoButton_OnVideoShowEnded(AdActionResultType result) {
    // Any other result leaves the state and the reward untouched.
    if (result == AdActionResultType::Success) OnReceivedFromVideo();
}

void UiRewardElement::SetState(State state) {
    currentState = state;
    RefreshVisual();
}

void UiRewardElement::RefreshVisual() {
    for (const StateVisual& visual : stateVisuals) visual.root->SetActive(visual.state == currentState);
    // Without a reward there is no type to compare, so these visuals stay as they were.
    if (!rewardData) return;
    for (const ReceivedVisual& visual : receivedVisuals)
        visual.root->SetActive(visual.rewardType == rewardData->Type());
}

}  // namespace Trazzle
