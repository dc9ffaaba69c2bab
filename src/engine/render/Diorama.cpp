/*
 * Turns solids into flat shapes on a plane before the camera and paints them from back to front.
 * For a picture, Gather puts the solids into bodies with world points and outward planes, Brush
 * draws the silhouette and tones of each, and Sort finds an order in which nearer ones cover those
 * behind. That sequence is fixed: Bounds reads the gathered points, and Sort needs the areas that
 * Brush leaves in the bodies. The list then receives the ground, the shadows on it and the other
 * bodies. SolidAt stands apart and places its bodies anew, so it does not depend on a picture
 * having been drawn.
 */
#include "engine/render/Diorama.h"

#include <algorithm>
#include <limits>

#include "engine/render/Graphics.h"

namespace Engine {

namespace {

const ComponentClass<Diorama> diorama("Diorama");

using Outline = FlatShape::Outline;

constexpr float LightFrom = 0.6f, ShadeBelow = 0.1f;
// Cosines at the border of a cap: 0.9 is about 26 degrees around the light, 0.2 about 78 degrees
// around the opposite side.
constexpr float BallLightFrom = 0.9f, BallShadeFrom = 0.2f;
constexpr int BallCorners = 24;

// Of the plane on which everything is drawn.
constexpr float PictureDistance = 10;

// By which a shadow grows from step to step, in units of the diorama.
constexpr float ShadowStep = 0.03f;

// Two bodies that touch are still apart.
constexpr float Touching = 1e-3f;

Color Lighter(Color color) { return Lerp(color, Color(), 0.2f); }
Color Darker(Color color) { return color * Color(0.76f, 0.73f, 0.82f); }

// Thin air around a ball, from all sides.
const std::vector<Vector3>& BallSides() {
    // Allocated once and not destroyed, so it stays usable while other globals are being
    // destroyed.
    static const std::vector<Vector3>& sides = *new std::vector<Vector3>([] {
        std::vector<Vector3> made;
        for (int i = 0; i < 27; ++i) {
            const Vector3 side(static_cast<float>(i % 3 - 1), static_cast<float>(i / 3 % 3 - 1),
                               static_cast<float>(i / 9 - 1));
            // Number 13 is (0, 0, 0), the middle of the 3 x 3 x 3 grid, and has no direction. The
            // other 26 remain; 14, for example, is (1, 0, 0).
            if (i != 13) made.push_back(side.Normalized());
        }
        return made;
    }());
    return sides;
}

}  // namespace

// How a camera sees: everything is drawn on a plane before it.
class Diorama::Eye {
public:
    explicit Eye(const Camera& camera)
        : isFlat(camera.IsOrthographic()),
          place(Matrix::Compose(camera.Owner().Position(), camera.Owner().Rotation(), {1, 1, 1})),
          inverse(place.Inverse()) {
        // Half the height of the picture at distance 1. With 60 degrees and 1080 rows a pixel is 2
        // * 0.577 / 1080, about 0.0011.
        const float half = isFlat ? camera.Size() : std::tan(camera.FieldOfView() * DegreesToRadians / 2);
        pixel = 2 * half / static_cast<float>(Graphics::Height());
    }

    float Depth(Vector3 point) const { return inverse.Point(point).z; }
    // Depths below Nearest count as Nearest: this avoids a division by zero and limits the
    // enlargement to about 3.3.
    float Enlargement(float depth) const { return isFlat ? 1 : 1 / std::max(depth, Nearest); }
    Vector2 See(Vector3 point) const {
        const Vector3 seen = inverse.Point(point);
        return seen.XY() * Enlargement(seen.z);
    }
    // The other way, into a plane at this distance.
    Vector3 Show(Vector2 point, float distance) const {
        // Undoes the division by depth in See: (0.5, 0.2) at distance 10 becomes (5, 2, 10) before
        // the camera.
        return place.Point(Vector3(isFlat ? point : point * distance, distance));
    }
    // On the outer side.
    bool IsBefore(const Plane& plane) const {
        // A flat camera looks the same way everywhere, so its direction decides; otherwise it is
        // the eye's place that counts.
        return isFlat ? Dot(plane.normal, place.forward) < 0 : Dot(plane.normal, place.origin) > plane.distance;
    }
    // From a point towards the eye.
    Vector3 WayFrom(Vector3 point) const { return isFlat ? -place.forward : (place.origin - point).Normalized(); }
    bool IsFlat() const { return isFlat; }
    float Pixel() const { return pixel; }

private:
    static constexpr float Nearest = 0.3f;

