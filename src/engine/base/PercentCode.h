#pragma once

#include <string>
#include <string_view>

namespace Engine {

// The text as it may stand in an address or a file's name: all but letters, digits and "-_.~" as %XX.
std::string PercentEncode(std::string_view text);

}  // namespace Engine
