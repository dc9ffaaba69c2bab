#include "EngineTest.h"
#include "engine/physics/Physics.h"
#include "levels/objects/base/PreviousFrameRigidbody2D.h"
#include "levels/objects/physical/ArcAimSettings.h"
#include "levels/objects/physical/PhysicsCalculation.h"

using namespace Trazzle;
using Engine::Vector2;

class PhysicsCalculationTest : public EngineTest {
protected:
    PhysicsCalculationTest() {
        Engine::Physics::SetGravity({});
        SceneActorLifecycle::Initialize();
    }
    static Engine::Rigidbody& Body(float mass, Vector2 velocity) {
        auto& body = Engine::Node::Create("body").Add<Engine::Rigidbody>();
        body.SetMass(mass);
        body.SetVelocity(velocity);
        return body;
    }
};

TEST_F(PhysicsCalculationTest, ABlowIsRatedByHowBothMovedBefore) {
    PreviousFrameRigidbody2D a(&Body(2, {3, 0}));
    PreviousFrameRigidbody2D b(&Body(4, {-1, 0}));
    a.Initialize();
    b.Initialize();
    EXPECT_EQ(PhysicsCalculation::GetImpulsMagnitude(a, b), 12);
    EXPECT_EQ(PhysicsCalculation::GetImpulsMagnitude({3, 4}, 2), 10);
    EXPECT_GT(PhysicsCalculation::CalculateAcceleration(0, 5, 0), 1e30f);
    EXPECT_EQ(PhysicsCalculation::CalculateAcceleration(2, 5, 2), 1.5f);
}

TEST_F(PhysicsCalculationTest, ATrackerIsOneStepBehind) {
    Engine::Rigidbody& body = Body(1, {1, 0});
    PreviousFrameRigidbody2D tracker(&body);
    tracker.Initialize();
    EXPECT_EQ(tracker.Velocity(), Vector2(1, 0));
    for (const float expected : {1.0f, 2.0f, 3.0f}) {
        body.SetVelocity({body.Velocity().x + 1, 0});
        Frames(1);
        EXPECT_EQ(tracker.Velocity(), Vector2(expected, 0));
    }
    tracker.Deinitialize();
    Frames(2);
    EXPECT_EQ(tracker.Velocity(), Vector2(3, 0));
}

TEST_F(PhysicsCalculationTest, AnAimedThrowComesDownOnItsPoint) {
    Engine::Physics::SetGravity({0, -10});
    ArcAimSettings aim;
    aim.distanceForMinFlyTime = 10;
    aim.distanceForMaxFlyTime = 30;
    aim.minProjectileFlyTime = 1;
    aim.maxProjectileFlyTime = 3;
    const struct {
        Vector2 point;
        float time;
    } throws[] = {{{40, 5}, 1}, {{-40, 20}, 2}, {{15, -30}, 3}, {{-15, 90}, 3}};
    for (const auto& [point, time] : throws) {
        const float angle = PhysicsCalculation::CalculateAngle(point, aim, 2);
        const float speed = PhysicsCalculation::CalculateAutoAimProjectileSpeed(point, aim, 2);
        EXPECT_GT(speed, 0);
        EXPECT_NEAR(speed * std::cos(angle) * time, point.x, 0.01);
        EXPECT_NEAR(speed * std::sin(angle) * time - 10 * time * time, point.y, 0.01);
    }
}
