#include "Loudness.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace Content {

namespace {

constexpr double highestPeak = 0.89;  // leaves room for what the compression changes

// The two filters of the common broadcast measure: an ear hears high tones better, and very low ones hardly.
class Ear {
public:
    double Next(double sample) { return bass.Next(treble.Next(sample)); }

private:
    struct Stage {
        double b0, b1, b2, a1, a2;
        double first = 0;
        double second = 0;

        double Next(double sample) {
            const double result = b0 * sample + first;
            first = b1 * sample - a1 * result + second;
            second = b2 * sample - a2 * result;
            return result;
        }
    };
    static Stage Treble() {
        const double volume = std::pow(10, 4.0 / 40);
        const double turn = 2 * std::numbers::pi * 1500 / sampleRate;
        const double c = std::cos(turn);
        const double slope = std::sin(turn) / std::numbers::sqrt2 * 2 * std::sqrt(volume);
        const double a0 = (volume + 1) - (volume - 1) * c + slope;
        return {volume * ((volume + 1) + (volume - 1) * c + slope) / a0,
                -2 * volume * ((volume - 1) + (volume + 1) * c) / a0,
                volume * ((volume + 1) + (volume - 1) * c - slope) / a0, 2 * ((volume - 1) - (volume + 1) * c) / a0,
                ((volume + 1) - (volume - 1) * c - slope) / a0};
    }
    static Stage Bass() {
        const double turn = 2 * std::numbers::pi * 38 / sampleRate;
        const double c = std::cos(turn);
        const double width = std::sin(turn);  // quality 0.5
        const double a0 = 1 + width;
        return {(1 + c) / 2 / a0, -(1 + c) / a0, (1 + c) / 2 / a0, -2 * c / a0, (1 - width) / a0};
    }
    Stage treble = Treble();
    Stage bass = Bass();
};

}  // namespace

double LoudnessOf(const Sound& sound) {
    constexpr size_t window = sampleRate / 5;
    std::vector<double> energies(sound.left.size() / window + 1);
    for (const std::vector<float>* side : {&sound.left, &sound.right}) {
        Ear ear;
        for (size_t i = 0; i < side->size(); ++i) {
            const double heard = ear.Next((*side)[i]);
            energies[i / window] += heard * heard / window;
        }
    }
    const double loudest = *std::max_element(energies.begin(), energies.end());
    double sum = 0;
    int count = 0;
    for (double energy : energies) {
        if (energy < loudest / 10) continue;
        sum += energy;
        ++count;
    }
    return 10 * std::log10(sum / count + 1e-12) - 0.7;
}

void SetLoudness(Sound& sound, double decibels) {
    float peak = 0;
    for (const std::vector<float>* side : {&sound.left, &sound.right}) {
        for (float sample : *side) peak = std::max(peak, std::abs(sample));
    }
    if (peak == 0) throw Failure("nothing can be heard");
    const double wanted = std::pow(10, (decibels - LoudnessOf(sound)) / 20);
    const auto factor = static_cast<float>(std::min(wanted, highestPeak / peak));
    for (std::vector<float>* side : {&sound.left, &sound.right}) {
        for (float& sample : *side) sample *= factor;
    }
}

}  // namespace Content
