/*
 * Turns pixels into PNG bytes and back through libpng's simplified interface, with four bytes for
 * each pixel in both directions. A failed read or write gives an empty result, so callers check
 * for emptiness.
 */
#include "engine/render/Image.h"

#include <png.h>

namespace Engine {

Image Image::Blank(int width, int height) {
    Image image{std::max(width, 0), std::max(height, 0), {}};
    image.pixels.resize(static_cast<size_t>(image.width) * image.height * 4);
    return image;
}

Image Image::FromPng(const std::string& bytes, int64_t mostPixels) {
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    if (!png_image_begin_read_from_memory(&png, bytes.data(), bytes.size())) return {};
    png.format = PNG_FORMAT_RGBA;
    Image image;
    // The header alone gives the size, so a picture over the limit is refused before room for its
    // pixels is made.
    if (int64_t{png.width} * png.height <= mostPixels) {
        image = Blank(static_cast<int>(png.width), static_cast<int>(png.height));
        if (!png_image_finish_read(&png, nullptr, image.pixels.data(), 0, nullptr)) image = {};
    }
    png_image_free(&png);
    return image;
}

std::string Image::ToPng() const {
    if (IsEmpty()) return {};
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    png.format = PNG_FORMAT_RGBA;
    png.width = static_cast<png_uint_32>(width);
    png.height = static_cast<png_uint_32>(height);
    // An upper bound; the write sets it to the bytes really used, and the string is cut to that.
    png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(png);
    std::string bytes(size, '\0');
    if (!png_image_write_to_memory(&png, bytes.data(), &size, 0, pixels.data(), 0, nullptr)) return {};
    bytes.resize(size);
    return bytes;
}

}  // namespace Engine
