#include "LevelPlayTest.h"
#include "OwnLevels.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "game/IngameData.h"
#include "levels/controllers/LevelStageController.h"
#include "levels/objects/pickups/CoinComponents.h"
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

TEST_F(HintsTest, LaterBossesExplainNothing) {
    LoadOrderedLevel("draw_boss_002");
    ASSERT_TRUE(WaitFor([] { return TouchManager::Instance()->IsEnabled(); }, 10));
    EXPECT_FALSE(Engine::Scene::Find<BossGuide>());
}

}  // namespace
