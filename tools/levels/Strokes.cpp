#include "Strokes.h"

#include <algorithm>
#include <cmath>
#include <queue>

#include "engine/physics/Physics.h"
#include "game/GameServices.h"
#include "game/ILevelControllerService.h"
#include "levels/flow/Level.h"
#include "levels/flow/LevelsManager.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/objects/base/ColorTypesSolutions.h"
#include "levels/objects/hazards/LaserLevelObject.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "levels/objects/walls/DynamicPlank.h"
#include "levels/objects/walls/LevelObjectMonolith.h"
#include "levels/objects/walls/Rope.h"
#include "levels/targets/LevelTargetController.h"
#include "levels/targets/shooters/Shooter.h"

using namespace Engine;
using namespace Trazzle;

namespace {

constexpr float wallMargin = 2.2f;  // half of the narrowest gap
constexpr float comfort = 5;        // that people keep from walls and friends
constexpr float impassable = 1e6f;
constexpr Vector2 hand = {0, 12}, body = {0, 14};

const Level::Objects& Objects() { return LevelsManager::Instance()->Level().LevelObjects(); }

}  // namespace

Strokes::Strokes(uint64_t seed) : random(seed), cells(columns * rows) { Explore(); }

Vector2 Strokes::PlaceOf(int cell) {
    return {(static_cast<float>(cell % columns) - (columns - 1) / 2.0f) * cellSize,
            (static_cast<float>(cell / columns) - (rows - 1) / 2.0f) * cellSize};
}

int Strokes::CellAt(Vector2 place) {
    const auto along = [](float value, int count) {
        return std::clamp(static_cast<int>(std::lround(value / cellSize + (count - 1) / 2.0f)), 0, count - 1);
    };
    return along(place.y, rows) * columns + along(place.x, columns);
}

void Strokes::Explore() {
    for (const auto& object : Objects()) {
        if (dynamic_cast<PhysicalLevelObject*>(object.Get()) || dynamic_cast<Rope*>(object.Get()))
            things.push_back({object, {}});
        doThingsTravel |= object->CanMove() || dynamic_cast<DynamicPlank*>(object.Get());
    }
    for (int cell = 0; cell < columns * rows; ++cell) Mark(cell);
    AddBeams();
    std::erase_if(things, [](const Thing& thing) { return thing.places.empty(); });
}

void Strokes::Mark(int cell) {
    std::vector<Ref<Collider>> found;
    Physics::CircleOverlap(PlaceOf(cell), comfort, found);
    for (const auto& collider : found) {
        const CollidableObject* touched = CollidableObject::Of(*collider);
        if (!touched) continue;
        if (touched->Monolith()) cells[cell] = Content::Narrow;
        if (touched->LevelTarget() && touched->LevelTarget()->Type() == LevelTargetType::Hostage)
            cells[cell] = Content::Friend;
    }
    found.clear();
    Physics::CircleOverlap(PlaceOf(cell), wallMargin, found);
    for (const auto& collider : found) {
        for (Thing& thing : things) {
            const Node* node = &collider->Owner();
            while (node && node != &thing.object->Owner()) node = node->Parent();
            if (node) thing.places.push_back(PlaceOf(cell));
        }
        const CollidableObject* touched = CollidableObject::Of(*collider);
        if (!touched) continue;
        if (touched->PhysicalLevelObject()) cells[cell] = std::max(cells[cell], Content::Thing);
        const auto type = touched->Type();
        if (type == CollidableObjectType::AcidLiquid || type == CollidableObjectType::Spikes)
            cells[cell] = Content::Danger;
    }
    for (const auto& collider : found) {
        const CollidableObject* touched = CollidableObject::Of(*collider);
        if (touched && touched->Monolith()) cells[cell] = Content::Wall;
    }
}

void Strokes::AddBeams() {
    for (const auto& object : Objects()) {
        const auto* laser = dynamic_cast<LaserLevelObject*>(object.Get());
        if (!laser || !laser->FxRoot()) continue;
        const Vector2 start = laser->FxRoot()->Position().XY();
        const float angle = laser->FxRoot()->Euler().z * 3.14159265f / 180;
        const Vector2 direction = {std::cos(angle), std::sin(angle)};
        const uint32_t solid = Layers::Mask({"LevelObject", "LevelObjectPhysics"});
        const float length =
            std::min(Physics::RayCast(start + direction * 6, direction, 220, solid).distance + 6, 220.0f);
        for (float way = 0; way < length; way += cellSize / 2) {
            Content& content = cells[CellAt(start + direction * way)];
            if (content != Content::Wall) content = Content::Danger;
        }
    }
}

std::vector<DrawnLine> Strokes::MakeUp() {
    auto shooters = GameServices::Instance()->LevelControllerService().Target().GetShooters();
    random.Shuffle(shooters);
    std::vector<DrawnLine> strokes;
    for (const auto& shooter : shooters)
        strokes.push_back(DrawTo(shooter->Owner().Position().XY() + hand, ChooseGoals(*shooter)));
    return strokes;
}

std::vector<Vector2> Strokes::ChooseGoals(const LevelObject& owner) {
    const auto& shooter = dynamic_cast<const Shooter&>(owner);
    std::vector<Vector2> foes;
    othersFoes.clear();
    for (const auto& object : Objects()) {
        const auto* target = dynamic_cast<LevelTarget*>(object.Get());
        if (!target || !LevelTargetTypeExtension::IsEnemy(target->Type())) continue;
        const Vector2 middle = target->Owner().Position().XY() + body;
        if (ColorTypesSolutions::CanCaptureEnemy(target->ColorType(), shooter.ColorType(), target->Type()))
            foes.push_back(middle + Vector2(0, random.Range(-8.0f, 8.0f)));
        else
            othersFoes.push_back(middle);
    }
    random.Shuffle(foes);
    std::vector<Vector2> goals;
    if (!things.empty() && Chance(0.5f)) {
        for (int count = Chance(0.3f) ? 2 : 1; count > 0; --count) {
            const auto& places = things[static_cast<size_t>(random.Range(0, static_cast<int>(things.size())))].places;
            goals.push_back(places[static_cast<size_t>(random.Range(0, static_cast<int>(places.size())))]);
        }
        if (Chance(0.4f)) foes.clear();
    }
    goals.insert(goals.end(), foes.begin(), foes.end());
    return goals;
}

