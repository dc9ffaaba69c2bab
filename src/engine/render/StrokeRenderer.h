#pragma once

#include <span>

#include "engine/animation/Curve.h"
#include "engine/render/Gradient.h"
#include "engine/render/Renderer.h"

namespace Engine {

// Stretch: the material's texture runs once from start to end. Tile: it repeats and keeps its proportions.
enum class LineTextureMode { Stretch = 0, Tile = 1 };
ENUM_NAMES(LineTextureMode, Stretch, Tile)

// What lines and trails have in common: an even stroke with a width and a colour that change from start to end.
// Materials use the shader "Line"; without one the stroke is plain.
class StrokeRenderer : public Renderer {
public:
    float StartWidth() const { return startWidth; }
    float EndWidth() const { return endWidth; }
    void SetStartWidth(float value) { startWidth = value; }
    void SetEndWidth(float value) { endWidth = value; }
    void SetWidth(float value) { startWidth = endWidth = value; }
    // Multiplies the width, over 0 to 1. An empty one changes nothing.
    const Curve& WidthCurve() const { return widthCurve; }
    void SetWidthCurve(Curve value) { widthCurve = std::move(value); }

    const Gradient& Colors() const { return colors; }
    void SetColors(Gradient value) { colors = std::move(value); }
    // The two ends of the gradient.
    Color StartColor() const { return colors.Evaluate(0); }
    Color EndColor() const { return colors.Evaluate(1); }
    void SetStartColor(Color value) { colors.SetStart(value); }
    void SetEndColor(Color value) { colors.SetEnd(value); }

    LineTextureMode TextureMode() const { return textureMode; }
    void SetTextureMode(LineTextureMode value) { textureMode = value; }
    // Steps in which half a turn is rounded; 0 cuts corners off.
    int CornerVertices() const { return cornerVertices; }
    void SetCornerVertices(int value) { cornerVertices = value; }
    // Round ends. A flat one fits on to another line that goes on from there.
    bool IsRoundAtStart() const { return isRoundAtStart; }
    bool IsRoundAtEnd() const { return isRoundAtEnd; }
    void SetRoundEnds(bool atStart, bool atEnd) {
        isRoundAtStart = atStart;
        isRoundAtEnd = atEnd;
    }

    void Fields(FieldVisitor& visit) override;

protected:
    // Points in the world; the scale is applied to the width.
    void DrawStroke(DrawList& list, std::span<const Vector2> points, float scale = 1);
    Rect BoundsAround(std::span<const Vector2> points, float scale = 1) const;
    const Material& PlainMaterial() const override;

private:
    float startWidth = 1;
    float endWidth = 1;
    Curve widthCurve;
    Gradient colors;
    LineTextureMode textureMode = LineTextureMode::Stretch;
    int cornerVertices = 8;
    bool isRoundAtStart = true;
    bool isRoundAtEnd = true;
};

}  // namespace Engine
