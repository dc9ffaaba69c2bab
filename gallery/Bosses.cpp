#include "Gallery.h"
#include "engine/animation/skeleton/Ragdoll.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Template.h"

using namespace Engine;

namespace {

struct Moment {
    const char* skin;
    int track;
    const char* animation;
    float time;
};

constexpr Moment moments[] = {
    {"Baron", 4, "greet_behold", 0.8f}, {"Captain", 1, "mock_long_nose", 0.8f}, {"Professor", 1, "mock_laugh", 0.6f},
    {"Baron", 4, "come", 0.3f},         {"Captain", 4, "come_end", 0.2f},       {"Professor", 4, "leave", 0.2f},
    {"Cook", 4, "angry", 0.9f},         {"Captain", 1, "shot_fire", 0.3f},      {"Professor", 1, "shot_ears", 0.4f},
    {"Baron", 1, "rocket_lost", 0.5f},  {"Captain", 0, "defeat", 1.2f},         {"Cook", 1, "idle_scrub", 1.0f},
};

void Show(SkeletonAnimation& figure, const Moment& moment) {
    figure.Pose()->SetSkin(moment.skin);
    figure.Pose()->SetToSetupPose();
    auto& entry = figure.State()->SetAnimation(moment.track, moment.animation, false);
    entry.SetTrackTime(moment.time);
    entry.SetTimeScale(0);
}

// What he does in a level, each frozen in its middle.
const GalleryPage bosses(
    "bosses", "The boss of the drawing mode and his moods",
    [](Node& root) {
        const auto* source = Assets::Load<Template>("targets/boss");
        Vector2 place(-41, 72);
        for (const Moment& moment : moments) {
            Node& boss = Instantiate(source->Root(), &root);
            boss.SetLocalPosition(place);
            boss.Find("HealthBar")->SetActive(false);
            Show(*boss.GetBelow<SkeletonAnimation>(), moment);
            place = place.x > 30 ? Vector2(-41, place.y - 53) : place + Vector2(41, 0);
        }
    },
    0.5);

// The one of the aiming modes, and how he comes down.
const GalleryPage magician(
    "magician", "The boss of the aiming modes",
    [](Node& root) {
        Node& floor = Node::Create("floor", &root);
        floor.Add<EdgeCollider>().SetPoints({{-60, -80}, {60, -80}});
        const auto* source = Assets::Load<Template>("targets/magician");
        const Moment poses[] = {{"Conjurer", 4, "greet", 0.5f},
                                {"Sorcerer", 4, "idle_impatient", 0.6f},
                                {"Conjurer", 4, "angry", 0.6f},
                                {"Sorcerer", 1, "death_tongue", 0}};
        Vector2 place(-30, 20);
        for (const Moment& moment : poses) {
            Node& boss = Instantiate(source->Root(), &root);
            boss.SetLocalPosition(place);
            boss.Find("Circle")->SetActive(true);
            Show(*boss.GetBelow<SkeletonAnimation>(), moment);
            place = place.x > 0 ? Vector2(-30, place.y - 95) : place + Vector2(60, 0);
        }
        auto& fallen = *root.Child(root.ChildCount() - 1).GetBelow<SkeletonAnimation>();
        const auto worn = fallen.Pose()->Skin();
        fallen.Pose()->SetSkin("boxes");
        fallen.Get<Ragdoll>()->SetGravityScale(10);
        fallen.Get<Ragdoll>()->Apply();
        fallen.Pose()->SetSkin(worn);
    },
    1.2);

}  // namespace
