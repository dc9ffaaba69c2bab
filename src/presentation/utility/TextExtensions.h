#pragma once

#include <string>
#include <vector>

#include "engine/base/Format.h"

namespace Trazzle {

// Amounts as the player sees them.
struct FloatExtension {
    // 950, "1.5K", "2.5B", then "aa" to "zz". With three digits "123K" and "12.3K".
    static std::string ToShortFormat(float value, bool isThreeDigits = false);
    // The same for what somebody has. It is cut, not rounded: 2,995 is no "3K" to whoever wants to pay that.
    static std::string ToShortBalance(float value);
    // One decimal, unless the number is whole.
    static std::string RoundToUiView(float value);
};

struct StringExtensions {
    // Fills the places "{0}", "{1}" of a translated text. One that does not fit the values is logged, never an error.
    template <class... Args>
    static std::string SafeStringFormat(std::string text, const Args&... args) {
        return Fill(std::move(text), {Engine::Format("{0}", args)...});
    }

private:
    static std::string Fill(std::string text, const std::vector<std::string>& args);
};

}  // namespace Trazzle
