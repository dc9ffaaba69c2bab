#include "LevelPlayTest.h"
#include "app/content/Content.h"
#include "app/content/ContentManagement.h"
#include "app/records/PlayerData.h"
#include "levels/flow/LevelsManager.h"
#include "levels/objects/hazards/DynamiteExplosion.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "levels/targets/LevelTarget.h"
#include "presentation/effects/EffectManager.h"

using namespace Trazzle;
using Engine::Vector2;
using Engine::Vector3;

namespace {

// Dynamite on a floor at height 0, among crates and figures.
class ExplosionsTest : public PlayTest {
protected:
    static constexpr int wall = 1, shooter = 11, enemy = 12, woodBox = 102, bigWoodBox = 103, metalBox = 112,
                         dynamite = 121, bomb = 122;
    using Object = Engine::Ref<PhysicalLevelObject>;

    void SetUp() override {
        ASSERT_TRUE(WaitFor(
            [] { return LevelsManager::HasFoundInstance() && OurLevel().CurrentState() == LevelState::Playing; }, 10));
        OurLevel().ClearObjects(Level::Objects(OurLevel().LevelObjects()));
        Add(wall, {}, R"({"monolithPointsData": [
            {"pointIndex": 0, "pointPosition": {"x": -100, "y": 0}}, {"pointIndex": 1, "pointPosition": {"x": 100, "y": 0}},
            {"pointIndex": 2, "pointPosition": {"x": 100, "y": -40}}, {"pointIndex": 3, "pointPosition": {"x": -100, "y": -40}}]})");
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
    static bool IsInLevel(const Object& object) {
        const Level::Objects& all = OurLevel().LevelObjects();
        return std::ranges::any_of(all, [&object](const auto& one) { return one.Get() == object.Get(); });
    }
};

TEST_F(ExplosionsTest, DynamiteBreaksThrowsAndHurts) {
    const Object stick = AddThing(dynamite, {0, 4.2f, 0});
    const Object weak = AddThing(woodBox, {-12, 6, 0});
    const Object strong = AddThing(metalBox, {-12, 18, 0});
    LevelTarget& victim = AddFigure(enemy, {16, 0, 0});
    std::vector<std::string> parts;
    DynamiteExplosion::OnLimbPartExploded.Add(
        [&](LevelTarget*, LevelTargetLimbPart* part, const DynamiteSettings::ExplosionData&) {
            parts.push_back(part->BoneName());
        });
    Play(0.5);
    Film("dynamite_before", 1, 0);
    Content::Management().CreateProjectile(ProjectileType::Arrow, WeaponType::Sniper, ShooterColorType::Blue,
                                           {{-3, 90}, {0, 0}});
    ASSERT_TRUE(WaitFor([&] { return !IsInLevel(stick); }));
    Film("dynamite", 12, 1 / 15.0);
    EXPECT_FALSE(IsInLevel(weak));
    EXPECT_TRUE(IsInLevel(strong));
    EXPECT_GT(parts.size(), 3u);
    EXPECT_TRUE(victim.IsHitted());
    EXPECT_TRUE(victim.Ragdoll2D()->IsActive());
    Play(1);
    EXPECT_GT(victim.FocusPostion().x, 25);
}

TEST_F(ExplosionsTest, DynamiteSetsOffWhatLiesInReach) {
    const Object first = AddThing(dynamite, {-25, 4.2f, 0});
    const Object second = AddThing(bomb, {0, 5.5f, 0});
    const Object third = AddThing(dynamite, {35, 4.2f, 0});
    const Object far = AddThing(dynamite, {75, 4.2f, 0});
    std::vector<Object> ended;
    for (const Object& one : {first, second, third, far})
        one->OnDestroy.Add([&](PhysicalLevelObject* object) { ended.emplace_back(object); });
    first->DestroyObject();
    Film("chain", 12, 1 / 15.0);
    EXPECT_EQ(ended, (std::vector{third, second, first})) << "each explodes within the one that set it off";
    EXPECT_TRUE(IsInLevel(far));
}

TEST_F(ExplosionsTest, TheShooterIsSafeFromDynamiteUnlessDevelopersWantItOtherwise) {
    LevelTarget& friendly = AddFigure(shooter, {12, 0, 0});
    Play(0.2);
    AddThing(dynamite, {0, 4.2f, 0})->DestroyObject();
    EXPECT_FALSE(friendly.IsHitted());
    PlayerData::SetIsUaKillingShootersEnabled(true);
    AddThing(dynamite, {0, 4.2f, 0})->DestroyObject();
    EXPECT_TRUE(friendly.IsHitted());
}

TEST_F(ExplosionsTest, OutsideTheLevelItEndsQuietly) {
    const Object lost = AddThing(dynamite, {75, 4.2f, 0});
    const Object near = AddThing(woodBox, {75, 20, 0});
    lost->MarkOutOfZone();
    lost->DestroyObject();
    EXPECT_FALSE(IsInLevel(lost));
    EXPECT_TRUE(IsInLevel(near));
}

// The levels that are about dynamite.
class ExplosiveLevelTest : public LevelPlayTest {
protected:
    ExplosiveLevelTest() : LevelPlayTest(1) {}
};

TEST_F(ExplosiveLevelTest, TheBombInTheShaftEmptiesTheCellar) {
    LoadLevel("draw_023");
    Film("cellar", 1, 0);
    Draw({{-40, 0}, {-30, 12}, {-18, 10}, {-14, -10}, {-14, -60}});
    Film("cellar_shot", 18, 0.1);
    EXPECT_TRUE(WaitForState(LevelState::AllTargetsHitted));
}

TEST_F(ExplosiveLevelTest, TheNearerStickKillsAFriend) {
    LoadLevel("draw_024");
    Film("nearer", 1, 0);
    Draw({{-41, 0}, {-30, 10}, {-18, 4}, {-16, -60}});
    Film("nearer_shot", 18, 0.1);
    EXPECT_TRUE(WaitForState(LevelState::FriendlyDeath));
}

TEST_F(ExplosiveLevelTest, TheOtherStickKillsTheEnemy) {
    LoadLevel("draw_024");
    Draw({{-41, 0}, {-20, 20}, {20, 30}, {47, 18}, {48, 4}, {40, 0}, {28, -2}, {26, -14}, {26, -60}});
    Film("farther_shot", 24, 0.1);
    EXPECT_TRUE(WaitForState(LevelState::AllTargetsHitted));
}

}  // namespace
