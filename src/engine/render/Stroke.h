#pragma once

#include <span>

#include "engine/base/Curve.h"
#include "engine/render/DrawList.h"
#include "engine/render/Gradient.h"

namespace Engine {

// Stretch: the material's texture runs once from start to end. Tile: it repeats and keeps its proportions.
enum class LineTextureMode { Stretch = 0, Tile = 1 };
ENUM_NAMES(LineTextureMode, Stretch, Tile)

// How a line through points looks: an even stroke with a width and a colour that change from start to end.
struct Stroke {
    float startWidth = 1;
    float endWidth = 1;
    // Multiplies the width, over 0 to 1; an empty one changes nothing.
    Curve widthCurve;
    Gradient colors;
    LineTextureMode textureMode = LineTextureMode::Stretch;
    // Steps in which half a turn is rounded; 0 cuts corners off.
    int cornerVertices = 8;
    // A flat end fits on to another line that goes on from there.
    bool isRoundAtStart = true;
    bool isRoundAtEnd = true;

    // Points in the world; the scale is for the width. The state's material has the shader "Line".
    void Draw(DrawList& list, const SortKey& key, DrawState state, std::span<const Vector2> points, float depth,
              float scale = 1, Color tint = Color()) const;
    Rect BoundsAround(std::span<const Vector2> points, float scale = 1) const;
    // For lines without one of their own.
    static const Material& PlainMaterial();

    void Fields(FieldVisitor& visit);
};

}  // namespace Engine
