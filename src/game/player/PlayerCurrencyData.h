#pragma once

#include <vector>

#include "engine/base/Event.h"

namespace Trazzle {

enum class LevelState;
class ILevelEnvironment;
enum class CurrencyType;

// The player's balance of each currency. A finished level pays what it earned.
class PlayerCurrencyData final : public Engine::Tracked {
public:
    static const std::vector<CurrencyType> PlayerTypes;
    static const std::vector<CurrencyType> MansionCurrencyTypes;
    static const std::vector<CurrencyType> MonopolyCurrencyTypes;
    static const std::vector<CurrencyType> LeagueCurrencyTypes;

    Engine::Event<CurrencyType, float> OnCurrencyAdded;
    Engine::Event<> OnAnyCurrencyCountChanged;

    explicit PlayerCurrencyData(ILevelEnvironment& levelEnvironment);

    float GetEarnedCurrency(CurrencyType type) const;
    void AddCurrency(CurrencyType type, float addedCurrencyAmount);
    // False, and nothing taken, when there is less than that.
    bool TryRemoveCurrency(CurrencyType type, float value);

private:
    void SetEarnedCurrency(CurrencyType type, float value);
    static std::string GetSavedPrefsKey(CurrencyType type);
    void Level_OnLevelStateChanged(LevelState state);

    ILevelEnvironment& levelEnvironment;
};

}  // namespace Trazzle
