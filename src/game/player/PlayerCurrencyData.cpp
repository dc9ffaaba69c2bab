/*
 * Keeps each balance as a float in the preferences, with no copy in memory, so a read goes to the
 * store. Adding and removing both end in SetEarnedCurrency, which writes, asks for an early save
 * and tells the listeners. A finished level comes in through OnLevelStateChanged and is paid out
 * by AddCurrency.
 */
#include "game/player/PlayerCurrencyData.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "core/store/CustomDebug.h"
#include "core/store/CustomPlayerPrefs.h"
#include "game/ILevelEnvironment.h"
#include "game/LevelEvents.h"
#include "game/modes/GameModeExtension.h"
#include "game/player/CurrencyType.h"

namespace Trazzle {

using Modules::General::CustomPlayerPrefs;

// None is left out because it has no preference key.
const std::vector<CurrencyType> PlayerCurrencyData::PlayerTypes = [] {
    std::vector<CurrencyType> types = Engine::ValuesOf<CurrencyType>();
    std::erase(types, CurrencyType::None);
    return types;
}();
const std::vector<CurrencyType> PlayerCurrencyData::MansionCurrencyTypes{CurrencyType::MansionHammers};
const std::vector<CurrencyType> PlayerCurrencyData::MonopolyCurrencyTypes{CurrencyType::RollBones};
const std::vector<CurrencyType> PlayerCurrencyData::LeagueCurrencyTypes{CurrencyType::Skulls};

PlayerCurrencyData::PlayerCurrencyData(ILevelEnvironment& environment) : levelEnvironment(environment) {
    LevelEvents::OnLevelStateChanged.Add(this, &PlayerCurrencyData::Level_OnLevelStateChanged);
}

float PlayerCurrencyData::GetEarnedCurrency(CurrencyType type) const {
    return CustomPlayerPrefs::GetFloat(GetSavedPrefsKey(type));
}

// An infinite or NaN amount is refused before it can spoil the stored balance. OnCurrencyAdded
// comes last, so its listeners already read the new sum.
void PlayerCurrencyData::AddCurrency(CurrencyType type, float addedCurrencyAmount) {
    if (!std::isfinite(addedCurrencyAmount))
        return Modules::General::CustomDebug::LogErrorFormat("An amount of {0} is no number", type);
    SetEarnedCurrency(type, GetEarnedCurrency(type) + addedCurrencyAmount);
    OnCurrencyAdded.Raise(type, addedCurrencyAmount);
}

bool PlayerCurrencyData::TryRemoveCurrency(CurrencyType type, float value) {
    const float balance = GetEarnedCurrency(type);
    // A price equal to the balance is enough: 50 from 50 leaves 0. NaN fails this comparison, but
    // minus infinity passes it and is stopped by the next check.
    const bool isEnough = value <= balance;  // not for a price that is no number
    if (!isEnough || !std::isfinite(value)) return false;
    SetEarnedCurrency(type, balance - value);
    return true;
}

void PlayerCurrencyData::SetEarnedCurrency(CurrencyType type, float value) {
    const std::string key = GetSavedPrefsKey(type);
    if (key.empty()) return;
    // Two huge finite amounts can add up to infinity, so the sum is capped at the largest float.
    CustomPlayerPrefs::SetFloat(key, std::min(value, std::numeric_limits<float>::max()));
    Engine::PreferenceStore::SaveSoon();
    OnAnyCurrencyCountChanged.Raise();
}

std::string PlayerCurrencyData::GetSavedPrefsKey(CurrencyType type) {
    // Players' balances lie under this key, and Skulls has its own, made from its name. Changing a
    // key, or the name of a currency, would lose what was saved.
    if (type == CurrencyType::Simple) return "skulls_count";  // older than the skulls themselves
    if (type != CurrencyType::None) return "currency_count_" + Engine::NameOf(type);
    Modules::General::CustomDebug::LogFormat("Trying to find prefs key for {0} currency type", type);
    return {};
}

void PlayerCurrencyData::Level_OnLevelStateChanged(LevelState state) {
    if (state != LevelState::Finished) return;
    const LevelFacts level = levelEnvironment.Facts().value();
    const bool isProposalEnd = LevelResultExtension::IsProposalAccomplished(level.result);
    // For these modes an accomplished proposal pays nothing here. Elsewhere it pays even without
    // isEndOfLevel, which an accomplished level does need.
    if (isProposalEnd && GameModeExtension::IsBoltwingLiveOps(level.mode)) return;
    const bool isLevelEnd = LevelResultExtension::IsLevelAccomplished(level.result) && level.isEndOfLevel;
    if (!isLevelEnd && !isProposalEnd) return;
    for (CurrencyType type : PlayerTypes) AddCurrency(type, levelEnvironment.CurrencyPerLevelEnd(type));
}

}  // namespace Trazzle
