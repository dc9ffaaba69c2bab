/*
 * Drives particle systems through starting, stopping, pausing and simulating, and checks their
 * particle counts, bounds and states. Each test takes a system from AddBurst, changes its recipe,
 * starts it and lets time pass. The fixture's Play(seconds) moves time on, while system.Play()
 * starts a system. Expected counts follow from the burst of ten at time 0 and the lifetime of half
 * a second.
 */
#include "EngineTest.h"
#include "engine/render/ParticleSystem.h"

using namespace Engine;

namespace {

class ParticleSystemTest : public EngineTest {
protected:
    // A burst of ten that live half a second, over a duration of one; not started yet.
    static ParticleSystem& AddBurst(Node& node) {
        ParticleSystem& system = node.Add<ParticleSystem>();
        // Adding the component to an active node may already set it going, so it is stopped before
        // its recipe changes.
        system.Stop(false);
        // Equal ends of the range make the count exact, so tests can expect 10; the speeds below
        // do vary.
        system.Recipe().bursts = {{0, {10, 10}}};
        system.Recipe().lifetime = {0.5f, 0.5f};
        system.Recipe().speed = {10, 20};
        return system;
    }
};

TEST_F(ParticleSystemTest, LivesUntilNoParticleIsLeftAndNoneCanCome) {
    ParticleSystem& system = AddBurst(Node::Create());
    EXPECT_FALSE(system.IsAlive());
    system.Play();
    Play(0.1);
    EXPECT_EQ(system.ParticleCount(), 10u);
    // Now at 0.7 seconds: the particles ended at 0.5, but the duration runs to 1.
    Play(0.6);
    EXPECT_EQ(system.ParticleCount(), 0u);
    EXPECT_TRUE(system.IsAlive()) << "its duration is not over";
    Play(0.5);
    EXPECT_FALSE(system.IsAlive());
    EXPECT_TRUE(system.IsStopped());
}

TEST_F(ParticleSystemTest, StoppingLetsTheLivingRunOut) {
    ParticleSystem& system = AddBurst(Node::Create());
    system.SetLooping(true);
    system.Recipe().rate = 60;
    system.Play();
    Play(3);
    EXPECT_TRUE(system.IsAlive());
    system.Stop();
    const size_t count = system.ParticleCount();
    // At 60 a second and half a second of life, about 30 are alive at once, besides what a burst
    // adds.
    EXPECT_GT(count, 20u);
    Play(0.1);
    EXPECT_LT(system.ParticleCount(), count);
    EXPECT_TRUE(system.IsAlive());
    // 0.6 seconds after the stop even the youngest has outlived its 0.5.
    Play(0.5);
    EXPECT_FALSE(system.IsAlive());
}

TEST_F(ParticleSystemTest, APausedOneStandsStillAndGoesOn) {
    ParticleSystem& system = AddBurst(Node::Create());
    system.Play();
    Play(0.2);
    system.Pause();
    const Rect before = system.Bounds();
    Play(5);
    EXPECT_EQ(system.Bounds(), before);
    EXPECT_TRUE(system.IsAlive());
    system.Play();
    // The pause doesn't count: 0.2 before it and 0.4 after make 0.6, just past the lifetime.
    Play(0.4);
    EXPECT_EQ(system.ParticleCount(), 0u);
}

// A hit may follow the one before within its duration.
TEST_F(ParticleSystemTest, PlayedAgainItStartsAnewOnlyWhenClearedOrOver) {
    ParticleSystem& system = AddBurst(Node::Create());
    system.Play();
    Play(0.2);
    // Playing a system that is already under way adds no second burst, or there would be 20.
    system.Play();
    Play(0.1);
    EXPECT_EQ(system.ParticleCount(), 10u);
    // Clearing removes the particles without turning back the time, so the burst at 0 doesn't come
    // again until Play is called.
    system.Clear();
    Play(0.1);
    EXPECT_EQ(system.ParticleCount(), 0u);
    system.Play();
    Play(0.1);
    EXPECT_EQ(system.ParticleCount(), 10u);
    Play(2);
    system.Play();
    Play(0.1);
    EXPECT_EQ(system.ParticleCount(), 10u);
}

TEST_F(ParticleSystemTest, ChildrenCountAndFollowUnlessLeftOut) {
    Node& root = Node::Create();
    ParticleSystem& parent = AddBurst(root);
    // The node between has no system of its own, so calls have to reach deeper than direct
    // children.
    ParticleSystem& child = AddBurst(Node::Create("", &Node::Create("between", &root)));
    child.SetLooping(true);
    parent.Play(false);
    EXPECT_TRUE(child.IsStopped());
    parent.Play();
    EXPECT_TRUE(child.IsPlaying());
    Play(3);
    // The parent's own second is over, but the looping child keeps the whole alive unless children
    // are left out.
    EXPECT_FALSE(parent.IsAlive(false));
    EXPECT_TRUE(parent.IsAlive());
    parent.Stop();
    // Stop alone would let the child's particles live out their time; clearing as well ends
    // everything at once.
    parent.Clear();
    EXPECT_FALSE(parent.IsAlive());
}

TEST_F(ParticleSystemTest, StartsWithItsNodeAndEndsWithIt) {
    Node& node = Node::Create();
    ParticleSystem& system = AddBurst(node);
    node.SetActive(false);
    // On an inactive node nothing would move its time on, so it must not count as alive.
    system.Play();
    EXPECT_FALSE(system.IsAlive()) << "nobody could ever wait for its end";
    node.SetActive(true);
    Play(0.1);
    EXPECT_EQ(system.ParticleCount(), 10u);
    node.SetActive(false);
    EXPECT_EQ(system.ParticleCount(), 0u);
    system.SetPlaysOnEnable(false);
    node.SetActive(true);
    EXPECT_TRUE(system.IsStopped());
}

TEST_F(ParticleSystemTest, NothingMarksTheWayToItsFirstPlace) {
    Node& node = Node::Create();
    ParticleSystem& system = AddBurst(node);
    system.Recipe().bursts.clear();
    system.Recipe().ratePerUnit = 1;
    system.SetLooping(true);
    for (const float place : {100.0f, 200.0f}) {  // new, and from a pool
        node.SetActive(false);
        node.SetActive(true);
        // With one particle per unit, counting this move would leave a trail of 100 in the first
        // round. In the second the node comes from 110, and that old place must be forgotten too.
        node.SetPosition({place, 0, 0});
        Frames(2);
        EXPECT_EQ(system.ParticleCount(), 0u);
        node.SetPosition({place + 10, 0, 0});
        Frames(1);
        EXPECT_NEAR(system.ParticleCount(), 10, 1);
    }
}

TEST_F(ParticleSystemTest, SurvivesAJumpToTheEndOfTheWorld) {
    Node& node = Node::Create();
    ParticleSystem& system = AddBurst(node);
    system.Recipe().bursts.clear();
    system.Recipe().ratePerUnit = 1;
    system.Recipe().mostParticles = 50;
    system.SetLooping(true);
    // The distance asks for far more than the 50 allowed. 1e30 is beyond any 64-bit integer, and
    // its square is beyond a float, so neither may upset the count.
    for (const float place : {1e9f, 1e30f}) {
        node.SetActive(false);
        node.SetActive(true);
        Frames(2);
        node.SetPosition({place, 0, 0});
        Frames(1);
        EXPECT_EQ(system.ParticleCount(), 50u);
    }
}

TEST_F(ParticleSystemTest, WaitsForItsDelay) {
    ParticleSystem& system = AddBurst(Node::Create());
    system.SetStartDelay(0.5f);
    system.Play();
    Play(0.4);
    EXPECT_EQ(system.ParticleCount(), 0u);
    EXPECT_TRUE(system.IsAlive());
    Play(0.2);
    EXPECT_EQ(system.ParticleCount(), 10u);
}

TEST_F(ParticleSystemTest, SimulatingMatchesPlaying) {
    ParticleSystem& played = AddBurst(Node::Create());
    ParticleSystem& simulated = AddBurst(Node::Create());
    Random::Shared().Seed(7);
    played.Play();
    Play(0.4);
    // The same seed again gives both systems the same random speeds, and so nearly the same
    // bounds. The second is stopped while the first plays and takes no numbers from it.
    Random::Shared().Seed(7);
    simulated.Simulate(0.4f);
    EXPECT_TRUE(simulated.IsPaused());
    EXPECT_EQ(simulated.ParticleCount(), 10u);
    EXPECT_NEAR(simulated.Bounds().x, played.Bounds().x, 0.01f);
    EXPECT_NEAR(simulated.Bounds().width, played.Bounds().width, 0.01f);
    // Without a restart it goes on from 0.4 to 0.6 seconds, past the lifetime; starting anew would
    // show ten again.
    simulated.Simulate(0.2f, true, false);
    EXPECT_EQ(simulated.ParticleCount(), 0u) << "it goes on from where it was";
}

TEST_F(ParticleSystemTest, ManyRoundsFitIntoOneStep) {
    ParticleSystem& system = AddBurst(Node::Create());
    system.SetLooping(true);
    // A round of no length would fit endlessly often into any step, so the number of rounds must
    // stay finite. More than 50 particles means at least six bursts of ten, and 500 is the upper
    // limit.
    system.Recipe().duration = 0;
    system.SetTime(99);
    system.Simulate(0.1f, true, false, false);
    EXPECT_GT(system.ParticleCount(), 50u);
    EXPECT_LE(system.ParticleCount(), 500u);
}

TEST_F(ParticleSystemTest, ParticlesStayInTheWorldOrGoWithTheNode) {
    for (const bool isInWorld : {true, false}) {
        Node& node = Node::Create();
        ParticleSystem& system = AddBurst(node);
        // Without speed the particles stay where they were born, so the centre of the bounds shows
        // whether they moved with the node.
        system.Recipe().speed = {0, 0};
        system.Recipe().isInWorld = isInWorld;
        system.Play();
        Frames(1);
        node.SetPosition({100, 0, 0});
        Frames(1);
        EXPECT_NEAR(system.Bounds().Center().x, isInWorld ? 0 : 100, 0.1f);
    }
}

}  // namespace
