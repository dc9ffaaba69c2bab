#include "BareLevelTest.h"
#include "levels/objects/walls/RopeCreateComponent.h"

using namespace Trazzle;
using Engine::Vector2;

namespace {

// Things on ropes, high above the ground.
class RopesTest : public BareLevelTest {
protected:
    static constexpr int metalBall = 115, bigMetalBall = 116, ropeIndex = 130;
    static constexpr Vector2 hook{0, 50};

    struct Shape {
        float segmentShift;
        float length;
        bool isArc;
    };

    void SetUp() override {
        BareLevelTest::SetUp();
        RopeCreateComponent::OnRopeGenerated.Add([this](Rope&, const RopeSegmentsRef& made) {
            segments = made;
            ++ropesGenerated;
        });
    }

    // The first object from the second one, or else from the place.
    static Rope& Hang(const LevelObject::LevelObjects& objects, Vector2 from, Shape shape = {4, 0, false}) {
        const Vector2 offset = (objects.size() > 1 ? PlaceOf(*objects[1]) : Vector2()) - from;
        LevelObject& rope = Make(
            ropeIndex, {},
            Engine::Format(
                R"({{"segmentShift": {0}, "length": {1}, "isSphericalTrajectory": {4}, "hookAnchorOffset": {{"x": {2}, "y": {3}, "z": 0}}}})",
                shape.segmentShift, shape.length, offset.x, offset.y, shape.isArc ? "true" : "false"));
        rope.SetLinks(objects);
        Start(rope);
        return dynamic_cast<Rope&>(rope);
    }
    static Vector2 PlaceOf(const LevelObject& object) { return object.Owner().Position().XY(); }

