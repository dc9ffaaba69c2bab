/*
 * Measures the engine's physics beside plain Box2D. Level builds crates, walls and trigger limbs
 * out of nodes and steps them through the Simulate phase; BareLevel builds the same crates and
 * walls straight in a b2World at a tenth of the size. Both let the crates settle for 120 steps
 * before anything is timed. StepOfCrates and BareStepOfCrates are the pair to compare, as both
 * have no limbs and throw the crates alike; a change to one level or its throw has to be made in
 * the other as well.
 */
#include "engine/physics/Physics.h"

#include <box2d/box2d.h>

#include "Measured.h"
#include "engine/base/Random.h"
#include "engine/physics/Joint.h"
#include "engine/scene/FrameLoop.h"

using namespace Engine;

namespace {

// A level as large as the game's largest: forty crates between walls of many edges, and the limbs of ten figures.
class Level {
public:
    explicit Level(int figures = 10, bool hasRope = false) {
        StartEngine();
        root = &Node::Create("level");
        Node& wall = Node::Create("wall", root);
        std::vector<Vector2> outline;
        // The floor is split into 20 edges, with points 5 apart from -50 to 50.
        for (int i = 0; i <= 20; ++i) outline.emplace_back(i * 5.0f - 50, 0);
        // The last point repeats the first, which closes the outline.
        outline.insert(outline.end(), {{50, -20}, {-50, -20}, {-50, 0}});
        wall.Add<EdgeCollider>().SetPoints(outline);
        for (int i = 0; i < 40; ++i) {
            Node& crate = Node::Create("crate", root);
            // Eight columns and five rows, with gaps of 0.1 below the crates that close while
            // settling. Crate 13 is in column 5 of row 1: x = 60 - 42 = 18 and y = 5.1 + 10.1 =
            // 15.2.
            crate.SetPosition({(i % 8) * 12.0f - 42, 5.1f + (i / 8) * 10.1f});
            crate.Add<BoxCollider>().SetSize({10, 10});
            crates.push_back(&crate.Add<Rigidbody>());
            crates.back()->SetGravityScale(10);
        }
        for (int i = 0; i < figures; ++i) {
            Node& figure = Node::Create("figure", root);
            figure.SetPosition({i * 10.0f - 45, 100});
            // The limbs get no body of their own; only the figure above them has one, and it is
            // static.
            figure.Add<Rigidbody>().SetType(BodyType::Static);
            for (int k = 0; k < 12; ++k) {
                Node& limb = Node::Create("limb", &figure);
                // Three columns and four rows of 3 by 5 boxes, which touch without overlapping.
                limb.SetLocalPosition({(k % 3) * 3.0f, (k / 3) * 5.0f});
                limb.Add<BoxCollider>().SetSize({3, 5});
                limb.Get<Collider>()->SetTrigger(true);
                limbs.push_back(&limb);
            }
        }
        if (hasRope) HangRope();
        // Two seconds of simulated time, so that StepAtRest finds the crates lying still.
        Step(120);
    }
    ~Level() { root->DestroyNow(); }

    void Step(int count = 1) {
        // Raises only the simulation, so the other phases of a frame stay out of the time.
        for (int i = 0; i < count; ++i) FrameLoop::At(Phase::Simulate).Raise(1 / 60.0f);
    }

    Node* root;
    std::vector<Rigidbody*> crates;
    std::vector<Node*> limbs;

private:
    // Ten links beside everything else, which swing for a long time.
    void HangRope() {
        Rigidbody* last = nullptr;
        for (int i = 1; i <= 10; ++i) {
            Node& link = Node::Create("link", root);
            link.SetPosition({100 + i * 2.0f, 100});
            link.Add<CircleCollider>().SetRadius(0.5f);
            auto& body = link.Add<Rigidbody>();
            body.SetGravityScale(10);
            auto& joint = link.Add<HingeJoint>();
            // The links are 2 apart, so the anchor lies at the middle of the link before. For the
            // first it is (100, 100), and there last is still null: it hangs from no other link.
            joint.SetAnchor({-2, 0});
            joint.SetConnectedBody(last);
            last = &body;
        }
    }
};

void StepAtRest(benchmark::State& state) {
    Level level;
    for (auto _ : state) level.Step();
}
BENCHMARK(StepAtRest)->Unit(benchmark::kMicrosecond);

// Keeps the crates moving for as long as the benchmark runs, by a new push every 30 steps. The
// engine's benchmarks share it; BareStepOfCrates repeats it at a tenth of the size.
void Throw(benchmark::State& state, Level& level) {
    // A fixed seed gives the same pushes in each run, and the same draws as in the bare solver.
    Random random(1);
    int step = 0;
    for (auto _ : state) {
        if (step++ % 30 == 0) {
            state.PauseTiming();
            for (Rigidbody* crate : level.crates) {
                // Brings back crates that have left the floor. With a half width of 5, a centre
                // between -45 and 45 keeps the whole crate above the floor, which reaches from -50
                // to 50.
                crate->SetPosition({Clamp(crate->Position().x, -45, 45), std::max(crate->Position().y, 5.0f)});
                // Pushing 2 to the right of and above the centre makes the crates spin as well.
                // Values in braces are evaluated from left to right, so x is drawn before y.
                crate->AddImpulse({random.Range(-60.0f, 60.0f), random.Range(0.0f, 60.0f)},
                                  crate->Position() + Vector2(2, 2));
            }
            state.ResumeTiming();
        }
        // The angle differs from that of the step before, so the engine has moved triggers to take
        // in at each step. Without figures the list is empty and this costs nothing.
        for (Node* limb : level.limbs) limb->SetLocalEuler({0, 0, static_cast<float>(step % 20)});
        level.Step();
    }
}

void StepInMotion(benchmark::State& state) {
    Level level;
    Throw(state, level);
}
BENCHMARK(StepInMotion)->Unit(benchmark::kMicrosecond);

// What the bare solver does below, too.
void StepOfCrates(benchmark::State& state) {
    Level level(0, state.range() != 0);
    Throw(state, level);
}
BENCHMARK(StepOfCrates)->ArgName("rope")->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

// The same level in the bare solver, to see what our own part costs: without limbs, which only our triggers know.
class BareLevel {
public:
    explicit BareLevel(bool hasRope = false) {
        b2BodyDef still;
        b2ChainShape wall;
        std::vector<b2Vec2> outline;
        // Right to left along the top and back below runs counter-clockwise, which makes the upper
        // side the outer one for chains that collide on one side only. CreateLoop joins the ends,
        // so the first point is not repeated.
        for (int i = 20; i >= 0; --i) outline.emplace_back(i * 0.5f - 5, 0.0f);
        outline.insert(outline.end(), {{-5, -2}, {5, -2}});
        wall.CreateLoop(outline.data(), static_cast<int>(outline.size()));
        world.CreateBody(&still)->CreateFixture(&wall, 0);
        for (int i = 0; i < 40; ++i) {
            b2BodyDef crate;
            crate.type = b2_dynamicBody;
            crate.gravityScale = 10;
            // A tenth of the places in Level: crate 13 stands at (1.8, 1.52) here and at (18,
            // 15.2) there.
            crate.position = {static_cast<float>(i % 8) * 1.2f - 4.2f, 0.51f + static_cast<float>(i / 8) * 1.01f};
            b2PolygonShape box;
            box.SetAsBox(0.5f, 0.5f);
            crates.push_back(world.CreateBody(&crate));
            // Box2D copies the shape into the fixture, so the local box may go out of scope.
            crates.back()->CreateFixture(&box, 1);
        }
        if (hasRope) HangRope();
        for (int i = 0; i < 120; ++i) Step();
    }
    // 12 iterations for velocities and 3 for positions. Changing them changes what the comparison
    // means.
    void Step() { world.Step(1 / 60.0f, 12, 3); }

