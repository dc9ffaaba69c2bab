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

// Finds places for pictures, each of which takes its own from the next.
class Decorator {
public:
    using Pictures = std::vector<Engine::Ref<Engine::Sprite>>;

    Decorator(const LevelContext& context, Engine::Node& decor)
        : decor(decor), dice(Seed(context.LevelId())), stage(context.LevelLocalIndex() + context.SublevelIndex()) {
        std::erase_if(taken, [](const Rect& area) { return !area.Overlaps(seen); });
        // What lies on a shelf would hang in the air below it.
        std::erase_if(ground, [this](Vector2 spot) { return !IsFree({spot.x - 4, spot.y - 16, 8, 16 - skin}); });
    }

    // Under the open sky, where nothing can fall.
    void Plant(const Pictures& pictures, int most) {
        constexpr int behindAll = -20;
        constexpr float aside = 3;
        Add(pictures, most, behindAll, [](Vector2 spot, Vector2 size) -> Place {
            const float height = seen.Max().y - spot.y;
            return {spot - Vector2(0, 1), {spot.x - size.x / 2 - aside, spot.y + 2, size.x + 2 * aside, height}};
        });
    }

    // Where from the surface down to it there is nothing but earth.
    void Bury(const Pictures& pictures, int most) {
        constexpr int beforeWalls = 1;
        constexpr float aside = 2, deep = 5;
        Add(pictures, most, beforeWalls, [this](Vector2 spot, Vector2 size) -> Place {
            const float highest = spot.y - size.y - deep;
            if (highest < seen.y || std::abs(spot.x) + size.x / 2 > seen.Max().x) return {};
            const float bottom = dice.Range(seen.y, highest);
            return {{spot.x, bottom},
                    {spot.x - size.x / 2 - aside, bottom, size.x + 2 * aside, spot.y - skin - bottom}};
        });
    }

private:
    struct Place {
        Vector2 foot;
        Rect room;  // that has to be empty
    };

    // A level always gets the same.
    static uint64_t Seed(const std::string& name) {
        uint64_t seed = 0;
        for (const char letter : name) seed = seed * 31 + static_cast<uint64_t>(letter);
        return seed;
    }

    bool IsFree(const Rect& area) const {
        return std::ranges::none_of(taken, [&area](const Rect& other) { return area.Overlaps(other); });
    }

    // Each stage of a chapter begins elsewhere in the list.
    template <class FindPlace>
    void Add(const Pictures& pictures, int most, int order, const FindPlace& findPlace) {
        dice.Shuffle(ground);
        for (int i = 0, added = 0; i < std::ssize(pictures) && added < most; ++i) {
            const auto index = static_cast<size_t>((stage * most + i) % std::ssize(pictures));
            added += Show(*pictures[index], order, findPlace);
        }
    }

    template <class FindPlace>
    bool Show(Engine::Sprite& picture, int order, const FindPlace& findPlace) {
        const Vector2 size = picture.Bounds().Size();
        for (const Vector2 spot : ground) {
            const Place place = findPlace(spot, size);
            if (place.room.height < size.y || !IsFree(place.room)) continue;
            taken.push_back(place.room);
            Engine::Node& node = Engine::Node::Create(picture.Name(), &decor);
            node.SetPosition(Engine::Vector3(place.foot));
            auto& shown = node.Add<Engine::SpriteRenderer>();
            shown.SetPicture(&picture);
            shown.SetSortingLayer(Engine::Layers::FindSorting("LevelObject"));
            shown.SetSortingOrder(order);
            return true;
        }
        return false;
    }

    Engine::Node& decor;
    Engine::Random dice;
    int stage;
    std::vector<Rect> taken = FreePlace::Taken();
    std::vector<Vector2> ground = Ground();
};

}  // namespace

Engine::Node* GroundDecor::Create(Engine::Node& parent) {
    const LevelContext* context = Context();
    if (!context || context->IsSceneMode()) return nullptr;
    const ColorProfilesSettings& settings = *IngameData::Settings().colorProfilesSettings;
    const ColorProfile& look = settings.GetProfile(context->ColorProfileIndex());
    Engine::Node& decor = Engine::Node::Create("Decor", &parent);
    Decorator decorator(*context, decor);
    decorator.Bury(look.inGround, 1);
    decorator.Bury(settings.LostThings(), 2);
    if (!context->IsBossLevel()) decorator.Plant(look.onGround, 3);  // there more comes later
    return &decor;
}

}  // namespace Trazzle
