#include "engine/text/Localization.h"

#include <algorithm>
#include <map>
#include <set>

#include "engine/base/Log.h"
#include "engine/scene/Asset.h"
#include "engine/storage/ContentReader.h"

namespace Engine {

namespace {

struct State {
    std::vector<std::string> languages;
    size_t current = 0;
    // One text for each language, empty where there is none.
    std::map<std::string, std::vector<std::string>, std::less<>> terms;
    std::set<std::string, std::less<>> unknown;
};
State& TheState() {
    static State& state = *new State{{"English"}};
    return state;
}

size_t PlaceOf(std::string_view language) {
    const std::vector<std::string>& languages = TheState().languages;
    return static_cast<size_t>(std::find(languages.begin(), languages.end(), language) - languages.begin());
}

}  // namespace

const std::vector<std::string>& Localization::Languages() { return TheState().languages; }
const std::string& Localization::Language() { return Languages()[TheState().current]; }

void Localization::SetLanguage(std::string_view language) {
    const size_t place = PlaceOf(language);
    if (place == Languages().size() || place == TheState().current) return;
    TheState().current = place;
    OnLanguageChanged.Raise();
}

void Localization::SetLanguageByCode(const std::vector<std::string>& codes) {
    const auto known = TheState().terms.find("language/code");
    if (known == TheState().terms.end()) return;
    for (const std::string& code : codes) {
        const auto found = std::ranges::find(known->second, code);
        if (found != known->second.end()) return SetLanguage(Languages()[found - known->second.begin()]);
    }
}

bool Localization::Has(std::string_view term) { return TheState().terms.contains(term); }

const std::string& Localization::Text(std::string_view term) {
    State& state = TheState();
    const auto found = state.terms.find(term);
    if (found == state.terms.end()) {
        Log::Once(LogType::Error, "There is no text for the term " + std::string(term));
        return *state.unknown.emplace(term).first;
    }
    const std::vector<std::string>& texts = found->second;
    if (state.current < texts.size() && !texts[state.current].empty()) return texts[state.current];
    const auto first = std::find_if(texts.begin(), texts.end(), [](const std::string& text) { return !text.empty(); });
    return first == texts.end() ? texts.front() : *first;
}

void Localization::Load() {
    State& state = TheState();
    const std::string chosen = Language();
    state.terms.clear();
    state.languages = {"English"};
    for (const Assets::Entry& file : Assets::List({}, "texts")) {
        OrderedMap<std::string, OrderedMap<std::string, std::string>> terms;
        ContentReader::Read(file.path, Assets::ReadFile(file.file), terms);
        for (const auto& [term, texts] : terms) {
            for (const auto& [language, text] : texts) {
                const size_t place = PlaceOf(language);
                if (place == state.languages.size()) state.languages.push_back(language);
                std::vector<std::string>& known = state.terms[term];
                known.resize(std::max(known.size(), place + 1));
                known[place] = text;
            }
        }
    }
    state.current = PlaceOf(chosen) % state.languages.size();  // the first when it is gone
}

}  // namespace Engine
