#include <fstream>

#include "OwnLevels.h"
#include "engine/audio/AudioSource.h"
#include "engine/physics/Joint.h"
#include "engine/physics/Physics.h"
#include "engine/render/Graphics.h"
#include "game/GameServices.h"
#include "game/ILevelEnvironment.h"
#include "game/LevelEvents.h"
#include "game/Shortcuts.h"
#include "game/content/Content.h"
#include "game/content/ContentManagement.h"
#include "game/player/PlayerData.h"
#include "levels/flow/Level.h"
#include "levels/flow/LevelsManager.h"
#include "levels/objects/base/PerfectsManager.h"
#include "levels/objects/hazards/PortalObject.h"
#include "levels/shooting/projectiles/ProjectilePullThrowComponent.h"
#include "levels/shooting/projectiles/ProjectileSmash.h"
#include "levels/targets/SpeechBubble.h"
#include "levels/targets/components/LevelTargetLimbsUtil.h"
#include "levels/targets/components/LimbsVisualDamage.h"
#include "levels/targets/shooters/Shooter.h"
#include "levels/targets/shooters/ShootersInputLevelController.h"

using namespace Trazzle;
using Engine::Vector2;
using Engine::Vector3;

namespace {

// Figures on a floor, beside those of a level.
class TargetsTest : OwnLevels, public PlayTest {
protected:
    TargetsTest() : OwnLevels({{"draw_001"}}) {}

    void SetUp() override {
        ASSERT_TRUE(WaitFor(
            [] {
                return LevelsManager::HasFoundInstance() &&
                       LevelsManager::Instance()->Level().CurrentState() == LevelState::Playing;
            },
            10));
        PerfectsManager::OnPerfectReceived.Add(
            [this](PerfectType type, Vector3, LevelTarget* target) { perfects.emplace_back(target, type); });
        Place(wall, {}, 0, R"({"monolithPointsData": [
            {"pointIndex": 0, "pointPosition": {"x": -200, "y": 0}}, {"pointIndex": 1, "pointPosition": {"x": 200, "y": 0}},
            {"pointIndex": 2, "pointPosition": {"x": 200, "y": -10}}, {"pointIndex": 3, "pointPosition": {"x": -200, "y": -10}}]})");
    }

    static LevelObject& Place(int index, Vector3 position, float turn = 0, std::string info = "",
                              ShooterColorType color = ShooterColorType::None) {
        auto record = std::make_shared<LevelObjectData>();
        record->index = index;
        record->position = position;
        record->rotation = {0, turn, 0};
        record->additionalInfo = std::move(info);
        record->colorsInfo = Engine::Format("{{\"colorType\": {0}}}", static_cast<int>(color));
        Level& level = LevelsManager::Instance()->Level();
        LevelObject* object = level.CreateObject(record);
        level.StartObject(*object, level.Owner());
        return *object;
    }
    static LevelTarget& Add(int index, ShooterColorType color, Vector3 position, float turn = 0) {
        return dynamic_cast<LevelTarget&>(Place(index, position, turn, "", color));
    }
    std::vector<PerfectType> PerfectsOf(const LevelTarget& target) const {
        std::vector<PerfectType> types;
        for (const auto& [whose, type] : perfects) {
            if (whose == &target) types.push_back(type);
        }
        return types;
    }
    static Projectile* Shoot(ShooterColorType color, std::vector<Vector2> path) {
        return Content::Management().CreateProjectile(ProjectileType::Arrow, WeaponType::Sniper, color, path);
    }

    // For whoever wants to see how it looks.
    static void SavePicture(const std::string& name) {
        if (const char* pictures = std::getenv("TRAZZLE_PICTURES"))
            std::ofstream(std::string(pictures) + "/" + name + ".png") << Engine::Graphics::Picture().ToPng();
    }

    static constexpr int wall = 1;
    static constexpr int thinEnemy = 12;
    static constexpr int hostage = 14;
    static constexpr int smallCrate = 101;

