#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Math.h"

typedef struct FT_Outline_ FT_Outline;

namespace Engine {

// How far every point around a glyph lies from its edge. One field serves every size and width of outline.
struct GlyphField {
    // What the values span, in shares of the font size: from 0 so far outside to 255 so far inside.
    static constexpr float Outside = 0.2f;
    static constexpr float Inside = 0.05f;
    // The value at a distance from the edge, from 0 to 1.
    static constexpr float At(float outside) { return (Outside - outside) / (Outside + Inside); }

    int width = 0;
    int height = 0;
    std::vector<uint8_t> values;  // the top row first
    // The field's place around the pen, in shares of the font size.
    Rect place;

    // Empty for a blank. The outline has so many units to the font size, and the field so many texels; the weight makes
    // the glyph bolder, by that share of the font size at every edge.
    static GlyphField Make(const FT_Outline& outline, float unitsPerSize, float detail, float weight);
};

}  // namespace Engine
