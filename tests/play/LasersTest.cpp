#include "BareLevelTest.h"
#include "game/ILevelControllerService.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/content/AbTestData.h"
#include "levels/objects/base/Projectile.h"
#include "levels/objects/hazards/LaserDestroyComponent.h"
#include "levels/objects/hazards/LaserLevelObject.h"
#include "levels/objects/hazards/PortalController.h"
#include "levels/objects/physical/CommonPhysicalObjectsSettings.h"
#include "levels/targets/LevelTargetController.h"
#include "levels/targets/bosses/EnemyBossBase.h"
#include "levels/targets/bosses/StageLevelTargetComponents.h"
#include "presentation/input/TouchManager.h"

using namespace Trazzle;

namespace {

// A laser on the left shines at a wall on the right, 8 above a floor at height 0.
class LasersTest : public BareLevelTest {
protected:
    static constexpr int stone = 123, laser = 160, woodSpikes = 162;
    static constexpr float height = 8;

    void SetUp() override {
        BareLevelTest::SetUp();
        AddWall({{-100, 0}, {40, 0}, {40, 60}, {100, 60}, {100, -60}, {-100, -60}});
        LaserDestroyComponent::OnStartDestroy.Add([this](PhysicalLevelObject* object) { burning.push_back(object); });
    }

    static LaserLevelObject& Shine() { return dynamic_cast<LaserLevelObject&>(Add(laser, {-36, height, 0})); }
    // Seconds that it takes to burn.
    static float BurningTime(const PhysicalLevelObject& object) {
        const CommonPhysicalObjectsSettings& settings = *IngameData::Settings().physicalObject;
        return settings.CalculateVolume(*object.PhysicalData()) *
               settings.FindLaserCorrosiveMultiplier(*object.PhysicalData());
    }

