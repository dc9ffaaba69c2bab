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

TEST_F(RigidbodyTest, ReachesItsTargetAndKeepsItsVelocity) {
    Physics::SetGravity({0, -9.81f});
    for (const BodyType type : {BodyType::Dynamic, BodyType::Kinematic}) {
        Rigidbody& body = Body(At("driven", {0, 0}), type);
        body.SetVelocity({0, 30});
        body.SetLinearDrag(2);
        body.MovePosition({12, 3});
        body.MoveRotation(40);
        EXPECT_EQ(body.Position(), Vector2(0, 0));
        EXPECT_NEAR(body.Velocity().y, 30, 1e-4);
        Frames(1);
        EXPECT_NEAR(body.Position().x, 12, 1e-3);
        EXPECT_NEAR(body.Position().y, 3, 1e-3);
        EXPECT_NEAR(body.Rotation(), 40, 1e-2);
        EXPECT_NEAR(body.Velocity().y, 30, 1e-4);
        EXPECT_NEAR(body.AngularVelocity(), 0, 1e-4);
        Frames(1);
        EXPECT_GT(body.Position().y, 3.4f);
    }
}

TEST_F(RigidbodyTest, PushesWhenDrivenAndJumpsLongWays) {
    Rigidbody& plank = Body(Box("plank", {0, 0}, {10, 10}), BodyType::Kinematic);
    Rigidbody& crate = Body(Box("crate", {12, 0}, {10, 10}));
    for (int i = 1; i <= 10; ++i) {
        plank.MovePosition({static_cast<float>(i), 0});
        Frames(1);
    }
    EXPECT_GT(crate.Position().x, 18);

    crate.SetPosition({30, 0});
    crate.SetVelocity({0, 0});
    plank.MovePosition({60, 0});
    Frames(1);
    EXPECT_EQ(plank.Position(), Vector2(60, 0));
    EXPECT_NEAR(crate.Position().x, 30, 1e-3);
}

TEST_F(RigidbodyTest, FollowsItsNode) {
    Node& root = At("root", {100, 0});
    Node& crate = Box("crate", {0, 0}, {10, 10});
    Rigidbody& body = Body(crate);
    body.SetVelocity({60, 0});
    crate.SetParent(&root, false);
    root.SetEuler({0, 0, 90});
    Frames(1);
    EXPECT_NEAR(crate.Position().x, 101, 1e-3);
    EXPECT_NEAR(body.Rotation(), 90, 1e-2);
    body.SetRotation(-30);
    EXPECT_NEAR(crate.Euler().z, 330, 1e-2);
    crate.SetPosition({0, 50, 7});
    Frames(1);
    EXPECT_TRUE(Approximately(crate.Position(), {1, 50, 7}));
}

// A figure that faces the other way, or stands below something mirrored, turns as it looks.
TEST_F(RigidbodyTest, TurnsMirroredNodesTheWayTheyLook) {
    Node& plain = At("plain", {0, 0});
    Node& mirrored = At("mirrored", {0, 0});
    mirrored.SetLocalScale({-1, 1, 1});
    for (Node* parent : {&plain, &mirrored}) {
        for (const float facing : {0.0f, 180.0f}) {
            Node& figure = Node::Create("figure", parent);
            figure.SetLocalEuler({0, facing, 0});
            Rigidbody& body = Body(figure);
            EXPECT_NEAR(body.Rotation(), 0, 1e-3);
            body.SetAngularDrag(0);
            body.SetAngularVelocity(60);
            Play(0.5);
            EXPECT_NEAR(body.Rotation(), 30, 1e-2);
            EXPECT_NEAR(AngleOf(figure.World().up.XY()), 120, 1e-2);
            EXPECT_NEAR(figure.LocalEuler().y, facing, 1e-2);
        }
    }
}

TEST_F(RigidbodyTest, LeavesAndRejoinsWhole) {
    Rigidbody& body = Body(Box("crate", {0, 0}, {10, 10}));
    body.SetVelocity({60, 0});
    body.SetSimulated(false);
    Frames(5);
    EXPECT_EQ(body.Position(), Vector2(0, 0));
    EXPECT_FALSE(Physics::RayCast({0, 20}, {0, -1}).collider);
    body.SetSimulated(true);
    EXPECT_TRUE(Physics::RayCast({0, 20}, {0, -1}).collider);
    Frames(1);
    EXPECT_NEAR(body.Position().x, 1, 1e-3);

    // Nothing of its motion survives a stay in a pool.
    body.Owner().SetActive(false);
    body.Owner().SetActive(true);
    EXPECT_EQ(body.Velocity(), Vector2(0, 0));
}

TEST_F(RigidbodyTest, FreezesAndThaws) {
    Physics::SetGravity({0, -10});
    Rigidbody& body = Body(Box("crate", {0, 0}, {10, 10}));
    body.SetConstraints(BodyConstraints::FreezeAll);
    Frames(10);
    EXPECT_EQ(body.Position(), Vector2(0, 0));
    body.SetConstraints(BodyConstraints::FreezeRotation);
    body.AddImpulse({0, 10}, {5, 0});
    Frames(10);
    EXPECT_GT(body.Position().y, 0.5f);
    EXPECT_EQ(body.Rotation(), 0);
    body.SetConstraints(BodyConstraints::None);
    body.AddImpulse({0, 10}, body.Position() + Vector2(5, 0));
    EXPECT_GT(body.AngularVelocity(), 1);
}

TEST_F(RigidbodyTest, CarriesItsRiders) {
    Physics::SetGravity({0, -98.1f});
    Rigidbody& platform = Body(Box("platform", {0, 0}, {60, 6}), BodyType::Kinematic);
    Rigidbody& crate = Body(Box("crate", {0, 8.1f}, {10, 10}));
    Play(0.5);
    for (int i = 1; i <= 60; ++i) {
        platform.MovePosition({i * 0.1f, 0});
        Frames(1);
    }
    EXPECT_NEAR(crate.Position().x, 6, 0.6);
}

TEST_F(RigidbodyTest, GivesTheSameResultForTheSameSteps) {
    const auto play = [] {
        Physics::SetGravity({0, -98.1f});
        Node& root = Node::Create("root");
        Node& floor = Node::Create("floor", &root);
        floor.Add<EdgeCollider>().SetPoints({{-100, 10}, {-20, 0}, {20, 0}, {100, 10}});
        Random random(5);
        std::vector<Rigidbody*> bodies;
        for (int i = 0; i < 30; ++i) {
            Node& crate = Node::Create("crate", &root);
            crate.SetPosition({random.Range(-40.0f, 40.0f), random.Range(20.0f, 120.0f)});
            crate.Add<BoxCollider>().SetSize({8, 8});
            bodies.push_back(&crate.Add<Rigidbody>());
        }
        Play(3);
        std::vector<Vector2> places;
        for (const Rigidbody* body : bodies) places.push_back(body->Position());
        root.DestroyNow();
        FreeRetired();
        return places;
    };
    const std::vector<Vector2> first = play();
    Physics::Stop();
    Physics::Start();
    EXPECT_EQ(first, play());
}

TEST_F(RigidbodyTest, WhatSleepsOnSomethingFallsWhenThatIsGone) {
    Physics::SetGravity({0, -50});
    Node& lower = Box("lower", {0, 0}, {10, 10});
    Node& upper = Box("upper", {0, 10}, {10, 10});
    for (Node* node : {&lower, &upper}) Body(*node).Sleep();
    Frames(10);
    EXPECT_EQ(upper.Position().y, 10);
    lower.SetActive(false);
    Frames(10);
    EXPECT_LT(upper.Position().y, 9.5f);
}
