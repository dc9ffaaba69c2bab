#include "engine/render/Texture.h"

#include <epoxy/gl.h>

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

}  // namespace

Texture::Texture(const Image& image, TextureFilter filter, TextureWrap wrap) : filter(filter), wrap(wrap) {
    Set(image);
}

Texture::Texture(int width, int height, TextureFormat format) : format(format) {
    if (format == TextureFormat::Depth) filter = TextureFilter::Nearest;
    Resize(width, height);
}

Texture::Texture(int width, int height, Source newSource, TextureWrap wrap)
    : width(width), height(height), filter(TextureFilter::Smooth), wrap(wrap) {
    MarkChanged();
    if (width <= 0 || height <= 0) return;
    source = std::move(newSource);
    bringPage = [this] { BringPage(); };
}

Texture::~Texture() { Release(); }

int Texture::StartReading() const {
    readHalvings = allowedHalvings == unanswered ? 0 : allowedHalvings;
    // Software needs other programs for a texture without any smaller copy.
    copies = std::make_unique<PixelCopies>(width, height, readHalvings, std::max(mostHalvings, readHalvings + 1));
    return std::max(height / source.stripRows, 1);
}

void Texture::ReadStrip(int strip) const {
    const int row = strip * source.stripRows;
    const int rest = height - row;
    copies->Take(row, rest < 2 * source.stripRows ? rest : source.stripRows,
                 [&](uint32_t* pixels) { source.read(row, pixels); });
}

void Texture::BringPage() {
    if (!copies || readHalvings > allowedHalvings) {
        const Texture* const page[] = {this};
        TexturePages::Read(page);
    }
    const auto read = std::exchange(copies, nullptr);
    Release();
    allowedHalvings = halvings = readHalvings;
    Allocate(*read);
    TexturePages::Add(*this, [this] { Release(); });
}

unsigned Texture::Handle() const {
    const bool mustBeBrought = (copies || MustBeRead()) && Graphics::HasCard();
    if (mustBeBrought && !Guarded("bringing a page to the card", bringPage)) allowedHalvings = halvings;
    if (waiting && Graphics::HasCard()) {
        const auto works = std::exchange(waiting, nullptr);
        for (const auto& work : *works) Guarded("bringing a texture to the card", work);
    }
    return handle;
}

void Texture::MarkChanged() {
    version = NewVersion();
    TexturePages::Remove(*this);  // what it shows now cannot be read again
    source = {};
    copies = nullptr;
}

void Texture::WhenDrawn(std::function<void()> work) {
    if (source.read && (!handle || halvings > 0)) {
        // A part of a page is changed in its full size.
        Release();
        waiting = std::make_unique<std::vector<std::function<void()>>>();
        waiting->push_back([this, source = std::move(source)] {
            Allocate([&](uint32_t* pixels) {
                for (int i = 0; i < std::max(height / source.stripRows, 1); ++i)
                    source.read(i * source.stripRows, pixels + static_cast<size_t>(i) * source.stripRows * width);
            });
        });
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
    Replace(newWidth, newHeight,
            [count = static_cast<size_t>(newWidth) * newHeight](uint32_t* pixels) { std::fill_n(pixels, count, 0); });
}

void Texture::Set(const Image& image) {
    if (handle && image.width == width && image.height == height) {
        Set(0, 0, image);
    } else {
        Replace(image.width, image.height,
                [count = image.pixels.size(), from = Premultiplied(image)](uint32_t* pixels) {
                    if (count > 0) std::memcpy(pixels, from.get(), count);
                });
    }
}

void Texture::Set(int x, int y, const Image& part) {
    if (part.IsEmpty()) return;
    WhenDrawn([=, this, partWidth = part.width, partHeight = part.height, pixels = Premultiplied(part)] {
        glBindTexture(GL_TEXTURE_2D, handle);
        PixelCopies::BringPart(x, y, partWidth, partHeight, pixels.get());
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

void Texture::Replace(int newWidth, int newHeight, PixelCopies::Writer write) {
    source = {};
    Release();
    width = newWidth;
    height = newHeight;
    if (width > 0 && height > 0) WhenDrawn([this, write = std::move(write)] { Allocate(write); });
}

void Texture::Allocate(const PixelCopies::Writer& write) {
    if (format == TextureFormat::Color) {
        PixelCopies whole(width, height, 0, filter == TextureFilter::Smooth ? mostHalvings : 0);
        whole.Take(0, height, write);
        return Allocate(whole);
    }
    const size_t pixels = static_cast<size_t>(width) * height;
    MakeHandle(pixels);
    if (format == TextureFormat::Depth) return glTexStorage2D(GL_TEXTURE_2D, 1, GL_DEPTH24_STENCIL8, width, height);
    const std::vector<uint8_t> none(pixels);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_R8, width, height, 0, GL_RED, GL_UNSIGNED_BYTE, none.data());
}

void Texture::Allocate(const PixelCopies& read) {
    MakeHandle(read.Size());
    read.Bring();
}

void Texture::MakeHandle(size_t pixels) {
    bytes = pixels * BytesOfPixel();
    bytesInUse += bytes;
    glGenTextures(1, &handle);
    glBindTexture(GL_TEXTURE_2D, handle);
    const bool isSmooth = filter == TextureFilter::Smooth;
    const GLint edge = wrap == TextureWrap::Repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    const GLint near = filter == TextureFilter::Nearest ? GL_NEAREST : GL_LINEAR;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, edge);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, edge);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, near);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, isSmooth ? GL_LINEAR_MIPMAP_NEAREST : near);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAX_LEVEL, isSmooth ? std::max(mostHalvings - halvings, 1) : 0);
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
