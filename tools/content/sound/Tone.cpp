/*
 * Makes the samples of one tone from the settings of its layer. MakeTone works in blocks: pitch
 * and filters are set once for each block, while the volume glides from sample to sample. Each
 * sample passes through breath, vowels, the low and high filters, volume and drive, in that order.
 * Filters and mouth carry their state along, so the blocks must be made in order.
 */
#include "Tone.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "Filters.h"
#include "Waves.h"

namespace Content {

namespace {

// Rises, stays, and fades by 60 dB; a fade of 0 never comes.
class Envelope {
public:
    // The hold counts from the start of the tone and includes the attack: with attack 0.1 and hold
    // 0.3 the fade begins at 0.3, with hold 0 at 0.1.
    Envelope(const Layer& layer, const ToneSettings& settings)
        : attack(layer.attack), release(attack + std::max(0.0, settings.hold - attack)), decay(layer.decay) {}

    double Length() const { return decay > 0 ? release + decay : 1e9; }
    double At(double seconds) const {
        if (seconds < attack) return std::sin(seconds / attack * std::numbers::pi / 2);
        if (seconds < release || decay == 0) return 1;
        // A pure 60 dB fade would stop at 0.001; stretched and lowered by that much, it ends at
        // almost exactly 0.
        return std::max(0.0, std::pow(10.0, -3 * (seconds - release) / decay) * 1.001 - 0.001);
    }

private:
    double attack;
    double release;
    double decay;
};

double PitchAt(const Layer& layer, const ToneSettings& settings, double seconds) {
    const double loop = settings.loop;
    // In a loop the swings must come out whole: 5 a second in 2.25 seconds are 11.25, so 11 are
    // made, at 4.89 a second.
    const double rate = loop > 0 ? std::round(layer.vibrato.rate * loop) / loop : layer.vibrato.rate;
    const double swing = std::sin(seconds * rate * 2 * std::numbers::pi) * layer.vibrato.semitones;
    // A swing that is even in hertz leaves the number of waves in a loop as it is.
    return settings.pitch * std::exp2(layer.bend.At(seconds) / 12) * (1 + swing * std::numbers::ln2 / 12);
}

}  // namespace

std::vector<float> MakeTone(const Layer& layer, const ToneSettings& settings) {
    const Envelope envelope(layer, settings);
    const auto length = static_cast<size_t>(std::min(envelope.Length(), settings.longest) * sampleRate);
    // The last block is filled whole even if the tone ends within it; the surplus is cut off at
    // the end.
    std::vector<float> samples(length + blockLength);
    const std::unique_ptr<WaveMaker> wave = WaveMaker::Make(layer, settings);
    Filter low;
    Filter high;
    Mouth mouth(layer);
    const bool hasLow = layer.low.points.size() > 1 || layer.low.At(0) < 20'000;
    const bool hasHigh = layer.high.points.size() > 1 || layer.high.At(0) > 0;
    const auto volumeAt = [&](double seconds) {
        // The volume curve starts over with each round of a loop, but the envelope does not, or
        // the attack would be heard again.
        const double within = settings.loop > 0 ? std::fmod(seconds, settings.loop) : seconds;
        return envelope.At(seconds) * layer.volume.At(within);
    };

    double volume = volumeAt(0);
    for (size_t start = 0; start < length; start += blockLength) {
        const double seconds = static_cast<double>(start) / sampleRate;
        float* block = &samples[start];
        wave->Fill(block, PitchAt(layer, settings, seconds));
        low.Tune(layer.low.At(seconds), layer.resonance);
        high.Tune(layer.high.At(seconds), layer.resonance);
        if (!layer.vowels.empty()) mouth.Tune(seconds);
        // The volume is known at both ends of the block and drawn as a line between them, as a
        // step at each block would be heard.
        const double nextVolume = volumeAt(seconds + double(blockLength) / sampleRate);
        for (size_t i = 0; i < blockLength; ++i) {
            double sample = block[i];
            if (layer.breath > 0) sample += (NoiseAt(start + i, settings.seed) - sample) * layer.breath;
            if (!layer.vowels.empty()) sample = mouth.Next(sample);
            if (hasLow) sample = low.Next(sample).low;
            if (hasHigh) sample = high.Next(sample).high;
            sample *= volume + (nextVolume - volume) * static_cast<double>(i) / blockLength;
            // The division keeps a sample of 1 at 1. With a drive of 1 a sample of 0.5 becomes
            // tanh(1) / tanh(2) = 0.79, so quiet parts gain the most.
            if (layer.drive > 0) sample = std::tanh(sample * (1 + layer.drive)) / std::tanh(1 + layer.drive);
            block[i] = static_cast<float>(sample);
        }
        volume = nextVolume;
    }
    samples.resize(length);
    return samples;
}

}  // namespace Content
