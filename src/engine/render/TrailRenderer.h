#pragma once

#include "engine/render/StrokeRenderer.h"

namespace Engine {

// The way its node has come in the last moments. The stroke's start is at the node, its end is the oldest part.
class TrailRenderer final : public StrokeRenderer {
public:
    // Seconds until a part of the way is forgotten.
    float Time() const { return time; }
    void SetTime(float value) { time = value; }
    // The way bends only in points this far apart.
    // A node that is moved by hand to another place calls this, so that no line runs across.
    void Clear() { way.clear(); }
    size_t PointCount() const { return way.size(); }

    Rect Bounds() const override;
    void Draw(DrawList& list) override;
    void Fields(FieldVisitor& visit) override;
    void OnEnabled() override;
    void OnLateUpdate() override;

private:
    struct Step {
        Vector2 position;
        float age;
    };

    // From the node back, valid until the next call for any trail.
    std::span<const Vector2> Placed() const;

    float time = 0.5f;
    float minDistance = 1;
    std::vector<Step> way;  // the oldest first
};

}  // namespace Engine
