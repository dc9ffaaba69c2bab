#include "engine/render/Solid.h"

#include <tuple>

namespace Engine {

static const ComponentClass<Solid> solid("Solid");

// Large ones need more to look round.
static int RoundCorners(float width) { return static_cast<int>(Clamp(20 * std::sqrt(width), 12, 64)); }

const Solid::Body& Solid::Shape() const {
    if (kind == Kind::Ball || !body.points.empty()) return body;
    const bool isRound = kind == Kind::Cylinder;
    const int corners = isRound ? RoundCorners(std::max(size.x, size.z)) : 4;
    const auto index = [corners](int corner, int level) {
        return static_cast<uint16_t>(corner % corners + level * corners);
    };
    Face foot, lid;
    for (int level = 0; level < 2; ++level) {
        const Vector2 share = level == 0 ? Vector2(1, 1) : top;
        for (int i = 0; i < corners; ++i) {
            // The first corner of a box lies at the front on the left, and the others follow against the clock.
            const Vector2 way = isRound
                                    ? Rotated({0.5f, 0}, 360.0f * static_cast<float>(i) / static_cast<float>(corners))
                                    : Vector2(i == 1 || i == 2 ? 0.5f : -0.5f, i < 2 ? -0.5f : 0.5f);
            body.points.push_back(
                {way.x * size.x * share.x, size.y * static_cast<float>(level), way.y * size.z * share.y});
        }
    }
    for (int i = 0; i < corners; ++i) {
        body.faces.push_back({{index(i, 0), index(i, 1), index(i + 1, 1), index(i + 1, 0)}, isRound});
        foot.corners.push_back(index(i, 0));
        lid.corners.push_back(index(corners - 1 - i, 1));
    }
    body.faces.push_back(std::move(foot));
    body.faces.push_back(std::move(lid));
    return body;
}

void Solid::Fields(FieldVisitor& visit) {
    const auto form = std::tuple(kind, size, top);
    FIELDS(kind, size, top, color, ink, castsShadow);
    if (form != std::tuple(kind, size, top)) body = {};
}

}  // namespace Engine
