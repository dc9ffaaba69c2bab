#include "LevelPlayTest.h"
#include "app/content/Content.h"
#include "app/content/ContentManagement.h"
#include "levels/objects/hazards/LaserLevelObject.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "levels/shooting/projectiles/Projectile.h"
#include "levels/targets/LevelTarget.h"

using namespace Trazzle;
using Engine::Vector2;
using Engine::Vector3;

namespace {

// A laser on the left shines at a wall on the right, 8 above a floor at height 0.
class LasersTest : public PlayTest {
protected:
    static constexpr int wall = 1, enemy = 12, woodBox = 102, bigWoodBox = 103, plank = 108, metalBall = 115,
                         stone = 123, laser = 160;
    static constexpr float height = 8;
    using Object = Engine::Ref<PhysicalLevelObject>;

    void SetUp() override {
        ASSERT_TRUE(WaitFor(
            [] { return LevelsManager::HasFoundInstance() && OurLevel().CurrentState() == LevelState::Playing; }, 10));
        OurLevel().ClearObjects(Level::Objects(OurLevel().LevelObjects()));
        Add(wall, {}, R"({"monolithPointsData": [
            {"pointIndex": 0, "pointPosition": {"x": -100, "y": 0}}, {"pointIndex": 1, "pointPosition": {"x": 40, "y": 0}},
            {"pointIndex": 2, "pointPosition": {"x": 40, "y": 60}}, {"pointIndex": 3, "pointPosition": {"x": 100, "y": 60}},
            {"pointIndex": 4, "pointPosition": {"x": 100, "y": -60}}, {"pointIndex": 5, "pointPosition": {"x": -100, "y": -60}}]})");
    }

    static Level& OurLevel() { return LevelsManager::Instance()->Level(); }
    static LevelObject& Add(int index, Vector3 position, std::string info = "") {
        auto record = std::make_shared<LevelObjectData>();
        record->index = index;
        record->position = position;
        record->additionalInfo = std::move(info);
        record->colorsInfo = R"({"colorType": 1})";
        LevelObject& object = *OurLevel().CreateObject(record);
        OurLevel().StartObject(object, OurLevel().Owner());
        return object;
    }
    static Object AddThing(int index, Vector3 position) {
        return &dynamic_cast<PhysicalLevelObject&>(Add(index, position));
    }
    static LevelTarget& AddFigure(int index, Vector3 position) {
        return dynamic_cast<LevelTarget&>(Add(index, position));
    }
    static LaserLevelObject& Shine() { return dynamic_cast<LaserLevelObject&>(Add(laser, {-36, height, 0})); }
    static bool IsInLevel(const LevelObject* object) {
        const Level::Objects& all = OurLevel().LevelObjects();
        return std::ranges::any_of(all, [object](const auto& one) { return one.Get() == object; });
    }
};

TEST_F(LasersTest, Looks) {
    Shine();
    Play(1);
    Film("beam", 6, 0.05);
}

TEST_F(LasersTest, Crate) {
    Shine();
    AddThing(woodBox, {0, 6, 0});
    AddThing(woodBox, {0, 18, 0});
    Film("crate", 24, 0.1);
}

TEST_F(LasersTest, Enemy) {
    Shine();
    AddFigure(enemy, {10, 0, 0});
    Film("enemy", 36, 0.1);
}

TEST_F(LasersTest, Arrow) {
    Shine();
    AddThing(stone, {20, 6, 0});
    Play(0.5);
    Content::Management().CreateProjectile(ProjectileType::Arrow, WeaponType::Sniper, ShooterColorType::Blue,
                                           {{-20, 50}, {0, 1}});
    Film("arrow", 30, 0.0334);
}

}  // namespace
