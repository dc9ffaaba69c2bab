#pragma once

#include "engine/base/Fields.h"
#include "engine/base/Math.h"

namespace Engine {

// A simple convex body of one colour, which stands on the middle of its foot.
struct SolidForm {
    enum class Kind { Box = 0, Cylinder = 1, Ball = 2 };

    Kind kind = Kind::Box;
    // Width, height and depth.
    Vector3 size{1, 1, 1};
    // How wide and deep the top is, as shares of the foot: [0, 1] makes a gable roof of a box, [0, 0] a cone of a
    // cylinder.
    Vector2 top{1, 1};
    Color color;
    float ink;  // the width of the dark line around it
    bool castsShadow = true;

    void Fields(FieldVisitor& visit) { FIELDS(kind, size, top, color, ink, castsShadow); }
};
ENUM_NAMES(SolidForm::Kind, Box, Cylinder, Ball)

}  // namespace Engine
