#include "PhysicsTest.h"
#include "engine/physics/Contact.h"

using namespace Engine;

namespace {

class ContactTest : public PhysicsTest {
protected:
    static ContactLog& Log(Node& node) { return node.Add<ContactLog>(); }

    // A clockwise outline whose top runs level at y = 0 over many points.
    static Node& LongWall() {
        Node& wall = At("wall", {0, 0});
        std::vector<Vector2> points;
        for (int i = 0; i <= 60; ++i) points.push_back({i * 5.0f - 150, 0});
        points.insert(points.end(), {{150, -20}, {-150, -20}, {-150, 0}});
        wall.Add<EdgeCollider>().SetPoints(points);
        return wall;
    }
};

}  // namespace

TEST_F(ContactTest, EntersAndExitsOnceOnAWallOfManyEdges) {
    Physics::SetGravity({0, -98.1f});
    ContactLog& wall = Log(LongWall());
    Node& crate = Box("crate", {-140, 5.1f}, {10, 10});
    crate.Add<BoxCollider>().SetSize({8, 8});  // a second collider inside never touches
    ContactLog& log = Log(crate);
    Rigidbody& body = Body(crate);
    PhysicsMaterial ice;
    ice.friction = 0;
    body.SetMaterial(ice);
    Play(0.5);
    EXPECT_EQ(log.Take(), "+wall");
    EXPECT_GT(log.points, 0u);
    body.SetVelocity({100, 0});
    float highest = 0;
    for (int i = 0; i < 150; ++i) {
        Frames(1);
        highest = std::max(highest, crate.Position().y);
    }
    EXPECT_LT(highest, 5.3f);  // nothing trips it up
    EXPECT_NEAR(body.Velocity().x, 100, 0.1);
    EXPECT_NEAR(body.Rotation(), 0, 0.1);
    EXPECT_EQ(log.Take(), "");
    Play(1);
    EXPECT_EQ(log.Take(), "-wall");
    EXPECT_EQ(wall.Take(), "+crate -crate");
}

TEST_F(ContactTest, StopsThingsFromBothSidesOfALine) {
    const std::vector<Vector2> open{{0, -20}, {0, 0}, {0, 20}};
    const std::vector<Vector2> closed{{0, -20}, {0, 20}, {5, 20}, {5, -20}, {0, -20}};
    for (const auto& points : {open, closed}) {
        for (const BodyType type : {BodyType::Kinematic, BodyType::Static}) {
            Node& wall = At("wall", {0, 0});
            wall.Add<EdgeCollider>().SetPoints(points);
            Body(wall, type);
            for (const float side : {-1.0f, 1.0f}) {
                Rigidbody& crate = Body(Box("crate", {side * 30, 0}, {6, 6}));
                Rigidbody& ball = Body(Disc("ball", {side * 30, 10}, 3));
                crate.SetVelocity({-side * 100, 0});
                ball.SetVelocity({-side * 100, 0});
                Play(1);
                EXPECT_GT(side * crate.Position().x, 2.9f);
                EXPECT_GT(side * ball.Position().x, 2.9f);
                crate.Owner().DestroyNow();
                ball.Owner().DestroyNow();
            }
            wall.DestroyNow();
        }
    }
}

// A wall without an outline has such a one.
TEST_F(ContactTest, ALineOfOnePointStopsNothing) {
    At("wall", {0, 0}).Add<EdgeCollider>().SetPoints({{0, 0}});
    Node& ball = Disc("ball", {-5, 0}, 1);
    Body(ball).SetVelocity({100, 0});
    Play(0.2);
    EXPECT_GT(ball.Position().x, 5);
}

TEST_F(ContactTest, StopsFastShotsAtThinWalls) {
    At("wall", {0, 0}).Add<EdgeCollider>().SetPoints({{0, -20}, {0, 20}});
    for (const float speed : {300.0f, 1000.0f, 5000.0f, 20000.0f}) {
        for (const float side : {-1.0f, 1.0f}) {
            Node& shot = Disc("shot", {side * 100.5f, 0}, 0.5f);
            ContactLog& log = Log(shot);
            Rigidbody& body = Body(shot);
            body.SetVelocity({-side * speed, 0});
            Frames(1);
            if (speed < 5000) {
                EXPECT_NEAR(std::abs(body.Position().x), 100.5f - speed / 60, 0.1);  // not slowed down
            }
            Play(1);
            EXPECT_GT(side * body.Position().x, 0) << speed;
            EXPECT_EQ(log.Take().substr(0, 5), "+wall") << speed;
            shot.DestroyNow();
        }
    }
}

