/*
 * Turns a sampled outline into textured triangles, with one list for each edge entry of the
 * profile. Build first makes edges of the samples and picks an entry for each, then decides at
 * each joint whether the strip bends on or is cut, and last lays each run of bending edges as one
 * strip. The order matters: laying needs the cuts and the shared directions that joining has
 * written into the edges.
 */
#include "engine/render/ShapeStrip.h"

namespace Engine {

namespace {

// Turns below this are bends, whatever the points say.
constexpr float GentleTurn = 0.94f;
// The cosine of a turn up to which even strips of two kinds meet on the diagonal.
constexpr float SlightTurn = 0.7f;
// No strip runs on farther than this, in thicknesses, however sharp the corner.
constexpr float LongestReach = 2.5f;

// A convex polygon that can lose corners and get new ones.
class Polygon {
public:
    void Add(const ShapeStrip::Corner& corner) {
        if (count < std::size(corners)) corners[count++] = corner;
    }
    // Cuts off what lies against the side, seen from the place; a zero side cuts nothing. A cut
    // adds at most one corner to a convex shape, so the four of a piece become at most six and fit
    // into the array.
    void Keep(Vector2 place, Vector2 side) {
        if (side == Vector2()) return;
        const Polygon whole = *this;
        count = 0;
        for (size_t i = 0; i < whole.count; ++i) {
            const ShapeStrip::Corner& a = whole.corners[i];
            const ShapeStrip::Corner& b = whole.corners[(i + 1) % whole.count];
            const float fromA = Dot(a.position - place, side), fromB = Dot(b.position - place, side);
            if (fromA >= 0) Add(a);
            if ((fromA < 0) == (fromB < 0)) continue;
            // With 3 before the line and -1 behind it, the new corner lies at 3 / 4 of the way.
            // Just one of the two is negative here, so the divisor is not 0.
            const float part = fromA / (fromA - fromB);
            Add({Lerp(a.position, b.position, part), Lerp(a.uv, b.uv, part)});
        }
    }
    std::span<const ShapeStrip::Corner> Corners() const { return {corners, count}; }

private:
    ShapeStrip::Corner corners[8];
    size_t count = 0;
};

}  // namespace

void ShapeStrip::Build(std::span<const Spline::Sample> outline, bool isOpen, const ShapeProfile& profile) {
    parts.resize(profile.edges.size());
    for (size_t i = 0; i < parts.size(); ++i) {
        const Sprite* sprite = profile.edges[i].sprite.Get();
        // A sprite without a page counts as none, and TakeEdges then passes over its entry.
        parts[i].sprite = sprite && sprite->Page() ? sprite : nullptr;
        parts[i].corners.clear();
        parts[i].indices.clear();
    }
    TakeEdges(outline, isOpen, profile);
    const size_t count = edges.size();
    if (count == 0) return;
    for (size_t i = 0; i + (isOpen ? 1 : 0) < count; ++i) Join(edges[i], edges[(i + 1) % count]);

    // A closed outline may begin in the middle of a run.
    size_t first = 0;
    while (!isOpen && first < count && edges[(first + count - 1) % count].bendsOn) ++first;
    // Here every joint bends on, as in a ring without corners. The run is opened before the first
    // edge, but the directions at that joint stay shared, so both ends still meet.
    if (first == count) edges[count - 1].bendsOn = false;
    std::rotate(edges.begin(), edges.begin() + static_cast<std::ptrdiff_t>(first % count), edges.end());
    for (size_t i = 0, length = 0; i < count; i += length) {
        for (length = 1; edges[i + length - 1].bendsOn && i + length < count;) ++length;
        LayRun(i, length);
    }
}

void ShapeStrip::TakeEdges(std::span<const Spline::Sample> outline, bool isOpen, const ShapeProfile& profile) {
    samples.clear();
    for (const Spline::Sample& sample : outline) {
        // Doubles would make an edge of length 0, by which its direction is divided below. The
        // sample that stays takes over the corner mark.
        const bool isRepeated = !samples.empty() && Approximately(samples.back().position, sample.position);
        if (isRepeated) samples.back().isCorner |= sample.isCorner;
        // One sum tests all three, since a NaN or an infinity in any of them makes it not finite.
        if (!isRepeated && std::isfinite(sample.position.x + sample.position.y + sample.height))
            samples.push_back(sample);
    }
    if (!isOpen && samples.size() > 1 && Approximately(samples.back().position, samples[0].position))
        samples.pop_back();

    edges.clear();
    if (samples.size() < 2) return;
    for (size_t i = 0; i + (isOpen ? 1 : 0) < samples.size(); ++i) {
        const Spline::Sample& a = samples[i];
        const Spline::Sample& b = samples[(i + 1) % samples.size()];
        Edge edge{};
        edge.from = a.position;
        edge.to = b.position;
        edge.length = Distance(edge.from, edge.to);
        edge.along = (edge.to - edge.from) / edge.length;
        // A quarter turn to the left: for an edge along (1, 0) the outside is at (0, 1).
        edge.out = edge.fromAcross = edge.toAcross = {-edge.along.y, edge.along.x};
        edge.fromHeight = a.height;
        edge.toHeight = b.height;
        edge.isCornerAtStart = a.isCorner;
        edge.part = NoPart;
        // Goes backwards, so that the earliest fitting entry is written last and wins.
        for (size_t k = profile.edges.size(); k > 0; --k) {
            if (parts[k - 1].sprite && profile.edges[k - 1].Faces(edge.out)) edge.part = k - 1;
        }
        edges.push_back(edge);
    }
}

ShapeStrip::Reach ShapeStrip::ReachOf(const Edge& edge, float height) const {
    if (edge.part == NoPart) return {};
    const Sprite::Description& shape = parts[edge.part].sprite->Shape();
    // 40 pixels at 10 per unit and height 1 are 4 units thick; a pivot at 0.25 puts 3 of them
    // outside and 1 inside.
    const float thickness = shape.size.y / shape.pixelsPerUnit * height;
    return {thickness * (1 - shape.pivot.y), thickness * shape.pivot.y};
}

void ShapeStrip::Join(Edge& before, Edge& after) const {
    const float turn = Dot(before.along, after.along);
    // A sharp turn that is no corner bends too, unless it nearly doubles back, beyond about 154
    // degrees, where the divisor below would come close to 0.
    if (before.part == after.part && (turn > GentleTurn || !after.isCornerAtStart) && turn > -0.9f) {
        before.bendsOn = true;
        // Longer than 1 in a turn, so that the strip keeps its thickness on both edges: (0, 1) and
        // (1, 0) give (1, 1).
        before.toAcross = after.fromAcross = (before.out + after.out) / (1 + turn);
        return;
    }
    // The outside is on the left, so a turn to the right is an outer corner.
    const bool isOuter = Cross(before.along, after.along) < 0;
    before.end = CutBetween(before, before.along, after, after.along, after.from, isOuter);
    // The own way leads to the corner and the other way leads off from it, so both are turned
    // round for the second edge.
    after.start = CutBetween(after, -after.along, before, -before.along, after.from, isOuter);
}

ShapeStrip::Cut ShapeStrip::CutBetween(const Edge& own, Vector2 ownWay, const Edge& other, Vector2 otherWay,
                                       Vector2 place, bool isOuter) const {
    // Beside an edge without a strip, this one ends square in an outer corner, and at the other's
    // outline in an inner one.
    if (other.part == NoPart) return isOuter ? Cut{} : Cut{place, other.out};
    const Reach reach = ReachOf(own, own.fromHeight), otherReach = ReachOf(other, other.fromHeight);
    const float turn = Dot(own.along, other.along);
    if (own.part == other.part || turn > SlightTurn) {
        // The tangent of half the turn, by which the outer or the inner border is longer than the outline.
        const float tangent = std::sqrt((1 - turn) / std::max(1 + turn, 0.01f));
        // Both ways together are the normal of the diagonal. At a right angle the tangent is 1, so
        // in an outer corner the strip runs on by as much as it reaches outwards.
        return {place, -(ownWay + otherWay), (isOuter ? reach.up : reach.down) * std::min(tangent, LongestReach)};
    }
    const bool isUpper = own.part < other.part;
    const float border = otherReach.up - 1 / parts[other.part].sprite->PixelsPerUnit();  // without the empty row
    // The lower one may end anywhere below the upper one.
    if (isOuter) return {place + other.out * (isUpper ? border : border / 2), -other.out, otherReach.up * LongestReach};
    // The lower one is cut back to the outer border of the upper one, short of the corner, so it
    // needs no reach.
    if (!isUpper) return {place + other.out * border, other.out};
    return {place - other.out * otherReach.down, other.out, otherReach.down * LongestReach};
}

void ShapeStrip::LayRun(size_t first, size_t count) {
    if (edges[first].part == NoPart) return;
    const Sprite& sprite = *parts[edges[first].part].sprite;
    float length = 0;
    for (size_t i = 0; i < count; ++i) length += edges[first + i].length;
    const float natural = sprite.PixelSize().x / sprite.PixelsPerUnit() * edges[first].fromHeight;
    // Written this way round, the test also refuses NaN.
    if (!(natural > 0)) return;
    // Whole sprites fit between two corners, unless there is no room for one.
    const float spriteLength = length < natural ? natural : length / std::round(length / natural);

    // Sprites are counted over the whole run, so the picture goes on from edge to edge. In a run
    // of 10, sprites that are 3 long become three of 3.33.
    float come = 0;
    for (size_t i = 0; i < count; ++i) {
        const Edge& edge = edges[first + i];
        const float from = i == 0 ? -edge.start.reach : 0;
        const float to = edge.length + (i + 1 == count ? edge.end.reach : 0);
        LayPiece(edge, from, to, (come + from) / spriteLength, (come + to) / spriteLength);
        come += edge.length;
    }
}

void ShapeStrip::LayPiece(const Edge& edge, float from, float to, float spriteFrom, float spriteTo) {
    const auto corner = [&](float place, bool isTop, float u) {
        // Places beyond the ends, where the strip runs on, keep the height and direction of the
        // nearer end.
        const float share = Clamp01(place / edge.length);
        const Reach reach = ReachOf(edge, Lerp(edge.fromHeight, edge.toHeight, share));
        const Vector2 across = Lerp(edge.fromAcross, edge.toAcross, share) * (isTop ? reach.up : -reach.down);
        return Corner{edge.from + edge.along * place + across, {u, isTop ? 0.0f : 1.0f}};
    };
    Polygon piece;
    piece.Add(corner(from, false, spriteFrom));
    piece.Add(corner(to, false, spriteTo));
    piece.Add(corner(to, true, spriteTo));
    piece.Add(corner(from, true, spriteFrom));
    // At a joint that bends on, the cut is still the empty one and removes nothing.
    piece.Keep(edge.start.place, edge.start.keep);
    piece.Keep(edge.end.place, edge.end.keep);

    Part& part = parts[edge.part];
    const std::span<const Corner> corners = piece.Corners();
    const size_t base = part.corners.size();
    // Indices have 16 bits, so a piece that would bring the part above 65535 corners is left out.
    if (corners.size() < 3 || base + corners.size() > UINT16_MAX) return;
    part.corners.insert(part.corners.end(), corners.begin(), corners.end());
    for (size_t i = 2; i < corners.size(); ++i) {
        for (const size_t index : {size_t(0), i - 1, i}) part.indices.push_back(static_cast<uint16_t>(base + index));
    }
}

}  // namespace Engine
