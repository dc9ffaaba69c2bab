#pragma once

#include "engine/base/Event.h"

namespace Trazzle {

class LevelTarget;
enum class LevelResult;
enum class CurrencyType;

// Where everybody tells what happens in a level, for those who remember it.
class LevelProgressObserver {
public:
    template <class... Args>
    using Event = Engine::Event<Args...>;

    // Collected in the level; taken back when the level starts anew.
    static inline Event<CurrencyType, float> OnRemoveCollectedCurrency;
    static inline Event<CurrencyType, float> OnCollectCurrency;
    static inline Event<> OnLevelSkip;
    static inline Event<> OnLevelReload;
    // An enemy only, once for each.
    static inline Event<LevelTarget*> OnKillEnemy;
    // Once when the level ends, and again when the player then skips or repeats it.
    static inline Event<LevelResult> OnLevelStateChanged;
    static inline Event<> OnBarFillingShown;
    static inline Event<> OnClaimSkin;
    static inline Event<> OnSkipSkin;
    static inline Event<CurrencyType> OnClaimCurrencyBonus;
    static inline Event<> OnAnotherModeTransition;
    static inline Event<> OnClaimProgressBonus;
    static inline Event<> OnShopShown;
    static inline Event<> OnRouletteShown;
    static inline Event<> OnPremiumShopShown;
    static inline Event<> OnForcemeterShown;
    static inline Event<> OnBonusLevelProposed;
    // The whole amount that other sources added during the level.
    static inline Event<CurrencyType, float> OnSetAdditionalEarnedCurrency;

    static void TriggerRemoveCollectedCurrency(CurrencyType type, float value) {
        OnRemoveCollectedCurrency.Raise(type, value);
    }
    static void TriggerCurrencyCollect(CurrencyType type, float value) { OnCollectCurrency.Raise(type, value); }
    static void TriggerLevelSkip() { OnLevelSkip.Raise(); }
    static void TriggerLevelReload() { OnLevelReload.Raise(); }
    static void TriggerKillEnemy(LevelTarget* hitTarget) { OnKillEnemy.Raise(hitTarget); }
    static void TriggerLevelStateChanged(LevelResult result) { OnLevelStateChanged.Raise(result); }
    static void TriggerBarFillingShown() { OnBarFillingShown.Raise(); }
    static void TriggerClaimSkin() { OnClaimSkin.Raise(); }
    static void TriggerSkipSkin() { OnSkipSkin.Raise(); }
    static void TriggerClaimCurrencyBonus(CurrencyType type) { OnClaimCurrencyBonus.Raise(type); }
    static void TriggerAnotherModeTransition() { OnAnotherModeTransition.Raise(); }
    static void TriggerClaimProgressBonus() { OnClaimProgressBonus.Raise(); }
    static void TriggerShopShown() { OnShopShown.Raise(); }
    static void TriggerRouletteShown() { OnRouletteShown.Raise(); }
    static void TriggerPremiumShopShown() { OnPremiumShopShown.Raise(); }
    static void TriggerForcemeterShown() { OnForcemeterShown.Raise(); }
    static void TriggerBonusLevelProposed() { OnBonusLevelProposed.Raise(); }
    static void TriggerSetAdditionalEarnedCurrency(CurrencyType type, float value) {
        OnSetAdditionalEarnedCurrency.Raise(type, value);
    }
};

}  // namespace Trazzle
