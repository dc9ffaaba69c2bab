#include "engine/base/Utf8.h"

#include <cstdint>

namespace Engine {

namespace {

constexpr char32_t unreadable = 0xfffd;

}  // namespace

char32_t NextCharacter(std::string_view text, size_t& place) {
    const auto first = static_cast<uint8_t>(text[place++]);
    if (first < 0x80) return first;
    const int more = first >= 0xf0 ? 3 : first >= 0xe0 ? 2 : 1;
    if (first < 0xc2 || first > 0xf4 || text.size() - place < static_cast<size_t>(more)) return unreadable;
    char32_t character = first & (0x3f >> more);
    for (int i = 0; i < more; ++i) {
        const auto next = static_cast<uint8_t>(text[place + i]);
        if ((next & 0xc0) != 0x80) return unreadable;
        character = character << 6 | (next & 0x3f);
    }
    const char32_t smallest[] = {0, 0x80, 0x800, 0x10000};
    if (character < smallest[more] || character > 0x10ffff || (character >= 0xd800 && character < 0xe000))
        return unreadable;
    place += more;
    return character;
}

void AppendCharacter(std::string& text, char32_t character) {
    const auto tail = [&](int shift) { text += static_cast<char>(0x80 | (character >> shift & 0x3f)); };
    if (character < 0x80) {
        text += static_cast<char>(character);
    } else if (character < 0x800) {
        text += static_cast<char>(0xc0 | character >> 6);
        tail(0);
    } else if (character < 0x10000) {
        text += static_cast<char>(0xe0 | character >> 12);
        tail(6);
        tail(0);
    } else {
        text += static_cast<char>(0xf0 | character >> 18);
        tail(12);
        tail(6);
        tail(0);
    }
}

}  // namespace Engine