std::vector<float> Strokes::Weigh() {
    const float friends = Chance(0.15f) ? 1 : 40, dangers = Chance(0.15f) ? 1 : 40, objects = Chance(0.3f) ? 1 : 8;
    struct Hill {
        Vector2 place;
        float width, height;
    };
    std::vector<Hill> hills(4);
    for (Hill& hill : hills)
        hill = {{random.Range(-48.0f, 48.0f), random.Range(-70.0f, 70.0f)},
                random.Range(15.0f, 40.0f),
                random.Range(0.0f, 3.0f)};
    std::vector<float> costs(cells.size(), 1);
    for (size_t i = 0; i < cells.size(); ++i) {
        const Vector2 place = PlaceOf(static_cast<int>(i));
        for (const Hill& hill : hills)
            costs[i] += hill.height * std::max(0.0f, 1 - (place - hill.place).Length() / hill.width);
        for (const Vector2 foe : othersFoes)
            if (std::abs(place.x - foe.x) < 12 && std::abs(place.y - foe.y) < 23) costs[i] *= friends;
        switch (cells[i]) {
            case Content::Nothing:
                break;
            case Content::Narrow:
                costs[i] *= 4;
                break;
            case Content::Wall:
                costs[i] = impassable;
                break;
            case Content::Friend:
                costs[i] *= friends;
                break;
            case Content::Thing:
                costs[i] *= objects;
                break;
            case Content::Danger:
                costs[i] *= dangers;
                break;
        }
    }
    return costs;
}

DrawnLine Strokes::DrawTo(Vector2 from, const std::vector<Vector2>& goals) {
    DrawnLine stroke{{from}};
    const bool isStraight = Chance(0.1f);
    const std::vector<float> costs = Weigh();
    for (const Vector2 goal : goals) {
        std::vector<Vector2> way;
        if (isStraight) {
            way = {goal};
        } else {
            if (Chance(0.2f))  // a detour
                way = FindWay(costs, stroke.points.back(), {random.Range(-46.0f, 46.0f), random.Range(-50.0f, 60.0f)});
            const auto rest = FindWay(costs, way.empty() ? stroke.points.back() : way.back(), goal);
            way.insert(way.end(), rest.begin(), rest.end());
        }
        stroke.points.insert(stroke.points.end(), way.begin(), way.end());
    }
    Wobble(stroke.points);
    if (stroke.points.size() < 2) stroke.points.push_back(from + Vector2(0, 10));
    if (doThingsTravel && Chance(0.7f)) {  // wait for the right moment, just before the last foe
        const Vector2 end = stroke.points.back();
        while (stroke.points.size() > 2 && (stroke.points.back() - end).Length() < 10) stroke.points.pop_back();
        stroke.rest = random.Range(0.0f, 3.0f);
    }
    return stroke;
}

// Some draw carefully, others cut corners and shake.
void Strokes::Wobble(std::vector<Vector2>& points) {
    const int kept = random.Range(1, 4);  // one of so many
    const float width = random.Range(0.0f, 3.0f), length = random.Range(3.0f, 8.0f), begin = random.Range(0.0f, 6.0f);
    std::vector<Vector2> wobbling;
    for (size_t i = 0; i < points.size(); ++i) {
        const bool isEnd = i == 0 || i + 1 == points.size();
        if (!isEnd && static_cast<int>(i) % kept != 0) continue;
        const float phase = begin + static_cast<float>(i) / length * 6.283f;
        const Vector2 away = isEnd ? Vector2() : Vector2(std::sin(phase), std::cos(phase * 0.7f)) * width;
        wobbling.push_back(points[i] + away);
    }
    points = std::move(wobbling);
}

std::vector<Vector2> Strokes::FindWay(const std::vector<float>& costs, Vector2 from, Vector2 to) {
    const int start = CellAt(from), end = CellAt(to);
    std::vector<float> best(costs.size(), impassable);
    std::vector<int> previous(costs.size(), -1);
    using Step = std::pair<float, int>;
    std::priority_queue<Step, std::vector<Step>, std::greater<>> open;
    best[start] = 0;
    open.push({0, start});
    while (!open.empty()) {
        const auto [cost, cell] = open.top();
        open.pop();
        if (cell == end) break;
        if (cost > best[cell]) continue;
        for (int y = -1; y <= 1; ++y) {
            for (int x = -1; x <= 1; ++x) {
                const int column = cell % columns + x, row = cell / columns + y;
                if (column < 0 || column >= columns || row < 0 || row >= rows) continue;
                const int next = row * columns + column;
                const float total = cost + costs[next] * (x != 0 && y != 0 ? 1.414f : 1);
                if (total >= best[next]) continue;
                best[next] = total;
                previous[next] = cell;
                open.push({total, next});
            }
        }
    }
    if (previous[end] < 0) return {};
    std::vector<Vector2> way{to};
    for (int cell = previous[end], i = 1; cell != start; cell = previous[cell], ++i)
        if (i % 3 == 0) way.push_back(PlaceOf(cell));
    std::ranges::reverse(way);
    return way;
}
