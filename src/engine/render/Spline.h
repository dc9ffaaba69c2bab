#pragma once

#include <vector>

#include "engine/base/Fields.h"

namespace Engine {

enum class TangentMode { Linear = 0, Continuous = 1, Broken = 2 };  // Linear points take no tangents
ENUM_NAMES(TangentMode, Linear, Continuous, Broken)

struct SplinePoint {
    Vector2 position;
    TangentMode mode = TangentMode::Linear;
    // From the position to the control points before and after it.
    Vector2 leftTangent;
    Vector2 rightTangent;
    // Scales the strip along the outline here.
    float height = 1;
    // Whether a sharp turn here is a corner, where each strip runs to the other's edge; otherwise the strip bends.
    bool isCorner = true;

    void Fields(FieldVisitor& visit);
};

// An outline through points, straight or curved.
class Spline {
public:
    size_t Count() const { return points.size(); }
    const SplinePoint& At(size_t index) const { return points.at(index); }
    const std::vector<SplinePoint>& Points() const { return points; }
    // No line runs from the last point to the first.
    bool IsOpen() const { return isOpen; }
    void SetOpen(bool value) { Change(isOpen, value); }

    void Clear();
    void Insert(size_t index, const SplinePoint& point);
    void Insert(size_t index, Vector2 position) { Insert(index, SplinePoint{position}); }
    void Remove(size_t index);
    void SetPosition(size_t index, Vector2 value) { Change(points.at(index).position, value); }
    void SetMode(size_t index, TangentMode value) { Change(points.at(index).mode, value); }
    void SetLeftTangent(size_t index, Vector2 value) { Change(points.at(index).leftTangent, value); }
    void SetRightTangent(size_t index, Vector2 value) { Change(points.at(index).rightTangent, value); }
    void SetHeight(size_t index, float value) { Change(points.at(index).height, value); }

    // Grows with every change.
    uint32_t Version() const { return version; }

    // A point on the drawn line. Only points of the spline itself can be corners.
    struct Sample {
        Vector2 position;
        float height;
        bool isCorner;
    };
    // As many as the curves need to look smooth.
    void SampleInto(std::vector<Sample>& samples) const;

    void Fields(FieldVisitor& visit);

private:
    template <class T>
    void Change(T& field, T value) {
        if (field == value) return;
        field = value;
        ++version;
    }

    std::vector<SplinePoint> points;
    bool isOpen = false;
    uint32_t version = 1;
};

}  // namespace Engine
