#pragma once

#include <cstdint>

namespace Engine {

// A part of the picture in pixels, from the lower left.
struct PixelArea {
    int x = 0;
    int y = 0;
    int width = 0;
    int height = 0;

    bool IsEmpty() const { return width <= 0 || height <= 0; }
    int64_t Size() const { return int64_t{width} * height; }
    PixelArea Around(const PixelArea& other) const;
    PixelArea Common(const PixelArea& other) const;
    PixelArea Grown(int by) const { return {x - by, y - by, width + 2 * by, height + 2 * by}; }
    bool operator==(const PixelArea&) const = default;
};

}  // namespace Engine
