#pragma once

#include <ranges>

#include "Attempts.h"
#include "BonusLevelPlay.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "game/Shortcuts.h"
#include "levels/controllers/LevelStageController.h"
#include "levels/progress/LevelContext.h"
#include "presentation/input/TouchManager.h"
#include "presentation/screens/UiScreenManager.h"

// A player who knows every level, and finds the way from one to the next by touch alone.
class CampaignPlay : public BonusLevelPlay {
protected:
    CampaignPlay() : BonusLevelPlay(1) {}

    // The one on the latest screen; false when there is none.
    static bool Press(const std::string& name) {
        const auto buttons = Engine::Scene::FindAll<Engine::Button>();
        for (const auto* button : buttons | std::views::reverse) {
            if (button->Owner().Name() != name) continue;
            Press(button->Owner());
            return true;
        }
        return false;
    }
    static bool CanPress(const std::string& name) {
        const auto buttons = Engine::Scene::FindAll<Engine::Button>();
        return std::ranges::any_of(
            buttons, [&name](const auto* button) { return button->Owner().Name() == name && button->IsInteractable(); });
    }
    static void Press(const Engine::Node& node) {
        const Engine::Vector2 place = Engine::Canvas::Of(node)->WorldToScreen(node.Position());
        Engine::Input::FeedTouch(0, Engine::TouchPhase::Began, place);
        Frames(3);
        Engine::Input::FeedTouch(0, Engine::TouchPhase::Ended, place);
        Frames(3);
    }
    // A short one brings nothing.
    static void WatchVideo(double seconds) {
        ASSERT_TRUE(WaitFor([] { return Trazzle::GameManager::Instance()->IsGamePaused(); }));
        Rest(seconds);
        ASSERT_TRUE(Press("Close"));
    }
    // In long frames, for times in which nothing is drawn.
    static void Rest(double seconds) { Frames(static_cast<int>(seconds * 20), 0.05); }
    // Closes advertisements, takes what is free, and presses whatever leads to the next level. True when that one is
    // there.
    static bool GoOn() {
        using namespace Trazzle;
        if (Level().CurrentState() == LevelState::Playing) return true;
        if (GameManager::Instance()->IsGamePaused()) {
            Press("Close");
        } else if (IsOpen(ScreenType::SpinReward)) {
            Press("Apply");
        } else if (IsOpen(ScreenType::SpinRoulette)) {
            Press("Free") || Press("Close");
        } else if (IsOpen(ScreenType::Roulette)) {
            Press("Open") || Press("Next");
        } else if (IsOpen(ScreenType::ForceMeter)) {
            Press(CanPress("Skip") ? "Skip" : "Hit");
        } else if (IsResultOpen() || IsShelfOpen()) {
            Press("Next") || Press("Skip");
        } else {
            Press("Play");
        }
        Rest(1);
        return false;
    }
    // Until its result, or what is offered before that.
    static void WinLevel() {
        using namespace Trazzle;
        ASSERT_TRUE(WaitForState(LevelState::Playing)) << Engine::NameOf(Level().CurrentState());
        Play(0.5);
        const LevelContext& context = *Context();
        const std::string title = context.LevelId();
        SCOPED_TRACE(title);
        context.IsBonusLevel() ? TakeRewards() : context.IsBossLevel() ? Defeat(title) : Solve(title);
        ASSERT_TRUE(WaitForState(LevelState::EndPlaying));
        WaitFor([] { return IsResultOpen() || Level().CurrentState() != LevelState::EndPlaying; }, 5);
    }
    static void Solve(const std::string& title) {
        const auto* solution =
            std::ranges::find_if(solutions, [&](const Attempt& each) { return TitleOf(each.level) == title; });
        ASSERT_NE(solution, std::end(solutions)) << "nobody knows how";
        for (const Path& path : solution->Paths()) Draw(path);
    }
    static void Defeat(const std::string& title) {
        using namespace Trazzle;
        const auto* fight = std::ranges::find_if(fights, [&](const Fight& each) { return each.level == title; });
        ASSERT_NE(fight, std::end(fights)) << "nobody knows how";
        for (const char* drawings : fight->stages) {
            ASSERT_TRUE(WaitFor([] { return TouchManager::Instance()->IsEnabled(); }, 10)) << "the boss does not come";
            Play(1);
            const int stage = LevelStageController::CurrentStageIndex();
            for (const Path& path : Attempt{0, "", drawings}.Paths()) Draw(path);
            EXPECT_TRUE(WaitFor([stage] {
                return Level().CurrentState() == LevelState::AllTargetsHitted ||
                       LevelStageController::CurrentStageIndex() > stage;
            }));
        }
    }
    static void TakeRewards() {
        using namespace Trazzle;
        for (int stage = 0; stage < BonusLevelController::StagesCount; ++stage) {
            ASSERT_TRUE(WaitForStage(stage));
            ASSERT_TRUE(WaitForSlowMotion());
            DrawThrough(PlacesInTheAir());
        }
    }
    static bool IsOpen(Trazzle::ScreenType type) {
        return Trazzle::Ui::UiScreenManager::Instance()->IsScreenActive(type);
    }
    static bool IsShelfOpen() {
        return IsOpen(Trazzle::ScreenType::ShopResult) || IsOpen(Trazzle::ScreenType::PremiumShopResult);
    }
    static bool IsResultOpen() { return IsOpen(Trazzle::ScreenType::Result); }
};
