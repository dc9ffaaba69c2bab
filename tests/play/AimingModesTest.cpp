#include "AimingPlayTest.h"
#include "Aims.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/player/PlayerData.h"
#include "levels/controllers/LevelStageController.h"
#include "levels/looks/WeaponSkinSettings.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "levels/progress/LevelProgress.h"
#include "levels/shooting/projectiles/LevelProjectileController.h"
#include "levels/shooting/projectiles/ProjectilePullThrowComponent.h"
#include "levels/shooting/projectiles/ProjectileStay.h"
#include "levels/targets/LevelEnemy.h"
#include "levels/targets/bosses/BossHealthBar.h"
#include "levels/targets/bosses/EnemyBossBase.h"
#include "presentation/input/TouchManager.h"
#include "screens/level/IngameScreen.h"

using namespace Trazzle;
using Engine::Vector2;

namespace {

using AimingModesTest = AimingPlayTest;

TEST_F(AimingModesTest, ABulletBouncesAndKeepsItsSpeed) {
    Load("sniper_003");
    int bounces = 0;
    ProjectileReboundComponent::OnRebound.Add([&](Projectile*) { ++bounces; });
    Engine::Ref<Projectile> bullet;
    ProjectileShotComponent::OnShotProduced.Add([&](Projectile* shot) { bullet = shot; });
    Shoot({-2, 38});  // up to the ceiling
    ASSERT_TRUE(bullet);
    const float speed = bullet->MainRigidbody2D()->Velocity().Length();
    EXPECT_GT(speed, 100);
    ASSERT_TRUE(WaitFor([&] { return bounces == 1; }));
    EXPECT_LT(bullet->MainRigidbody2D()->Velocity().y, 0);
    EXPECT_NEAR(bullet->MainRigidbody2D()->Velocity().Length(), speed, 1);
}

TEST_F(AimingModesTest, ABulletBetweenTwoWallsDoesNotHoldUpTheLevel) {
    Load("sniper_boss_001");
    Play(4);
    Shooter().SetWeaponProjectiles(1);
    Shoot(Shooter().Owner().Position().XY() + Vector2(-3, 40));  // up to the ledge above him
    EXPECT_TRUE(WaitForState(LevelState::OutOfAmmo));
}

TEST_F(AimingModesTest, AShotOfTheShotgunIsARowOfPellets) {
    Load("shotgun_001");
    std::vector<Vector2> pellets;
    ProjectileShotComponent::OnShotProduced.Add(
        [&](Projectile* shot) { pellets.push_back(shot->MainRigidbody2D()->Position()); });
    const int shots = Shooter().ProjectilesCount();
    Shoot({20, 10});
    EXPECT_EQ(Shooter().ProjectilesCount(), shots - 1);
    ASSERT_EQ(pellets.size(), 5u);
    const Vector2 step = pellets[1] - pellets[0];
    EXPECT_NEAR(step.Length(), 3, 0.01);
    EXPECT_NEAR(Engine::Dot(step, Shooter().CurrentDirection()), 0, 0.01);
    for (size_t i = 2; i < pellets.size(); ++i)
        EXPECT_NEAR(Engine::Distance(pellets[i] - pellets[i - 1], step), 0, 0.01);
}

TEST_F(AimingModesTest, ALevelTakesThePlaceOfOneThatIsStillThere) {
    Load(GameMode::BoltwingLegacySniper, 1);
    LevelsManager::Instance()->LoadLevel(GameMode::BoltwingLegacySniper, 0);
    LevelsManager::Instance()->PlayLevel();
    Play(3);
    const int shots = Shooter().ProjectilesCount();
    Shoot({-60, 20});
    EXPECT_EQ(Shooter().ProjectilesCount(), shots - 1);
}

TEST_F(AimingModesTest, ALevelIsLostWithItsLastShot) {
    Load("sniper_001");
    for (int left = Shooter().ProjectilesCount(); left > 0; --left) {
        ASSERT_EQ(Level().CurrentState(), LevelState::Playing);
        Shoot({-60, 20});
        EXPECT_EQ(Shooter().ProjectilesCount(), left - 1);
    }
    EXPECT_EQ(Level().CurrentState(), LevelState::Playing) << "the last bullet may still hit";
    EXPECT_TRUE(WaitForState(LevelState::OutOfAmmo));
    Shoot({-60, 20});
    EXPECT_FALSE(Controllers().Projectile().IsAnyActiveProjectileExists());
    EXPECT_TRUE(WaitForState(LevelState::EndPlaying));
}

TEST_F(AimingModesTest, EveryLookOfTheirWeaponsIsWornAndShoots) {
    TutorialManager::CompleteTutorial(TutorialType::Portalgun);
    int shots = 0;
    ProjectileShotComponent::OnShotProduced.Add([&shots](Projectile*) { ++shots; });
    const std::pair<GameMode, WeaponType> modes[] = {
        {GameMode::BoltwingLegacySniper, WeaponType::BoltwingSniper},
        {GameMode::BoltwingLegacyShotgun, WeaponType::BoltwingShotgun},
        {GameMode::BoltwingLegacyGravygun, WeaponType::BoltwingGravitygun},
        {GameMode::BoltwingLegacyPortalgun, WeaponType::BoltwingesPortalgun}};
    for (const auto& [mode, weapon] : modes) {
        int looks = 0;
        for (const WeaponSkinType type : Engine::ValuesOf<WeaponSkinType>()) {
            if (type == WeaponSkinType::None) continue;
            if (IngameData::Settings().weaponSkinSettings->GetWeaponType(type) != weapon) continue;
            SCOPED_TRACE(Engine::NameOf(type));
            ++looks;
            Player().SetWeaponSkin(weapon, type);
            Load(mode, 1);
            SavePictures(std::string(Engine::NameOf(type)) + "_held");
            shots = 0;
            Shoot({20, 10});
            EXPECT_GT(shots, 0);
            SavePictures(std::string(Engine::NameOf(type)) + "_shot");
        }
        EXPECT_EQ(looks, 5) << Engine::NameOf(weapon);
    }
    EXPECT_EQ(Engine::Log::Count(Engine::LogType::Warning), 0) << Engine::Log::Last(Engine::LogType::Warning);
}

TEST_F(AimingModesTest, WhatFallsUponAShooterLiesBehindHim) {
    Load("portalgun_002");
    for (const auto* part : Find<PhysicalLevelObject>().Owner().GetAllBelow<Engine::Renderer>())
        EXPECT_LT(part->SortingOrder(), Shooter().Renderer()->SortingOrder());
}

// Before a crate of the first level.
class GravitygunTest : public AimingPlayTest {
protected:
    void SetUp() override {
        AimingPlayTest::SetUp();
        Load(GameMode::BoltwingLegacyGravygun, 1);
        Shooter().SetWeaponProjectiles(3);
        crate = Find<PhysicalLevelObject>().Rigidbody2D();
        weight = crate->GravityScale();
        ProjectilePullThrowComponent::OnObjectPull.Add([this](LevelObject*, Engine::Rigidbody*) { events += "pull "; });
        ProjectilePullThrowComponent::OnObjectReleased.Add([this](LevelObject*) { events += "release "; });
        ProjectilePullThrowComponent::OnPullMiss.Add([this] { events += "miss "; });
        ProjectilePullThrowComponent::OnHoldBreak.Add([this] { events += "break "; });
    }

