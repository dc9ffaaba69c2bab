#include <gmock/gmock.h>

#include "EngineTest.h"
#include "engine/animation/skeleton/BoneFollower.h"
#include "engine/animation/skeleton/SkeletonAnimation.h"
#include "engine/storage/ContentReader.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/SkeletonGraphic.h"

using namespace Engine;
using testing::ElementsAre;

namespace {

// An arm of two bones that can be raised, and a face.
constexpr const char* armJson = R"({
    "bones": [{"name": "root"}, {"name": "arm", "parent": "root", "y": 10}, {"name": "hand", "parent": "arm", "x": 5}],
    "slots": [{"name": "hand", "bone": "hand", "attachment": "glove"}, {"name": "face", "bone": "root", "attachment": "calm"}],
    "skins": {
        "base": {"face": {"calm": {}, "glad": {}}},
        "red": {"hand": {"glove": {"rotation": 1}}},
        "blue": {"hand": {"glove": {"rotation": 2}, "ring": {"rotation": 3}}}
    },
    "animations": {
        "raise": {"duration": 1, "bones": {"arm": {"rotation": [[0, 0, 90], [1, 90, 90]]}},
                  "events": [[0, "start"], [0.5, "half"]]},
        "still": {"duration": 0.5, "bones": {"arm": {"rotation": [[0, 0]]}}},
        "grow": {"duration": 1, "bones": {"hand": {"scaleX": [[0, 2]]}}},
        "smile": {"duration": 1, "slots": {"face": {"attachments": [[0, "glad"]]}}},
        "fade": {"duration": 1, "slots": {"face": {"colors": [[0, "#ffffff"], [1, "#000000"]]}}}
    }
})";

class SkeletonTest : public EngineTest {
protected:
    SkeletonTest() {
        auto made = std::make_unique<SkeletonData>();
        EXPECT_TRUE(ContentReader::Read("arm", armJson, *made));
        data = static_cast<SkeletonData*>(&Assets::Add("arm", std::move(made)));
        pose = std::make_unique<Skeleton>(*data);
        state = std::make_unique<AnimationState>(*pose);
        state->OnEvent.Add([this](TrackEntry&, const SkeletonEvent& event) { told.push_back(event.name); });
        state->OnComplete.Add([this](TrackEntry& entry) { told.push_back(entry.Name() + " completes"); });
        state->OnEnd.Add([this](TrackEntry& entry) { told.push_back(entry.Name() + " ends"); });
    }
    std::vector<std::string> Told() { return std::exchange(told, {}); }
    float ArmAngle() { return pose->FindBone("arm")->Rotation(); }
    SkeletonAnimation& AddFigure() {
        auto& figure = Node::Create("figure").Add<SkeletonAnimation>();
        figure.SetData(data);
        figure.Initialize(true);
        return figure;
    }

    SkeletonData* data;
    std::unique_ptr<Skeleton> pose;
    std::unique_ptr<AnimationState> state;
    std::vector<std::string> told;
};

}  // namespace

TEST_F(SkeletonTest, TellsEventsAndCyclesInOrder) {
    state->SetAnimation(0, "raise", false);
    state->Update(0);
    EXPECT_THAT(Told(), ElementsAre("start"));
    state->Update(0.6f);
    EXPECT_THAT(Told(), ElementsAre("half"));
    state->Update(1);
    EXPECT_THAT(Told(), ElementsAre("raise completes"));
    EXPECT_FLOAT_EQ(ArmAngle(), 90);
    state->Update(5);
    EXPECT_THAT(Told(), ElementsAre()) << "it stays at its end";

    state->SetAnimation(0, "raise", true);
    Told();
    state->Update(2.2f);
    EXPECT_THAT(Told(), ElementsAre("start", "half", "raise completes", "start", "half", "raise completes", "start"));
}

