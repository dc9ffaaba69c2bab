#include "PhysicsTest.h"
#include "engine/physics/Rigidbody.h"

using namespace Engine;

using RigidbodyTest = PhysicsTest;

TEST_F(RigidbodyTest, FallsAndComesToRest) {
    Physics::SetGravity({0, -9.81f});
    Box("floor", {0, 0}, {100, 10});
    Node& crate = Box("crate", {0, 40}, {10, 10});
    Rigidbody& body = Body(crate);
    body.SetGravityScale(10);
    Frames(10);
    EXPECT_NEAR(body.Velocity().y, -98.1f / 6, 1e-2);
    Play(4);
    EXPECT_NEAR(crate.Position().y, 10, 0.2);
    EXPECT_FALSE(body.IsAwake());
}

TEST_F(RigidbodyTest, SpeaksWorldUnits) {
    Rigidbody& body = Body(Box("crate", {0, 0}, {10, 10}));
    body.SetMass(4);
    body.AddImpulse({40, 0});
    EXPECT_NEAR(body.Velocity().x, 10, 1e-3);
    body.AddTorqueImpulse(4 * (10 * 10 + 10 * 10) / 12.0f);  // the box's own inertia: one radian per second
    EXPECT_NEAR(body.AngularVelocity(), RadiansToDegrees, 1e-2);
    Play(1);
    EXPECT_NEAR(body.Position().x, 10, 0.05);
}
