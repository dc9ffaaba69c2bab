/*
 * Builds the triangles of a model from its parts when they are first asked for. For each part a
 * Carver fills a loft with rings, closes it, moves the points to their place and works out the
 * faces; AddTo then appends faces, ink and a hull for the shadow to the one body that the parts
 * share. Weld merges equal corners afterwards, and Shape measures what is left. Setting or reading
 * the parts empties the body, which makes the next call of Shape build it again.
 */
#include "engine/render/Model.h"

#include <algorithm>
#include <string_view>
#include <unordered_map>

#include "engine/render/DrawList.h"
#include "engine/render/FlatShape.h"
#include "engine/render/Loft.h"
#include "engine/render/Triangulation.h"
#include "engine/storage/ContentReader.h"

namespace Engine {

namespace {

const RecordAsset<Model> model("model");

constexpr Color Ink = Color::Hex(0x20233d);

// What is smaller casts no shadow that anybody would miss.
constexpr float LeastShadow = 0.3f;

// The line around a foot lies so high above the ground.
constexpr float GroundLine = 0.015f;

// Makes one part.
class Carver {
public:
    // The order matters: Close needs all rings, and the faces are made from placed points, so that
    // their normals already hold for the whole model. The place has no scale, as the sizes are in
    // the points themselves.
    explicit Carver(const Model::Part& part) : part(part) {
        place = Matrix::Compose(part.position, Quaternion::Euler(part.turn), {1, 1, 1});
        switch (part.kind) {
            case Model::Kind::Box:
                // A box with an outline becomes a plate of that form.
                part.outline.empty() ? MakeBox() : MakePlate();
                break;
            case Model::Kind::Cylinder:
                MakeCylinder();
                break;
            case Model::Kind::Ball:
                MakeBall();
                break;
        }
        loft.Close();
        for (Vector3& point : points) point = place.Point(point);
        AddFaces();
    }

    void AddTo(Model::Body& body) {
        const uint32_t color = Vertex::Pack(part.color);
        for (const Face& face : faces) AddFace(body, face, points, color, false);
        if (part.ink > 0) AddInk(body);
        // The longest side decides, so a thin but long part still casts a shadow. The hull takes
        // the points without the ink around them.
        if (part.castsShadow && std::max({part.size.x, part.size.y, part.size.z}) > LeastShadow)
            body.hulls.push_back(points);
    }

private:
    struct Face {
        Loft::Face corners;
        std::vector<Vector3> normals;  // one, or one for each corner
        Vector3 normal;
        std::vector<uint16_t> triangles;  // when it is not convex
    };

