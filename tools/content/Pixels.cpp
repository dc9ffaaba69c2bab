#include "Pixels.h"

#include <lz4hc.h>
#include <png.h>

#include <algorithm>
#include <cstring>

#include "Files.h"

namespace Content {

Pixels Pixels::ReadPng(const std::filesystem::path& file) {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    if (!png_image_begin_read_from_file(&image, file.c_str())) throw Failure(file.string() + ": " + image.message);
    image.format = PNG_FORMAT_RGBA;
    Pixels pixels(static_cast<int>(image.width), static_cast<int>(image.height));
    if (!png_image_finish_read(&image, nullptr, pixels.bytes.data(), 0, nullptr))
        throw Failure(file.string() + ": " + image.message);
    return pixels;
}

// Room for the soft edge of a picture that is turned or shrunk.
constexpr int softBorder = 3;

Pixels::Area Pixels::Visible() const {
    int left = width, top = height, right = 0, bottom = 0;
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            if (At(x, y)[3] == 0) continue;
            left = std::min(left, x);
            top = std::min(top, y);
            right = std::max(right, x + 1);
            bottom = std::max(bottom, y + 1);
        }
    }
    if (right <= left) return {0, 0, 1, 1};
    left = std::max(left - softBorder, 0);
    top = std::max(top - softBorder, 0);
    right = std::min(right + softBorder, width);
    bottom = std::min(bottom + softBorder, height);
    return {left, top, right - left, bottom - top};
}

void Pixels::Copy(const Pixels& from, Area area, int x, int y) {
    for (int row = 0; row < area.height; ++row) {
        std::memcpy(At(x, y + row), from.At(area.x, area.y + row), static_cast<size_t>(area.width) * 4);
    }
}

void Pixels::Premultiply() {
    for (size_t i = 0; i < bytes.size(); i += 4) {
        for (size_t c = i; c < i + 3; ++c) bytes[c] = static_cast<uint8_t>((bytes[c] * bytes[i + 3] + 127) / 255);
    }
}

std::string Pixels::Pack() const {
    const int32_t size[2] = {width, height};
    std::string packed(sizeof size + static_cast<size_t>(LZ4_compressBound(static_cast<int>(bytes.size()))), '\0');
    std::memcpy(packed.data(), size, sizeof size);
    const int used = LZ4_compress_HC(reinterpret_cast<const char*>(bytes.data()), packed.data() + sizeof size,
                                     static_cast<int>(bytes.size()), static_cast<int>(packed.size() - sizeof size), 4);
    packed.resize(sizeof size + static_cast<size_t>(used));
    return packed;
}

}  // namespace Content
