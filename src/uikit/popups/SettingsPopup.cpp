#include "uikit/popups/SettingsPopup.h"

#include <stdexcept>

#include "core/init/IPrivacyManager.h"
#include "core/ioc/EventDispatcher.h"
#include "core/ioc/Services.h"
#include "core/platform/ISoundManager.h"
#include "core/store/StatisticsManager.h"
#include "engine/device/Internet.h"
#include "uikit/core/UiManager.h"
#include "uikit/popups/StockPopups.h"

namespace Modules::UiKit {

using General::EventDispatcher;
using General::Services;

static const Engine::ComponentClass<SettingsPopupBase> component("SettingsPopupBase");

bool PopupSettingsSettings::IsPrivacyPolicyAvailable() {
    const auto privacy = Services::PrivacyManager();
    return privacy && privacy->IsPrivacyButtonAvailable();
}

bool SettingsPopupBase::ButtonWithRoot::IsSet() const {
    if (static_cast<bool>(button) != static_cast<bool>(root))
        throw std::logic_error("Set or unset both button and root");
    return static_cast<bool>(button);
}
void SettingsPopupBase::ButtonWithRoot::SetActiveIfSet(bool isActive) const {
    if (IsSet()) root->SetActive(isActive);
}
void SettingsPopupBase::Switch::Show(bool isOn) const {
    enabledObject->SetActive(isOn);
    disabledObject->SetActive(!isOn);
}

void SettingsPopupBase::Fields(Engine::FieldVisitor& visit) {
    UiPopup::Fields(visit);
    FIELDS(closeButton, optionalButtonsRoot, privacyButton);
    visit("vibrationButton", vibration.button);
    visit("enabledVibrationObject", vibration.enabledObject);
    visit("disabledVibrationObject", vibration.disabledObject);
    visit("musicButton", music.button);
    visit("enabledMusicObject", music.enabledObject);
    visit("disabledMusicObject", music.disabledObject);
    visit("soundButton", sound.button);
    visit("enabledSoundObject", sound.enabledObject);
    visit("disabledSoundObject", sound.disabledObject);
}

void SettingsPopupBase::OnCreated() {
    vibration.Show(IsVibrationEnabled());
    music.Show(IsMusicEnabled());
    sound.Show(IsSoundEnabled());
}

void SettingsPopupBase::OnEnabled() {
    UiPopup::OnEnabled();
    listening.To(closeButton->OnClick, this, &SettingsPopupBase::CloseButton_OnClick);
    if (privacyButton.IsSet())
        listening.To(privacyButton.button->OnClick, this, &SettingsPopupBase::PrivacyButton_OnClick);
    listening.To(vibration.button->OnClick, this, &SettingsPopupBase::VibrationButton_OnClick);
    listening.To(music.button->OnClick, this, &SettingsPopupBase::MusicButton_OnClick);
    listening.To(sound.button->OnClick, this, &SettingsPopupBase::SoundButton_OnClick);
}

void SettingsPopupBase::Initialize(Settings settings, StateEvents stateEvents) {
    UiPopup::Initialize(settings, std::move(stateEvents));
    if (settings) RequireSettings<PopupSettingsSettings>(settings);
    privacyButton.SetActiveIfSet(true);
    if (optionalButtonsRoot) optionalButtonsRoot->SetActive(true);
}

void SettingsPopupBase::OnShow() {
    UiPopup::OnShow();
    if (const auto ads = Services::GetService<IUiAdsController>()) ads->TryShowSettingsScreenShowInterstitial(nullptr);
}

void SettingsPopupBase::OnHide() {
    UiPopup::OnHide();
    if (const auto ads = Services::GetService<IUiAdsController>()) ads->TryShowSettingsScreenHideInterstitial(nullptr);
}

// Switches

bool SettingsPopupBase::IsVibrationEnabled() const {
    const auto statistics = Services::StatisticsManager();
    return !statistics || statistics->IsVibrationEnabled();
}
bool SettingsPopupBase::IsMusicEnabled() const {
    const auto statistics = Services::StatisticsManager();
    return !statistics || statistics->IsMusicEnabled();
}
bool SettingsPopupBase::IsSoundEnabled() const {
    const auto statistics = Services::StatisticsManager();
    return !statistics || statistics->IsSoundEnabled();
}

void SettingsPopupBase::SetVibrationEnabled(bool value) {
    vibration.Show(value);
    if (const auto statistics = Services::StatisticsManager()) statistics->SetVibrationEnabled(value);
    EventDispatcher::Dispatch(VibrationValueChanged(value));
}

void SettingsPopupBase::SetMusicEnabled(bool value) {
    music.Show(value);
    if (const auto statistics = Services::StatisticsManager()) statistics->SetMusicEnabled(value);
    if (const auto sounds = Services::SoundManager()) sounds->SetMusicEnabled(value);
    EventDispatcher::Dispatch(MusicValueChanged(value));
}

void SettingsPopupBase::SetSoundEnabled(bool value) {
    sound.Show(value);
    if (const auto statistics = Services::StatisticsManager()) statistics->SetSoundEnabled(value);
    if (const auto sounds = Services::SoundManager()) sounds->SetSoundEnabled(value);
    EventDispatcher::Dispatch(SoundValueChanged(value));
}

// Ways out

void SettingsPopupBase::CloseButton_OnClick() { UiManager()->PopupManager().HideCurrent(nullptr, nullptr); }

void SettingsPopupBase::PrivacyButton_OnClick() {
    UiPopupManager& popups = UiManager()->PopupManager();
    if (!Engine::Internet::IsReachable()) {
        popups.Show<UiPopup>(UiPopupType::NoInternet, nullptr, nullptr);
        return;
    }
    const auto privacy = Services::PrivacyManager();
    if (!privacy) return;
    const auto open = [this](bool isFound, const std::string& address) {
        if (isFound) {
            Engine::Internet::OpenAddress(address);
            return;
        }
        const auto failure = std::make_shared<PopupMessageSettings>();
        failure->Message = "Cannot receive Terms and Policy URL";
        UiManager()->PopupManager().Show<UiPopup>(UiPopupType::Message, failure, nullptr);
    };
    privacy->GetTermsAndPolicyURI({this, open});
}

}  // namespace Modules::UiKit
