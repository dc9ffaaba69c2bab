/*
 * Builds the mesh of a box or cylinder when it is first asked for, and drops it when fields that
 * shape it are read anew.
 */
#include "engine/render/Solid.h"

#include <tuple>

namespace Engine {

static const ComponentClass<Solid> solid("Solid");

const Loft& Solid::Shape() const {
    const auto& [kind, size, top, color, ink, castsShadow] = form;
    // No points means not built yet. A ball returns the body as it is, without building one.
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
    const auto what = [this] { return std::tuple(form.kind, form.size, form.top); };
    const auto before = what();
    form.Fields(visit);
    // Colour, ink and shadow do not shape the body, so it outlasts a change of these.
    if (before != what()) body = {};
}

}  // namespace Engine
