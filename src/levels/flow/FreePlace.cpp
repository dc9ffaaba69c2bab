#include "levels/flow/FreePlace.h"

#include <algorithm>

#include "engine/render/SpriteShape.h"
#include "levels/flow/Level.h"
#include "levels/flow/LevelsManager.h"
#include "levels/objects/base/LevelTarget.h"
#include "levels/objects/hazards/LaserLevelObject.h"
#include "levels/objects/pickups/CurrencyLevelObject.h"
#include "levels/objects/visual/BackgroundVisualObject.h"
#include "levels/objects/visual/VisualLevelObject.h"
#include "levels/objects/walls/LevelObjectMonolith.h"
#include "levels/targets/bosses/RocketLaunchComponents.h"

namespace Trazzle {

using Engine::Rect;
using Engine::Vector2;

namespace {

struct Obstacle {
    Rect area;
    float weight;
};

Rect Around(Vector2 middle, Vector2 size) { return {middle.x - size.x / 2, middle.y - size.y / 2, size.x, size.y}; }

// One that has fallen may lie any way.
Rect AreaOf(const LevelTarget& figure) {
    const Engine::Ragdoll* ragdoll = figure.Ragdoll2D();
    if (ragdoll && ragdoll->IsActive()) return Around(figure.FocusPostion().XY(), {28, 28});
    const Vector2 feet = figure.Owner().Position().XY();
    return figure.IsBoss() ? Around(feet + Vector2(0, 12), {36, 58}) : Around(feet + Vector2(0, 16), {20, 36});
}

// All that is seen of a thing.
Rect AreaOf(const LevelObject& thing) {
    Rect area = Around(thing.Owner().Position().XY(), {1, 1});
    for (const Engine::Renderer* part : thing.Owner().GetAllBelow<Engine::Renderer>())
        area = area.Around(part->Bounds());
    return area;
}

// With whoever stands on it.
Rect WayOf(const LevelObject& thing) {
    Rect way = Around(thing.Owner().Position().XY(), {30, 60});
    for (const Engine::Vector3 point : thing.CurrentData()->moveSettings.path)
        way = way.Around(Around(point.XY(), {30, 60}));
    return way;
}

void AddEdges(const LevelObjectMonolith& wall, std::vector<Obstacle>& obstacles) {
    constexpr float step = 4;
    const auto& points = wall.Spline().Points();
    for (size_t i = 0; i < points.size(); ++i) {
        const Vector2 from = wall.Owner().ToWorld(Engine::Vector3(points[i].position)).XY();
        const Vector2 to = wall.Owner().ToWorld(Engine::Vector3(points[(i + 1) % points.size()].position)).XY();
        const int pieces = std::max(static_cast<int>((to - from).Length() / step), 1);
        for (int piece = 0; piece < pieces; ++piece) {
            const float share = static_cast<float>(piece) / static_cast<float>(pieces);
            obstacles.push_back({Around(Lerp(from, to, share), {1, 1}), 2});
        }
    }
}

// It may not shine yet. The walls, of which one ends it, stand before it in every level.
void AddBeam(const LaserLevelObject& laser, std::vector<Obstacle>& obstacles) {
    constexpr float step = 4;
    const std::vector<Obstacle> walls = obstacles;
    for (float way = step; way < 240; way += step) {
        const Rect area = Around((laser.Owner().Position() + laser.Owner().Right() * way).XY(), {step, step});
        const auto ends = [&area](const Obstacle& wall) { return wall.area.Overlaps(area); };
        if (way > 2 * step && std::ranges::any_of(walls, ends)) return;
        obstacles.push_back({area, 3});
    }
}

std::vector<Obstacle> Obstacles() {
    std::vector<Obstacle> obstacles;
    for (const auto& object : LevelsManager::Instance()->Level().LevelObjects()) {
        if (!object || !object->Owner().IsActive()) continue;
        if (object->CanMove()) obstacles.push_back({WayOf(*object), 5});
        if (const auto* figure = dynamic_cast<const LevelTarget*>(object.Get())) {
            obstacles.push_back({AreaOf(*figure), 1000});
        } else if (const auto* wall = dynamic_cast<const LevelObjectMonolith*>(object.Get())) {
            AddEdges(*wall, obstacles);
        } else if (const auto* laser = dynamic_cast<const LaserLevelObject*>(object.Get())) {
            AddBeam(*laser, obstacles);
        } else if (!dynamic_cast<const VisualLevelObject*>(object.Get()) &&
                   !dynamic_cast<const BackgroundVisualObject*>(object.Get())) {
            const bool isCoin = dynamic_cast<const CurrencyLevelObject*>(object.Get());
            obstacles.push_back({AreaOf(*object), isCoin ? 5.0f : 30.0f});
        }
    }
    for (const auto* mark : Engine::Scene::FindAll<RocketMark>())
        obstacles.push_back({Around(mark->Owner().Position().XY(), {8, 8}), 300});
    return obstacles;
}

// How much of it lies under the area.
float Covered(const Rect& area, const Rect& thing) {
    const Vector2 min(std::max(area.x, thing.x), std::max(area.y, thing.y));
    const Vector2 max(std::min(area.Max().x, thing.Max().x), std::min(area.Max().y, thing.Max().y));
    return max.x > min.x && max.y > min.y ? (max.x - min.x) * (max.y - min.y) / (thing.width * thing.height) : 0;
}

}  // namespace

std::vector<Rect> FreePlace::Taken() {
    std::vector<Rect> areas;
    for (const Obstacle& obstacle : Obstacles()) areas.push_back(obstacle.area);
    return areas;
}

Vector2 FreePlace::Find(const std::vector<Vector2>& places, Vector2 size, const std::vector<Rect>& taken) {
    std::vector<Obstacle> obstacles = Obstacles();
    for (const Rect& area : taken) obstacles.push_back({area, 300});
    const auto loss = [&](Vector2 place) {
        float sum = 0;
        for (const Obstacle& obstacle : obstacles) sum += Covered(Around(place, size), obstacle.area) * obstacle.weight;
        return sum;
    };
    return *std::ranges::min_element(places, {}, loss);
}

}  // namespace Trazzle