TEST_F(SkeletonTest, QueuedAnimationsFollowOnTime) {
    struct Case {
        const char* first;
        bool isLoop;
        float delay;
        float startsAt;
    };
    for (const Case& c :
         {Case{"raise", false, 0, 1}, Case{"raise", true, 0, 1}, Case{"raise", false, 0.3f, 0.3f},
          Case{"raise", false, 2.5f, 2.5f}, Case{"missing", false, 0, 0}, Case{"missing", true, 0, 0}}) {
        state->ClearTracks();
        state->SetAnimation(0, c.first, c.isLoop);
        TrackEntry& next = state->AddAnimation(0, "still", true, c.delay);
        while (state->Current(0) != &next) state->Update(1 / 64.0f);
        // What was late at the change is made up for.
        EXPECT_NEAR(next.TrackTime(), 1 / 64.0f, 1 / 64.0f) << c.first << c.delay;
        state->Update(1);
        EXPECT_EQ(state->Current(0), &next);
    }
    state->ClearTracks();
    state->SetAnimation(0, "raise", false);
    state->Update(0.75f);
    state->AddAnimation(0, "still", false);
    Told();
    state->Update(0.5f);
    state->Update(0.25f);
    EXPECT_THAT(Told(), ElementsAre("raise completes", "raise ends", "still completes"));
    EXPECT_FLOAT_EQ(state->Current(0)->TrackTime(), 0.5f);

    state->ClearTracks();
    state->AddAnimation(0, "still", false, 0.5f);
    state->Update(0.4f);
    EXPECT_EQ(state->Current(0), nullptr) << "an empty track waits for the delay";
    state->Update(0.2f);
    state->Update(0);
    EXPECT_NE(state->Current(0), nullptr);
}

TEST_F(SkeletonTest, EveryEntryEndsOnceAndHandlersMayGoOn) {
    TrackEntry& first = state->SetAnimation(0, "raise", false);
    first.OnComplete.Add([&](TrackEntry&) { state->SetAnimation(0, "still", true); });
    int ends = 0;
    first.OnEnd.Add([&](TrackEntry&) { ++ends; });
    state->Update(1);
    EXPECT_THAT(Told(), ElementsAre("start", "half", "raise completes", "raise ends"));
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(state->Current(0)->Name(), "still");
    state->AddAnimation(0, "grow", true);
    state->ClearTracks();
    EXPECT_THAT(Told(), ElementsAre("still ends", "grow ends"));
}

TEST_F(SkeletonTest, MissingAnimationStillCompletes) {
    state->SetAnimation(0, "missing", false);
    state->SetAnimation(0, "missing", false);
    EXPECT_EQ(Log::Count(LogType::Warning), 1);
    Told();
    state->Update(0.1f);
    EXPECT_THAT(Told(), ElementsAre("missing completes"));
}

TEST_F(SkeletonTest, ClearingKeepsThePoseAndAnEmptyTrackAppliesAtOnce) {
    state->SetAnimation(0, "raise", false).SetTrackTime(0.5f);
    state->Update(0);
    EXPECT_FLOAT_EQ(ArmAngle(), 45);
    state->ClearTracks();
    state->Update(1);
    EXPECT_FLOAT_EQ(ArmAngle(), 45);
    state->SetAnimation(0, "still", true);
    state->Update(0);
    EXPECT_FLOAT_EQ(ArmAngle(), 0);
}

TEST_F(SkeletonTest, AnimationsMixOnTheirTrackAndLetGoWhatTheyMoved) {
    state->SetAnimation(0, "raise", false).SetTrackTime(1);
    state->Update(0);
    state->SetAnimation(0, "grow", true);
    state->Update(data->MixDuration() / 2);
    EXPECT_NEAR(ArmAngle(), 45, 1e-3);
    EXPECT_NEAR(pose->FindBone("hand")->Scale().x, 1.5f, 1e-3);
    state->Update(1);
    EXPECT_FLOAT_EQ(ArmAngle(), 0);
    EXPECT_FLOAT_EQ(pose->FindBone("hand")->Scale().x, 2);

    // What code writes stays where no animation moves the bone.
    pose->FindBone("arm")->SetRotation(30);
    state->Update(0.1f);
    EXPECT_FLOAT_EQ(ArmAngle(), 30);

    // A higher track wins, and gives back to the lower one.
    state->SetAnimation(0, "still", true);
    state->SetAnimation(1, "raise", false).SetTrackTime(1);
    state->Update(1);
    EXPECT_FLOAT_EQ(ArmAngle(), 90);
    state->ClearTrack(1);
    state->Update(0);
    EXPECT_FLOAT_EQ(ArmAngle(), 0);
}

