#pragma once

#include "engine/base/Math.h"
#include "engine/render/Texture.h"

namespace Engine {

// A picture: a part of a texture page that knows its own size, whatever was cut off or packed beside it.
class Sprite final : public Asset {
public:
    static constexpr float DefaultPixelsPerUnit = 10;

    struct Description {
        Rect area;       // in pixels of the page, from its top left
        Vector2 size;    // the picture's own size in pixels, with the empty edges that packing cut off
        Vector2 offset;  // where the area's lower left lies in that size
        Vector2 pivot{0.5f, 0.5f};
        float pixelsPerUnit = DefaultPixelsPerUnit;
        // Edges that keep their size when the picture is stretched: left, bottom, right, top, in pixels.
        float left = 0, bottom = 0, right = 0, top = 0;
        bool isOpaque = false;  // nothing is seen through any part of it
        // Otherwise perhaps through this one, in pixels of the page.
        Rect solid;
        // Its empty corners, as cut off by a line between two points: how far these lie from the lower left, lower
        // right, upper right and upper left corner of the area.
        std::array<Vector2, 4> emptyCorners;
        // Or, if most of it is empty, that of a grid laid over the area: a bit for each cell, the top row first.
        static constexpr size_t CellCount = 12;  // along each side
        std::array<uint16_t, CellCount> emptyCells{};
    };

    Sprite(Ref<Texture> page, const Description& description) : page(page), description(description) {}
    // The whole texture, pivot in the centre.
    static std::unique_ptr<Sprite> FromTexture(Texture& texture, float pixelsPerUnit = DefaultPixelsPerUnit);

    Texture* Page() const { return page.Get(); }
    const Description& Shape() const { return description; }
    Vector2 PixelSize() const { return description.size; }
    float PixelsPerUnit() const { return description.pixelsPerUnit; }
    // In world units, around the pivot: x and y are the lower left.
    Rect Bounds() const;
    // A texture that refers to a picture by its path finds the page.
    size_t PartCount() const override { return 1; }
    Object* Part(size_t) const override { return page.Get(); }

private:
    Ref<Texture> page;
    Description description;
};

}  // namespace Engine