    // Four corners without a bevel, else eight with the corners cut off, starting at the front on
    // the left. Whether to cut follows the part's own bevel, so that all rings of one box have
    // equally many corners.
    void AddRing(Vector2 size, float height, float bevel) {
        if (part.bevel <= 0) return loft.AddRectangle(size, height);
        const Vector2 half = size / 2;
        // No cut goes beyond the middle of a side, or corners would pass each other: half sides of
        // 2 and 1 limit a bevel of 1.5 to 1.
        const float cut = std::min({bevel, half.x, half.y});
        const auto corner = [&](float x, float z) { points.push_back({x, height, z}); };
        corner(-half.x + cut, -half.y), corner(half.x - cut, -half.y), corner(half.x, -half.y + cut);
        corner(half.x, half.y - cut), corner(half.x - cut, half.y), corner(-half.x + cut, half.y);
        corner(-half.x, half.y - cut), corner(-half.x, -half.y + cut);
    }
    void MakeBox() {
        const Vector2 foot(part.size.x, part.size.z), lid = foot * part.top;
        const float bevel = part.bevel;
        loft.ringSize = bevel > 0 ? 8 : 4;
        AddRing(foot, 0, bevel);
        // The ring where the upper bevel begins lies on the slope between foot and lid. With
        // height 2 and bevel 0.5 it is at 1.5, three quarters of the way.
        if (bevel > 0) AddRing(LerpUnclamped(foot, lid, 1 - bevel / part.size.y), part.size.y - bevel, bevel);
        // The lid is drawn in by the bevel on each side: 4 wide with a bevel of 0.5 leaves 3.
        AddRing(lid - Vector2(bevel, bevel) * 2, part.size.y, bevel / 2);
    }
    void MakeCylinder() {
        // The wider end sets the number of corners for both rings: a foot of 1 under a top of 2 is
        // rounded like a width of 2.
        loft.ringSize =
            Loft::RoundCorners(std::max(part.size.x, part.size.z) * std::max({part.top.x, part.top.y, 1.0f}));
        isCurved = true;
        const Vector2 foot(part.size.x, part.size.z);
        loft.AddCircle(foot, 0);
        loft.AddCircle(foot * part.top, part.size.y);
    }
    void MakeBall() {
        loft.ringSize = Loft::RoundCorners(std::max(part.size.x, part.size.z));
        isCurved = isBall = true;
        // With 22 corners there are 7 levels and so 8 rings. The first and the last shrink to a
        // point, at height 0 and at the full height; equal steps of the angle set them closer
        // together near these ends.
        const int levels = std::max(loft.ringSize / 3, 4);
        for (int level = 0; level <= levels; ++level) {
            const float angle = Pi * static_cast<float>(level) / static_cast<float>(levels);
            loft.AddCircle(Vector2(part.size.x, part.size.z) * std::sin(angle),
                           part.size.y / 2 * (1 - std::cos(angle)));
        }
    }
    void MakePlate() {
        loft.ringSize = static_cast<int>(part.outline.size());
        // Twice the signed area; only its sign is used. An outline that runs the other way is read
        // backwards below, since the normals would otherwise point into the plate.
        float area = 0;
        for (size_t i = 0; i < part.outline.size(); ++i)
            area += Cross(part.outline[i], part.outline[(i + 1) % part.outline.size()]);
        // The rings of a plate lie one behind the other along z, not above each other, so its
        // floor and lid are the back and the front.
        for (const float side : {0.5f, -0.5f}) {
            for (size_t i = 0; i < part.outline.size(); ++i) {
                const Vector2 point = part.outline[area > 0 ? i : part.outline.size() - 1 - i];
                points.push_back({point, part.size.z * side});
            }
        }
    }

    void AddFaces() {
        const auto count = static_cast<size_t>(loft.ringSize);
        // There is one strip for each corner of all rings but one, and they come first in the
        // list. The floor and the lid follow; a ball leaves them out, as they have no area there.
        const size_t strips = points.size() - count;
        for (size_t i = 0; i < (isBall ? strips : loft.faces.size()); ++i) Add(loft.faces[i], i >= strips);
        if (!isCurved) return;
        Vector3 middle;
        for (const Vector3 point : points) middle += point / static_cast<float>(points.size());
        for (size_t i = 0; i < strips; ++i) {
            Face& face = faces[i];
            if (isBall) {
                // Each corner of a ball gets the direction away from the middle, which makes the
                // shading run smoothly across the faces.
                for (const uint16_t corner : face.corners)
                    face.normals.push_back((points[corner] - middle).Normalized());
                continue;
            }
            // A cylinder shades smoothly around its side: each edge gets the mean of the two faces
            // that meet there. The remainder closes the circle, so face 0 of 12 has face 11 on its
            // left. This holds for a single strip of faces, which is what two rings make.
            const Vector3 left = (faces[(i + count - 1) % count].normal + face.normal).Normalized();
            const Vector3 right = (face.normal + faces[(i + 1) % count].normal).Normalized();
            // In the order in which Close lists the corners of a strip: two on the left edge, then
            // two on the right.
            face.normals = {left, left, right, right};
        }
    }
    void Add(const Loft::Face& corners, bool isCap) {
        Vector3 normal;
        const Vector3 origin = points[corners[0]];
        // The sum over the fan also gives the right direction for a form with notches, where
        // single triangles may count backwards.
        for (size_t i = 1; i + 1 < corners.size(); ++i)
            normal += Cross(points[corners[i]] - origin, points[corners[i + 1]] - origin);
        Face face{corners, {}, normal.Normalized(), {}};
        // Only the front and back of a plate may have notches, and a plain fan would fill those
        // in.
        if (isCap && !part.outline.empty()) {
            std::vector<Vector2> flat;
            for (const uint16_t corner : face.corners) flat.push_back(Flat(corner));
            static Triangulation& cutter = *new Triangulation;
            // The cutter is shared by all parts, so its result is copied into the face.
            const auto cut = cutter.Cut(flat);
            face.triangles.assign(cut.begin(), cut.end());
        }
        faces.push_back(std::move(face));
    }
    // Undoes the placing. Before it, the front and the back of a plate are level in z, so dropping
    // z loses nothing.
    Vector2 Flat(uint16_t corner) const { return place.Inverse().Point(points[corner]).XY(); }

