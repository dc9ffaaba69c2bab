/*
 * Checks that each term has a text in each language with a code, and that the text has the same
 * numbered places as the English one. The gaps of all tables are gathered first and thrown as a
 * single Failure, so one run shows them all.
 */
#include <algorithm>

#include "Build.h"

namespace Content {

namespace {

constexpr const char* codes = "language/code";

// The numbered places of a text, such as "{0}", in their order.
std::vector<std::string> PlacesOf(const std::string& text) {
    std::vector<std::string> places;
    // The closing brace is left out: "{0} of {1}" gives "{0" and "{1". Without one, the rest of
    // the text counts as the place.
    for (size_t i = text.find('{'); i != std::string::npos; i = text.find('{', i + 1))
        places.push_back(text.substr(i, text.find('}', i) - i));
    // Sorted, so a translation may name the values in another order, but it has to name each one
    // equally often.
    std::ranges::sort(places);
    return places;
}

}  // namespace

// A language that has a code is one that players get: it lacks no text.
void CheckTexts(const Build& build) {
    // Parsed before anything is checked, since the table with the codes may come after others.
    std::vector<std::pair<std::string, Json>> tables;
    Json languages = Json::object();
    for (const Source& source : build.Sources()) {
        if (source.Kind() != "texts") continue;
        const Json& table = tables.emplace_back(source.path, Parse(source)).second;
        if (table.contains(codes)) languages = table[codes];
    }
    std::string gaps;
    for (const auto& [file, table] : tables) {
        for (const auto& [term, texts] : table.items()) {
            for (const auto& [language, code] : languages.items()) {
                const std::string text = texts.value(language, std::string());
                const std::string place = file + ": " + term + ": the " + language + " text ";
                if (text.empty()) {
                    // Without an English text the text is compared with itself and passes.
                    gaps += "\n" + place + "is missing";
                } else if (PlacesOf(text) != PlacesOf(texts.value("English", text))) {
                    gaps += "\n" + place + "has other places for values than the English one";
                }
            }
        }
    }
    if (!gaps.empty()) throw Failure("a language is not complete" + gaps);
}

}  // namespace Content
