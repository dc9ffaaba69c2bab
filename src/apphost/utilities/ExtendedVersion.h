#pragma once

#include <compare>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace Modules::Vantor {

// A version of any length. Its parts keep the text they were written with: 1.01 is not 1.1, but a little less.
class ExtendedVersion {
public:
    static constexpr char VersionSeparator = '.';

    explicit ExtendedVersion(const std::vector<int32_t>& versionNumbers);
    explicit ExtendedVersion(std::string_view version);

    std::string StringRepresentation() const;
    std::string ToString() const { return StringRepresentation(); }
    // From the numbers alone: 1.01 gives 1.1.
    ExtendedVersion Clone() const { return ExtendedVersion(intRepresentation); }
    // -1, 0 or 1.
    int CompareTo(const ExtendedVersion& other) const;
    uint32_t GetHashCode() const;

    bool operator==(const ExtendedVersion& other) const {
        return splitStringRepresentation == other.splitStringRepresentation;
    }
    std::strong_ordering operator<=>(const ExtendedVersion& other) const { return CompareTo(other) <=> 0; }

private:
    std::vector<std::string> splitStringRepresentation;
    std::vector<int32_t> intRepresentation;
};

}  // namespace Modules::Vantor
