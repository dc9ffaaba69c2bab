/*
 * Drives tweens and sequences through simulated frames and checks what they write and which
 * callbacks they fire. Tests start tweens through the fixture, let time pass with Frames, Tenths
 * or Play, and then read two shared records: the values written and a string of letters left by
 * callbacks. Since time moves only through those calls, expected values can be worked out from
 * duration, delay and easing. Tests of keys end tweens through the address of an owner, node or
 * body instead of a handle. The closing test checks the easing functions alone, without the
 * fixture.
 */
#include <gmock/gmock.h>

#include "EngineTest.h"
#include "engine/animation/Tweens.h"
#include "engine/physics/Rigidbody.h"
#include "engine/render/SpriteMask.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/UiImage.h"

using namespace Engine;
using testing::ElementsAre;
using testing::FloatNear;

namespace {

class TweenTest : public EngineTest {
protected:
    // Leaves the easing at its default, so tests that read values midway set Ease::Linear or
    // compare with the default easing itself.
    Tween Run(float to = 1, float seconds = 1) {
        return Tweens::Value(0.0f, to, seconds, [this](float v) { written.push_back(v); });
    }
    // Frames of a tenth of a second: exact enough to read off values.
    static void Tenths(int count) { Frames(count, 0.1); }

    // Setters append here and the list is not emptied between loop cases, so a test that counts
    // writes clears it first, while the others look at the last entry.
    std::vector<float> written;
    std::string calls;
    // Each firing appends one letter, so a single string comparison checks which callbacks ran,
    // how often and in what order.
    Action<> Note(char name) {
        return Action<>([this, name] { calls += name; });
    }
    Node& node = Node::Create("node");
    // Its address serves as a key for Id and Target, which lets a test end several tweens without
    // keeping their handles.
    struct Owner : Tracked {
    } owner;
};

}  // namespace

TEST_F(TweenTest, WritesNothingBeforeItsDelayNorWithoutTime) {
    Run().Delay(0.25f).Ease(Ease::Linear).OnStart(Note('s'));
    Tenths(2);
    EXPECT_EQ(calls, "");
    EXPECT_THAT(written, ElementsAre());
    // Three frames make 0.3 seconds; less the delay of 0.25 that leaves 0.05 of a one second run,
    // so the one value written is 0.05.
    Tenths(1);
    EXPECT_EQ(calls, "s");
    EXPECT_THAT(written, ElementsAre(FloatNear(0.05f, 1e-4f)));
    // With time standing still the running tween must not even repeat its last value, so the
    // number of writes stays at one.
    Clock::SetTimeScale(0);
    Tenths(5);
    EXPECT_EQ(written.size(), 1u);
}

TEST_F(TweenTest, WithoutDurationWritesItsEndAfterTheDelayAndCompletes) {
    // The delay of 0.15 ends within the second frame. The end value 5 is written there once, and
    // the two frames after it add nothing.
    Run(5, 0).Delay(0.15f).OnComplete(Note('c'));
    Tenths(1);
    EXPECT_THAT(written, ElementsAre());
    Tenths(3);
    EXPECT_THAT(written, ElementsAre(5));
    EXPECT_EQ(calls, "c");
}

TEST_F(TweenTest, ReadsItsStartValueWhenItStarts) {
    Tweens::MoveLocal(node, {10, 0}, 1).Delay(0.1f).Ease(Ease::Linear);
    // Moved after the tween was made but before its delay is over. The start is therefore 4, and
    // halfway, at 0.6 seconds, x is 4 + (10 - 4) * 0.5 = 7.
    node.SetLocalPosition({4, 0});
    Tenths(6);
    EXPECT_NEAR(node.LocalPosition().x, 7, 1e-3f);
    Tenths(5);
    EXPECT_EQ(node.LocalPosition(), Vector3(10, 0));
}

TEST_F(TweenTest, SpreadsACurveOverItsDurationUnclamped) {
    // The keys span two seconds but the tween lasts one, so half the tween reads the curve at time
    // 1. The value 1.5 there gives 15, beyond the end value of 10, and must not be cut off.
    const Curve curve({{0, 0, 0, 0}, {1, 1.5f, 0, 0}, {2, 1, 0, 0}});
    Run(10, 1).Ease(curve);
    Tenths(5);
    EXPECT_NEAR(written.back(), 15, 1e-3f);
    Tenths(5);
    EXPECT_EQ(written.back(), 10);

    Run(10, 1).Ease(Curve::Constant(3));  // one key: the default easing
    Tenths(5);
    EXPECT_NEAR(written.back(), 10 * Eased(DefaultEase, 0.5f), 1e-3f);
}

