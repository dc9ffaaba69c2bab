#include "apphost/utilities/ExtendedVersion.h"

#include <algorithm>
#include <charconv>
#include <functional>
#include <optional>
#include <stdexcept>

#include "engine/base/Format.h"

namespace Modules::Vantor {

namespace {

constexpr std::string_view blanks = " \t\n\v\f\r";

// White space around the digits and a sign are fine.
std::optional<int32_t> ParseNumber(std::string_view text) {
    const size_t start = text.find_first_not_of(blanks);
    if (start == std::string_view::npos) return std::nullopt;
    text = text.substr(start, text.find_last_not_of(blanks) + 1 - start);
    if (text.starts_with('+')) {
        text.remove_prefix(1);
        if (text.starts_with('-')) return std::nullopt;
    }
    int32_t number = 0;
    const char* end = text.data() + text.size();
    const auto [stop, error] = std::from_chars(text.data(), end, number);
    return error == std::errc() && stop == end ? std::optional(number) : std::nullopt;
}

}  // namespace

ExtendedVersion::ExtendedVersion(const std::vector<int32_t>& versionNumbers) : intRepresentation(versionNumbers) {
    if (versionNumbers.empty()) throw std::invalid_argument("At least one version number must be specified!");
    for (const int32_t number : versionNumbers) {
        if (number < 0)
            throw std::out_of_range(
                Engine::Format("versionNumbers: Negative version numbers like {0} are not allowed!", number));
        splitStringRepresentation.push_back(std::to_string(number));
    }
}

ExtendedVersion::ExtendedVersion(std::string_view version) {
    if (version.find_first_not_of(blanks) == std::string_view::npos)
        throw std::invalid_argument("Empty version string is not allowed!");
    for (size_t start = 0; start <= version.size();) {
        const size_t end = std::min(version.find(VersionSeparator, start), version.size());
        const std::string part(version.substr(start, end - start));
        const std::optional<int32_t> number = ParseNumber(part);
        if (!number) throw std::invalid_argument("Can't parse version " + part + "!");
        if (*number < 0)
            throw std::out_of_range("subversion: Negative version numbers like " + part + " are not allowed!");
        splitStringRepresentation.push_back(part);
        intRepresentation.push_back(*number);
        start = end + 1;
    }
}

std::string ExtendedVersion::StringRepresentation() const {
    std::string text;
    for (const std::string& part : splitStringRepresentation) {
        if (&part != &splitStringRepresentation.front()) text += VersionSeparator;
        text += part;
    }
    return text;
}

int ExtendedVersion::CompareTo(const ExtendedVersion& other) const {
    const size_t count = intRepresentation.size(), otherCount = other.intRepresentation.size();
    for (size_t i = 0; i < std::min(count, otherCount); ++i) {
        if (intRepresentation[i] != other.intRepresentation[i])
            return intRepresentation[i] < other.intRepresentation[i] ? -1 : 1;
        const int order = splitStringRepresentation[i].compare(other.splitStringRepresentation[i]);
        if (order != 0) return order < 0 ? -1 : 1;
    }
    return count == otherCount ? 0 : count < otherCount ? -1 : 1;
}

uint32_t ExtendedVersion::GetHashCode() const {
    uint32_t sum = 0;
    for (const std::string& part : splitStringRepresentation)
        sum += static_cast<uint32_t>(std::hash<std::string>()(part));
    return sum;
}

}  // namespace Modules::Vantor
