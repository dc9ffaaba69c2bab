#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

namespace Engine {

// The pixels of a texture on their way to the card, premultiplied: the picture and copies of it, each half as large as
// the one before. They are made here, which is quicker than asking a card that is only software.
class PixelCopies {
public:
    // A picture of this size, halved at least as often as "first" says and at most as often as "last".
    PixelCopies(int width, int height, int first, int last);

    // Takes rows of the picture in its full size, which the function writes. Different rows may come from several
    // threads; all but the last ones come as multiples of what a copy takes together.
    using Writer = std::function<void(uint32_t* pixels)>;
    void Take(int row, int rows, const Writer& write);
    // Of all that are wanted, in pixels.
    size_t Size() const;
    // To the texture that is bound.
    void Bring() const;
    // The same for a part of the picture, which is there already.
    static void BringPart(int x, int y, int width, int height, const uint32_t* pixels);

private:
    struct Copy {
        int width = 0;
        int height = 0;
        std::unique_ptr<uint32_t[]> pixels;  // none for one that is not wanted
    };

    std::vector<Copy> copies;
    bool isBlueFirst;
};

}  // namespace Engine
