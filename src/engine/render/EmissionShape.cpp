/*
 * Picks a random start for a particle. Pick chooses a place and a direction in the shape's own
 * frame, where up is the y axis, with the helpers each covering one kind. Scatter then bends the
 * direction, and only the last step applies scale, rotation and position.
 */
#include "engine/render/EmissionShape.h"

namespace Engine {

namespace {

constexpr Vector2 up{0, 1};

Vector2 AnyDirection(Random& random) { return Rotated(up, random.Range(0.0f, 360.0f)); }

Vector2 PickInSquare(Random& random, bool isHollow) {
    Vector2 place(random.Range(-0.5f, 0.5f), random.Range(-0.5f, 0.5f));
    if (!isHollow) return place;
    // The side fixes one coordinate and leaves the other random: 0 and 1 set x, 2 and 3 set y. So
    // side 3 gives a place with y = 0.5.
    const int side = random.Range(0, 4);
    (side < 2 ? place.x : place.y) = side % 2 == 0 ? -0.5f : 0.5f;
    return place;
}

EmissionShape::Start PickInCircle(Random& random, float radius, bool isHollow) {
    const Vector2 direction = AnyDirection(random);
    // The root spreads them evenly over the area.
    return {direction * (isHollow ? radius : radius * std::sqrt(random.Value())), direction};
}

EmissionShape::Start PickInCone(Random& random, float radius, float angle) {
    const float side = random.Range(-1.0f, 1.0f);
    // Place and tilt share one number, so the directions fan out: side 0 starts in the middle and
    // goes straight up, side 1 starts at x = radius, turned by the full angle.
    return {{side * radius, 0}, Rotated(up, -side * angle)};
}

}  // namespace

EmissionShape::Start EmissionShape::Pick(Random& random) const {
    Start start{{}, up};
    switch (kind) {
        case Kind::Point:
            start.direction = AnyDirection(random);
            break;
        case Kind::Circle:
            start = PickInCircle(random, radius, isHollow);
            break;
        case Kind::Cone:
            start = PickInCone(random, radius, angle);
            break;
        case Kind::Box:
            start.position = PickInSquare(random, isHollow);
            break;
        case Kind::Edge:
            start.position.x = random.Range(-radius, radius);
            break;
    }
    // A scatter of 0.5 turns by at most 90 degrees to either side.
    if (scatter > 0)
        start.direction = Rotated(start.direction, random.Range(-180.0f, 180.0f) * std::min(scatter, 1.0f));
    // Scale comes before the turn, so it stretches along the shape's own axes. It leaves the
    // direction alone.
    return {position + Rotated(start.position * scale, rotation), Rotated(start.direction, rotation)};
}

void EmissionShape::Fields(FieldVisitor& visit) {
    FIELDS(kind, radius, angle, isHollow, scatter, position, rotation, scale);
}

}  // namespace Engine
