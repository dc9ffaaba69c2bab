#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/store/CustomDebug.h"
#include "engine/base/DateTime.h"
#include "engine/physics/Collider.h"
#include "engine/render/Camera.h"
#include "engine/scene/Scene.h"
#include "engine/ui/RectTransform.h"

namespace Trazzle {

// What nearly everybody in the game needs now and then.
struct CommonUtility {
    using Vector2 = Engine::Vector2;
    using Vector3 = Engine::Vector3;
    using Rect = Engine::Rect;

    // --- Nodes. Missing ones are ignored. ---

    // Touches only a node whose own switch stands otherwise.
    static void SetObjectActive(const Engine::Ref<Engine::Node>& go, bool active);
    static void SetObjectsActive(const std::vector<Engine::Ref<Engine::Node>>& go, bool active);
    // Of the node itself, not of its children; gone at the end of the frame.
    template <class T>
    static void RemoveAllComponents(const Engine::Ref<Engine::Node>& go) {
        if (!go) return;
        for (T* component : go->template GetAll<T>()) component->Destroy();
    }
    template <class T>
    static void RemoveComponent(const Engine::Ref<Engine::Node>& go) {
        if (T* component = go ? go->template Get<T>() : nullptr) component->Destroy();
    }
    // "Hand<Arm<Body", or "null".
    static std::string HierarchyPath(const Engine::Ref<Engine::Node>& go);
    static Engine::Routine CallInEndOfFrame(Engine::Action<> callback);

    // --- Lists ---

    // The first match, or a default value.
    template <class T, class Predicate>
    static T Find(const std::vector<T>& array, Predicate predicate) {
        const auto found = std::find_if(array.begin(), array.end(), predicate);
        return found == array.end() ? T() : *found;
    }
    template <class T, class Predicate>
    static bool Contains(const std::vector<T>& array, Predicate predicate) {
        return std::any_of(array.begin(), array.end(), predicate);
    }
    // Both give a longer list and leave the given one alone.
    template <class T>
    static std::vector<T> Add(std::vector<T> target, std::type_identity_t<T> item) {
        target.push_back(std::move(item));
        return target;
    }
    template <class T>
    static std::vector<T> AddRange(std::vector<T> target, const std::vector<T>& items) {
        target.insert(target.end(), items.begin(), items.end());
        return target;
    }
    // In place of the first match, or else at the end.
    template <class T, class Predicate>
    static void Put(std::vector<T>& target, std::type_identity_t<T> item, Predicate match) {
        const auto found = std::find_if(target.begin(), target.end(), match);
        if (found == target.end()) {
            target.push_back(std::move(item));
        } else {
            *found = std::move(item);
        }
    }
    template <class T>
    static bool IsIndexCorrect(const std::vector<T>& target, int i) {
        return i >= 0 && static_cast<size_t>(i) < target.size();
    }
    // A default value, and a line in the log, for an index outside.
    template <class T>
    static T SafeGet(const std::vector<T>& target, int i) {
        if (IsIndexCorrect(target, i)) return target[static_cast<size_t>(i)];
        Modules::General::CustomDebug::Log("Wrong index access");
        return T();
    }
    // Sets every element back to its default.
    template <class T>
    static void Clear(std::vector<T>& array) {
        for (auto&& element : array) element = T();
    }
    static std::vector<Vector2> ToVector2Array(const std::vector<Vector3>& array);
    static std::vector<Vector3> ToVector3Array(const std::vector<Vector2>& array);

    // --- Texts and numbers ---

    // The mask has a place for each part, like "{0:D2}:{1:D2}". The first part counts on beyond the next unit; a span
    // that is not positive shows zeros.
    static std::string ToTotalMMSS(Engine::TimeSpan timeSpan, std::string_view mask);
    static std::string ToTotalHHMMSS(Engine::TimeSpan timeSpan, std::string_view mask);
    static std::string ToTotalHHMM(Engine::TimeSpan timeSpan, std::string_view mask);
    static std::string ToTotalDDHHMM(Engine::TimeSpan timeSpan, std::string_view mask);
    // Cut, not rounded.
    static int ToPercents(float value) { return static_cast<int>(value * 100); }
    static std::string ToStringPercents(float value) { return std::to_string(ToPercents(value)); }
    // Up to the next multiple.
    static float RoundToValue(float sourceValue, float roundedValue) {
        return std::ceil(sourceValue / roundedValue) * roundedValue;
    }
    // The number in the first or last brackets: 12 for "slot[12]". 0 without brackets, the default for no number.
    static int FirstElementIndex(const std::string& path, int defaultValue);
    static int LastElementIndex(const std::string& path, int defaultValue);