TEST_F(TweenTest, RepeatsInEveryWay) {
    struct Case {
        int loops;
        LoopType type;
        float afterHalf, afterOneAndAHalf, end;
        const char* calls;
    };
    // With a linear run to 10 in one second, the checks fall at 0.5, 1.5 and 2.5 seconds. At 1.5 a
    // Yoyo is on its way back at 5, while Incremental has added a whole lap and stands at 15. The
    // last lap fires its step before the completion, hence "ssc"; the endless case has passed two
    // laps and does not complete.
    for (const Case& c :
         {Case{2, LoopType::Restart, 5, 5, 10, "ssc"}, Case{2, LoopType::Yoyo, 5, 5, 0, "ssc"},
          Case{2, LoopType::Incremental, 5, 15, 20, "ssc"}, Case{Endless, LoopType::Yoyo, 5, 5, 5, "ss"}}) {
        SCOPED_TRACE(NameOf(c.type) + std::to_string(c.loops));
        calls.clear();
        const Tween tween =
            Run(10).Ease(Ease::Linear).Loops(c.loops, c.type).OnStep(Note('s')).OnComplete(Note('c')).Id(&owner);
        Tenths(5);
        EXPECT_NEAR(written.back(), c.afterHalf, 1e-3f);
        Tenths(10);
        EXPECT_NEAR(written.back(), c.afterOneAndAHalf, 1e-3f);
        Tenths(10);
        EXPECT_NEAR(written.back(), c.end, 1e-3f);
        EXPECT_EQ(calls, c.calls);
        // Needed for the endless case, which would otherwise go on writing during later cases.
        Tweens::Kill(&owner);
    }
}

TEST_F(TweenTest, EndsByKeyInEveryWay) {
    struct Case {
        int (*end)(Key);
        size_t writes;
        const char* calls;
    };
    enum class Mark { One = 1 };
    // No frame passes in this loop, so the writes counted come from the ending call alone. Kill
    // writes nothing, while both ways of completing write each end value, even for a tween still
    // in its delay or one that loops endlessly.
    for (const Case& c :
         {Case{&Tweens::Kill, 0, ""}, Case{&Tweens::Complete, 3, "abc"}, Case{&Tweens::CompleteSilently, 3, ""}}) {
        written.clear();
        calls.clear();
        Run().Id(&owner).OnComplete(Note('a'));
        // Tied to the owner by Target instead of Id; the count of 3 below shows that one key finds
        // both.
        Run().Target(&owner).Delay(5).OnComplete(Note('b'));
        Run().Id(&owner).Loops(Endless).OnComplete(Note('c'));
        // Has another key, here an enum value, and must outlive the ending of the owner's tweens.
        // The last line of the loop finds it still there and removes it.
        Run().Id(Mark::One).OnComplete(Note('x'));
        EXPECT_TRUE(Tweens::IsRunning(&owner));
        EXPECT_EQ(c.end(&owner), 3);
        EXPECT_THAT(written, testing::SizeIs(c.writes));
        EXPECT_EQ(calls, c.calls);
        EXPECT_FALSE(Tweens::IsRunning(&owner));
        EXPECT_EQ(Tweens::Kill(Mark::One), 1);
    }
}

TEST_F(TweenTest, LeavesWhatACompletionStartsWithTheSameKey) {
    // The completion starts a tween under the very key being completed. The second tween's
    // callback then kills all that is left under that key, the newcomer included, so neither 'n'
    // nor 'x' is noted and only two count as completed.
    Run().Id(&owner).OnComplete([this] { Run().Id(&owner).OnComplete(Note('n')); });
    Run().Id(&owner).OnComplete([this] { Tweens::Kill(&owner); });
    Run().Id(&owner).OnComplete(Note('x'));  // killed by the one before
    EXPECT_EQ(Tweens::Complete(&owner), 2);
    EXPECT_FALSE(Tweens::IsRunning(&owner));
    EXPECT_EQ(calls, "");

    // Without a kill in between, the newcomer is left running by the Complete that caused it: one
    // is completed, and one remains for Kill to find.
    Run().Id(&owner).OnComplete([this] { Run().Id(&owner).OnComplete(Note('n')); });
    EXPECT_EQ(Tweens::Complete(&owner), 1);
    EXPECT_EQ(Tweens::Kill(&owner), 1);
}

