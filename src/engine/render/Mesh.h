#pragma once

#include <vector>

#include "engine/base/Fields.h"
#include "engine/scene/Asset.h"

namespace Engine {

// A convex body that is drawn in flat tones inside a dark outline.
class Mesh final : public Asset {
public:
    enum class Kind {
        Coin = 0,  // lies in the plane of the screen
        Dice = 1   // shows the 1 to the viewer, the 2 above and the 3 on the right
    };
    // Lit faces are plain, or shaded or light, as they are turned to the light.
    // An edge is what shows between the faces; marks are the spots of a dice. Both are of ink unless a material says
    // more.
    enum class Tone { Lit, Plain, Shade, Light, Ink, Edge, Mark };

    struct Face {
        std::vector<Vector3> corners;  // clockwise as seen from inside
        Tone tone;
    };

    explicit Mesh(Kind kind = Kind::Coin) { Shape(kind); }

    // The body is the smallest that holds these balls.
    struct Ball {
        Vector3 center;
        float radius;
    };
    const std::vector<Ball>& Balls() const { return balls; }
    // What shows of the body between the faces.
    Tone BodyTone() const { return bodyTone; }
    // Pictures on a face follow it.
    const std::vector<Face>& Faces() const { return faces; }

    void Fields(FieldVisitor& visit);

private:
    void Shape(Kind kind);

    Kind kind;
    Tone bodyTone;
    std::vector<Ball> balls;
    std::vector<Face> faces;
};
ENUM_NAMES(Mesh::Kind, Coin, Dice)

}  // namespace Engine