private:
    std::vector<std::pair<const LevelTarget*, PerfectType>> perfects;
};

TEST_F(TargetsTest, AnArrowOfItsColourLetsAnEnemyFallOnce) {
    LevelTarget& enemy = Add(thinEnemy, ShooterColorType::Red, {20, 0, 0});
    std::vector<std::string> told;
    enemy.OnHitted.Add([&](LevelTarget*) { told.push_back("hit"); });
    enemy.OnDefeated.Add([&](LevelTarget*) { told.push_back("defeated"); });
    Play(0.5);
    EXPECT_TRUE(enemy.StandRigidbody());
    EXPECT_NEAR(enemy.Owner().Position().y, 0, 0.5);

    Shoot(ShooterColorType::Red, {{-40, 23}, {70, 23}});
    ASSERT_TRUE(WaitFor([&] { return enemy.IsHitted(); }));
    SavePicture("hit");
    Play(0.2);
    SavePicture("hit_later");
    EXPECT_TRUE(enemy.Ragdoll2D()->IsActive());
    EXPECT_FALSE(enemy.StandRigidbody());
    Play(0.8);
    SavePicture("hit_last");
    Play(1);
    EXPECT_EQ(told, (std::vector<std::string>{"hit", "defeated"}));
    EXPECT_EQ(PerfectsOf(enemy), std::vector{PerfectType::Headshot});
    const Vector3 body = enemy.FocusPostion();
    EXPECT_GT(body.x, 22) << "the arrow takes it along";
    EXPECT_LT(body.y, 12) << "it lies on the floor";
}

TEST_F(TargetsTest, AnArrowThatSticksInItDoesNotDriveItOn) {
    LevelTarget& enemy = Add(thinEnemy, ShooterColorType::Red, {-30, 0, 0});
    Play(0.2);
    Shoot(ShooterColorType::Red, {{-60, 12}, {70, 12}});
    Play(3);
    EXPECT_TRUE(enemy.IsHitted());
    EXPECT_LT(enemy.Ragdoll2D()->RootBody()->Velocity().Length(), 15);
}

TEST_F(TargetsTest, AnotherColourOnlyMakesItLaugh) {
    LevelTarget& enemy = Add(thinEnemy, ShooterColorType::Red, {20, 0, 0});
    Play(0.5);
    Shoot(ShooterColorType::Blue, {{-40, 22}, {70, 22}});
    Play(1.5);
    EXPECT_FALSE(enemy.IsHitted());
    EXPECT_FALSE(enemy.Ragdoll2D()->IsActive());
    const std::string laughter = enemy.SkeletonAnimation()->State()->Current(0)->Name();
    EXPECT_TRUE(laughter == "laugh" || laughter == "jeer") << laughter;
}

TEST_F(TargetsTest, ItStandsUpAgainForANewDrawing) {
    LevelTarget& enemy = Add(thinEnemy, ShooterColorType::Red, {20, 0, 0}, 180);
    Play(0.2);
    for (int i = 0; i < 2; ++i) {
        enemy.MarkHitted();
        Play(0.5);
        ASSERT_TRUE(enemy.Ragdoll2D()->IsActive());
        enemy.ReturnToInitialState();
        EXPECT_FALSE(enemy.IsHitted());
        EXPECT_FALSE(enemy.Ragdoll2D()->IsActive());
        ASSERT_TRUE(enemy.StandRigidbody());
        Play(0.5);
        EXPECT_NEAR(enemy.Owner().Position().x, 20, 0.5);
        EXPECT_NEAR(enemy.Owner().Position().y, 0, 0.5);
        EXPECT_EQ(enemy.SkeletonAnimation()->State()->Current(0)->Name(), "idle");
    }
}

