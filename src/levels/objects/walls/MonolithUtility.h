#pragma once

#include <utility>
#include <vector>

#include "engine/physics/Collider.h"
#include "engine/render/Spline.h"
#include "game/types/WeaponType.h"

namespace Trazzle {

class CornerGraphic;
class CornerInfo;
class LevelObjectMonolith;
enum class CornerFormType;
struct PointData;

// Turns the outline of a wall into what it stops things with, what it draws, and its corners. Outlines count as closed;
// angles are in degrees.
struct MonolithUtility {
    using Vector2 = Engine::Vector2;
    using Points = std::vector<Vector2>;

    // A turn of one angle is drawn with the picture for another one.
    struct AngleAccordance {
        float sourceAngle;
        float correctAngle;

        bool IsSame(float angle, float& clampedAngle) const;
    };

    static constexpr float PointsDifference = 1;
    static constexpr float AnglesDifference = 0.25f;
    static const std::vector<AngleAccordance>& Angles();

    // The first one of each index.
    static Points GetUniquePoints(const std::vector<PointData>& pointsData);

    // Leaves colliders alone that are neither lines nor polygons.
    static void UpdateCollider(Engine::Collider* collider, const Points& sourcePoints, bool needClose);
    static void UpdateCollider(Engine::PolygonCollider& collider, const Points& sourcePoints, bool needClose);
    static void UpdateCollider(Engine::EdgeCollider& collider, const Points& sourcePoints, bool needClose);
    // Without those that lie too near to the one before; for an edge the first one comes again at the end.
    static Points VerifyPoints(const Points& points, bool forEdge);

    // The outline as it is drawn: inside, by the height of the contour.
    static Points GetSplineOffset(const Points& sourcePoints, float& offset);
    static Points MakePointsOffset(const Points& points, float offset);
    // To the right of the way.
    static Vector2 VectorsNormalOffset(Vector2 from, Vector2 to, float magnitude);

    // The turns that there are pictures for. The weapon makes no difference.
    static std::vector<CornerInfo> GetCorners(const Points& points, const Points& sourcePoints, WeaponType weaponType,
                                              float offset);
    static bool RoundAngle(float angle, float& clampedAngle);
    static float CornerAngle(CornerFormType formType, float parentAngle, float cornerAngle);
    static Vector2 CornerOffset(const CornerInfo& corner);

    // The ends of the drawn edge that is nearest to the point, in the world.
    static std::pair<Engine::Vector3, Engine::Vector3> GetLeftAndRightNearPoint(const LevelObjectMonolith& monolith,
                                                                                Engine::Vector3 anotherObjectPosition);
};

struct MonolithRenderUtility {
    // Makes a wall's collider, its drawn outline and its corners anew.
    static void RenderMonolith(const std::vector<PointData>& pointsData,
                               std::vector<Engine::Ref<CornerGraphic>>& cornerObjects, Engine::Collider* shapeCollider,
                               Engine::Spline& shapeSpline, Engine::Node& parentTransform, WeaponType weaponType,
                               bool forEdge);
};

}  // namespace Trazzle
