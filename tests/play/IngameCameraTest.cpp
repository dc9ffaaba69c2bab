#include "PlayTest.h"
#include "game/modes/GameMode.h"
#include "levels/flow/LevelsManager.h"
#include "levels/looks/IngameCamera.h"

using namespace Trazzle;

namespace {

class IngameCameraTest : public PlayTest {
protected:
    IngameCameraTest() { EXPECT_TRUE(WaitForLaunch()); }

    IngameCamera& Director() const { return *IngameCamera::Instance(); }
    Engine::Camera& Camera() const { return *Director().Camera(); }
    Engine::Vector3 Place() const { return Camera().Owner().LocalPosition(); }
};

TEST_F(IngameCameraTest, LooksAtMenusFromCloserBy) {
    const float size = Camera().Size();
    LevelsManager::Instance()->UnloadLevel();
    LevelsManager::Instance()->LoadScene(GameMode::Draw, GameMode::MenuScene);
    EXPECT_EQ(Camera().Size(), size / 2);
    EXPECT_EQ(Place().y, -16);
    LevelsManager::Instance()->UnloadLevel();
    LevelsManager::Instance()->LoadLevel(GameMode::Draw, 0);
    EXPECT_EQ(Camera().Size(), size);
    EXPECT_EQ(Place().y, 0);
}

TEST_F(IngameCameraTest, ANewZoomBeginsWhereTheOneBeforeWouldHaveEnded) {
    const float size = Camera().Size();
    Director().Zoom(0.5f, 1);
    Play(0.2);
    Director().Zoom(0.5f, 1);
    EXPECT_NEAR(Camera().Size(), size / 2, 1e-3);
    Play(1.1);
    EXPECT_NEAR(Camera().Size(), size / 4, 1e-3);
    Director().ClearAll();
    EXPECT_EQ(Camera().Size(), size);
}

TEST_F(IngameCameraTest, ShakesAndStandsStillAgain) {
    const Engine::Vector3 place = Place();
    Director().Shake(0, 0.5f, 5, 20, 90, true);
    float widest = 0;
    for (int frame = 0; frame < 20; ++frame) {
        Frames(1);
        widest = std::max(widest, (Place() - place).Length());
    }
    EXPECT_GT(widest, 1);
    Director().Shake(0, 0, 5, 20, 90, true);
    EXPECT_NEAR((Place() - place).Length(), 0, 1e-3) << "a shake without time only ends the one before";
}

}  // namespace
