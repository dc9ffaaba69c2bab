#include "levels/progress/LevelProgress.h"

#include "core/store/CustomPlayerPrefs.h"
#include "game/EventInterfaces.h"
#include "game/Shortcuts.h"
#include "game/content/AbTestData.h"
#include "game/modes/GameModeExtension.h"
#include "game/player/CurrencyType.h"
#include "levels/progress/LevelContext.h"
#include "levels/progress/LevelProgressObserver.h"
#include "presentation/utility/TextExtensions.h"

namespace Trazzle {

using Modules::General::CustomPlayerPrefs;

namespace {

// What a watched video makes of the amount.
float Multiplied(float value) { return value * static_cast<float>(RemoteValues().bonusMoneyMultiplier); }

}  // namespace

void LevelProgressData::CurrencyInfo::Fields(Engine::FieldVisitor& visit) { FIELDS(type, value); }

void LevelProgressData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(sublevelKilledEnemiesCount, killedEnemiesCount, wasBarFillingShown, wasSkinClaimed, wasSkinSkipped,
           wasAnotherModeTransition, wasProgressBonusClaimed, wasCurrencyBonusClaimed, multipliedCurrencyType,
           wasPremiumShopShown, wasShopShown, wasRouletteShown, wasForcemeterShown, wasBonusLevelProposed,
           levelCollectedCurrency, levelExtraCurrency);
}

float LevelProgressData::GetCurrencyInfo(const CurrencyInfos& collection, CurrencyType type) {
    for (const CurrencyInfo& info : collection) {
        if (info.type == type) return info.value;
    }
    return 0;
}

void LevelProgressData::SetCurrencyInfo(CurrencyInfos& collection, CurrencyType type, float value) {
    for (CurrencyInfo& info : collection) {
        if (info.type == type) {
            info.value = value;
            return;
        }
    }
    collection.push_back({type, value});
}

bool LevelProgressData::CanShowPropose() const {
    return !wasPremiumShopShown && !wasShopShown && !wasRouletteShown && !wasForcemeterShown && !wasBonusLevelProposed;
}

float LevelProgressData::TotalCurrencyPerLevelEnd(CurrencyType type) const {
    const float value = GetCollectedCurrency(type);
    return ICurrencyEvent::Of(type).Multiplied(CanMultiply(type) ? Multiplied(value) : value);
}

float LevelProgressData::TotalCurrencyPerLevelEndWithBonus(CurrencyType type) const {
    return Multiplied(GetCollectedCurrency(type));
}

float LevelProgressData::CurrencyPerLevelEnd(LevelResult result, CurrencyType type) const {
    const float collected = GetCollectedCurrency(type);
    const float value = CanMultiply(type) ? Multiplied(collected) : collected;
    // What was collected there has been paid before.
    if (result == LevelResult::ProposalEnd || Context()->IsBonusLevel()) return value - collected;
    return type == CurrencyType::SeasonEventPoints ? ICurrencyEvent::Of(type).Multiplied(value) : value;
}

float LevelProgressData::LiveOpsCurrencyPerLevelEnd(CurrencyType type, bool withBonusIsPossible,
                                                    bool forceMultiplied) const {
    float value = 0;
    if (type == CurrencyType::Skulls) return GetCollectedCurrency(type);
    if (type == CurrencyType::SeasonEventPoints) {
        value = ICurrencyEvent::Of(type).Multiplied(GetCollectedCurrency(type));
    } else if (type == CurrencyType::Premium && Context()->IsBossLevel()) {
        value = RemoteValues().premiumCurrencyPerBossLevelComplete;
    } else if (type == CurrencyType::Simple && !Context()->IsBossLevel()) {
        const ILevelsEvent* event = ILevelsEvent::Of(Context()->Mode());
        value = event ? event->CurrencyForKilledEnemy() * static_cast<float>(killedEnemiesCount) : 0;
    }
    return forceMultiplied || (withBonusIsPossible && CanMultiply(type)) ? Multiplied(value) : value;
}

void LevelProgress::StartNewProgress() {
    data = {};
    SaveData();
}

void LevelProgress::LoadProgress() {
    if (auto stored = CustomPlayerPrefs::GetObjectValue<LevelProgressData>(SaveDataKey)) {
        data = std::move(*stored);
    } else {
        StartNewProgress();
    }
}

void LevelProgress::SaveData() const { CustomPlayerPrefs::SetObjectValue(SaveDataKey, data); }

