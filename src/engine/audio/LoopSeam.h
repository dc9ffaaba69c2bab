#pragma once

#include <string>
#include <vector>

namespace Engine {

// Compressing a loop would leave a click where it starts again. So its file begins with a copy of the loop's end, which
// fades in over that end when it is read and leads into the first sample without a step.
struct LoopSeam {
    static constexpr size_t length = 2048;  // samples of each ear, as the content build writes them

    static bool IsIn(const std::string& file) { return file.ends_with(".loop.ogg"); }
    // Of samples for both ears in turn.
    static void Join(std::vector<short>& samples);
};

}  // namespace Engine
