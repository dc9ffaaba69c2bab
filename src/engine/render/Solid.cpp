#include "engine/render/Solid.h"

#include <tuple>

namespace Engine {

static const ComponentClass<Solid> solid("Solid");

const Loft& Solid::Shape() const {
    if (kind == Kind::Ball || !body.points.empty()) return body;
    const bool isRound = kind == Kind::Cylinder;
    body.ringSize = isRound ? Loft::RoundCorners(std::max(size.x, size.z)) : 4;
    const Vector2 foot(size.x, size.z);
    for (const auto& [width, height] : {std::pair(foot, 0.0f), std::pair(foot * top, size.y)})
        isRound ? body.AddCircle(width, height) : body.AddRectangle(width, height);
    body.Close();
    return body;
}

void Solid::Fields(FieldVisitor& visit) {
    const auto form = std::tuple(kind, size, top);
    FIELDS(kind, size, top, color, ink, castsShadow);
    if (form != std::tuple(kind, size, top)) body = {};
}

}  // namespace Engine
