#include <gmock/gmock.h>

#include "EngineTest.h"
#include "presentation/tweens/CommonAnimation.h"
#include "presentation/tweens/ShakeAnimation.h"
#include "presentation/tweens/TweenkitUtility.h"

using namespace Engine;
using namespace Trazzle;

namespace {

struct DescriptionCase {
    const char* name;
    void (*change)(FactorAnimation&);
    bool isReversed;
    // Frames of 0.1 s, from the first on; -1: nothing was written yet.
    std::vector<float> values;
    int callbacks;
};

void PrintTo(const DescriptionCase& c, std::ostream* out) { *out << c.name; }

class TweenDescriptionTest : public EngineTest, public testing::WithParamInterface<DescriptionCase> {};

Curve Line(float duration) { return Curve::Linear(0, 0, duration, 1); }

const DescriptionCase cases[] = {
    {"Plain", [](FactorAnimation&) {}, false, {2.5f, 5, 7.5f, 10, 10}, 1},
    {"Delayed", [](FactorAnimation& a) { a.delay = 0.2f; }, false, {-1, 0, 2.5f, 5, 7.5f, 10}, 1},
    {"Reversed", [](FactorAnimation&) {}, true, {7.5f, 5, 2.5f, 0, 0}, 1},
    {"WholeCurve", [](FactorAnimation& a) { a.curve = Line(2); }, false, {2.5f, 5, 7.5f, 10}, 1},
    {"EasedByDefault",
     [](FactorAnimation& a) { a.curve = FactorAnimation().curve; },
     false,
     {1.5625f, 5, 8.4375f, 10},
     1},
    {"AtOnce", [](FactorAnimation& a) { a.duration = 0, a.delay = 0.15f; }, false, {-1, 10}, 1},
    {"Looping",
     [](FactorAnimation& a) { a.loop = true, a.loopType = LoopType::Yoyo; },
     false,
     {2.5f, 5, 7.5f, 10, 7.5f, 5, 2.5f, 0, 2.5f},
     0},
};

}  // namespace

TEST_P(TweenDescriptionTest, DrivesItsSetter) {
    const DescriptionCase& c = GetParam();
    FactorAnimation animation(0, 10, 0.4f);
    animation.curve = Line(1);
    c.change(animation);
    float value = -1;
    int callbacks = 0;
    Node& owner = Node::Create();
    animation.Play([&](float v) { value = v; }, &owner, [&] { ++callbacks; }, c.isReversed);
    animation.beginValue = animation.endValue = 1000;  // too late for this one
    std::vector<float> values;
    for (size_t i = 0; i < c.values.size(); ++i) {
        Frames(1, 0.1);
        values.push_back(value);
    }
    EXPECT_THAT(values, testing::Pointwise(testing::FloatNear(0.01f), c.values));
    Frames(3);
    EXPECT_EQ(callbacks, c.callbacks);
    EXPECT_EQ(Tweens::Kill(&owner), c.callbacks == 0 ? 1 : 0);
}
INSTANTIATE_TEST_SUITE_P(All, TweenDescriptionTest, testing::ValuesIn(cases),
                         [](const auto& info) { return std::string(info.param.name); });

using TweensTest = EngineTest;

TEST_F(TweensTest, ANumberBeginsWithWhatItIsAfterTheDelay) {
    NumberAnimation animation;
    animation.duration = 1;
    animation.delay = 0.1f;
    animation.endValue = 10;
    std::vector<float> values;
    animation.Play([&](float v) { values.push_back(v); }, nullptr);
    animation.beginValue = 9;
    Frames(5, 0.1);
    EXPECT_THAT(values, testing::Each(testing::Ge(9.0f)));
    EXPECT_FALSE(values.empty());
}

TEST_F(TweensTest, UnscaledOnesGoOnInAPause) {
    VectorAnimation scaled({}, {10, 0, 0}, 0.2f), unscaled = scaled;
    unscaled.shouldUseUnscaledDeltaTime = true;
    Vector3 a, b;
    scaled.Play([&](Vector3 v) { a = v; }, nullptr);
    unscaled.Play([&](Vector3 v) { b = v; }, nullptr);
    Clock::SetTimeScale(0);
    Play(0.3);
    EXPECT_EQ(a.x, 0);
    EXPECT_EQ(b.x, 10);
}

TEST_F(TweensTest, ACopyTakesAllButTheLoop) {
    ColorAnimation source(Color(1, 0, 0), Color(0, 1, 0), 2);
    source.delay = 0.5f;
    source.loop = source.shouldUseUnscaledDeltaTime = true;
    source.curve = Line(3);
    ColorAnimation copy;
    copy.SetupData(source);
    EXPECT_EQ(copy.beginValue, Color(1, 0, 0));
    EXPECT_EQ(copy.endValue, Color(0, 1, 0));
    EXPECT_EQ(copy.Time(), 2.5f);
    EXPECT_EQ(copy.curve, source.curve);
    EXPECT_TRUE(copy.shouldUseUnscaledDeltaTime);
    EXPECT_FALSE(copy.loop);
}

TEST_F(TweensTest, AShakeStoppedEndsWhereItBegan) {
    Node& node = Node::Create();
    node.SetPosition({5, 5});
    ShakeAnimation shake;
    shake.settings = {.duration = 1, .strength = 10};
    bool isOver = false;
    shake.Play(node, &node, [&] { isOver = true; });
    Play(0.2);
    EXPECT_NE(node.Position(), Vector3(5, 5));
    ShakeAnimation::Stop(&node);
    EXPECT_TRUE(isOver);
    EXPECT_LT(Distance(node.Position(), {5, 5}), 0.001f);
}

TEST_F(TweensTest, ABodyFollowsAPath) {
    auto& body = Node::Create().Add<Rigidbody>();
    body.SetType(BodyType::Kinematic);
    TweenkitUtility::DOPath(body, std::vector<Vector3>{{10, 0, 7}, {10, 10, 7}}, 0.5f, PathType::Linear, -3);
    Play(0.7);
    EXPECT_LT(Distance(body.Position(), {10, 10}), 0.01f);
}
