#include <ranges>

#include "KitPlay.h"
#include "engine/animation/Tweens.h"
#include "engine/render/Landscape.h"
#include "uikit/FlowKitBuilder.h"
#include "uikit/builder/BuilderService.h"
#include "uikit/builder/scene/BuilderController.h"
#include "uikit/builder/scene/BuilderFreeLookCameraController.h"
#include "uikit/builder/scene/CameraShakesContainer.h"
#include "uikit/builder/scene/Props.h"

using namespace Engine;
using namespace Modules::UiKit;
using namespace Modules::UiKit::Builder;

namespace {

// The player looks around in a world where all is open and built.
class BuilderLookTest : public KitPlay {
protected:
    BuilderLookTest() {
        EXPECT_TRUE(WaitForState(FlowKit::State::Game));
        const BuilderData& data = BuilderData::Instance();
        const BuilderUnlockService& unlocks = BuilderService::Service()->UnlockService();
        for (const std::string& id : data.locationIds) unlocks.UnlockLocation(id);
        for (const ItemData& item : data.itemsUnlockOrder) unlocks.UnlockItem(item.id, item.variants[0].variantId);
        for (const std::string& type : data.TrophyTypes()) {
            BuilderService::Service()->TrophiesService().IncrementLevelTrophy(type);
            BuilderService::Service()->TrophiesService().EqualizeLevelTrophy(type);
        }
        FlowKit::FlowSequencer::Instance().SetState(FlowKit::State::BuilderFreeLook);
        Play(1);
    }

    static Camera& Eye() { return *BuilderController::Instance()->BuilderCamera(); }
    static Node& Rig() { return CameraShakesContainer::GetOrAddShakesContainer(Eye()).ShakesRoot(); }
    // In shares of the screen.
    static void Finger(TouchPhase phase, Vector2 place, int frames = 1) {
        Input::FeedTouch(
            0, phase,
            {place.x * static_cast<float>(Graphics::Width()), place.y * static_cast<float>(Graphics::Height())});
        Frames(frames);
    }
    static void Tap(const Node& target) {
        const Vector2 place = Eye().WorldToView(target.ToWorld({0, 1.2f, 0})).XY();
        Finger(TouchPhase::Began, place, 2);
        Finger(TouchPhase::Ended, place, 2);
    }
    static const Node& Find(const char* path) { return *BuilderController::Instance()->Owner().Find(path); }
};

}  // namespace

TEST_F(BuilderLookTest, TheWorldFollowsTheFingerAndSlidesOn) {
    const float width = BuilderData::Instance().scrollData.widthSensitivity;
    const Vector3 start = Rig().Position();
    Film("finished");
    Finger(TouchPhase::Began, {0.7f, 0.5f}, 2);
    for (int i = 1; i <= 10; ++i) Finger(TouchPhase::Moved, {0.7f - 0.03f * static_cast<float>(i), 0.5f});
    Frames(1);
    EXPECT_NEAR(Rig().Position().x - start.x, width * 0.3f, width * 0.02f);
    EXPECT_NEAR(Rig().Position().z, start.z, 1e-2f);
    const float held = Rig().Position().x;
    Finger(TouchPhase::Moved, {0.3f, 0.5f});
    Finger(TouchPhase::Ended, {0.3f, 0.5f}, 20);
    EXPECT_GT(Rig().Position().x, held + width * 0.11f) << "it slides on";
    // Whatever one does, the world stays in view.
    for (int i = 0; i < 12; ++i) {
        Finger(TouchPhase::Began, {0.5f, 0.9f}, 2);
        Finger(TouchPhase::Moved, {0.5f, 0.4f}, 2);
        Finger(TouchPhase::Ended, {0.5f, 0.4f}, 2);
    }
    const auto& zone = *BuilderController::Instance()->Get<BuilderScrollZone>();
    const Vector3 place = zone.Owner().ToLocal(Rig().Position());
    EXPECT_NEAR(place.z, zone.CenterOffset().y + zone.Size().y / 2, 1e-2f);
    Film("far_end");
}

TEST_F(BuilderLookTest, TheWheelAndTwoFingersBringItNearer) {
    const float height = Rig().Position().y;
    Input::FeedWheel(2);
    Frames(2);
    const float nearer = Rig().Position().y;
    EXPECT_LT(nearer, height - 1);
    Film("near");
    const auto place = [](float x) {
        return Vector2(x * static_cast<float>(Graphics::Width()), 0.6f * static_cast<float>(Graphics::Height()));
    };
    Input::FeedTouch(0, TouchPhase::Began, place(0.1f));
    Input::FeedTouch(1, TouchPhase::Began, place(0.9f));
    Frames(2);
    Input::FeedTouch(1, TouchPhase::Moved, place(0.6f));
    Frames(2);
    const float farther = Rig().Position().y;
    EXPECT_GT(farther, nearer + 1);
    for (int finger : {1, 0}) {
        Input::FeedTouch(finger, TouchPhase::Ended, place(0.6f));
        Frames(2);
    }
    Play(0.6);
    EXPECT_NEAR(Rig().Position().y, farther, 1e-2f) << "nothing was touched";
    const auto comeNearest = [] {
        Input::FeedWheel(20);
        Frames(2);
        return Rig().Position().y;
    };
    const float nearest = comeNearest();
    for (bool isActive : {false, true}) BuilderService::Service()->Events().SetCameraFreeLookActive(isActive);
    EXPECT_NEAR(comeNearest(), nearest, 1e-2f) << "also when he begins to look around anew";
    Rig().SetRotation({});
    EXPECT_NEAR(comeNearest(), nearest, 1e-2f) << "a level view has no ground to come nearer to";
}

