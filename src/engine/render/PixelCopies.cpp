/*
 * Builds a picture and its halved copies in memory and hands them to OpenGL. The constructor
 * settles the sizes and which copies are kept, Take fills matching rows of all of them, and Bring
 * uploads the kept ones once every row has been taken. The order of red and blue is chosen at
 * construction, so that Take and Bring agree on it.
 */
#include "engine/render/PixelCopies.h"

#include <epoxy/gl.h>

#include <algorithm>

#include "engine/render/Graphics.h"

namespace Engine {

namespace {

// Software paints several times as fast with blue first, as windows have it.
bool IsBlueFirst() { return Graphics::IsSoftware(); }

// Swaps the lowest and the third byte and leaves the others: 0x11223344 becomes 0x11443322. Each
// pixel is read before it is written, so both pointers may be the same.
void Turn(const uint32_t* from, size_t count, uint32_t* to) {
    for (size_t i = 0; i < count; ++i) to[i] = (from[i] & 0xff00ff00) | (from[i] >> 16 & 0xff) | (from[i] & 0xff) << 16;
}

// Each pixel is the mean of four.
void Halve(const uint32_t* from, int width, int height, uint32_t* to) {
    const int halfWidth = std::max(width / 2, 1), halfHeight = std::max(height / 2, 1);
    const auto mean = [](uint32_t a, uint32_t b, uint32_t c, uint32_t d) {
        const auto part = [=](int shift) {
            const auto two = [=](uint32_t pixel) { return pixel >> shift & 0xff00ff; };
            // Two bytes are added at once, each with 16 bits of room, so the sum of at most 1022
            // cannot spill over. The added 2 rounds: 1, 2, 2, 2 give 9 >> 2 = 2.
            return (two(a) + two(b) + two(c) + two(d) + 0x20002) >> 2 & 0xff00ff;
        };
        return part(0) | part(8) << 8;
    };
    for (int y = 0; y < halfHeight; ++y) {
        const uint32_t* above = from + static_cast<size_t>(y) * 2 * width;
        // A single row stands for both, as there is none below it.
        const uint32_t* below = height > 1 ? above + width : above;
        uint32_t* row = to + static_cast<size_t>(y) * halfWidth;
        if (width == 1) {
            *row = mean(*above, *above, *below, *below);
            continue;
        }
        // An odd last column is left out: width 5 gives two pixels from columns 0 to 3.
        for (int x = 0; x < halfWidth; ++x)
            row[x] = mean(above[2 * x], above[2 * x + 1], below[2 * x], below[2 * x + 1]);
    }
}

}  // namespace

PixelCopies::PixelCopies(int width, int height, int first, int last) : isBlueFirst(IsBlueFirst()) {
    // Copies before "first" get a size but no pixels, since later ones are still halved from them.
    // A picture of 8 x 2 with "first" 0 and a large "last" ends after 8 x 2, 4 x 1, 2 x 1 and 1 x
    // 1.
    for (int i = 0; i <= last; ++i) {
        Copy copy{std::max(width >> i, 1), std::max(height >> i, 1), nullptr};
        if (i >= first)
            copy.pixels = std::make_unique_for_overwrite<uint32_t[]>(static_cast<size_t>(copy.width) * copy.height);
        const bool isSmallest = copy.width == 1 && copy.height == 1;
        copies.push_back(std::move(copy));
        if (isSmallest && i >= first) break;
    }
}

void PixelCopies::Take(int row, int rows, const Writer& write) {
    // Of copies that are not wanted, only these rows are ever there.
    thread_local std::vector<uint32_t> rooms[2];
    const auto roomFor = [&](size_t number, int copyRow, int copyRows) {
        const Copy& copy = copies[number];
        if (copy.pixels) return &copy.pixels[static_cast<size_t>(copyRow) * copy.width];
        // Two rooms take turns, so the rows being halved are never overwritten or moved by the
        // resizing for the next copy.
        std::vector<uint32_t>& room = rooms[number % 2];
        room.resize(std::max(room.size(), static_cast<size_t>(copyRows) * copy.width));
        return room.data();
    };
    uint32_t* pixels = roomFor(0, row, rows);
    write(pixels);
    if (isBlueFirst) Turn(pixels, static_cast<size_t>(rows) * copies[0].width, pixels);
    // Rows 32 to 47 become rows 16 to 23 of the next copy and 8 to 11 of the one after.
    for (size_t i = 1; i < copies.size(); ++i) {
        const int copyRows = std::max(rows / 2, 1);
        uint32_t* half = roomFor(i, row / 2, copyRows);
        Halve(pixels, copies[i - 1].width, rows, half);
        pixels = half;
        row /= 2;
        rows = copyRows;
    }
}

size_t PixelCopies::Size() const {
    size_t size = 0;
    for (const Copy& copy : copies) size += copy.pixels ? static_cast<size_t>(copy.width) * copy.height : 0;
    return size;
}

void PixelCopies::Bring() const {
    const GLenum order = isBlueFirst ? GL_BGRA_EXT : GL_RGBA;
    int level = 0;
    // Levels count kept copies alone, so the first of them becomes level 0.
    for (const Copy& copy : copies) {
        if (copy.pixels)
            glTexImage2D(GL_TEXTURE_2D, level++, static_cast<GLint>(order), copy.width, copy.height, 0, order,
                         GL_UNSIGNED_BYTE, copy.pixels.get());
    }
}

void PixelCopies::BringPart(int x, int y, int width, int height, const uint32_t* pixels) {
    // Declared out here so that the turned pixels outlive the upload; the caller's own stay as
    // they are.
    std::unique_ptr<uint32_t[]> turned;
    if (IsBlueFirst()) {
        const size_t count = static_cast<size_t>(width) * height;
        turned = std::make_unique_for_overwrite<uint32_t[]>(count);
        Turn(pixels, count, turned.get());
        pixels = turned.get();
    }
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, width, height, IsBlueFirst() ? GL_BGRA_EXT : GL_RGBA, GL_UNSIGNED_BYTE,
                    pixels);
}

}  // namespace Engine