TEST_F(ContactTest, FindsTriggersThatAreCrossedWithinAStep) {
    for (const bool isShotTrigger : {false, true}) {
        for (const BodyType limbType : {BodyType::Static, BodyType::Kinematic, BodyType::Dynamic}) {
            Node& limb = Box("limb", {0, 0}, {2, 8}, true);
            Body(limb, limbType);
            ContactLog& log = Log(limb);
            Node& shot = Disc("shot", {-5, 1}, 0.5f, isShotTrigger);
            Rigidbody& body = Body(shot);
            body.SetVelocity({900, 0});
            Frames(1);
            EXPECT_GT(shot.Position().x, 5);
            EXPECT_EQ(log.Take(), "+shott");
            Frames(1);
            EXPECT_EQ(log.Take(), "-shott");

            shot.SetPosition({-5, 0});
            body.SetVelocity({0, 0});
            body.MovePosition({10, 0});  // driven along a path
            Frames(2);
            EXPECT_EQ(log.Take(), "+shott -shott");
            shot.DestroyNow();
            limb.DestroyNow();
        }
    }
}

// The shot's own trigger is at the wall only in the middle of the step.
TEST_F(ContactTest, FindsTriggersTouchedAtABounce) {
    Box("wall", {0, 0}, {2, 40});
    Node& shot = Disc("shot", {-11, 0}, 0.5f);
    shot.Add<CircleCollider>().SetTrigger(true);
    ContactLog& log = Log(shot);
    Rigidbody& body = Body(shot);
    body.SetMaterial({0, 1});
    body.SetVelocity({1100, 0});
    Frames(1);
    EXPECT_LT(shot.Position().x, -3);
    EXPECT_LT(body.Velocity().x, -1000);
    EXPECT_EQ(log.Take(), "+wall +wallt");
    Frames(1);
    EXPECT_EQ(log.Take(), "-wall -wallt");
}

TEST_F(ContactTest, ReportsTriggersBetweenAnyBodies) {
    Node& pool = Box("pool", {0, 0}, {40, 40}, true);
    ContactLog& log = Log(pool);
    Frames(1);
    Rigidbody& moving = Body(Box("moving", {0, 0}, {5, 5}), BodyType::Kinematic);
    Rigidbody& pinned = Body(Box("pinned", {10, 0}, {5, 5}));
    pinned.SetConstraints(BodyConstraints::FreezeAll);
    Body(Disc("coin", {-10, 0}, 3, true), BodyType::Kinematic);
    Box("wall", {0, 10}, {5, 5});  // walls at rest have nothing to say to each other
    Frames(1);
    EXPECT_EQ(log.Take(), "+movingt +pinnedt +coint");
    moving.MovePosition({40, 0});
    Frames(1);
    EXPECT_EQ(log.Take(), "-movingt");
    moving.MovePosition({-40, 0});
    Frames(1);
    EXPECT_EQ(log.Take(), "");  // a jump touches nothing on its way
}

TEST_F(ContactTest, ExitsAtOnceWhenSwitchedOffAndEntersAnew) {
    ContactLog& log = Log(Box("pool", {0, 0}, {40, 40}, true));
    Node& crate = Box("crate", {0, 0}, {10, 10});
    Rigidbody& body = Body(crate);
    Collider& collider = *crate.Get<Collider>();
    const std::pair<std::function<void()>, std::function<void()>> switches[] = {
        {[&] { collider.SetEnabled(false); }, [&] { collider.SetEnabled(true); }},
        {[&] { body.SetSimulated(false); }, [&] { body.SetSimulated(true); }},
        {[&] { crate.SetActive(false); }, [&] { crate.SetActive(true); }},
    };
    for (const auto& [off, on] : switches) {
        Frames(1);
        EXPECT_EQ(log.Take(), "+cratet");
        off();
        EXPECT_EQ(log.Take(), "-cratet");
        Frames(2);
        on();
        EXPECT_EQ(log.Take(), "");
    }
    Frames(1);
    EXPECT_EQ(log.Take(), "+cratet");
    body.SetType(BodyType::Kinematic);
    body.SetType(BodyType::Dynamic);
    Frames(1);
    EXPECT_EQ(log.Take(), "");
    crate.DestroyNow();
    EXPECT_EQ(log.Take(), "-cratet");
}

TEST_F(ContactTest, LetsHandlersDoAnything) {
    Physics::SetGravity({0, -98.1f});
    ContactLog& floor = Log(Box("floor", {0, 0}, {200, 10}));
    Ref<Node> child;
    std::vector<Ref<Node>> crates;
    for (int i = 0; i < 5; ++i) {
        Node& crate = Box("crate", {i * 20.0f - 40, 10}, {10, 10});
        Body(crate);
        crates.push_back(&crate);
    }
    int enters = 0;
    floor.onEnter = [&](Collider& other) {
        if (++enters > 1) return;
        other.Owner().DestroyNow();
        crates[1]->SetActive(false);
        crates[2]->Destroy();
        crates[3]->SetPosition({0, 100});
        child = &Box("child", {0, 50}, {5, 5});
        Body(*child).SetVelocity({0, -10});
        crates[4]->Add<FixedJoint>().SetConnectedBody(child->Get<Rigidbody>());
        EXPECT_TRUE(Physics::RayCast({0, 200}, {0, -1}).collider);
    };
    while (floor.calls.empty()) Frames(1);
    // The first was told, the next two had gone; those that were told exit, the others never do.
    EXPECT_EQ(floor.Take(), "+crate -crate +crate +crate");
    EXPECT_FALSE(crates[0]);
    EXPECT_FALSE(crates[2]);
    Frames(1);
    EXPECT_EQ(floor.Take(), "-crate");
    EXPECT_LT(child->Position().y, 50);
}

