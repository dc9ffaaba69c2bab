#include <fstream>

#include "LevelPlayTest.h"
#include "engine/render/Graphics.h"
#include "engine/storage/JsonWriter.h"
#include "game/GameServices.h"
#include "game/ILevelControllerService.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/content/Content.h"
#include "game/content/ContentManagement.h"
#include "game/player/PlayerMansionData.h"
#include "game/player/PlayerStatisticService.h"
#include "levels/controllers/LevelObjectCreator.h"
#include "levels/controllers/LevelTimerController.h"
#include "levels/flow/TimeoutLevelEndHandler.h"
#include "levels/modes/BirdHuntEnemy.h"
#include "levels/modes/EnemyBonusDropComponent.h"
#include "levels/modes/LevelBirdHuntSettings.h"
#include "levels/modes/LevelBonusController.h"
#include "levels/objects/base/Projectile.h"
#include "levels/targets/LeftObjectRules.h"
#include "levels/targets/components/EnemySounds.h"
#include "screens/level/LevelLoaderExtension.h"

using namespace Trazzle;
using Engine::Vector2;

namespace {

// Its parts, in the first level.
class BirdHuntTest : public LevelPlayTest {
protected:
    BirdHuntTest() : LevelPlayTest(1) {}

    static const ILevelControllerService& Controllers() { return GameServices::Instance()->LevelControllerService(); }
    static LevelBirdHuntSettings& Settings() { return *IngameData::Settings().levelBirdHuntSettings; }
    static std::vector<BirdHuntEnemy*> Birds() { return Engine::Scene::FindAll<BirdHuntEnemy>(); }

    static BirdHuntTargetCreator::CreatorData Way(float degrees, float speed) {
        BirdHuntTargetCreator::CreatorData way;
        way.minAngle = way.maxAngle = degrees;
        way.minSpeed = way.maxSpeed = speed;
        return way;
    }
    static BirdHuntEnemy& Throw(Vector2 place, const std::string& way) {
        const auto record = std::make_shared<LevelObjectData>();
        record->index = 18;
        record->position = place;
        record->additionalInfo = way;
        Controllers().ObjectCreator().CreateObject(record);
        return *Birds().back();
    }
    static BirdHuntEnemy& Throw(Vector2 place, const BirdHuntTargetCreator::CreatorData& way) {
        return Throw(place, Engine::JsonWriter::Write(way));
    }
    static void Shoot(const Path& way) {
        Content::Management().CreateProjectile(ProjectileType::Arrow, WeaponType::Sniper, ShooterColorType::Default,
                                               way);
    }

