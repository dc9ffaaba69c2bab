#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "engine/base/Math.h"

namespace Engine {

// How tags change the characters between them.
struct Markup {
    std::optional<Color> color;
    float size = 0;  // 0: the text's own
    bool isBold = false;
    bool isItalic = false;
};

struct MarkedCharacter {
    char32_t character = 0;
    size_t source = 0;  // the byte of the text at which it begins
    Markup markup;
};

// Reads <color=red>, <color=#rrggbb>, <size=40>, <b> and <i>, each closed by </...>. Everything else is text, also a
// tag that does not make sense. Without tags all of it is text.
void ReadMarkup(std::string_view text, bool hasTags, std::vector<MarkedCharacter>& characters);

}  // namespace Engine
