#include "Attempts.h"
#include "FacingWitness.h"
#include "LevelPlayTest.h"
#include "engine/animation/skeleton/Ragdoll.h"
#include "engine/physics/Joint.h"
#include "engine/physics/Rigidbody.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/ui/Button.h"
#include "game/GameServices.h"
#include "game/ILevelControllerService.h"
#include "game/Shortcuts.h"
#include "game/content/AbTestData.h"
#include "levels/controllers/LevelStageController.h"
#include "levels/objects/physical/BossLevelEndEffectComponent.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "levels/objects/walls/Rope.h"
#include "levels/targets/LevelTargetController.h"
#include "levels/targets/bosses/BossHealthBar.h"
#include "levels/targets/bosses/EnemyBoss.h"
#include "levels/targets/bosses/RocketLaunchComponents.h"
#include "levels/targets/components/EnemySounds.h"
#include "levels/targets/shooters/Shooter.h"
#include "presentation/input/TouchManager.h"
#include "presentation/tutorials/TutorialManager.h"
#include "screens/level/IngameScreen.h"

using namespace Trazzle;

void PrintTo(const Fight& fight, std::ostream* out) { *out << fight.level; }

namespace {

class BossLevelTest : public LevelPlayTest {
protected:
    BossLevelTest() : LevelPlayTest(1) { RemoteValues().isBossLevelsEnabled = true; }

    static LevelTargetController& Targets() { return GameServices::Instance()->LevelControllerService().Target(); }
    static EnemyBossBase& Boss() { return *Targets().GetBosses().at(0); }
    static int Stage() { return LevelStageController::CurrentStageIndex(); }
    static float Health() { return Boss().HealthBar()->Owner().Find("Mask")->LocalScale().x; }

    // The boss is there, and shows what he is up to.
    static void WaitForTurn() {
        ASSERT_TRUE(WaitFor([] { return TouchManager::Instance()->IsEnabled(); }, 10));
        Play(1);
    }
    static void DrawAll(const std::string& drawings) {
        for (const DrawnLine& stroke : Attempt::Read(drawings)) Draw(stroke);
    }
};

class BossFightTest : public BossLevelTest, public testing::WithParamInterface<Fight> {
protected:
    // Who stood there when the stage began.
    static const LevelTarget* FriendAt(Engine::Vector2 place, size_t stage) {
        for (const auto& object : Level().LevelObjects()) {
            const auto* target = dynamic_cast<const LevelTarget*>(object.Get());
            if (!target || target->IsBoss()) continue;
            const Engine::Vector2 stood = target->CurrentData()->stageData.at(stage).position.XY();
            if (Distance(stood + Engine::Vector2(0, 14), place) < 8) return target;
        }
        return nullptr;
    }

