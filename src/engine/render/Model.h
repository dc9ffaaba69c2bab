#pragma once

#include <vector>

#include "engine/render/SolidForm.h"
#include "engine/scene/Asset.h"

namespace Engine {

// A thing in space, made of simple solids in one flat colour each, with a dark line around every one. It is made to be
// looked at from above. Files are named x.model.json.
class Model final : public Asset {
public:
    using Kind = SolidForm::Kind;
    struct Part : SolidForm {
        Part() { ink = 0.05f; }

        Vector3 position;
        Vector3 turn;     // in degrees
        float bevel = 0;  // of a box
        // A box with an outline is a plate that is cut along it, as seen from the front. Only its depth counts, and it
        // lies where the outline has its origin.
        std::vector<Vector2> outline;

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

}  // namespace Engine
