/*
 * Finds, by opacity alone, the parts of a picture's area that are empty or that hide what is
 * behind them. The constructor runs three separate searches: for a triangle at each corner, for
 * the empty cells of a grid and for the largest opaque rectangle. Each result is dropped when it
 * covers too small a share of the area. The margin used in them grows with the longer side, within
 * limits.
 */
#include "Outline.h"

#include <algorithm>
#include <bit>

namespace Content {

namespace {

// Two pixels of a copy that is a quarter as large. Of a small picture none is used for anything large.
int MarginOf(Pixels::Area area) { return std::clamp(std::max(area.width, area.height) / 64, 2, 8); }

// Works as if the corner were the origin, with x and y leading into the picture; isEmpty turns
// them back into real columns and rows. A cut takes at most half of each side, so those of two
// corners cannot overlap.
Outline::Corner EmptyCorner(const Pixels& pixels, Pixels::Area area, bool isRight, bool isUpper) {
    const int margin = MarginOf(area);
    const int mostX = area.width / 2, mostY = area.height / 2;
    const auto isEmpty = [&](int x, int y) {
        const int column = isRight ? area.width - 1 - x : x;
        const int row = isUpper ? y : area.height - 1 - y;
        return pixels.At(area.x + column, area.y + row)[3] == 0;
    };
    std::vector<int> heights;  // of what is empty in each column
    for (int x = 0; x < std::min(mostX + margin, area.width); ++x) {
        int height = 0;
        while (height < area.height && isEmpty(x, height)) ++height;
        heights.push_back(height);
    }
    Outline::Corner best;
    for (int x = 4; x <= mostX; x += 4) {
        float y = static_cast<float>(mostY);
        for (int i = 0; i < x; ++i) {
            const auto from = heights.begin() + std::max(i - margin, 0);
            const auto to = heights.begin() + std::min<int>(i + margin, static_cast<int>(heights.size()));
            const int height = std::max(*std::min_element(from, to) - margin, 0);
            // The line from (x, 0) to (0, y) is y * (x - i) / x high at column i and must not rise
            // above the height that is free there. With x = 8 and a height of 10 at i = 4, y can
            // be at most 80 / 4 = 20.
            y = std::min(y, static_cast<float>(height * x) / static_cast<float>(x - i));
        }
        if (x * static_cast<int>(y) > best.x * best.y) best = {x, static_cast<int>(y)};
    }
    return best;
}

bool IsEmpty(const Pixels& pixels, Pixels::Area area) {
    for (int y = 0; y < area.height; ++y) {
        for (int x = 0; x < area.width; ++x) {
            if (pixels.At(area.x + x, area.y + y)[3] != 0) return false;
        }
    }
    return true;
}

std::vector<int> EmptyCells(const Pixels& pixels, Pixels::Area area) {
    constexpr int count = Outline::cellCount;
    const int margin = MarginOf(area);
    std::vector<int> rows(count);
    for (int row = 0; row < count; ++row) {
        for (int column = 0; column < count; ++column) {
            // In an area of 240 by 240 the margin is 3, so column 3 is tested from 57 to 83
            // instead of 60 to 80.
            const int left = std::max(area.width * column / count - margin, 0);
            const int top = std::max(area.height * row / count - margin, 0);
            const int right = std::min(area.width * (column + 1) / count + margin, area.width);
            const int bottom = std::min(area.height * (row + 1) / count + margin, area.height);
            if (IsEmpty(pixels, {area.x + left, area.y + top, right - left, bottom - top})) rows[row] |= 1 << column;
        }
    }
    return rows;
}

// Goes down the rows with the heights of the opaque columns that end there. A column stays open
// until a height no greater than its own follows; then its rectangle is measured. With heights 2,
// 3, 1 the 1 closes the 3, with area 3, and then the 2, which spans two columns, with area 4.
Pixels::Area LargestSolid(const Pixels& pixels, Pixels::Area area) {
    Pixels::Area best{};
    // The extra column stays 0 and so closes all that is open at the end of a row.
    std::vector<int> heights(static_cast<size_t>(area.width) + 1);  // of what is solid above each pixel of a row
    std::vector<int> open;                                          // columns whose heights rise
    for (int y = 0; y < area.height; ++y) {
        open.clear();
        for (int x = 0; x <= area.width; ++x) {
            int& height = heights[static_cast<size_t>(x)];
            if (x < area.width) height = pixels.At(area.x + x, area.y + y)[3] == 255 ? height + 1 : 0;
            while (!open.empty() && heights[static_cast<size_t>(open.back())] >= height) {
                const int closed = heights[static_cast<size_t>(open.back())];
                open.pop_back();
                const int from = open.empty() ? 0 : open.back() + 1;
                if (int64_t{x - from} * closed > int64_t{best.width} * best.height)
                    best = {from, y + 1 - closed, x - from, closed};
            }
            open.push_back(x);
        }
    }
    return best;
}

}  // namespace

Outline::Outline(const Pixels& pixels, Pixels::Area area, bool isAlone) {
    const int margin = MarginOf(area);
    int empty = 0;
    for (size_t i = 0; i < 4; ++i) {
        corners[i] = EmptyCorner(pixels, area, i == 1 || i == 2, i >= 2);
        empty += corners[i].x * corners[i].y / 2;
    }
    const int whole = area.width * area.height;
    if (empty < whole / 12) corners = {};
    emptyCells = EmptyCells(pixels, area);
    int emptyCount = 0;
    for (const int row : emptyCells) emptyCount += std::popcount(static_cast<unsigned>(row));
    if (emptyCount < cellCount * cellCount / 3) emptyCells.clear();
    solid = LargestSolid(pixels, area);
    if (!isAlone || solid.width < area.width) solid.x += margin, solid.width -= 2 * margin;
    if (!isAlone || solid.height < area.height) solid.y += margin, solid.height -= 2 * margin;
    // The sides are tested singly because two negative ones have a positive product.
    if (solid.width <= 0 || solid.height <= 0 || solid.width * solid.height < whole / 8) solid = {};
}

bool Outline::HasEmptyCorners() const {
    return std::ranges::any_of(corners, [](const Corner& corner) { return corner.x * corner.y > 0; });
}

}  // namespace Content
