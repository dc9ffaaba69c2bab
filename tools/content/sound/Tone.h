#pragma once

#include "Recipe.h"

namespace Content {

constexpr int sampleRate = 44100;

// What a tone needs to know beside its layer.
struct ToneSettings {
    double pitch = 440;  // hertz
    double hold = 0;     // seconds
    double longest = 0;  // seconds that are left in the sound
    double loop = 0;     // seconds after which an endless tone repeats itself exactly; 0: it need not
    uint32_t seed = 0;   // of its noise
};

// Until it has faded, or its longest is over.
std::vector<float> MakeTone(const Layer& layer, const ToneSettings& settings);

}  // namespace Content
