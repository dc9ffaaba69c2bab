#include "uikit/popups/RateUsPopup.h"

#include "core/store/CustomPlayerPrefs.h"
#include "engine/device/Internet.h"
#include "uikit/core/UiManager.h"

namespace Modules::UiKit {

using Prefs = General::CustomPlayerPrefs;

static const Engine::SettingsClass<RateUsSettings> settings("RateUsSettings");
static const Engine::ComponentClass<RateUsService> service("RateUsService");
static const Engine::ComponentClass<RateUsPopup> popup("RateUsPopup");
static const Engine::ComponentClass<RateUsLightPopupBase> lightPopup("RateUsLightPopupBase");

bool RateUsSettings::WasGameRated() { return Prefs::GetBool(WasGameRatedKey); }
void RateUsSettings::SetWasGameRated(bool value) { Prefs::SetBool(WasGameRatedKey, value, true); }
bool RateUsSettings::WasGameRateShown() { return Prefs::GetBool(WasRateUsShownKey); }
void RateUsSettings::SetWasGameRateShown(bool value) { Prefs::SetBool(WasRateUsShownKey, value, true); }

void RateUsService::RateApp() {
    Engine::Internet::OpenAddress(RateUsSettings::Instance().UrlAndroid());
    SetRated();
}

bool RateUsService::TryToShowNativeRatePopupIos() {
    Engine::Internet::OpenAddress(RateUsSettings::Instance().UrlIos());
    SetRated();
    return false;
}

bool RateUsPopup::Show() {
    const auto* manager = UiManager::Instance();
    if (!manager || RateUsSettings::WasGameRateShown()) return false;
    RateUsSettings::SetWasGameRateShown(true);
    const bool isShown = manager->PopupManager().Show<UiPopup>(UiPopupType::RateUs, nullptr, nullptr);
    if (!isShown) RateUsSettings::SetWasGameRateShown(false);  // he has not been asked
    return isShown;
}

void RateUsPopup::StateButton::SetActive(bool isActive) const {
    activeButton->Owner().SetActive(isActive);
    inactiveButtonRoot->SetActive(!isActive);
}

void RateUsPopup::Fields(Engine::FieldVisitor& visit) {
    UiPopup::Fields(visit);
    FIELDS(closePopupButton, nextStateButton, rateStateButton, starButtons);
}

void RateUsPopup::OnStart() {
    currentRateStars = 0;
    for (const StarButton& star : starButtons) star.fillStar->Owner().SetActive(false);
    rateStateButton.SetActive(false);
}

void RateUsPopup::OnEnabled() {
    UiPopup::OnEnabled();
    for (size_t i = 0; i < starButtons.size(); ++i) {
        listening.To(starButtons[i].button->OnClick, this, [this, i] { StarButton_OnClick(static_cast<int>(i)); });
    }
    listening.To(closePopupButton->OnClick, this, &RateUsPopup::ClosePopup);
    listening.To(nextStateButton->OnClick, this, &RateUsPopup::ClosePopup);
    listening.To(rateStateButton.activeButton->OnClick, this, &RateUsPopup::RateButton_OnClick);
}

void RateUsPopup::StarButton_OnClick(int index) {
    for (size_t i = 0; i < starButtons.size(); ++i) {
        if (currentRateStars == 0) starButtons[i].bounceAnimator->SetEnabled(false);
        starButtons[i].fillStar->Owner().SetActive(static_cast<int>(i) <= index);
    }
    currentRateStars = index + 1;
    rateStateButton.SetActive(true);
}

void RateUsPopup::RateButton_OnClick() {
    RateUsService& rating = *RateUsService::Instance();
    if (currentRateStars < StartCountToSendRating) {
        rating.SetRated();
    } else {
        rating.RateApp();
    }
    ClosePopup();
}

void RateUsPopup::ClosePopup() {
    UiManager()->PopupManager().HideCurrent(nullptr, nullptr);
    OnExit.Raise();
}

void RateUsLightPopupBase::Fields(Engine::FieldVisitor& visit) {
    UiPopup::Fields(visit);
    FIELDS(closeButton, rateButton);
}

void RateUsLightPopupBase::OnEnabled() {
    UiPopup::OnEnabled();
    listening.To(rateButton->OnClick, this, [this] { RateButton_OnClick(); });
    listening.To(closeButton->OnClick, this, [this] { CloseButton_OnClick(); });
}

}  // namespace Modules::UiKit
