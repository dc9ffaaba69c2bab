#include "LevelPlayTest.h"
#include "game/GameServices.h"
#include "game/ILevelEnvironment.h"
#include "levels/repository/LevelData.h"
#include "levels/targets/shooters/Shooter.h"
#include "levels/targets/shooters/ShooterForcemeterComponent.h"
#include "levels/targets/shooters/ShooterImmortalityComponents.h"
#include "meta/strength/ForceMeterScreen.h"

using namespace Trazzle;

namespace {

// The shooter of a level, in a scene with a strength meter.
class ForcemeterShooterTest : public LevelPlayTest {
protected:
    ForcemeterShooterTest() : LevelPlayTest(1) { component.Initialize(shooter); }

    void Start(GameMode scene) {
        GameServices::Instance()->LevelEnvironment().LoadEnvironment(GameMode::Draw, 0, false, WeaponType::Sniper,
                                                                     scene, LevelType::Simple, LevelData(), 0);
        component.StartGame();
        Level::OnLevelStateChanged.Raise(LevelState::Initialized);
    }
    std::string Playing() const { return shooter.SkeletonAnimation()->State()->Current(0)->Name(); }

    Shooter& shooter = *Engine::Scene::FindAll<Shooter>().front();
    ShooterForcemeterComponent component;
};

TEST_F(ForcemeterShooterTest, SwingsTheHammerForEveryHit) {
    Engine::Node* struck = nullptr;
    ShooterForcemeterComponent::OnShouldEnableLightning.Add([&](Engine::Node* place) { struck = place; });
    Start(GameMode::ForcemeterScene);
    EXPECT_EQ(Playing(), "idle_hammer");

    for (const auto& [stage, animation] : {std::pair(0, "hammer_1"), std::pair(2, "hammer_3")}) {
        struck = nullptr;
        ForceMeterScreen::OnShouldPlayHitAnimation.Raise(stage);
        EXPECT_EQ(Playing(), animation);
        EXPECT_TRUE(WaitFor([&] { return struck == shooter.ForcemeterHammerFxRoot(); }));
        EXPECT_EQ(Playing(), animation) << "the hammer lands before the swing ends";
        EXPECT_TRUE(WaitFor([&] { return Playing() == "idle_hammer"; }));
        EXPECT_EQ(shooter.ForcemeterFxRoot()->ChildCount(), 1u) << "the effect of the stage alone";
    }

    ForceMeterScreen::OnShouldPlayHitAnimation.Raise(7);
    EXPECT_TRUE(WaitFor([&] { return Playing() == "idle_hammer"; })) << "a stage without a swing";
    component.StopListening();
    component.Deinitialize();
    EXPECT_EQ(shooter.ForcemeterFxRoot()->ChildCount(), 0u);
    ForceMeterScreen::OnShouldPlayHitAnimation.Raise(0);
    EXPECT_EQ(Playing(), "idle_hammer");
}

TEST_F(ForcemeterShooterTest, MindsHisOwnBusinessElsewhere) {
    Start(GameMode::None);
    const std::string before = Playing();
    ForceMeterScreen::OnShouldPlayHitAnimation.Raise(0);
    EXPECT_EQ(Playing(), before);
}

TEST_F(ForcemeterShooterTest, IsImmortalFromTheStartOrOnceHeHasWon) {
    EXPECT_TRUE(shooter.IsImmortal());
    ShooterImmortalityOnWinComponent onWin;
    onWin.Initialize(shooter);
    onWin.StartGame();
    EXPECT_FALSE(shooter.IsImmortal());
    Level().ChangeState(LevelState::AllTargetsHitted);
    EXPECT_TRUE(shooter.IsImmortal());
}

}  // namespace
