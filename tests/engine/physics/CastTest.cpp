/*
 * Checks ray, box and circle casts, overlaps and the shapes they meet, with distances worked out
 * by hand. The list given to a cast is filled anew by each call, and Names joins it in the order
 * of the hits. The tolerance of 0.02 leaves room for the small inaccuracy of the physics shapes.
 */
#include "PhysicsTest.h"

using namespace Engine;

namespace {

class CastTest : public PhysicsTest {
protected:
    std::vector<CastHit> hits;

    std::string Names() const {
        std::string names;
        for (const CastHit& hit : hits) names += (names.empty() ? "" : " ") + hit.collider->Name();
        return names;
    }
};

}  // namespace

TEST_F(CastTest, FindsEverythingOnTheWayNearestFirst) {
    // Created first but expected last, so the order must come from the distance.
    Box("far", {5000, 0}, {10, 10});
    Disc("coin", {50, 2}, 5, true);
    At("line", {30, 0}).Add<EdgeCollider>().SetPoints({{0, -10}, {0, 10}});
    Box("start", {0, 0}, {10, 10}, true);
    Box("aside", {30, 20}, {10, 10});
    Node& crate = Box("crate", {20, 0}, {4, 4});
    Body(crate);

    // The direction has length 2, yet the distances are in plain units.
    Physics::RayCast({0, 0}, {2, 0}, hits);
    EXPECT_EQ(Names(), "start crate line coin far");
    // The crate's near side is at 20 - 2. The ray passes the coin 2 below its centre, so it enters
    // at 50 - sqrt(25 - 4), about 45.4.
    const float distances[] = {0, 18, 30, 50 - std::sqrt(21.0f), 4995};
    for (size_t i = 0; i < hits.size(); ++i) EXPECT_NEAR(hits[i].distance, distances[i], 0.02) << i;
    EXPECT_NEAR(hits[1].point.x, 18, 0.02);

    // The box reaches 6 ahead and 15.5 up, just enough to touch aside, whose lower side is at 15.
    // The line is met after 30 - 6 = 24, within the range of 25, and the coin lies beyond it.
    Physics::BoxCast({0, 0}, {12, 31}, {1, 0}, hits, 25);
    EXPECT_EQ(Names(), "start crate aside line");
    EXPECT_NEAR(hits[1].distance, 12, 0.02);
    Physics::CircleCast({30, 40}, 3, {0, -1}, hits);
    EXPECT_EQ(Names(), "aside line");
    // From 40 down to the top of aside at 25, less the radius of 3.
    EXPECT_NEAR(hits[0].distance, 12, 0.02);

    crate.SetPosition({20, 100});  // a cast sees what code has just moved
    crate.SetLayer(4);
    EXPECT_EQ(Physics::RayCast({0, 100}, {1, 0}).collider, crate.Get<Collider>());
    // The crate begins at 18, beyond the range of 10.
    EXPECT_FALSE(Physics::RayCast({0, 100}, {1, 0}, 10).collider);
    // The mask leaves out layer 4, where the crate now is.
    EXPECT_FALSE(Physics::RayCast({0, 100}, {1, 0}, Physics::Unlimited, ~(1u << 4)).collider);
}

TEST_F(CastTest, FindsWhatLiesUnderAPoint) {
    Box("wall", {0, 0}, {10, 10});
    Disc("zone", {3, 0}, 4, true);
    Disc("other", {30, 0}, 4, true);
    // Without a direction the cast asks what covers the point itself.
    Physics::RayCast({1, 0}, {0, 0}, hits);
    EXPECT_EQ(Names(), "wall zone");
    std::vector<Ref<Collider>> found;
    // The gaps from the centre to wall, zone and other are 11, 9 and 10, all within 12. With a
    // radius of 8 none is reached, and the old results are gone from the list.
    Physics::CircleOverlap({16, 0}, 12, found);
    EXPECT_EQ(found.size(), 3u);
    Physics::CircleOverlap({16, 0}, 8, found);
    EXPECT_EQ(found.size(), 0u);
}

TEST_F(CastTest, KnowsMirroredAndScaledShapes) {
    Node& figure = At("figure", {0, 0});
    figure.SetLocalEuler({0, 180, 0});
    Node& part = Node::Create("part", &figure);
    part.SetLocalPosition({10, 0, 0});
    part.SetLocalScale({2, 1, 1});
    auto& collider = part.Add<PolygonCollider>();
    collider.SetPoints({{0, 0}, {5, 0}, {0, 5}});
    // Scaling and shifting put x between 10 and 20, and the half turn about y mirrors that to -20
    // to -10.
    EXPECT_EQ(collider.Bounds(), Rect(-20, 0, 10, 5));
    // At height 1 the slanted side is at x = -18, 12 away from the start.
    EXPECT_NEAR(Physics::RayCast({-30, 1}, {1, 0}).distance, 12, 0.02);
    EXPECT_NEAR(Physics::RayCast({0, 1}, {-1, 0}).distance, 10, 0.02);
    figure.SetLocalEuler({0, 0, 90});
    // The figure now turns about z without mirroring, and the same side lies at y = 10.
    EXPECT_NEAR(Physics::RayCast({-1, 0}, {0, 1}).distance, 10, 0.02);
}

TEST_F(CastTest, FillsConcaveOutlines) {
    // A letter U of twelve corners, given clockwise.
    At("cup", {0, 0})
        .Add<PolygonCollider>()
        .SetPoints({{-10, -10},
                    {-10, 10},
                    {-8, 11},
                    {-6, 10},
                    {-6, -6},
                    {0, -7},
                    {6, -6},
                    {6, 10},
                    {8, 11},
                    {10, 10},
                    {10, -10},
                    {0, -11}});
    // Down into the hollow to its floor at -7. A shape that filled the hollow would stop the ray
    // at 11, after only 9.
    EXPECT_NEAR(Physics::RayCast({0, 20}, {0, -1}).distance, 27, 0.02);
    EXPECT_NEAR(Physics::RayCast({-8, 20}, {0, -1}).distance, 9, 0.02);
    // Starts inside the right arm, hence zero.
    EXPECT_EQ(Physics::RayCast({9, 0}, {0, -1}).distance, 0);
    Physics::SetGravity({0, -98.1f});
    Rigidbody& ball = Body(Disc("ball", {0, 20}, 4));
    Play(2);
    // The floor is lowest at -7 and the ball's radius is 4, so it comes to rest with its centre
    // near -3. On a filled hollow it would lie far above.
    EXPECT_NEAR(ball.Position().y, -2.5, 0.7);
}
