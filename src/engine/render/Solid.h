#pragma once

#include "engine/render/Loft.h"
#include "engine/scene/Component.h"

namespace Engine {

// A simple convex body of one opaque colour in a Diorama. It stands on its node: the origin is the middle of its foot.
class Solid final : public Component {
public:
    enum class Kind { Box = 0, Cylinder = 1, Ball = 2 };

    // In the node's space: a foot and a top. A ball has neither faces nor points.
    const Loft& Shape() const;

    Kind Form() const { return kind; }
    void SetForm(Kind value) { Change(kind, value); }
    // Width, height and depth. A ball is as thick as it is wide.
    Vector3 Size() const { return size; }
    void SetSize(Vector3 value) { Change(size, value); }
    // How wide and deep the top is, as shares of the foot: [0, 1] makes a gable roof of a box, [0, 0] a cone of a
    // cylinder.
    Vector2 Top() const { return top; }
    void SetTop(Vector2 value) { Change(top, value); }
    Color Tint() const { return color; }
    void SetTint(Color value) { color = value; }
    // The width of the dark line around it, in units of the diorama.
    float Ink() const { return ink; }
    bool CastsShadow() const { return castsShadow; }

    void Fields(FieldVisitor& visit) override;

private:
    template <class T>
    void Change(T& field, T value) {
        field = value;
        body = {};
    }

    Kind kind = Kind::Box;
    Vector3 size{1, 1, 1};
    Vector2 top{1, 1};
    Color color;
    float ink = 0.08f;
    bool castsShadow = true;

    mutable Loft body;  // made on first use
};
ENUM_NAMES(Solid::Kind, Box, Cylinder, Ball)

}  // namespace Engine