TEST_F(TweenTest, EndsSilentlyWithItsTarget) {
    Tweens::Scale(node, 2, 0.5f).OnComplete(Note('x'));
    // The part loses its target and ends without its callback, but the sequence around it has to
    // go on and reach its own call, 's'.
    Tweens::Sequence().Append(Tweens::Scale(node, 3, 0.5f).OnComplete(Note('x'))).Call(Note('s'));
    node.DestroyNow();
    Play(1);
    EXPECT_EQ(calls, "s");
}

TEST_F(TweenTest, SurvivesSettersAndCallbacksThatEndItOrFail) {
    // Kills by key from inside its own setter, which takes the next tween, with the same key,
    // along before that can note 'a'.
    Tweens::Value(0.0f, 1.0f, 1, [this](float) { Tweens::Kill(&owner); }).Id(&owner).OnComplete(Note('x'));
    Tweens::Value(0.0f, 1.0f, 1, [this](float) { Tweens::Complete(&owner); }).Id(&owner).OnComplete(Note('a'));
    ExpectError("setter of a tween: broken");
    // A setter that throws is reported as an error but does not stop the frame or the tween: 'b'
    // still comes when the 0.3 seconds are over.
    Tweens::Value(0.0f, 1.0f, 0.3f, [](float) { throw std::runtime_error("broken"); }).OnComplete(Note('b'));
    // Destroys its own target during an update, so its completion must stay silent. The node is
    // gone from here on and must not be used further down.
    Run().OnUpdate([this] { node.DestroyNow(); }).Target(&node).OnComplete(Note('x'));
    Frames(1);
    // The first one has killed the second.
    Tweens::Value(0.0f, 1.0f, 1, [this](float) { Tweens::Complete(&owner); }).Id(&owner).OnComplete(Note('a'));
    // Complete writes the end value through the same setter, which calls Complete again. The 'a'
    // must still come once, and ahead of the 'b' at 0.3 seconds.
    Play(1.5);
    EXPECT_EQ(calls, "ab");
}

TEST_F(TweenTest, EndsOnceHoweverItEnds) {
    Run().OnComplete(Note('a'));
    // Completing fires 'a' at once; the frames after it show that an ended tween does not fire a
    // second time.
    EXPECT_EQ(Tweens::CompleteAll(), 1);
    Frames(3);
    EXPECT_EQ(calls, "a");
    // Several physics steps in one frame.
    Run().InPhysicsStep().OnComplete(Note('p'));
    Frames(20, 0.1);
    EXPECT_EQ(calls, "ap");
}

TEST_F(TweenTest, LetsGoOfWhatItsCallbacksHold) {
    struct Held : Tracked {
        // Runs while the tween lets go of its callback, so Kill is called from within the tween
        // system's own cleaning up, with another tween still running beside it.
        ~Held() override { Tweens::Kill(this); }
    };
    auto held = std::make_shared<Held>();
    const std::weak_ptr<Held> watch = held;
    // The callback holds the only strong reference, as the pointer is moved into it. The handle
    // lives to the end of the test, yet must not keep the callback alive.
    const Tween kept = Run(1, 0.1f).OnComplete([held = std::move(held)] {});
    Run();
    Tenths(2);
    EXPECT_TRUE(watch.expired());
    EXPECT_FALSE(kept.IsRunning());
}

TEST_F(TweenTest, RunsOnItsOwnClock) {
    Run(1, 0.5f).Unscaled().OnComplete(Note('u'));
    Run(1, 0.5f).OnComplete(Note('s'));
    Run(1, 0.5f).InPhysicsStep().OnComplete(Note('p'));
    // Two seconds at four times the speed take half a second, so it ends in the same stretch as
    // 'u' although scaled time stands still.
    Run(1, 2).Unscaled().TimeScale(4).OnComplete(Note('q'));
    Clock::SetTimeScale(0);
    Play(0.6);
    EXPECT_EQ(calls, "uq");
    // At double speed 0.3 seconds count as 0.6, enough for both waiting tweens of 0.5. The
    // expected order has the one in the physics step finish first.
    Clock::SetTimeScale(2);
    Play(0.3);
    EXPECT_EQ(calls, "uqps");
}

