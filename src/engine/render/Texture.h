#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Enum.h"
#include "engine/scene/Asset.h"

namespace Engine {

// Pixels in RGBA order, 8 bits each, the top row first, not premultiplied.
struct Image {
    int width = 0;
    int height = 0;
    std::vector<uint8_t> pixels;

    static Image Blank(int width, int height);
    // Empty when the bytes are no PNG.
    static Image FromPng(const std::string& bytes);
    std::string ToPng() const;
    bool IsEmpty() const { return pixels.empty(); }
};

enum class TextureFilter { Nearest = 0, Linear = 1, Smooth = 2 };  // Smooth has smaller copies for shrinking
ENUM_NAMES(TextureFilter, Nearest, Linear, Smooth)
enum class TextureWrap { Clamp = 0, Repeat = 1 };
ENUM_NAMES(TextureWrap, Clamp, Repeat)

// Pixels on the graphics card. Works without one, too: then it only knows its size.
class Texture final : public Asset {
public:
    explicit Texture(const Image& image, TextureFilter filter = TextureFilter::Smooth, TextureWrap wrap = TextureWrap::Clamp);
    // Something to draw into.
    Texture(int width, int height);
    ~Texture() override;

    int Width() const { return width; }
    int Height() const { return height; }
    TextureFilter Filter() const { return filter; }
    TextureWrap Wrap() const { return wrap; }
    // Replaces the whole content; the texture takes the image's size.
    void Set(const Image& image);
    // Replaces a part.
    void Set(int x, int y, const Image& part);
    unsigned Handle() const { return handle; }
    // All pixels on the card, as the game counts them.
    static size_t BytesInUse();

private:
    int width = 0;
    int height = 0;
    TextureFilter filter = TextureFilter::Linear;
    TextureWrap wrap = TextureWrap::Clamp;
    unsigned handle = 0;
};

}  // namespace Engine
