#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Format.h"

namespace Engine {

// Every text that a player can read, by its term and language. The table comes from all content of the kind "texts":
//     {"menu/level": {"English": "Level {0}", "Chinese": "关卡{0}"}}
class Localization {
public:
    // Told after the language has changed.
    static inline Event<> OnLanguageChanged;

    // The languages of the table; English, the first, is complete.
    static const std::vector<std::string>& Languages();
    static const std::string& Language();
    // Nothing changes for a language that the table lacks.
    static void SetLanguage(std::string_view language);
    // The first of these codes that the term "language/code" gives to a language of the table.
    static void SetLanguageByCode(const std::vector<std::string>& codes);

    static bool Has(std::string_view term);
    // In the current language, or in the first one that has it. An unknown term is its own text, with a log line.
    static const std::string& Text(std::string_view term);
    // With values for its places "{0}", "{1}".
    template <class Value, class... Values>
    static std::string Text(std::string_view term, const Value& value, const Values&... more) {
        return Format(Text(term), value, more...);
    }

    // Called when the content is opened.
    static void Load();
};

}  // namespace Engine
