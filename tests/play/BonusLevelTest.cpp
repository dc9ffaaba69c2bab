#include <fstream>

#include "BonusLevelPlay.h"
#include "engine/render/Graphics.h"
#include "engine/render/LineRenderer.h"
#include "engine/render/Window.h"
#include "engine/ui/Canvas.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "levels/objects/physical/BonusLevelSettings.h"
#include "levels/objects/pickups/RewardCollectComponent.h"
#include "levels/progress/LevelProgress.h"
#include "levels/targets/shooters/Shooter.h"
#include "levels/targets/shooters/ShootersInputLevelController.h"
#include "screens/tutorials/DrawingGuide.h"
#include "screens/tutorials/TutorialFingerScreens.h"

using namespace Trazzle;

namespace {

class BonusLevelTest : public BonusLevelPlay {
protected:
    explicit BonusLevelTest(const std::string& title = "draw_bonus_001") : BonusLevelPlay(title), title(title) {
        for (const auto type : {ScreenType::TutorialLevelFinger, ScreenType::TutorialFinger}) {
            if (auto* lesson = Ui::UiScreenManager::Instance()->LoadedScreen<TutorialGuideScreen>(type))
                lesson->EndTutorial();
        }
        ShootersInputLevelController::OnStartDraw.Add(this, [this](Shooter*, Engine::Vector2) { ++drawings; });
        RewardCollectComponent::OnRewardDropped.Add(
            this, [this](PhysicalLevelObject*, CurrencyType type, float amount) { rewards[type] += amount; });
    }

    static float Balance(CurrencyType type) { return Currencies().GetEarnedCurrency(type); }
    // For whoever wants to see them: TRAZZLE_PICTURES names a folder.
    void SavePicture(const std::string& moment) const {
        if (const char* folder = std::getenv("TRAZZLE_PICTURES"))
            std::ofstream(Engine::Format("{0}/{1}_{2}_{3}.png", folder, title, Bonus().CurrentStageIndex(), moment))
                << Engine::Graphics::Picture().ToPng();
    }

