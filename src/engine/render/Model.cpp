#include "engine/render/Model.h"

#include <algorithm>
#include <string_view>
#include <unordered_map>

#include "engine/render/DrawList.h"
#include "engine/render/FlatShape.h"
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

// Large ones need more to look round.
int RoundCorners(float width) { return static_cast<int>(Clamp(22 * std::sqrt(width), 10, 64)) / 2 * 2; }

// One part: rings of equally many points, the first one at the foot, with a floor and a lid.
class Loft {
public:
    explicit Loft(const Model::Part& part) : part(part) {
        place = Matrix::Compose(part.position, Quaternion::Euler(part.turn), {1, 1, 1});
        switch (part.kind) {
            case Model::Kind::Box:
                MakeBox();
                break;
            case Model::Kind::Cylinder:
                MakeCylinder();
                break;
            case Model::Kind::Ball:
                MakeBall();
                break;
            case Model::Kind::Plate:
                MakePlate();
                break;
        }
        for (Vector3& point : points) point = place.Point(point);
        AddFaces();
    }

    void AddTo(Model::Body& body) {
        const uint32_t color = Vertex::Pack(part.color);
        for (const Face& face : faces) AddFace(body, face, points, color, false);
        if (part.ink > 0) AddInk(body);
        if (part.castsShadow && std::max({part.size.x, part.size.y, part.size.z}) > LeastShadow)
            body.hulls.push_back(points);
    }

private:
    struct Face {
        std::vector<uint32_t> corners;  // clockwise from outside
        std::vector<Vector3> normals;   // one, or one for each corner
        Vector3 normal;
        std::vector<uint16_t> triangles;  // when it is not convex
    };

    void AddRing(Vector2 size, float height, float bevel) {
        const Vector2 half = size / 2;
        const float cut = std::min({bevel, half.x, half.y});
        const auto corner = [&](float x, float z) { points.push_back({x, height, z}); };
        if (part.bevel <= 0) {
            corner(-half.x, -half.y), corner(half.x, -half.y), corner(half.x, half.y), corner(-half.x, half.y);
            return;
        }
        corner(-half.x + cut, -half.y), corner(half.x - cut, -half.y), corner(half.x, -half.y + cut);
        corner(half.x, half.y - cut), corner(half.x - cut, half.y), corner(-half.x + cut, half.y);
        corner(-half.x, half.y - cut), corner(-half.x, -half.y + cut);
    }
    void MakeBox() {
        const Vector2 foot(part.size.x, part.size.z), lid = foot * part.top;
        const float bevel = part.bevel;
        ringSize = bevel > 0 ? 8 : 4;
        AddRing(foot, 0, bevel);
        if (bevel > 0) AddRing(LerpUnclamped(foot, lid, 1 - bevel / part.size.y), part.size.y - bevel, bevel);
        AddRing(lid - Vector2(bevel, bevel) * 2, part.size.y, bevel / 2);
    }
    void MakeCylinder() {
        ringSize = RoundCorners(std::max(part.size.x, part.size.z) * std::max({part.top.x, part.top.y, 1.0f}));
        isCurved = true;
        for (int level = 0; level < 2; ++level) {
            const Vector2 size = Vector2(part.size.x, part.size.z) / 2 * (level == 0 ? Vector2(1, 1) : part.top);
            AddCircle(size, part.size.y * static_cast<float>(level));
        }
    }
    void MakeBall() {
        ringSize = RoundCorners(std::max(part.size.x, part.size.z));
        isCurved = isBall = true;
        const int levels = std::max(ringSize / 3, 4);
        for (int level = 0; level <= levels; ++level) {
            const float angle = Pi * static_cast<float>(level) / static_cast<float>(levels);
            AddCircle(Vector2(part.size.x, part.size.z) / 2 * std::sin(angle), part.size.y / 2 * (1 - std::cos(angle)));
        }
    }
    void AddCircle(Vector2 radius, float height) {
        for (int i = 0; i < ringSize; ++i) {
            const Vector2 way = Rotated({1, 0}, 360.0f * static_cast<float>(i) / static_cast<float>(ringSize));
            points.push_back({way.x * radius.x, height, way.y * radius.y});
        }
    }
    void MakePlate() {
        ringSize = static_cast<int>(part.outline.size());
        float area = 0;
        for (size_t i = 0; i < part.outline.size(); ++i)
            area += Cross(part.outline[i], part.outline[(i + 1) % part.outline.size()]);
        for (const float side : {0.5f, -0.5f}) {
            for (size_t i = 0; i < part.outline.size(); ++i) {
                const Vector2 point = part.outline[area > 0 ? i : part.outline.size() - 1 - i];
                points.push_back({point, part.size.z * side});
            }
        }
    }

