#include "BareLevelTest.h"
#include "game/Shortcuts.h"
#include "game/player/PlayerData.h"
#include "levels/objects/hazards/DynamiteExplosion.h"
#include "levels/progress/LevelProgress.h"
#include "presentation/effects/EffectManager.h"

using namespace Trazzle;

namespace {

// Dynamite on a floor at height 0, among crates and figures.
class ExplosionsTest : public BareLevelTest {
protected:
    static constexpr int dynamite = 121, bomb = 122;

    void SetUp() override {
        BareLevelTest::SetUp();
        AddFloor();
    }
};

TEST_F(ExplosionsTest, DynamiteBreaksThrowsAndHurts) {
    const Thing stick = AddThing(dynamite, {0, 4.2f, 0});
    const Thing weak = AddThing(woodBox, {-12, 6, 0});
    const Thing strong = AddThing(metalBox, {-12, 18, 0});
    LevelTarget& victim = AddFigure(enemy, {16, 0, 0});
    std::vector<std::string> parts;
    DynamiteExplosion::OnLimbPartExploded.Add(
        [&](LevelTarget*, LevelTargetLimbPart* part, const DynamiteSettings::ExplosionData&) {
            parts.push_back(part->BoneName());
        });
    Play(0.5);
    Film("dynamite_before", 1, 0);
    Shoot({{-3, 90}, {0, 0}});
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
    const Thing first = AddThing(dynamite, {-25, 4.2f, 0});
    const Thing second = AddThing(bomb, {0, 5.5f, 0});
    const Thing third = AddThing(dynamite, {35, 4.2f, 0});
    const Thing far = AddThing(dynamite, {75, 4.2f, 0});
    std::vector<Thing> ended;
    for (const Thing& one : {first, second, third, far})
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

// Also where the enemy was there first.
TEST_F(ExplosionsTest, OneBlastForTheLastEnemyAndAFriendLosesTheLevel) {
    LevelTarget& last = AddFigure(enemy, {14, 0, 0});
    LevelTarget& friendly = AddFigure(hostage, {-14, 0, 0});
    Play(0.2);
    AddThing(dynamite, {0, 4.2f, 0})->DestroyObject();
    EXPECT_TRUE(last.IsHitted() && friendly.IsHitted());
    EXPECT_EQ(Progress()->LevelResultState(), LevelResult::Lose);
}

TEST_F(ExplosionsTest, OutsideTheLevelItEndsQuietly) {
    const Thing lost = AddThing(dynamite, {75, 4.2f, 0});
    const Thing near = AddThing(woodBox, {75, 20, 0});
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
