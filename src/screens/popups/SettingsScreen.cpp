#include "screens/popups/SettingsScreen.h"

#include "presentation/device/VibrationManager.h"
#include "presentation/sounds/SoundManager.h"
#include "publisher/AD.h"
#include "publisher/GameCtrl.h"
#include "publisher/sdk/Managers.h"
#include "screens/popups/TestToolPopup.h"

namespace Trazzle::Ui {

static const Engine::ComponentClass<SettingsScreen> component("SettingsScreen");

void SettingsScreen::Fields(Engine::FieldVisitor& visit) {
    AnimatorScreen::Fields(visit);
    FIELDS(hideButton, toolButton, termOfUseButton, userAgreementButton, musicButton, soundButton, vibrationButton,
           txtEmail);
}

void SettingsScreen::OnInitialize() {
    AnimatorScreen::OnInitialize();
    for (const Toggle& toggle : Toggles()) toggle.button.Initialize();
    Refresh();
    termOfUseButton->Owner().SetActive(true);
    userAgreementButton->Owner().SetActive(true);
    txtEmail->SetText(Qe::GameCtrl::inst().Configs().email);
}

void SettingsScreen::Deinitialize() {
    for (const Toggle& toggle : Toggles()) toggle.button.Deinitialize();
    AnimatorScreen::Deinitialize();
}

void SettingsScreen::Show() {
    AnimatorScreen::Show();
    Qe::AD::OpenLoadMsg(1);
}

void SettingsScreen::Hide() {
    Qe::AD::CloseLoadMsg();
    AnimatorScreen::Hide();
}

void SettingsScreen::HideImmediately() {
    Qe::AD::CloseLoadMsg();
    AnimatorScreen::HideImmediately();
}

// Buttons

std::vector<SettingsScreen::Toggle> SettingsScreen::Toggles() {
    return {
        {vibrationButton, {this, [this] { SetVibration(true); }}, {this, [this] { SetVibration(false); }}},
        {musicButton, {this, [this] { SetMusic(true); }}, {this, [this] { SetMusic(false); }}},
        {soundButton, {this, [this] { SetSound(true); }}, {this, [this] { SetSound(false); }}},
    };
}

void SettingsScreen::InitializeButtons() {
    toolButton->Owner().SetActive(Qe::GameTest::isEnabled);
    buttons.To(toolButton->OnClick, this, &SettingsScreen::ToolButton_OnClick);
    buttons.To(termOfUseButton->OnClick, this, &SettingsScreen::TermOfUseButton_OnClick);
    buttons.To(userAgreementButton->OnClick, this, &SettingsScreen::UserAgreementButton_OnClick);
    buttons.To(hideButton->OnClick, this, &SettingsScreen::HideButton_OnClick);
    for (const Toggle& toggle : Toggles()) {
        toggle.button.AddButtonOnClickCallback(toggle.turnOn, false);
        toggle.button.AddButtonOnClickCallback(toggle.turnOff, true);
    }
}

void SettingsScreen::DeinitializeButtons() {
    AnimatorScreen::DeinitializeButtons();
    for (const Toggle& toggle : Toggles()) {
        toggle.button.RemoveButtonOnClickCallback(toggle.turnOn, false);
        toggle.button.RemoveButtonOnClickCallback(toggle.turnOff, true);
    }
}

void SettingsScreen::ToolButton_OnClick() {
    Hide();
    TestToolPopup::ShowScreen();
}

void SettingsScreen::TermOfUseButton_OnClick() { Vq::CoreManager::Instance().OpenPrivacyPolicy(); }
void SettingsScreen::UserAgreementButton_OnClick() { Vq::CoreManager::Instance().OpenUserAgreementByWeb(); }

// Settings

void SettingsScreen::SetVibration(bool isOn) {
    VibrationManager::SetVibrationEnabled(isOn);
    Refresh();
}

void SettingsScreen::SetMusic(bool isOn) {
    SoundManager::Instance()->MuteCategory(MusicCategory::Music, !isOn);
    SoundManager::Instance()->SaveMutedCategoriesData();
    Refresh();
}

void SettingsScreen::SetSound(bool isOn) {
    SoundManager::Instance()->MuteCategory(MusicCategory::Ingame, !isOn);
    SoundManager::Instance()->MuteCategory(MusicCategory::Ui, !isOn);
    SoundManager::Instance()->SaveMutedCategoriesData();
    Refresh();
}

void SettingsScreen::Refresh() {
    const SoundManager& sounds = *SoundManager::Instance();
    vibrationButton.SetEnabled(VibrationManager::IsVibrationEnabled());
    musicButton.SetEnabled(!sounds.IsMutedCategory(MusicCategory::Music));
    soundButton.SetEnabled(!sounds.IsMutedCategory(MusicCategory::Ingame));
}

}  // namespace Trazzle::Ui