void LevelProgress::Subscribe() {
    using Observer = LevelProgressObserver;
    listening.To(Observer::OnRemoveCollectedCurrency, this, &LevelProgress::OnRemoveCollectedCurrency);
    listening.To(Observer::OnCollectCurrency, this, &LevelProgress::OnCollectCurrency);
    listening.To(Observer::OnLevelSkip, this, &LevelProgress::OnLevelSkip);
    listening.To(Observer::OnLevelReload, this, &LevelProgress::OnLevelReload);
    listening.To(Observer::OnKillEnemy, this, &LevelProgress::OnKillEnemy);
    listening.To(Observer::OnLevelStateChanged, this, &LevelProgress::OnLevelStateChanged);
    listening.To(Observer::OnBarFillingShown, this, &LevelProgress::OnBarFillingShown);
    listening.To(Observer::OnClaimSkin, this, &LevelProgress::OnClaimSkin);
    listening.To(Observer::OnSkipSkin, this, &LevelProgress::OnSkipSkin);
    listening.To(Observer::OnClaimCurrencyBonus, this, &LevelProgress::OnClaimCurrencyBonus);
    listening.To(Observer::OnAnotherModeTransition, this, &LevelProgress::OnAnotherModeTransition);
    listening.To(Observer::OnClaimProgressBonus, this, &LevelProgress::OnClaimProgressBonus);
    listening.To(Observer::OnShopShown, this, &LevelProgress::OnShopShown);
    listening.To(Observer::OnRouletteShown, this, &LevelProgress::OnRouletteShown);
    listening.To(Observer::OnPremiumShopShown, this, &LevelProgress::OnPremiumShopShown);
    listening.To(Observer::OnForcemeterShown, this, &LevelProgress::OnForcemeterShown);
    listening.To(Observer::OnBonusLevelProposed, this, &LevelProgress::OnBonusLevelProposed);
    listening.To(Observer::OnSetAdditionalEarnedCurrency, this, &LevelProgress::OnSetAdditionalEarnedCurrency);
}

void LevelProgress::OnRemoveCollectedCurrency(CurrencyType type, float value) { OnCollectCurrency(type, -value); }
void LevelProgress::OnCollectCurrency(CurrencyType type, float value) {
    LevelProgressData::SetCurrencyInfo(data.levelCollectedCurrency, type, data.GetCollectedCurrency(type) + value);
}
void LevelProgress::OnSetAdditionalEarnedCurrency(CurrencyType type, float value) {
    LevelProgressData::SetCurrencyInfo(data.levelExtraCurrency, type, value);
}
void LevelProgress::OnKillEnemy(LevelTarget*) {
    ++data.sublevelKilledEnemiesCount;
    ++data.killedEnemiesCount;
}
void LevelProgress::OnClaimCurrencyBonus(CurrencyType type) {
    data.multipliedCurrencyType = type;
    Claim(data.wasCurrencyBonusClaimed);
}

void LevelProgress::Claim(bool& mark) {
    mark = true;
    if (!LevelResultExtension::IsLevelOrProposalAccomplished(levelResultState)) return;
    SaveData();
    Engine::PreferenceStore::SaveSoon();
}

bool LevelProgress::IsAccomplished() const {
    return Context()->IsEndOfLevel() || LevelResultExtension::IsLevelOrProposalAccomplished(levelResultState);
}

float LevelProgress::CurrencyPerLevelEnd(CurrencyType type) const {
    return GameModeExtension::IsBoltwingLiveOps(Context()->Mode()) ? data.LiveOpsCurrencyPerLevelEnd(type, true, false)
                                                                   : data.CurrencyPerLevelEnd(levelResultState, type);
}

std::string LevelProgress::ToUiView(float value) { return "+" + FloatExtension::ToShortFormat(value); }
std::string LevelProgress::UiTotalCurrencyPerLevelEnd(CurrencyType type) const {
    return ToUiView(TotalCurrencyPerLevelEnd(type));
}
std::string LevelProgress::UiTotalCurrencyPerLevelEndWithoutBonus(CurrencyType type) const {
    return ToUiView(TotalCurrencyPerLevelEndWithoutBonus(type));
}
std::string LevelProgress::UiTotalCurrencyPerLevelEndWithBonus(CurrencyType type) const {
    return ToUiView(data.TotalCurrencyPerLevelEndWithBonus(type));
}
std::string LevelProgress::UiLiveOpsCurrencyPerLevelEnd(CurrencyType type, bool withBonusIsPossible,
                                                        bool forceMultiplied) const {
    const float value = data.LiveOpsCurrencyPerLevelEnd(type, withBonusIsPossible, forceMultiplied);
    return "+" + std::to_string(static_cast<int>(value));
}

}  // namespace Trazzle