TEST_F(TweenTest, PausesAndTakesNewEnds) {
    const Tween move = Tweens::Move(node, {10, 0}, 1).Ease(Ease::Linear).Id(&owner);
    Tenths(5);
    Tweens::Pause(&owner);
    Tenths(5);
    EXPECT_NEAR(node.Position().x, 5, 1e-3f);
    Tweens::Resume(&owner);
    EXPECT_NEAR(move.Elapsed(), 0.5f, 1e-4f);
    // The handle is const, so a copy makes the change; both refer to the same tween, as the last
    // check shows. The new 0.4 seconds count from here: after 0.2 of them y is half of 8, and
    // after 0.4 the tween has ended.
    Tween(move).ChangeEnd({5, 8}, 0.4f);
    Tenths(2);
    EXPECT_NEAR(node.Position().y, 4, 1e-3f);
    Tenths(2);
    EXPECT_EQ(node.Position(), Vector3(5, 8));
    EXPECT_FALSE(move.IsRunning());
}

TEST_F(TweenTest, TurnsTheShorterWayOrAllTheWay) {
    struct Case {
        float from, to;
        bool isWhole;
        float half;
    };
    // From 350 to 30 the shorter way is 40 degrees through zero, so halfway is 10. A whole turn to
    // 1260 keeps its laps: halfway is 630, the same angle as 270.
    for (const Case& c : {Case{350, 30, false, 10}, Case{30, 350, false, 10}, Case{0, 180, false, 90},
                          Case{0, 720, true, 0}, Case{0, 1080 + 180, true, 270}}) {
        SCOPED_TRACE(c.to);
        node.SetLocalEuler({0, 180, c.from});
        (c.isWhole ? Tweens::Turn(node, {0, 180, c.to}, 1) : Tweens::Rotate(node, Vector3(0, 180, c.to), 1))
            .Ease(Ease::Linear);
        Tenths(5);
        // Angles are compared by their difference around the circle, since 359.99 and 0 are nearly
        // the same. The y of 180 is checked too, because one rotation can be written with several
        // sets of Euler angles.
        EXPECT_NEAR(DeltaAngle(node.LocalEuler().z, c.half), 0, 0.01f);
        EXPECT_NEAR(node.LocalEuler().y, 180, 0.01f);
        Tenths(5);
        EXPECT_NEAR(DeltaAngle(node.LocalEuler().z, c.to), 0, 0.01f);
    }
}

TEST_F(TweenTest, ShakesOverlapAndLeaveThePlaceAsItWas) {
    const Vector3 place(0.1f, 7.3f, -100);
    node.SetLocalPosition(place);
    float farthest = 0;
    Tweens::Shake(node, 0.5f, {}).OnUpdate([&] {
        farthest = std::max(farthest, Distance(node.LocalPosition(), place));
    });
    Play(0.2);
    // Starts while the first shake still has 0.3 seconds to go and outlasts it, so neither may
    // take the displaced position of the other for the resting place.
    Tweens::Shake(node, 0.6f, {.strength = {0, 3, 0}, .randomness = 0}).Id(&owner);
    Play(0.4);
    Tweens::Complete(&owner);
    EXPECT_GT(farthest, 0.5f);
    EXPECT_NEAR(Distance(node.LocalPosition(), place), 0, 1e-4f);

    Tweens::PunchScale(node, {0, -0.4f, 0}, 0.3f);
    Play(0.1);
    EXPECT_LT(node.LocalScale().y, 0.7f);
    Play(0.3);
    EXPECT_EQ(node.LocalScale(), Vector3(1, 1, 1));
}