    // Small on purpose of the scale: bodies with a gravity scale of 10 fall at 9.81. The world
    // owns the bodies that crates points to.
    b2World world{{0, -0.981f}};
    std::vector<b2Body*> crates;

private:
    void HangRope() {
        b2BodyDef still;
        b2Body* last = world.CreateBody(&still);
        for (int i = 1; i <= 10; ++i) {
            b2BodyDef link;
            link.type = b2_dynamicBody;
            link.gravityScale = 10;
            link.position = {10 + static_cast<float>(i) * 0.2f, 10};
            b2CircleShape disc;
            disc.m_radius = 0.05f;
            b2Body* body = world.CreateBody(&link);
            body->CreateFixture(&disc, 1);
            b2RevoluteJointDef joint;
            // The anchor is given in world coordinates, so it does not matter that the still body
            // lies at the origin. The first joint sits at (10, 10), and each later one at the
            // centre of the link before.
            joint.Initialize(last, body, link.position - b2Vec2(0.2f, 0));
            world.CreateJoint(&joint);
            last = body;
        }
    }
};

void BareStepAtRest(benchmark::State& state) {
    BareLevel level;
    for (auto _ : state) level.Step();
}
BENCHMARK(BareStepAtRest)->Unit(benchmark::kMicrosecond);

void BareStepOfCrates(benchmark::State& state) {
    BareLevel level(state.range() != 0);
    Random random(1);
    int step = 0;
    for (auto _ : state) {
        if (step++ % 30 == 0) {
            state.PauseTiming();
            for (b2Body* crate : level.crates) {
                const b2Vec2 place = crate->GetPosition();
                crate->SetTransform({Clamp(place.x, -4.5f, 4.5f), std::max(place.y, 0.5f)}, crate->GetAngle());
                // Impulse and offset are a tenth of those in Throw, drawn in the same order.
                crate->ApplyLinearImpulse({random.Range(-6.0f, 6.0f), random.Range(0.0f, 6.0f)},
                                          crate->GetPosition() + b2Vec2(0.2f, 0.2f), true);
            }
            state.ResumeTiming();
        }
        level.Step();
    }
}
BENCHMARK(BareStepOfCrates)->ArgName("rope")->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

// What a new drawing does to the bodies of a level.
void TakeOutAndBackIn(benchmark::State& state) {
    Level level;
    for (auto _ : state) {
        for (Rigidbody* crate : level.crates) crate->Owner().SetActive(false);
        // A second loop, so that all crates are out at once before the first comes back.
        for (Rigidbody* crate : level.crates) crate->Owner().SetActive(true);
        Physics::SyncTransforms();
        state.PauseTiming();
        // Untimed: it lets the solver take up the returned bodies, so that the next round does not
        // start from a world that was never stepped.
        level.Step();
        state.ResumeTiming();
    }
}
BENCHMARK(TakeOutAndBackIn)->Unit(benchmark::kMicrosecond);

void CastThroughTheLevel(benchmark::State& state) {
    Level level;
    std::vector<CastHit> hits;
    // Starts left of the level and rises 1 for every 10 to the right, so it is at about y = 31 by
    // x = 50 and passes through the stacked crates.
    for (auto _ : state) Physics::BoxCast({-60, 20}, {4, 1}, {1, 0.1f}, hits);
}
BENCHMARK(CastThroughTheLevel)->Unit(benchmark::kMicrosecond);

}  // namespace
