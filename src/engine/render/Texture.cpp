#include "engine/render/Texture.h"

#include <epoxy/gl.h>

#include <bit>
#include <cstring>

#include "engine/base/Log.h"
#include "engine/render/Graphics.h"
#include "engine/render/TexturePages.h"

namespace Engine {

namespace {

size_t bytesInUse = 0;

uint32_t NewVersion() {
    static uint32_t latest = 0;
    return ++latest;
}

// A whole pixel at a time, alpha in the highest byte: pages are large, and the game waits for them.
uint32_t Premultiplied(uint32_t pixel) {
    const uint32_t alpha = pixel >> 24;
    const uint32_t redAndBlue = (pixel & 0xff00ff) * alpha + 0x800080;
    const uint32_t green = (pixel >> 8 & 0xff) * alpha + 0x80;
    return ((redAndBlue + (redAndBlue >> 8 & 0xff00ff)) >> 8 & 0xff00ff) | ((green + (green >> 8)) & 0xff00) |
           (pixel & 0xff000000);
}

std::shared_ptr<uint32_t[]> Premultiplied(const Image& image) {
    const size_t count = image.pixels.size() / 4;
    std::shared_ptr<uint32_t[]> pixels = std::make_unique_for_overwrite<uint32_t[]>(count);
    std::memcpy(pixels.get(), image.pixels.data(), count * 4);
    for (size_t i = 0; i < count; ++i) pixels[i] = Premultiplied(pixels[i]);
    return pixels;
}

int HalvedSide(int side, int times = 1) { return std::max(side >> times, 1); }

// A copy of half the size, each pixel the mean of four.
std::unique_ptr<uint32_t[]> Halved(const uint32_t* pixels, int width, int height) {
    const int right = std::min(1, width - 1);
    const int below = height > 1 ? width : 0;
    const int halfWidth = HalvedSide(width);
    const int halfHeight = HalvedSide(height);
    auto half = std::make_unique_for_overwrite<uint32_t[]>(static_cast<size_t>(halfWidth) * halfHeight);
    for (int y = 0; y < halfHeight; ++y) {
        const uint32_t* from = pixels + static_cast<size_t>(y) * 2 * width;
        uint32_t* to = &half[static_cast<size_t>(y) * halfWidth];
        for (int x = 0; x < halfWidth; ++x, from += 2) {
            const auto mean = [=](int shift) {
                const auto two = [=](int place) { return from[place] >> shift & 0xff00ff; };
                return (two(0) + two(right) + two(below) + two(below + right) + 0x20002) >> 2 & 0xff00ff;
            };
            to[x] = mean(0) | mean(8) << 8;
        }
    }
    return half;
}

// Software paints several times as fast with blue first, as windows have it.
GLenum ColorOrder() { return Graphics::IsSoftware() ? GL_BGRA_EXT : GL_RGBA; }

void BringPart(int level, int x, int y, int width, int height, const uint32_t* pixels) {
    std::unique_ptr<uint32_t[]> turned;
    if (ColorOrder() == GL_BGRA_EXT) {
        const size_t count = static_cast<size_t>(width) * height;
        turned = std::make_unique_for_overwrite<uint32_t[]>(count);
        for (size_t i = 0; i < count; ++i)
            turned[i] = (pixels[i] & 0xff00ff00) | (pixels[i] >> 16 & 0xff) | (pixels[i] & 0xff) << 16;
        pixels = turned.get();
    }
    glTexSubImage2D(GL_TEXTURE_2D, level, x, y, width, height, ColorOrder(), GL_UNSIGNED_BYTE, pixels);
}

void BringLevel(int level, int width, int height, const uint32_t* pixels) {
    const GLenum order = ColorOrder();
    glTexImage2D(GL_TEXTURE_2D, level, static_cast<GLint>(order), width, height, 0, order, GL_UNSIGNED_BYTE, nullptr);
    BringPart(level, 0, 0, width, height, pixels);
}

}  // namespace

Texture::Texture(const Image& image, TextureFilter filter, TextureWrap wrap) : filter(filter), wrap(wrap) {
    Set(image);
}

Texture::Texture(int width, int height, TextureFormat format) : format(format) {
    if (format == TextureFormat::Depth) filter = TextureFilter::Nearest;
    Resize(width, height);
}

Texture::Texture(int width, int height, Reader reader, TextureWrap wrap)
    : width(width), height(height), filter(TextureFilter::Smooth), wrap(wrap) {
    MarkChanged();
    if (width <= 0 || height <= 0) return;
    this->reader = std::move(reader);
    bringPage = [this] { BringPage(); };
}

Texture::~Texture() { Release(); }

void Texture::Read() const {
    readHalvings = allowedHalvings == unanswered ? 0 : allowedHalvings;
    const auto image = std::make_shared<const Image>(reader());
    readPixels = {image, image->pixels.data()};
    for (int i = 0; i < readHalvings; ++i)
        readPixels =
            Halved(static_cast<const uint32_t*>(readPixels.get()), HalvedSide(width, i), HalvedSide(height, i));
}

void Texture::Grow() const {
    if (!Guarded("bringing a larger page to the card", bringPage)) allowedHalvings = halvings;
}

void Texture::BringPage() {
    if (handle) version = NewVersion();  // whatever shows it is painted anew
    if (!readPixels || readHalvings > allowedHalvings) Read();
    const Pixels pixels = std::exchange(readPixels, nullptr);
    Release();
    allowedHalvings = halvings = readHalvings;
    Allocate(pixels.get());
    TexturePages::Add(*this, [this] { Release(); });
}

unsigned Texture::Handle() const {
    if (reader && !handle && Graphics::HasCard()) Guarded("bringing a page to the card", bringPage);
    if (waiting && Graphics::HasCard()) {
        const auto works = std::exchange(waiting, nullptr);
        for (const auto& work : *works) Guarded("bringing a texture to the card", work);
    }
    return handle;
}

void Texture::MarkChanged() {
    version = NewVersion();
    TexturePages::Remove(*this);  // what it shows now cannot be read again
    reader = nullptr;
    readPixels = nullptr;
}

void Texture::WhenDrawn(std::function<void()> work) {
    if (reader && (!handle || halvings > 0)) {
        // A part of a page is changed in its full size.
        Release();
        waiting = std::make_unique<std::vector<std::function<void()>>>();
        waiting->push_back([this, read = std::move(reader)] { Allocate(read().pixels.data()); });
    }
    MarkChanged();
    if (handle) {
        work();
    } else {
        if (!waiting) waiting = std::make_unique<std::vector<std::function<void()>>>();
        waiting->push_back(std::move(work));
    }
}

void Texture::Resize(int newWidth, int newHeight) {
    Replace(newWidth, newHeight, [size = static_cast<size_t>(newWidth) * newHeight * BytesOfPixel()] {
        return std::shared_ptr<const void>(std::make_unique<uint8_t[]>(size));
    });
}

void Texture::Set(const Image& image) {
    if (handle && image.width == width && image.height == height) {
        Set(0, 0, image);
    } else {
        Replace(image.width, image.height, [pixels = Premultiplied(image)] { return pixels; });
    }
}

void Texture::Set(int x, int y, const Image& part) {
    if (part.IsEmpty()) return;
    WhenDrawn([=, this, partWidth = part.width, partHeight = part.height, pixels = Premultiplied(part)] {
        glBindTexture(GL_TEXTURE_2D, handle);
        BringPart(0, x, y, partWidth, partHeight, pixels.get());
        if (filter == TextureFilter::Smooth) glGenerateMipmap(GL_TEXTURE_2D);
    });
}

void Texture::SetValues(int x, int y, int partWidth, int partHeight, const uint8_t* values) {
    if (format != TextureFormat::Value) return;
    const size_t count = static_cast<size_t>(partWidth) * partHeight;
    WhenDrawn([=, this, kept = std::vector<uint8_t>(values, values + count)] {
        glBindTexture(GL_TEXTURE_2D, handle);
        glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, partWidth, partHeight, GL_RED, GL_UNSIGNED_BYTE, kept.data());
    });
}