    RopeSegmentsRef segments;  // of the latest rope
    int ropesGenerated = 0;
};

TEST_F(RopesTest, IsAsLongAsAskedAndReachesItsObject) {
    const struct {
        float gap, length, segmentShift;
        std::vector<float> below;  // the hook, of each segment
    } cases[] = {
        {1, 2, 0.5f, {0.5f, 1, 1.5f, 2}},
        {1.2f, 0.5f, 0.5f, {0.6f, 1.2f}},
        {0.4f, 0.3f, 0.5f, {}},
        {1, 1, 0, {}},
    };
    for (const auto& one : cases) {
        PhysicalLevelObject& load = *AddThing(woodBox, hook - Vector2(0, one.gap));
        Hang({&load}, hook, {one.segmentShift, one.length, false});
        ASSERT_EQ(segments->size(), one.below.empty() ? 0 : one.below.size() + 1);
        for (size_t i = 0; i < one.below.size(); ++i)
            EXPECT_NEAR(segments->at(i)->Owner().Position().y, hook.y - one.below[i], 1e-3f);
        if (!segments->empty()) {
            EXPECT_EQ(segments->back(), segments->at(segments->size() - 2));
        }
        OurLevel().ClearObjects(Level::Objects(OurLevel().LevelObjects()));
    }
}

TEST_F(RopesTest, CanBeginAsAnArcAroundTheOrigin) {
    PhysicalLevelObject& load = *AddThing(woodBox, {hook.y, 0});
    Hang({&load}, hook, {4, 0, true});
    ASSERT_GT(segments->size(), 10u);
    for (const auto& segment : *segments) EXPECT_NEAR(segment->Owner().Position().Length(), hook.y, 0.01f);
    EXPECT_NEAR(segments->back()->Owner().Position().x, hook.y, 0.01f);
}

TEST_F(RopesTest, SwingsTheHeaviestWithoutStretching) {
    for (const int kind : {woodBox, metalBall, bigMetalBall}) {
        PhysicalLevelObject& load = *AddThing(kind, hook - Vector2(50, 0));
        Hang({&load}, hook);
        Frames(2);
        for (int frame = 0; frame < 600; ++frame) {
            Frames(1);
            ASSERT_NEAR(Distance(PlaceOf(load), hook), 50, 1) << kind;
        }
        Play(20);
        EXPECT_LT(load.Rigidbody2D()->Velocity().Length(), 15) << "it comes to rest";
        load.DestroyObject();
    }
}

TEST_F(RopesTest, IsDrawnFromItsHookToItsObject) {
    PhysicalLevelObject& load = *AddThing(metalBall, hook - Vector2(0, 40));
    const Rope& rope = Hang({&load}, hook);
    Play(1);
    const Engine::LineRenderer& line = *rope.Owner().GetAllBelow<Engine::LineRenderer>(true).front();
    ASSERT_GT(line.PointCount(), 35u);
    ASSERT_LE(line.PointCount(), 40u);
    EXPECT_NEAR(line.Points().front().y, hook.y, 0.1f);
    EXPECT_NEAR(line.Points().back().y, PlaceOf(load).y, 1);
}

TEST_F(RopesTest, IsCutByAnArrow) {
    PhysicalLevelObject& load = *AddThing(metalBall, hook - Vector2(0, 50));
    const Rope& rope = Hang({&load}, hook);
    Play(0.5);
    Film("cut", 1, 0);
    Shoot({{-50, 22}, {60, 22}});
    ASSERT_TRUE(WaitFor([&] { return PlaceOf(load).y < -20; }));
    Film("cut_falling", 8, 0.1);
    const auto lines = rope.Owner().GetAllBelow<Engine::LineRenderer>(true);
    ASSERT_EQ(lines.size(), 2u);
    EXPECT_NEAR(Distance(lines[0]->Points().front().XY(), hook), 0, 0.5f);
    EXPECT_GT(lines[0]->Points().back().y, 15) << "the upper piece still hangs";
    EXPECT_LT(lines[1]->Points().front().y, 15) << "the lower one falls with its load";
}

TEST_F(RopesTest, FallsWithTheObjectThatItHangsFrom) {
    PhysicalLevelObject& upper = *AddThing(woodBox, {0, 20});
    PhysicalLevelObject& lower = *AddThing(metalBall, {0, -20});
    Hang({&upper}, hook);
    const Rope& rope = Hang({&lower, &upper}, {0, 14});
    Play(2);
    EXPECT_NEAR(PlaceOf(upper).y, 20, 1) << "it holds on to both ropes";
    EXPECT_NEAR(PlaceOf(lower).y, -20, 1.5f);
    upper.DestroyObject();
    EXPECT_FALSE(rope.Hook()->IsSimulated());
    Play(0.5);
    EXPECT_LT(PlaceOf(lower).y, -30);
}

TEST_F(RopesTest, ComesBackWhenAllThatItHoldsHasComeToTheStage) {
    PhysicalLevelObject& upper = *AddThing(woodBox, {0, 20});
    PhysicalLevelObject& lower = *AddThing(metalBall, {0, -20});
    Rope& rope = Hang({&lower, &upper}, {0, 14});
    Frames(2);
    rope.PrepareForAppear({});
    EXPECT_TRUE(segments->empty());
    lower.OnStageCame.Raise();
    EXPECT_EQ(ropesGenerated, 1);
    upper.OnStageCame.Raise();
    EXPECT_EQ(ropesGenerated, 2);
    EXPECT_FALSE(segments->empty());
    EXPECT_EQ(upper.Owner().GetAll<Engine::HingeJoint>().size(), 1u) << "two would no longer let it swing";
}

// The levels that are about ropes.
class RopeLevelTest : public LevelPlayTest {
protected:
    RopeLevelTest() : LevelPlayTest(1) {}
};

TEST_F(RopeLevelTest, TheRightRopeOfTwoCrossedOnes) {
    LoadLevel("draw_025");
    Film("crossed", 1, 0);
    Draw({{-41, -14}, {-30, 22}, {0, 29}, {9, 29}, {9, 40}});
    Film("crossed_shot", 24, 0.1);
    EXPECT_TRUE(WaitForState(LevelState::AllTargetsHitted));
}

TEST_F(RopeLevelTest, TheWrongRopeOfTwoCrossedOnes) {
    LoadLevel("draw_025");
    Draw({{-41, -14}, {-20, 2}, {0, -8}, {9, -14}, {9, -26}});
    Film("crossed_wrong", 24, 0.1);
    EXPECT_TRUE(WaitForState(LevelState::FriendlyDeath));
    LoadLevel("draw_025");
    Draw({{-41, -14}, {-30, 24}, {50, 24}});
    Film("crossed_both", 16, 0.1);
    EXPECT_TRUE(WaitForState(LevelState::FriendlyDeath)) << "the friend is hit first when both are cut";
}

TEST_F(RopeLevelTest, AWreckingBallOpensTheDoorAtTheSecondTry) {
    LoadLevel("draw_026");
    Film("wrecking", 1, 0);
    Draw({{-41, 8}, {-20, 28}, {10, 28}, {14, 14}, {4, -20}, {4, -36}, {-6, -38}, {-12, -38}});
    Film("wrecking_wrong", 24, 0.1);
    EXPECT_EQ(Level().CurrentState(), LevelState::Playing) << "an arrow alone does not move the door";
    Draw({{-41, 8}, {-20, 30}, {16, 30}, {46, 24}});
    Film("wrecking_shot", 24, 0.1);
    EXPECT_TRUE(WaitForState(LevelState::AllTargetsHitted));
}

}  // namespace