// Needs no easing set, since the expected places rest on a path running at constant speed.
TEST_F(TweenTest, FollowsAPathAtOneSpeedAndTellsItsPoints) {
    Vector2 place(0, 0);
    std::vector<int> reached;
    const auto follow = [&](std::vector<Vector2> points, float seconds) {
        return Tweens::Path([&] { return place; }, [&](Vector2 p) { place = p; }, {std::move(points)}, seconds)
            .OnWaypoint([&](int i) { reached.push_back(i); });
    };
    // The legs are 5, 0.5 and 5.5 long, 11 in all, covered in 1.1 seconds, so one unit per tenth.
    // After one frame the place is a fifth along the first leg, at (0.6, 0.8); after six it is
    // half a unit past the third point, at (3, 5).
    follow({{0, 0}, {3, 4}, {3, 4.5f}, {3, 10}}, 1.1f);
    Tenths(1);
    EXPECT_THAT(reached, ElementsAre(0));
    EXPECT_NEAR(Distance(place, {0.6f, 0.8f}), 0, 1e-3f);
    Tenths(5);
    EXPECT_THAT(reached, ElementsAre(0, 1, 2));
    EXPECT_NEAR(Distance(place, {3, 5}), 0, 1e-3f);
    Tenths(5);
    EXPECT_THAT(reached, ElementsAre(0, 1, 2, 3));
    EXPECT_EQ(place, Vector2(3, 10));

    reached.clear();
    // Two equal points make a leg without length, and the path has no duration either. Even so
    // each point is told in order and the last one is reached.
    follow({{1, 1}, {1, 1}, {2, 2}}, 0);
    Tenths(1);
    EXPECT_THAT(reached, ElementsAre(0, 1, 2));
    EXPECT_EQ(place, Vector2(2, 2));
}

TEST_F(TweenTest, CurvedPathsPassThroughTheirPointsEvenly) {
    for (const PathType type : {PathType::CatmullRom, PathType::CubicBezier}) {
        SCOPED_TRACE(NameOf(type));
        std::vector<Vector2> points{{10, 0}, {10, 10}};
        // Of each three points the first lies on the curve and the other two shape it, so six
        // points give the same two waypoints as the plain list.
        if (type == PathType::CubicBezier) points = {{10, 0}, {3, 5}, {8, 5}, {10, 10}, {12, -5}, {15, 8}};
        Vector2 place, before;
        float slowest = 1000, fastest = 0;
        std::vector<Vector2> reached;
        Tweens::Path([&] { return place; }, [&](Vector2 p) { place = p; }, {points, type, 20}, 1)
            .OnWaypoint([&](int) { reached.push_back(place); })
            .OnUpdate([&] {
                // The exchange hands back the previous place while storing the present one, giving
                // the distance covered in one update.
                const float speed = Distance(std::exchange(before, place), place);
                slowest = std::min(slowest, speed);
                fastest = std::max(fastest, speed);
            });
        Play(1);
        EXPECT_GT(slowest, fastest * 0.9f);
        ASSERT_EQ(reached.size(), 2u);
        // A waypoint is told in the frame that passes it, when the place may already be further
        // on, though by less than one frame's travel.
        EXPECT_LT(Distance(reached[0], {10, 0}), fastest);
        EXPECT_EQ(place, Vector2(10, 10));
    }
}

TEST_F(TweenTest, MovesWhatComponentsOffer) {
    auto& box = node.Add<RectTransform>();
    auto& image = node.Add<UiImage>();
    auto& group = node.Add<CanvasGroup>();
    auto& sprite = Node::Create("sprite").Add<SpriteRenderer>();
    // Two tweens share the image but change different properties, so neither may disturb the
    // other. The ends are compared exactly because the last write is the end value itself.
    Tweens::MoveAnchored(box, {30, 40}, 0.2f);
    Tweens::Fill(image, 0.25f, 0.2f);
    Tweens::Tint(image, Color(1, 0, 0, 0.5f), 0.2f);
    Tweens::Fade(group, 0, 0.2f);
    Tweens::Fade(sprite, 0.3f, 0.2f);
    Tenths(2);
    EXPECT_EQ(box.AnchoredPosition(), Vector2(30, 40));
    EXPECT_EQ(image.FillAmount(), 0.25f);
    EXPECT_EQ(image.Tint(), Color(1, 0, 0, 0.5f));
    EXPECT_EQ(group.Alpha(), 0);
    EXPECT_EQ(sprite.Tint().a, 0.3f);
}