    // From the muzzle to the crate.
    Vector2 Way() const { return crate->Position() - Shooter().ProjectileSpawnTransform()->Position().XY(); }
    void Catch() {
        Shoot(crate->Position());
        ASSERT_TRUE(WaitFor([this] { return crate->GravityScale() == 0; }));
        Play(0.2);
    }

    Engine::Ref<Engine::Rigidbody> crate;
    float weight = 0;
    std::string events;
};

TEST_F(GravitygunTest, TurnsAtOnceWithTheFirstTouch) {
    const Vector2 at(34, -20);
    Touch(Engine::TouchPhase::Began, at);  // ends the lesson of the first start
    Touch(Engine::TouchPhase::Moved, at + Vector2(0, 20));
    Touch(Engine::TouchPhase::Canceled, at);
    Touch(Engine::TouchPhase::Began, at);
    const Engine::Node& muzzle = *Shooter().ProjectileSpawnTransform();
    EXPECT_GT(Engine::Dot(muzzle.Right().XY(), (at - muzzle.Position().XY()).Normalized()), 0.9f);
}

TEST_F(GravitygunTest, PullsHoldsAndThrows) {
    Catch();
    EXPECT_NEAR(Way().Length(), 16, 1);
    EXPECT_EQ(Shooter().ProjectilesCount(), 3);

    for (Vector2 at : {Vector2{10, 0}, {-60, 0}}) {  // on his other side, too
        Aim(at);
        Play(0.1);
        EXPECT_NEAR(Engine::Dot(Way().Normalized(), Shooter().CurrentDirection()), 1, 0.03) << at.x;
    }
    Touch(Engine::TouchPhase::Ended, {-60, 0});
    EXPECT_EQ(Shooter().ProjectilesCount(), 2);
    Frames(2);
    EXPECT_NEAR(Engine::Dot(crate->Velocity().Normalized(), Shooter().CurrentDirection()), 1, 0.01);
    EXPECT_LT(crate->GravityScale(), weight / 2) << "it flies straight at first";
    EXPECT_EQ(events, "pull release ");
}

TEST_F(GravitygunTest, AQuickTapThrowsAndCatchesAsALongOneDoes) {
    const auto tap = [](Vector2 at) {
        Touch(Engine::TouchPhase::Began, at);
        Touch(Engine::TouchPhase::Ended, at);
    };
    Catch();
    tap({-10, 40});
    Frames(5);
    EXPECT_GT(crate->Velocity().y, 20) << "what was held has come round";
    crate->SetPosition({0, -30});
    crate->SetVelocity({});
    tap({0, -30});
    Play(0.5);
    EXPECT_EQ(events, "pull release pull ");
}

TEST_F(GravitygunTest, AQuickTapHitsTheBossWithWhatLiesBeforeHim) {
    for (const AimedFight& fight : aimedFights) {
        if (!fight.level.starts_with("gravitygun")) continue;
        for (const float height : {1.0f, -5.0f}) {  // caught so low, the ground keeps it from its place
            AimingPlayTest::Load(fight.level);
            ASSERT_TRUE(WaitFor([] { return TouchManager::Instance()->IsEnabled(); }, 10));
            Play(1);
            const std::vector<Vector2> places = Aims::Places(fight.stages.front());
            Shoot(Find<PhysicalLevelObject>().Rigidbody2D()->Position() + Vector2(0, height));
            Play(1);
            Touch(Engine::TouchPhase::Began, places[1]);
            Touch(Engine::TouchPhase::Ended, places[1]);
            EXPECT_TRUE(WaitFor([] { return LevelStageController::CurrentStageIndex() == 1; }, 5))
                << fight.level << " " << height;
        }
    }
}

TEST_F(GravitygunTest, WhatIsHeldStaysAboveTheGround) {
    for (const Vector2 way : {Vector2(20, -40), {0, -40}, {-20, -40}}) {
        AimingPlayTest::Load("gravitygun_003");
        crate = Find<PhysicalLevelObject>().Rigidbody2D();
        Catch();
        Touch(Engine::TouchPhase::Began, Shooter().ProjectileSpawnTransform()->Position().XY() + way);
        Play(0.5);
        EXPECT_GT(crate->Position().y, Shooter().Owner().Position().y) << way.x;
        Aim({0, 0});
        Play(0.1);
        EXPECT_NEAR(Way().Length(), 16, 1) << "and comes along again";
    }
}

TEST_F(GravitygunTest, ThePictureStaysStillWhileSomethingHeavyIsHeldOnTheGround) {
    AimingPlayTest::Load("gravitygun_013");
    Shoot({-24, -53});
    Play(0.5);
    const Engine::Rect view = IngameCamera::Instance()->Camera()->View();
    for (int i = 0; i < 100; ++i, Frames(1))
        ASSERT_NEAR(IngameCamera::Instance()->Camera()->View().y, view.y, 0.001f) << i;
}

TEST_F(GravitygunTest, WhoAimsThroughTheLidAtHisFoeSparesTheFriendBehindIt) {
    AimingPlayTest::Load("gravitygun_014");
    Shoot({-10, -24});
    Play(0.6);
    ForEachMove([](Vector2 moved) {
        Shoot(Find<LevelEnemy>().Owner().Position().XY() + Vector2(0, 15) + moved);
        return WaitForState(LevelState::AllTargetsHitted);
    });
}

TEST_F(GravitygunTest, WhatIsCaughtInFlightGetsItsWholeWeightBack) {
    Catch();
    for (int i = 0; i < 2; ++i) {
        Shoot({0, 0});
        Play(0.2);
        EXPECT_LT(crate->GravityScale(), weight);
        crate->SetPosition({0, -30});
        crate->SetVelocity({});
        if (i == 0) Catch();
    }
    Play(1);
    EXPECT_EQ(crate->GravityScale(), weight);
}

TEST_F(GravitygunTest, DropsWhatItHoldsWhenItsChargeIsTakenAway) {
    Catch();
    Controllers().Projectile().DestroyActiveProjectiles();
    EXPECT_EQ(crate->GravityScale(), weight);
    EXPECT_EQ(Shooter().ProjectilesCount(), 2);
    EXPECT_EQ(events, "pull miss release ");
    Catch();  // and is ready for the next one
}

TEST_F(GravitygunTest, DropsWhatItHoldsAtTheEndOfTheLevel) {
    Catch();
    Find<LevelEnemy>().MarkHitted();
    EXPECT_EQ(Level().CurrentState(), LevelState::AllTargetsHitted);
    EXPECT_EQ(crate->GravityScale(), weight);
    EXPECT_EQ(events, "pull release ");
    EXPECT_FALSE(Controllers().Projectile().IsAnyActiveProjectileExists());
}

TEST_F(GravitygunTest, ATurnBreaksThePull) {
    crate->SetPosition({40, 0});
    Shoot({40, 0});
    ASSERT_EQ(events, "pull ");
    Aim({-60, 0});
    EXPECT_EQ(events, "pull release miss release break ");
    EXPECT_EQ(crate->GravityScale(), weight);
    EXPECT_EQ(Shooter().ProjectilesCount(), 2);
}

TEST_F(GravitygunTest, WhatComesFromAboveStaysNearWhoeverAimsOverHisHead) {
    const Vector2 above = Shooter().Owner().Position().XY() + Vector2(0, 95);
    crate->SetPosition(above);
    Shoot(above);
    ASSERT_TRUE(WaitFor([this] { return Way().Length() < 45; }));
    Touch(Engine::TouchPhase::Began, above);  // he turns from side to side
    Play(0.2);
    EXPECT_EQ(events, "pull ");
    EXPECT_LT(std::abs(Way().x), 20);
}

TEST_F(GravitygunTest, CatchesNeitherSkyNorGround) {
    Shoot({-60, 20});
    EXPECT_EQ(Shooter().ProjectilesCount(), 2);
    Shoot({-60, -90});
    EXPECT_EQ(Shooter().ProjectilesCount(), 1);
    EXPECT_EQ(events, "miss release miss release ");
}

TEST_F(GravitygunTest, TheLastChargeCanStillWin) {
    Shooter().SetWeaponProjectiles(1);
    Catch();
    Shoot({34, -42});
    EXPECT_EQ(Shooter().ProjectilesCount(), 0);
    EXPECT_TRUE(WaitForState(LevelState::AllTargetsHitted));
}

class AimingSolutionsTest : public AimingPlayTest, public testing::WithParamInterface<Aims> {
protected:
    // What is in the air may still hit something before the next shot.
    static void Shoot(const std::vector<Vector2>& shots, Vector2 moved, const std::string& name) {
        Load(GetParam().level);
        SavePictures(name + "_0");
        for (size_t i = 0; i < shots.size() && Level().CurrentState() == LevelState::Playing; ++i) {
            AimingPlayTest::Shoot(shots[i] + moved);
            SavePictures(Engine::Format("{0}_{1}", name, i + 1), 9, 0.1);
            if (!std::getenv("TRAZZLE_PICTURES")) Play(0.9);
            if (!GetParam().IsHeld())
                WaitFor([] { return !Controllers().Projectile().IsAnyActiveProjectileExists(); }, 4);
            Play(GetParam().rest);
        }
    }
    static LevelResult Result() {
        EXPECT_TRUE(WaitForState(LevelState::EndPlaying));
        return Progress()->LevelResultState();
    }
};

TEST_P(AimingSolutionsTest, WinAlsoWhenTheyAreMovedALittle) {
    ForEachMove([](Vector2 moved) {
        Shoot(GetParam().Shots(), moved, GetParam().level);
        return Result() == LevelResult::Complete;
    });
}

using HeldSolutionsTest = AimingSolutionsTest;

TEST_P(HeldSolutionsTest, WinByQuickTapsAndSlowOnes) {
    for (const int frames : {0, 4, 10, 22}) {
        Load(GetParam().level);
        Aim({0, 30});  // and thinks better of it
        Touch(Engine::TouchPhase::Canceled, {0, 30});
        Play(0.5);
        for (const Vector2 at : GetParam().Shots()) {
            Touch(Engine::TouchPhase::Began, at);
            for (int i = 0; i < frames; ++i) Touch(Engine::TouchPhase::Stationary, at);
            Touch(Engine::TouchPhase::Ended, at);
            Play(0.6);
        }
        EXPECT_EQ(Result(), LevelResult::Complete) << frames;
    }
}

using CarelessAimsTest = AimingSolutionsTest;

TEST_P(CarelessAimsTest, CostTheFriend) {
    bool isFriendLost = false;
    Level::OnLevelStateChanged.Add([&](LevelState state) { isFriendLost |= state == LevelState::FriendlyDeath; });
    Shoot(Aims::Places(GetParam().careless), {}, GetParam().level + "_careless");
    EXPECT_EQ(Result(), LevelResult::Lose);
    EXPECT_TRUE(isFriendLost);
}

template <class F>
std::vector<Aims> AimsThat(F are) {
    std::vector<Aims> all;
    std::ranges::copy_if(aims, std::back_inserter(all), are);
    return all;
}

INSTANTIATE_TEST_SUITE_P(, AimingSolutionsTest, testing::ValuesIn(aims),
                         [](const auto& info) { return info.param.level; });
INSTANTIATE_TEST_SUITE_P(, HeldSolutionsTest, testing::ValuesIn(AimsThat([](const Aims& one) { return one.IsHeld(); })),
                         [](const auto& info) { return info.param.level; });
INSTANTIATE_TEST_SUITE_P(, CarelessAimsTest,
                         testing::ValuesIn(AimsThat([](const Aims& one) { return !one.careless.empty(); })),
                         [](const auto& info) { return info.param.level; });

class AimingBossTest : public AimingPlayTest, public testing::WithParamInterface<AimedFight> {
protected:
    static EnemyBossBase& Boss() { return *Controllers().Target().GetBosses().at(0); }
    static int Stage() { return LevelStageController::CurrentStageIndex(); }
};

TEST_P(AimingBossTest, VanishesAfterEachHitAndFallsAfterTheLast) {
    ForEachMove([](Vector2 moved) {
        Load(GetParam().level);
        for (int stage = 0; stage < 3; ++stage) {
            if (Stage() != stage || !WaitFor([] { return TouchManager::Instance()->IsEnabled(); }, 10)) return false;
            Play(1);
            const Vector2 place = Boss().Owner().Position().XY();
            for (const Vector2 at : Aims::Places(GetParam().stages[static_cast<size_t>(stage)])) {
                if (Stage() != stage || Boss().IsDefeated()) break;
                Shoot(at + moved);
                SavePictures(Engine::Format("{0}_{1}", GetParam().level, stage), 9, 0.2);
                if (!std::getenv("TRAZZLE_PICTURES")) Play(1.8);
            }
            const auto isGone = [&] { return (Boss().Owner().Position().XY() - place).Length() > 10; };
            if (stage < 2 && !WaitFor(isGone, 5)) return false;
        }
        return WaitFor([] { return Boss().IsDefeated(); }, 5) && Boss().Ragdoll2D()->IsActive() &&
               WaitForState(LevelState::EndPlaying);
    });
}

TEST_F(AimingModesTest, NeitherAButtonNorTheEndOfTheWindowCoversTheBarOfABoss) {
    for (const AimedFight& fight : aimedFights) {
        Load(fight.level);
        EnemyBossBase& boss = *Controllers().Target().GetBosses().front();
        const auto& frame = *boss.HealthBar()->Owner().Find("Frame")->Get<Engine::SpriteRenderer>();
        const Engine::Node& skip = *Engine::Scene::Find<Ui::IngameScreen>()->Owner().Find("Head/Skip");
        const Engine::Camera& camera = *IngameCamera::Instance()->Camera();
        for (const auto& [width, height] : {std::pair(540, 960), std::pair(412, 915)}) {
            Engine::Graphics::Resize(width, height);
            Frames(7, 0.1);
            const Vector2 corner = Engine::RectTransform::Of(skip).LocalRect().Min();
            const Vector2 place = Engine::Canvas::Of(skip)->WorldToScreen(skip.ToWorld(corner));
            const Vector2 button = camera.ScreenToWorld(place).XY();
            const float end = camera.ScreenToWorld({static_cast<float>(width), 0}).x;
            for (const StageLevelObjectData& stage : boss.CurrentData()->stageData) {
                boss.Owner().SetPosition(stage.position);
                boss.Owner().SetEuler(stage.rotation);
                Frames(1);
                const Vector2 min = frame.Bounds().Min(), max = frame.Bounds().Max();
                EXPECT_TRUE(min.x >= -end && max.x <= end) << fight.level << " " << width;
                EXPECT_TRUE(max.x <= button.x || max.y <= button.y) << fight.level << " " << width;
            }
        }
    }
}

TEST_F(AimingModesTest, ABossWhoIsHitByWhatTheLastShotHasSetInMotionGoesOn) {
    Load("portalgun_boss_001");
    ASSERT_TRUE(WaitFor([] { return TouchManager::Instance()->IsEnabled(); }, 10));
    Play(1);
    Shoot({30, 38});
    Play(1.5);
    Shooter().SetWeaponProjectiles(1);
    Shoot({-10, -62});
    ASSERT_TRUE(WaitForState(LevelState::OutOfAmmo));
    ASSERT_TRUE(WaitFor([] { return LevelStageController::CurrentStageIndex() == 1; }, 5));
    EXPECT_FALSE(WaitFor([] { return Level().CurrentState() == LevelState::EndPlaying; }, 6));
    EXPECT_EQ(Level().CurrentState(), LevelState::Playing);
    EXPECT_EQ(Shooter().ProjectilesCount(), 4);
}

TEST_F(AimingModesTest, AFingerThatIsDownWhileABossChangesHisPlaceAimsAtOnce) {
    const AimedFight& fight = aimedFights[2];
    Load(fight.level);
    ASSERT_TRUE(WaitFor([] { return TouchManager::Instance()->IsEnabled(); }, 10));
    Play(1);
    Shoot(Aims::Places(fight.stages[0]).front());
    Touch(Engine::TouchPhase::Began, {10, -20});
    ASSERT_TRUE(WaitFor([] { return LevelStageController::CurrentStageIndex() == 1; }, 5));
    ASSERT_TRUE(WaitFor([] { return TouchManager::Instance()->IsEnabled(); }, 10));
    int starts = 0;
    Shooter().OnStartAiming.Add([&] { ++starts; });
    for (int i = 0; i < 3; ++i) Touch(Engine::TouchPhase::Moved, {10, -19 + static_cast<float>(i)});
    EXPECT_EQ(starts, 1);
    const Vector2 way = Vector2(10, -17) - Shooter().Owner().Position().XY();
    EXPECT_GT(Engine::Dot(Shooter().CurrentDirection(), way.Normalized()), 0.9f);
}

INSTANTIATE_TEST_SUITE_P(, AimingBossTest, testing::ValuesIn(aimedFights),
                         [](const auto& info) { return info.param.level; });

}  // namespace
