#include "uikit/screens/MainMenuScreen.h"

#include "uikit/popups/StockPopups.h"

namespace Modules::UiKit {

static const Engine::ComponentClass<MainMenuKeys> keyRow("MainMenuKeys");
static const Engine::ComponentClass<MainMenuScreen> mainMenu("MainMenuScreen");

void MainScreenBase::Fields(Engine::FieldVisitor& visit) {
    UiScreen::Fields(visit);
    FIELDS(playButton);
}

void MainScreenBase::OnEnabled() {
    UiScreen::OnEnabled();
    listening.To(playButton->OnClick, this, [this] { PlayButton_OnClick(); });
}

void MainMenuKeys::Initialize(int keysCount) {
    for (size_t i = 0; i < keys.size(); ++i) keys[i]->SetActive(static_cast<int>(i) < keysCount);
}

void MainMenuScreen::Fields(Engine::FieldVisitor& visit) {
    MainScreenBase::Fields(visit);
    FIELDS(moneyWidget, progressMap, bonusPanel, keys, settingsButton, rouletteButton, fairButton, shopButton);
}

void MainMenuScreen::Initialize(Settings screenSettings, StateEvents stateEvents) {
    MainScreenBase::Initialize(screenSettings, std::move(stateEvents));
    settings = RequireSettings<MainMenuSettings>(screenSettings);
    if (bonusPanel) bonusPanel->SetActive(settings->IsBonusLevel && settings->IsBonusLevel());
    if (keys) keys->Initialize(settings->KeysCount ? settings->KeysCount() : 0);
    RefreshMoney();
    if (rouletteButton)
        rouletteButton->Owner().SetActive(settings->IsRouletteAvailable && settings->IsRouletteAvailable());
    if (!progressMap) return;
    progressMap->Owner().SetActive(static_cast<bool>(settings->ProgressMapDelegate));
    if (!settings->ProgressMapDelegate) return;
    progressMap->Init(settings->ProgressMapDelegate);
    progressMap->Play();
}

void MainMenuScreen::RefreshMoney() {
    if (!moneyWidget || !settings->GetCurrencyAmount) return;
    shownMoney = settings->GetCurrencyAmount();
    moneyWidget->Initialize(shownMoney);
}

// A popup above the menu may have paid.
void MainMenuScreen::OnUpdate() {
    if (!moneyWidget || !settings->GetCurrencyAmount) return;
    const int amount = settings->GetCurrencyAmount();
    if (amount != std::exchange(shownMoney, amount)) moneyWidget->SetMoneyCount(amount);
}

void MainMenuScreen::OnEnabled() {
    MainScreenBase::OnEnabled();
    if (settingsButton) listening.To(settingsButton->OnClick, this, &MainMenuScreen::SettingsButton_OnClick);
    if (rouletteButton) listening.To(rouletteButton->OnClick, this, &MainMenuScreen::RouletteButton_OnClick);
    if (fairButton) listening.To(fairButton->OnClick, this, &MainMenuScreen::FairButton_OnClick);
    if (shopButton) listening.To(shopButton->OnClick, this, &MainMenuScreen::ShopButton_OnClick);
    RefreshMoney();
}

void IngameScreenBase::Fields(Engine::FieldVisitor& visit) {
    UiScreen::Fields(visit);
    FIELDS(progressBar, settingsButton, homeButton, keyComponents);
}

void IngameScreenBase::OnEnabled() {
    UiScreen::OnEnabled();
    listening.To(settingsButton->OnClick, this, [this] { SettingsButton_OnClick(); });
    if (homeButton) listening.To(homeButton->OnClick, this, [this] { HomeButton_OnClick(); });
}

}  // namespace Modules::UiKit
