#include "LevelPlayTest.h"
#include "game/GameServices.h"
#include "game/ILevelControllerService.h"
#include "game/ILevelEnvironment.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "levels/controllers/LevelTimerController.h"
#include "levels/flow/LevelEndHandlerExtension.h"
#include "levels/modes/BonusLevelController.h"
#include "levels/modes/EnemyBonusDropComponent.h"
#include "levels/modes/LeaveObjectsHelpers.h"
#include "levels/modes/LevelBirdHuntSettings.h"
#include "levels/objects/base/PerfectsManager.h"
#include "levels/objects/physical/LevelPhysicalObjectsController.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "levels/repository/LevelData.h"
#include "levels/shooting/weapons/Weapon.h"
#include "levels/targets/LevelTargetController.h"
#include "levels/targets/components/EnemySounds.h"

using namespace Trazzle;

namespace {

const ILevelControllerService& Controllers() { return GameServices::Instance()->LevelControllerService(); }

class BonusDropTest : public LevelPlayTest {
protected:
    BonusDropTest() : LevelPlayTest(1) {}
    static float Balance(CurrencyType type) { return Currencies().GetEarnedCurrency(type); }
    static float Reward(EnemyBonusType type) {
        return IngameData::Settings().levelBirdHuntSettings->FindRewardValue(type);
    }
    static void Drop(EnemyBonusType type) { EnemyBonusDropComponent::OnBonusDrop.Raise({type, {0, 20, 0}}); }
};

TEST_F(BonusDropTest, PaysThePlayerAtOnce) {
    const float coins = Balance(CurrencyType::Simple);
    const float seconds = Controllers().Timer().Time();
    Drop(EnemyBonusType::Dummy);
    EXPECT_EQ(Balance(CurrencyType::Simple), coins);
    Drop(EnemyBonusType::SoftCurrency);
    Drop(EnemyBonusType::Time);
    ASSERT_GT(Reward(EnemyBonusType::SoftCurrency), 0);
    EXPECT_EQ(Balance(CurrencyType::Simple), coins + Reward(EnemyBonusType::SoftCurrency));
    EXPECT_EQ(Controllers().Timer().Time(), seconds + Reward(EnemyBonusType::Time));
}

TEST_F(BonusDropTest, IsSeenFallingUntilItFades) {
    Drop(EnemyBonusType::Dummy);
    EXPECT_FALSE(Engine::Scene::Find<BonusView>());
    Drop(EnemyBonusType::HardCurrency);
    const Engine::Ref<BonusView> view(Engine::Scene::Find<BonusView>());
    ASSERT_TRUE(view);
    Play(0.3);
    EXPECT_LT(view->Owner().Position().y, 20);
    EXPECT_TRUE(WaitFor([] { return !Engine::Scene::Find<BonusView>(); }));
}

class LeaveObjectsTest : public LevelPlayTest {
protected:
    LeaveObjectsTest() : LevelPlayTest(8) {}
};

TEST_F(LeaveObjectsTest, AreNoticedWhenTheLastOneHasFallenBehindTheWall) {
    BonusLevelController& bonusLevel = Controllers().BonusLevelController();
    ASSERT_TRUE(bonusLevel.Monolith());
    const auto objects = Controllers().PhysicalObjects().AllObjects();
    ASSERT_GT(objects.size(), 1u);
    const auto place = [&objects](size_t index, float height) {
        objects[index]->Rigidbody2D()->SetSimulated(false);
        objects[index]->Owner().SetPosition({0, height, 0});
        Frames(1);
    };
    for (size_t i = 0; i < objects.size(); ++i) place(i, -100);

    LeaveObjectsHelpers tracker(bonusLevel.Monolith(), bonusLevel);
    int leaves = 0;
    tracker.OnAllObjectsLeftZone.Add([&leaves] { ++leaves; });
    tracker.Initialize();
    bonusLevel.OnStageBegun.Raise(0);
    Frames(2);
    EXPECT_EQ(leaves, 0) << "they have not flown yet";
    for (size_t i = 0; i < objects.size(); ++i) {
        place(i, 100);
        EXPECT_EQ(leaves, 0);
        place(i, -100);
    }
    Frames(1);
    EXPECT_EQ(leaves, 1);
    EXPECT_FALSE(tracker.IsTrackActive());
    tracker.Deinitialize();
}

// The end of a level of each kind, without the level.
class EndHandlerTest : public LevelPlayTest {
protected:
    EndHandlerTest() : LevelPlayTest(1) { LevelsManager::Instance()->UnloadLevel(); }
    ~EndHandlerTest() override { handler->Deinitialize(); }

    void Begin(LevelType type) {
        GameServices::Instance()->LevelEnvironment().LoadEnvironment(GameMode::Draw, 0, false, WeaponType::None,
                                                                     GameMode::None, type, body, 0);
        handler = LevelEndHandlerExtension::DefineEnder(Level(), [this](LevelState state) { states.push_back(state); });
        handler->OnEnded.Add([this](LevelResult result) { results.push_back(result); });
        handler->Initialize();
    }

    LevelData body;
    std::unique_ptr<ILevelEndHandler> handler;
    std::vector<LevelState> states;
    std::vector<LevelResult> results;
};

TEST_F(EndHandlerTest, ABossLevelGoesOnAfterAFriendsDeath) {
    Begin(LevelType::Boss);
    Controllers().Target().OnTargetHitted.Raise(LevelTargetType::Shooter);
    Play(3);
    EXPECT_EQ(results, std::vector<LevelResult>());
    Controllers().Target().OnTargetHitted.Raise(LevelTargetType::Boss);
    Play(4);
    EXPECT_EQ(results, std::vector{LevelResult::Complete});
    EXPECT_EQ(states, (std::vector{LevelState::FriendlyDeath, LevelState::AllTargetsHitted}));
}

// Whoever falls into a laser after the win is seen burning.
TEST_F(EndHandlerTest, TheResultWaitsForWhatTheWinHasSetOff) {
    Begin(LevelType::Simple);
    Controllers().Target().OnTargetHitted.Raise(LevelTargetType::Enemy);
    Play(0.7);
    PerfectsManager::OnPerfectReceived.Raise(PerfectType::LaserHit, {}, nullptr);
    Play(1.2);
    EXPECT_EQ(results, std::vector<LevelResult>());
    Play(0.5);
    EXPECT_EQ(results, std::vector{LevelResult::Complete});
}

TEST_F(EndHandlerTest, ABonusLevelIsWonAfterItsLastStage) {
    Begin(LevelType::Bonus);
    Controllers().Target().OnTargetHitted.Raise(LevelTargetType::Shooter);
    Controllers().BonusLevelController().OnBonusLevelFinished.Raise();
    EXPECT_EQ(results, std::vector<LevelResult>());
    Play(3);
    EXPECT_EQ(results, std::vector{LevelResult::Complete});
}

}  // namespace