TEST_F(SkeletonTest, AFrozenEntryIsScrubbed) {
    TrackEntry& entry = state->SetAnimation(0, "raise", true);
    entry.SetTimeScale(0);
    for (float time : {0.25f, 1.0f, 0.5f}) {
        entry.SetTrackTime(time);
        state->Update(0.3f);
        EXPECT_FLOAT_EQ(ArmAngle(), 90 * time) << "the end of the cycle is not its beginning";
    }
    EXPECT_EQ(entry.TrackTime(), 0.5f);
}

TEST_F(SkeletonTest, ALaterAnimationEndHoldsTheNextOneBack) {
    TrackEntry& entry = state->SetAnimation(0, "raise", false);
    entry.OnComplete.Add([&](TrackEntry&) {
        if (entry.AnimationEnd() > 1) return;
        state->AddAnimation(0, "still", true);
        entry.SetAnimationEnd(2);
    });
    state->Update(1);
    state->Update(0.5f);
    EXPECT_EQ(state->Current(0), &entry);
    state->Update(0.5f);
    state->Update(0);
    EXPECT_EQ(state->Current(0)->Name(), "still");
}

TEST_F(SkeletonTest, SkinsCombineAndSlotsKeepTheirNames) {
    Slot& hand = *pose->FindSlot("hand");
    EXPECT_EQ(hand.Attachment(), nullptr) << "no skin yet";
    EXPECT_NE(pose->FindSlot("face")->Attachment(), nullptr) << "from the base skin";
    auto both = std::make_shared<SkeletonSkin>("both");
    both->Add(*data->FindSkin("blue"));
    both->Add(*data->FindSkin("red"));
    pose->SetSkin(both);
    EXPECT_EQ(hand.Attachment()->rotation, 1) << "the later one wins";
    EXPECT_TRUE(pose->HasAttachment("hand", "ring"));
    EXPECT_FALSE(pose->HasAttachment("hand", "calm"));
    EXPECT_FALSE(pose->SetSkin("green"));

    hand.SetAttachment("ring");
    pose->SetSkin("red");
    EXPECT_EQ(hand.Attachment(), nullptr);
    pose->SetSkin(both);
    EXPECT_EQ(hand.Attachment()->rotation, 3);
    hand.SetAttachment("");
    pose->SetSkin("blue");
    EXPECT_EQ(hand.Attachment(), nullptr) << "what code has cleared stays so";
}

TEST_F(SkeletonTest, SlotsFollowTheirKeysAndGoBack) {
    Slot& face = *pose->FindSlot("face");
    state->SetAnimation(1, "smile", true);
    state->SetAnimation(2, "fade", false).SetTrackTime(0.5f);
    state->Update(0);
    EXPECT_EQ(face.AttachmentName(), "glad");
    EXPECT_FLOAT_EQ(face.Tint().r, 0.5f);
    state->SetAnimation(1, "still", true);
    state->SetAnimation(2, "still", true);
    state->Update(1);
    EXPECT_EQ(face.AttachmentName(), "calm");
    EXPECT_FLOAT_EQ(face.Tint().r, 1);
}

TEST_F(SkeletonTest, InitializeStartsAnew) {
    SkeletonAnimation& figure = AddFigure();
    int rebuilt = 0, completed = 0;
    figure.OnRebuilt.Add([&] { ++rebuilt; });
    figure.State()->SetAnimation(0, "raise", true);
    figure.State()->OnComplete.Add([&](TrackEntry&) {
        ++completed;
        figure.Initialize(true);  // from inside a handler of what it replaces
    });
    const Ref<Bone> arm = figure.Pose()->FindBone("arm");
    Play(1.1);
    EXPECT_EQ(completed, 1);
    EXPECT_EQ(rebuilt, 1);
    EXPECT_EQ(figure.State()->Current(0), nullptr);
    EXPECT_FALSE(arm);
    figure.Initialize(false);
    EXPECT_EQ(rebuilt, 1);
    Play(2);
    EXPECT_EQ(completed, 1);
}

