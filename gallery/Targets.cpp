/*
 * Builds two gallery pages from the templates of the game's targets. Copies are placed under the
 * page's root, and the skeleton figure found below each copy gets its skin and animation. Some are
 * left standing, some are turned into ragdolls and thrown, and two speech bubbles are added. The
 * second page shows the birds in rows.
 */
#include "Gallery.h"
#include "engine/animation/skeleton/Ragdoll.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Rigidbody.h"
#include "engine/scene/Template.h"
#include "levels/targets/SpeechBubble.h"

using namespace Engine;
using namespace Trazzle;

namespace {

// Gives null when there is no template at the path. The callers here use the result directly, so
// their names must match templates that exist.
Node* AddCopy(Node& root, const std::string& path, Vector2 place) {
    const auto* source = Assets::Load<Template>(path);
    if (!source) return nullptr;
    Node& node = Instantiate(source->Root(), &root);
    node.SetLocalPosition(place);
    return &node;
}

// As a level has them, without its play.
SkeletonAnimation& AddTarget(Node& root, const char* name, const char* skin, Vector2 place) {
    auto& figure = *AddCopy(root, std::string("targets/") + name, place)->GetBelow<SkeletonAnimation>();
    figure.Pose()->SetSkin(skin);
    // Follows the change of skin, so that the pose starts from the setup pose with the new skin
    // on.
    figure.Pose()->SetToSetupPose();
    figure.State()->SetAnimation(0, "idle", true);
    return figure;
}

void Drop(SkeletonAnimation& figure, Vector2 speed) {
    const auto worn = figure.Pose()->Skin();
    // The ragdoll is applied while the figure wears "boxes", and its real skin comes back right
    // after. Gravity is set before Apply as well.
    figure.Pose()->SetSkin("boxes");
    auto& ragdoll = *figure.Get<Ragdoll>();
    ragdoll.SetGravityScale(10);
    ragdoll.Apply();
    figure.Pose()->SetSkin(worn);
    figure.State()->ClearTracks();
    figure.State()->SetAnimation(1, "death_dizzy", true);
    // Every body gets the same speed, so the figure sets off as a whole and isn't pulled along by
    // one part.
    for (const auto& body : ragdoll.Bodies()) body->SetVelocity(speed);
    // The target's own collider sits on the node above the figure. It is switched off so that it
    // no longer stands in the way once the ragdoll's bodies have taken over.
    figure.Owner().Parent()->Get<Collider>()->SetEnabled(false);
}

template <class Look>
void AddBubble(Node& root, Vector2 place) {
    auto& bubble = *AddCopy(root, "targets/speech_bubble", place)->Get<SpeechBubble>();
    // The bubble is initialized before it gets the handler that decides its look.
    bubble.Initialize();
    bubble.SetRuntimeHandler<Look>()->Show();
}

const GalleryPage targets(
    "targets", "Enemies and hostages: builds, colours, outline, bubbles, and how they fall",
    [](Node& root) {
        Node& floor = Node::Create("floor", &root);
        floor.Add<EdgeCollider>().SetPoints({{-60, -60}, {60, -60}});
        AddTarget(root, "enemy_thin", "Red", {-40, 30});
        AddTarget(root, "enemy_fat", "Green", {-14, 30});
        AddTarget(root, "enemy_thin", "Blue", {14, 30}).SetSharedMaterial(Assets::Load<Material>("materials/outline"));
        AddTarget(root, "hostage", "Default", {40, 30});
        AddBubble<SpeechBubbleHelpHandler>(root, {40, 30});
        // Halfway between the first two enemies, at -40 and -14.
        AddBubble<SpeechBubbleLoserHandler>(root, {-27, 61});
        Drop(AddTarget(root, "enemy_thin", "Red", {-30, -60}), {-10, 60});
        Drop(AddTarget(root, "enemy_fat", "Blue", {0, -60}), {40, 20});
        Drop(AddTarget(root, "hostage", "Default", {30, -60}), {-30, 40});
    },
    1.5);

// Every build and plumage, in flight, and one that has been hit.
const GalleryPage birds(
    "birds", "Enemies who take themselves for birds",
    [](Node& root) {
        const char* names[] = {"bird_thin", "canary_thin", "sparrow_thin", "raven_thin",
                               "bird_fat",  "canary_fat",  "raven_fat"};
        Vector2 place(-45, 40);
        for (const char* name : names) {
            auto& figure = *AddCopy(root, std::string("targets/") + name, place)->GetBelow<SkeletonAnimation>();
            // Goes on track 1, so whatever the template plays on track 0 is not replaced.
            figure.State()->SetAnimation(1, "pain", true);
            // The places run -45, 0, 45 and then start again 50 lower, so the seven birds fill
            // rows of three, three and one.
            place = place.x > 30 ? Vector2(-45, place.y - 50) : place + Vector2(45, 0);
        }
    },
    0.75);

}  // namespace
