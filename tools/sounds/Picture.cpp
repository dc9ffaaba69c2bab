/*
 * Draws a sound as a picture of notes over time. For each column and each semitone it measures how
 * strongly that pitch sounds around that moment, turns the decibels into a strength from 0 to 1,
 * and colours a small block with it. The finished pixels are written as a PNG, and a failure to
 * write throws.
 */
#include "Picture.h"

#include <png.h>

#include <algorithm>
#include <cmath>
#include <complex>
#include <numbers>

#include "content/Pixels.h"

using namespace Content;

namespace {

constexpr int lowest = 28;  // e1
// Not drawn itself: the top row is 99, which makes 72 rows.
constexpr int highest = 100;
constexpr int rowHeight = 8;
constexpr int columnsInSecond = 24;

// How strong a pitch is around a place, in decibels.
double Hear(const Sound& sound, int place, int semitone) {
    // Semitone 69 is the a of 440 Hz, and 12 more double the frequency.
    const double frequency = 440 * std::exp2((semitone - 69) / 12.0);
    // Low notes stand close together, and take longer to tell apart.
    const int reach = static_cast<int>(std::clamp(12 / frequency, 0.02, 0.12) * sampleRate);
    const std::complex<double> turn = std::polar(1.0, 2 * std::numbers::pi * frequency / sampleRate);
    // The phase it starts with does not matter, since only the size of the sum is used.
    std::complex<double> wave = 1;
    std::complex<double> sum = 0;
    for (int i = -reach; i < reach; ++i, wave *= turn) {
        const int at = place + i;
        // Places outside the sound count as silence; the wave still turns on in the loop's head.
        if (at < 0 || at >= static_cast<int>(sound.left.size())) continue;
        // Fades from 1 in the middle to 0 at the edges, so that a hard cut does not smear a note
        // over its neighbours.
        const double window = 0.5 + 0.5 * std::cos(std::numbers::pi * i / reach);
        sum += wave * window * static_cast<double>(sound.left[at] + sound.right[at]);
    }
    // A sine of full height in both channels comes to about 0 decibels. The small addend keeps
    // silence at -180 instead of the logarithm of zero.
    return 20 * std::log10(std::abs(sum) / reach + 1e-9);
}

}  // namespace

void DrawSound(const Sound& sound, const fs::path& file) {
    const auto width = static_cast<int>(static_cast<double>(sound.left.size()) / sampleRate * columnsInSecond) + 1;
    Pixels pixels(width, (highest - lowest) * rowHeight);
    for (int x = 0; x < width; ++x) {
        const bool isLine = x % static_cast<int>(barLength * columnsInSecond) == 0;
        for (int semitone = lowest; semitone < highest; ++semitone) {
            // From -52 decibels, which is 0, to -12, which is 1; -32 gives 0.5.
            const double strength =
                std::clamp(1 + (Hear(sound, x * sampleRate / columnsInSecond, semitone) + 12) / 40, 0.0, 1.0);
            const bool isC = semitone % 12 == 0;
            for (int row = 0; row < rowHeight; ++row) {
                // High notes are on top, since rows of pixels count downwards.
                uint8_t* pixel = pixels.At(x, (highest - 1 - semitone) * rowHeight + row);
                const double ground = isLine || (isC && row == rowHeight - 1) ? 0.3 : 0;
                // Goes from black through red to yellow: strength 0.5 gives 204, 63, 63, and 1
                // gives 255, 255, 0.
                pixel[0] = static_cast<uint8_t>(255 * std::max(ground, std::min(1.0, strength * 1.6)));
                pixel[1] = static_cast<uint8_t>(255 * std::max(ground, strength * strength));
                pixel[2] = static_cast<uint8_t>(255 * std::max(ground, 0.5 * strength * (1 - strength) * 2));
                pixel[3] = 255;
            }
        }
    }
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = static_cast<png_uint_32>(pixels.width);
    image.height = static_cast<png_uint_32>(pixels.height);
    image.format = PNG_FORMAT_RGBA;
    if (!png_image_write_to_file(&image, file.c_str(), 0, pixels.bytes.data(), 0, nullptr))
        throw Failure(file.string() + ": " + image.message);
}
