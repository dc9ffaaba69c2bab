/*
 * Works out the geometry of a wall from its outline points. RenderMonolith is the way in: it
 * removes repeated points, gives the rest to the collider unchanged, and draws the outline from a
 * copy shifted by the height of the contour sprite. Corner graphics take their angles from the
 * unshifted points and their places from the shifted ones, so both lists must match index for
 * index. CornerAngle and CornerOffset turn and place a graphic according to the angle and form of
 * its corner.
 */
#include "levels/objects/walls/MonolithUtility.h"

#include <limits>
#include <unordered_set>

#include "game/IngameData.h"
#include "game/content/Content.h"
#include "game/content/ContentManagement.h"
#include "levels/objects/walls/CornerGraphic.h"
#include "levels/objects/walls/LevelObjectMonolith.h"
#include "presentation/utility/CommonUtility.h"
#include "presentation/utility/MathUtility.h"

namespace Trazzle {

using Engine::Vector2;
using Engine::Vector3;
using Geometry::MathUtility;

namespace {

constexpr float halfDiagonal = 1.4142135f * 0.5f;  // of a square, in its sides

Vector2 Direction(float degrees) {
    const float radians = degrees * Engine::DegreesToRadians;
    return {std::cos(radians), std::sin(radians)};
}

// Plain difference without wrapping: 359.5 and 0 are not near.
bool IsNear(float angle, float other) { return std::abs(angle - other) < 1; }

// A point with its neighbours.
struct Turn {
    Vector2 before, here, after;

