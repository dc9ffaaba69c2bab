#pragma once

#include "engine/render/Texture.h"

namespace Engine {

// A texture that is painted into. Depth and marks come with the first thing that needs them, since software in the
// place of a card paints several times as fast without.
class PaintTarget {
public:
    explicit PaintTarget(const Texture& texture)
        : texture(&texture), width(texture.Width()), height(texture.Height()) {}
    // The window, without depth and marks.
    PaintTarget(int width, int height) : width(width), height(height) {}
    ~PaintTarget();
    PaintTarget(const PaintTarget&) = delete;
    PaintTarget& operator=(const PaintTarget&) = delete;

    int Width() const { return width; }
    int Height() const { return height; }
    // What is painted from now on goes here.
    void Use(bool hasDepth = false);
    // The same pixels as they lie there, the top row of a texture first.
    Image Read();

private:
    struct Frame {
        unsigned id = 0;
        unsigned depth = 0;
    };
    const Texture* texture = nullptr;
    int width, height;
    Frame plain, deep;
};

}  // namespace Engine
