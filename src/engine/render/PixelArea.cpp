/*
 * Joins and intersects pixel rectangles, working on their edges and turning these back into sizes.
 */
#include "engine/render/PixelArea.h"

#include <algorithm>

namespace Engine {

PixelArea PixelArea::Around(const PixelArea& other) const {
    if (IsEmpty()) return other;
    if (other.IsEmpty()) return *this;
    const int left = std::min(x, other.x), low = std::min(y, other.y);
    return {left, low, std::max(x + width, other.x + other.width) - left,
            std::max(y + height, other.y + other.height) - low};
}

// Areas that do not meet give a negative size, which counts as empty: 0 to 10 and 20 to 25 give
// width -10.
PixelArea PixelArea::Common(const PixelArea& other) const {
    const int left = std::max(x, other.x), low = std::max(y, other.y);
    return {left, low, std::min(x + width, other.x + other.width) - left,
            std::min(y + height, other.y + other.height) - low};
}

}  // namespace Engine
