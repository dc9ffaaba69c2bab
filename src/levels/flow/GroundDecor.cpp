#include "levels/flow/GroundDecor.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/scene/Layers.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "levels/flow/FreePlace.h"
#include "levels/flow/Level.h"
#include "levels/flow/LevelsManager.h"
#include "levels/objects/walls/LevelObjectMonolith.h"
#include "levels/order/ColorProfilesSettings.h"
#include "levels/progress/LevelContext.h"

namespace Trazzle {

using Engine::Rect;
using Engine::Vector2;

namespace {

constexpr Rect seen(-60, -107, 120, 220);
constexpr float skin = 0.6f;  // below it begins what the edge of a wall doesn't take

// Every few units along what one can stand on, but for pillars and the floors of pits.
std::vector<Vector2> Ground() {
    constexpr float step = 4, shortest = 60;
    std::vector<Vector2> ground;
    for (const auto& object : LevelsManager::Instance()->Level().LevelObjects()) {
        const auto* wall = dynamic_cast<const LevelObjectMonolith*>(object.Get());
        if (!wall || wall->CanMove()) continue;
        const auto& points = wall->Spline().Points();
        for (size_t i = 0; i < points.size(); ++i) {
            const Vector2 from = wall->Owner().ToWorld(Engine::Vector3(points[i].position)).XY();
            const Vector2 to = wall->Owner().ToWorld(Engine::Vector3(points[(i + 1) % points.size()].position)).XY();
            const bool isSeen = from.y > seen.y && from.y < seen.Max().y;  // some wait above for their stage
            if (!isSeen || std::abs(to.y - from.y) > 0.1f || to.x - from.x < shortest) continue;
            for (float x = std::max(from.x, seen.x); x < std::min(to.x, seen.Max().x); x += step)
                ground.push_back({x, from.y});
        }
    }
    return ground;
}

struct Place {
    Vector2 foot;
    Rect room;  // that has to be empty
};

// Under the open sky, where nothing can fall.
Place OnGround(Vector2 spot, Vector2 size) {
    constexpr float aside = 3;
    return {spot - Vector2(0, 1), {spot.x - size.x / 2 - aside, spot.y + 2, size.x + 2 * aside, seen.Max().y - spot.y}};
}

// From the surface down to it there is nothing but earth.
Place InGround(Vector2 spot, Vector2 size, Engine::Random& dice) {
    constexpr float aside = 2, deep = 5;
    const float highest = spot.y - size.y - deep;
    if (highest < seen.y || std::abs(spot.x) + size.x / 2 > seen.Max().x) return {};
    const float bottom = dice.Range(seen.y, highest);
    return {{spot.x, bottom}, {spot.x - size.x / 2 - aside, bottom, size.x + 2 * aside, spot.y - skin - bottom}};
}

}  // namespace

Engine::Node* GroundDecor::Create(Engine::Node& parent) {
    const LevelContext* context = Context();
    if (!context || context->IsSceneMode()) return nullptr;
    uint64_t seed = 0;
    for (const char letter : context->LevelId()) seed = seed * 31 + static_cast<uint64_t>(letter);
    Engine::Random dice(seed);
    std::vector<Rect> taken = FreePlace::Taken();
    std::erase_if(taken, [](const Rect& area) { return !area.Overlaps(seen); });
    const auto isFree = [&taken](const Rect& area) {
        return std::ranges::none_of(taken, [&area](const Rect& other) { return area.Overlaps(other); });
    };
    std::vector<Vector2> ground = Ground();
    const auto isShelf = [&isFree](Vector2 spot) { return !isFree({spot.x - 4, spot.y - 16, 8, 16 - skin}); };
    std::erase_if(ground, isShelf);

    Engine::Node& decor = Engine::Node::Create("Decor", &parent);
    const int stage = context->LevelLocalIndex() + context->SublevelIndex();
    const auto add = [&](auto pictures, int most, int order, auto findPlace) {
        if (pictures.empty()) return;
        // Each stage of a chapter begins elsewhere in the list.
        std::rotate(pictures.begin(), pictures.begin() + stage * most % std::ssize(pictures), pictures.end());
        dice.Shuffle(ground);
        for (const auto& picture : pictures) {
            const Vector2 size = picture->Bounds().Size();
            for (const Vector2 spot : ground) {
                const Place place = findPlace(spot, size);
                if (place.room.height < size.y || !isFree(place.room)) continue;
                taken.push_back(place.room);
                Engine::Node& node = Engine::Node::Create(picture->Name(), &decor);
                node.SetPosition(Engine::Vector3(place.foot));
                auto& shown = node.Add<Engine::SpriteRenderer>();
                shown.SetPicture(picture.Get());
                shown.SetSortingLayer(Engine::Layers::FindSorting("LevelObject"));
                shown.SetSortingOrder(order);
                if (--most == 0) return;
                break;
            }
        }
    };
    const ColorProfilesSettings& settings = *IngameData::Settings().colorProfilesSettings;
    const ColorProfile& look = settings.GetProfile(context->ColorProfileIndex());
    const auto inGround = [&dice](Vector2 spot, Vector2 size) { return InGround(spot, size, dice); };
    add(look.inGround, 1, 1, inGround);
    add(settings.LostThings(), 2, 1, inGround);
    if (!context->IsBossLevel()) add(look.onGround, 3, -20, &OnGround);  // there more comes later
    return &decor;
}

}  // namespace Trazzle