TEST_F(SkeletonTest, FollowersRideOnBonesWhicheverWayTheSkeletonFaces) {
    SkeletonAnimation& figure = AddFigure();
    figure.Pose()->FindBone("arm")->SetRotation(30);
    struct Case {
        Vector3 euler;
        Vector3 scale;
        Vector2 ahead;  // where the hand points
    };
    const float cos = std::cos(30 * DegreesToRadians), sin = 0.5f;
    for (const Case& c : {Case{{}, {1, 1, 1}, {cos, sin}}, Case{{0, 180, 0}, {1, 1, 1}, {-cos, sin}},
                          Case{{}, {-1, 1, 1}, {-cos, sin}}, Case{{0, 0, 90}, {2, 2, 1}, {-sin, cos}}}) {
        figure.Owner().SetLocalPosition({3, 4});
        figure.Owner().SetLocalEuler(c.euler);
        figure.Owner().SetLocalScale(c.scale);
        for (Node* parent : {static_cast<Node*>(nullptr), &figure.Owner()}) {
            Node& node = Node::Create("follower", parent);
            auto& follower = node.Add<BoneFollower>();
            EXPECT_FALSE(follower.Follow(&figure, "leg"));
            EXPECT_TRUE(follower.Follow(&figure, "hand"));
            EXPECT_LT(Distance(node.Position(), figure.BonePosition("hand")), 1e-3f);
            EXPECT_LT(Distance(node.World().right.XY().Normalized(), c.ahead), 1e-3f);
            node.DestroyNow();
        }
    }
    EXPECT_EQ(figure.BonePosition("leg"), Vector3(3, 4)) << "a missing bone is the skeleton's origin";
}

TEST_F(SkeletonTest, IsNeverDrawnInAPoseThatNobodyWants) {
    SkeletonAnimation& figure = AddFigure();
    const auto drawnAngle = [&figure] {
        figure.Bounds();  // of what is drawn
        return figure.Pose()->FindBone("arm")->Rotation();
    };
    EXPECT_FLOAT_EQ(drawnAngle(), 0);
    figure.State()->SetAnimation(0, "raise", false).SetTrackTime(1);
    EXPECT_FLOAT_EQ(drawnAngle(), 90);
    figure.Pose()->SetToSetupPose();
    EXPECT_FLOAT_EQ(drawnAngle(), 90);
    figure.State()->ClearTracks();
    figure.Pose()->SetToSetupPose();
    EXPECT_FLOAT_EQ(drawnAngle(), 0);
}

TEST_F(SkeletonTest, IsDrawnInPartsThatHideNothing) {
    Skeleton shooter(*Assets::Load<SkeletonData>("skeletons/shooter"));
    shooter.SetSkin("Archer_Red");
    SkeletonMesh whole, parts;
    whole.Build(shooter, Matrix(), Color());
    const std::vector<size_t> cuts = {static_cast<size_t>(shooter.Data().FindSlot("body")),
                                      static_cast<size_t>(shooter.Data().FindSlot("arm_front_line"))};
    parts.Build(shooter, Matrix(), Color(), cuts);
    ASSERT_EQ(whole.Runs().size(), 1u) << "one texture, one call";
    ASSERT_EQ(parts.Runs().size(), 3u);
    size_t vertices = 0;
    for (size_t i = 0; i < 3; ++i) {
        EXPECT_EQ(parts.Runs()[i].part, i);
        vertices += parts.Runs()[i].vertices.size();
    }
    EXPECT_EQ(vertices, whole.Runs()[0].vertices.size());
    EXPECT_NEAR(whole.Bounds().height, 33, 2) << "as tall as a figure is, with the feather";
}

TEST_F(SkeletonTest, LivesInACanvasWhileTheGameStandsStill) {
    Node& canvas = Node::Create("canvas");
    canvas.Add<RectTransform>();
    canvas.Add<Canvas>();
    Node& node = Node::Create("figure", &canvas);
    node.Add<RectTransform>().SetAnchoredPosition({100, 200});
    auto& figure = node.Add<SkeletonGraphic>();
    figure.SetData(data);
    figure.Initialize(true);
    figure.State()->SetAnimation(0, "raise", false);
    Clock::SetTimeScale(0);
    Play(1.1);
    EXPECT_FLOAT_EQ(figure.Pose()->FindBone("arm")->Rotation(), 90);
    const Vector3 place = canvas.ToLocal(figure.BonePosition("arm"));
    EXPECT_NEAR(place.x, 100, 0.01);
    EXPECT_NEAR(place.y, 300, 0.01) << "ten units of the skeleton are a hundred of the canvas";
}
