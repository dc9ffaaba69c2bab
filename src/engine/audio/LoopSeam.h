#pragma once

#include <cmath>
#include <string>
#include <type_traits>
#include <vector>

namespace Engine {

// Compressing a loop would leave a click where it starts again. So its file begins with a copy of the loop's end, which
// fades in over that end when it is read and leads into the first sample without a step.
struct LoopSeam {
    static constexpr size_t length = 2048;  // samples of each ear, as the content build writes them

    static bool IsIn(const std::string& file) { return file.ends_with(".loop.ogg"); }

    // Of samples for both ears in turn.
    template <class Sample>
    static void Join(std::vector<Sample>& samples) {
        constexpr size_t seam = length * 2;
        if (samples.size() < seam * 2) return;
        const size_t end = samples.size() - seam;
        for (size_t i = 0; i < seam; ++i) {
            const float share = static_cast<float>(i / 2 + 1) / length;
            const float joined =
                static_cast<float>(samples[i]) * share + static_cast<float>(samples[end + i]) * (1 - share);
            samples[end + i] = static_cast<Sample>(std::is_integral_v<Sample> ? std::round(joined) : joined);
        }
        samples.erase(samples.begin(), samples.begin() + seam);
    }
};

}  // namespace Engine