    std::vector<PhysicalLevelObject*> burning;  // in their order
};

TEST_F(LasersTest, ACrateBurnsAndTheBeamGoesOn) {
    const Thing first = AddThing(woodBox, {-10, 6, 0});
    const Thing second = AddThing(woodBox, {10, 6, 0});
    const float time = BurningTime(*first);
    Shine();
    Film("crate", 10, time / 11);
    EXPECT_EQ(burning, std::vector{first.Get()}) << "told once, and what it covers is safe";
    EXPECT_TRUE(IsInLevel(first));
    EXPECT_LT(first->SpriteRenderer()->Tint().r, 0.2f);
    Film("crate_gone", 10, time / 8);
    EXPECT_FALSE(IsInLevel(first));
    EXPECT_EQ(burning.size(), 2);
}

TEST_F(LasersTest, SpikesBurnWithTheirCrate) {
    const Thing crate = AddThing(woodBox, {0, 6, 0});
    const Thing spikes = &dynamic_cast<PhysicalLevelObject&>(Make(woodSpikes, {0, 17.2f}, R"({"width": 26.8})", true));
    spikes->SetLinks({crate.Get()});
    const std::vector both{crate.Get(), spikes.Get()};
    Start(*spikes);
    Shine();
    Film("spikes", 12, 0.1);
    EXPECT_EQ(burning, both);
    EXPECT_TRUE(WaitFor([&] { return !IsInLevel(crate) && !IsInLevel(spikes); }));
    Film("spikes_gone", 6, 0.1);
}

TEST_F(LasersTest, ACrateThatIsSavedIsAsGoodAsNew) {
    const Thing crate = AddThing(woodBox, {0, 6, 0});
    LaserLevelObject& beam = Shine();
    Play(BurningTime(*crate) / 2);
    EXPECT_LT(crate->SpriteRenderer()->Tint().g, 0.9f);
    beam.FinishGame();
    crate->ReturnToInitialState();
    Play(2 * BurningTime(*crate));
    EXPECT_TRUE(IsInLevel(crate));
    EXPECT_EQ(crate->SpriteRenderer()->Tint(), Engine::Color());
}

TEST_F(LasersTest, WhatANewDrawingBringsBackBurnsAgain) {
    Shine();
    for (const int time : {1, 2}) {
        const Thing crate = AddThing(woodBox, {0, 6, 0});
        ASSERT_TRUE(WaitFor([&] { return !IsInLevel(crate); })) << "time " << time;
        OurLevel().ChangeState(LevelState::ReturnToInitial);
        OurLevel().ChangeState(LevelState::Playing);
    }
}

TEST_F(LasersTest, StoneEndsTheBeam) {
    Shine();
    AddThing(stone, {0, 6, 0});
    AddThing(woodBox, {20, 6, 0});
    Film("stone", 4, 0.5);
    EXPECT_TRUE(burning.empty());
}

TEST_F(LasersTest, FiguresBurnOneAfterTheOther) {
    const Engine::Ref<LevelTarget> first = &AddFigure(enemy, {-5, 0, 0});
    const Engine::Ref<LevelTarget> second = &AddFigure(enemy, {25, 0, 0});
    Shine();
    Film("figures", 8, 0.1);
    EXPECT_EQ(first->ExplodedLimbs().size(), 0);
    Film("figures_gone", 30, 0.1);
    EXPECT_FALSE(first);
    EXPECT_TRUE(!second || second->IsHitted());
}

TEST_F(LasersTest, AFriendWhoBurnsIsLostAlsoWhenTheLastEnemyIsHitBefore) {
    std::vector<LevelState> states;
    Level::OnLevelStateChanged.Add([&states](LevelState state) { states.push_back(state); });
    LevelTarget& last = AddFigure(enemy, {-45, 0, 0});
    AddFigure(hostage, {0, 0, 0}).StartLaserDestroy();
    Play(0.5);
    last.MarkHitted();
    Play(1);
    EXPECT_EQ(states, (std::vector{LevelState::FriendlyDeath, LevelState::EndPlaying}));
}

TEST_F(LasersTest, EveryArrowBurnsAndHidesNothing) {
    Shine();
    for (int shot = 0; shot < 2; ++shot) {
        Play(0.5);
        Engine::Ref<Projectile> arrow = &Shoot({{-20, 50}, {10, -100}});
        bool isGone = false;
        arrow->OnShouldDestroy.Add([&isGone](Projectile*) { isGone = true; });
        EXPECT_TRUE(WaitFor([&] { return arrow->Owner().Position().y < height + 3; }));
        if (shot == 0) AddThing(woodBox, {20, 6, 0});
        Film(Engine::Format("arrow_{0}", shot), 10, 0.0334);
        EXPECT_TRUE(isGone) << "shot " << shot;
    }
    EXPECT_EQ(burning.size(), 1);
}

TEST_F(LasersTest, AFallingLaserIsOff) {
    LaserLevelObject& beam = Shine();
    Play(0.2);
    beam.FreeFallObject(true);
    Play(0.2);
    AddThing(woodBox, {0, 6, 0});
    Play(0.5);
    EXPECT_TRUE(burning.empty());
}

TEST_F(LasersTest, OneThatWaitsForItsStageIsOff) {
    LaserLevelObject& beam = Shine();
    beam.OnPrepareForCome.Raise();
    AddThing(woodBox, {0, 6, 0});
    Play(0.5);
    EXPECT_TRUE(burning.empty());
    beam.OnStageCame.Raise();
    Play(0.2);
    EXPECT_EQ(burning.size(), 1);
}

TEST_F(LasersTest, WhatGoesIntoAPortalComesOutOfTheOther) {
    Shine();
    PortalController controller;
    controller.Initialize();
    controller.CreateNewPortal({40, 20, 0}, {40, 0, 0}, {40, 60, 0});  // looks to the left
    controller.CreateNewPortal({0, 0, 0}, {-100, 0, 0}, {40, 0, 0});   // looks up
    const Thing above = AddThing(stone, {0, 50, 0});
    Film("portals", 5, 0.2);
    const Thing crate = AddThing(woodBox, {0, 30, 0});
    Frames(2);
    EXPECT_EQ(burning, std::vector{crate.Get()});
    Film("portals_crate", 10, 0.1);
    AddThing(stone, {20, 6, 0});
    Frames(2);
    Film("portals_closed", 2, 0.1);
    burning.clear();
    AddThing(woodBox, {0, 30, 0});
    Play(0.2);
    EXPECT_TRUE(burning.empty()) << "the first beam no longer reaches the portal";
    controller.Deinitialize();
}

class LaserLevelTest : public LevelPlayTest {
protected:
    LaserLevelTest() : LevelPlayTest(1) {}
};

TEST_F(LaserLevelTest, WhoTakesTheStoneAwayLetsTheLaserWork) {
    LoadLevel("draw_029");
    Film("stone_level", 1, 0);
    Draw({{-34, 8}, {-18, 10}, {-16, -20}, {-18, -60}});
    Film("stone_level_short_way", 18, 0.1);
    EXPECT_EQ(Level().CurrentState(), LevelState::Playing) << "the beam burns the arrow";
    Draw({{-34, 8}, {-10, 24}, {6, 10}, {8, -20}, {6, -50}, {-8, -56}});
    Film("stone_level_shot", 24, 0.15);
    EXPECT_TRUE(WaitForState(LevelState::AllTargetsHitted));
}

TEST_F(LaserLevelTest, WhoLosesTheFloorFallsIntoTheBeam) {
    LoadLevel("draw_030");
    Film("grill", 1, 0);
    Draw({{-38, -46}, {-30, -32}, {-10, -38}, {14, -42}, {24, -34}, {24, -16}});
    Film("grill_shot", 30, 0.15);
    EXPECT_TRUE(WaitForState(LevelState::AllTargetsHitted));
}

TEST_F(LaserLevelTest, ABossOnlyTakesHits) {
    RemoteValues().isBossLevelsEnabled = true;
    LoadOrderedLevel("draw_boss_001");
    ASSERT_TRUE(WaitFor([] { return TouchManager::Instance()->IsEnabled(); }, 10));
    EnemyBossBase& boss = *GameServices::Instance()->LevelControllerService().Target().GetBosses().at(0);
    int hits = 0;
    boss.OnHitted.Add([&hits](LevelTarget*) { ++hits; });
    auto record = std::make_shared<LevelObjectData>();
    record->index = 160;
    record->position = boss.Owner().Position() + Engine::Vector3(-40, 10, 0);
    LevelObject& laser = *Level().CreateObject(record);
    Level().StartObject(laser, Level().Owner());
    Film("boss", 10, 0.1);
    EXPECT_GT(hits, 50) << "in every frame";
    EXPECT_FALSE(boss.IsDefeated());
    StageLevelTargetComponent::OnShouldChangeStage.Raise(1, &boss);
    hits = 0;
    Frames(5);
    EXPECT_EQ(hits, 0) << "not while he changes the stage";
}

}  // namespace
