#pragma once

#include "engine/render/StrokeRenderer.h"

namespace Engine {

// A line through a list of points. Nothing shows without two different ones.
class LineRenderer final : public StrokeRenderer {
public:
    size_t PointCount() const { return points.size(); }
    // Keeps the first points; new ones are zero.
    void SetPointCount(size_t count) { points.resize(count); }
    const std::vector<Vector3>& Points() const { return points; }
    // The whole list. Callers with more places than points hand in a part: places.first(count).
    void SetPoints(std::span<const Vector3> values) { points.assign(values.begin(), values.end()); }
    void SetPoint(size_t index, Vector3 value) { points.at(index) = value; }
    void Clear() { points.clear(); }

    // Otherwise the points and the width go with the node.
    void SetInWorld(bool value) { isInWorld = value; }

    Rect Bounds() const override;
    void Draw(DrawList& list) override;
    void Fields(FieldVisitor& visit) override;

private:
    // The points in the world, valid until the next call for any line.
    std::span<const Vector2> Placed() const;
    float Scale() const;

    std::vector<Vector3> points;
    bool isInWorld = true;
};

}  // namespace Engine
