#include "LevelPlayTest.h"
#include "game/GameServices.h"
#include "game/ILevelControllerService.h"
#include "game/content/CommonMechanicAvailability.h"
#include "levels/shooting/projectiles/LevelProjectileController.h"
#include "levels/targets/LevelTargetController.h"
#include "levels/targets/shooters/LevelPathController.h"
#include "levels/targets/shooters/Shooter.h"

using namespace Trazzle;
using Engine::TouchPhase;

namespace {

class InkTest : public LevelPlayTest {
protected:
    InkTest() : LevelPlayTest(1) {}

    // As a developer would; it counts from the next level on.
    void LimitInk(bool isLimited = true) {
        LevelPathController::UaAbTestMechanic().ChangeMechanicAvailability(isLimited);
        LevelsManager::Instance()->UnloadLevel();
        LevelsManager::Instance()->LoadLevel(GameMode::Draw, 0);
        LevelsManager::Instance()->PlayLevel();
        ASSERT_TRUE(WaitForState(LevelState::Playing));
        Play(1);
        path.OnPathChanged.Add([this](float share) { used = share; });
    }
    // Up and down, without lifting the finger.
    void Scribble(int lines) {
        Touch(TouchPhase::Began, {-32, -42});
        for (float y = -42; y < -10; y += 3) Touch(TouchPhase::Moved, {-32, y});
        for (int line = 0; line < lines; ++line) {
            for (int step = 0; step <= 10; ++step) {
                const float y = static_cast<float>(line % 2 == 0 ? step : 10 - step) * 7 - 10;
                Touch(TouchPhase::Moved, {-30 + 2 * static_cast<float>(line), y});
            }
        }
    }

    const ILevelControllerService& controllers = GameServices::Instance()->LevelControllerService();
    LevelPathController& path = controllers.Path();
    float used = 0;
};

TEST_F(InkTest, ADrawingEndsWhenThereIsNoneLeft) {
    LimitInk();
    Scribble(4);
    EXPECT_GT(used, 0.3f);
    EXPECT_LT(used, 1);
    EXPECT_FALSE(controllers.Projectile().IsAnyActiveProjectileExists());
    Scribble(14);
    EXPECT_EQ(used, 1);
    EXPECT_TRUE(controllers.Projectile().IsAnyActiveProjectileExists())
        << "the arrow flies without waiting for the finger";
}

TEST_F(InkTest, ThereIsEnoughForEverythingOtherwise) {
    Scribble(18);
    EXPECT_GT(controllers.Target().GetShooters().front()->DrawingPathDistance(), 600);
    EXPECT_FALSE(controllers.Projectile().IsAnyActiveProjectileExists());
}

TEST_F(InkTest, NobodyCountsItAnyMoreAfterTheLimitIsGone) {
    LimitInk();
    LimitInk(false);
    Scribble(4);
    EXPECT_EQ(used, 0);
}

}  // namespace
