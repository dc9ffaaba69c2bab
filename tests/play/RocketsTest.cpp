#include "BareLevelTest.h"
#include "engine/render/LineRenderer.h"
#include "engine/scene/Scene.h"
#include "game/GameServices.h"
#include "game/ILevelControllerService.h"
#include "game/content/Content.h"
#include "game/content/ContentManagement.h"
#include "levels/controllers/LevelStageController.h"
#include "levels/flow/LevelsManager.h"
#include "levels/shooting/projectiles/LevelProjectileController.h"
#include "levels/shooting/projectiles/ProjectileExplosion.h"
#include "levels/targets/bosses/EnemyBoss.h"
#include "levels/targets/bosses/RocketLaunchComponents.h"
#include "levels/targets/bosses/StageLevelTargetComponents.h"

using namespace Trazzle;
using Engine::Vector2;
using Engine::Vector3;

namespace {

// Rockets and arrows over a floor at height 0.
class RocketsTest : public BareLevelTest {
protected:
    using Way = std::vector<Vector2>;

    void SetUp() override {
        BareLevelTest::SetUp();
        AddFloor();
        ProjectileExplodeOnCollisionComponent::OnShouldExplode.Add(
            [this](Projectile* rocket, CollidableObject*) { exploded.push_back(rocket->ColorType()); });
    }

    static void Launch(ShooterColorType color, const Way& way) {
        Content::Management().CreateProjectile(ProjectileType::BossRocket, WeaponType::BossLauncher, color, way);
    }
    static void Shoot(ShooterColorType color, const Way& way) {
        Content::Management().CreateProjectile(ProjectileType::Arrow, WeaponType::Sniper, color, way);
    }
    static bool IsFlying(ProjectileType type) {
        return GameServices::Instance()->LevelControllerService().Projectile().IsAnyActiveProjectileExists(type);
    }

    std::vector<ShooterColorType> exploded;
};

TEST_F(RocketsTest, AnArrowTakesDownAllRocketsOfItsColourAndEndsWithTheLast) {
    using enum ShooterColorType;
    Launch(Red, {{-22, 80}, {60, 80}});
    Launch(Red, {{-15, 60}, {60, 60}});
    Launch(Blue, {{-7, 40}, {60, 40}});
    Shoot(Red, {{0, 20}, {0, 100}});
    Film("intercept", 12, 0.08);
    Play(1.5);
    EXPECT_EQ(exploded, (std::vector{Red, Red}));
    EXPECT_FALSE(IsFlying(ProjectileType::Arrow));
}

TEST_F(RocketsTest, ARocketThatGetsThroughKillsAShooter) {
    LevelTarget& friendly = AddFigure(shooter, {20, 0, 0});
    Play(0.5);
    Launch(ShooterColorType::Blue, {{-50, 80}, {-20, 70}, {20, 14}});
    Film("shooter", 24, 0.1);
    Play(1);
    EXPECT_EQ(exploded.size(), 1u);
    EXPECT_TRUE(friendly.IsHitted());
    EXPECT_FALSE(IsFlying(ProjectileType::BossRocket));
}

// The second stage of a boss: a blue rocket, and red shots hurt him.
class BossRocketsTest : public LevelPlayTest {
protected:
    BossRocketsTest() : LevelPlayTest(1) {
        LoadLevel("draw_boss_001");
        LevelTargetRocketLaunchComponent::OnRocketsLaunched.Add(
            [this](const LevelTargetRocketLaunchComponent::Rockets& rockets) { launched += rockets.size(); });
        LevelTargetRocketLaunchComponent::OnAllRocketsDestroyed.Add([this] { areAllGone = true; });
        GameServices::Instance()->LevelControllerService().Stage().ApplyStage(1);
        Film("boss_comes", 12, 0.5);
    }

    size_t launched = 0;
    bool areAllGone = false;
};

TEST_F(BossRocketsTest, TheArrowOfItsColourStopsIt) {
    Draw({{-38, -45}, {-10, -30}, {8, -30}, {16, -24}, {-4, 0}, {-9, 11}});
    Film("boss_intercepted", 24, 0.08);
    EXPECT_EQ(launched, 1u);
    EXPECT_TRUE(areAllGone);
    EXPECT_NE(Level().CurrentState(), LevelState::FriendlyDeath);
}

TEST_F(BossRocketsTest, AnotherColourLetsItPassAndSomebodyDies) {
    Draw({{38, -45}, {20, -20}, {-14, 40}});
    Film("boss_missed", 24, 0.1);
    EXPECT_TRUE(areAllGone);
    EXPECT_EQ(Level().CurrentState(), LevelState::FriendlyDeath);
}

TEST_F(BossRocketsTest, ALineEndsWithItsStageAlsoWhileItIsBeingDrawn) {
    const auto linePoints = [] {
        size_t count = 0;
        for (const auto* line : Engine::Scene::FindAll<Engine::LineRenderer>()) count += line->Points().size();
        return count;
    };
    EXPECT_GT(linePoints(), 20u);
    auto* boss = Engine::Scene::Find<EnemyBoss>();
    boss->OnAppeared.Raise();
    EXPECT_EQ(linePoints(), 0u) << "it is drawn anew";
    Play(0.5);
    EXPECT_GT(linePoints(), 0u);
    StageLevelTargetComponent::OnShouldChangeStage.Raise(1, boss);
    Play(0.1);
    EXPECT_EQ(linePoints(), 0u);

    boss->OnAppeared.Raise();
    Play(0.5);
    EXPECT_GT(linePoints(), 0u);
    boss->MarkDefeated();
    Play(0.1);
    EXPECT_EQ(linePoints(), 0u) << "no rocket comes any more";
}

TEST_F(BossRocketsTest, ANewDrawingTakesItBack) {
    Draw({{-38, -45}, {-30, -20}});
    Play(0.5);
    Touch(Engine::TouchPhase::Began, {-38, -45});
    Touch(Engine::TouchPhase::Moved, {-30, -40});
    Touch(Engine::TouchPhase::Moved, {-10, -40});
    Film("boss_taken_back", 4, 0.1);
    EXPECT_FALSE(GameServices::Instance()->LevelControllerService().Projectile().IsAnyActiveProjectileExists());
    Touch(Engine::TouchPhase::Ended, {-5, -40});
    EXPECT_EQ(launched, 2u);
}

}  // namespace
