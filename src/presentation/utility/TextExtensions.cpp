/*
 * Turns numbers into short texts for display and fills numbered places in a text. ToShortBalance
 * cuts the value first and leaves the writing to ToShortFormat, so both share the same suffixes.
 * Fill logs a mismatch between places and arguments and carries on.
 */
#include "presentation/utility/TextExtensions.h"

#include <charconv>
#include <cmath>
#include <regex>

#include "core/store/CustomDebug.h"

namespace Trazzle {

using Modules::General::CustomDebug;

std::string FloatExtension::ToShortFormat(float value, bool isThreeDigits) {
    static constexpr std::string_view large = "KMBT";
    size_t divisions = 0;
    // Infinity stays infinite however often it is scaled down, so without the second test this
    // would never end.
    for (; value >= 1000 && std::isfinite(value); value *= 0.001f) ++divisions;
    std::string suffix;
    if (divisions > 0 && divisions <= large.size()) suffix = large[divisions - 1];
    // After T come doubled letters: 5 divisions give "aa" and 30 give "zz".
    if (divisions > large.size() && divisions <= 30) suffix.assign(2, static_cast<char>('a' + divisions - 5));

    if (isThreeDigits && value > 100) return Engine::Format("{0:F0}{1}", value, suffix);
    if (isThreeDigits && value > 10) return Engine::Format("{0:F1}{1}", value, suffix);
    return divisions > 0 ? Engine::Format("{0:0.##}{1}", value, suffix) : Engine::Format("{0:F0}", value);
}

std::string FloatExtension::ToShortBalance(float value) {
    float unit = 1;  // of the last digit that is shown
    // Three digits are kept for values from 1000 on. For 1239 the unit is 10, so it is cut to 1230
    // and shows as 1.23K, where rounding would show 1.24K.
    for (float rest = value; rest >= 1000 && std::isfinite(rest); rest *= 0.001f) unit *= unit > 1 ? 1000 : 10;
    return ToShortFormat(std::isfinite(value) ? std::floor(value / unit) * unit : value);
}

std::string FloatExtension::RoundToUiView(float value) {
    return Engine::Format(std::fmod(value, 1.0f) == 0 ? "{0:F0}" : "{0:F1}", value);
}

std::string StringExtensions::Fill(std::string text, const std::vector<std::string>& args) {
    static const std::regex place("\\{(\\d+)\\}");
    const std::vector<std::string> numbers(std::sregex_token_iterator(text.begin(), text.end(), place, 1), {});
    if (numbers.size() < args.size()) CustomDebug::Log("String params count less than args count!");
    if (numbers.size() > args.size()) CustomDebug::Log("Args count less than string params count!");
    for (const std::string& number : numbers) {
        // The number of arguments is itself an index outside. If the digits are too large for the
        // type, from_chars leaves it as it is, and the test below catches that too.
        size_t index = args.size();
        std::from_chars(number.data(), number.data() + number.size(), index);
        if (index >= args.size()) {
            CustomDebug::LogFormat("There is no index {0} among the string params args!", number);
            continue;
        }
        const std::string wanted = "{" + number + "}";
        // The search goes on behind the inserted text. An argument that is itself "{0}" would
        // otherwise be found and replaced for ever.
        for (size_t at = text.find(wanted); at != std::string::npos; at = text.find(wanted, at + args[index].size()))
            text.replace(at, wanted.size(), args[index]);
    }
    return text;
}

}  // namespace Trazzle
