#include "screens/level/ResultPanels.h"

#include "app/services/CommonStatisticsService.h"
#include "app/services/GameServices.h"
#include "app/services/LevelEnvironment.h"
#include "core/ioc/Services.h"
#include "engine/ui/LayoutGroup.h"
#include "levels/flow/FromLevelToLevel.h"
#include "levels/flow/LevelsManager.h"
#include "levels/order/GameModeExtension.h"
#include "levels/progress/LevelContext.h"
#include "levels/progress/LevelProgress.h"
#include "levels/progress/LevelProgressObserver.h"
#include "publisher/AD.h"
#include "screens/core/UiScreenManager.h"
#include "screens/level/ResultScreen.h"
#include "services/advertising/IAdvertisingManager.h"
#include "services/analytics/TJ.h"

namespace Trazzle::Ui {

namespace {

using Modules::General::IAdvertisingManager;

void ShowInterstitial(const char* placement, IAdvertisingManager::AdCallback callback = nullptr) {
    Modules::General::Services::AdvertisingManager()->TryShowAdByModule(IAdvertisingManager::AdModule::Interstitial,
                                                                        placement, std::move(callback));
}

const LevelProgress& Progress() { return *GameServices::Instance()->LevelEnvironment().Progress(); }

// Of the mode being played, from 1.
int NumberOfLevel() {
    const GameServices& services = *GameServices::Instance();
    const LevelContext* context = services.LevelEnvironment().Context();
    return context ? services.CommonStatisticService().GetLevelsFinishedCount(context->Mode()) + 1 : 1;
}

}  // namespace

void ResultPanel::ShowObjects(bool isShown) {
    for (const auto& object : objects) object->SetActive(isShown);
}

void ResultPanel::Disable() {
    ShowObjects(false);
    DisableButtons();
}

// Lost

void ResultLoseBehaviour::Data::Fields(Engine::FieldVisitor& visit) {
    visit("rootObject", rootObject);
    visit("headerObject", headerObject);
    visit("indexHeaderText", indexHeaderText);
    visit("reloadButton", reloadButton);
}

void ResultLoseBehaviour::Enable() {
    ResultPanel::Enable();
    data.indexHeaderText->SetText(std::to_string(NumberOfLevel()));
    data.reloadButton->OnClick.Add(this, &ResultLoseBehaviour::ReloadButton_OnClick);
}

void ResultLoseBehaviour::DisableButtons() {
    data.reloadButton->OnClick.Remove(this, &ResultLoseBehaviour::ReloadButton_OnClick);
}

void ResultLoseBehaviour::ReloadButton_OnClick() {
    DisableButtons();
    const auto leave = [this](IAdvertisingManager::AdActionResultType) {
        LevelProgressObserver::TriggerLevelReload();
        resultScreen.Hide();
    };
    ShowInterstitial("level_win", {this, leave});
}

// Paused

void ResultPauseBehaviour::Data::Fields(Engine::FieldVisitor& visit) {
    visit("rootObject", rootObject);
    visit("headerRootObject", headerRootObject);
    visit("menuButton", menuButton);
    visit("resumeButton", resumeButton);
}

void ResultPauseBehaviour::Enable() {
    ResultPanel::Enable();
    data.resumeButton->OnClick.Add(this, &ResultPauseBehaviour::ResumeButton_OnClick);
    data.menuButton->OnClick.Add(this, &ResultPauseBehaviour::MenuButton_OnClick);
}

void ResultPauseBehaviour::DisableButtons() {
    data.resumeButton->OnClick.Remove(this, &ResultPauseBehaviour::ResumeButton_OnClick);
    data.menuButton->OnClick.Remove(this, &ResultPauseBehaviour::MenuButton_OnClick);
}

void ResultPauseBehaviour::ResumeButton_OnClick() { resultScreen.Hide(); }

void ResultPauseBehaviour::MenuButton_OnClick() {
    DisableButtons();
    ShowInterstitial("game_out");
    FromLevelToLevel::PlayTransition([] {
        UiScreenManager::Instance()->HideAll(true);
        LevelsManager::Instance()->CompleteLevel(LevelResult::Leave);
    });
}

// Won

void ResultCommonCompleteBehaviour::CurrencyData::Fields(Engine::FieldVisitor& visit) {
    visit("currencyType", currencyType);
    visit("showRoot", showRoot);
    visit("currencyCounter", currencyCounter);
}

void ResultCommonCompleteBehaviour::Data::Fields(Engine::FieldVisitor& visit) {
    visit("rootObject", rootObject);
    visit("headerRootObject", headerRootObject);
    visit("headerIndexText", headerIndexText);
    visit("currencyRoot", currencyRoot);
    visit("currencyLines", currencyLines);
    visit("currencyData", currencyData);
    visit("usualRewardButton", usualRewardButton);
    visit("usualRewardText", usualRewardText);
    visit("gemUsualRewardIcon", gemUsualRewardIcon);
    visit("coinUsualRewardIcon", coinUsualRewardIcon);
    visit("usualNextButtonRoot", usualNextButtonRoot);
    visit("currencyNextButtonRoot", currencyNextButtonRoot);
}

void ResultCommonCompleteBehaviour::Enable() {
    ResultPanel::Enable();
    RefreshCurrencyInfo();
    RefreshHeader();
    data.usualRewardButton->OnClick.Add(this, &ResultCommonCompleteBehaviour::UsualRewardButton_OnClick);
    RefreshCurrencyIcons();
}

void ResultCommonCompleteBehaviour::DisableButtons() {
    data.usualRewardButton->OnClick.Remove(this, &ResultCommonCompleteBehaviour::UsualRewardButton_OnClick);
}

void ResultCommonCompleteBehaviour::RefreshHeader() {
    // A scene between two levels comes when its level has been counted already.
    const LevelContext& context = *GameServices::Instance()->LevelEnvironment().Context();
    const bool isAfterLevel = !GameModeExtension::IsBoltwingLiveOps(context.Mode()) &&
                              GameModeExtension::IsProposalSceneMode(context.SceneMode());
    data.headerIndexText->SetText(std::to_string(NumberOfLevel() - isAfterLevel));
}

void ResultCommonCompleteBehaviour::RefreshCurrencyIcons() {
    const CurrencyType type = BonusCurrencyType();
    data.gemUsualRewardIcon->SetActive(type == CurrencyType::Premium);
    data.coinUsualRewardIcon->SetActive(type == CurrencyType::Simple);
    data.usualRewardText->SetText(UsualRewardLabel(type));
    data.usualNextButtonRoot->SetActive(!WasEarnedBonusCurrency());
    data.currencyNextButtonRoot->SetActive(WasEarnedBonusCurrency());
}

bool ResultCommonCompleteBehaviour::WasEarnedBonusCurrency() const {
    return Progress().TotalCurrencyPerLevelEndWithoutBonus(BonusCurrencyType()) > 0;
}

std::string ResultCommonCompleteBehaviour::UsualRewardLabel(CurrencyType type) const {
    return Progress().UiTotalCurrencyPerLevelEndWithoutBonus(type);
}

// Two on each line; one that is left over stands alone.
void ResultCommonCompleteBehaviour::RefreshCurrencyInfo() {
    data.currencyRoot->SetActive(true);
    for (const auto& line : data.currencyLines) line->SetActive(false);
    size_t shown = 0;
    Engine::HorizontalLayoutGroup* last = nullptr;
    for (const CurrencyData& currency : data.currencyData) {
        const bool isShown = Progress().ShouldShowCurrencyOnResult(currency.currencyType) &&
                             currency.currencyType != BonusCurrencyType();
        currency.showRoot->SetActive(isShown);
        if (!isShown) continue;
        Engine::Node& line = *data.currencyLines.at(shown++ / 2);
        line.SetActive(true);
        currency.showRoot->SetParent(&line);
        last = currency.showRoot->Get<Engine::HorizontalLayoutGroup>();
        if (last) last->SetAlignment(Engine::ChildAlignment::MiddleCenter);
        currency.currencyCounter->SetText(Progress().UiTotalCurrencyPerLevelEnd(currency.currencyType));
    }
    if (last && shown % 2 == 1) last->SetAlignment(Engine::ChildAlignment::UpperCenter);
}

void ResultCommonCompleteBehaviour::UsualRewardButton_OnClick() {
    const LevelContext* context = GameServices::Instance()->LevelEnvironment().Context();
    context && context->Mode() == GameMode::Draw ? Qe::AD::OpenPlaqueByLevel("level_win", TJ::StageId())
                                                 : ShowInterstitial("level_win");
    resultScreen.LoadModeHideAction();
}

}  // namespace Trazzle::Ui
