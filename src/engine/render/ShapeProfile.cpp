#include "engine/render/ShapeProfile.h"

#include "engine/storage/ContentReader.h"

namespace Engine {

namespace {

const RecordAsset<ShapeProfile> shapeProfile("shape");

}  // namespace

bool ShapeEdge::Faces(Vector2 direction) const {
    // A little wider, so that an edge at the border of two ranges belongs to one of them.
    constexpr float margin = 0.01f;
    return to - from >= 360 || Repeat(AngleOf(direction) - from + margin, 360) <= to - from + 2 * margin;
}

void ShapeEdge::Fields(FieldVisitor& visit) { FIELDS(from, to, sprite); }

void ShapeProfile::Fields(FieldVisitor& visit) { FIELDS(fill, isFillInWorld, fillReach, fillShade, edges); }

}  // namespace Engine