TEST_F(TargetsTest, InABossLevelAFigureWaitsForItsStageAndThenComes) {
    LevelTarget& enemy = Add(thinEnemy, ShooterColorType::Red, {20, 0, 0});
    StageLevelObjectData stage;
    stage.position = {30, 0, 0};
    enemy.PrepareForAppear(stage);
    const float height = enemy.Owner().Position().y;
    EXPECT_GT(height, 100);
    Play(1);
    EXPECT_NEAR(enemy.Owner().Position().y, height, 0.1) << "it waits";
    enemy.ComeObject(stage, false);
    ASSERT_TRUE(WaitFor([&] { return !enemy.IsPrepareForCome(); }, 8));
    enemy.FinishStageChange(0);
    Play(0.5);
    EXPECT_FALSE(enemy.Ragdoll2D()->IsActive());
    EXPECT_NEAR(enemy.Owner().Position().x, 30, 0.5);
    EXPECT_NEAR(enemy.Owner().Position().y, 0, 0.5);
}

TEST_F(TargetsTest, TheRulesOfTheLevelDecideHowAFigureLooksAndWhoHurtsIt) {
    ILevelEnvironment& environment = GameServices::Instance()->LevelEnvironment();
    const LevelData nothing;
    const struct {
        int index;
        GameMode mode;
        LevelType type;
        const char* skin;
        bool isHurt;  // by an arrow without a colour
    } levels[] = {{thinEnemy, GameMode::Draw, LevelType::Simple, "Red", false},
                  {thinEnemy, GameMode::BoltwingLegacyShotgun, LevelType::Simple, "Default", true},
                  {thinEnemy, GameMode::Draw, LevelType::Simple, "Red", false},
                  {hostage, GameMode::Draw, LevelType::Bonus, "Default", false},
                  {hostage, GameMode::Draw, LevelType::Simple, "Default", true},
                  {hostage, GameMode::Draw, LevelType::Bonus, "Default", false}};
    for (const auto& [index, mode, type, skin, isHurt] : levels) {
        environment.LoadEnvironment(mode, 0, false, WeaponType::None, GameMode::None, type, nothing, 0);
        const ShooterColorType color = index == hostage ? ShooterColorType::Default : ShooterColorType::Red;
        LevelTarget& target = Add(index, color, {20, 0, 0});
        ASSERT_TRUE(target.SkeletonAnimation()->Pose()->Skin());
        EXPECT_EQ(target.SkeletonAnimation()->Pose()->Skin()->Name(), skin);
        Shoot(ShooterColorType::Default, {{-40, 22}, {70, 22}});
        Play(1);
        EXPECT_EQ(target.IsHitted(), isHurt) << index << Engine::NameOf(mode) << Engine::NameOf(type);
        target.FinishGame();
    }
}

TEST_F(TargetsTest, ACrateOnTheHeadAndADeepFallKill) {
    LevelTarget& below = Add(thinEnemy, ShooterColorType::Red, {-20, 0, 0});
    LevelTarget& above = Add(thinEnemy, ShooterColorType::Red, {20, 70, 0});
    Place(smallCrate, {-20, 60, 0}).Rigidbody2D()->SetVelocity({0, -1});  // it rests until something moves it
    Play(2);
    EXPECT_TRUE(below.IsHitted());
    EXPECT_EQ(PerfectsOf(below), std::vector{PerfectType::ObjectDrop});
    EXPECT_TRUE(above.IsHitted());
    EXPECT_EQ(PerfectsOf(above), std::vector{PerfectType::SkyFall});
}

TEST_F(TargetsTest, ItFallsWhenItLeansTooFar) {
    LevelTarget& enemy = Add(thinEnemy, ShooterColorType::Red, {});
    int falls = 0;
    enemy.OnShouldApplyRagdoll.Add([&] { ++falls; });
    Play(0.2);
    enemy.StandRigidbody()->SetRotation(35);
    Frames(1);
    EXPECT_EQ(falls, 0);
    enemy.StandRigidbody()->SetRotation(50);
    Frames(2);
    EXPECT_EQ(falls, 1);
    EXPECT_FALSE(enemy.StandRigidbody());
    EXPECT_FALSE(enemy.IsHitted()) << "it has not met the floor yet";
}

