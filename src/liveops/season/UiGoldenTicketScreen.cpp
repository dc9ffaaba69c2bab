#include "liveops/season/UiGoldenTicketScreen.h"

#include "game/IProposalService.h"
#include "game/Shortcuts.h"
#include "liveops/season/GoldenTicketOffer.h"
#include "liveops/season/SeasonEventProposeController.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"
#include "publisher/AD.h"

namespace Trazzle {

static const Engine::ComponentClass<UiGoldenTicketScreen> component("UiGoldenTicketScreen");

void UiGoldenTicketScreen::Fields(Engine::FieldVisitor& visit) {
    AnimatorScreen::Fields(visit);
    FIELDS(videoButton, closeButton, timeLeftText, shine);
}

void UiGoldenTicketScreen::OnInitialize() {
    AnimatorScreen::OnInitialize();
    offer = Proposals().GetOffer<GoldenTicketOffer>();
    videoButton->Initialize(Qe::AdNames::Video_SeasonReward);
    listening.To(videoButton->OnVideoShowEnded, this, &UiGoldenTicketScreen::VideoButton_OnVideoShowEnded);
    listening.To(offer->OnFinished, this, &UiGoldenTicketScreen::HideWhenOver);
    timeLeftRefreshTimer =
        std::make_unique<LoopedInvokeTimer>(Engine::Action<>(this, &UiGoldenTicketScreen::RefreshTimeLeft), 1);
}

void UiGoldenTicketScreen::Deinitialize() {
    timeLeftRefreshTimer->Stop();
    shine.StopEffect();
    videoButton->Deinitialize();
    listening.End();
    AnimatorScreen::Deinitialize();
}

void UiGoldenTicketScreen::Show() {
    AnimatorScreen::Show();
    RefreshTimeLeft();
    timeLeftRefreshTimer->Start();
    shine.CreateAndPlayEffect();
    SoundManager::Instance()->PlayOneShot(AudioKeys::Ui::LIVEOPS_POPUP_APPEAR);
}

void UiGoldenTicketScreen::HideWhenOver() {
    if (!offer->IsActive() && !videoButton->IsWatched()) Hide();
}

void UiGoldenTicketScreen::RefreshTimeLeft() { timeLeftText->SetText(offer->TimeUi()); }

void UiGoldenTicketScreen::InitializeButtons() {
    videoButton->InitializeButtons();
    buttons.To(closeButton->OnClick, this, [this] { Hide(); });
}

void UiGoldenTicketScreen::DeinitializeButtons() {
    videoButton->DeinitializeButtons();
    AnimatorScreen::DeinitializeButtons();
}

// A ticket that was shown is good to the end of its video, also when its time is over meanwhile.
void UiGoldenTicketScreen::VideoButton_OnVideoShowEnded(Ui::RewardedVideoButton::AdActionResultType result) {
    if (result != Ui::RewardedVideoButton::AdActionResultType::Success) return HideWhenOver();
    listening.End();
    DeinitializeButtons();
    offer->Use();
    Proposals().SeasonEventProposeController().Propose();
}

}  // namespace Trazzle
