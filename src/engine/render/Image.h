#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace Engine {

// Pixels in RGBA order, 8 bits each, the top row first, not premultiplied.
struct Image {
    int width = 0;
    int height = 0;
    std::vector<uint8_t> pixels;

    // Transparent black.
    static Image Blank(int width, int height);
    // Empty when the bytes are no PNG, or one of more pixels: a small file can hold a huge picture.
    static Image FromPng(const std::string& bytes, int64_t mostPixels = 4096 * 4096);
    std::string ToPng() const;
    bool IsEmpty() const { return pixels.empty(); }

    // The four bytes of a pixel.
    uint8_t* At(int x, int y) { return &pixels[(static_cast<size_t>(y) * width + x) * 4]; }
    const uint8_t* At(int x, int y) const { return const_cast<Image*>(this)->At(x, y); }
};

}  // namespace Engine
