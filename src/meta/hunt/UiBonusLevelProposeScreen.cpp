#include "meta/hunt/UiBonusLevelProposeScreen.h"

#include "core/init/Scheduler.h"
#include "engine/animation/Tweens.h"
#include "game/Shortcuts.h"
#include "game/content/AbTestData.h"
#include "services/advertising/AdsVideoPlaceKeys.h"

namespace Trazzle::Ui {

using Modules::General::Scheduler;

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
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    Engine::Tweens::Kill(this);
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
    Scheduler::Instance().CallMethodWithDelay(this, {this, &UiBonusLevelProposeScreen::ShowCloseButton},
                                              RemoteValues().proposalSkipShowDelay);
}

void UiBonusLevelProposeScreen::ShowCloseButton() {
    Engine::Node& button = closeButton->Owner();
    button.SetActive(true);
    button.SetLocalScale({0, 0, 1});
    Engine::Tweens::Scale(button, 1, 0.25f).Ease(Engine::Ease::OutBack).Unscaled().Id(this);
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
