#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

namespace Content {

// RGBA, 8 bits each, the top row first.
struct Pixels {
    int width = 0;
    int height = 0;
    std::vector<uint8_t> bytes;

    Pixels() = default;
    Pixels(int width, int height) : width(width), height(height), bytes(static_cast<size_t>(width) * height * 4) {}
    static Pixels ReadPng(const std::filesystem::path& file);

    uint8_t* At(int x, int y) { return &bytes[(static_cast<size_t>(y) * width + x) * 4]; }
    const uint8_t* At(int x, int y) const { return &bytes[(static_cast<size_t>(y) * width + x) * 4]; }

    struct Area {
        int x, y, width, height;
    };
    // The part that holds everything visible, with a narrow border where there is one; one pixel for an empty picture.
    Area Visible() const;
    bool IsOpaque() const;
    void Copy(const Pixels& from, Area area, int x, int y);
    // To the right and below, with the pixels of the edges.
    void Extend(int newWidth, int newHeight);
    // Colours times alpha, as the card wants them: then shrinking brings in none of what is invisible.
    void Premultiply();
    // Rounds the values of pixels beside a strong contrast, where nobody sees it; then they compress far better.
    void Simplify();

    // Strips of a few rows, each compressed by itself, so that several threads read them back at once. In front stand
    // the size, the rows of a strip, and where each one ends.
    std::string Pack() const;

private:
    std::string PackRows(int first, int end) const;
};

}  // namespace Content
