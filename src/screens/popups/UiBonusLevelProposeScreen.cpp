#include "screens/popups/UiBonusLevelProposeScreen.h"

#include "services/advertising/AdsVideoPlaceKeys.h"

namespace Trazzle::Ui {

static const Engine::ComponentClass<UiBonusLevelProposeScreen> component("UiBonusLevelProposeScreen");

void UiBonusLevelProposeScreen::Fields(Engine::FieldVisitor& visit) {
    AnimatorScreen::Fields(visit);
    FIELDS(goAdsButton, goFreeButton, closeButton);
}

void UiBonusLevelProposeScreen::OnInitialize() {
    AnimatorScreen::OnInitialize();
    goAdsButton->Initialize(AdsVideoPlaceKeys::BonusLevelPropose);
    listening.To(goAdsButton->OnVideoShowEnded, this, &UiBonusLevelProposeScreen::GoAdsButton_OnVideoShowEnded);
}

void UiBonusLevelProposeScreen::Deinitialize() {
    goAdsButton->Deinitialize();
    listening.End();
    AnimatorScreen::Deinitialize();
}

void UiBonusLevelProposeScreen::Show() {
    AnimatorScreen::Show();
    goAdsButton->Owner().SetActive(false);
    closeButton->Owner().SetActive(false);
    goFreeButton->Owner().SetActive(true);
    wasProposeAccepted = false;
}

void UiBonusLevelProposeScreen::InitializeButtons() {
    goAdsButton->InitializeButtons();
    buttons.To(goFreeButton->OnClick, this, &UiBonusLevelProposeScreen::Accept);
    buttons.To(closeButton->OnClick, this, &UiBonusLevelProposeScreen::CloseButton_OnClick);
}

void UiBonusLevelProposeScreen::DeinitializeButtons() {
    goAdsButton->DeinitializeButtons();
    AnimatorScreen::DeinitializeButtons();
}

void UiBonusLevelProposeScreen::Accept() {
    wasProposeAccepted = true;
    Hide();
}

void UiBonusLevelProposeScreen::GoAdsButton_OnVideoShowEnded(RewardedVideoButton::AdActionResultType result) {
    if (result == RewardedVideoButton::AdActionResultType::Success) Accept();
}

}  // namespace Trazzle::Ui