    // Appends a face with corners of its own. From inside, the triangles are turned round and the
    // corners get no normal, which is how ink is stored.
    static void AddFace(Model::Body& body, const Face& face, const std::vector<Vector3>& points, uint32_t color,
                        bool isInside) {
        // Nobody looks from below.
        if (face.normal == Vector3() || face.normal.y * (isInside ? 1 : -1) > 0.99f) return;
        const auto first = static_cast<uint32_t>(body.corners.size());
        for (size_t i = 0; i < face.corners.size(); ++i) {
            const Vector3 normal = isInside ? Vector3() : face.normals.empty() ? face.normal : face.normals[i];
            body.corners.push_back({points[face.corners[i]], normal, color});
        }
        const auto triangle = [&](uint32_t a, uint32_t b, uint32_t c) {
            const Vector3 turned = Cross(points[face.corners[b]] - points[face.corners[a]],
                                         points[face.corners[c]] - points[face.corners[a]]);
            // Corners that coincide, as at the ends of a ball, give triangles without area.
            if (turned.SquaredLength() < 1e-12f) return;
            // Outer triangles must turn with the normal and inner ones against it; swapping two
            // corners reverses the turn.
            if ((Dot(turned, face.normal) > 0) == isInside) std::swap(b, c);
            for (const uint32_t corner : {a, b, c}) body.triangles.push_back(first + corner);
        };
        for (size_t i = 0; i + 2 < face.triangles.size(); i += 3)
            triangle(face.triangles[i], face.triangles[i + 1], face.triangles[i + 2]);
        // Without cut triangles the face is a fan from its first corner: four corners give 0 1 2
        // and 0 2 3.
        for (uint32_t i = 1; face.triangles.empty() && i + 1 < face.corners.size(); ++i) triangle(0, i, i + 1);
    }

    // A larger body that is only seen from inside: it shows around the part.
    void AddInk(Model::Body& body) {
        // Collects for each place the different directions of the faces that meet there. Points
        // that coincide share the entry of the first one; moved separately, they would tear the
        // ink open.
        std::vector<std::vector<Vector3>> sides(points.size());
        std::vector<uint32_t> same(points.size());
        for (uint32_t i = 0; i < points.size(); ++i) {
            same[i] = i;
            for (uint32_t k = 0; k < i && same[i] == i; ++k) {
                if ((points[k] - points[i]).SquaredLength() < 1e-8f) same[i] = k;
            }
        }
        for (const Face& face : faces) {
            for (const uint16_t corner : face.corners) {
                std::vector<Vector3>& all = sides[same[corner]];
                // Faces that look nearly the same way count once, or a side made of several faces
                // would pull the corner towards itself.
                const auto isAlike = [&](Vector3 other) { return Dot(other, face.normal) > 0.999f; };
                if (face.normal != Vector3() && std::ranges::none_of(all, isAlike)) all.push_back(face.normal);
            }
        }
        std::vector<Vector3> larger = points;
        for (size_t i = 0; i < points.size(); ++i) {
            const std::vector<Vector3>& all = sides[same[i]];
            Vector3 way;
            for (const Vector3 side : all) way += side;
            way = way.Normalized();
            float least = 1;
            for (const Vector3 side : all) least = std::min(least, Dot(way, side));
            // Moving farther along the slanted way shifts each side outwards by the full width of
            // the ink. At the corner of a box the least product is 0.577, so the point moves 1.73
            // times the width. The limit of 0.5 keeps sharp points from going beyond twice the
            // width.
            larger[i] += way * (part.ink / Clamp(least, 0.5f, 1));
        }
        const uint32_t ink = Vertex::Pack(Ink.WithAlpha(part.color.a));
        for (const Face& face : faces) AddFace(body, face, larger, ink, true);
        // The ground would hide the line around a foot.
        if (std::abs(part.position.y) > 0.01f || part.turn.x != 0 || part.turn.z != 0 || isBall) return;
        FlatShape::Outline foot, border;
        for (const Vector3 point : larger) {
            // Growing has pushed the corners of the foot below the ground, which tells them from
            // the others.
            if (point.y < 0) foot.push_back({point.x, point.z});
        }
        if (foot.size() < 3) return;
        FlatShape::FindHull(foot, border);
        const auto first = static_cast<uint32_t>(body.corners.size());
        // A filled patch just above the ground. The part covers its middle, so that only the rim
        // shows.
        for (const Vector2 point : border) body.corners.push_back({{point.x, GroundLine, point.y}, {}, ink});
        for (uint32_t i = 1; i + 1 < border.size(); ++i) {
            for (const uint32_t corner : {0u, i + 1, i}) body.triangles.push_back(first + corner);
        }
    }

