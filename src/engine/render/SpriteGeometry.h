#pragma once

#include "engine/base/Enum.h"
#include "engine/render/DrawList.h"
#include "engine/render/Sprite.h"

namespace Engine {

enum class SpriteMode {
    Simple = 0,  // stretched
    Sliced = 1,  // stretched, but the sprite's edges keep their size
    Tiled = 2,   // repeated; edges, if any, stay at the border
    Filled = 3   // a share of it
};
ENUM_NAMES(SpriteMode, Simple, Sliced, Tiled, Filled)

enum class FillMethod { Horizontal = 0, Vertical = 1, Radial = 2 };
ENUM_NAMES(FillMethod, Horizontal, Vertical, Radial)

// A sprite laid over a rectangle: the one place where sprites become triangles, in the world as in canvases.
struct SpriteGeometry {
    const Sprite* sprite = nullptr;  // nothing: a plain rectangle
    Rect area;                       // in the space of "place"
    Matrix place;                    // into the world; may mirror
    Color color;
    float unitsPerPixel = 1 / Sprite::DefaultPixelsPerUnit;  // how large edges and tiles are

    SpriteMode mode = SpriteMode::Simple;
    FillMethod fillMethod = FillMethod::Horizontal;
    float fillAmount = 1;
    // Filled from the right, from the top, or against the clock. Radial ones begin at the top.
    bool isFillReversed = false;
    // Other pictures stand close at both sides, and no seam may show.
    bool goesOnAtSides = false;

    // The state's texture is set here; all else is the caller's.
    void Draw(DrawList& list, const SortKey& key, DrawState state) const;
};

}  // namespace Engine