// Both sides hear of a contact, whatever the first one does; and nobody hears of an exit before the enter.
TEST_F(ContactTest, KeepsEnterAndExitInOrder) {
    Node& pool = Box("pool", {0, 0}, {40, 40}, true);
    Node& crate = Box("crate", {0, 0}, {10, 10});
    Body(crate);
    ContactLog& first = Log(pool);
    ContactLog& second = Log(pool);
    first.onEnter = [&](Collider&) { crate.SetActive(false); };
    Frames(1);
    EXPECT_EQ(first.Take(), "+cratet -cratet");
    EXPECT_EQ(second.Take(), "+cratet -cratet");
}

TEST_F(ContactTest, TellsTheBodyOfItsParts) {
    Node& figure = At("figure", {0, 0});
    Body(figure, BodyType::Static);
    ContactLog& log = Log(figure);
    for (const float y : {0.0f, 5.0f}) {
        Node& limb = At("limb", {0, y}, &figure);
        limb.Add<CircleCollider>().SetRadius(3);
        limb.Get<Collider>()->SetTrigger(true);
        EXPECT_EQ(limb.Get<Collider>()->Body(), figure.Get<Rigidbody>());
    }
    Frames(2);
    EXPECT_EQ(log.Take(), "");  // parts of one body don't meet
    Rigidbody& shot = Body(Disc("shot", {10, 5}, 1));
    shot.SetVelocity({-120, 0});
    Frames(5);
    EXPECT_EQ(log.Take(), "+shott");

    // A limb that follows its bone away from the shot.
    shot.SetVelocity({0, 0});
    shot.SetPosition({0, 8});
    Frames(1);
    figure.Child(1).SetPosition({30, 5});
    Frames(1);
    EXPECT_EQ(log.Take(), "-shott");
}

TEST_F(ContactTest, IgnoresLayersAndPairs) {
    ContactLog& log = Log(Box("pool", {0, 0}, {40, 40}, true));
    Node& wall = Box("wall", {0, -30}, {40, 10});
    ContactLog& wallLog = Log(wall);
    Node& crate = Box("crate", {0, 0}, {10, 10});
    Rigidbody& body = Body(crate);
    crate.SetLayer(3);
    Physics::IgnoreLayers(3, 0);
    Physics::IgnorePair(*crate.Get<Collider>(), *wall.Get<Collider>());
    Frames(1);
    EXPECT_EQ(log.Take(), "");
    Physics::IgnoreLayers(3, 0, false);
    Frames(1);
    EXPECT_EQ(log.Take(), "+cratet");
    body.SetVelocity({0, -120});
    Play(0.5);
    EXPECT_EQ(wallLog.Take(), "");
    EXPECT_LT(crate.Position().y, -50);
    Physics::IgnorePair(*crate.Get<Collider>(), *wall.Get<Collider>(), false);
    body.SetVelocity({0, 120});
    Play(0.5);
    EXPECT_EQ(wallLog.Take().substr(0, 6), "+crate");
}

// Limbs without a body of their own follow their bones, also into walls.
TEST_F(ContactTest, ReportsWallsToTriggersThatCodeMoves) {
    Box("wall", {0, 0}, {10, 40});
    Node& limb = Disc("limb", {30, 0}, 3, true);
    ContactLog& log = Log(limb);
    Frames(1);
    limb.SetPosition({6, 0});
    Frames(2);
    EXPECT_EQ(log.Take(), "+wallt");
    limb.SetPosition({30, 0});
    Frames(1);
    EXPECT_EQ(log.Take(), "-wallt");
}

TEST_F(ContactTest, WakesWhatLosesItsSupport) {
    Physics::SetGravity({0, -98.1f});
    const auto falls = [](Rigidbody& crate, const std::function<void()>& removeSupport) {
        crate.SetPosition({0, 10.1f});
        Play(2);
        EXPECT_FALSE(crate.IsAwake());
        removeSupport();
        Play(0.5);
        return crate.Position().y < 0;
    };
    Rigidbody& crate = Body(Box("crate", {0, 10.1f}, {10, 10}));
    Node& wall = Box("wall", {0, 0}, {20, 10});
    EXPECT_TRUE(falls(crate, [&] { wall.SetPosition({100, 0}); }));
    wall.SetPosition({0, 0});
    EXPECT_TRUE(falls(crate, [&] { wall.Get<Collider>()->SetEnabled(false); }));
    Rigidbody& lift = Body(Box("lift", {0, 0}, {20, 10}), BodyType::Kinematic);
    EXPECT_TRUE(falls(crate, [&] { lift.SetPosition({100, 0}); }));
    lift.SetPosition({0, 0});
    EXPECT_TRUE(falls(crate, [&] { lift.SetSimulated(false); }));
}
