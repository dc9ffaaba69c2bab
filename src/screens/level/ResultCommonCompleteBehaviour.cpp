#include "screens/level/ResultCommonCompleteBehaviour.h"

#include <algorithm>

#include "engine/ui/LayoutGroup.h"
#include "game/IProposalService.h"
#include "game/Shortcuts.h"
#include "game/modes/GameModeExtension.h"
#include "game/player/CurrencyType.h"
#include "levels/progress/LevelContext.h"
#include "levels/progress/LevelProgress.h"
#include "levels/progress/LevelProgressObserver.h"
#include "liveops/league/HappyHoursLeagueProposeController.h"
#include "liveops/season/HappyHoursSeasonEventProposeController.h"
#include "meta/offers/ResultRewardController.h"
#include "meta/skins/SkinProposalStatistic.h"
#include "presentation/input/TouchManager.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"
#include "presentation/utility/CommonUtility.h"
#include "publisher/AD.h"
#include "screens/level/ResultClaimSkinBehaviour.h"
#include "screens/level/ResultScreen.h"
#include "screens/level/RewardFlight.h"
#include "services/analytics/CommonEvents.h"
#include "services/analytics/TJ.h"

namespace Trazzle::Ui {

void ResultCommonCompleteBehaviour::Data::Fields(Engine::FieldVisitor& visit) {
    FIELDS(rootObject, headerRootObject, headerIndexText, skinBarRootObject, skinProgressText, skinProgressFill,
           nextLook, figure, figurePlaceAlone, figureScaleAlone, currencyRoot, currencyLines, currencyData,
           multiplyRewardButton, multiplyRewardText, gemMultiplyRewardButtonIcon, coinMultiplyRewardButtonIcon,
           usualRewardButton, usualRewardText, gemUsualRewardIcon, coinUsualRewardIcon, usualNextButtonRoot,
           currencyNextButtonRoot, uiHappyHoursLeague, uiHappyHoursSeasonEvent);
}

void ResultCommonCompleteBehaviour::Enable() {
    ResultPanel::Enable();
    RefreshSkinBar();
    RefreshCurrencyInfo();
    RefreshHeader();
    InitializeButtons();
    RefreshCurrencyIcons();
    ShowReward();
    CountHappyHours();
}

void ResultCommonCompleteBehaviour::Disable() {
    for (const auto& helper : currencyHelpers) helper->Deinitialize();
    currencyHelpers.clear();
    data.uiHappyHoursLeague->Deinitialize();
    data.uiHappyHoursSeasonEvent->Deinitialize();
    Engine::Tweens::Kill(this);
    ResultPanel::Disable();
}

void ResultCommonCompleteBehaviour::Deinitialize() {
    for (const auto& helper : currencyHelpers) helper->Deinitialize();
    data.uiHappyHoursLeague->Deinitialize();
    data.uiHappyHoursSeasonEvent->Deinitialize();
    Engine::Tweens::Complete(this);
}

// The way to the next look

bool ResultCommonCompleteBehaviour::IsProposalSkinAvailable() const { return Proposals().SkinProposal().CanPropose(); }

// A scene between two levels comes when the level has been counted already.
void ResultCommonCompleteBehaviour::RefreshSkinBar() {
    const bool isAvailable = IsProposalSkinAvailable();
    if (isAvailable) {
        const float progress = Proposals().SkinProposal().CurrentSkinProgress();
        const float delta = Proposals().SkinProposal().SkinProgressDelta();
        const bool isCounted = Context()->SceneMode() != GameMode::None;
        const float from = std::max(isCounted ? progress - delta : progress, 0.0f);
        const float to = std::min(isCounted ? progress : progress + delta, 1.0f);
        if (to >= 1) LevelProgressObserver::TriggerBarFillingShown();
        RunBarFill(from, to);
        if (data.nextLook) ResultClaimSkinBehaviour::DressAsProposed(*data.nextLook);
    }
    data.skinBarRootObject->SetActive(isAvailable);
}

void ResultCommonCompleteBehaviour::RunBarFill(float from, float to) {
    const auto show = [this](float value) {
        data.skinProgressFill->SetFillAmount(value);
        data.skinProgressText->SetText(CommonUtility::ToStringPercents(value) + "%");
    };
    show(from);
    if (to > from) SoundManager::Instance()->PlaySound(AudioKeys::Ui::PROGRESS_FILL);
    Engine::Tweens::Value(from, to, 1.5f, {this, show}).Ease(Engine::Ease::Linear).Id(this);
}

// What was earned

void ResultCommonCompleteBehaviour::RefreshHeader() {
    // A scene between two levels comes when its level has been counted already.
    const LevelContext& context = *Context();
    const bool isAfterLevel =
        !GameModeExtension::IsBoltwingLiveOps(context.Mode()) && context.SceneMode() != GameMode::None;
    data.headerIndexText->SetText(std::to_string(NumberOfLevel() - isAfterLevel));
}

void ResultCommonCompleteBehaviour::RefreshCurrencyIcons() {
    const CurrencyType type = BonusCurrencyType();
    data.gemMultiplyRewardButtonIcon->SetActive(type == CurrencyType::Premium);
    data.gemUsualRewardIcon->SetActive(type == CurrencyType::Premium);
    data.coinMultiplyRewardButtonIcon->SetActive(type == CurrencyType::Simple);
    data.coinUsualRewardIcon->SetActive(type == CurrencyType::Simple);
    data.multiplyRewardText->SetText(MultipliedRewardLabel(type));
    data.usualRewardText->SetText(UsualRewardLabel(type));
    data.usualNextButtonRoot->SetActive(!WasEarnedBonusCurrency());
    data.currencyNextButtonRoot->SetActive(WasEarnedBonusCurrency());
}

void ResultCommonCompleteBehaviour::ShowReward() {
    auto* flight = data.rootObject->Get<RewardFlight>();
    if (!flight || !WasEarnedBonusCurrency()) return;
    const bool isPremium = BonusCurrencyType() == CurrencyType::Premium;
    const Engine::Node& icon = isPremium ? *data.gemUsualRewardIcon : *data.coinUsualRewardIcon;
    flight->Play(*icon.Get<Engine::UiImage>(), *data.usualRewardText,
                 isPremium ? AudioKeys::Ui::GEM_COUNT : AudioKeys::Ui::COIN_COUNT);
    flight->Count(*data.multiplyRewardText);
}

// Whoever presses has no patience for numbers that grow.
void ResultCommonCompleteBehaviour::FinishCounting() {
    Engine::Tweens::Complete(this);
    if (auto* flight = data.rootObject->Get<RewardFlight>()) flight->Finish();
}

bool ResultCommonCompleteBehaviour::WasEarnedBonusCurrency() const {
    return Progress()->TotalCurrencyPerLevelEndWithoutBonus(BonusCurrencyType()) > 0;
}

std::string ResultCommonCompleteBehaviour::MultipliedRewardLabel(CurrencyType type) const {
    return Progress()->UiTotalCurrencyPerLevelEndWithBonus(type);
}

std::string ResultCommonCompleteBehaviour::UsualRewardLabel(CurrencyType type) const {
    return Progress()->UiTotalCurrencyPerLevelEndWithoutBonus(type);
}

// Two on each line; one that is left over stands alone. Three lines are smaller, so that they end above the buttons.
void ResultCommonCompleteBehaviour::RefreshCurrencyInfo() {
    data.currencyRoot->SetActive(true);
    for (const auto& line : data.currencyLines) line->SetActive(false);
    size_t shown = 0;
    Engine::HorizontalLayoutGroup* last = nullptr;
    for (const CurrencyData& currency : data.currencyData) {
        const bool isShown = Progress()->ShouldShowCurrencyOnResult(currency.currencyType) &&
                             currency.currencyType != BonusCurrencyType();
        currency.showRoot->SetActive(isShown);
        if (!isShown) continue;
        Engine::Node& line = *data.currencyLines.at(shown++ / 2);
        line.SetActive(true);
        currency.showRoot->SetParent(&line);
        last = currency.showRoot->Get<Engine::HorizontalLayoutGroup>();
        if (last) last->SetAlignment(Engine::ChildAlignment::MiddleCenter);
        currency.currencyCounter->SetText(Progress()->UiTotalCurrencyPerLevelEnd(currency.currencyType));
    }
    if (last && shown % 2 == 1) last->SetAlignment(Engine::ChildAlignment::UpperCenter);
    data.currencyRoot->SetLocalScale(shown > 4 ? Engine::Vector3(0.72f, 0.72f, 1) : Engine::Vector3(1, 1, 1));
    if (shown > 0 || IsProposalSkinAvailable()) return;
    data.figure->SetAnchoredPosition(data.figurePlaceAlone);
    data.figure->Owner().SetLocalScale({data.figureScaleAlone, data.figureScaleAlone, 1});
}

void ResultCommonCompleteBehaviour::CountHappyHours() {
    const auto count = [this](auto& controller, Proposal::Ui::UiLiveOpsEvent& badge, CurrencyType type) {
        badge.Initialize(controller);
        badge.SetForceProposePlaceAllowed(false);
        currencyHelpers.push_back(
            std::make_shared<UiResultHappyHoursCurrencyHelper>(data.currencyData, AudioKeys::Ui::SKULL_ADD));
        currencyHelpers.back()->PlayAnimation(controller, controller.VisualSettings(), type);
    };
    count(Proposals().HappyHoursLeagueProposeController(), *data.uiHappyHoursLeague, CurrencyType::Skulls);
    count(Proposals().HappyHoursSeasonEventProposeController(), *data.uiHappyHoursSeasonEvent,
          CurrencyType::SeasonEventPoints);
}

// The two ways on

bool ResultCommonCompleteBehaviour::IsCurrencyBonusAvailable() const {
    return Proposals().IngameCurrencyMultiplier().IsAvailable() && !Progress()->WasCurrencyBonusClaimed() &&
           WasEarnedBonusCurrency();
}

void ResultCommonCompleteBehaviour::InitializeButtons() {
    RewardedVideoButton& multiply = *data.multiplyRewardButton;
    multiply.Owner().SetActive(IsCurrencyBonusAvailable());
    multiply.Initialize(BonusCurrencyType() == CurrencyType::Premium ? Qe::AdNames::Video_BonusDoubleReward
                                                                     : Qe::AdNames::Video_ResultDoubleReward);
    // Any video makes it visible, even where there is nothing to multiply.
    if (!WasEarnedBonusCurrency()) multiply.Owner().SetActive(false);
    multiply.InitializeButtons();
    buttons.To(multiply.OnVideoShowEnded, this, &ResultCommonCompleteBehaviour::BonusButton_OnVideoShowEnded);
    buttons.To(data.usualRewardButton->OnClick, this, &ResultCommonCompleteBehaviour::UsualRewardButton_OnClick);
    buttons.To(TouchManager::OnBeganTouchAnywhere, this, &ResultCommonCompleteBehaviour::FinishCounting);
}

void ResultCommonCompleteBehaviour::DisableButtons() {
    ResultPanel::DisableButtons();
    data.multiplyRewardButton->Deinitialize();
    data.multiplyRewardButton->DeinitializeButtons();
}

void ResultCommonCompleteBehaviour::UsualRewardButton_OnClick() {
    const LevelContext* context = Context();
    context && context->Mode() == GameMode::Draw ? Qe::AD::OpenPlaqueByLevel("level_win", TJ::StageId())
                                                 : ShowInterstitial("level_win");
    HideResult();
}

void ResultCommonCompleteBehaviour::BonusButton_OnVideoShowEnded(AdActionResultType result) {
    if (result != AdActionResultType::Success) return;
    TJ::isDoubleReward = true;
    Modules::General::CommonEvents::SendAdVideoReward(data.multiplyRewardButton->Placement());
    LevelProgressObserver::TriggerClaimCurrencyBonus(BonusCurrencyType());
    HideResult();
}

void ResultCommonCompleteBehaviour::HideResult() {
    if (!ResultScreenStateExtension::CanClaimVideoSkin()) return resultScreen.LoadModeHideAction();
    resultScreen.SwitchState(AnimationKeys::ResultScreen::CommonToSkinClaim);
    DisableButtons();
}

// The aiming event

bool ResultLiveOpsCompleteBehaviour::WasEarnedBonusCurrency() const {
    return Progress()->CurrencyPerLevelEnd(BonusCurrencyType()) > 0;
}

std::string ResultLiveOpsCompleteBehaviour::MultipliedRewardLabel(CurrencyType type) const {
    return Progress()->UiLiveOpsCurrencyPerLevelEnd(type, false, true);
}

std::string ResultLiveOpsCompleteBehaviour::UsualRewardLabel(CurrencyType type) const {
    return Progress()->UiLiveOpsCurrencyPerLevelEnd(type, false, false);
}

}  // namespace Trazzle::Ui
