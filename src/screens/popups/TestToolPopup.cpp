#include "screens/popups/TestToolPopup.h"

#include <charconv>

#include "core/ioc/Services.h"
#include "engine/scene/ComponentMethods.h"
#include "engine/text/Localization.h"
#include "game/ICommonStatisticsService.h"
#include "game/Shortcuts.h"
#include "game/modes/GameMode.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "publisher/GameCtrl.h"
#include "services/advertising/IAdvertisingManager.h"
#include "uikit/core/UiManager.h"

namespace Trazzle::Ui {

using Engine::Localization;
using Modules::General::IAdvertisingManager;
using Qe::GameTest;

static const Engine::ComponentClass<TestToolPopup> component("TestToolPopup");
static const Engine::ComponentMethods<TestToolPopup> methods{
    {"SetCoins_OnClick", &TestToolPopup::SetCoins_OnClick},
    {"SetGems_OnClick", &TestToolPopup::SetGems_OnClick},
    {"SetStage_OnClick", &TestToolPopup::SetStage_OnClick},
    {"HideButton_OnClicked", &TestToolPopup::HideButton_OnClicked}};

namespace {

// What the tester sets.

float Balance(CurrencyType type) { return Currencies().GetEarnedCurrency(type); }

void SetBalance(CurrencyType type, float value) { Currencies().AddCurrency(type, value - Balance(type)); }

int CurrentStage() { return Statistics().GetLevelsFinishedCount(GameMode::Draw) + 1; }

void SetCurrentStage(int value) { Statistics().SetLevelsFinishedCount(GameMode::Draw, std::max(value - 1, 0)); }

// Plain decimals only; the library would also take "inf" and "nan".
template <class T>
bool Parse(const std::string& text, T& value) {
    const char* end = text.data() + text.size();
    const auto [rest, error] = std::from_chars(text.data(), end, value);
    return error == std::errc() && rest == end && text.find_first_not_of("-.0123456789") == std::string::npos;
}

}  // namespace

void TestToolPopup::Fields(Engine::FieldVisitor& visit) {
    UiPopup::Fields(visit);
    FIELDS(txtErrMsg, skipVideoAdButton, skipPlaqueAdButton, coinAmount, gemsAmount, stage, inputCoinAmount,
           inputGemsAmount, inputStage);
}

void TestToolPopup::ShowScreen() {
    const auto* manager = Modules::UiKit::UiManager::Instance();
    if (inst || !manager) return;
    inst = manager->PopupManager().Show<TestToolPopup>(Modules::UiKit::UiPopupType::TestToolScreen, nullptr, nullptr);
}

void TestToolPopup::OnShown() {
    UiPopup::OnShown();
    if (const auto advertising = Modules::General::Services::AdvertisingManager())
        advertising->TryShowAdByModule(IAdvertisingManager::AdModule::Interstitial, "exit_game");
    buttons.To(skipVideoAdButton->OnValueChanged, this, &TestToolPopup::SkipVideoAdButton_OnValueChanged);
    buttons.To(skipPlaqueAdButton->OnValueChanged, this, &TestToolPopup::SkipPlaqueAdButton_OnValueChanged);
    for (const auto& field : {inputCoinAmount, inputGemsAmount, inputStage}) field->SetText({});
    RefreshToggles();
    RefreshAmounts();
}

// May come twice, since the popup hides itself before the stack does.
void TestToolPopup::OnHide() {
    inst = nullptr;
    UiPopup::OnHide();
}

void TestToolPopup::HideButton_OnClicked() {
    Hide(nullptr, nullptr);
    Modules::UiKit::UiManager::Instance()->PopupManager().HideCurrent(nullptr, nullptr);
}

void TestToolPopup::SkipVideoAdButton_OnValueChanged(bool isOn) {
    GameTest::isSkipVideoAd = isOn;
    RefreshToggles();
}

void TestToolPopup::SkipPlaqueAdButton_OnValueChanged(bool isOn) {
    GameTest::isSkipPlaqueAd = isOn;
    RefreshToggles();
}

void TestToolPopup::RefreshToggles() {
    skipVideoAdButton->SetOnSilently(GameTest::isSkipVideoAd);
    skipPlaqueAdButton->SetOnSilently(GameTest::isSkipPlaqueAd);
}

void TestToolPopup::RefreshAmounts() {
    txtErrMsg->SetText({});
    coinAmount->SetText(Localization::Text("tester/coins", Engine::NumberText(Balance(CurrencyType::Simple))));
    gemsAmount->SetText(Localization::Text("tester/gems", Engine::NumberText(Balance(CurrencyType::Premium))));
    stage->SetText(Localization::Text("tester/stage", CurrentStage()));
}

template <class T>
bool TestToolPopup::Read(const Engine::InputField& field, T minimum, T& value) {
    const bool isNumber = Parse(field.Text(), value);
    if (isNumber && value >= minimum) return true;
    txtErrMsg->SetText(Localization::Text(isNumber ? "tester/wrong_range" : "tester/wrong_format"));
    return false;
}

void TestToolPopup::SetCoins_OnClick() {
    float value = 0;
    if (!Read(*inputCoinAmount, 0.0f, value)) return;
    SetBalance(CurrencyType::Simple, value);
    RefreshAmounts();
}

void TestToolPopup::SetGems_OnClick() {
    float value = 0;
    if (!Read(*inputGemsAmount, 0.0f, value)) return;
    SetBalance(CurrencyType::Premium, value);
    RefreshAmounts();
}

void TestToolPopup::SetStage_OnClick() {
    int value = 0;
    if (!Read(*inputStage, 1, value)) return;
    SetCurrentStage(value);
    RefreshAmounts();
}

}  // namespace Trazzle::Ui