    bool isFlat;
    Matrix place;
    Matrix inverse;
    float pixel;
};

// Draws one body after the other.
class Diorama::Brush {
public:
    Brush(const Eye& eye, Color ink, float scale) : eye(eye), ink(ink), scale(scale) {}

    void Draw(Body& body) {
        const Solid& solid = *body.solid;
        const Color color = solid.Tint();
        // Bodies are used again for the next picture, so a body that is left out below must not
        // keep its old shape.
        body.drawn.Clear();
        body.area = {};
        if (body.depth <= 0 && !eye.IsFlat()) return;  // behind the camera
        points.clear();
        const float enlargement = eye.Enlargement(body.depth);
        if (body.radius > 0) {
            FlatShape::AddCircle(points, eye.See(body.center), body.radius * enlargement, BallCorners);
        } else {
            for (const Vector3 point : body.points) points.push_back(eye.See(point));
        }
        FlatShape::FindHull(points, hull);
        if (hull.size() < 3) return;
        // A copy, because Fill overwrites both points and hull.
        const Outline silhouette = hull;
        Vector2 low = hull.front(), high = low;
        for (const Vector2 point : hull) {
            low = {std::min(low.x, point.x), std::min(low.y, point.y)};
            high = {std::max(high.x, point.x), std::max(high.y, point.y)};
        }
        const float line = solid.Ink() * scale * enlargement;
        // With the outline, so that Sort also compares bodies of which only the outlines meet.
        body.area = Rect::FromMinMax(low - Vector2(line, line), high + Vector2(line, line));
        if (line > 0 && ink.a > 0) {
            points.clear();
            // The hull around small circles at all corners is the silhouette, widened by the line
            // and with round corners. It is painted first, and the body's colour then leaves just
            // its rim.
            for (const Vector2 point : silhouette) FlatShape::AddCircle(points, point, line, 12);
            Fill(body, ink);
        }
        body.drawn.Fill(silhouette, color, eye.Pixel());
        if (body.radius > 0) {
            AddCap(body, FlatShape::Light, BallLightFrom, Lighter(color));
            AddCap(body, -FlatShape::Light, BallShadeFrom, Darker(color));
        } else {
            AddFaces(body, color);
        }
    }

private:
    enum class Tone { Hidden, Plain, Light, Shade };

    void Fill(Body& body, Color color) {
        FlatShape::FindHull(points, hull);
        body.drawn.Fill(hull, color, eye.Pixel());
    }
    Tone ToneOf(const Plane& plane) const {
        if (!eye.IsBefore(plane)) return Tone::Hidden;
        const float brightness = Dot(plane.normal, FlatShape::Light);
        return brightness > LightFrom ? Tone::Light : brightness < ShadeBelow ? Tone::Shade : Tone::Plain;
    }
    // Strips of a round side that look alike are one; what sticks out above them lies below the lid.
    void AddFaces(Body& body, Color color) {
        const std::vector<Loft::Face>& faces = body.solid->Shape().faces;
        const auto add = [&](size_t face) {
            for (const uint16_t corner : faces[face]) points.push_back(eye.See(body.points[corner]));
        };
        const auto fill = [&](Tone tone) {
            if (tone == Tone::Light || tone == Tone::Shade)
                Fill(body, tone == Tone::Light ? Lighter(color) : Darker(color));
        };
        // The last two faces of a cylinder are its lids. For other forms this is 0, which skips
        // both loops over strips and their remainders.
        const size_t curved = body.solid->Form() == Solid::Kind::Cylinder ? faces.size() - 2 : 0;
        size_t start = 0;
        // Looks for a strip whose tone differs from the one before it, so that no run is cut where
        // the numbering begins. With the tones L L P P S S P L it stops at 2, and strips 7, 0 and
        // 1 become one light run. If all are alike, it ends at the count, which the remainder
        // turns into 0.
        while (start < curved && ToneOf(body.planes[start]) == ToneOf(body.planes[(start + curved - 1) % curved]))
            ++start;
        for (size_t i = 0; i < curved;) {
            const Tone tone = ToneOf(body.planes[(start + i) % curved]);
            points.clear();
            for (; i < curved && ToneOf(body.planes[(start + i) % curved]) == tone; ++i) add((start + i) % curved);
            fill(tone);
        }
        // After the strips, since the hull of a run can reach over the lid.
        for (size_t i = curved; i < faces.size(); ++i) {
            points.clear();
            add(i);
            fill(ToneOf(body.planes[i]));
        }
    }
    // The part of a ball that is turned to a side, as far as it is seen.
    void AddCap(Body& body, Vector3 side, float from, Color color) {
        const Vector3 view = eye.WayFrom(body.center);
        points.clear();
        // As if it were seen from afar, so that it stays within the silhouette.
        const auto add = [&](Vector3 normal) {
            // Without its part along the view, the point lies on the disc through the centre that
            // faces the eye.
            points.push_back(eye.See(body.center + (normal - view * Dot(normal, view)) * body.radius));
        };
        for (int i = 0; i < BallCorners; ++i) {
            const float turn = 360.0f * static_cast<float>(i) / BallCorners;
            // Of length 1: for 0.9 the second part is 0.436 long.
            const Vector3 onBorder = side * from + Around(side, turn) * std::sqrt(1 - from * from);
            if (Dot(onBorder, view) > 0) add(onBorder);
            const Vector3 onSilhouette = Around(view, turn);
            // Where the silhouette cuts the cap, its own points close the shape. A cap that faces
            // the eye squarely consists of border points alone; one that is wholly turned away
            // gets none.
            if (Dot(onSilhouette, side) > from) add(onSilhouette);
        }
        Fill(body, color);
    }
    // Of length 1, across the axis.
    static Vector3 Around(Vector3 axis, float degrees) {
        // Another helper axis near the vertical, where the cross product would shrink to nothing.
        const Vector3 across = Cross(axis, std::abs(axis.y) < 0.9f ? Vector3(0, 1, 0) : Vector3(1, 0, 0)).Normalized();
        const Vector2 way = Rotated({1, 0}, degrees);
        return across * way.x + Cross(axis, across) * way.y;
    }