TEST_F(TargetsTest, AHostageEarnsNothingAndStandsStillOnceTheLevelIsWon) {
    LevelTarget& friendly = Add(hostage, ShooterColorType::None, {0, 1, 0});
    friendly.SetImmortal(true);
    Play(0.5);
    EXPECT_NEAR(friendly.Owner().Position().y, 1, 0.01);
    friendly.SetImmortal(false);
    Play(0.5);
    EXPECT_NEAR(friendly.Owner().Position().y, 0, 0.3);

    Shoot(ShooterColorType::None, {{-60, 22}, {70, 22}});
    Play(1);
    EXPECT_TRUE(friendly.IsHitted());
    EXPECT_TRUE(PerfectsOf(friendly).empty());
}

TEST_F(TargetsTest, AnArrowThatLiesAboutHurtsNoHostage) {
    for (const bool isSpent : {true, false}) {
        LevelTarget& friendly = Add(hostage, ShooterColorType::None, {20, 0, 0});
        Play(0.2);
        Projectile* arrow = Shoot(ShooterColorType::None, {{-60, 60}, {-64, 60}});
        arrow->StopTrajectoryPath();
        Play(isSpent ? 3 : 1);
        arrow->MainRigidbody2D()->SetPosition({32, 20});
        arrow->MainRigidbody2D()->SetVelocity({-25, 0});
        Play(1);
        EXPECT_EQ(friendly.IsHitted(), !isSpent);
        EXPECT_EQ(friendly.Ragdoll2D()->IsActive(), !isSpent);
        arrow->Destroy();
        friendly.FinishGame();
    }
}

TEST_F(TargetsTest, WhatFallsUponAHostageOfAWonLevelBouncesOff) {
    const auto dropCrate = [](LevelTarget& below) {
        const float side = below.Owner().Position().x;
        Place(smallCrate, {side, 60, 0}).Rigidbody2D()->SetVelocity({0, -1});
    };
    LevelTarget& saved = Add(hostage, ShooterColorType::None, {-20, 0, 0});
    LevelTarget& careless = Add(hostage, ShooterColorType::None, {20, 0, 0});
    saved.SetImmortal(true);
    dropCrate(saved);
    dropCrate(careless);
    Play(2);
    EXPECT_FALSE(saved.IsHitted());
    EXPECT_TRUE(careless.IsHitted());
}

TEST_F(TargetsTest, AHostageOfAWonLevelIsSafeUntilTheNextPlay) {
    LevelTarget& friendly = Add(hostage, ShooterColorType::None, {});
    Level::OnLevelStateChanged.Raise(LevelState::AllTargetsHitted);
    friendly.MarkHitted();
    EXPECT_FALSE(friendly.IsHitted());
    friendly.ReturnToInitialState();
    friendly.MarkHitted();
    EXPECT_TRUE(friendly.IsHitted());
}

TEST_F(TargetsTest, ABubbleIsUprightAgainAfterItsTargetHasFallen) {
    const auto tilt = [](const LevelTarget& target) {
        return std::abs(Engine::DeltaAngle(0, target.Owner().GetBelow<SpeechBubble>()->Owner().Euler().z));
    };
    LevelTarget& friendly = Add(hostage, ShooterColorType::None, {});
    friendly.StandRigidbody()->SetRotation(30);
    Frames(2);
    EXPECT_GT(tilt(friendly), 10);
    friendly.FinishGame();
    EXPECT_LT(tilt(Add(hostage, ShooterColorType::None, {}, 180)), 1);
}

