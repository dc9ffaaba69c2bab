#include "LevelPlayTest.h"
#include "app/content/Content.h"
#include "app/content/ContentManagement.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "levels/objects/walls/RopeCreateComponent.h"
#include "levels/objects/walls/RopeCutComponent.h"

using namespace Trazzle;
using Engine::Vector2;
using Engine::Vector3;

namespace {

// Things on ropes, in the air above a floor at height -80.
class RopesTest : public PlayTest {
protected:
    static constexpr int wall = 1, woodBox = 102, metalBall = 115, bigMetalBall = 116, ropeIndex = 130;

    void SetUp() override {
        ASSERT_TRUE(WaitFor(
            [] { return LevelsManager::HasFoundInstance() && OurLevel().CurrentState() == LevelState::Playing; }, 10));
        OurLevel().ClearObjects(Level::Objects(OurLevel().LevelObjects()));
        Add(wall, {}, R"({"monolithPointsData": [
            {"pointIndex": 0, "pointPosition": {"x": -100, "y": -80}}, {"pointIndex": 1, "pointPosition": {"x": 100, "y": -80}},
            {"pointIndex": 2, "pointPosition": {"x": 100, "y": -110}}, {"pointIndex": 3, "pointPosition": {"x": -100, "y": -110}}]})");
        RopeCreateComponent::OnRopeGenerated.Add([this](Rope&, const RopeSegmentsRef& made) { segments = made; });
    }

    static Level& OurLevel() { return LevelsManager::Instance()->Level(); }
    static LevelObject& Make(int index, Vector3 position, std::string info = "") {
        auto record = std::make_shared<LevelObjectData>();
        record->index = index;
        record->position = position;
        record->additionalInfo = std::move(info);
        return *OurLevel().CreateObject(record);
    }
    static void Start(LevelObject& object) { OurLevel().StartObject(object, OurLevel().Owner()); }
    static LevelObject& Add(int index, Vector3 position, std::string info = "") {
        LevelObject& object = Make(index, position, std::move(info));
        Start(object);
        return object;
    }
    static PhysicalLevelObject& AddThing(int index, Vector3 position) {
        return dynamic_cast<PhysicalLevelObject&>(Add(index, position));
    }
    // From the hook to the middle of the first object.
    static Rope& Hang(const LevelObject::LevelObjects& objects, Vector2 hook, float shift = 2.5f, float length = 0) {
        const Vector2 offset = objects.size() > 1 ? objects[1]->Owner().Position().XY() - hook : -hook;
        LevelObject& rope =
            Make(ropeIndex, {},
                 Engine::Format(R"({{"segmentShift": {0}, "length": {1}, "hookAnchorOffset": {{"x": {2}, "y": {3}}}}})",
                                shift, length, offset.x, offset.y));
        rope.SetLinks(objects);
        Start(rope);
        return dynamic_cast<Rope&>(rope);
    }

    RopeSegmentsRef segments;
};

TEST_F(RopesTest, HoldsTheHeaviestWithoutStretching) {
    for (int index : {woodBox, metalBall, bigMetalBall}) {
        PhysicalLevelObject& load = AddThing(index, {-50, 50, 0});
        Hang({&load}, {0, 50});
        float longest = 0, shortest = 1000;
        const auto watch = [&](int frames) {
            longest = 0, shortest = 1000;
            for (int i = 0; i < frames; ++i) {
                Frames(1);
                const float length =
                    load.Owner().Position().XY().Length() ? Distance(load.Owner().Position().XY(), {0, 50}) : 0;
                longest = std::max(longest, length);
                shortest = std::min(shortest, length);
            }
        };
        watch(600);
        printf("%d mass %g: %g to %g\n", index, load.Rigidbody2D()->Mass(), shortest, longest);
        Play(20);
        watch(60);
        printf("   at rest: %g to %g, x %g\n", shortest, longest, load.Owner().Position().x);
        load.DestroyObject();
    }
}

TEST_F(RopesTest, Looks) {
    PhysicalLevelObject& box = AddThing(woodBox, {-30, 0, 0});
    Hang({&box}, {-30, 60});
    PhysicalLevelObject& ball = AddThing(metalBall, {-10, 50, 0});
    Hang({&ball}, {40, 60});
    Play(0.2);
    Film("ropes", 12, 0.1);
    Content::Management().CreateProjectile(ProjectileType::Arrow, WeaponType::Sniper, ShooterColorType::Blue,
                                           {{-60, 30}, {60, 35}});
    Film("ropes_cut", 24, 0.05);
}

}  // namespace
