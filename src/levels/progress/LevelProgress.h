#pragma once

#include <string>
#include <vector>

#include "engine/base/Fields.h"
#include "engine/base/Listening.h"
#include "game/types/LevelState.h"

namespace Trazzle {

class LevelTarget;
enum class CurrencyType;

// What is remembered of a level over all its sublevels and the scenes that follow it.
struct LevelProgressData {
    struct CurrencyInfo {
        CurrencyType type{};
        float value = 0;

        void Fields(Engine::FieldVisitor& visit);
    };
    using CurrencyInfos = std::vector<CurrencyInfo>;

    int sublevelKilledEnemiesCount = 0;
    int killedEnemiesCount = 0;
    bool wasBarFillingShown = false;
    bool wasSkinClaimed = false;
    bool wasSkinSkipped = false;
    bool wasAnotherModeTransition = false;
    bool wasProgressBonusClaimed = false;
    bool wasCurrencyBonusClaimed = false;
    CurrencyType multipliedCurrencyType{};
    bool wasPremiumShopShown = false;
    bool wasShopShown = false;
    bool wasRouletteShown = false;
    bool wasForcemeterShown = false;
    bool wasBonusLevelProposed = false;
    CurrencyInfos levelCollectedCurrency;
    CurrencyInfos levelExtraCurrency;

    // 0 for a currency that is not there.
    static float GetCurrencyInfo(const CurrencyInfos& collection, CurrencyType type);
    static void SetCurrencyInfo(CurrencyInfos& collection, CurrencyType type, float value);
    float GetCollectedCurrency(CurrencyType type) const { return GetCurrencyInfo(levelCollectedCurrency, type); }
    float GetExtraCurrency(CurrencyType type) const { return GetCurrencyInfo(levelExtraCurrency, type); }

    // One offer after a level is enough.
    bool CanShowPropose() const;
    // The player has watched a video to get more of it.
    bool CanMultiply(CurrencyType type) const { return wasCurrencyBonusClaimed && multipliedCurrencyType == type; }

    float TotalCurrencyPerLevelEnd(CurrencyType type) const;
    float TotalCurrencyPerLevelEndWithBonus(CurrencyType type) const;
    float CurrencyPerLevelEnd(LevelResult result, CurrencyType type) const;
    float LiveOpsCurrencyPerLevelEnd(CurrencyType type, bool withBonusIsPossible, bool forceMultiplied) const;

    void Fields(Engine::FieldVisitor& visit);
};

// What has happened in the loaded level, and what it pays at its end.
class LevelProgress final : public Engine::Listener {
public:
    static constexpr const char* SaveDataKey = "level_progress_data";

    void StartNewProgress();
    // Goes on with the one that was saved.
    void LoadProgress();
    void SaveData() const;
    // To what is told of the level.
    void Subscribe();
    void Unsubscribe() { StopListening(); }

    bool IsLevelSkipped() const { return isLevelSkipped; }
    bool IsLevelReloaded() const { return isLevelReloaded; }
    LevelResult LevelResultState() const { return levelResultState; }

    int SublevelKilledEnemiesCount() const { return data.sublevelKilledEnemiesCount; }
    int KilledEnemiesCount() const { return data.killedEnemiesCount; }
    bool WasBarFillingShown() const { return data.wasBarFillingShown; }
    bool WasSkinClaimed() const { return data.wasSkinClaimed; }
    bool WasSkinSkipped() const { return data.wasSkinSkipped; }
    bool WasAnotherModeTransition() const { return data.wasAnotherModeTransition; }
    bool WasProgressBonusClaimed() const { return data.wasProgressBonusClaimed; }
    bool WasCurrencyBonusClaimed() const { return data.wasCurrencyBonusClaimed; }
    bool CanShowPropose() const { return data.CanShowPropose(); }
    // The last stage of the level, or one that was won or skipped.
    bool IsAccomplished() const;

    // What the level has given so far, with and without what a watched video adds.
    float TotalCurrencyPerLevelEnd(CurrencyType type) const { return data.TotalCurrencyPerLevelEnd(type); }
    float TotalCurrencyPerLevelEndWithoutBonus(CurrencyType type) const { return data.GetCollectedCurrency(type); }
    // What is paid into the player's balance when the level ends.
    float CurrencyPerLevelEnd(CurrencyType type) const;
    bool ShouldShowCurrencyOnResult(CurrencyType type) const { return TotalCurrencyPerLevelEnd(type) > 0; }

    // "+1.2K"
    static std::string ToUiView(float value);
    std::string UiTotalCurrencyPerLevelEnd(CurrencyType type) const;
    std::string UiTotalCurrencyPerLevelEndWithoutBonus(CurrencyType type) const;
    std::string UiTotalCurrencyPerLevelEndWithBonus(CurrencyType type) const;
    std::string UiLiveOpsCurrencyPerLevelEnd(CurrencyType type, bool withBonusIsPossible, bool forceMultiplied) const;

private:
    void OnRemoveCollectedCurrency(CurrencyType type, float value);
    void OnCollectCurrency(CurrencyType type, float value);
    void OnLevelSkip() { isLevelSkipped = true; }
    void OnLevelReload() { isLevelReloaded = true; }
    void OnKillEnemy(LevelTarget* hitTarget);
    void OnLevelStateChanged(LevelResult result) { levelResultState = result; }
    void OnBarFillingShown() { data.wasBarFillingShown = true; }
    void OnClaimSkin() { Claim(data.wasSkinClaimed); }
    void OnSkipSkin() { Claim(data.wasSkinSkipped); }
    void OnClaimCurrencyBonus(CurrencyType type);
    void OnAnotherModeTransition() { data.wasAnotherModeTransition = true; }
    void OnClaimProgressBonus() { Claim(data.wasProgressBonusClaimed); }
    void OnShopShown() { data.wasShopShown = true; }
    void OnRouletteShown() { data.wasRouletteShown = true; }
    void OnPremiumShopShown() { data.wasPremiumShopShown = true; }
    void OnForcemeterShown() { data.wasForcemeterShown = true; }
    void OnBonusLevelProposed() { data.wasBonusLevelProposed = true; }
    void OnSetAdditionalEarnedCurrency(CurrencyType type, float value);
    // Behind a won level, so it is saved at once.
    void Claim(bool& mark);

    LevelProgressData data;
    bool isLevelSkipped = false;
    bool isLevelReloaded = false;
    LevelResult levelResultState = LevelResult::None;
};

}  // namespace Trazzle