TEST_F(TargetsTest, ItRidesOnWhatItIsTiedToUntilItFalls) {
    LevelTarget& friendly = Add(hostage, ShooterColorType::None, {0, 12, 0});
    LevelObject& crate = Place(smallCrate, {0, 6, 0});
    friendly.SetLinks({&crate});
    crate.Rigidbody2D()->SetType(Engine::BodyType::Kinematic);
    crate.Rigidbody2D()->SetVelocity({20, 0});
    Play(0.5);
    EXPECT_NEAR(friendly.Owner().Position().x, crate.Owner().Position().x, 1);

    friendly.ApplyRagdoll();
    EXPECT_FALSE(friendly.Get<Engine::FixedJoint>() && friendly.Get<Engine::FixedJoint>()->IsEnabled());
    crate.Rigidbody2D()->SetVelocity({-150, 0});
    Play(0.3);
    EXPECT_GT(friendly.FocusPostion().x, crate.Owner().Position().x + 20);
}

TEST_F(TargetsTest, AHostageRidesOnAPlatformThatStopsWhenTheLevelIsWon) {
    auto path = std::make_shared<LevelObjectData>();
    path->index = smallCrate;
    path->position = {0, 20, 0};
    path->moveSettings.path = {{0, 20, 0}, {60, 20, 0}};
    path->moveSettings.totalMoveDuration = 3;
    auto rider = std::make_shared<LevelObjectData>();
    rider->index = hostage;
    rider->position = {0, 26, 0};
    Level& level = LevelsManager::Instance()->Level();
    LevelObject& platform = *level.CreateObject(path);
    auto& friendly = dynamic_cast<LevelTarget&>(*level.CreateObject(rider));
    Engine::Physics::SyncTransforms();
    friendly.SetLinks({&platform});
    for (LevelObject* object : {&platform, static_cast<LevelObject*>(&friendly)})
        level.StartObject(*object, level.Owner());

    Play(1);
    const float way = platform.Owner().Position().x;
    EXPECT_NEAR(way, 20, 2);
    EXPECT_NEAR(friendly.Owner().Position().x, way, 1);
    EXPECT_FALSE(friendly.Ragdoll2D()->IsActive());
    friendly.SetImmortal(true);
    Play(0.5);
    EXPECT_NEAR(platform.Owner().Position().x, way, 1);
    EXPECT_NEAR(friendly.Owner().Position().x, way, 1);
}

TEST_F(TargetsTest, APortalTakesWholeFigures) {
    const auto portal = [](Vector3 position) -> PortalObject& {
        PortalObject& made = Engine::Node::Create("Portal").Add<PortalObject>();
        made.Owner().SetPosition(position);
        return made;
    };
    PortalObject& entrance = portal({0, 0, 0});
    PortalObject& exit = portal({80, 40, 0});
    LevelTarget& standing = Add(thinEnemy, ShooterColorType::Red, {0, 8, 0});
    LevelTarget& fallen = Add(thinEnemy, ShooterColorType::Red, {-30, 30, 0});
    fallen.ApplyRagdoll();
    Play(0.1);
    for (LevelTarget* target : {&standing, &fallen}) {
        EXPECT_TRUE(target->TryTeleportTarget(entrance, exit));
        EXPECT_FALSE(target->TryTeleportTarget(exit, entrance)) << "not back at once";
        EXPECT_NEAR(target->FocusPostion().x, 80, 1);
        EXPECT_GT(target->FocusPostion().y, 40);
    }
    Play(0.5);
    for (const auto& body : fallen.Ragdoll2D()->Bodies())
        EXPECT_LT(Distance(body->Position(), fallen.FocusPostion().XY()), 25) << body->Owner().Name();
}

