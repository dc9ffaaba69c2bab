#include <gmock/gmock.h>

#include "BareLevelTest.h"
#include "game/IngameData.h"
#include "levels/objects/base/PerfectsManager.h"
#include "levels/objects/base/Projectile.h"
#include "levels/objects/hazards/LiquidLevelObject.h"
#include "levels/progress/LevelProgress.h"

using namespace Trazzle;

namespace {

// A basin of acid, 60 wide and 30 deep, in a floor at height 0.
class LiquidsTest : public BareLevelTest {
protected:
    static constexpr int acid = 151;

    void SetUp() override {
        BareLevelTest::SetUp();
        AddWall({{-100, 0}, {-30, 0}, {-30, -30}, {30, -30}, {30, 0}, {100, 0}, {100, -60}, {-100, -60}});
        AddPool({0, -17, 0}, {60, 26});
    }

    static LiquidLevelObject& AddPool(Vector3 position, Vector2 size) {
        return dynamic_cast<LiquidLevelObject&>(
            Add(acid, position, Engine::Format(R"({{"size": {{"x": {0}, "y": {1}}}, "type": 1}})", size.x, size.y)));
    }
};

TEST_F(LiquidsTest, ACrateSinksAndIsEatenUp) {
    const Thing crate = Drop(woodBox, {-8, 40, 0});
    const Thing heavy = Drop(bigMetalBox, {12, 60, 0});
    const float drag = crate->Rigidbody2D()->LinearDrag();
    Film("crate", 12, 1 / 15.0);
    EXPECT_GT(crate->Rigidbody2D()->LinearDrag(), drag);
    Film("crate_sinks", 36, 1 / 15.0);
    EXPECT_TRUE(WaitFor([&] { return !IsInLevel(crate) && !IsInLevel(heavy); }));
}

TEST_F(LiquidsTest, WhatSticksOutStays) {
    AddPool({70, 4, 0}, {40, 8});
    const Thing crate = Drop(woodBox, {70, 20, 0});
    Play(3);
    EXPECT_TRUE(IsInLevel(crate));
}

TEST_F(LiquidsTest, ANewDrawingSavesWhatWasSinking) {
    const Thing crate = Drop(woodBox, {0, 10, 0});
    ASSERT_TRUE(WaitFor([&] { return crate->Owner().Position().y < -14; }));
    Play(0.2);
    crate->ReturnToInitialState();
    Play(2);
    EXPECT_TRUE(IsInLevel(crate));
}

TEST_F(LiquidsTest, AnEnemyEndsInIt) {
    std::vector<PerfectType> perfects;
    PerfectsManager::OnPerfectReceived.Add([&](PerfectType type, Vector3, LevelTarget*) { perfects.push_back(type); });
    LevelTarget& victim = AddFigure(enemy, {0, 10, 0});
    victim.AddChoppedOffLimb("arm_front");
    AddFigure(hostage, {60, 0, 0});
    Play(0.6);
    AddPool({60, 4, 0}, {40, 8});
    Film("enemy", 30, 0.1);
    EXPECT_EQ(Progress()->LevelResultState(), LevelResult::Lose) << "a friend was in it, too, but not gone yet";
    EXPECT_TRUE(victim.IsHitted());
    EXPECT_THAT(perfects, testing::Contains(PerfectType::AcidEnter));
    EXPECT_THAT(victim.ExplodedLimbs(), testing::IsSupersetOf({"head", "body", "arm_back", "leg_front", "leg_back"}));
    EXPECT_THAT(victim.ExplodedLimbs(), testing::Contains("arm_front")) << "one that is off goes by itself";
}

TEST_F(LiquidsTest, AnArrowEndsInIt) {
    bool hasEnded = false;
    Projectile& arrow = Shoot({{-20, 60}, {0, 0}});
    arrow.OnShouldDestroy.Add([&](Projectile*) { hasEnded = true; });
    Film("arrow", 18, 1 / 15.0);
    EXPECT_TRUE(hasEnded);
}

// With the numbers that a liquid has unless content says otherwise.
TEST_F(LiquidsTest, AWaveRunsToBothEndsAndDiesOut) {
    LiquidSettings& settings = *IngameData::Settings().liquidSettings;
    const LiquidSettings plain;
    settings.distanceBetweenPoints = plain.distanceBetweenPoints;
    settings.spring = plain.spring;
    settings.damping = plain.damping;
    settings.spread = plain.spread;
    settings.idleImpulsMagnitude = 0;
    const Engine::Spline& surface = *AddPool({0, 20, 0}, {128, 20}).Spline();
    ASSERT_EQ(surface.Count(), 12u);
    EXPECT_FLOAT_EQ(surface.At(2).position.x, -38.4f);
    EXPECT_FLOAT_EQ(surface.At(9).position.x, 51.2f);

    Drop(bigMetalBox, {0, 60, 0});
    float lowest[12] = {};
    for (int frame = 0; frame < 900; ++frame) {
        Frames(1);
        for (size_t i = 0; i < 12; ++i) lowest[i] = std::min(lowest[i], surface.At(i).position.y - 10);
    }
    for (size_t i = 2; i < 10; ++i) {
        EXPECT_LT(lowest[i], -0.1f) << i;
        EXPECT_NEAR(surface.At(i).position.y, 10, 0.01f) << i;
    }
}

// The levels that are about acid.
class LiquidLevelTest : public LevelPlayTest {
protected:
    LiquidLevelTest() : LevelPlayTest(1) {}
};

TEST_F(LiquidLevelTest, TheSeesawTipsWithoutItsCrate) {
    LoadLevel("draw_027");
    Film("seesaw", 1, 0);
    Draw({{-40, -10}, {-36, 10}, {-26, 16}, {-12, 12}, {-8, 0}, {-7, -16}});
    Film("seesaw_shot", 36, 0.1);
    EXPECT_TRUE(WaitForState(LevelState::AllTargetsHitted));
}

TEST_F(LiquidLevelTest, EachTrapdoorHangsOnItsCrate) {
    std::vector<PerfectType> perfects;
    PerfectsManager::OnPerfectReceived.Add([&](PerfectType type, auto, LevelTarget*) { perfects.push_back(type); });
    LoadLevel("draw_028");
    Film("trapdoors", 1, 0);
    Draw({{-34, 16}, {-18, 26}, {0, 24}, {5, 8}, {5, -40}});
    Film("trapdoors_shot", 36, 0.1);
    EXPECT_TRUE(WaitForState(LevelState::AllTargetsHitted));
    EXPECT_THAT(perfects, testing::Contains(PerfectType::AcidEnter)) << "he fits through";
}

TEST_F(LiquidLevelTest, AFriendMustNotFallIn) {
    LoadLevel("draw_028");
    Draw({{-34, 16}, {-18, 26}, {-8, 16}, {-5, 0}, {-5, -40}});
    Film("friend_shot", 36, 0.1);
    EXPECT_TRUE(WaitForState(LevelState::FriendlyDeath));
}

}  // namespace
