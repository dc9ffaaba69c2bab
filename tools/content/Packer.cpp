/*
 * Keeps a skyline for each page: steps from left to right, without gaps, that tell up to which y
 * each stretch is taken. Add offers a rectangle to the pages in turn, and Fit finds the place and
 * raises the skyline there. Space left under a raised step is not used again.
 */
#include "Packer.h"

#include <algorithm>

namespace Content {

Packer::Place Packer::Add(int width, int height) {
    Place place{};
    for (size_t i = 0; i < pages.size(); ++i) {
        place.page = static_cast<int>(i);
        if (Fit(pages[i], width, height, place)) return place;
    }
    // A picture larger than a page gets a page of its own size.
    pages.push_back({{{0, 0, std::max(pageSize, width)}}, 0, 0});
    place.page = static_cast<int>(pages.size()) - 1;
    // This succeeds: the new page is at least as wide as the rectangle, and Fit lets an unused
    // page be as high as needed.
    Fit(pages.back(), width, height, place);
    return place;
}

bool Packer::Fit(Page& page, int width, int height, Place& place) const {
    const int limit = page.skyline.size() == 1 && page.height == 0 ? std::max(pageSize, height) : pageSize;
    int best = limit + 1;
    for (size_t i = 0; i < page.skyline.size(); ++i) {
        int y = 0, covered = 0;
        for (size_t j = i; j < page.skyline.size() && covered < width; ++j) {
            y = std::max(y, page.skyline[j].y);
            covered += page.skyline[j].width;
        }
        if (covered < width || y + height > limit || y + height >= best) continue;
        best = y + height;
        place.x = page.skyline[i].x;
        place.y = y;
    }
    if (best > limit) return false;

    // Replaces the covered stretch by one step and keeps what sticks out on both sides. A
    // rectangle of 30 by 20 on an empty page 100 wide leaves {0, 20, 30} and {30, 0, 70}.
    std::vector<Step> raised;
    bool isPlaced = false;
    for (const Step& step : page.skyline) {
        const int end = step.x + step.width;
        if (step.x < place.x) raised.push_back({step.x, step.y, std::min(end, place.x) - step.x});
        if (!isPlaced && end > place.x) {
            raised.push_back({place.x, best, width});
            isPlaced = true;
        }
        const int from = std::max(step.x, place.x + width);
        if (end > from) raised.push_back({from, step.y, end - from});
    }
    page.skyline = std::move(raised);
    page.width = std::max(page.width, place.x + width);
    page.height = std::max(page.height, best);
    return true;
}

}  // namespace Content
