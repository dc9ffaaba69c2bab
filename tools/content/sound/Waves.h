#pragma once

#include <memory>

#include "Tone.h"

namespace Content {

// Pitch, filters and volume are looked at anew after so many samples.
constexpr int blockLength = 32;

// Makes the raw wave of a tone, block by block.
class WaveMaker {
public:
    virtual ~WaveMaker() = default;
    virtual void Fill(float* block, double pitch) = 0;

    static std::unique_ptr<WaveMaker> Make(const Layer& layer, const ToneSettings& settings);
};

// The same noise for the same place and seed, from -1 to 1.
float NoiseAt(uint64_t place, uint32_t seed);

}  // namespace Content
