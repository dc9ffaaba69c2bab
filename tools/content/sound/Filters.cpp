/*
 * Holds a filter with low, band and high outputs, and a mouth that adds the band outputs of three
 * such filters to sound like a vowel. Tune sets the coefficients and Next takes one sample at a
 * time; the state survives a new Tune, so a vowel can glide while it sounds. Before the first
 * Tune, g is 0 and the band stays silent.
 */
#include "Filters.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <numbers>

#include "Tone.h"

namespace Content {

namespace {

using Regions = std::array<double, 3>;  // in hertz, of a grown-up

const std::map<char, Regions> vowels = {{'a', {730, 1090, 2440}},
                                        {'e', {530, 1840, 2480}},
                                        {'i', {270, 2290, 3010}},
                                        {'o', {570, 840, 2410}},
                                        {'u', {300, 870, 2240}}};

// Blends in a straight line between the vowels before and after the moment, and holds the first
// and last one outside the path. The path needs at least one point and rising times. From 'a' at 0
// to 'i' at 1, the lowest region at 0.5 is 730 + (270 - 730) * 0.5 = 500.
Regions RegionsAt(const std::vector<std::pair<float, char>>& path, double seconds) {
    auto next = path.begin();
    while (next != path.end() && next->first <= seconds) ++next;
    if (next == path.begin()) return vowels.at(next->second);
    const auto last = std::prev(next);
    if (next == path.end()) return vowels.at(last->second);
    const double part = (seconds - last->first) / (next->first - last->first);
    Regions regions = vowels.at(last->second);
    for (size_t i = 0; i < regions.size(); ++i) regions[i] += (vowels.at(next->second)[i] - regions[i]) * part;
    return regions;
}

}  // namespace

void Filter::Tune(double frequency, double resonance) {
    // The upper limit stays below half the sample rate, where the tangent would grow without
    // bound.
    g = std::tan(std::numbers::pi * std::clamp(frequency / sampleRate, 0.0001, 0.49));
    // The damping: 2 without resonance, and near 0 the filter rings on and on.
    k = 2 - 2 * resonance;
}

Filter::Output Filter::Next(double sample) {
    // The band depends on its own new value through the feedback; this is that equation solved, so
    // no sample of delay is needed.
    const double band = (first + g * (sample - second)) / (1 + g * (g + k));
    const double low = second + g * band;
    first = 2 * band - first;
    second = 2 * low - second;
    return {low, band, sample - k * band - low};
}

void Mouth::Tune(double seconds) {
    const Regions centres = RegionsAt(layer.vowels, seconds);
    for (size_t i = 0; i < centres.size(); ++i) {
        const double width = 80 + 0.05 * centres[i];
        // Undoes the formula in Filter::Tune, so that k becomes width / centre: for 730 the width
        // is 116.5 and k about 0.16. The throat moves the frequency but not this ratio.
        regions[i].Tune(centres[i] * layer.throat, 1 - width / centres[i] / 2);
    }
}

double Mouth::Next(double sample) {
    constexpr std::array<double, 3> volumes = {0.25, 0.12, 0.06};
    double sum = 0;
    for (size_t i = 0; i < regions.size(); ++i) sum += regions[i].Next(sample).band * volumes[i];
    return sum;
}

}  // namespace Content
