/*
 * Shows the rewards of a bonus level in seven rows of three. Each row names an object template,
 * the picture it wears and the ice that fits it. The first column plays one flight animation and
 * the other two play another, with ice laid over the third.
 */
#include "Gallery.h"
#include "engine/animation/skeleton/SkeletonAnimation.h"
#include "engine/physics/Rigidbody.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Template.h"

using namespace Engine;

namespace {

void Show(Node& root, const std::string& reward, const char* look, const char* animation, Vector2 place) {
    Node& node = Instantiate(Assets::Load<Template>("objects/bonus_" + reward)->Root(), &root);
    node.SetLocalPosition(place);
    // Kinematic, so that the reward keeps its place in the grid and does not fall.
    node.Get<Rigidbody>()->SetType(BodyType::Kinematic);
    // The picture replaces the template's own, so one object can serve two looks: "bag" appears as
    // a bag and as a hammer.
    node.Get<SpriteRenderer>()->SetPicture(Assets::Load<Sprite>(look));
    node.GetBelow<SkeletonAnimation>()->State()->SetAnimation(0, animation, true);
}

void Freeze(Node& root, const char* ice, Vector2 place) {
    auto& renderer = Node::Create("Ice", &root).Add<SpriteRenderer>();
    renderer.Owner().SetLocalPosition(place);
    renderer.SetPicture(Assets::Load<Sprite>(ice));
    // Drawn in a named sorting layer, as the ice has to be placed among the level's objects and is
    // not part of the reward's node.
    renderer.SetSortingLayer(Layers::FindSorting("LevelObject"));
}

// Some enjoy their flight, some do not, and then they stand still.
const GalleryPage rewards("rewards", "What a bonus level throws", [](Node& root) {
    constexpr struct {
        const char* reward;
        const char* look;
        const char* ice;
    } rows[] = {
        {"coin", "art/bonus/coin", "art/bonus/ice_small"},     {"bag", "art/bonus/bag", "art/bonus/ice_medium"},
        {"bag", "art/bonus/hammer", "art/bonus/ice_medium"},   {"gem", "art/bonus/gem", "art/bonus/ice_pinata"},
        {"gem", "art/bonus/dice", "art/bonus/ice_dice"},       {"chest", "art/bonus/chest", "art/bonus/ice_big"},
        {"pinata", "art/bonus/pinata", "art/bonus/ice_pinata"}};
    float y = 78;
    for (const auto& row : rows) {
        Show(root, row.reward, row.look, "bonus_gems_airborne_fun", {-36, y});
        Show(root, row.reward, row.look, "bonus_gems_airborne_panic", {0, y});
        Show(root, row.reward, row.look, "bonus_gems_airborne_panic", {36, y});
        Freeze(root, row.ice, {36, y});
        // Seven rows go from 78 down to -84.
        y -= 27;
    }
});

}  // namespace