    // Every rocket has one, and whoever draws from mark to mark stops them.
    static void ExpectMarksOnTheLines(size_t stage) {
        Play(2);  // until he has drawn them all
        const auto marks = Engine::Scene::FindAll<RocketMark>();
        const auto& rockets = dynamic_cast<const EnemyBoss&>(Boss()).RocketLaunchData()[stage].data;
        EXPECT_EQ(marks.size(), rockets.size()) << "stage " << stage;
        Path corners;
        for (const DrawnLine& line : Attempt::Read(GetParam().stages[stage]))
            std::ranges::copy(line.points, std::back_inserter(corners));
        for (const RocketMark* mark : marks) {
            const Engine::Vector2 place = mark->Owner().Position().XY();
            const auto isHere = [place](Engine::Vector2 corner) { return Distance(corner, place) < 3; };
            EXPECT_TRUE(std::ranges::any_of(corners, isHere)) << "stage " << stage << ": " << place.x << " " << place.y;
        }
    }

private:
    FacingWitness witness;
};

TEST_P(BossFightTest, IsWonStageByStage) {
    LoadOrderedLevel(GetParam().level);
    for (int stage = 0; stage < 3; ++stage) {
        ASSERT_EQ(Stage(), stage);
        WaitForTurn();
        EXPECT_NEAR(Health(), 1 - static_cast<float>(stage) / 3, 0.01f);
        ExpectMarksOnTheLines(static_cast<size_t>(stage));
        const std::string name = Engine::Format("{0}_{1}", GetParam().level, stage);
        Film(name + "_0", 1, 0);
        // A rocket may come in between; then he tries again.
        for (int attempt = 0; attempt < 2 && Stage() == stage && !Boss().IsDefeated(); ++attempt) {
            DrawAll(GetParam().stages[stage]);
            Film(name + "_1shot", 14, 0.15);
        }
    }
    EXPECT_TRUE(Boss().IsDefeated());
    EXPECT_NE(Boss().SkeletonAnimation()->Pose()->Skin()->Name(), Boss().SkinWithBoundingBoxesName());
    Film(std::string(GetParam().level) + "_3end", 10, 0.3);
    EXPECT_TRUE(WaitForState(LevelState::EndPlaying));
}

TEST_P(BossFightTest, IsWonByAnUnsteadyHand) {
    ForEachMove([](Engine::Vector2 moved) {
        LoadOrderedLevel(GetParam().level);
        for (int stage = 0; stage < 3; ++stage) {
            WaitForTurn();
            for (DrawnLine stroke : Attempt::Read(GetParam().stages[stage])) {
                for (Engine::Vector2& point : stroke.points) point += moved;
                Draw(stroke);
            }
            if (!WaitFor([stage] { return Stage() > stage || Boss().IsDefeated(); }, 8)) return false;
        }
        return true;
    });
}

// Each strikes the friend at whom its line ends, as long as nobody stops it.
TEST_P(BossFightTest, HasRocketsThatFlyAsShown) {
    LoadOrderedLevel(GetParam().level);
    for (int stage = 0; stage < 3; ++stage) {
        ASSERT_EQ(Stage(), stage);
        WaitForTurn();
        const auto& boss = dynamic_cast<EnemyBoss&>(Boss());
        for (const auto& shooter : Targets().GetShooters()) {
            if (shooter->ColorType() != boss.CurrentStageColorType()) continue;
            const Engine::Vector2 hand = shooter->Owner().Position().XY() + Engine::Vector2(0, 14);
            const float side = hand.x > 0 ? 1 : -1;
            // Into the ground behind him.
            Draw({hand, hand + Engine::Vector2(9 * side, 8), hand + Engine::Vector2(9 * side, -20)});
        }
        Play(6);
        for (const auto& rocket : boss.RocketLaunchData()[static_cast<size_t>(stage)].data) {
            const LevelTarget* friendly = FriendAt(rocket.trajectory.back().XY(), static_cast<size_t>(stage));
            EXPECT_TRUE(friendly && friendly->IsHitted()) << "stage " << stage;
        }
        DrawAll(GetParam().stages[stage]);
        ASSERT_TRUE(WaitFor([stage] { return Stage() > stage || Boss().IsDefeated(); }, 6));
    }
}

INSTANTIATE_TEST_SUITE_P(Levels, BossFightTest, testing::ValuesIn(Attempts::All().fights),
                         [](const auto& info) { return info.param.level; });

// The second stage of the first level: a blue rocket flies at the red shooter, who alone can hurt the boss.
class BossRocketTest : public BossLevelTest {
protected:
    void SetUp() override {
        LoadOrderedLevel(Attempts::All().fights[0].level);
        WaitForTurn();
        DrawAll(Attempts::All().fights[0].stages[0]);
        ASSERT_TRUE(WaitFor([] { return Stage() == 1; }));
        WaitForTurn();
    }
    static void PressReload() {
        for (auto* button : Engine::Scene::FindAll<Engine::Button>()) {
            if (button->Owner().Name() == "Reload") return button->OnClick.Raise();
        }
        FAIL() << "there is no such button";
    }
    static constexpr const char* atTheBoss = "33,-48 34,-10 20,30 0,34 -14,34";
};

TEST_F(BossRocketTest, AFriendsDeathCostsTheHitAndANewDrawingBeginsTheStageAnew) {
    const Engine::Vector3 place = Boss().Owner().Position();
    int hits = 0;
    Boss().OnHitted.Add([&](LevelTarget*) { ++hits; });
    Touch(Engine::TouchPhase::Began, {-33, -48});  // the other shooter, who gets no line
    Touch(Engine::TouchPhase::Ended, {-33, -48});
    DrawAll(atTheBoss);
    ASSERT_TRUE(WaitForState(LevelState::FriendlyDeath));
    EXPECT_GT(hits, 0);
    Play(3);
    EXPECT_EQ(Stage(), 1);
    EXPECT_TRUE(Targets().GetShooters()[1]->IsHitted());
    const Engine::AnimationState& animation = *Boss().SkeletonAnimation()->State();
    EXPECT_EQ(animation.Current(0)->Name(), "cheer");
    EXPECT_FALSE(animation.Current(1)) << "his last gesture would hide it";
    const auto gesture = [] { return Targets().GetShooters()[0]->SkeletonAnimation()->State()->Current(0)->Name(); };
    EXPECT_TRUE(gesture().starts_with("lose")) << gesture();

    Touch(Engine::TouchPhase::Began, {33, -48});
    EXPECT_EQ(Level().CurrentState(), LevelState::Playing);
    EXPECT_EQ(Boss().Owner().Position(), place);
    EXPECT_FALSE(Targets().GetShooters()[1]->IsHitted());
    EXPECT_TRUE(gesture().starts_with("idle")) << gesture();
    Touch(Engine::TouchPhase::Ended, {33, -48});
    DrawAll(Attempts::All().fights[0].stages[1]);
    EXPECT_TRUE(WaitFor([] { return Stage() == 2; })) << "he can be hit again";
}

TEST_F(BossRocketTest, ALineThatEndsOnItsMarkStopsIt) {
    ASSERT_TRUE(WaitFor([] { return Engine::Scene::Find("Mark"); }));
    Draw({{-33, -48}, Engine::Scene::Find("Mark")->Position().XY()});
    DrawAll(atTheBoss);
    EXPECT_TRUE(WaitFor([] { return Stage() == 2; }, 5));
}

// The Explorer's second stage: blue has to stop both.
TEST_F(BossLevelTest, ALineFromMarkToMarkStopsBothRockets) {
    const auto marks = [] {
        Path places;
        for (const auto* picture : Engine::Scene::FindAll<Engine::SpriteRenderer>()) {
            if (picture->Owner().Name() == "Mark") places.push_back(picture->Owner().Position().XY());
        }
        return places;
    };
    ForEachMove([&marks](Engine::Vector2 moved) {
        for (const bool isOtherWay : {false, true}) {
            LoadOrderedLevel("draw_boss_c07");
            Controllers().Stage().ApplyStage(1);
            if (!WaitFor([&marks] { return marks().size() == 2; }, 10)) return false;
            Path line = marks();
            if (isOtherWay) std::ranges::reverse(line);
            line.insert(line.begin(), {-39, -48});
            for (Engine::Vector2& point : line) point += moved;
            Draw(line);
            DrawAll("39,-49 46,20 44,40 10,38");
            if (!WaitForState(LevelState::StageChanging)) return false;
        }
        return true;
    });
}

TEST_F(BossRocketTest, NoneComesWhenAShooterIsOnlyTouched) {
    const Engine::Vector2 places[] = {{-33, -48}, {33, -48}};
    for (const Engine::Vector2 place : places) {
        Touch(Engine::TouchPhase::Began, place);
        Play(0.2);
        Touch(Engine::TouchPhase::Ended, place);
        Play(2);
        EXPECT_EQ(Level().CurrentState(), LevelState::Playing);
    }
}

TEST_F(BossRocketTest, AShooterWhomARocketStrikesStaysWhole) {
    std::vector<std::pair<const Engine::HingeJoint*, float>> hinges;
    const auto length = [](const Engine::HingeJoint& hinge) {
        return Engine::Distance(hinge.Owner().Position(), hinge.ConnectedBody()->Owner().Position());
    };
    RagdollEvents::OnRagdollApplied.Add([&](LevelTarget* target) {
        for (const auto& body : target->Ragdoll2D()->Bodies()) {
            if (const auto* hinge = body->Get<Engine::HingeJoint>()) hinges.emplace_back(hinge, length(*hinge));
        }
    });
    DrawAll(atTheBoss);
    ASSERT_TRUE(WaitForState(LevelState::FriendlyDeath));
    Play(2);
    ASSERT_FALSE(hinges.empty());
    for (const auto& [hinge, before] : hinges) EXPECT_NEAR(length(*hinge), before, 1) << hinge->Owner().Name();
}

TEST_F(BossRocketTest, AHitDoesNotCountWhenAFriendDiesOfTheLastRocket) {
    Boss().MarkHitted();
    LevelTargetRocketLaunchComponent::OnAllRocketsDestroyed.Raise();
    Play(0.1);
    Targets().GetShooters()[1]->ApplyRagdoll();
    ASSERT_TRUE(WaitForState(LevelState::FriendlyDeath));
    Play(3);
    EXPECT_EQ(Stage(), 1);
}

TEST_F(BossRocketTest, ARestartBeginsWithTheFirstStage) {
    DrawAll(atTheBoss);
    Play(0.5);
    PressReload();
    ASSERT_TRUE(WaitFor([] { return Stage() == 0; }, 5));
    WaitForTurn();
    EXPECT_EQ(Health(), 1);
    int changes = 0;
    GameServices::Instance()->LevelControllerService().Stage().OnStartChangeStage.Add([&] { ++changes; });
    DrawAll(Attempts::All().fights[0].stages[0]);
    EXPECT_TRUE(WaitFor([] { return Stage() == 1; }));
    EXPECT_EQ(changes, 1);
}

// The game stands still behind the video.
TEST_F(BossRocketTest, WhoWatchesAVideoSkipsALostFight) {
    DrawAll(atTheBoss);
    ASSERT_TRUE(WaitForState(LevelState::FriendlyDeath));
    Play(1);
    Film("lost_fight", 1, 0.2);
    ASSERT_TRUE(Press("Skip"));
    ASSERT_TRUE(WaitForState(LevelState::EndPlaying));
    EXPECT_FALSE(Targets().GetShooters()[1]->IsHitted()) << "he lies dead in a level that counts as won";
    ASSERT_TRUE(WaitFor(&IsResultOpen));
    Play(3);
    Film("skipped_fight", 1, 0);
    EXPECT_EQ(Level().CurrentState(), LevelState::EndPlaying);
    EXPECT_FALSE(CanPress("Again"));
}

TEST_F(BossRocketTest, APauseAfterALostFightTellsOfItNoSecondTime) {
    const auto isTold = [] {
        return Engine::Scene::Find<Ui::IngameScreen>()->Owner().Find("Announcers/HeroKill")->IsActive();
    };
    DrawAll(atTheBoss);
    ASSERT_TRUE(WaitForState(LevelState::FriendlyDeath));
    Play(0.2);
    EXPECT_TRUE(isTold());
    ASSERT_TRUE(WaitFor([&] { return !isTold(); }));
    ASSERT_TRUE(Press("Pause"));
    Play(1);
    ASSERT_TRUE(Press("Resume"));
    ASSERT_TRUE(WaitForState(LevelState::FriendlyDeath));
    Play(0.2);
    EXPECT_FALSE(isTold());
}

TEST_F(BossRocketTest, ASkipEndsAChangeOfStage) {
    DrawAll(Attempts::All().fights[0].stages[1]);
    ASSERT_TRUE(WaitForState(LevelState::StageChanging));
    EXPECT_FALSE(TouchManager::Instance()->IsEnabled());
    ASSERT_TRUE(Press("Skip"));
    ASSERT_TRUE(WaitForState(LevelState::EndPlaying));
    EXPECT_TRUE(TouchManager::Instance()->IsEnabled());
    Play(5);
    EXPECT_EQ(Level().CurrentState(), LevelState::EndPlaying) << "it plays on behind its result";
}

TEST_F(BossRocketTest, OnlyTheColourOfTheStageHurts) {
    const auto& boss = dynamic_cast<EnemyBoss&>(Boss());
    EXPECT_EQ(boss.TrajectoryDrawColorTypes(), std::vector{ShooterColorType::Blue});
    EXPECT_EQ(boss.CurrentStageColorType(), ShooterColorType::Red);
    int hits = 0;
    Boss().OnHitted.Add([&](LevelTarget*) { ++hits; });
    DrawAll("-33,-48 -40,-10 -36,20 -14,34");
    Play(0.8);
    EXPECT_EQ(hits, 0);
}

// Or who draws then would take away the lines of his rockets.
TEST_F(BossLevelTest, APauseWhileHeArrivesLeavesTheFingerLocked) {
    LoadOrderedLevel(Attempts::All().fights[0].level);
    ASSERT_FALSE(TouchManager::Instance()->IsEnabled());
    ASSERT_TRUE(Press("Pause"));
    ASSERT_EQ(Level().CurrentState(), LevelState::Paused);
    Play(0.5);
    ASSERT_TRUE(Press("Resume"));
    ASSERT_TRUE(WaitFor([] { return Level().CurrentState() != LevelState::Paused; }));
    EXPECT_FALSE(TouchManager::Instance()->IsEnabled());
    EXPECT_TRUE(WaitFor([] { return TouchManager::Instance()->IsEnabled(); }, 10));
}

TEST_F(BossLevelTest, ABossWithoutARecordStandsWhereTheStageHasHim) {
    const auto record = std::make_shared<LevelObjectData>();
    record->index = 31;
    record->additionalInfo = "no record";
    record->colorsInfo = R"({"colorType": 0})";
    auto& boss = dynamic_cast<EnemyBoss&>(*Level().CreateObject(record));
    Level().StartObject(boss, Level().Owner());
    int arrivals = 0;
    boss.OnAppeared.Add([&] { ++arrivals; });
    StageLevelObjectData stage;
    stage.position = {10, 20, 0};
    boss.StartStageChange(stage, 0);
    EXPECT_EQ(arrivals, 1);
    EXPECT_EQ(boss.Owner().Position(), stage.position);
    EXPECT_TRUE(boss.RocketLaunchData().empty());
}

TEST_F(BossLevelTest, ThingsThatTheLevelMarksTellOnceWhenTheyAreFlung) {
    const auto record = std::make_shared<LevelObjectData>();
    record->index = 102;
    record->position = {0, 40, 0};
    record->shouldPlayEffectsOnPush = true;
    LevelObject& crate = *Level().CreateObject(record);
    Level().StartObject(crate, Level().Owner());
    int calls = 0;
    BossLevelEndEffectComponent::OnShouldPlayEffects.Add([&] { ++calls; });
    Play(0.2);
    EXPECT_EQ(calls, 0);
    crate.Rigidbody2D()->SetVelocity({0, 150});
    Play(0.2);
    EXPECT_EQ(calls, 1);
}

TEST_F(BossLevelTest, HisEndIsSlowAlsoAfterAnAttemptInWhichAThingWasFlungForNothing) {
    LoadOrderedLevel(Attempts::All().fights[0].level);
    WaitForTurn();
    int effects = 0;
    MotionEffectLevelTargetComponent::OnShouldPlayEffect.Add([&](LevelTarget*) { ++effects; });
    BossLevelEndEffectComponent::OnShouldPlayEffects.Raise();
    BossLevelEndEffectComponent::OnShouldPlayEffects.Raise();
    EXPECT_EQ(effects, 1);
    Play(0.3);
    EXPECT_LT(Engine::Clock::TimeScale(), 1);
    Touch(Engine::TouchPhase::Began, {-33, -48});
    EXPECT_EQ(Engine::Clock::TimeScale(), 1) << "the next attempt begins slowly";
    Touch(Engine::TouchPhase::Ended, {-33, -48});
    Boss().MarkDefeated();
    EXPECT_EQ(effects, 2);
}

// He dies only as he comes down.
TEST_F(BossLevelTest, AHostageWhomTheLastRocketKnocksOverCostsTheHit) {
    const Fight& fight = Attempts::FightOf("draw_boss_c07");
    LoadOrderedLevel(fight.level);
    for (int stage = 0; stage < 2; ++stage) {
        WaitForTurn();
        DrawAll(fight.stages[static_cast<size_t>(stage)]);
        ASSERT_TRUE(WaitFor([stage] { return Stage() > stage; }, 8));
    }
    WaitForTurn();
    DrawAll("39,-49 0,-2 -40,20; -39,-49 -46,0 -40,30 -10,38");  // the second rocket flies on
    Film("hostage_knocked_over", 24, 0.1);
    EXPECT_TRUE(WaitForState(LevelState::FriendlyDeath));
    EXPECT_FALSE(Boss().IsDefeated());
}

// The Admiral's crane: its rope lies over the floor of his dock.
TEST_F(BossLevelTest, WhatHungFromARopeDropsOutOfTheLevelWithIt) {
    const Fight& fight = Attempts::FightOf("draw_boss_c05");
    LoadOrderedLevel(fight.level);
    WaitForTurn();
    DrawAll(fight.stages[0]);  // which makes all objects anew
    Engine::Ref<LevelObject> load, rope;
    for (const auto& object : Level().LevelObjects()) {
        if (!load && dynamic_cast<PhysicalLevelObject*>(object.Get())) load = object;
        if (!rope && dynamic_cast<Rope*>(object.Get())) rope = object;
    }
    ASSERT_TRUE(load && rope);
    ASSERT_TRUE(WaitFor([] { return Stage() == 1; }));
    EXPECT_TRUE(WaitFor([&] { return !load || load->Owner().Position().y < -120; }, 4));
    WaitForTurn();
    if (!rope) return;
    for (const Engine::Rigidbody* piece : rope->Owner().GetAllBelow<Engine::Rigidbody>())
        EXPECT_LT(piece->Position().y, -110) << "a cut end is still sinking";
}

TEST_F(BossLevelTest, AThingThatWasThrownAboutStandsInItsPlaceAgain) {
    LoadOrderedLevel(Attempts::All().fights[0].level);
    WaitForTurn();
    const auto crate = []() -> PhysicalLevelObject& {
        for (const auto& object : Level().LevelObjects()) {
            if (auto* found = dynamic_cast<PhysicalLevelObject*>(object.Get())) return *found;
        }
        throw std::logic_error("there is none");
    };
    const Engine::Vector3 place = crate().Owner().Position();
    crate().Rigidbody2D()->SetVelocity({0, 200});
    Play(0.1);
    ASSERT_GT(crate().PreviousFrameRigidbody2D()->Velocity().Length(), 50);
    Touch(Engine::TouchPhase::Began, {-33, -48});
    EXPECT_LT(crate().PreviousFrameRigidbody2D()->Velocity().Length(), 1);  // or it would break at the first touch
    EXPECT_LT(Engine::Distance(crate().Owner().Position().XY(), place.XY()), 0.5f);
    Touch(Engine::TouchPhase::Ended, {-33, -48});
}

}  // namespace
