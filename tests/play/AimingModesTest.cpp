#include <fstream>

#include "LevelPlayTest.h"
#include "app/services/GameServices.h"
#include "app/services/LevelControllerService.h"
#include "engine/render/Graphics.h"
#include "levels/controllers/LevelProjectileController.h"
#include "levels/controllers/LevelTargetController.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "levels/shooting/input/Shooter.h"
#include "levels/shooting/projectiles/ProjectilePullThrowComponent.h"
#include "levels/shooting/projectiles/ProjectileStay.h"
#include "screens/tutorials/TutorialManager.h"

using namespace Trazzle;
using Engine::Vector2;

namespace {

// The levels in which the player aims instead of drawing.
class AimingModesTest : public PlayTest {
protected:
    void SetUp() override {
        ASSERT_TRUE(WaitForState(LevelState::Playing));
        using enum TutorialType;
        for (TutorialType type : {BoltwingSniper, Shotgun, Gravitygun}) TutorialManager::CompleteTutorial(type);
    }

    static Trazzle::Level& Level() { return LevelsManager::Instance()->Level(); }
    static bool WaitForState(LevelState state) {
        return WaitFor([state] { return LevelsManager::HasFoundInstance() && Level().CurrentState() == state; }, 10);
    }
    // Numbers count from 1.
    static void Load(GameMode mode, int level) {
        LevelsManager::Instance()->UnloadLevel();
        LevelsManager::Instance()->LoadLevel(mode, level - 1);
        LevelsManager::Instance()->PlayLevel();
        ASSERT_TRUE(WaitForState(LevelState::Playing));
        Play(0.7);
    }
    static ILevelControllerService& Controllers() { return GameServices::Instance()->LevelControllerService(); }
    static Trazzle::Shooter& Shooter() { return *Controllers().Target().GetShooters().front(); }
    template <class T>
    static T& Find() {
        for (const auto& object : Level().LevelObjects()) {
            if (auto* found = dynamic_cast<T*>(object.Get())) return *found;
        }
        throw std::logic_error("not in this level");
    }

    // Places are in the world.
    static void Touch(Engine::TouchPhase phase, Vector2 place) {
        const auto* camera = IngameCamera::Instance()->Camera();
        Engine::Input::FeedTouch(0, phase, camera->WorldToScreen({place.x, place.y, 0}).XY());
        Frames(1);
    }
    static void Aim(Vector2 at) {
        const Vector2 from = at + Vector2(0, -12);
        Touch(Engine::TouchPhase::Began, from);
        for (int i = 1; i <= 12; ++i) Touch(Engine::TouchPhase::Moved, from + Vector2(0, static_cast<float>(i)));
    }
    static void Shoot(Vector2 at) {
        Aim(at);
        Touch(Engine::TouchPhase::Ended, at);
    }

    // For whoever wants to see how it looks.
    static void SavePictures(const std::string& name, int count = 1, double seconds = 0) {
        const char* pictures = std::getenv("TRAZZLE_PICTURES");
        for (int i = 0; pictures && i < count; ++i, Play(seconds))
            std::ofstream(Engine::Format("{0}/{1}_{2}.png", pictures, name, 100 + i))
                << Engine::Graphics::Picture().ToPng();
    }
};

struct Solution {
    GameMode mode;
    int level;
    std::vector<Vector2> shots;  // where the finger lifts
};
void PrintTo(const Solution& solution, std::ostream* out) { *out << Engine::NameOf(solution.mode) << solution.level; }

class AimingSolutionsTest : public AimingModesTest, public testing::WithParamInterface<Solution> {};

TEST_P(AimingSolutionsTest, WinsTheLevel) {
    const Solution& solution = GetParam();
    Load(solution.mode, solution.level);
    for (size_t i = 0; i < solution.shots.size(); ++i) {
        ASSERT_EQ(Level().CurrentState(), LevelState::Playing) << "before shot " << i;
        const std::string name = Engine::Format("{0}{1}_{2}", solution.mode, solution.level, i);
        Aim(solution.shots[i]);
        SavePictures(name + "_0aim");
        Touch(Engine::TouchPhase::Ended, solution.shots[i]);
        SavePictures(name + "_1shot", 18, 0.05);
        if (!std::getenv("TRAZZLE_PICTURES")) Play(0.9);
    }
    EXPECT_TRUE(WaitForState(LevelState::AllTargetsHitted));
}

INSTANTIATE_TEST_SUITE_P(
    , AimingSolutionsTest,
    testing::Values(Solution{GameMode::BoltwingLegacyShotgun, 1, {{20, -42}, {38, 12}}},
                    Solution{GameMode::BoltwingLegacyShotgun, 2, {{24, -30}, {42, 14}}},
                    Solution{GameMode::BoltwingLegacySniper, 1, {{-2, 38}}},
                    Solution{GameMode::BoltwingLegacySniper, 2, {{30, 6}}},
                    Solution{GameMode::BoltwingLegacyGravygun, 1, {{20, -44}, {34, -42}}},
                    Solution{GameMode::BoltwingLegacyGravygun, 2, {{27, -5}, {44, 10}, {28, -40}, {48, -40}}}),
    [](const auto& info) { return Engine::NameOf(info.param.mode) + std::to_string(info.param.level); });

}  // namespace