TEST_F(TweenTest, CarriesBodiesWithThePhysics) {
    auto& body = node.Add<Rigidbody>();
    body.SetType(BodyType::Kinematic);
    // The path begins where the body stands, so it is 60 long and runs at 30 units per second:
    // after 0.5 seconds the body is near (15, 0).
    Tweens::Path(body, {{{30, 0}, {30, 30}}}, 2).OnComplete(Note('c'));
    Play(0.5);
    EXPECT_NEAR(Distance(body.Position(), {15, 0}), 0, 0.6f);
    Play(1.6);
    EXPECT_NEAR(Distance(body.Position(), {30, 30}), 0, 0.01f);
    EXPECT_EQ(calls, "c");

    // A body that goes back and forth does so in steps, also inside a sequence.
    Tweens::Sequence().Append(Tweens::MoveBody(body, {0, 0}, 0.5f)).Loops(Endless, LoopType::Yoyo);
    // With a physics step of ten seconds none falls into the next 0.2, so the body has to stay
    // put. A tween that moved it by frames would show here.
    Clock::SetFixedStep(10);
    Play(0.2);
    EXPECT_NEAR(Distance(body.Position(), {30, 30}), 0, 0.01f);
    EXPECT_EQ(Tweens::Kill(&body), 1);
}

// Sequences

TEST_F(TweenTest, SequencePlaysItsPartsInTime) {
    // Without the outer delay, the first move takes 0 to 0.2 and the joined run ends at 0.1. The
    // wait lasts until 0.3, where 'w' is called, and the second move runs from 0.4 to 0.6 because
    // of its own delay. CallAt puts 'i' at 0.2 although it is added last. The outer delay shifts
    // all of it by 0.1, so the end comes at 0.7.
    Tweens::Sequence()
        .Append(Tweens::MoveLocal(node, {10, 0}, 0.2f).Ease(Ease::Linear))
        .Join(Run(1, 0.1f).OnComplete(Note('j')))
        .Wait(0.1f)
        .Call(Note('w'))
        .Append(Tweens::MoveLocal(node, {0, 0}, 0.2f).Ease(Ease::Linear).Delay(0.1f))
        .CallAt(0.2f, Note('i'))
        .Delay(0.1f)
        .OnComplete(Note('c'));
    Tenths(2);
    EXPECT_NEAR(node.LocalPosition().x, 5, 1e-3f);
    EXPECT_EQ(calls, "j");
    Tenths(1);
    EXPECT_EQ(calls, "ji");
    Tenths(1);
    EXPECT_EQ(calls, "jiw");
    EXPECT_EQ(node.LocalPosition().x, 10);
    Tenths(2);
    EXPECT_NEAR(node.LocalPosition().x, 5, 1e-3f);
    Tenths(1);
    EXPECT_EQ(calls, "jiwc");
    EXPECT_EQ(node.LocalPosition().x, 0);
}

TEST_F(TweenTest, SequenceRepeatsAndRunsBack) {
    struct Case {
        LoopType type;
        std::vector<float> places;  // every tenth of a second
        const char* calls;
    };
    for (const Case& c :
         {Case{LoopType::Restart, {2.5f, 7.5f, 10, 12.5f, 17.5f, 2.5f, 7.5f, 10}, "aba"},
          Case{LoopType::Yoyo, {2.5f, 7.5f, 10, 12.5f, 17.5f, 17.5f, 12.5f, 10, 7.5f, 2.5f, 2.5f, 7.5f, 10}, "aba"}}) {
        SCOPED_TRACE(NameOf(c.type));
        node.SetLocalPosition({});
        calls.clear();
        // The delay of half a frame puts the samples at 0.05, 0.15 and so on, away from the
        // borders between parts at 0.2, 0.3 and 0.5. On the way back of a Yoyo the calls stay
        // silent, so both kinds give "aba": two from the first lap, and one from the next run
        // forwards.
        Engine::Sequence sequence = Tweens::Sequence().Target(&node).Delay(0.05f).Loops(Endless, c.type);
        sequence.Append(Tweens::MoveLocal(node, {0, 0}, 0));
        sequence.Append(Tweens::MoveLocal(node, {10, 0}, 0.2f).Ease(Ease::Linear)).Call(Note('a')).Wait(0.1f);
        sequence.Append(Tweens::MoveLocal(node, {20, 0}, 0.2f).Ease(Ease::Linear)).Call(Note('b'));
        std::vector<float> places;
        for (size_t i = 0; i < c.places.size(); ++i) {
            Tenths(1);
            places.push_back(node.LocalPosition().x);
        }
        EXPECT_THAT(places, testing::Pointwise(FloatNear(1e-3f), c.places));
        EXPECT_EQ(calls, c.calls);
        Tweens::Kill(&node);
    }
}

