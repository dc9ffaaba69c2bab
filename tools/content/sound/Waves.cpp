#include "Waves.h"

#include <algorithm>
#include <cmath>
#include <complex>
#include <numbers>

namespace Content {

namespace {

constexpr double fullTurn = 2 * std::numbers::pi;

// In a loop each wave ends where it began, so its pitch moves a little.
double FitLoop(double ratio, const ToneSettings& settings) {
    if (settings.loop == 0) return ratio;
    return std::max(1.0, std::round(settings.pitch * ratio * settings.loop)) / settings.loop / settings.pitch;
}

// Rounds a corner of a wave that jumps, so that it has no harsh overtones; t and step in periods.
double Corner(double t, double step) {
    if (t < step) {
        t /= step;
        return t + t - t * t - 1;
    }
    if (t > 1 - step) {
        t = (t - 1) / step;
        return t * t + t + t + 1;
    }
    return 0;
}

// One to three equal waves, slightly apart in pitch.
class Oscillator final : public WaveMaker {
public:
    Oscillator(const Layer& layer, const ToneSettings& settings) : wave(layer.wave) {
        const int sides = layer.unison > 0 ? 1 : 0;
        for (int i = -sides; i <= sides; ++i)
            parts.push_back({FitLoop(std::exp2(i * layer.unison / 1200.0), settings), 0.37 * std::abs(i) * (i + 2)});
    }

    void Fill(float* block, double pitch) override {
        std::fill_n(block, blockLength, 0.0f);
        for (Part& part : parts) {
            const double step = pitch * part.ratio / sampleRate;
            for (int i = 0; i < blockLength; ++i) {
                block[i] += static_cast<float>(At(part.phase, step) / std::sqrt(double(parts.size())));
                part.phase += step;
                part.phase -= std::floor(part.phase);
            }
        }
    }

private:
    struct Part {
        double ratio;
        double phase;
    };

    double At(double phase, double step) const {
        const double half = phase < 0.5 ? phase + 0.5 : phase - 0.5;
        switch (wave) {
            case Wave::Triangle:
                return 1 - 4 * std::abs(half - 0.5);
            case Wave::Saw:
                return 2 * half - 1 - Corner(half, step);
            case Wave::Square:
                return (phase < 0.5 ? 1 : -1) + Corner(phase, step) - Corner(half, step);
            default:
                return std::sin(phase * fullTurn);
        }
    }

    Wave wave;
    std::vector<Part> parts;
};

// The pure tones of a struck thing, each fading at its own pace against the whole.
class Partials final : public WaveMaker {
public:
    Partials(const Layer& layer, const ToneSettings& settings) {
        for (const Partial& partial : layer.partials) {
            // The envelope of the tone fades, too, so only the difference is done here.
            const double rate = layer.decay > 0 ? -3 / layer.decay * (1 / std::max(partial.decay, 0.01f) - 1) : 0;
            if (partial.ratio * settings.pitch < sampleRate * 0.45)
                parts.push_back({FitLoop(partial.ratio, settings), std::pow(10.0, rate / sampleRate), partial.volume});
        }
    }

    void Fill(float* block, double pitch) override {
        std::fill_n(block, blockLength, 0.0f);
        for (Part& part : parts) {
            const std::complex<double> turn = std::polar(part.fade, fullTurn * pitch * part.ratio / sampleRate);
            for (int i = 0; i < blockLength; ++i) {
                block[i] += static_cast<float>(part.state.imag());
                part.state *= turn;
            }
        }
    }

private:
    struct Part {
        double ratio;
        double fade;  // in a sample
        std::complex<double> state;
    };
    std::vector<Part> parts;
};

class Noise final : public WaveMaker {
public:
    explicit Noise(const ToneSettings& settings)
        : seed(settings.seed), period(static_cast<uint64_t>(std::llround(settings.loop * sampleRate))) {}

    void Fill(float* block, double) override {
        for (int i = 0; i < blockLength; ++i, ++place) block[i] = NoiseAt(period ? place % period : place, seed);
    }

private:
    uint32_t seed;
    uint64_t period;
    uint64_t place = 0;
};

// A string: a short noise that runs around and loses its sharpness on the way.
class Pluck final : public WaveMaker {
public:
    explicit Pluck(const ToneSettings& settings) {
        const double period = sampleRate / static_cast<double>(settings.pitch) - 0.5;  // the averaging takes the rest
        const auto length = static_cast<size_t>(period);
        // The part of a sample that is left over.
        const double rest = period - static_cast<double>(length);
        correction = (1 - rest) / (1 + rest);
        line.resize(std::max<size_t>(length, 2));
        double soft = 0;
        double sum = 0;
        for (size_t i = 0; i < line.size(); ++i) {
            soft += (NoiseAt(i, settings.seed) - soft) * 0.5;
            line[i] = soft;
            sum += soft;
        }
        for (double& value : line) value -= sum / static_cast<double>(line.size());
        // Plucked near its end, so that some overtones are missing.
        const std::vector<double> whole = line;
        const size_t finger = line.size() / 5;
        for (size_t i = 0; i < line.size(); ++i) line[i] = 2 * (whole[i] - whole[(i + finger) % line.size()]);
    }

    void Fill(float* block, double) override {
        for (int i = 0; i < blockLength; ++i) {
            const double now = line[place];
            block[i] = static_cast<float>(now);
            const double averaged = 0.5 * (now + before);
            before = now;
            // An allpass delays by a part of a sample.
            const double tuned = correction * (averaged - tunedBefore) + averagedBefore;
            averagedBefore = averaged;
            tunedBefore = tuned;
            line[place] = tuned;
            place = (place + 1) % line.size();
        }
    }

private:
    std::vector<double> line;
    size_t place = 0;
    double correction;
    double before = 0;
    double averagedBefore = 0;
    double tunedBefore = 0;
};

}  // namespace

float NoiseAt(uint64_t place, uint32_t seed) {
    uint64_t mixed = (place + 1) * 0x9e3779b97f4a7c15ull + seed * 0xbf58476d1ce4e5b9ull;
    mixed = (mixed ^ (mixed >> 30)) * 0xbf58476d1ce4e5b9ull;
    mixed = (mixed ^ (mixed >> 27)) * 0x94d049bb133111ebull;
    return static_cast<float>(static_cast<double>(mixed >> 11) * 0x1p-52 - 1);
}

std::unique_ptr<WaveMaker> WaveMaker::Make(const Layer& layer, const ToneSettings& settings) {
    if (layer.wave == Wave::Pluck) return std::make_unique<Pluck>(settings);
    if (layer.wave == Wave::Noise) return std::make_unique<Noise>(settings);
    if (!layer.partials.empty()) return std::make_unique<Partials>(layer, settings);
    return std::make_unique<Oscillator>(layer, settings);
}

}  // namespace Content
