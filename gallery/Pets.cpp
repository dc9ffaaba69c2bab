/*
 * Shows each pet in four skins, every skin with an animation of its own. A pet gets its data and
 * skin first, is then initialized, and only after that does the page set a looping animation on
 * its state.
 */
#include "Gallery.h"
#include "engine/animation/skeleton/SkeletonAnimation.h"

using namespace Engine;

namespace {

constexpr const char* pets[] = {"party_cat", "small_dragon", "parrot_pirate", "sphere_dron", "pixel_chicken"};

SkeletonAnimation& AddPet(Node& root, const char* name, const char* skin, Vector2 place) {
    Node& node = Node::Create(name, &root);
    node.SetLocalPosition(place);
    node.SetLocalScale({0.8f, 0.8f, 1});
    auto& pet = node.Add<SkeletonAnimation>();
    pet.SetData(Assets::Load<SkeletonData>(std::string("skeletons/pet_") + name));
    pet.SetInitialSkin(skin);
    // The skin has to be chosen before this call, which builds the skeleton with it.
    pet.Initialize(true);
    return pet;
}

const GalleryPage page(
    "pets", "Pets in the colours of the teams: hovering, cheering, dancing, marvelling",
    [](Node& root) {
        const std::pair<const char*, const char*> columns[] = {
            {"base", "idle"}, {"Red", "cheer"}, {"Blue", "dance"}, {"Green", "marvel"}};
        Vector2 place(-42, 62);
        for (const char* pet : pets) {
            for (const auto& [skin, animation] : columns) {
                AddPet(root, pet, skin, place).State()->SetAnimation(0, animation, true);
                place.x += 28;
            }
            // Back to the first column and one row down. Columns stand at -42, -14, 14 and 42,
            // rows from 62 down to -82.
            place = {-42, place.y - 36};
        }
    },
    0.6);

}  // namespace