    void AddFaces() {
        const int rings = static_cast<int>(points.size()) / std::max(ringSize, 1);
        const auto at = [this](int ring, int i) {
            return static_cast<uint32_t>(ring * ringSize + (i + ringSize) % ringSize);
        };
        Vector3 middle;
        for (const Vector3 point : points) middle += point / static_cast<float>(points.size());
        for (int ring = 0; ring + 1 < rings; ++ring) {
            const size_t first = faces.size();
            for (int i = 0; i < ringSize; ++i)
                Add({at(ring, i), at(ring + 1, i), at(ring + 1, i + 1), at(ring, i + 1)}, false);
            if (!isCurved) continue;
            for (int i = 0; i < ringSize; ++i) {
                Face& face = faces[first + static_cast<size_t>(i)];
                if (isBall) {
                    for (const uint32_t corner : face.corners)
                        face.normals.push_back((points[corner] - middle).Normalized());
                    continue;
                }
                const auto smooth = [&](int a, int b) {
                    return (faces[first + static_cast<size_t>((a + ringSize) % ringSize)].normal +
                            faces[first + static_cast<size_t>((b + ringSize) % ringSize)].normal)
                        .Normalized();
                };
                const Vector3 left = smooth(i - 1, i), right = smooth(i, i + 1);
                face.normals = {left, left, right, right};
            }
        }
        if (isBall) return;
        std::vector<uint32_t> floor, lid;
        for (int i = 0; i < ringSize; ++i) {
            floor.push_back(at(0, i));
            lid.push_back(at(rings - 1, ringSize - 1 - i));
        }
        Add(std::move(floor), true);
        Add(std::move(lid), true);
    }
    void Add(std::vector<uint32_t> corners, bool isCap) {
        Vector3 normal;
        const Vector3 origin = points[corners[0]];
        for (size_t i = 1; i + 1 < corners.size(); ++i)
            normal += Cross(points[corners[i]] - origin, points[corners[i + 1]] - origin);
        Face face{std::move(corners), {}, normal.Normalized(), {}};
        if (isCap && part.kind == Model::Kind::Plate) {
            std::vector<Vector2> flat;
            for (const uint32_t corner : face.corners) flat.push_back(part.outline.empty() ? Vector2() : Flat(corner));
            static Triangulation& cutter = *new Triangulation;
            const auto cut = cutter.Cut(flat);
            face.triangles.assign(cut.begin(), cut.end());
        }
        faces.push_back(std::move(face));
    }
    Vector2 Flat(uint32_t corner) const { return place.Inverse().Point(points[corner]).XY(); }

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
            if (turned.SquaredLength() < 1e-12f) return;
            if ((Dot(turned, face.normal) > 0) == isInside) std::swap(b, c);
            for (const uint32_t corner : {a, b, c}) body.triangles.push_back(first + corner);
        };
        for (size_t i = 0; i + 2 < face.triangles.size(); i += 3)
            triangle(face.triangles[i], face.triangles[i + 1], face.triangles[i + 2]);
        for (uint32_t i = 1; face.triangles.empty() && i + 1 < face.corners.size(); ++i) triangle(0, i, i + 1);
    }

    // A larger body that is only seen from inside: it shows around the part.
    void AddInk(Model::Body& body) {
        std::vector<std::vector<Vector3>> sides(points.size());
        std::vector<uint32_t> same(points.size());
        for (uint32_t i = 0; i < points.size(); ++i) {
            same[i] = i;
            for (uint32_t k = 0; k < i && same[i] == i; ++k) {
                if ((points[k] - points[i]).SquaredLength() < 1e-8f) same[i] = k;
            }
        }
        for (const Face& face : faces) {
            for (const uint32_t corner : face.corners) {
                std::vector<Vector3>& all = sides[same[corner]];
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
            larger[i] += way * (part.ink / Clamp(least, 0.5f, 1));
        }
        const uint32_t ink = Vertex::Pack(Ink.WithAlpha(part.color.a));
        for (const Face& face : faces) AddFace(body, face, larger, ink, true);
        // The ground would hide the line around a foot.
        if (std::abs(part.position.y) > 0.01f || part.turn.x != 0 || part.turn.z != 0 || isBall) return;
        FlatShape::Outline foot, border;
        for (const Vector3 point : larger) {
            if (point.y < 0) foot.push_back({point.x, point.z});
        }
        if (foot.size() < 3) return;
        FlatShape::FindHull(foot, border);
        const auto first = static_cast<uint32_t>(body.corners.size());
        for (const Vector2 point : border) body.corners.push_back({{point.x, GroundLine, point.y}, {}, ink});
        for (uint32_t i = 1; i + 1 < border.size(); ++i) {
            for (const uint32_t corner : {0u, i + 1, i}) body.triangles.push_back(first + corner);
        }
    }

    const Model::Part& part;
    Matrix place;
    int ringSize = 0;
    bool isCurved = false;
    bool isBall = false;
    std::vector<Vector3> points;
    std::vector<Face> faces;
};

// Neighbours share their corners, each of which the card places once.
void Weld(Model::Body& body) {
    std::vector<Model::Corner> kept;
    std::vector<uint32_t> places;
    std::unordered_map<std::string_view, uint32_t> known;
    for (const Model::Corner& corner : body.corners) {
        const std::string_view bytes(reinterpret_cast<const char*>(&corner), sizeof corner);
        const auto [found, isNew] = known.try_emplace(bytes, static_cast<uint32_t>(kept.size()));
        if (isNew) kept.push_back(corner);
        places.push_back(found->second);
    }
    for (uint32_t& corner : body.triangles) corner = places[corner];
    body.corners = std::move(kept);
}

}  // namespace

const Model::Body& Model::Shape() const {
    if (!body.corners.empty() || parts.empty()) return body;
    for (const Part& part : parts) Loft(part).AddTo(body);
    Weld(body);
    Vector3 low(1e9f, 1e9f, 1e9f), high = -low;
    for (const Corner& corner : body.corners) {
        const Vector3 p = corner.position;
        low = {std::min(low.x, p.x), std::min(low.y, p.y), std::min(low.z, p.z)};
        high = {std::max(high.x, p.x), std::max(high.y, p.y), std::max(high.z, p.z)};
    }
    body.center = (low + high) / 2;
    body.radius = (high - low).Length() / 2;
    return body;
}

void Model::SetParts(std::vector<Part> value) {
    parts = std::move(value);
    body = {};
}

void Model::Part::Fields(FieldVisitor& visit) {
    FIELDS(kind, position, turn, size, top, bevel, outline, color, ink, castsShadow);
}

void Model::Fields(FieldVisitor& visit) {
    FIELDS(parts);
    if (visit.IsReading()) body = {};
}

}  // namespace Engine