    // Only referred to, so the part has to outlive its carver.
    const Model::Part& part;
    Matrix place;
    Loft loft;
    // Bound to this carver's own loft; a copied carver would still refer to the points of the
    // first.
    std::vector<Vector3>& points = loft.points;
    bool isCurved = false;
    bool isBall = false;
    std::vector<Face> faces;
};

// Neighbours share their corners, each of which the card places once.
void Weld(Model::Body& body) {
    std::vector<Model::Corner> kept;
    std::vector<uint32_t> places;
    // The keys are views into body.corners, which must stay as it is until the loop is done.
    // Corners match by their bytes, so those in one place with different normals remain apart and
    // edges stay sharp.
    std::unordered_map<std::string_view, uint32_t> known;
    for (const Model::Corner& corner : body.corners) {
        const std::string_view bytes(reinterpret_cast<const char*>(&corner), sizeof corner);
        const auto [found, isNew] = known.try_emplace(bytes, static_cast<uint32_t>(kept.size()));
        if (isNew) kept.push_back(corner);
        places.push_back(found->second);
    }
    // If the corners are A, B, A, then A and B are kept and the places are 0, 1, 0: a triangle
    // that named corner 2 now names 0.
    for (uint32_t& corner : body.triangles) corner = places[corner];
    body.corners = std::move(kept);
}

}  // namespace

const Model::Body& Model::Shape() const {
    // Corners that are already there mean the body is up to date.
    if (!body.corners.empty() || parts.empty()) return body;
    for (const Part& part : parts) Carver(part).AddTo(body);
    Weld(body);
    // Starts inside out, so that the first corner sets both ends.
    Vector3 low(1e9f, 1e9f, 1e9f), high = -low;
    for (const Corner& corner : body.corners) {
        const Vector3 p = corner.position;
        low = {std::min(low.x, p.x), std::min(low.y, p.y), std::min(low.z, p.z)};
        high = {std::max(high.x, p.x), std::max(high.y, p.y), std::max(high.z, p.z)};
    }
    body.center = (low + high) / 2;
    // Half the diagonal of the box, so the ball around its middle holds every corner: 2 by 2 by 1
    // has a diagonal of 3 and a radius of 1.5.
    body.radius = (high - low).Length() / 2;
    return body;
}

void Model::SetParts(std::vector<Part> value) {
    parts = std::move(value);
    // References from Shape stay valid but see an empty body until Shape is called again.
    body = {};
}

void Model::Part::Fields(FieldVisitor& visit) {
    SolidForm::Fields(visit);
    FIELDS(position, turn, bevel, outline);
}

void Model::Fields(FieldVisitor& visit) {
    FIELDS(parts);
    // Writing leaves the parts as they are, so the finished body is kept.
    if (visit.IsReading()) body = {};
}

}  // namespace Engine