TEST_F(TargetsTest, WhomTheShooterCanHitStandsOutUntilAfterTheShot) {
    const auto find = [](LevelTargetType type) {
        for (const auto& object : LevelsManager::Instance()->Level().LevelObjects()) {
            auto* target = dynamic_cast<LevelTarget*>(object.Get());
            if (target && target->Type() == type) return target;
        }
        return static_cast<LevelTarget*>(nullptr);
    };
    const auto isOutlined = [&find] {
        const Engine::Material* material = find(LevelTargetType::Enemy)->Renderer()->SharedMaterial();
        return material && material->Shader() == "Outline";
    };
    EXPECT_FALSE(isOutlined());
    // The level is made anew inside of this.
    auto* shooter = dynamic_cast<Shooter*>(find(LevelTargetType::Shooter));
    ShootersInputLevelController::OnStartDraw.Raise(shooter, {});
    Frames(1);
    EXPECT_TRUE(isOutlined());
    ShootersInputLevelController::OnDrawFinish.Raise(shooter, false, {});
    EXPECT_FALSE(isOutlined()) << "he has only touched him";
    ShootersInputLevelController::OnStartDraw.Raise(shooter, {});
    Frames(1);
    LevelsManager::Instance()->Level().ChangeState(LevelState::FinishDrawing);
    Frames(2);
    EXPECT_TRUE(isOutlined());
    Play(0.5);
    EXPECT_FALSE(isOutlined());
}

TEST_F(TargetsTest, AMockingBubbleOpensTowardsTheMiddleAndGoes) {
    LevelTarget& enemy = Add(thinEnemy, ShooterColorType::Red, {30, 0, 0});
    Play(0.2);
    Shoot(ShooterColorType::Blue, {{-30, 22}, {70, 22}});
    Play(1);
    const auto* bubble = enemy.Owner().GetBelow<SpeechBubbleLoserHandler>();
    ASSERT_TRUE(bubble);
    EXPECT_LT(bubble->Owner().Position().x, 25);
    EXPECT_TRUE(bubble->Get<Engine::SpriteRenderer>()->IsFlippedX());
    Play(2);
    EXPECT_FALSE(enemy.Owner().GetBelow<SpeechBubbleLoserHandler>());
}

TEST_F(TargetsTest, AFriendCallsForHelpUntilHeIsFree) {
    const LevelTarget& friendly = Add(hostage, ShooterColorType::Red, {30, 0, 0});
    Play(0.5);
    EXPECT_TRUE(friendly.Owner().GetBelow<SpeechBubble>());
    LevelEvents::OnLevelStateChanged.Raise(LevelState::AllTargetsHitted);
    Play(0.5);
    EXPECT_FALSE(friendly.Owner().GetBelow<SpeechBubble>());
}

TEST_F(TargetsTest, AFriendCallsTowardsTheMiddleWhereTheEdgeIsNear) {
    for (const float side : {30.0f, 50.0f}) {
        const auto* bubble =
            Add(hostage, ShooterColorType::Red, {side, 0, 0}).Owner().GetBelow<SpeechBubbleHelpHandler>();
        ASSERT_TRUE(bubble);
        EXPECT_EQ(bubble->Owner().Position().x < side, side == 50);
    }
}

TEST_F(TargetsTest, AHitLeavesAWoundForThoseWhoWantToSeeBlood) {
    PlayerData& player = Player();
    for (const bool isBloodEnabled : {true, false}) {
        player.SetIsBloodEnabled(isBloodEnabled);
        LevelTarget& enemy = Add(thinEnemy, ShooterColorType::Red, {});
        const Engine::Slot& wound = *enemy.SkeletonAnimation()->Pose()->FindSlot("wound_head");
        EXPECT_FALSE(wound.Attachment());
        Shoot(ShooterColorType::Red, {{-60, 22}, {70, 22}});
        Play(0.5);
        EXPECT_TRUE(enemy.IsHitted());
        EXPECT_EQ(wound.Attachment() != nullptr, isBloodEnabled);
        enemy.FinishGame();
    }
}

TEST_F(TargetsTest, AHeavyBlowTakesALimbOffUnlessThatIsSwitchedOff) {
    for (const bool isDismemberEnabled : {true, false}) {
        LimbsVisualDamageLevelTargetComponent::isDismemberEnabled = isDismemberEnabled;
        LevelTarget& enemy = Add(thinEnemy, ShooterColorType::Red, {});
        const Engine::Ref<LevelObject> crate = &Place(smallCrate, {-40, 14, 0});
        crate->Rigidbody2D()->SetMass(400);
        crate->Rigidbody2D()->SetVelocity({400, 0});
        Play(0.5);
        EXPECT_TRUE(enemy.IsHitted());
        EXPECT_EQ(!enemy.ExplodedLimbs().empty(), isDismemberEnabled);
        SavePicture(isDismemberEnabled ? "torn" : "whole");
        enemy.FinishGame();
        if (crate) crate->FinishGame();
    }
}

