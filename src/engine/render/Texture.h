#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Enum.h"
#include "engine/render/Image.h"
#include "engine/scene/Asset.h"

namespace Engine {

enum class TextureFilter { Nearest = 0, Linear = 1, Smooth = 2 };  // Smooth has smaller copies for shrinking
ENUM_NAMES(TextureFilter, Nearest, Linear, Smooth)
enum class TextureWrap { Clamp = 0, Repeat = 1 };
ENUM_NAMES(TextureWrap, Clamp, Repeat)

// Pixels on the graphics card, premultiplied there. Works without a card, too: then it only knows its size.
class Texture final : public Asset {
public:
    explicit Texture(const Image& image, TextureFilter filter = TextureFilter::Smooth,
                     TextureWrap wrap = TextureWrap::Clamp);
    // Something to draw into, transparent at first.
    Texture(int width, int height);
    ~Texture() override;
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    int Width() const { return width; }
    int Height() const { return height; }
    TextureFilter Filter() const { return filter; }
    TextureWrap Wrap() const { return wrap; }
    // Replaces the whole content; the texture takes the image's size.
    void Set(const Image& image);
    // Replaces a part, counted from the top left.
    void Set(int x, int y, const Image& part);
    unsigned Handle() const { return handle; }
    // All pixels on the card, as the game counts them.
    static size_t BytesInUse();

private:
    void Allocate(int newWidth, int newHeight, const uint8_t* pixels);
    void Release();

    int width = 0;
    int height = 0;
    size_t bytes = 0;
    TextureFilter filter = TextureFilter::Linear;
    TextureWrap wrap = TextureWrap::Clamp;
    unsigned handle = 0;
};

}  // namespace Engine