    // For whoever wants to see how it looks.
    static void SavePicture(const std::string& name) {
        if (const char* pictures = std::getenv("TRAZZLE_PICTURES"))
            std::ofstream(std::string(pictures) + "/" + name + ".png") << Engine::Graphics::Picture().ToPng();
    }
};

TEST_F(BirdHuntTest, AThrownEnemyFliesAsItsSpawnerSays) {
    const BirdHuntEnemy& bird = Throw({-30, 0}, Way(90, 60));
    ASSERT_TRUE(bird.Ragdoll2D()->IsActive());
    const Engine::Rigidbody& body = *bird.Ragdoll2D()->RootBody();
    EXPECT_NEAR(body.Velocity().x, 0, 0.01f);
    EXPECT_NEAR(body.Velocity().y, 60, 0.01f);
    const float start = body.Position().y;
    Play(0.5);
    const float gravity = Settings().enemyPhysic.enemyGravityScale * 9.81f;
    EXPECT_NEAR(body.Position().y - start, 60 * 0.5f - gravity * 0.5f * 0.5f / 2, 2);
    EXPECT_FALSE(bird.IsHitted());
}

TEST_F(BirdHuntTest, AnEnemyWithoutAWayOnlyFalls) {
    const BirdHuntEnemy& bird = Throw({-30, 20}, "no way");
    EXPECT_EQ(Engine::Log::Last(Engine::LogType::Info), "Wrong json deserialize.");
    Play(0.2);
    EXPECT_LT(bird.Ragdoll2D()->RootBody()->Velocity().y, -10);
}

TEST_F(BirdHuntTest, AnArrowTakesTheEnemyApartAndOneBonusDrops) {
    Settings().enemyBonusList = {{EnemyBonusType::SoftCurrency, 1, 5}};
    LoadLevel(1);
    std::vector<EnemyBonusType> drops;
    EnemyBonusDropComponent::OnBonusDrop.Add([&drops](const auto& drop) { drops.push_back(drop.type); });

    BirdHuntEnemy& bird = Throw({10, 10}, Way(90, 30));
    const Engine::Rigidbody& body = *bird.Ragdoll2D()->BodyOf("head");
    Shoot({{-40, 24}, {60, 24}});
    SavePicture("flying");
    ASSERT_TRUE(WaitFor([&bird] { return bird.IsHitted(); }, 2));
    Frames(2);
    SavePicture("hit");
    EXPECT_NEAR(body.GravityScale(), 10, 0.01f);
    for (const auto& limb : bird.Limbs()) EXPECT_TRUE(limb->IsChoppedOff()) << limb->RootBoneName();
    Play(0.5);
    SavePicture("dropped");
    EXPECT_EQ(drops, std::vector{EnemyBonusType::SoftCurrency});
    bird.OnHitted.Raise(&bird);
    EXPECT_EQ(drops.size(), 1u);
}

TEST_F(BirdHuntTest, HammersDropWhileThereIsSomethingToBuild) {
    Settings().enemyBonusList = {{EnemyBonusType::MansionHammer, 1, 1}};
    LoadLevel(1);
    EXPECT_EQ(Controllers().Bonus().RandomBonus(), EnemyBonusType::MansionHammer);
    PlayerMansionData& mansion = GameServices::Instance()->PlayerStatisticService().PlayerMansionData();
    for (int room = 0; room < PlayerMansionData::MansionRoomsCount; ++room) mansion.MarkRoomCompleted(room);
    LoadLevel(1);
    EXPECT_EQ(Controllers().Bonus().RandomBonus(), EnemyBonusType::SoftCurrency);
}

TEST_F(BirdHuntTest, OnlyWhoHasBeenInTheZoneCanLeaveIt) {
    BirdHuntEnemy& bird = Throw({0, 0}, Way(90, 0));
    bool isOutside = true;
    ExternalFieldCheckRule rule([&isOutside](Engine::Vector3) { return isOutside; });
    rule.Initialize();
    EXPECT_FALSE(rule.IsMatching(bird)) << "it has not come yet";
    isOutside = false;
    EXPECT_FALSE(rule.IsMatching(bird));
    EXPECT_FALSE(rule.IsMatching(bird));
    isOutside = true;
    EXPECT_TRUE(rule.IsMatching(bird));
    EXPECT_FALSE(rule.IsMatching(bird)) << "once";

    isOutside = false;
    rule.IsMatching(bird);
    bird.OnGameFinished.Raise(&bird);
    isOutside = true;
    EXPECT_FALSE(rule.IsMatching(bird)) << "it has left the level meanwhile";
    rule.Deinitialize();
}

TEST_F(BirdHuntTest, BeginsWithoutAScreenOfItsOwn) {
    int calls = 0;
    BirdHuntLoader loader;
    loader.LoadLevel([&calls] { ++calls; });
    Play(1);
    EXPECT_EQ(calls, 1);
}

TEST_F(BirdHuntTest, IsWonWhenTheTimeIsOver) {
    std::vector<LevelState> states;
    std::vector<LevelResult> results;
    LevelTimerController& timer = Controllers().Timer();
    TimeoutLevelEndHandler handler(timer, [&states](LevelState state) { states.push_back(state); });
    handler.OnEnded.Add([&results](LevelResult result) { results.push_back(result); });
    handler.Initialize();
    timer.StartTimer();
    timer.AddSeconds(0.5f - timer.Time());
    Play(0.4);
    EXPECT_TRUE(states.empty());
    Play(0.2);
    EXPECT_EQ(states, std::vector{LevelState::AllTargetsHitted});
    EXPECT_TRUE(results.empty()) << "the player sees it first";
    Play(4);
    EXPECT_EQ(results, std::vector{LevelResult::Complete});
    handler.Deinitialize();
}

}  // namespace
