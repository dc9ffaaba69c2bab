#pragma once

#include <string>
#include <string_view>

namespace Engine {

// The character that begins at the place, which then moves behind it. Bytes that are none give U+FFFD, one at a time.
char32_t NextCharacter(std::string_view text, size_t& place);
void AppendCharacter(std::string& text, char32_t character);

}  // namespace Engine
