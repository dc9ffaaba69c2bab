#pragma once

#include <algorithm>
#include <span>
#include <string>

#include "engine/base/Enum.h"

namespace Trazzle {

enum class CurrencyType {
    None = 0,
    Simple = 1,
    Premium = 2,
    MansionKeys_Legacy = 3,
    MansionHammers = 4,
    RollBones = 5,
    Skulls = 6,
    SeasonEventPoints = 7
};
ENUM_NAMES(CurrencyType, None, Simple, Premium, MansionKeys_Legacy, MansionHammers, RollBones, Skulls,
           SeasonEventPoints)

struct CurrencyTypeExtensions {
    static bool IsMansionCurrency(CurrencyType currencyType);
    static bool IsMonopolyCurrency(CurrencyType currencyType);
    static bool IsLeagueCurrency(CurrencyType currencyType);

    // The currency of an event is hidden while its event is not to be had.
    static bool IsMonopolyAvailableForShow(CurrencyType currencyType);
    static bool IsMonopolyAvailableForShowOnLevel(CurrencyType currencyType);
    static bool IsMansionAvailableForShow(CurrencyType currencyType);
    static bool IsAvailableForShow(CurrencyType currencyType);

    // What the amount is worth in gems; unchanged, after a line in the log, for a currency without a rate.
    static float ToPremium(CurrencyType currencyType, float value);
    static std::string UiCurrencyName(CurrencyType currencyType);
    // Cut, not rounded.
    static int ToIntCurrency(float value) {
        constexpr float most = 2147483520;  // the largest float that is an int
        return static_cast<int>(std::clamp(value, -most, most));
    }
};

}  // namespace Trazzle
