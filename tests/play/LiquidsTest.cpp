#include "LevelPlayTest.h"
#include "app/content/Content.h"
#include "app/content/ContentManagement.h"
#include "levels/objects/hazards/LiquidLevelObject.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "levels/targets/LevelTarget.h"

using namespace Trazzle;
using Engine::Vector2;
using Engine::Vector3;

namespace {

// A basin of acid, 60 wide and 30 deep, in a floor at height 0.
class LiquidsTest : public PlayTest {
protected:
    static constexpr int wall = 1, enemy = 12, hostage = 14, woodBox = 102, metalBox = 113, acid = 151;
    using Object = Engine::Ref<PhysicalLevelObject>;

    void SetUp() override {
        ASSERT_TRUE(WaitFor(
            [] { return LevelsManager::HasFoundInstance() && OurLevel().CurrentState() == LevelState::Playing; }, 10));
        OurLevel().ClearObjects(Level::Objects(OurLevel().LevelObjects()));
        Add(wall, {}, R"({"monolithPointsData": [
            {"pointIndex": 0, "pointPosition": {"x": -100, "y": 0}}, {"pointIndex": 1, "pointPosition": {"x": -30, "y": 0}},
            {"pointIndex": 2, "pointPosition": {"x": -30, "y": -30}}, {"pointIndex": 3, "pointPosition": {"x": 30, "y": -30}},
            {"pointIndex": 4, "pointPosition": {"x": 30, "y": 0}}, {"pointIndex": 5, "pointPosition": {"x": 100, "y": 0}},
            {"pointIndex": 6, "pointPosition": {"x": 100, "y": -60}}, {"pointIndex": 7, "pointPosition": {"x": -100, "y": -60}}]})");
        pool = &dynamic_cast<LiquidLevelObject&>(Add(acid, {0, -17, 0}, R"({"size": {"x": 60, "y": 26}, "type": 1})"));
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
    // It falls, where others rest until something touches them.
    static Object Drop(int index, Vector3 position) {
        Object object = &dynamic_cast<PhysicalLevelObject&>(Add(index, position));
        object->AddImpuls(position, {});
        return object;
    }
    static LevelTarget& AddFigure(int index, Vector3 position) {
        return dynamic_cast<LevelTarget&>(Add(index, position));
    }
    static bool IsInLevel(const Object& object) {
        const Level::Objects& all = OurLevel().LevelObjects();
        return std::ranges::any_of(all, [&object](const auto& one) { return one.Get() == object.Get(); });
    }

    LiquidLevelObject* pool = nullptr;
};

TEST_F(LiquidsTest, ACrateSinksAndIsEatenUp) {
    Play(1);
    Film("pool", 1, 0);
    const Object crate = Drop(woodBox, {-8, 40, 0});
    const Object heavy = Drop(metalBox, {12, 60, 0});
    Film("crate", 36, 0.0667);
    EXPECT_TRUE(WaitFor([&] { return !IsInLevel(crate) && !IsInLevel(heavy); }));
}

TEST_F(LiquidsTest, AnEnemyEndsInIt) {
    LevelTarget& victim = AddFigure(enemy, {0, 10, 0});
    Film("enemy", 48, 0.1);
    EXPECT_TRUE(victim.IsHitted());
}

}  // namespace
