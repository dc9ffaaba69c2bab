#pragma once

#include "engine/base/Fields.h"
#include "engine/base/Random.h"

namespace Engine {

// Where particles begin and which way they fly.
struct EmissionShape {
    enum class Kind {
        Point = 0,   // one place, all ways
        Circle = 1,  // within the radius, away from the centre
        Cone = 2,    // from a base of the radius's half width, upwards, opening by the angle to each side
        Box = 3,     // within a square of size 1, upwards
        Edge = 4     // along a line of the radius's half length, upwards
    };

    Kind kind = Kind::Point;
    float radius = 1;
    float angle = 25;
    // Only on the rim of a circle or box.
    bool isHollow = false;
    // From 0, the shape's own direction, to 1, any direction.
    float scatter = 0;

    Vector2 position;
    float rotation = 0;
    Vector2 scale{1, 1};

    struct Start {
        Vector2 position;
        Vector2 direction;
    };
    Start Pick(Random& random) const;

    void Fields(FieldVisitor& visit);
};
ENUM_NAMES(EmissionShape::Kind, Point, Circle, Cone, Box, Edge)

}  // namespace Engine
