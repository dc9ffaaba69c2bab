/*
 * Measures how loud a sound seems and scales it to a wanted level. Both sides run through the two
 * filters of an Ear, their energy is gathered in overlapping blocks, and quiet blocks are left out
 * of the mean. SetLoudness compares that with the target, but lets the peak, also looked for
 * between the samples, limit the gain.
 */
#include "Loudness.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

namespace Content {

namespace {

constexpr double highestPeak = 0.84;  // 1.5 dB of room for what the compression changes
constexpr double pi = std::numbers::pi;

// The two filters of the measure: an ear hears high tones better, and very low ones hardly.
class Ear {
public:
    // The stages remember earlier samples, so each side needs an Ear of its own and its samples in
    // order.
    double Next(double sample) { return bass.Next(treble.Next(sample)); }

private:
    struct Stage {
        double b0, b1, b2, a1, a2;
        double first = 0;
        double second = 0;

        // The two stored values are what past samples still add to the next two results; first has
        // to be renewed before second, whose old value it takes in.
        double Next(double sample) {
            const double result = b0 * sample + first;
            first = b1 * sample - a1 * result + second;
            second = b2 * sample - a2 * result;
            return result;
        }
    };
    static Stage Treble() {
        constexpr double quality = 0.7071752369554196;
        const double k = std::tan(pi * 1681.974450955533 / sampleRate);
        const double high = std::pow(10, 3.999843853973347 / 20);
        const double band = std::pow(high, 0.4996667741545416);
        const double a0 = 1 + k / quality + k * k;
        return {(high + band * k / quality + k * k) / a0, 2 * (k * k - high) / a0,
                (high - band * k / quality + k * k) / a0, 2 * (k * k - 1) / a0, (1 - k / quality + k * k) / a0};
    }
    // The first three factors add up to 0, so a constant offset in the samples fades to nothing
    // and doesn't count as sound.
    static Stage Bass() {
        constexpr double quality = 0.5003270373238773;
        const double k = std::tan(pi * 38.13547087602444 / sampleRate);
        const double a0 = 1 + k / quality + k * k;
        return {1, -2, 1, 2 * (k * k - 1) / a0, (1 - k / quality + k * k) / a0};
    }
    Stage treble = Treble();
    Stage bass = Bass();
};

// The tiny addend keeps the logarithm finite: no energy at all gives about -120.7.
double Decibels(double energy) { return 10 * std::log10(energy + 1e-12) - 0.691; }

// The mean energy of each 0.4 seconds, one every 0.1 seconds. A shorter sound is followed by silence.
std::vector<double> MeasureBlocks(const Sound& sound) {
    constexpr size_t step = sampleRate / 10;
    constexpr size_t steps = 4;
    // At least four steps, so there is at least one block, which the maximum in MeasureLoudness
    // relies on. A second of sound has 10 steps and 7 blocks; in a longer sound, a rest of less
    // than 0.1 seconds at the end is ignored.
    std::vector<double> energies(std::max(sound.left.size() / step, steps));
    for (const std::vector<float>* side : {&sound.left, &sound.right}) {
        Ear ear;
        for (size_t i = 0; i < std::min(side->size(), energies.size() * step); ++i) {
            const double heard = ear.Next((*side)[i]);
            // Already divided by the length of a whole block, so adding four steps gives its mean.
            // The energies of both sides are added, not averaged.
            energies[i / step] += heard * heard / (step * steps);
        }
    }
    std::vector<double> blocks;
    for (size_t i = steps; i <= energies.size(); ++i)
        blocks.push_back(energies[i - 4] + energies[i - 3] + energies[i - 2] + energies[i - 1]);
    return blocks;
}

double MeanAbove(const std::vector<double>& blocks, double decibels) {
    double sum = 0;
    int count = 0;
    for (const double energy : blocks) {
        if (Decibels(energy) < decibels) continue;
        sum += energy;
        ++count;
    }
    return count == 0 ? 0 : sum / count;
}

// The wave at three places between two samples, each from so many samples around it.
constexpr int reach = 6;
using Weights = std::array<std::array<double, 2 * reach>, 3>;

Weights MakeWeights() {
    Weights weights;
    for (int part = 0; part < 3; ++part) {
        for (int i = 0; i < 2 * reach; ++i) {
            // Measured from the sample to a point 1/4, 1/2 or 3/4 of the way through the gap
            // between samples 5 and 6 of the twelve. It is never a whole number, so the division
            // below never meets a zero.
            const double distance = (part + 1) / 4.0 - (i - reach + 1);
            const double window = 0.5 + 0.5 * std::cos(pi * distance / (reach + 0.5));
            weights[part][i] = std::sin(pi * distance) / (pi * distance) * window;
        }
    }
    return weights;
}

// Takes the highest sample, then looks for higher values of the wave between samples.
double FindPeak(const std::vector<float>& samples) {
    static const Weights weights = MakeWeights();
    double peak = 0;
    for (const float sample : samples) peak = std::max<double>(peak, std::abs(sample));
    // Set before the search: a gap between two samples below half the peak is skipped to save
    // work.
    const double worthLooking = peak / 2;
    // These bounds keep all twelve samples around the gap inside the vector. With twelve samples
    // or fewer the loop doesn't run and the highest sample stands.
    for (size_t i = reach; i + reach < samples.size(); ++i) {
        if (std::abs(samples[i]) < worthLooking && std::abs(samples[i + 1]) < worthLooking) continue;
        for (const auto& part : weights) {
            double value = 0;
            for (int k = 0; k < 2 * reach; ++k) value += part[k] * samples[i + 1 + k - reach];
            peak = std::max(peak, std::abs(value));
        }
    }
    return peak;
}

}  // namespace

Loudness MeasureLoudness(const Sound& sound) {
    constexpr double silence = -70;
    const std::vector<double> blocks = MeasureBlocks(sound);
    const double loud = Decibels(MeanAbove(blocks, silence));
    // The second mean leaves out blocks more than 10 dB below the first, so pauses don't pull it
    // down. With half the blocks at -20 and half at -50, the first mean is about -23, the limit
    // -33, and the result -20.
    return {Decibels(MeanAbove(blocks, std::max(loud - 10, silence))), Decibels(std::ranges::max(blocks))};
}

double FindPeak(const Sound& sound) { return std::max(FindPeak(sound.left), FindPeak(sound.right)); }

// A loop is judged by its mean, any other sound by its loudest 0.4 seconds, so a long fading end
// doesn't make it seem quiet.
double LoudnessOf(const Sound& sound, bool isLoop) {
    const Loudness loudness = MeasureLoudness(sound);
    return isLoop ? loudness.whole : loudness.loudest;
}

void SetLoudness(Sound& sound, double decibels, bool isLoop) {
    const double peak = FindPeak(sound);
    // Has to come before the division by the peak below.
    if (peak == 0) throw Failure("nothing can be heard");
    const double wanted = std::pow(10, (decibels - LoudnessOf(sound, isLoop)) / 20);
    // The smaller factor wins: with a peak of 0.5 the limit is 1.68, so a sound that wants 2 stays
    // quieter than asked rather than going over the highest peak. One factor for both sides keeps
    // their balance.
    const auto factor = static_cast<float>(std::min(wanted, highestPeak / peak));
    for (std::vector<float>* side : {&sound.left, &sound.right}) {
        for (float& sample : *side) sample *= factor;
    }
}

}  // namespace Content