TEST_F(TargetsTest, ItsFaceShowsWhetherItIsDeadOrOnlyFell) {
    const auto mouth = [](const LevelTarget& target) {
        return target.SkeletonAnimation()->Pose()->FindSlot("mouth")->AttachmentName();
    };
    const auto face = [](const LevelTarget& target) {
        const Engine::TrackEntry* entry = target.SkeletonAnimation()->State()->Current(1);
        return entry ? entry->Name() : "";
    };
    LevelTarget& killed = Add(thinEnemy, ShooterColorType::Red, {-20, 0, 0});
    LevelTarget& fallen = Add(thinEnemy, ShooterColorType::Red, {20, 0, 0});
    Play(0.1);
    const std::string before = mouth(killed);
    killed.MarkHitted();
    fallen.ApplyRagdoll();
    const std::string dead = mouth(killed);
    EXPECT_NE(dead, before);
    EXPECT_EQ(face(fallen), "pain_start");
    Play(1);
    EXPECT_EQ(mouth(killed), dead);
    EXPECT_EQ(face(killed), "") << "it is frozen";
    SavePicture("faces");
}

TEST_F(TargetsTest, TheyDanceWhenThePlayerLosesAndHostagesWhenHeWins) {
    LevelTarget& enemy = Add(thinEnemy, ShooterColorType::Red, {-20, 0, 0});
    LevelTarget& friendly = Add(hostage, ShooterColorType::None, {20, 0, 0});
    const auto seen = [](const LevelTarget& target) {
        const std::string name = target.SkeletonAnimation()->State()->Current(0)->Name();
        return name.substr(0, name.find('_'));
    };
    Level::OnLevelStateChanged.Raise(LevelState::AllTargetsHitted);
    EXPECT_EQ(seen(enemy), "idle");
    EXPECT_EQ(seen(friendly), "win");
    ProjectileSmashApplyComponent::OnSmashProjectile.Raise(Shoot(ShooterColorType::Blue, {{-60, 60}, {60, 60}}));
    EXPECT_EQ(seen(friendly), "win") << "he does not laugh at the shot that has saved him";
    for (const LevelState lost : {LevelState::FriendlyDeath, LevelState::OutOfAmmo}) {
        Level::OnLevelStateChanged.Raise(lost);
        EXPECT_EQ(seen(enemy), "dance");
        EXPECT_EQ(seen(friendly), "defeat");
    }
}

TEST_F(TargetsTest, ItLaughsOnceInAPlayAlsoAfterItWasHit) {
    LevelTarget& enemy = Add(thinEnemy, ShooterColorType::Red, {});
    Projectile* broken = Shoot(ShooterColorType::Blue, {{-60, 60}, {60, 60}});
    const auto laughs = [&enemy, broken] {
        Engine::AnimationState& state = *enemy.SkeletonAnimation()->State();
        state.SetAnimation(0, "idle", true);
        ProjectileSmashApplyComponent::OnSmashProjectile.Raise(broken);
        return state.Current(0)->Name() != "idle";
    };
    enemy.MarkHitted();
    enemy.ReturnToInitialState();
    EXPECT_TRUE(laughs());
    EXPECT_FALSE(laughs());
}

TEST_F(TargetsTest, ATargetThatIsPulledTwiceFeelsEachContactOnce) {
    LevelTarget& enemy = Add(thinEnemy, ShooterColorType::Red, {});
    enemy.ApplyRagdoll();
    const auto& contacts = enemy.Limbs().front()->OnCollidableObjectHitted;
    const size_t listeners = contacts.Count();
    for (int i = 0; i < 2; ++i) ProjectilePullThrowComponent::OnObjectPull.Raise(&enemy, enemy.Ragdoll2D()->RootBody());
    EXPECT_LT(contacts.Count(), listeners);
    Play(0.5);
    EXPECT_EQ(contacts.Count(), listeners);
}

