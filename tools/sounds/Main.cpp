#include <algorithm>
#include <cstdio>

#include "Heard.h"
#include "Picture.h"
#include "content/Build.h"
#include "content/sound/Harmony.h"
#include "content/sound/Measures.h"
#include "content/sound/SoundFile.h"

using namespace Content;

namespace {

struct Row {
    std::string path;
    Recipe recipe;
    Sound sound;
    Measures measures;

    // What a recipe asks for.
    double Loudness() const { return recipe.isLoop ? measures.loudness.whole : measures.loudness.loudest; }
    // Whom it is compared with.
    bool IsOfKind(const Row& other) const {
        return recipe.isLoop == other.recipe.isLoop &&
               fs::path(path).parent_path() == fs::path(other.path).parent_path();
    }
};

std::vector<Row> ReadRows(const fs::path& content, const fs::path& built) {
    const std::vector<Source> sources = ReadTree(content);
    Instruments instruments;
    for (const Source& source : sources) {
        if (source.Kind() == "instrument") instruments[source.Name()] = Parse(source);
    }
    std::vector<Row> rows;
    for (const Source& source : sources) {
        if (source.Kind() == "sound") rows.push_back({source.AssetPath(), ReadRecipe(source, instruments), Sound()});
    }
    AllAtOnce(rows.size(), [&](size_t i) {
        Row& row = rows[i];
        row.sound = ReadSound(built / (row.path + SoundExtension(row.recipe)));
        row.measures = Measure(row.sound, row.recipe.isLoop);
    });
    std::ranges::stable_sort(
        rows, {}, [](const Row& row) { return std::pair(fs::path(row.path).parent_path(), row.recipe.isLoop); });
    return rows;
}

double FindMiddle(const std::vector<Row>& rows, const Row& kind) {
    std::vector<double> values;
    for (const Row& row : rows) {
        if (row.IsOfKind(kind)) values.push_back(row.Loudness());
    }
    std::ranges::sort(values);
    return values[values.size() / 2];
}

void PrintHead() {
    std::printf("%-28s %7s %7s %7s %7s %8s %6s  %-4s %s\n", "decibels and seconds", "whole", "loudest", "others",
                "peak", "length", "seam", "key", "different bars");
}

void PrintRow(const Row& row, double others) {
    const Measures& is = row.measures;
    std::printf("%-28s %7.1f %7.1f %+7.1f %7.1f %8.2f", row.path.c_str(), is.loudness.whole, is.loudness.loudest,
                row.Loudness() - others, is.peak, is.seconds);
    if (row.recipe.isLoop) std::printf(" %6.2f", is.seam);
    if (!row.recipe.chords.empty()) {
        const Harmony harmony = ReadHarmony(row.recipe);
        std::printf("  %-4s %d of %.0f", harmony.key.c_str(), harmony.differentBars, row.recipe.length / barLength);
    }
    std::printf("\n");
}

int PrintTable(const std::vector<Row>& rows, const std::vector<std::string>& words) {
    int faults = 0;
    PrintHead();
    for (const Row& row : rows) {
        const auto isMeant = [&](const std::string& word) { return row.path.find(word) != std::string::npos; };
        if (!words.empty() && std::ranges::none_of(words, isMeant)) continue;
        PrintRow(row, FindMiddle(rows, row));
        for (const std::string& fault : FindFaults(row.path, row.recipe, row.measures)) {
            std::printf("    %s\n", fault.c_str());
            ++faults;
        }
    }
    return faults;
}

void PrintTune(const Recipe& recipe) {
    std::printf("layers, in decibels against the whole:");
    for (const double layer : MeasureLayers(recipe)) std::printf(" %.0f", layer);
    std::printf("\n%s", PrintScore(recipe).c_str());
}

const Row& Find(const std::vector<Row>& rows, const std::string& name) {
    const auto found = std::ranges::find_if(rows, [&](const Row& row) { return row.path.ends_with("/" + name); });
    if (found == rows.end()) throw Failure("there is no sound " + name);
    return *found;
}

}  // namespace

// sound_table CONTENT BUILT [WORD...]            measures all sounds, or those whose names hold one of the words
// sound_table CONTENT BUILT --score TUNE         prints how loud its layers are, and the notes of each bar
// sound_table CONTENT BUILT --picture NAME FILE  draws which notes are heard when
// sound_table CONTENT BUILT --heard FOLDER       measures ten minutes of the running game, as ListeningTest records
// them Beside the authored content it wants the built one, since it measures what the game plays. Fails when a sound
// has a fault for which the build would refuse it.
int main(int count, char** arguments) {
    const std::vector<std::string> words(arguments + std::min(count, 3), arguments + count);
    if (count < 3) {
        std::fprintf(
            stderr,
            "usage: sound_table CONTENT BUILT [WORD... | --score TUNE | --picture NAME FILE | --heard FOLDER]\n");
        return 2;
    }
    try {
        const std::vector<Row> rows = ReadRows(arguments[1], arguments[2]);
        if (words.size() == 2 && words[0] == "--score") {
            PrintTune(Find(rows, words[1]).recipe);
        } else if (words.size() == 2 && words[0] == "--heard") {
            std::map<std::string, Recipe> recipes;
            for (const Row& row : rows) recipes.emplace(row.path, row.recipe);
            PrintHeard(words[1], recipes);
        } else if (words.size() == 3 && words[0] == "--picture") {
            DrawSound(Find(rows, words[1]).sound, words[2]);
        } else {
            return PrintTable(rows, words) > 0;
        }
    } catch (const std::exception& error) {
        std::fprintf(stderr, "sounds: %s\n", error.what());
        return 1;
    }
    return 0;
}
