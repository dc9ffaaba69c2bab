#include "PhysicsTest.h"
#include "engine/physics/Joint.h"

using namespace Engine;

namespace {

class JointTest : public PhysicsTest {
protected:
    JointTest() { Physics::SetGravity({0, -98.1f}); }
};

}  // namespace

TEST_F(JointTest, HangsFromTheWorldWhileEnabled) {
    Node& crate = Box("crate", {20, 0}, {10, 10});
    Body(crate);
    auto& joint = crate.Add<HingeJoint>();
    joint.SetAnchor({-20, 0});
    Play(2);
    EXPECT_NEAR(crate.Position().XY().Length(), 20, 0.5);
    EXPECT_TRUE(Approximately(joint.ConnectedAnchor(), {0, 0}));
    const Vector2 before = crate.Position().XY();
    joint.SetEnabled(false);
    Play(1);
    EXPECT_LT(crate.Position().y, before.y - 20);
    crate.Get<Rigidbody>()->SetVelocity({0, 0});
    const float y = crate.Position().y;
    joint.SetEnabled(true);  // takes hold where it is now
    Play(1);
    EXPECT_GT(crate.Position().y, y - 41);
    joint.Destroy();
    Play(1);
    EXPECT_LT(crate.Position().y, y - 41);
}

TEST_F(JointTest, WeldsBodiesAsTheyStand) {
    Rigidbody& carrier = Body(Box("carrier", {0, 0}, {20, 4}), BodyType::Kinematic);
    Node& rider = Box("rider", {3, 10}, {6, 6});
    rider.SetEuler({0, 0, 20});
    Rigidbody& body = Body(rider);
    rider.Add<FixedJoint>().SetConnectedBody(&carrier);
    for (int i = 1; i <= 60; ++i) {
        carrier.MovePosition({i * 1.0f, 0});
        Frames(1);
    }
    Play(0.5);
    EXPECT_NEAR(rider.Position().x, 63, 0.3);
    EXPECT_NEAR(rider.Position().y, 10, 0.3);
    EXPECT_NEAR(body.Rotation(), 20, 2);

    // What held it is gone: it falls, and is not nailed to the world.
    carrier.Owner().Destroy();
    Play(0.5);
    EXPECT_LT(rider.Position().y, 0);
}

TEST_F(JointTest, HoldsNothingByItself) {
    Rigidbody& crate = Body(Box("crate", {0, 0}, {6, 6}));
    crate.Owner().Add<FixedJoint>().SetConnectedBody(&crate);
    crate.SetVelocity({10, 0});
    Play(1);
    EXPECT_NEAR(crate.Position().x, 10, 0.1);
}

TEST_F(JointTest, KeepsItsLimits) {
    Node& arm = At("arm", {0, 0});
    auto& collider = arm.Add<BoxCollider>();
    collider.SetSize({20, 4});
    collider.SetOffset({10, 0});
    Rigidbody& body = Body(arm);
    arm.Add<HingeJoint>().SetLimits(-30, 30);
    Play(2);
    EXPECT_NEAR(body.Rotation(), -30, 2);
}

TEST_F(JointTest, LetsConnectedBodiesPassEachOther) {
    for (const bool doCollide : {false, true}) {
        Node& post = Box("post", {0, 0}, {10, 10});
        Rigidbody& postBody = Body(post, BodyType::Static);
        Node& arm = Box("arm", {0, 5.5f}, {4, 20});
        Body(arm);
        auto& joint = arm.Add<HingeJoint>();
        joint.SetConnectedBody(&postBody);
        joint.SetAnchor({0, 9.5f});
        joint.SetCollidesConnected(doCollide);
        ContactLog& log = post.Add<ContactLog>();
        Frames(3);
        EXPECT_EQ(log.Take(), doCollide ? "+arm" : "");
        post.DestroyNow();
        arm.DestroyNow();
    }
}

TEST_F(JointTest, TearsOffWhatIsTooFarAndTheRestGoesOn) {
    Rigidbody& pebble = Body(Disc("pebble", {17, -120}, 1));
    Body(Box("post", {0, 30}, {10, 20}), BodyType::Static).Owner().Add<FixedJoint>().SetConnectedBody(&pebble);
    Node& other = Box("other", {50, 0}, {6, 6});
    Body(other);
    Play(1);
    EXPECT_LT(other.Position().y, -40);
}

TEST_F(JointTest, HoldsAHeavyLoadOnALongRope) {
    std::vector<Rigidbody*> rope{&Body(At("hook", {0, 100}), BodyType::Kinematic)};
    for (int i = 1; i <= 40; ++i) {
        Rigidbody& body = Body(Disc("segment", {i * 2.0f, 100}, 0.5f));
        body.SetMass(i == 40 ? 50.0f : 1.0f);
        body.Owner().Add<HingeJoint>().SetConnectedBody(rope.back());
        rope.push_back(&body);
    }
    for (int frame = 0; frame < 300; ++frame) {
        Frames(1);
        float length = 0;
        for (size_t i = 1; i < rope.size(); ++i) length += Distance(rope[i]->Position(), rope[i - 1]->Position());
        ASSERT_LT(length, 80 * 1.2f);  // a whip of this weight may stretch a little
    }
    EXPECT_LT(rope.back()->Position().y, 60);
}

TEST_F(JointTest, KeepsALoadAtTheEndOfItsRope) {
    Rigidbody& hook = Body(At("hook", {0, 100}), BodyType::Kinematic);
    Rigidbody& load = Body(Disc("load", {-20, 100}, 5));
    load.SetMass(100);
    auto& joint = hook.Owner().Add<DistanceJoint>();
    joint.SetConnectedBody(&load);
    joint.SetAnchorAutomatic(false);
    joint.SetMaxDistance(50);
    Play(0.5);
    EXPECT_NEAR(load.Position().x, -20, 0.1);  // free until the rope is taut
    for (int frame = 0; frame < 300; ++frame) {
        Frames(1);
        ASSERT_LT(Distance(load.Position(), hook.Position()), 50.5f);
    }
    EXPECT_LT(load.Position().y, 60);
}

TEST_F(JointTest, SilencesTriggersOfConnectedBodies) {
    Physics::SetGravity({0, 0});
    Rigidbody& platform = Body(Box("platform", {0, 0}, {20, 10}));
    Node& rider = Box("rider", {0, 0}, {10, 10}, true);
    Body(rider);
    ContactLog& log = rider.Add<ContactLog>();
    auto& joint = rider.Add<FixedJoint>();
    joint.SetConnectedBody(&platform);
    Frames(2);
    EXPECT_EQ(log.Take(), "");
    joint.SetEnabled(false);
    Frames(1);
    EXPECT_EQ(log.Take(), "+platformt");
    joint.SetEnabled(true);
    Frames(1);
    EXPECT_EQ(log.Take(), "-platformt");
}
