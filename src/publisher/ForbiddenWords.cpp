#include "publisher/ForbiddenWords.h"

#include <algorithm>
#include <clocale>
#include <cwctype>
#include <sstream>
#include <utility>

#include "engine/base/Utf8.h"
#include "engine/scene/Asset.h"

namespace Qe {

namespace {

constexpr std::string_view separator = "\u3001";

// What shows as nothing or as a gap, and the system counts as no space: control characters, those that don't break a
// line, those without a width, and fillers that scripts need.
bool IsHiddenBlank(char32_t character) {
    constexpr std::pair<char32_t, char32_t> ranges[] = {
        {0x0000, 0x001f}, {0x007f, 0x00a0}, {0x00ad, 0x00ad}, {0x034f, 0x034f}, {0x061c, 0x061c}, {0x115f, 0x1160},
        {0x17b4, 0x17b5}, {0x180b, 0x180f}, {0x2007, 0x2007}, {0x200b, 0x200f}, {0x202a, 0x202f}, {0x2060, 0x206f},
        {0x2800, 0x2800}, {0x3164, 0x3164}, {0xfe00, 0xfe0f}, {0xfeff, 0xfeff}, {0xffa0, 0xffa0}, {0xe0000, 0xe0fff},
    };
    return std::ranges::any_of(
        ranges, [character](const auto& range) { return character >= range.first && character <= range.second; });
}

// Without blanks and in one case, for comparing.
std::string Plain(std::string_view text) {
    static const locale_t everyLanguage = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
    std::string plain;
    for (size_t place = 0; place < text.size();) {
        const auto character = static_cast<wint_t>(Engine::NextCharacter(text, place));
        if (IsHiddenBlank(character) || iswspace_l(character, everyLanguage)) continue;
        Engine::AppendCharacter(plain, static_cast<char32_t>(towupper_l(character, everyLanguage)));
    }
    return plain;
}

}  // namespace

std::set<std::string> ForbiddenWords::Read(const std::string& list) {
    std::set<std::string> read;
    std::istringstream lines(list);
    for (std::string line; std::getline(lines, line);) {
        if (line.starts_with("--")) continue;
        for (size_t start = 0; start <= line.size();) {
            const size_t end = std::min(line.find(separator, start), line.size());
            if (std::string word = Plain(std::string_view(line).substr(start, end - start)); !word.empty())
                read.insert(std::move(word));
            start = end + separator.size();
        }
    }
    return read;
}

void ForbiddenWords::Load() {
    if (words.empty()) words = Read(Engine::Assets::ReadFile("ForbiddenWords.txt"));
}

bool ForbiddenWords::isForbidden(const std::string& word) {
    Load();
    const std::string plain = Plain(word);
    if (plain.empty()) return false;
    for (const std::string& forbidden : words) {
        if (plain.find(forbidden) != std::string::npos) return true;
    }
    return false;
}

}  // namespace Qe
