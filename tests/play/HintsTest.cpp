#include "LevelPlayTest.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "levels/controllers/LevelStageController.h"
#include "levels/objects/pickups/CoinComponents.h"
#include "presentation/input/TouchManager.h"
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

TEST_F(HintsTest, TheFirstLessonLeadsThroughAllCoins) {
    int coins = 0;
    CoinCollectComponent::OnShouldCollectCoin.Add([&](CurrencyLevelObject*, ICoinCollector*) { ++coins; });
    const Path places = WatchTheHand<DrawingGuide>();
    ASSERT_FALSE(places.empty());
    Imitate(places);
    EXPECT_TRUE(WaitForState(LevelState::AllTargetsHitted));
    EXPECT_EQ(coins, 3);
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