    // --- Rectangles of the screen and the camera ---

    static Rect GetWorldRect(const Engine::RectTransform& rt, Vector2 scale);
    static Rect CalculateGameZoneRect(const Engine::Camera& camera, float gameZoneSizeMultiplier);

    // --- Angles and sides. Angles in degrees, counter-clockwise. ---

    static Vector2 Rotate(Vector2 point, Vector2 anchor, float angle);
    // From 0 up to, but never, 360.
    static float NormalizeAngle(float angle);
    // On the way round from the smaller to the larger one, which may lead across 0.
    static bool IsAngleBetweenAngles(float targetAngle, float minAngle, float maxAngle);
    static float PositiveAngleDegree(Vector2 v);
    static float PositiveAngleDegree(Vector2 from, Vector2 to) { return PositiveAngleDegree(to - from); }
    // Whether the second one points to the right-hand side of the first one.
    static bool IsDirectedOnAnotherVector(Vector2 vec1, Vector2 vec2) { return Cross(vec1, vec2) < 0; }
    // Left of the line from the first to the second point, or on it.
    static bool IsLeftPoint(Vector2 targetPoint, Vector2 firstPoint, Vector2 secondPoint);
    // Positive when B lies clockwise of A.
    static float AngleDir(Vector2 A, Vector2 B) { return -Cross(A, B); }
    static bool Same(Vector3 thisVector, Vector2 vec2, float precision) {
        return (thisVector.XY() - vec2).SquaredLength() <= precision * precision;
    }
    static float Distance2D(Vector3 a, Vector3 b) { return Distance(a.XY(), b.XY()); }
    // The box is given by its centre and half its size.
    static bool IsOutOfBounds(const Engine::Node& checkTransform, Vector3 center, Vector3 extents, bool shouldCheckZ);

    // --- Points, segments and crossings. Nothing when there is none. ---

    static Vector3 CalculateCentralPoint(const std::vector<Engine::Component*>& components);
    static float CalculateDistanceFromPointToSegment(Vector2 point, Vector2 leftSegmentPoint,
                                                     Vector2 rightSegmentPoint);
    static Vector3 NearestPointOnSegment(Vector3 start, Vector3 end, Vector3 pnt);
    // Always on the border, also for a point inside.
    static Vector3 NearestPointOnRect(const Rect& rect, Vector3 point);
    // Where a direction leaves a box around the origin, always on its right or upper side.
    static Vector2 PointOnExtents(Vector2 extents, Vector2 directionVector);
    // The ends belong to the segments; parallel ones never cross.
    static std::optional<Vector2> LineSegmentsIntersection(Vector2 p1, Vector2 p2, Vector2 p3, Vector2 p4);
    // Where the segment crosses the border first, seen from its start.
    static std::optional<Vector3> LineRectIntersection(Vector3 linePoint1, Vector3 linePoint2, const Rect& rect);
    // The same for a segment as long as the rectangle's diagonal.
    static std::optional<Vector3> LineRectIntersectionByDirection(Vector3 linePoint1, Vector3 lineDirection,
                                                                  const Rect& rect);
    static std::optional<Vector3> LineLineIntersection(Vector3 linePoint1, Vector3 lineVec1, Vector3 linePoint2,
                                                       Vector3 lineVec2);
    // Where two bisectors of the triangle meet.
    static Vector3 CircumCirclePoint(Vector3 A, Vector3 B, Vector3 C);
    struct Roots {
        float minRoot = -1;
        float maxRoot = -1;
    };
    static std::optional<Roots> SolveQuadraticEquation(float a, float b, float c);
    // The longer side of what it covers in the world.
    static float ColliderOffset(const Engine::Collider& sourceCollider);

    // --- Lines for whoever looks for a fault, above the level. Without a duration they last one frame. ---

    static void DrawRect(const Rect& rect, std::optional<Engine::Color> color, float duration);
    static void DrawCircle(Vector3 centerPostition, float radius, int segmentsCount, Engine::Color color,
                           bool shouldDrawRadius, float duration);
    static void DrawArrow(Vector3 from, Vector3 to, Engine::Color color, float arrowHeadAngle, float arrowHeadLength);
    static void DrawCross(Vector3 position, float size, float duration, Engine::Color color);

private:
    static int ElementIndex(const std::string& path, size_t open, size_t close, int defaultValue);
};

}  // namespace Trazzle
