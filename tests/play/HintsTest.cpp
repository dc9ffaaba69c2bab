#include "LevelPlayTest.h"
#include "OwnLevels.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "game/ILevelControllerService.h"
#include "game/IngameData.h"
#include "levels/controllers/LevelStageController.h"
#include "levels/objects/pickups/CoinComponents.h"
#include "levels/targets/LevelTargetController.h"
#include "levels/targets/shooters/Shooter.h"
#include "presentation/input/TouchManager.h"
#include "presentation/tutorials/TutorialSettings.h"
#include "screens/tutorials/BossGuide.h"

using namespace Trazzle;

namespace {

// Somebody who knows nothing, and does what the hand on the screen does.
class HintsTest : public LevelPlayTest {
protected:
    HintsTest() : LevelPlayTest(1) {}

    // One whole round of the hand, in pixels; empty when nothing is shown for so long that a player would give up.
    template <class Guide>
    static Path WatchTheHand() {
        const auto* guide = Engine::Scene::Find<Guide>();
        if (!guide) return {};
        const Engine::Node& way = *guide->Owner().Find("Way");
        const Engine::Node& hand = *way.Find("Hand");
        const auto isShown = [&] { return way.Get<Engine::CanvasGroup>()->Alpha() > 0.99f; };
        WaitFor([&] { return !isShown(); });  // the beginning has been missed
        if (!WaitFor(isShown, 10)) return {};
        Path places;
        for (; isShown(); Frames(1)) places.push_back(Engine::Canvas::Of(hand)->WorldToScreen(hand.Position()));
        return places;
    }
    static void Imitate(const Path& places) {
        Engine::Input::FeedTouch(0, Engine::TouchPhase::Began, places.front());
        Frames(1);
        for (const Engine::Vector2 place : places) {
            Engine::Input::FeedTouch(0, Engine::TouchPhase::Moved, place);
            Frames(1);
        }
        Engine::Input::FeedTouch(0, Engine::TouchPhase::Ended, places.back());
        Frames(1);
    }
};

// Which belongs to the first stage of all.
class FirstLessonTest : OwnLevels, public HintsTest {};

TEST_F(FirstLessonTest, LeadsThroughAllCoins) {
    int coins = 0;
    CoinCollectComponent::OnShouldCollectCoin.Add([&](CurrencyLevelObject*, ICoinCollector*) { ++coins; });
    const Path places = WatchTheHand<DrawingGuide>();
    ASSERT_FALSE(places.empty());
    Imitate(places);
    EXPECT_TRUE(WaitForState(LevelState::AllTargetsHitted));
    EXPECT_EQ(coins, 3);
}

TEST_F(HintsTest, WaitingIsTaughtWhereItHelps) {
    const auto& order = GameServices::Instance()->LevelOrderService();
    const auto& lessons = *IngameData::Settings().tutorialSettings;
    int lessonsCount = 0;
    for (int i = 0; i < order.FindLevelsCount(GameMode::Draw); ++i) {
        const SublevelData stage = order.FindDataWithoutOverflowCheck(GameMode::Draw, i).value();
        const auto* lesson = lessons.FindLevelFingerTutorialData(TutorialType::Draw, stage.LevelGlobalIndex + 1,
                                                                 stage.SublevelLocalIndex + 1);
        if (!lesson || lesson->obj->Get<DrawingGuide>()) continue;
        ++lessonsCount;
        const auto& solutions = Attempts::All().solutions;
        const auto solution = std::ranges::find(solutions, stage.NameId, &Attempt::level);
        EXPECT_TRUE(solution != solutions.end() && solution->Strokes().back().rest > 0)
            << "nobody waits in " << stage.NameId << ": where a level is new, later levelIds in TutorialSettings grow";
    }
    EXPECT_GT(lessonsCount, 0);
}

TEST_F(HintsTest, TheFirstBossIsBeatenByHintsAlone) {
    LoadOrderedLevel("draw_boss_001");
    Film("hint_begin", 8, 0.5);
    int drawings = 0;
    for (; drawings < 8 && Level().CurrentState() != LevelState::AllTargetsHitted; ++drawings) {
        const Path places = WatchTheHand<BossGuide>();
        ASSERT_FALSE(places.empty()) << "no hint in stage " << LevelStageController::CurrentStageIndex();
        Film(Engine::Format("hint_{0}", drawings), 1, 0);
        Imitate(places);
        Film(Engine::Format("hint_{0}_shot", drawings), 8, 0.25);
    }
    EXPECT_EQ(Level().CurrentState(), LevelState::AllTargetsHitted);
    EXPECT_LE(drawings, 5) << "one, then two and two: each hint was right";
}

TEST_F(HintsTest, LaterBossesExplainOnlyThatADefeatIsNotTheEnd) {
    LoadOrderedLevel("draw_boss_002");
    ASSERT_TRUE(WaitFor([] { return TouchManager::Instance()->IsEnabled(); }, 10));
    EXPECT_TRUE(WatchTheHand<BossGuide>().empty());
    const Engine::Vector2 hero = Controllers().Target().GetShooters().front()->Owner().Position().XY();
    Draw({hero + Engine::Vector2(0, 15), hero + Engine::Vector2(0, 75)});
    ASSERT_TRUE(WaitForState(LevelState::FriendlyDeath));
    const Path places = WatchTheHand<BossGuide>();
    ASSERT_FALSE(places.empty());
    Film("hint_after_defeat", 1, 0);
    Imitate(places);
    EXPECT_EQ(Level().CurrentState(), LevelState::Playing);
}

// In the one fight only hostages fall, in the other a hero whose own path was good.
TEST_F(HintsTest, AfterADefeatTheHandBeginsAtWhoeverLetTheRocketThrough) {
    struct Defeat {
        const char* level;
        size_t stage;
        size_t missingStroke;  // of red
    };
    for (const Defeat& defeat : {Defeat{"draw_boss_c07", 2, 0}, Defeat{"draw_boss_c12", 0, 1}}) {
        LoadOrderedLevel(defeat.level);
        Controllers().Stage().ApplyStage(static_cast<int>(defeat.stage));
        ASSERT_TRUE(WaitFor([] { return TouchManager::Instance()->IsEnabled(); }, 10));
        auto strokes = Attempt::Read(Attempts::FightOf(defeat.level).stages[defeat.stage]);
        strokes.erase(strokes.begin() + static_cast<ptrdiff_t>(defeat.missingStroke));
        for (const DrawnLine& stroke : strokes) Draw(stroke);
        ASSERT_TRUE(WaitForState(LevelState::FriendlyDeath)) << defeat.level;
        ASSERT_FALSE(WatchTheHand<BossGuide>().empty()) << defeat.level;
        Film(std::string("hand_after_defeat_") + defeat.level, 1, 0);
        const auto way = Engine::Scene::Find<BossGuide>()->FindWayOn();
        EXPECT_EQ(way.front().shooter->ColorType(), ShooterColorType::Red) << defeat.level;
    }
}

// Green stops both of his rockets, the second one so low that its blast fells blue.
TEST_F(HintsTest, AfterABlastTheHandBeginsAtWhoeverStoppedTheRocketTooLate) {
    LoadOrderedLevel("draw_boss_003");
    Controllers().Stage().ApplyStage(2);
    ASSERT_TRUE(WaitFor([] { return TouchManager::Instance()->IsEnabled(); }, 10));
    for (const DrawnLine& stroke : Attempt::Read("-37,-48 -41,-16 -21,3 -4,16; 0,-48 -13,-4 0,35 17,37; "
                                                 "37,-48 44,-18 44,6 35,12 23,11 12,-3 8,-20 3,-39"))
        Draw(stroke);
    ASSERT_TRUE(WaitForState(LevelState::FriendlyDeath));
    ASSERT_FALSE(WatchTheHand<BossGuide>().empty());
    const auto way = Engine::Scene::Find<BossGuide>()->FindWayOn();
    EXPECT_EQ(way.front().shooter->ColorType(), ShooterColorType::Green);
}

}  // namespace
