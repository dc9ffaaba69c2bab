#pragma once

#include <array>

#include "Pixels.h"

namespace Content {

// What of a large picture need not be painted: its empty corners, and what lies behind the part that hides everything.
// Both keep away from the pixels beside them, which smaller copies of the picture mix in.
struct Outline {
    struct Corner {
        int x = 0, y = 0;  // how far it reaches along both sides; the line between these points cuts it off
    };

    // The same for one that is mostly empty, as a grid over the area: a bit for each cell of a row, the top row first.
    static constexpr int cellCount = 12;  // along each side
    std::vector<int> emptyCells;          // none where that would save little
    std::array<Corner, 4> corners;  // lower left, lower right, upper right, upper left
    Pixels::Area solid{};           // counted from the area's top left; none when it is small

    // Beside one that is alone on its page lies nothing that smaller copies could mix in.
    Outline(const Pixels& pixels, Pixels::Area area, bool isAlone);
    bool HasEmptyCorners() const;
};

}  // namespace Content
