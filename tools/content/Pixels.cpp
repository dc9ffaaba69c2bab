#include "Pixels.h"

#include <png.h>

#include <algorithm>
#include <cstdlib>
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

bool Pixels::IsOpaque() const {
    for (size_t i = 3; i < bytes.size(); i += 4) {
        if (bytes[i] < 255) return false;
    }
    return true;
}

void Pixels::Copy(const Pixels& from, Area area, int x, int y) {
    for (int row = 0; row < area.height; ++row) {
        std::memcpy(At(x, y + row), from.At(area.x, area.y + row), static_cast<size_t>(area.width) * 4);
    }
}

void Pixels::Extend(int newWidth, int newHeight) {
    if (newWidth == width && newHeight == height) return;
    Pixels larger(newWidth, newHeight);
    for (int y = 0; y < newHeight; ++y) {
        for (int x = 0; x < newWidth; ++x)
            std::memcpy(larger.At(x, y), At(std::min(x, width - 1), std::min(y, height - 1)), 4);
    }
    *this = std::move(larger);
}

void Pixels::Premultiply() {
    for (size_t i = 0; i < bytes.size(); i += 4) {
        for (size_t c = i; c < i + 3; ++c) bytes[c] = static_cast<uint8_t>((bytes[c] * bytes[i + 3] + 127) / 255);
    }
}

// How far apart two pixels are, in the colour or opacity that differs most.
static int Difference(const uint8_t* a, const uint8_t* b) {
    int most = 0;
    for (int c = 0; c < 4; ++c) most = std::max(most, std::abs(a[c] - b[c]));
    return most;
}

// The stronger the contrast around a pixel, the less the eye sees of its exact value.
static int StepFor(int contrast) { return contrast > 64 ? 16 : contrast > 16 ? 8 : contrast > 4 ? 4 : 1; }

void Pixels::Simplify() {
    const Pixels exact = *this;
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            const uint8_t* pixel = exact.At(x, y);
            if (pixel[3] == 0) continue;
            int least = 255;
            int most = 0;
            const auto compare = [&](int otherX, int otherY) {
                if (otherX < 0 || otherY < 0 || otherX >= width || otherY >= height) return;
                const int difference = Difference(pixel, exact.At(otherX, otherY));
                least = std::min(least, difference);
                most = std::max(most, difference);
            };
            compare(x - 1, y);
            compare(x + 1, y);
            compare(x, y - 1);
            compare(x, y + 1);
            const int step = least == 0 ? 1 : StepFor(most);  // even areas stay as they are
            if (step == 1) continue;
            const auto round = [step](int value) {
                return value == 255 ? 255 : std::min((value + step / 2) / step * step, 255);
            };
            // A see-through pixel keeps its hue, or a seam would show where two parts of one colour overlap.
            const int opacity = pixel[3];
            const int rounded = round(opacity);
            uint8_t* result = At(x, y);
            result[3] = static_cast<uint8_t>(rounded);
            for (int c = 0; c < 3; ++c) {
                const int value = opacity == 255 ? round(pixel[c]) : (pixel[c] * rounded + opacity / 2) / opacity;
                result[c] = static_cast<uint8_t>(std::min(value, rounded));
            }
        }
    }
}

// A multiple of four, since smaller copies of a page take four of its rows together.
constexpr int stripRows = 64;

std::string Pixels::Pack() const {
    std::vector<int32_t> head = {width, height, stripRows};
    std::string strips;
    // What is left over joins the last one, which a smaller copy would not have a row for.
    for (int row = 0; row < height;) {
        const int end = height - row < 2 * stripRows ? height : row + stripRows;
        strips += PackRows(row, end);
        head.push_back(static_cast<int32_t>(strips.size()));
        row = end;
    }
    return std::string(reinterpret_cast<const char*>(head.data()), head.size() * sizeof head[0]) + strips;
}

// Writes the block format of LZ4, but only shortens long repetitions of the pixel before or above. What it leaves is
// read as fast, and the package of the whole game, which is compressed again, gets a fifth smaller than with the
// library's own search.
std::string Pixels::PackRows(int first, int last) const {
    constexpr size_t shortest = 16;
    constexpr size_t atEnd = 12;  // the format wants the last bytes as they are
    const size_t row = static_cast<size_t>(width) * 4;
    const size_t begin = static_cast<size_t>(first) * row, end = static_cast<size_t>(last) * row;
    std::string packed;
    const auto addLength = [&packed](size_t length) {
        if (length < 15) return;
        for (length -= 15; length >= 255; length -= 255) packed.push_back('\xff');
        packed.push_back(static_cast<char>(length));
    };
    size_t done = begin;
    const auto add = [&](size_t plainEnd, size_t distance, size_t repeated) {
        const size_t plain = plainEnd - done;
        const size_t more = repeated ? repeated - 4 : 0;
        packed.push_back(static_cast<char>(std::min<size_t>(plain, 15) << 4 | std::min<size_t>(more, 15)));
        addLength(plain);
        packed.append(reinterpret_cast<const char*>(bytes.data()) + done, plain);
        done = plainEnd + repeated;
        if (repeated == 0) return;
        packed.push_back(static_cast<char>(distance & 0xff));
        packed.push_back(static_cast<char>(distance >> 8));
        addLength(more);
    };
    const auto repeats = [&](size_t at, size_t distance) -> size_t {
        if (distance > at - begin || distance > 0xffff) return 0;
        const uint8_t* from = &bytes[at];
        return static_cast<size_t>(std::mismatch(from, bytes.data() + end - atEnd, from - distance).first - from);
    };
    for (size_t at = begin + 4; at + atEnd < end;) {
        const size_t before = repeats(at, 4);
        const size_t above = repeats(at, row);
        const size_t repeated = std::max(before, above);
        if (repeated >= shortest) add(at, before >= above ? 4 : row, repeated);
        at += repeated >= shortest ? repeated : 4;
    }
    add(end, 0, 0);
    return packed;
}

}  // namespace Content
