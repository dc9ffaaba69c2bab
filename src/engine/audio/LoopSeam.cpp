#include "engine/audio/LoopSeam.h"

#include <cmath>

namespace Engine {

void LoopSeam::Join(std::vector<short>& samples) {
    constexpr size_t seam = length * 2;
    if (samples.size() < seam * 2) return;
    const size_t end = samples.size() - seam;
    for (size_t i = 0; i < seam; ++i) {
        const float share = static_cast<float>(i / 2 + 1) / length;
        samples[end + i] = static_cast<short>(
            std::lrint(static_cast<float>(samples[i]) * share + static_cast<float>(samples[end + i]) * (1 - share)));
    }
    samples.erase(samples.begin(), samples.begin() + seam);
}

}  // namespace Engine
