#include "publisher/ForbiddenWords.h"

#include <clocale>
#include <cwctype>
#include <sstream>

#include "engine/base/Utf8.h"
#include "engine/scene/Asset.h"

namespace Qe {

namespace {

constexpr std::string_view separator = "\u3001";

// Without blanks and in one case, for comparing.
std::string Plain(std::string_view text) {
    static const locale_t everyLanguage = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
    std::string plain;
    for (size_t place = 0; place < text.size();) {
        const auto character = static_cast<wint_t>(Engine::NextCharacter(text, place));
        if (character == U'\u00a0' || iswspace_l(character, everyLanguage)) continue;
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