    std::string title;
    int drawings = 0;
    std::map<CurrencyType, float> rewards;
};

class BonusLevelsTest : public BonusLevelTest, public testing::WithParamInterface<const char*> {
protected:
    BonusLevelsTest() : BonusLevelTest(GetParam()) {}
};

TEST_P(BonusLevelsTest, GiveAllTheirRewardsToAGoodLine) {
    const float coins = Balance(CurrencyType::Simple);
    const float gems = Balance(CurrencyType::Premium);
    for (int stage = 0; stage < BonusLevelController::StagesCount; ++stage) {
        SCOPED_TRACE(stage);
        ASSERT_TRUE(WaitForStage(stage));
        Play(0.3);
        SavePicture("1_throw");
        EXPECT_EQ(Engine::Scene::Find<Shooter>()->DrawingPathDistance(), 0) << "the last line is still there";
        ASSERT_TRUE(WaitForSlowMotion());
        Play(0.3);
        SavePicture("2_slow");
        const Path places = PlacesInTheAir();
        EXPECT_GT(places.size(), 5u);
        DrawThrough(places);
        for (const auto* line : Engine::Scene::FindAll<Engine::LineRenderer>())
            EXPECT_GT(line->Colors().Evaluate(0.5f).a, 0) << "the line cannot be seen";
        const Path frozen = PlacesInTheAir();
        ASSERT_EQ(frozen.size(), places.size());
        for (size_t i = 0; i < places.size(); ++i)
            EXPECT_LT((frozen[i] - places[i]).Length(), 0.5f) << "they have moved while the player drew";
        Play(0.3);
        SavePicture("3_frozen");
        Play(0.7);
        SavePicture("4_flight");
        EXPECT_TRUE(WaitFor([] { return PlacesInTheAir().empty(); })) << "something was left over";
    }
    ASSERT_TRUE(WaitForState(LevelState::EndPlaying));
    const LevelProgress& progress = *Progress();
    EXPECT_EQ(progress.LevelResultState(), LevelResult::Complete);
    Play(2);
    SavePicture("5_result");

    // What the result shows is what the player has got, once.
    EXPECT_GT(rewards[CurrencyType::Premium], 0);
    EXPECT_EQ(Balance(CurrencyType::Premium) - gems, rewards[CurrencyType::Premium]);
    EXPECT_GT(Balance(CurrencyType::Simple) - coins, rewards[CurrencyType::Simple]);
    EXPECT_EQ(Balance(CurrencyType::Simple) - coins,
              progress.TotalCurrencyPerLevelEndWithoutBonus(CurrencyType::Simple));
    for (CurrencyType type : PlayerCurrencyData::PlayerTypes) EXPECT_EQ(progress.CurrencyPerLevelEnd(type), 0);
}
INSTANTIATE_TEST_SUITE_P(All, BonusLevelsTest,
                         testing::Values("draw_bonus_001", "draw_bonus_002", "draw_bonus_003", "draw_bonus_004",
                                         "draw_bonus_c05", "draw_bonus_c06", "draw_bonus_c07", "draw_bonus_c08",
                                         "draw_bonus_c09", "draw_bonus_c10", "draw_bonus_c11", "draw_bonus_c12"));

// A press anywhere brings what still rises to where its slow-down begins.
TEST_F(BonusLevelTest, WhoeverPressesWhileTheyRiseNeedNotWait) {
    const float rise = IngameData::Settings().bonusLevelSettings->decelerationDelay;
    const auto expectRisen = [rise](int stage) {
        for (const auto& object : Controllers().PhysicalObjects().AllObjects()) {
            const auto& thrown = object->CurrentData()->bonusData;
            if (thrown.stageIndex != stage) continue;
            const Engine::Vector2 way =
                thrown.linearVelocity * rise + Engine::Vector2(0, thrown.acceleration / 2) * rise * rise;
            const Engine::Vector2 place = object->CurrentData()->position.XY() + way;
            EXPECT_LT(Distance(object->Owner().Position().XY(), place), 2.5f);
        }
    };
    BonusStages::OnDecelerationBegin.Add(expectRisen);
    ASSERT_TRUE(WaitForStage(0));
    Play(0.2);
    Touch(Engine::TouchPhase::Began, {30, 90});
    EXPECT_LT(Bonus().CustomTimeScale(), 1);
    Touch(Engine::TouchPhase::Ended, {30, 90});
    EXPECT_EQ(drawings, 0);
    DrawThrough(PlacesInTheAir());

    ASSERT_TRUE(WaitForStage(1));
    DrawThrough({{0, 40}});
    EXPECT_EQ(drawings, 2) << "the same press begins to draw";
    ASSERT_TRUE(WaitForStage(2));
    EXPECT_TRUE(WaitForSlowMotion()) << "nobody has to press";
}

TEST_F(BonusLevelTest, ThePlayerDrawsOnceInAStageAndOnlyWhenItIsThere) {
    ASSERT_TRUE(WaitForSlowMotion());
    Draw({{-40, -42}, {-39, -42}});
    EXPECT_EQ(drawings, 1);
    EXPECT_EQ(Bonus().CustomTimeScale(), 0);
    DrawThrough({{0, 40}});
    EXPECT_EQ(drawings, 2) << "one that never left the shooter does not count";
    DrawThrough({{0, 40}});
    EXPECT_EQ(drawings, 2);
    ASSERT_TRUE(WaitFor([] { return PlacesInTheAir().empty(); }));
    DrawThrough({{0, 40}});
    EXPECT_EQ(drawings, 2);

    ASSERT_TRUE(WaitForStage(1));
    ASSERT_TRUE(WaitForSlowMotion());
    DrawThrough({{0, 40}});
    EXPECT_EQ(drawings, 3);
}

TEST_F(BonusLevelTest, GoesOnWithoutThePlayer) {
    Engine::Window::Resize(412, 915);  // a narrow phone
    constexpr float radius = 6;
    float widest = 0;
    const auto isOver = [&widest] {
        for (const Engine::Vector2 place : PlacesInTheAir()) widest = std::max(widest, std::abs(place.x));
        return Level().CurrentState() == LevelState::EndPlaying;
    };
    EXPECT_TRUE(WaitFor(isOver, 90));
    EXPECT_EQ(Bonus().CurrentStageIndex(), BonusLevelController::StagesCount - 1);
    EXPECT_TRUE(rewards.empty());
    EXPECT_LT(widest + radius, IngameCamera::Instance()->Camera()->Size() * 412 / 915) << "some drift away";
}

TEST_F(BonusLevelTest, NeedsNoWall) {
    Bonus().StopListening();
    Bonus().Deinitialize();
    ASSERT_FALSE(Bonus().Monolith());
    Bonus().Initialize();
    Trazzle::Level::OnLevelStateChanged.Raise(LevelState::Initialized);
    ASSERT_TRUE(WaitForSlowMotion());
    DrawThrough({{0, 40}});
    EXPECT_TRUE(WaitForStage(1));
}

TEST_F(BonusLevelTest, WhatIsMissedFallsAfterAPerfectStageToo) {
    ASSERT_TRUE(WaitForSlowMotion());
    DrawThrough(PlacesInTheAir());
    ASSERT_TRUE(WaitForStage(1));
    ASSERT_TRUE(WaitForSlowMotion());
    Touch(Engine::TouchPhase::Began, {-40, -42});
    Play(1);  // long enough for a body that hangs still to fall asleep
    Touch(Engine::TouchPhase::Moved, {-48, 0});
    Touch(Engine::TouchPhase::Ended, {-50, 60});
    EXPECT_TRUE(WaitForStage(2));
}

TEST_F(BonusLevelTest, AnArrowThatLandsOnItsTailEndsTheStageToo) {
    ASSERT_TRUE(WaitForSlowMotion());
    Touch(Engine::TouchPhase::Began, {-36, -36});
    Touch(Engine::TouchPhase::Moved, {-36, -28});
    Touch(Engine::TouchPhase::Ended, {-36, -28});
    EXPECT_EQ(drawings, 1);
    EXPECT_TRUE(WaitForStage(1));
}

class BonusGuideTest : public BonusLevelPlay {
protected:
    BonusGuideTest() : BonusLevelPlay("draw_bonus_001") {}
};

TEST_F(BonusGuideTest, AHandShowsTheLineThroughEverythingOnceItMayBeDrawn) {
    const auto* guide = Engine::Scene::Find<DrawingGuide>();
    ASSERT_TRUE(guide);
    const Engine::Node& way = *guide->Owner().Find("Way");
    ASSERT_TRUE(WaitForStage(0));
    EXPECT_EQ(way.Get<Engine::CanvasGroup>()->Alpha(), 0) << "nobody may draw yet";
    ASSERT_TRUE(WaitForSlowMotion());
    size_t missed = 0;
    for (const Engine::Vector2 reward : PlacesInTheAir()) {
        missed += !WaitFor([&way, reward] {
            const Engine::Canvas& canvas = *Engine::Canvas::Of(way);
            const Engine::Vector2 finger = canvas.WorldToScreen(way.Find("Hand")->Position());
            const Engine::Vector3 place = IngameCamera::Instance()->Camera()->ScreenToWorld(finger);
            return way.Get<Engine::CanvasGroup>()->Alpha() > 0.5f && Distance(place.XY(), reward) < 8;
        });
    }
    EXPECT_EQ(missed, 0u);
}

TEST_F(BonusLevelTest, GivesAgainWhatItGaveBefore) {
    const auto takeFirstStage = [this] {
        rewards.clear();
        ASSERT_TRUE(WaitForStage(0));
        ASSERT_TRUE(WaitForSlowMotion());
        DrawThrough(PlacesInTheAir());
        ASSERT_TRUE(WaitForStage(1));
    };
    takeFirstStage();
    const auto first = rewards;
    Modules::General::CustomPlayerPrefs::DeleteKey("paid_bonus_level");  // as at its end
    LoadOrderedLevel(title);
    takeFirstStage();
    EXPECT_EQ(rewards, first);
}

}  // namespace
