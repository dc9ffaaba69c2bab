#include "BareLevelTest.h"
#include "game/GameManager.h"
#include "game/HitEvents.h"
#include "game/ILevelControllerService.h"
#include "game/LevelEvents.h"
#include "game/Shortcuts.h"
#include "levels/objects/base/Projectile.h"

using namespace Trazzle;
using Engine::Vector2;

namespace {

// One who is struck, and one who keeps the level going.
class HitMotionTest : public BareLevelTest {
protected:
    void SetUp() override {
        BareLevelTest::SetUp();
        AddFloor();
        other = &AddFigure(enemy, {-45, 0, 0});
        Engine::FrameLoop::OnFixedStep.Add([this](float) {
            if (victim && victim->Ragdoll2D()->IsActive()) fall.push_back(victim->FocusPostion().XY());
        });
    }

    // Until the frame in which the arrow hits.
    void Strike() {
        victim = &AddFigure(enemy, {20, 0, 0});
        standing = victim->Renderer()->SharedMaterial();
        Play(0.5);
        arrow = Content::Management().CreateProjectile(ProjectileType::Arrow, WeaponType::Sniper, ShooterColorType::Red,
                                                       {{-20, 12}, {70, 12}});
        ASSERT_TRUE(WaitFor([this] { return victim->IsHitted(); }));
    }
    void Clear() {
        OurLevel().ClearObjects({victim.Get()});
        if (arrow) arrow->Destroy();
    }
    bool IsWhite() const { return victim->Renderer()->SharedMaterial() != standing; }

    Engine::Ref<LevelTarget> other;
    Engine::Ref<LevelTarget> victim;
    Engine::Ref<Projectile> arrow;
    const Engine::Material* standing = nullptr;
    std::vector<Vector2> fall;  // of the victim, after each physics step
};

TEST_F(HitMotionTest, TimeStandsForAMomentAndNobodyLandsElsewhere) {
    Strike();
    EXPECT_TRUE(IsWhite());
    int frames = 0;
    for (; GameManager::TimeScale() < 1 && frames < 60; ++frames) Frames(1);
    EXPECT_TRUE(frames >= 2 && frames <= 4) << frames;
    EXPECT_FALSE(IsWhite());
    Play(1.5);
    const std::vector<Vector2> felt = std::exchange(fall, {});
    ASSERT_GT(felt.size(), 80u);

    Clear();
    HitEvents::OnBlow.Clear();
    Strike();
    EXPECT_EQ(GameManager::TimeScale(), 1);
    Play(1.5);
    for (size_t step = 0; step < 80; ++step) ASSERT_NEAR(Distance(fall[step], felt[step]), 0, 0.01) << "step " << step;
}

TEST_F(HitMotionTest, EndsWithTheLevelAndWithANewDrawing) {
    for (const bool isNewDrawing : {true, false}) {
        Strike();
        ASSERT_TRUE(IsWhite() && GameManager::TimeScale() < 1);
        if (isNewDrawing) {
            LevelEvents::OnLevelStateChanged.Raise(LevelState::ReturnToInitial);
        } else {
            Controllers().Deinitialize();
        }
        EXPECT_FALSE(IsWhite());
        EXPECT_EQ(GameManager::TimeScale(), 1);
        Clear();
    }
}

TEST_F(HitMotionTest, AFriendUponWhomSomethingFallsAfterTheWinIsNotLost) {
    LevelTarget& saved = AddFigure(hostage, {20, 0, 0});
    other->MarkHitted();
    HitEvents::OnBlow.Raise(saved, {20, 20}, {0, -60}, BlowKind::Crush);
    EXPECT_EQ(GameManager::TimeScale(), 1);
}

TEST_F(HitMotionTest, AHeavyThingIsFeltWhenItComesDown) {
    std::vector<float> thumps;
    HitEvents::OnThump.Add([&thumps](const LevelObject&, Vector2 place, float weight) {
        EXPECT_NEAR(place.y, 0, 1);
        thumps.push_back(weight);
    });
    Drop(metalBox, {20, 6.5f, 0});
    Play(0.5);
    EXPECT_TRUE(thumps.empty()) << "it has hardly fallen";
    Drop(bigMetalBox, {50, 60, 0});
    Play(2);
    ASSERT_FALSE(thumps.empty());
    EXPECT_GT(thumps.front(), 0.8f);
}

}  // namespace
