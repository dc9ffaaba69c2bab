#pragma once

#include "engine/base/Fields.h"
#include "engine/render/Sprite.h"

namespace Engine {

// The strip along those parts of an outline that face certain ways.
struct ShapeEdge {
    // Degrees, where 90 faces up; may run over 360 into the next round.
    float from = 0;
    float to = 360;
    // Repeated along the outline, which runs through its pivot. Stands alone on a repeating page, with an empty row
    // above and below.
    Ref<Sprite> sprite;

    bool Faces(Vector2 direction) const;
    void Fields(FieldVisitor& visit);
};

// What a spline shape is made of.
class ShapeProfile final : public Asset {
public:
    // Stands alone on a repeating page; plain colour without one.
    Ref<Sprite> fill;
    // The filling of neighbouring shapes then fits together, and stands still while a shape moves.
    bool isFillInWorld = false;
    // How far the filling goes on beyond the outline, below the strips.
    float fillReach = 0;
    // Colours the filling towards its lowest point.
    Color fillShade;
    // The first that faces an edge's way serves it. Where two meet in a corner, the earlier one lies above.
    std::vector<ShapeEdge> edges;

    void Fields(FieldVisitor& visit);
};

}  // namespace Engine
