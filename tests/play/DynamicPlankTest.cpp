#include <gmock/gmock.h>

#include "BareLevelTest.h"
#include "levels/objects/walls/DynamicPlank.h"

using namespace Trazzle;
using Engine::Vector2;

namespace {

class DynamicPlankTest : public BareLevelTest {
protected:
    static constexpr int plankIndex = 171;
    static constexpr Vector2 points[] = {{0, 60}, {30, 60}, {30, 90}};

    // From the first point on.
    static DynamicPlank& AddPlank(DynamicPlank::CycleType cycle, float speed, float lastAngle = 0) {
        return dynamic_cast<DynamicPlank&>(
            Add(plankIndex, points[0],
                Engine::Format(R"({{"cycleType": {0}, "speed": {1}, "path": [{{"position": {{"x": 30, "y": 60}}}},
                    {{"position": {{"x": 30, "y": 90}}, "rotation": {{"z": {2}}}}}]}})",
                               static_cast<int>(cycle), speed, lastAngle)));
    }
    static size_t Shown(const DynamicPlank& plank, std::string_view picture) {
        return static_cast<size_t>(std::ranges::count_if(
            plank.Owner().GetAllBelow<Engine::SpriteRenderer>(), [picture](const Engine::SpriteRenderer* renderer) {
                return renderer->IsEnabled() && renderer->Picture() && renderer->Picture()->Name().ends_with(picture);
            }));
    }
};

TEST_F(DynamicPlankTest, VisitsItsPoints) {
    using enum DynamicPlank::CycleType;
    const std::pair<DynamicPlank::CycleType, const char*> cases[] = {
        {None, "012"}, {YoYo, "0121012"}, {Circle, "0120120"}};
    for (const auto& [cycle, expected] : cases) {
        DynamicPlank& plank = AddPlank(cycle, 60);
        std::string visited;
        for (int frame = 0; frame < 300; ++frame) {
            for (size_t i = 0; i < std::size(points); ++i) {
                const char name = static_cast<char>('0' + i);
                const bool isThere = Distance(plank.Rigidbody2D()->Position(), points[i]) < 0.01f;
                if (isThere && !visited.ends_with(name)) visited += name;
            }
            Frames(1);
        }
        EXPECT_EQ(visited.substr(0, 7), expected) << Engine::NameOf(cycle);
        plank.FinishGame();
    }
}

TEST_F(DynamicPlankTest, TurnsBackWhereItsWayIsBlocked) {
    using enum DynamicPlank::CycleType;
    AddWall({{34, 70}, {44, 70}, {44, 40}, {34, 40}});
    for (const auto cycle : {YoYo, Circle}) {
        DynamicPlank& plank = AddPlank(cycle, 30);
        Play(1.3);
        EXPECT_NEAR(plank.Rigidbody2D()->Position().x, 18.5f, 0.5f);  // half its length before the wall
        Play(1);
        EXPECT_NEAR(plank.Rigidbody2D()->Position().x, cycle == YoYo ? 0 : 18.5f, 6);
        plank.FinishGame();
    }
}

TEST_F(DynamicPlankTest, ShowsItsWayOnce) {
    using enum DynamicPlank::CycleType;
    struct Look {
        DynamicPlank::CycleType cycle;
        float angle;
        size_t ways, bigGears, smallGears;
    };
    // A plank that turns wears a big gear itself.
    for (const auto& [cycle, angle, ways, bigGears, smallGears] :
         {Look{YoYo, 0, 2, 2, 1}, Look{Circle, 0, 3, 0, 3}, Look{None, 45, 2, 3, 1}}) {
        DynamicPlank& plank = AddPlank(cycle, 30, angle);
        for (const char* moment : {"new", "back at its beginning"}) {
            EXPECT_EQ(plank.Owner().GetAllBelow<Engine::LineRenderer>().size(), ways) << moment;
            EXPECT_EQ(Shown(plank, "gear_m"), bigGears) << moment;
            EXPECT_EQ(Shown(plank, "gear_s"), smallGears) << moment;
            Play(0.7);
            plank.ReturnToInitialState();
            EXPECT_LT(Distance(plank.Rigidbody2D()->Position(), points[0]), 0.01f);
        }
        plank.FinishGame();
    }
}

// It waits above the view for the boss's next stage.
TEST_F(DynamicPlankTest, ShowsNoWayBeforeItHasCome) {
    DynamicPlank& plank = AddPlank(DynamicPlank::CycleType::YoYo, 30);
    LevelObject& object = plank;
    const StageLevelObjectData stage{.position = points[0]};
    object.PrepareForAppear(stage);
    Play(0.5);
    EXPECT_TRUE(plank.Owner().GetAllBelow<Engine::LineRenderer>().empty());
    EXPECT_EQ(Shown(plank, "gear_m"), 0);
    object.ComeObject(stage, true);
    object.FinishStageChange(0);
    EXPECT_EQ(plank.Owner().GetAllBelow<Engine::LineRenderer>().size(), 2);
    Play(0.5);
    EXPECT_NEAR(plank.Rigidbody2D()->Position().x, 15, 1) << "it does not travel";
}

TEST_F(DynamicPlankTest, HoldsAgainAfterItHasFallen) {
    DynamicPlank& plank = AddPlank(DynamicPlank::CycleType::None, 60);
    plank.FreeFallObject(true);
    Play(0.5);
    plank.ReturnToInitialState();
    Play(3);
    EXPECT_LT(Distance(plank.Rigidbody2D()->Position(), points[2]), 0.1f);
}

TEST_F(DynamicPlankTest, TakesAlongWhoStandsOnItAndTurns) {
    LevelTarget& rider = AddFigure(enemy, {0, 62.3f});
    DynamicPlank& plank = AddPlank(DynamicPlank::CycleType::None, 15, 30);
    Film("plank", 7, 0.3);
    EXPECT_NEAR(rider.FocusPostion().x, 30, 3);
    EXPECT_FALSE(rider.Ragdoll2D()->IsActive());
    Film("plank_turning", 12, 0.3);
    EXPECT_NEAR(plank.Rigidbody2D()->Rotation(), 30, 0.5f);
}

TEST_F(DynamicPlankTest, HoldsWhoIsLinkedToItUntilHeIsSafe) {
    LevelTarget& rider = AddFigure(hostage, {0, 62.3f});
    DynamicPlank& plank = AddPlank(DynamicPlank::CycleType::YoYo, 30);
    rider.SetLinks({&plank});
    Play(5);
    EXPECT_FALSE(rider.Ragdoll2D()->IsActive()) << "it has turned round under him";
    rider.SetImmortal(true);
    const Vector2 place = plank.Rigidbody2D()->Position();
    Play(0.5);
    EXPECT_LT(Distance(plank.Rigidbody2D()->Position(), place), 0.1f);
}

}  // namespace