TEST_F(TargetsTest, ALimbIsFoundByAPartOfItsName) {
    LevelTarget& enemy = Add(thinEnemy, ShooterColorType::Red, {20, 0});
    enemy.MarkHitted();
    const auto find = [&enemy](const char* name) {
        return LevelTargetLimbsUtil::FindLimbPosition(enemy, name, {1, 2, 3});
    };
    const auto leg = std::ranges::find(enemy.Limbs(), std::string("leg_front"), &LevelTargetLimb::RootBoneName);
    ASSERT_NE(leg, enemy.Limbs().end());
    EXPECT_EQ(find("leg_f"), (*leg)->Owner().Position());
    EXPECT_EQ(find(""), enemy.Limbs().front()->Owner().Position());
    EXPECT_EQ(find("Leg_f"), Engine::Vector3(1, 2, 3));
}

TEST_F(TargetsTest, ALimbComesOffOrBurnsAwayOnce) {
    LevelTarget& enemy = Add(thinEnemy, ShooterColorType::Red, {});
    enemy.MarkHitted();
    const auto limb = [&enemy](const std::string& root) -> LevelTargetLimb& {
        return *enemy.GetLimb(*enemy.Ragdoll2D()->BodyOf(root));
    };
    LevelTargetLimb& arm = limb("arm_front");
    arm.ChopOff(*enemy.Ragdoll2D());
    EXPECT_TRUE(arm.IsChoppedOff());
    EXPECT_FALSE(enemy.Ragdoll2D()->BodyOf("arm_front")->Get<Engine::Joint>()->IsEnabled());

    int explosions = 0;
    LevelTargetLimb& leg = limb("leg_front");
    leg.OnExploded.Add([&] { ++explosions; });
    for (int i = 0; i < 2; ++i) leg.StartLaserDestroy();
    Play(0.5);
    EXPECT_EQ(explosions, 0);
    Play(0.5);
    EXPECT_EQ(explosions, 1);
    EXPECT_EQ(enemy.ExplodedLimbs(), std::vector<std::string>{"leg_front"});
    SavePicture("limbs");

    enemy.ReturnToInitialState();
    EXPECT_FALSE(arm.IsChoppedOff());
    EXPECT_TRUE(enemy.ExplodedLimbs().empty());
    EXPECT_TRUE(enemy.GetEnabledSlot("leg_front")->Attachment());
}

TEST_F(TargetsTest, ThoseWhoDieTogetherCryOneAfterTheOther) {
    const auto cries = [] {
        int count = 0;
        for (const auto* source : Engine::Scene::FindAll<Engine::AudioSource>()) {
            const std::string clip = source->IsPlaying() && source->Clip() ? source->Clip()->Path() : "";
            if (clip.find("/voice_") != std::string::npos || clip.find("/ouch") != std::string::npos) ++count;
        }
        return count;
    };
    std::vector<LevelTarget*> enemies;
    for (const float x : {-20.0f, 0.0f, 20.0f}) enemies.push_back(&Add(thinEnemy, ShooterColorType::Red, {x, 0, 0}));
    Play(2);
    ASSERT_EQ(cries(), 0) << "the shooter has greeted";
    for (LevelTarget* enemy : enemies) enemy->MarkHitted();
    Frames(1);
    EXPECT_EQ(cries(), 1);
    Play(0.14);
    EXPECT_EQ(cries(), 2);

    // A new drawing forgets these deaths.
    for (LevelTarget* enemy : enemies) enemy->ReturnToInitialState();
    Play(2);
    ASSERT_EQ(cries(), 0);
    enemies.front()->MarkHitted();
    Frames(1);
    EXPECT_EQ(cries(), 1);
}

}  // namespace
