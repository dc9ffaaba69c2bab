#pragma once

#include <cstddef>
#include <vector>

namespace Content {

// Places rectangles on pages without overlap: each goes where its top edge ends up highest.
class Packer {
public:
    struct Place {
        int page;
        int x;
        int y;
    };

    explicit Packer(int pageSize) : pageSize(pageSize) {}
    // Best given from the tallest to the lowest.
    Place Add(int width, int height);
    int PageCount() const { return static_cast<int>(pages.size()); }
    // The used part of a page.
    int Width(int page) const { return pages[static_cast<size_t>(page)].width; }
    int Height(int page) const { return pages[static_cast<size_t>(page)].height; }

private:
    struct Step {  // a level stretch of the skyline
        int x, y, width;
    };
    struct Page {
        std::vector<Step> skyline;
        int width = 0, height = 0;
    };
    bool Fit(Page& page, int width, int height, Place& place) const;

    int pageSize;
    std::vector<Page> pages;
};

}  // namespace Content