void Texture::Replace(int newWidth, int newHeight, std::function<Pixels()> read) {
    reader = nullptr;
    Release();
    width = newWidth;
    height = newHeight;
    if (width > 0 && height > 0) WhenDrawn([this, read = std::move(read)] { Allocate(read().get()); });
}

void Texture::Allocate(const void* pixels) {
    const bool isSmooth = filter == TextureFilter::Smooth;
    const bool isColor = format == TextureFormat::Color;
    // Made here, which is quicker than asking a card that is only software.
    std::unique_ptr<uint32_t[]> smaller;
    int cardWidth = HalvedSide(width, halvings), cardHeight = HalvedSide(height, halvings);
    const auto halve = [&] {
        smaller = Halved(static_cast<const uint32_t*>(pixels), cardWidth, cardHeight);
        pixels = smaller.get();
        cardWidth = HalvedSide(cardWidth);
        cardHeight = HalvedSide(cardHeight);
    };
    bytes = static_cast<size_t>(cardWidth) * cardHeight * BytesOfPixel();
    if (isSmooth) bytes += bytes / 3;
    bytesInUse += bytes;

    glGenTextures(1, &handle);
    glBindTexture(GL_TEXTURE_2D, handle);
    const GLint edge = wrap == TextureWrap::Repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    const GLint near = filter == TextureFilter::Nearest ? GL_NEAREST : GL_LINEAR;
    const int most = isSmooth ? mostHalvings - halvings : 0;
    const int copies = std::min<int>(most, std::bit_width<unsigned>(std::max(cardWidth, cardHeight)) - 1);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, edge);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, edge);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, near);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, isSmooth ? GL_LINEAR_MIPMAP_NEAREST : near);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAX_LEVEL, most);
    if (format == TextureFormat::Depth) return glTexStorage2D(GL_TEXTURE_2D, 1, GL_DEPTH24_STENCIL8, width, height);
    if (!isColor) {
        glTexImage2D(GL_TEXTURE_2D, 0, GL_R8, width, height, 0, GL_RED, GL_UNSIGNED_BYTE, pixels);
        return;
    }
    for (int i = 0; i <= copies; ++i) {
        if (i > 0) halve();
        BringLevel(i, cardWidth, cardHeight, static_cast<const uint32_t*>(pixels));
    }
}

void Texture::Release() {
    waiting = nullptr;
    if (!handle) return;
    bytesInUse -= bytes;
    TexturePages::Remove(*this);
    if (Graphics::HasCard()) glDeleteTextures(1, &handle);
    handle = 0;
    halvings = 0;
    allowedHalvings = unanswered;
}

size_t Texture::BytesInUse() { return bytesInUse; }

}  // namespace Engine
