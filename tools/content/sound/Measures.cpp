/*
 * Judges a finished sound against its recipe. Measure gathers the numbers of a mixed sound, and
 * MeasureLayers mixes each layer alone to set it against the whole. FindFaults holds the numbers
 * of Measure against the limits at the top and returns a sentence for each breach. It sees no
 * samples, so the measures it gets must come from the same recipe.
 */
#include "Measures.h"

#include <algorithm>
#include <cmath>
#include <sstream>

#include "Harmony.h"

namespace Content {

namespace {

// How loud the sounds of a folder may be, in decibels. What is short is heard often, and a loop all the time.
struct Kind {
    const char* folder;
    double loudest;
    double loudestShort;
};
constexpr Kind kinds[] = {{"sounds/ui/", -14, -19}, {"sounds/ingame/", -14, -17}, {"sounds/music/", -14, -19}};
constexpr double shortest = 0.6;  // seconds; below it a sound is short
constexpr double loudestLoop = -23.5;
constexpr double quietest = -31;
constexpr double sharpestSeam = 1.2;

// The bend at a sample is its second difference, which is 0 on a straight line. The bends at 0 and
// -1 take in samples from both ends of the loop; they are divided by the sharpest of the 998 on
// either side. Below 2000 samples the two sides would overlap, so the answer is 0.
double MeasureSeam(const std::vector<float>& samples) {
    constexpr int nearby = 1000;
    const auto length = static_cast<int>(samples.size());
    if (length < 2 * nearby) return 0;
    const auto bendAt = [&](int i) {
        const auto at = [&](int place) { return samples[static_cast<size_t>((place + length) % length)]; };
        return static_cast<double>(std::abs(at(i - 1) - 2 * at(i) + at(i + 1)));
    };
    double sharpest = 0.001;  // nobody hears less
    for (int i = 2; i < nearby; ++i) sharpest = std::max({sharpest, bendAt(i), bendAt(-i)});
    return std::max(bendAt(0), bendAt(-1)) / sharpest;
}

// The folder is looked up first, so a loop outside the listed folders is held to 0 dB and not to
// loudestLoop.
double FindLoudest(const std::string& path, const Recipe& recipe, double seconds) {
    const auto kind = std::ranges::find_if(kinds, [&](const Kind& each) { return path.starts_with(each.folder); });
    if (kind == std::end(kinds)) return 0;
    if (recipe.isLoop) return loudestLoop;
    return seconds < shortest ? kind->loudestShort : kind->loudest;
}

}  // namespace

Measures Measure(const Sound& sound, bool isLoop) {
    // The added 1e-6 puts silence at -120 dB, where the logarithm of 0 would be minus infinity.
    return {MeasureLoudness(sound), 20 * std::log10(FindPeak(sound) + 1e-6),
            static_cast<double>(sound.left.size()) / sampleRate,
            isLoop ? std::max(MeasureSeam(sound.left), MeasureSeam(sound.right)) : 0};
}

std::vector<double> MeasureLayers(const Recipe& recipe) {
    const double whole = MeasureLoudness(MixLayers(recipe)).whole;
    std::vector<double> layers;
    for (const Layer& layer : recipe.layers) {
        // The copy keeps the length, the room and the loop, so that both measurements cover the
        // same span.
        Recipe alone = recipe;
        alone.layers = {layer};
        layers.push_back(MeasureLoudness(MixLayers(alone)).whole - whole);
    }
    return layers;
}

std::vector<std::string> FindFaults(const std::string& path, const Recipe& recipe, const Measures& measures) {
    std::vector<std::string> faults;
    const auto add = [&](const char* fault, double is, const char* than, double wanted) {
        std::ostringstream text;
        text.precision(3);
        text << fault << ": " << is << than << wanted;
        faults.push_back(text.str());
    };
    const double loudness = recipe.isLoop ? measures.loudness.whole : measures.loudness.loudest;
    const double loudest = FindLoudest(path, recipe, measures.seconds);
    if (loudness > loudest + 0.05)
        add("it is too loud beside others of its kind", loudness, " dB instead of up to ", loudest);
    if (loudness < quietest) add("nobody hears it", loudness, " dB instead of at least ", quietest);
    if (measures.peak > 0) add("it is cut off", measures.peak, " dB instead of up to ", 0);
    if (measures.seam > sharpestSeam)
        add("it clicks where it begins anew", measures.seam, " instead of up to ", sharpestSeam);
    // Four chords make a round of 8 seconds: a length of 16 passes, 17 leaves 1. The remainder is
    // to the nearest multiple, so 15.9995 passes like 16.0005. Without chords there is no round to
    // check.
    const double round = barLength * static_cast<double>(recipe.chords.size());
    if (round > 0 && std::abs(std::remainder(recipe.length, round)) > 0.001)
        add("it is no whole number of rounds through its chords", recipe.length, " seconds, a round has ", round);
    for (const std::string& note : ReadHarmony(recipe).wrongNotes) faults.push_back("a wrong note: " + note);
    return faults;
}

}  // namespace Content
