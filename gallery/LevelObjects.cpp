#include "LevelObjects.h"

#include "Gallery.h"
#include "engine/physics/Rigidbody.h"
#include "engine/scene/Asset.h"
#include "engine/scene/Template.h"
#include "levels/modes/BonusView.h"

using namespace Engine;

Node& PlaceObject(Node& root, const std::string& name, Vector2 position) {
    Node& object = Instantiate(Assets::Load<Template>("objects/" + name)->Root(), &root);
    object.SetPosition(position);
    if (auto* body = object.Get<Rigidbody>()) body->SetSimulated(false);
    return object;
}

namespace {

// Wood on the left, metal on the right: what levels are filled with.
void ShowLevelObjects(Node& root) {
    PlaceObject(root, "background", {});
    for (const auto& [material, x] : {std::pair("wood", -30.0f), std::pair("metal", 30.0f)}) {
        const std::string of = std::string("_") + material;
        float y = 92;
        for (const char* size : {"_small", "_medium", "_big"}) {
            y -= 6;
            PlaceObject(root, "box" + of + size, {x - 13, y});
            PlaceObject(root, "ball" + of + size, {x + 13, y});
            y -= 16;
        }
        for (const char* size : {"_small", "_medium", "_big"}) PlaceObject(root, "plank" + of + size, {x, y -= 9});
        PlaceObject(root, "barrel" + of, {x, y - 16});
    }
    PlaceObject(root, "coin", {0, 60});
}

// With the stains that only some players see, and the plank that travels above them.
void ShowSpikes(Node& root) {
    PlaceObject(root, "background", {});
    float y = 70;
    for (const char* name : {"floor", "wall", "wood", "metal"}) {
        const std::string picture = std::string("art/objects/spikes_") + name;
        const bool isOfWall = picture.ends_with("floor") || picture.ends_with("wall");
        auto& strip =
            *PlaceObject(root, isOfWall ? "spikes_wall" : "spikes_" + std::string(name), {0, y}).Get<SpriteRenderer>();
        strip.SetPicture(Assets::Load<Sprite>(picture));
        strip.SetSize({13.4f * 6, strip.Size().y});
        if (isOfWall) strip.SetTint(Color::Hex(0x93ea5e));
        float x = 6.7f;
        for (const char* side : {"left", "middle", "right"}) {
            auto& stain =
                *Instantiate(Assets::Load<Template>("templates/spikes_decal")->Root(), &root).Get<SpriteRenderer>();
            stain.SetPicture(Assets::Load<Sprite>(picture + "_stain_" + side));
            stain.Owner().SetPosition({x, y, 0});
            x += 13.4f;
        }
        y -= 22;
    }
    PlaceObject(root, "dynamic_plank", {0, y});
}

// They are gone after a moment.
void ShowBonuses(Node& root) {
    using enum Trazzle::EnemyBonusType;
    PlaceObject(root, "background", {});
    PlaceObject(root, "coin", {-30, 40});
    float x = -15;
    for (const auto type : {Time, SoftCurrency, HardCurrency}) {
        Node& bonus = Instantiate(Assets::Load<Template>("templates/bonus")->Root(), &root);
        bonus.SetPosition({x += 15, 40});
        bonus.Get<Trazzle::BonusView>()->Initialize(type);
    }
}

const GalleryPage page("level_objects", "Crates, balls, planks and barrels", ShowLevelObjects);
const GalleryPage spikes("spikes", "Spikes of walls, wood and metal, and a plank that travels", ShowSpikes);
const GalleryPage bonuses("bonuses", "What enemies drop", ShowBonuses, 0.4);

}  // namespace
