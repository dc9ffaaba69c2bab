#pragma once

#include <algorithm>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Enum.h"
#include "engine/render/Image.h"
#include "engine/render/PixelCopies.h"
#include "engine/scene/Asset.h"

namespace Engine {

enum class TextureFilter { Nearest = 0, Linear = 1, Smooth = 2 };  // Smooth has smaller copies for shrinking
ENUM_NAMES(TextureFilter, Nearest, Linear, Smooth)
enum class TextureWrap { Clamp = 0, Repeat = 1 };
ENUM_NAMES(TextureWrap, Clamp, Repeat)

// Value has one number from 0 to 1 for each pixel, in its red; so has Depth, which only drawing fills.
enum class TextureFormat { Color = 0, Value = 1, Depth = 2 };

// Pixels on the graphics card, premultiplied there. They are brought to it when they are first drawn, so that what is
// never seen costs next to nothing. Works without a card, too: then it only knows its size.
class Texture final : public Asset {
public:
    explicit Texture(const Image& image, TextureFilter filter = TextureFilter::Smooth,
                     TextureWrap wrap = TextureWrap::Clamp);
    // Something to draw into or to fill bit by bit, transparent at first.
    Texture(int width, int height, TextureFormat format = TextureFormat::Color);
    // Pixels that are premultiplied already, and read when they are first drawn: in strips of a few rows, each on any
    // thread. What is left over belongs to the last strip.
    struct Source {
        int stripRows = 0;
        std::function<void(int row, uint32_t* pixels)> read;
    };
    Texture(int width, int height, Source source, TextureWrap wrap);
    ~Texture() override;
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    int Width() const { return width; }
    int Height() const { return height; }
    TextureFilter Filter() const { return filter; }
    TextureWrap Wrap() const { return wrap; }
    // Transparent again, in another size.
    void Resize(int newWidth, int newHeight);
    // Replaces the whole content; the texture takes the image's size.
    void Set(const Image& image);
    // Replaces a part, counted from the top left.
    void Set(int x, int y, const Image& part);
    // The same for a texture of values, one byte each, the top row first.
    void SetValues(int x, int y, int partWidth, int partHeight, const uint8_t* values);
    // What is read may be kept in a copy of half or a quarter of its size, if everybody who draws it allows that: how
    // often may it be halved and still look the same?
    void AllowHalvings(int count) const { allowedHalvings = std::min({allowedHalvings, mostHalvings, count}); }
    // Otherwise nobody need answer.
    bool MayBeHalved() const { return source.read && allowedHalvings > 0; }
    // Whether the next drawing reads it, since it is new or shown larger than before. That takes a while, and may be done
    // by several threads: first tells how many strips there are.
    bool MustBeRead() const { return source.read && !copies && (!handle || halvings > allowedHalvings); }
    int StartReading() const;
    void ReadStrip(int strip) const;
    // How often the copy that is drawn was halved.
    int Halvings() const { return copies ? readHalvings : halvings; }
    bool HasSmallerCopies() const { return filter == TextureFilter::Smooth && Halvings() < mostHalvings; }
    // What the card knows it by; 0 without a card.
    unsigned Handle() const;
    // A new number with every change of the pixels, never one that another texture had.
    uint32_t Version() const { return version; }
    void MarkChanged();
    // All pixels on the card, as the game counts them.
    static size_t BytesInUse();

private:
    void Replace(int newWidth, int newHeight, PixelCopies::Writer write);
    void BringPage();
    void Allocate(const PixelCopies& read);
    void Allocate(const PixelCopies::Writer& write);
    void MakeHandle(size_t pixels);
    // At once when it is on the card already.
    void WhenDrawn(std::function<void()> work);
    void Release();
    size_t BytesOfPixel() const { return format == TextureFormat::Value ? 1 : 4; }

    // Pictures on a page stand only a few pixels apart: in still smaller copies they would run into one another.
    static constexpr int mostHalvings = 2;
    static constexpr int unanswered = mostHalvings + 1;

    int width = 0;
    int height = 0;
    Source source;  // used again after the card has given it back
    std::function<void()> bringPage;
    mutable std::unique_ptr<PixelCopies> copies;  // read, but not on the card yet
    mutable int readHalvings = 0;
    mutable int allowedHalvings = unanswered;
    int halvings = 0;                                                     // of what is on the card
    size_t bytes = 0;                                                     // there
    mutable std::unique_ptr<std::vector<std::function<void()>>> waiting;  // for the first drawing
    TextureFilter filter = TextureFilter::Linear;
    TextureWrap wrap = TextureWrap::Clamp;
    TextureFormat format = TextureFormat::Color;
    unsigned handle = 0;
    uint32_t version = 0;
};

}  // namespace Engine
