#include "screens/popups/RateUsFeedbackPopupScreen.h"

#include "core/platform/PlatformBridges.h"
#include "engine/animation/Tweens.h"
#include "game/GameServices.h"
#include "game/IProposalService.h"
#include "game/IRateUsService.h"
#include "game/Shortcuts.h"
#include "meta/offers/RateUsProposal.h"
#include "screens/popups/FeedbackValidator.h"

namespace Trazzle::Ui {

using Modules::General::LLApplicationStateRegister;

static const Engine::ComponentClass<RateUsFeedbackPopupScreen> component("RateUsFeedbackPopupScreen");

void RateUsFeedbackPopupScreen::StateButton::SetActive(bool isActive) const {
    activeButton->Owner().SetActive(isActive);
    inactiveButton->SetActive(!isActive);
}

void RateUsFeedbackPopupScreen::Fields(Engine::FieldVisitor& visit) {
    AnimatorScreen::Fields(visit);
    FIELDS(closePopupButton, nextStateButton, rateStateButton, starButtons, caret, inputField, openInStoreButton,
           sendFeedbackStateButton, containerRoot, centerContainerRoot, upContainerRoot);
}

void RateUsFeedbackPopupScreen::OnInitialize() {
    AnimatorScreen::OnInitialize();
    rateUsService = &GameServices::Instance()->RateUsService();
    LLApplicationStateRegister::Add({this, &RateUsFeedbackPopupScreen::Application_OnEnteredBackground});
    currentRateStars = 0;
    FillStars(0);
    rateStateButton.SetActive(false);
    ShowWhetherTyped(inputField->Text());
}

void RateUsFeedbackPopupScreen::Deinitialize() {
    LLApplicationStateRegister::Remove({this, &RateUsFeedbackPopupScreen::Application_OnEnteredBackground});
    AnimatorScreen::Deinitialize();
}

void RateUsFeedbackPopupScreen::InitializeButtons() {
    for (int i = 0; i < static_cast<int>(starButtons.size()); ++i)
        buttons.To(starButtons[i].button->OnClick, this, [this, i] { ChooseStar(i); });
    buttons.To(closePopupButton->OnClick, this, &RateUsFeedbackPopupScreen::CloseButton_OnClick);
    buttons.To(nextStateButton->OnClick, this, &RateUsFeedbackPopupScreen::CloseButton_OnClick);
    buttons.To(rateStateButton.activeButton->OnClick, this, &RateUsFeedbackPopupScreen::RateButton_OnClick);
    buttons.To(openInStoreButton->OnClick, this, &RateUsFeedbackPopupScreen::OpenInStore);
    buttons.To(sendFeedbackStateButton.activeButton->OnClick, this, &RateUsFeedbackPopupScreen::SendFeedback);
    buttons.To(inputField->OnValueChanged, this, &RateUsFeedbackPopupScreen::InputField_OnValueChanged);
    buttons.To(inputField->OnSelected, this, &RateUsFeedbackPopupScreen::InputField_OnSelected);
    buttons.To(inputField->OnEditEnded, this, &RateUsFeedbackPopupScreen::InputField_OnEditEnded);
}

// Stars

void RateUsFeedbackPopupScreen::ChooseStar(int index) {
    if (currentRateStars == 0) {
        for (const StarButton& star : starButtons) {
            star.bounceAnimator->SetEnabled(false);
            star.bounceAnimator->Owner().SetLocalScale({1, 1, 1});
            star.bounceAnimator->Owner().SetLocalEuler({});
        }
    }
    currentRateStars = index + 1;
    FillStars(currentRateStars);
    rateStateButton.SetActive(true);
}

void RateUsFeedbackPopupScreen::FillStars(int count) const {
    for (int i = 0; i < static_cast<int>(starButtons.size()); ++i)
        starButtons[i].fillStar->Owner().SetActive(i < count);
}

void RateUsFeedbackPopupScreen::RateButton_OnClick() {
    if (currentRateStars <= CountRateStarsToFeedback) return Hide();
    OpenInStore();
}

void RateUsFeedbackPopupScreen::OpenInStore() { Proposals().RateUsProposal().RateRequset(); }

void RateUsFeedbackPopupScreen::Application_OnEnteredBackground(bool isEntered) {
    StartRoutine(HideWhenRated(isEntered));
}

Engine::Routine RateUsFeedbackPopupScreen::HideWhenRated(bool isInBackground) {
    co_await Engine::EndOfFrame();
    if (rateUsService->IsRated() && !isInBackground) Hide();
}

// Feedback

void RateUsFeedbackPopupScreen::SendFeedback() {
    rateUsService->RateApplication();
    Hide();
}

void RateUsFeedbackPopupScreen::ShowWhetherTyped(const std::string& text) const {
    sendFeedbackStateButton.SetActive(!text.empty());
    caret->SetActive(text.empty());
}

void RateUsFeedbackPopupScreen::InputField_OnValueChanged(const std::string& text) {
    ShowWhetherTyped(text);
    if (FeedbackValidator::IsInputValid(text)) {
        previousText = text;
    } else {
        inputField->SetText(previousText);
    }
}

void RateUsFeedbackPopupScreen::MoveContainerTo(const Engine::Node& place) {
    if (moveTween.IsRunning()) {
        moveTween.ChangeEnd(place.Position(), moveTween.Elapsed());
    } else {
        moveTween = Engine::Tweens::Move(*containerRoot, place.Position(), MoveContainerDuration).Id(this);
    }
}

}  // namespace Trazzle::Ui
