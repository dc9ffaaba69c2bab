#include "engine/render/Texture.h"

#include <epoxy/gl.h>

#include "engine/render/Graphics.h"

namespace Engine {

namespace {

size_t bytesInUse = 0;

std::vector<uint8_t> Premultiplied(const Image& image) {
    std::vector<uint8_t> pixels(image.pixels.size());
    for (size_t i = 0; i < pixels.size(); i += 4) {
        const unsigned alpha = image.pixels[i + 3];
        for (size_t c = 0; c < 3; ++c) {
            const unsigned product = image.pixels[i + c] * alpha + 128;
            pixels[i + c] = static_cast<uint8_t>((product + (product >> 8)) >> 8);
        }
        pixels[i + 3] = static_cast<uint8_t>(alpha);
    }
    return pixels;
}

}  // namespace

Texture::Texture(const Image& image, TextureFilter filter, TextureWrap wrap) : filter(filter), wrap(wrap) {
    Set(image);
}

Texture::Texture(int width, int height, TextureFormat format) : format(format) {
    const size_t channels = format == TextureFormat::Color ? 4 : 1;
    Allocate(width, height, std::vector<uint8_t>(static_cast<size_t>(width) * height * channels).data());
}

Texture::~Texture() { Release(); }

void Texture::Set(const Image& image) { Allocate(image.width, image.height, Premultiplied(image).data()); }

void Texture::Set(int x, int y, const Image& part) {
    if (!handle || part.IsEmpty()) return;
    glBindTexture(GL_TEXTURE_2D, handle);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, part.width, part.height, GL_RGBA, GL_UNSIGNED_BYTE,
                    Premultiplied(part).data());
    if (filter == TextureFilter::Smooth) glGenerateMipmap(GL_TEXTURE_2D);
}

void Texture::SetValues(int x, int y, int partWidth, int partHeight, const uint8_t* values) {
    if (!handle || format != TextureFormat::Value) return;
    glBindTexture(GL_TEXTURE_2D, handle);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, partWidth, partHeight, GL_RED, GL_UNSIGNED_BYTE, values);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 4);
}

void Texture::Allocate(int newWidth, int newHeight, const uint8_t* pixels) {
    Release();
    width = newWidth;
    height = newHeight;
    if (!Graphics::IsRunning() || width <= 0 || height <= 0) return;

    const bool isSmooth = filter == TextureFilter::Smooth;
    const bool isColor = format == TextureFormat::Color;
    bytes = static_cast<size_t>(width) * height * (isColor ? 4 : 1);
    if (isSmooth) bytes += bytes / 3;
    bytesInUse += bytes;

    glGenTextures(1, &handle);
    glBindTexture(GL_TEXTURE_2D, handle);
    const GLint edge = wrap == TextureWrap::Repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    const GLint near = filter == TextureFilter::Nearest ? GL_NEAREST : GL_LINEAR;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, edge);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, edge);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, near);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, isSmooth ? GL_LINEAR_MIPMAP_NEAREST : near);
    glTexImage2D(GL_TEXTURE_2D, 0, isColor ? GL_RGBA8 : GL_R8, width, height, 0, isColor ? GL_RGBA : GL_RED,
                 GL_UNSIGNED_BYTE, pixels);
    if (isSmooth) glGenerateMipmap(GL_TEXTURE_2D);
}

void Texture::Release() {
    bytesInUse -= bytes;
    bytes = 0;
    if (handle && Graphics::IsRunning()) glDeleteTextures(1, &handle);
    handle = 0;
}

size_t Texture::BytesInUse() { return bytesInUse; }

}  // namespace Engine