    // The outline is treated as a ring: of four points, index 0 has 3 before it and 1 after it.
    // Adding the size before taking 1 keeps the unsigned index from going below zero. The list
    // must not be empty.
    Turn(const MonolithUtility::Points& points, size_t index)
        : before(points[(index + points.size() - 1) % points.size()]),
          here(points[index]),
          after(points[(index + 1) % points.size()]) {}
};

}  // namespace

bool MonolithUtility::AngleAccordance::IsSame(float angle, float& clampedAngle) const {
    const bool isSame = std::abs(std::abs(angle) - std::abs(sourceAngle)) < AnglesDifference;
    // Written in both cases, so a caller has to look at the result to know whether the angle was
    // rounded.
    clampedAngle = isSame ? correctAngle : angle;
    return isSame;
}

const std::vector<MonolithUtility::AngleAccordance>& MonolithUtility::Angles() {
    // Each pair holds a measured angle and the one it is treated as, so a turn of 63.435 degrees
    // is handled as 60.
    static const std::vector<AngleAccordance> angles{{63.435f, 60},  {26.565f, 30}, {90, 90},  {116.565f, 120},
                                                     {57.5288f, 60}, {45, 45},      {135, 135}};
    return angles;
}

MonolithUtility::Points MonolithUtility::GetUniquePoints(const std::vector<PointData>& pointsData) {
    Points points;
    std::unordered_set<int> seen;
    for (const PointData& point : pointsData) {
        // The first point with an index wins and the order is kept: indices 0, 1, 1, 2 leave three
        // points.
        if (seen.insert(point.pointIndex).second) points.push_back(point.pointPosition.XY());
    }
    return points;
}

void MonolithUtility::UpdateCollider(Engine::Collider* collider, const Points& sourcePoints, bool needClose) {
    // A collider of another kind, or none at all, is left alone, as both casts then give null.
    if (auto* polygon = dynamic_cast<Engine::PolygonCollider*>(collider)) {
        UpdateCollider(*polygon, sourcePoints, needClose);
    } else if (auto* edge = dynamic_cast<Engine::EdgeCollider*>(collider)) {
        UpdateCollider(*edge, sourcePoints, needClose);
    }
}

void MonolithUtility::UpdateCollider(Engine::PolygonCollider& collider, const Points& sourcePoints, bool needClose) {
    // The points are in the wall's own space, and a leftover offset would move the collider away
    // from them.
    collider.SetOffset({});
    collider.SetPoints(VerifyPoints(sourcePoints, needClose));
}

void MonolithUtility::UpdateCollider(Engine::EdgeCollider& collider, const Points& sourcePoints, bool needClose) {
    collider.SetOffset({});
    collider.SetPoints(VerifyPoints(sourcePoints, needClose));
}

MonolithUtility::Points MonolithUtility::VerifyPoints(const Points& points, bool forEdge) {
    // With forEdge the result has at least one point, even for an empty outline.
    if (points.empty()) return forEdge ? Points{{}} : Points();
    Points result{points.front()};
    for (size_t i = 1; i < points.size(); ++i) {
        // The distance is measured to the preceding source point, whether or not that one was
        // kept.
        if (Distance(points[i], points[i - 1]) > PointsDifference) result.push_back(points[i]);
    }
    // Closes the ring by repeating the start: A, B, C becomes A, B, C, A.
    if (forEdge) result.push_back(points.front());
    return result;
}

MonolithUtility::Points MonolithUtility::GetSplineOffset(const Points& sourcePoints, float& offset) {
    const Engine::Sprite* contour = IngameData::Settings().monolith->GetMonolithConturSprite();
    // The height of the sprite in world units: 32 pixels at 100 per unit give 0.32. Without a
    // sprite it is 0 and the outline isn't shifted.
    offset = contour ? contour->PixelSize().y / contour->PixelsPerUnit() : 0;
    return MakePointsOffset(sourcePoints, offset);
}

MonolithUtility::Points MonolithUtility::MakePointsOffset(const Points& points, float offset) {
    Points result;
    for (size_t i = 0; i < points.size(); ++i) {
        const Turn turn(points, i);
        const Vector2 arriving = VectorsNormalOffset(turn.before, turn.here, offset);
        const Vector2 leaving = VectorsNormalOffset(turn.here, turn.after, offset);
        Vector2 corner;
        // Both edges at the point are shifted sideways, and the new corner is where they meet. On
        // the way (0,0), (0,10), (10,10) with an offset of 1 they become x = 1 and y = 9, which
        // gives (1,9). On a straight stretch they don't cross, so the point just moves with the
        // arriving edge. One point comes out for each that goes in, as GetCorners requires.
        const bool isCorner = MathUtility::IsRaysIntersect({turn.before + arriving, turn.here + arriving},
                                                           {turn.here + leaving, turn.after + leaving}, corner);
        result.push_back(isCorner ? corner : turn.here + arriving);
    }
    return result;
}

Vector2 MonolithUtility::VectorsNormalOffset(Vector2 from, Vector2 to, float magnitude) {
    // Minus 90 degrees points to the right of the direction of travel, which is into the solid, as
    // outlines run clockwise.
    return Direction(MathUtility::PositiveAngle(from, to) - 90) * magnitude;
}

std::vector<CornerInfo> MonolithUtility::GetCorners(const Points& points, const Points& sourcePoints, WeaponType,
                                                    float offset) {
    std::vector<CornerInfo> corners;
    for (size_t i = 0; i < sourcePoints.size(); ++i) {
        const Turn turn(sourcePoints, i);
        float angle = 0;
        const bool isLeftTurn =
            MathUtility::IsCounterClockwise({turn.before, turn.here}, {turn.here, turn.after}, angle);
        float clampedAngle = 0;
        if (!RoundAngle(std::abs(angle), clampedAngle)) continue;
        // On a clockwise outline a left turn is a notch in the solid, hence Inner, and a right
        // turn is a protruding corner, hence Outer.
        CornerInfo corner(isLeftTurn ? CornerFormType::Inner : CornerFormType::Outer, points[i],
                          MathUtility::PositiveAngle(turn.before, turn.here), clampedAngle, offset);
        if (corner.CornerSprite()) corners.push_back(corner);
    }
    return corners;
}

bool MonolithUtility::RoundAngle(float angle, float& clampedAngle) {
    clampedAngle = 0;
    for (const AngleAccordance& accordance : Angles()) {
        // The first match wins, so the order of the table decides where two entries are both close
        // enough.
        if (accordance.IsSame(angle, clampedAngle)) return true;
    }
    return false;
}

float MonolithUtility::CornerAngle(CornerFormType formType, float parentAngle, float cornerAngle) {
    const bool isNone = formType == CornerFormType::None;
    // A right angle on an edge that runs at 90 degrees gives 0 for Outer and 90 for Inner. The
    // result may be negative: Outer on an edge at 0 gives -90.
    if (IsNear(cornerAngle, 90)) return isNone ? 0 : parentAngle - (formType == CornerFormType::Outer ? 90 : 0);
    if (IsNear(cornerAngle, 45)) return isNone ? 0 : parentAngle;
    if (IsNear(cornerAngle, 60)) return isNone ? 0 : parentAngle + (formType == CornerFormType::Inner ? 90 : 0);
    const bool isKnown = IsNear(cornerAngle, 30) || IsNear(cornerAngle, 120) || IsNear(cornerAngle, 135);
    // These angles follow the edge whatever the form; an unknown one gives 0.
    return isKnown ? parentAngle : 0;
}

Vector2 MonolithUtility::CornerOffset(const CornerInfo& corner) {
    const Engine::Sprite* sprite = corner.CornerSprite();
    const float width = sprite ? sprite->PixelSize().x / sprite->PixelsPerUnit() : 0;
    const float turn = corner.CornerAngle();
    const float angle = corner.ParentAngle();
    const CornerFormType form = corner.FormType();
    if (IsNear(turn, 90) || IsNear(turn, 45) || IsNear(turn, 60) || IsNear(turn, 30)) {
        const float aside = form == CornerFormType::Inner ? 135.0f : form == CornerFormType::Outer ? 45.0f : 0.0f;
        // Half a diagonal at 45 degrees to the edge is half a width along it and half a width
        // across. With width 1 and an edge at 0, Outer gives (0.5, 0.5) and Inner (-0.5, 0.5).
        return Direction(angle + aside) * (width * halfDiagonal);
    }
    if (IsNear(turn, 120)) {
        if (form == CornerFormType::Outer) return Direction(angle) * (width * 0.5f);
        // Sideways by the tile offset, then back along the edge: width 3, tile offset 0.5 and an
        // edge at 0 give (-2, 0.5).
        return Direction(angle + 90) * corner.TileOffset() + Direction(angle + 180) * (width - 1);
    }
    if (IsNear(turn, 150) || IsNear(turn, 135)) return Direction(angle) * (width * 0.5f);
    return Direction(angle) * (width * halfDiagonal);
}

std::pair<Vector3, Vector3> MonolithUtility::GetLeftAndRightNearPoint(const LevelObjectMonolith& monolith,
                                                                      Vector3 anotherObjectPosition) {
    // This is the drawn outline, not the collider, so the points found are shifted by the height
    // of the contour sprite.
    const std::vector<Engine::SplinePoint>& points = monolith.Spline().Points();
    const Engine::Matrix& world = monolith.Owner().World();
    std::pair<Vector3, Vector3> nearest;
    float shortest = std::numeric_limits<float>::max();
    for (size_t i = 0; i < points.size(); ++i) {
        const Vector3 left = world.Point(Vector3(points[i].position));
        // The last segment runs back to the first point, also for a wall whose outline is open.
        const Vector3 right = world.Point(Vector3(points[(i + 1) % points.size()].position));
        const float distance =
            CommonUtility::CalculateDistanceFromPointToSegment(anotherObjectPosition.XY(), left.XY(), right.XY());
        // On a tie the earlier segment stays, as happens when a shared corner is the nearest spot.
        // An outline without points gives the default pair.
        if (distance >= shortest) continue;
        shortest = distance;
        nearest = {left, right};
    }
    return nearest;
}

void MonolithRenderUtility::RenderMonolith(const std::vector<PointData>& pointsData,
                                           std::vector<Engine::Ref<CornerGraphic>>& cornerObjects,
                                           Engine::Collider* shapeCollider, Engine::Spline& shapeSpline,
                                           Engine::Node& parentTransform, WeaponType weaponType, bool forEdge) {
    // Corners of an earlier render go first, or each new render would pile more on top of them.
    for (const auto& corner : std::exchange(cornerObjects, {})) {
        if (corner) Content::Management().DestroyCorner(corner.Get());
    }
    const MonolithUtility::Points sourcePoints = MonolithUtility::GetUniquePoints(pointsData);
    MonolithUtility::UpdateCollider(shapeCollider, sourcePoints, forEdge);
    float offset = 0;
    const MonolithUtility::Points points = MonolithUtility::GetSplineOffset(sourcePoints, offset);
    shapeSpline.Clear();
    for (size_t i = 0; i < points.size(); ++i) shapeSpline.Insert(i, points[i]);
    for (const CornerInfo& corner : MonolithUtility::GetCorners(points, sourcePoints, weaponType, offset)) {
        // The caller's list takes just the corners that were really created, and the caller
        // destroys them when the game ends.
        if (CornerGraphic* graphic = Content::Management().CreateCorner(corner, &parentTransform))
            cornerObjects.emplace_back(graphic);
    }
}

}  // namespace Trazzle
