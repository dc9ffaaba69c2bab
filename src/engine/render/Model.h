#pragma once

#include <vector>

#include "engine/base/Fields.h"
#include "engine/scene/Asset.h"

namespace Engine {

// A thing in space, made of simple solids in one flat colour each, with a dark line around every one. It is made to be
// looked at from above. Files are named x.model.json.
class Model final : public Asset {
public:
    enum class Kind {
        Box = 0,
        Cylinder = 1,
        Ball = 2,
        Plate = 3  // cut along an outline that is seen from the front
    };
    struct Part {
        Kind kind = Kind::Box;
        Vector3 position;  // the middle of its foot; of a plate the origin of its outline
        Vector3 turn;      // in degrees
        Vector3 size{1, 1, 1};
        // How wide and deep the top is, as shares of the foot: [0, 1] makes a gable roof of a box, [0, 0] a cone of a
        // cylinder.
        Vector2 top{1, 1};
        float bevel = 0;               // of a box
        std::vector<Vector2> outline;  // of a plate, whose size counts only in its depth
        Color color;
        float ink = 0.05f;  // the width of the line
        bool castsShadow = true;

        void Fields(FieldVisitor& visit);
    };

    struct Corner {
        Vector3 position;
        Vector3 normal;  // none: it looks alike from everywhere
        uint32_t color;
    };
    // All parts as triangles, clockwise as they are seen.
    struct Body {
        std::vector<Corner> corners;
        std::vector<uint32_t> triangles;
        // The points of each part that casts a shadow.
        std::vector<std::vector<Vector3>> hulls;
        Vector3 center;
        float radius = 0;
    };
    // Made on first use.
    const Body& Shape() const;

    void SetParts(std::vector<Part> value);
    const std::vector<Part>& Parts() const { return parts; }
    void Fields(FieldVisitor& visit);

private:
    std::vector<Part> parts;
    mutable Body body;
};
ENUM_NAMES(Model::Kind, Box, Cylinder, Ball, Plate)

}  // namespace Engine