    const Eye& eye;
    const Color ink;
    const float scale;
    Outline points;
    Outline hull;
};

// Where things are

void Diorama::Place(Body& body, const Solid& solid) {
    const Matrix place = solid.Owner().World();
    const Loft& shape = solid.Shape();
    body.solid = const_cast<Solid*>(&solid);
    // A solid stands on the origin of its node, so its centre is half its height above.
    body.center = place.Point(Vector3(0, solid.Size().y / 2, 0));
    body.radius = solid.Form() == Solid::Kind::Ball ? solid.Size().x / 2 * place.up.Length() : 0;
    body.points.clear();
    body.planes.clear();
    if (body.radius > 0) {
        for (const Vector3 side : BallSides()) {
            // For sorting and shadows, 26 points and the planes that touch the ball there stand in
            // for its round surface.
            body.points.push_back(body.center + side * body.radius);
            body.planes.push_back({side, Dot(side, body.center) + body.radius});
        }
        return;
    }
    for (const Vector3 point : shape.points) body.points.push_back(place.Point(point));
    for (const Loft::Face& face : shape.faces) {
        // Also right when some corners coincide.
        Vector3 normal, middle;
        for (size_t i = 0; i < face.size(); ++i) {
            const Vector3 a = body.points[face[i]];
            // A sum over all edges: corners that coincide add nothing, where a normal taken from
            // three chosen corners could fail.
            normal += Cross(a - body.center, body.points[face[(i + 1) % face.size()]] - body.center);
            middle += a / static_cast<float>(face.size());
        }
        normal = normal.Normalized();
        // Points away from the centre, whichever way round the corners are listed.
        if (Dot(normal, middle - body.center) < 0) normal = -normal;
        // What is only a line or a point has no sides.
        const bool isFace = normal != Vector3();
        // No point lies beyond an infinite distance, so such a plane separates nothing, counts as
        // turned away from the eye and does not stop a ray.
        body.planes.push_back({normal, isFace ? Dot(normal, middle) : std::numeric_limits<float>::infinity()});
    }
}

void Diorama::Gather(const Eye& eye) {
    const std::vector<Solid*> solids = Owner().GetAllBelow<Solid>();
    const Matrix inside = Owner().World().Inverse();
    bodies.resize(solids.size());
    for (size_t i = 0; i < solids.size(); ++i) {
        Body& body = bodies[i];
        Place(body, *solids[i]);
        body.depth = eye.Depth(body.center);
        // Draw replaces this for whatever is not ground, so it has to be reset for each picture.
        body.keyDepth = std::numeric_limits<float>::max();
        body.isGround =
            std::ranges::all_of(body.points, [&](Vector3 point) { return inside.Point(point).y < Touching; });
    }
}

// A plane between the two tells; the eye is on the side of the nearer one.
bool Diorama::IsBehind(const Body& a, const Body& b, const Eye& eye) {
    const auto parts = [](const Plane& plane, const Body& other) {
        // Points that lie on the plane count as outside. A crate on a slab is thus parted from it
        // by the slab's upper plane, and seen from above the slab is behind.
        return std::ranges::all_of(other.points,
                                   [&](Vector3 point) { return Dot(plane.normal, point) > plane.distance - Touching; });
    };
    for (const Plane& plane : a.planes) {
        if (parts(plane, b)) return eye.IsBefore(plane);
    }
    for (const Plane& plane : b.planes) {
        if (parts(plane, a)) return !eye.IsBefore(plane);
    }
    // No face parts them, so the depths of the centres have to do.
    return a.depth > b.depth;
}

void Diorama::Sort(const Eye& eye) {
    const size_t count = bodies.size();
    std::vector<std::vector<size_t>> nearer(count);
    std::vector<int> waiting(count, 0);
    for (size_t a = 0; a < count; ++a) {
        for (size_t b = a + 1; b < count; ++b) {
            if (!bodies[a].area.Overlaps(bodies[b].area)) continue;
            const bool isBehind = IsBehind(bodies[a], bodies[b], eye);
            nearer[isBehind ? a : b].push_back(isBehind ? b : a);
            // Counts the bodies that must be painted before this one. Each pair adds one here, and
            // it is taken off again when the farther body has its place in the order.
            ++waiting[isBehind ? b : a];
        }
    }
    order.clear();
    std::vector<size_t> left(count);
    for (size_t i = 0; i < count; ++i) left[i] = i;
    while (!left.empty()) {
        // In a circle of bodies the farthest one begins.
        const auto next = std::ranges::min_element(left, [&](size_t a, size_t b) {
            // Those that wait for nothing come first, and among them the farthest. If all of them
            // wait, they form a circle, and the same rule on depth breaks it.
            if ((waiting[a] > 0) != (waiting[b] > 0)) return waiting[b] > 0;
            return bodies[a].depth > bodies[b].depth;
        });
        const size_t found = *next;
        left.erase(next);
        order.push_back(found);
        for (const size_t other : nearer[found]) --waiting[other];
    }
}

// The picture

void Diorama::Draw(DrawList& list) {
    if (!list.Eye()) return;
    const Eye eye(*list.Eye());
    Gather(eye);
    // Only after Gather, since Bounds is made from the bodies.
    if (!list.Sees(Bounds())) return;
    Brush brush(eye, ink, Owner().World().up.Length());
    for (Body& body : bodies) brush.Draw(body);
    Sort(eye);

    // What is drawn later is no farther away, so that pictures find their place among the bodies.
    const Vector3 forward = list.Eye()->Owner().Forward();
    float depth = -std::numeric_limits<float>::max();
    for (size_t i = order.size(); i-- > 0;) {
        Body& body = bodies[order[i]];
        // Runs from the nearest to the farthest and keeps the largest depth so far. If the order
        // has depths 5, 7, 3, the keys become 7, 7, 3, so that no body has a smaller key than one
        // painted after it.
        if (!body.isGround) body.keyDepth = depth = std::max(depth, Dot(body.center, forward));
    }
    const auto add = [&](const Body& body) {
        const SortKey key{SortingLayer(), SortingOrder(), body.keyDepth};
        const DrawList::Mesh made = list.Add(key, {}, body.drawn.vertices.size(), body.drawn.indices.size());
        std::ranges::copy(body.drawn.indices, made.indices.begin());
        std::ranges::transform(body.drawn.vertices, made.vertices.begin(), [&](Vertex vertex) {
            // All bodies lie at the same distance here; which covers which is told by the key and
            // the order of adding.
            vertex.position = eye.Show(vertex.position.XY(), PictureDistance);
            return vertex;
        });
    };
    for (const size_t i : order) {
        if (bodies[i].isGround) add(bodies[i]);
    }
    if (shadow.a > 0) DrawShadows(list, eye);
    for (const size_t i : order) {
        if (!bodies[i].isGround) add(bodies[i]);
    }
}

// Only on what lies open above; where several shadows meet it is no darker.
void Diorama::DrawShadows(DrawList& list, const Eye& eye) {
    // Without ground there is nothing for a shadow to fall on.
    if (std::ranges::none_of(bodies, &Body::isGround)) return;
    const Matrix& place = Owner().World();
    const Matrix inside = place.Inverse();
    Outline points, hull;
    FlatShape flat;
    const auto add = [&](Color color, float distance, float outward) {
        const size_t first = flat.vertices.size();
        FlatShape::FindHull(points, hull);
        flat.Fill(hull, color, 0, outward);
        // Only the vertices just added are still in picture coordinates; earlier ones have already
        // been moved before the camera.
        for (Vertex& vertex : std::span(flat.vertices).subspan(first))
            vertex.position = eye.Show(vertex.position.XY(), distance);
        points.clear();
    };
    DrawState state;
    state.isSolid = true;
    state.mask = list.BeginMask();
    for (const Body& body : bodies) {
        for (size_t i = 0; body.isGround && i < body.planes.size(); ++i) {
            // Faces that look up along the node's axis, to within about 8 degrees.
            if (Dot(body.planes[i].normal, place.up.Normalized()) < 0.99f) continue;
            for (const uint16_t corner : body.solid->Shape().faces[i]) points.push_back(eye.See(body.points[corner]));
            add({}, PictureDistance, 0);
        }
    }
    list.Add(GroundKey(), {}, flat.vertices, flat.indices);
    list.EndMask();

    // Several, each a little larger, make a soft border.
    constexpr int steps = 4;
    for (int step = 0; step < steps; ++step) {
        flat.Clear();
        float distance = PictureDistance;
        for (const Body& body : bodies) {
            if (body.isGround || !body.solid->CastsShadow()) continue;
            for (const Vector3 point : body.points) {
                const Vector3 local = inside.Point(point);
                // A point 2 units high is moved by (1.1, 0.5) over the ground. One below the
                // ground is not moved, where a negative height would send it the other way.
                const Vector2 way = shadowWay * std::max(local.y, 0.0f);
                points.push_back(eye.See(place.Point(Vector3(local.x + way.x, 0, local.z + way.y))));
            }
            const float outward =
                (static_cast<float>(step) - 1.5f) * ShadowStep * place.up.Length() * eye.Enlargement(body.depth);
            add(shadow.WithAlpha(shadow.a / steps), distance, outward);
            // The shadows of one step lie at 10, 10.01, 10.02 and so on, while Show keeps their
            // place in the picture.
            distance += 0.01f;
        }
        list.Add(GroundKey(), state, flat.vertices, flat.indices);
    }
}

Rect Diorama::Bounds() const {
    // Starts from the node, so without bodies the result is a point and not an arbitrary area.
    Rect bounds(Owner().Position().x, Owner().Position().y, 0, 0);
    for (const Body& body : bodies) {
        for (const Vector3 point : body.points) bounds = bounds.Around({point.x, point.y, 0, 0});
    }
    return bounds;
}

// Touches

Solid* Diorama::SolidAt(const Ray& ray) const {
    Solid* found = nullptr;
    float nearest = std::numeric_limits<float>::max();
    for (Solid* solid : Owner().GetAllBelow<Solid>()) {
        Body body;
        Place(body, *solid);
        // Between where the ray has entered all sides and where it leaves the first one.
        float from = 0, to = nearest;
        if (body.radius > 0) {
            const Vector3 way = body.center - ray.origin;
            const float along = Dot(way, ray.direction);
            // The squared half of the chord that the ray cuts out of the ball, for a direction of
            // length 1. With radius 1 and a centre 5 ahead it is 1 - 25 + 25 = 1, and the ray
            // enters at 4.
            const float inside = body.radius * body.radius - way.SquaredLength() + along * along;
            if (inside < 0) continue;
            from = along - std::sqrt(inside);
            // A ball around or behind the origin of the ray is not hit.
            if (from < 0) continue;
        } else {
            for (const Plane& plane : body.planes) {
                const float speed = Dot(plane.normal, ray.direction);
                const float gap = plane.distance - Dot(plane.normal, ray.origin);
                // A ray along a plane on its outer side never comes in; -1 makes the span empty.
                if (speed == 0 && gap < 0) to = -1;
                // For a box from x = 2 to 4 and a ray from 0 along x, the near side gives -2 / -1
                // = 2 and the far side 4 / 1 = 4. As 2 < 4, it is hit at 2.
                if (speed < 0) from = std::max(from, gap / speed);
                if (speed > 0) to = std::min(to, gap / speed);
            }
        }
        if (from >= to) continue;
        nearest = from;
        found = solid;
    }
    return found;
}

void Diorama::Fields(FieldVisitor& visit) {
    Renderer::Fields(visit);
    FIELDS(ink, shadow, shadowWay);
}

}  // namespace Engine
