/*
 * Rolls the numbers of a top bar from what they show now to what the player has earned. Two paths
 * lead there: a change of the balances refreshes every counter of the bar, and a reward dropped in
 * the level refreshes its own counter after a delay. Both read the amount from currencyInfo and
 * end in UpdateCurrencyCount, which starts from lastCurrencyCountUiValue. Until
 * InitializeCurrencyRefresh has set currencyInfo, a refresh leaves the numbers as they are.
 */
#include "meta/rewards/UiHudTop.h"

#include <algorithm>

#include "core/store/CustomDebug.h"
#include "engine/base/Contains.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "levels/objects/physical/BonusLevelSettings.h"
#include "levels/objects/pickups/RewardCollectComponent.h"
#include "presentation/utility/TextExtensions.h"

namespace Trazzle::Ui {

using Engine::Tweens;
using Modules::General::CustomDebug;

static const Engine::ComponentClass<UiHudTop> component("UiHudTop");

void UiHudTop::CurrencyData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(currencyType, currencyCountText, currencyRoot, currencyAnimator, announcerText);
}

void UiHudTop::Fields(Engine::FieldVisitor& visit) { FIELDS(currencyData, canvasGroup, defaultFactorAnimation); }

// Following the level

UiHudCurrencyAmountController::UiHudCurrencyAmountController(UiHudTop& uiHudTop)
    : uiHudTop(uiHudTop), bonusLevelSettings(*IngameData::Settings().bonusLevelSettings) {}

void UiHudCurrencyAmountController::Initialize() {
    listening.To(RewardCollectComponent::OnRewardDropped, this,
                 &UiHudCurrencyAmountController::RewardCollectComponent_OnRewardDropped);
}

// Stops listening first, so that no new sequence starts, then drops those still waiting, which
// carry the controller as their id. Rolls that have already begun carry the bar's id instead and
// are finished by UiHudTop::Deinitialize.
void UiHudCurrencyAmountController::Deinitialize() {
    StopListening();
    Tweens::Kill(this);
}

void UiHudCurrencyAmountController::RewardCollectComponent_OnRewardDropped(PhysicalLevelObject*,
                                                                           CurrencyType currencyType, float) {
    const float duration = bonusLevelSettings.currencyUpdateDuration;
    const auto roll = [this, currencyType, duration] { uiHudTop.RefreshCertainCurrencyVisual(currencyType, duration); };
    const auto snap = [this, currencyType] { uiHudTop.RefreshCertainCurrencyVisual(currencyType, 0); };
    // Both steps read the balance when they run, not when the reward dropped. With a delay of 0.5
    // and a duration of 0.3, the roll starts at 0.5 s, and at 0.8 s the snap writes the balance of
    // that moment, so gains made during the roll are included.
    Tweens::Sequence()
        .Wait(bonusLevelSettings.delayBeforeCurrencyUpdate)
        .Call(this, roll)
        .Wait(duration)
        .OnComplete(this, snap)
        .Id(this);
}

void UiHudTop::Initialize() {
    if (!amountController) amountController = std::make_unique<UiHudCurrencyAmountController>(*this);
    amountController->Initialize();
}

// The controller is kept and used again by the next Initialize.
void UiHudTop::Deinitialize() {
    if (amountController) amountController->Deinitialize();
    Tweens::Complete(this);
}

// Following the balances

void UiHudTop::InitializeCurrencyRefresh(bool isImmediatelyChange) {
    currencyInfo = &Currencies();
    currencyInfo->OnAnyCurrencyCountChanged.Add(this, &UiHudTop::HandleCurrencyChange);
    isSubscribed = true;
    // A later call with false, such as the one in ShowBalances, does not turn this off again.
    isImmediately |= isImmediatelyChange;
}

// currencyInfo stays set, so a dropped reward or a direct refresh can still read the balances;
// they just no longer arrive by themselves.
void UiHudTop::DeinitializeCurrencyRefresh() {
    if (currencyInfo) currencyInfo->OnAnyCurrencyCountChanged.Remove(this, &UiHudTop::HandleCurrencyChange);
    isSubscribed = false;
    Tweens::Complete(this);
}

void UiHudTop::ShowBalances(std::vector<CurrencyType> excluded) {
    InitializeCurrencyRefresh(false);
    // Must come before the refresh, which decides by this list which counters are visible.
    SetupExcludedTypes(std::move(excluded));
    RefreshCurrencyVisual(0);
}

