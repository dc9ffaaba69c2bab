#pragma once

#include "engine/render/Renderer.h"
#include "engine/render/Stroke.h"

namespace Engine {

// What lines and trails have in common. Materials use the shader "Line"; without one the stroke is plain.
class StrokeRenderer : public Renderer {
public:
    float EndWidth() const { return stroke.endWidth; }
    void SetStartWidth(float value) { stroke.startWidth = value; }
    void SetEndWidth(float value) { stroke.endWidth = value; }
    void SetWidth(float value) { stroke.startWidth = stroke.endWidth = value; }

    const Gradient& Colors() const { return stroke.colors; }
    void SetColors(Gradient value) { stroke.colors = std::move(value); }
    // The two ends of the gradient.
    Color StartColor() const { return stroke.colors.Evaluate(0); }
    Color EndColor() const { return stroke.colors.Evaluate(1); }
    void SetStartColor(Color value) { stroke.colors.SetStart(value); }
    void SetEndColor(Color value) { stroke.colors.SetEnd(value); }

    void SetTextureMode(LineTextureMode value) { stroke.textureMode = value; }
    void SetCornerVertices(int value) { stroke.cornerVertices = value; }
    void SetRoundEnds(bool atStart, bool atEnd) {
        stroke.isRoundAtStart = atStart;
        stroke.isRoundAtEnd = atEnd;
    }

    void Fields(FieldVisitor& visit) override;

protected:
    // Points in the world; the scale is for the width.
    void DrawStroke(DrawList& list, std::span<const Vector2> points, float scale = 1) const;
    Rect BoundsAround(std::span<const Vector2> points, float scale = 1) const {
        return stroke.BoundsAround(points, scale);
    }
    const Material& PlainMaterial() const override { return Stroke::PlainMaterial(); }

private:
    Stroke stroke;
};

}  // namespace Engine
