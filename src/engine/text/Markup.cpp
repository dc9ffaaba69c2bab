#include "engine/text/Markup.h"

#include <charconv>

#include "engine/base/Utf8.h"

namespace Engine {

namespace {

struct NamedColor {
    std::string_view name;
    uint32_t rgb;
};
// The colours of the game's art.
constexpr NamedColor namedColors[] = {
    {"red", 0xf4503f},    {"blue", 0x3f8ff2},  {"green", 0x45c767}, {"gold", 0xffc83d},
    {"purple", 0x9a5cf0}, {"white", 0xffffff}, {"black", 0x20233d},
};

std::optional<Color> ReadColor(std::string_view text) {
    for (const NamedColor& named : namedColors) {
        if (named.name == text) return Color::Hex(named.rgb);
    }
    uint32_t number = 0;
    if ((text.size() != 7 && text.size() != 9) || text[0] != '#') return {};
    const auto [end, error] = std::from_chars(text.data() + 1, text.data() + text.size(), number, 16);
    if (error != std::errc() || end != text.data() + text.size()) return {};
    if (text.size() == 7) return Color::Hex(number);
    return Color::Hex(number >> 8, static_cast<float>(number & 255) / 255);
}

// Applies an opening tag; false when it is none.
bool Apply(std::string_view name, std::string_view value, Markup& markup) {
    if (name == "b" || name == "i") {
        (name == "b" ? markup.isBold : markup.isItalic) = true;
        return value.empty();
    }
    if (name == "color") {
        markup.color = ReadColor(value);
        return markup.color.has_value();
    }
    if (name != "size") return false;
    const auto [end, error] = std::from_chars(value.data(), value.data() + value.size(), markup.size);
    return error == std::errc() && end == value.data() + value.size() && markup.size > 0;
}

struct OpenTag {
    std::string_view name;
    Markup before;
};

// Follows the tag that begins at the place, without its brackets; false when it is none.
bool Follow(std::string_view tag, Markup& markup, std::vector<OpenTag>& open) {
    if (tag.starts_with('/')) {
        if (open.empty() || open.back().name != tag.substr(1)) return false;
        markup = open.back().before;
        open.pop_back();
        return true;
    }
    const size_t equals = std::min(tag.find('='), tag.size());
    const std::string_view name = tag.substr(0, equals);
    Markup changed = markup;
    if (!Apply(name, tag.substr(std::min(equals + 1, tag.size())), changed)) return false;
    open.push_back({name, markup});
    markup = changed;
    return true;
}

}  // namespace

void ReadMarkup(std::string_view text, bool hasTags, std::vector<MarkedCharacter>& characters) {
    characters.clear();
    Markup markup;
    std::vector<OpenTag> open;
    for (size_t place = 0; place < text.size();) {
        const size_t end = hasTags && text[place] == '<' ? text.find('>', place) : std::string_view::npos;
        if (end != std::string_view::npos && Follow(text.substr(place + 1, end - place - 1), markup, open)) {
            place = end + 1;
            continue;
        }
        const size_t source = place;
        const char32_t character = NextCharacter(text, place);
        if (character != '\r') characters.push_back({character, source, markup});
    }
}

}  // namespace Engine
