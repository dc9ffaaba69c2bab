/*
 * Lays a course of given points out as one line of short straight pieces and moves a value along
 * it by distance, so that the speed does not depend on how far apart the points lie. Begin reads
 * the start, and Lay fills three lists: the points of the line, their distances from its start and
 * the distances of the waypoints. Show turns the eased time into a distance, writes the point
 * found there and only then tells the waypoints passed.
 */
#include "engine/animation/PathRun.h"

#include <algorithm>

namespace Engine {

PathRun::PathRun(std::function<Vector2()> read, Action<Vector2> write, Tweens::Course course, float duration)
    : TweenRun(duration), read(std::move(read)), write(std::move(write)), course(std::move(course)) {}

void PathRun::Release() {
    TweenRun::Release();
    read = nullptr;
    write = nullptr;
}

void PathRun::Begin() {
    Guarded("start of a path", [this] { Lay(read()); });
}

void PathRun::Lay(Vector2 start) {
    AddPoint(start);
    const std::vector<Vector2>& points = course.points;
    switch (course.type) {
        case PathType::Linear:
            for (Vector2 point : points) {
                AddPoint(point);
                waypoints.push_back(distances.back());
            }
            break;
        case PathType::CatmullRom:
            // The tangent at a point runs along the line between its neighbours.
            for (size_t i = 0; i < points.size(); ++i) {
                const auto at = [&](size_t place) {
                    return place == 0 ? start : points[std::min(place, points.size()) - 1];
                };
                // Place 0 is the start, place n the nth given point, and places past the end give
                // the last one, so the outermost pieces use an end point as their own neighbour.
                // The tangent is half the line between the neighbours and a Bezier handle a third
                // of the tangent, hence the 6.
                const Vector2 from = at(i), to = at(i + 1);
                const Vector2 before = at(i == 0 ? 0 : i - 1), after = at(i + 2);
                AddPiece(from, from + (to - before) / 6, to - (after - from) / 6, to);
                waypoints.push_back(distances.back());
            }
            break;
        case PathType::CubicBezier:
            // Points come in threes: the end of the piece, then its two handles. One or two left
            // over at the end are ignored, and waypoints count pieces, not points.
            for (size_t i = 0; i + 2 < points.size(); i += 3) {
                AddPiece(line.back(), points[i + 1], points[i + 2], points[i]);
                waypoints.push_back(distances.back());
            }
            break;
    }
}

void PathRun::AddPiece(Vector2 a, Vector2 b, Vector2 c, Vector2 d) {
    const int count = std::max(course.resolution, 1);
    for (int i = 1; i <= count; ++i) {
        const float t = static_cast<float>(i) / static_cast<float>(count), u = 1 - t;
        // The last point is taken as given, so that rounding cannot move the place where the next
        // piece begins.
        AddPoint(i == count ? d : a * (u * u * u) + b * (3 * u * u * t) + c * (3 * u * t * t) + d * (t * t * t));
    }
}

void PathRun::AddPoint(Vector2 point) {
    distances.push_back(line.empty() ? 0 : distances.back() + Distance(line.back(), point));
    line.push_back(point);
}

Vector2 PathRun::At(float distance) const {
    // Finds the first point beyond the distance, so the divisor below is above zero even where
    // points coincide: with distances 0, 3, 3, 5, a distance of 4 lies halfway between the last
    // two points. Distances outside the line are held at its ends.
    const auto after = std::upper_bound(distances.begin(), distances.end(), distance);
    if (after == distances.begin()) return line.front();
    if (after == distances.end()) return line.back();
    const auto i = static_cast<size_t>(after - distances.begin());
    return LerpUnclamped(line[i - 1], line[i], (distance - distances[i - 1]) / (distances[i] - distances[i - 1]));
}

void PathRun::Show(double time, bool isSilent) {
    if (line.empty()) return;
    const float distance = distances.back() * Factor(time);
    if (!Guarded("setter of a path", [&] { write(At(distance)); })) write = nullptr;
    TellWaypoints(distance, isSilent);
}

void PathRun::TellWaypoints(float distance, bool isSilent) {
    while (reached > 0 && waypoints[reached - 1] > distance) --reached;  // on the way back, or in a new round
    // The count goes up before the callback, which may itself move or end this run. With waypoints
    // at 2, 5 and 9, a distance of 6 tells 0 and 1; after going back to 4, number 1 is told again
    // at 5.
    while (reached < waypoints.size() && waypoints[reached] <= distance && !IsOver()) {
        const int index = static_cast<int>(reached++);
        if (!isSilent && !onWaypoint.IsEmpty()) Guarded("OnWaypoint", [&] { onWaypoint.Raise(index); });
    }
}

}  // namespace Engine
