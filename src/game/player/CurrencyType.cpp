/*
 * Sorts currencies into event groups by the lists in PlayerCurrencyData, and decides from the
 * group and the state of the currency's event whether it may be shown. The premium rate and the
 * display name are looked up here as well. The lists are static objects of another source file, so
 * nothing here may be called while statics are still being built.
 */
#include "game/player/CurrencyType.h"

#include "core/store/CustomDebug.h"
#include "engine/base/Contains.h"
#include "engine/text/Localization.h"
#include "game/EventInterfaces.h"
#include "game/player/PlayerCurrencyData.h"

namespace Trazzle {

using Modules::General::CustomDebug;

bool CurrencyTypeExtensions::IsMansionCurrency(CurrencyType currencyType) {
    return Engine::Contains(PlayerCurrencyData::MansionCurrencyTypes, currencyType);
}

bool CurrencyTypeExtensions::IsMonopolyCurrency(CurrencyType currencyType) {
    return Engine::Contains(PlayerCurrencyData::MonopolyCurrencyTypes, currencyType);
}

bool CurrencyTypeExtensions::IsLeagueCurrency(CurrencyType currencyType) {
    return Engine::Contains(PlayerCurrencyData::LeagueCurrencyTypes, currencyType);
}

// A currency outside the group passes at once, so the event is looked up for the group's own
// currencies only.
bool CurrencyTypeExtensions::IsMonopolyAvailableForShow(CurrencyType currencyType) {
    return !IsMonopolyCurrency(currencyType) || ICurrencyEvent::Of(currencyType).IsShown();
}

bool CurrencyTypeExtensions::IsMonopolyAvailableForShowOnLevel(CurrencyType currencyType) {
    return !IsMonopolyCurrency(currencyType) || ICurrencyEvent::Of(currencyType).IsCollected();
}

bool CurrencyTypeExtensions::IsMansionAvailableForShow(CurrencyType currencyType) {
    return !IsMansionCurrency(currencyType) || ICurrencyEvent::Of(currencyType).IsShown();
}

// Each half lets the other group's currencies through: Simple passes both, while RollBones hangs
// on its own event alone.
bool CurrencyTypeExtensions::IsAvailableForShow(CurrencyType currencyType) {
    return IsMonopolyAvailableForShow(currencyType) && IsMansionAvailableForShow(currencyType);
}

// 3 RollBones give 30, and 2 MansionHammers give 12.
float CurrencyTypeExtensions::ToPremium(CurrencyType currencyType, float value) {
    if (currencyType == CurrencyType::RollBones) return value * 10;
    if (currencyType == CurrencyType::MansionHammers) return value * 6;
    CustomDebug::LogFormat("Can't convert {0} to premium. No currency rate data.", currencyType);
    return value;
}

// A missing term gives an empty string after an error in the log.
std::string CurrencyTypeExtensions::UiCurrencyName(CurrencyType currencyType) {
    const std::string term = "currency/" + Engine::NameOf(currencyType);
    if (Engine::Localization::Has(term)) return Engine::Localization::Text(term);
    CustomDebug::LogErrorFormat("There is no name for {0}", currencyType);
    return {};
}

}  // namespace Trazzle