TEST_F(BuilderLookTest, ATouchShowsAThingFromNearAndTheNextOneLeadsBack) {
    const Vector3 home = Rig().Position();
    int zooms = 0;
    BuilderEvents& events = BuilderService::Service()->Events();
    events.CameraZoomedIn.Add([&zooms] { ++zooms; });
    events.CameraZoomedOut.Add([&zooms] { zooms += 10; });
    for (const char* path : {"Stands/hunter/Place", "village/home", "village/bakery"}) {
        SCOPED_TRACE(path);
        zooms = 0;
        Tap(Find(path));
        EXPECT_EQ(zooms, 1);
        Play(0.6);
        EXPECT_LT(Distance(Rig().Position(), Find(path).Position()), 16);
        std::string name = path;
        std::ranges::replace(name, '/', '_');
        Film("near_" + name);
        Finger(TouchPhase::Began, {0.5f, 0.6f}, 2);
        Finger(TouchPhase::Ended, {0.2f, 0.6f}, 2);
        EXPECT_EQ(zooms, 11) << "any release leads back";
        Play(0.7);
        EXPECT_NEAR(Rig().Position().y, home.y, 1e-2f);
    }
    // Whoever drags does not want to look at what is there.
    const Vector2 place = Eye().WorldToView(Find("village/home").ToWorld({0, 1, 0})).XY();
    zooms = 0;
    Finger(TouchPhase::Began, place - Vector2(0.2f, 0), 2);
    Finger(TouchPhase::Moved, place, 2);
    Finger(TouchPhase::Ended, place, 2);
    EXPECT_EQ(zooms, 0);
}

TEST_F(BuilderLookTest, WhoeverLeavesFromNearBeginsAnew) {
    int zooms = 0;
    BuilderService::Service()->Events().CameraZoomedIn.Add([&zooms] { ++zooms; });
    for (int visit = 1; visit <= 2; ++visit) {
        Tap(Find("village/home"));
        EXPECT_EQ(zooms, visit);
        Play(0.6);
        BuilderService::Service()->HideBuilder();
        for (const char* state : {FlowKit::State::Main, FlowKit::State::BuilderFreeLook}) {
            FlowKit::FlowSequencer::Instance().SetState(state);
            Play(1);
        }
    }
}

TEST_F(BuilderLookTest, LightRunsAlongTheBulbs) {
    auto& bulbs =
        *BuilderController::Instance()->FindLocationController("village")->Owner().GetBelow<LightBulbsController>();
    std::vector<const Node*> halos;
    for (const Node* halo : bulbs.Owner().Children()) halos.push_back(halo);
    std::ranges::sort(halos, {}, [](const Node* halo) { return halo->LocalPosition().x; });
    for (size_t i = 4; i < halos.size(); ++i)
        EXPECT_NEAR(halos[i]->LocalScale().x, halos[i - 4]->LocalScale().x, 1e-3f) << "every fourth one is alike";
    const auto scale = [](const Node* halo) { return halo->LocalScale().x; };
    const auto [least, most] = std::ranges::minmax(halos | std::views::take(4) | std::views::transform(scale));
    EXPECT_GT(most - least, 0.1f);
}

TEST_F(BuilderLookTest, TheCannonTellsOfItsShot) {
    Clock::SetTimeScale(0);  // the game behind it rests
    auto& cannon = *BuilderController::Instance()->Owner().GetBelow<Cannon>();
    int shots = 0;
    cannon.Animation()->PlayShotAnimations([&shots] { ++shots; });
    Play(0.3);
    const Node& power = *cannon.RotatePitchRoot()->Find("Muzzle/Power");
    EXPECT_TRUE(power.IsActive());
    Play(0.7);
    EXPECT_FALSE(power.IsActive());
    EXPECT_EQ(shots, 1);
}

TEST_F(BuilderLookTest, NoTwoCheerAlikeOneAfterTheOther) {
    std::vector<std::string> cheers;
    auto* group = BuilderController::Instance()->QueryItem("home")->itemGroup;
    const std::vector<BuilderCharacterAnimations*> people = group->Owner().GetAllBelow<BuilderCharacterAnimations>();
    ASSERT_GE(people.size(), 2u);
    Play(3);
    BuilderService::Service()->Events().PreviewItemVariant({"home", "windmill"});
    Frames(1);
    for (BuilderCharacterAnimations* person : people) cheers.emplace_back(person->Get<Animator>()->State());
    EXPECT_NE(cheers[0], "Idle");
    for (size_t i = 1; i < cheers.size(); ++i) EXPECT_NE(cheers[i], cheers[i - 1]);
    // Those at other buildings have seen nothing.
    auto* other = BuilderController::Instance()->QueryItem("keep")->itemGroup;
    EXPECT_EQ(other->Owner().GetBelow<BuilderCharacterAnimations>()->Get<Animator>()->State(), "Idle");
}

TEST_F(BuilderLookTest, TheBalloonDriftsWithoutEnd) {
    Clock::SetTimeScale(0);
    const Node& balloon = BuilderController::Instance()->Owner().GetBelow<HotAirBalloon>()->Owner();
    float low = 100, high = -100;
    for (int i = 0; i < 240; ++i) {
        Play(0.25);
        low = std::min(low, balloon.LocalPosition().y);
        high = std::max(high, balloon.LocalPosition().y);
    }
    EXPECT_GT(high - low, 1);
    EXPECT_LT(high - low, 6.3f);
}