TEST_F(TweenTest, EmptyAndTimelessSequencesDoNotHang) {
    Tweens::Sequence().OnComplete(Note('e'));
    // A lap without length, repeated endlessly, must not be played out within one frame. It stays
    // alive, and is the one tween CompleteAll finds below.
    Tweens::Sequence().Append(Tweens::MoveLocal(node, {3, 0}, 0)).Wait(0).Loops(Endless, LoopType::Yoyo).Id(&owner);
    Tweens::Sequence().Append(Tweens::Sequence().Call(Note('n')).Loops(2)).OnComplete(Note('o'));
    Frames(2);
    EXPECT_EQ(calls, "enno");
    EXPECT_EQ(node.LocalPosition().x, 3);
    EXPECT_EQ(Tweens::CompleteAll(), 1);
    EXPECT_FALSE(Tweens::IsRunning(&owner));
}

TEST_F(TweenTest, SequenceCanBeAddedToWhileItRunsAndAfterwards) {
    Engine::Sequence sequence = Tweens::Sequence().Append(Run(1, 0.2f));
    Tenths(1);
    // Added while the first part runs: 'a' falls at 0.2 and the inner call at 0.3, the very end.
    // That call appends another one, which must still run before the completion.
    sequence.Call(Note('a')).Wait(0.1f).Call([&, this] { sequence.Call(Note('b')); }).OnComplete(Note('c'));
    Tenths(2);
    EXPECT_EQ(calls, "abc");
    // The sequence has completed, yet a later addition still runs, without noting 'c' again.
    sequence.Call(Note('d'));
    Tenths(1);
    EXPECT_EQ(calls, "abcd");
    sequence = Tweens::Sequence().Wait(1);
    // After a kill, in contrast to a completion, additions have no effect.
    sequence.Kill();
    sequence.Call(Note('x'));
    Tenths(2);
    EXPECT_EQ(calls, "abcd");
}

TEST_F(TweenTest, PartsOfASequenceEndByTheirOwnKeys) {
    Tweens::Sequence()
        .Append(Tweens::Scale(node, 2, 0.2f).OnComplete(Note('a')))
        .Append(Run(1, 0.2f).OnComplete(Note('b')))
        .OnComplete(Note('c'));
    Tenths(1);
    EXPECT_EQ(Tweens::Complete(&node), 1);
    EXPECT_EQ(node.LocalScale().x, 2);
    // Set after the first part was completed early. The sequence still passes the time of that
    // part, but must not write its end value of 2 over this.
    node.SetLocalScale({5, 5, 5});
    Tenths(3);
    EXPECT_EQ(calls, "abc");
    EXPECT_EQ(node.LocalScale().x, 5);
}

TEST_F(TweenTest, StepsIntoAnEndlessRun) {
    Tweens::Sequence()
        .Append(Tweens::Scale(node, 2, 0.8f).Ease(Ease::Linear))
        .Append(Tweens::Scale(node, 1, 0.8f).Ease(Ease::Linear))
        .Loops(Endless)
        .Advance(2);
    // One lap lasts 1.6 seconds, so two seconds lead 0.4 into the second lap, half of the growth
    // from 1 to 2. No frame has passed: Advance applies the values by itself.
    EXPECT_NEAR(node.LocalScale().x, 1.5f, 1e-3f);
}

// Easings

TEST(Easing, RunsFromStartToEndAndMirrors) {
    for (const Ease ease : ValuesOf<Ease>()) {
        SCOPED_TRACE(NameOf(ease));
        EXPECT_EQ(Eased(ease, 0), 0);
        EXPECT_EQ(Eased(ease, 1), 1);
        // Close to the ends the value must be close to them too, which catches a formula that
        // meets 0 and 1 only through special cases.
        EXPECT_NEAR(Eased(ease, 0.0001f), 0, 0.002f);
        EXPECT_NEAR(Eased(ease, 0.9999f), 1, 0.002f);
    }
    EXPECT_FLOAT_EQ(Eased(Ease::OutQuad, 0.5f), 0.75f);
    // An easing in is the one out, turned around: In(t) = 1 - Out(1 - t).
    EXPECT_FLOAT_EQ(Eased(Ease::InBounce, 0.3f), 1 - Eased(Ease::OutBounce, 0.7f));
    EXPECT_GT(Eased(Ease::OutBack, 0.6f), 1.05f);
}