void UiHudTop::RefreshCurrencyVisual(float duration) {
    for (const CurrencyData& data : currencyData) {
        const bool isExcluded = Engine::Contains(excludedTypes, data.currencyType);
        data.currencyRoot->SetActive(!isExcluded && CurrencyTypeExtensions::IsAvailableForShow(data.currencyType));
        // The number is refreshed even while its counter is hidden, so a counter that appears
        // later does not start from an old value.
        RefreshCertainCurrencyVisual(data.currencyType, duration);
    }
}

void UiHudTop::RefreshCertainCurrencyVisual(CurrencyType type, float duration) {
    if (currencyInfo) UpdateCurrencyCount(type, currencyInfo->GetEarnedCurrency(type), duration);
}

void UiHudTop::UpdateCurrencyCount(CurrencyType currencyType, float value, float duration) {
    CurrencyData* data = FindCurrencyData(currencyType);
    if (!data) {
        CustomDebug::LogFormat("No data found for currency type {0} in {1}", currencyType, Name());
        return;
    }
    // Ends a roll still running on this text before its last value is read below. If a roll from
    // 100 to 150 is under way when 170 arrives, the next one starts at 150, and two rolls never
    // write to the same text.
    Tweens::Complete(data->currencyCountText);
    // Finds the counter anew at each step, because a pointer into currencyData would dangle if the
    // vector were filled again during the roll.
    const auto write = [this, currencyType](float shown) {
        CurrencyData* rolled = FindCurrencyData(currencyType);
        rolled->lastCurrencyCountUiValue = shown;
        rolled->currencyCountText->SetText(FloatExtension::ToShortBalance(shown));
    };
    const float from = data->lastCurrencyCountUiValue;
    // An equal value is still written: a first balance of 0 matches the initial 0, but the text
    // has not been set yet.
    if (isImmediately || Engine::Approximately(duration, 0) || Engine::Approximately(value, from)) return write(value);
    // The id lets the bar finish all its rolls together, the target lets a new roll finish just
    // the one on its own text.
    Tweens::Value(from, value, duration, {this, write}).Id(this).Target(data->currencyCountText.Get());
}

// Looks

void UiHudTop::Fade(const FactorAnimation& animation, bool isReversed) {
    if (!canvasGroup) {
        CustomDebug::Log("Canvas group on Hud Top is not assigned, but you are trying to use it!");
        return;
    }
    // Number rolls share this id, so a fade reaches them as well as an earlier fade.
    Tweens::CompleteSilently(this);
    animation.Play({canvasGroup.Get(), &Engine::CanvasGroup::SetAlpha}, this, nullptr, isReversed);
}

void UiHudTop::PlayCurrencyAnimation(CurrencyType currencyType, std::string_view trigger) {
    CurrencyData* data = FindCurrencyData(currencyType);
    if (data && data->currencyAnimator) data->currencyAnimator->SetTrigger(trigger);
}

// The first match wins if a type is listed twice. The pointer leads into currencyData and is good
// only while that vector keeps its elements.
UiHudTop::CurrencyData* UiHudTop::FindCurrencyData(CurrencyType type) {
    const auto found = std::find_if(currencyData.begin(), currencyData.end(),
                                    [=](const CurrencyData& data) { return data.currencyType == type; });
    return found == currencyData.end() ? nullptr : &*found;
}

Engine::Node* UiHudTop::FindCurrencyRootTransform(CurrencyType type) {
    const CurrencyData* data = FindCurrencyData(type);
    return data ? data->currencyRoot.Get() : nullptr;
}

Engine::Node* UiHudTop::FindCurrencyTextTransform(CurrencyType type) {
    const Engine::UiText* text = FindCurrencyText(type);
    return text ? &text->Owner() : nullptr;
}

Engine::UiText* UiHudTop::FindCurrencyText(CurrencyType type) {
    const CurrencyData* data = FindCurrencyData(type);
    return data ? data->currencyCountText.Get() : nullptr;
}

float UiHudTop::FindLastCurrencyCountUiValue(CurrencyType type) {
    const CurrencyData* data = FindCurrencyData(type);
    return data ? data->lastCurrencyCountUiValue : 0;
}

// The first bar must be assigned; the second is optional.
void UiHudTopSelector::ShowActualUiHudTop() const {
    uiHudTop->Owner().SetActive(true);
    if (uiHudTopCurrencyPropose) uiHudTopCurrencyPropose->Owner().SetActive(false);
}

}  // namespace Trazzle::Ui
