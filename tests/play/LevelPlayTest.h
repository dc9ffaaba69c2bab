#pragma once

#include <ranges>

#include "Attempts.h"
#include "PlayTest.h"
#include "engine/input/Input.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "game/GameServices.h"
#include "game/Shortcuts.h"
#include "game/modes/GameMode.h"
#include "levels/flow/Level.h"
#include "levels/flow/LevelsManager.h"
#include "levels/looks/IngameCamera.h"
#include "levels/order/LevelsContainer.h"
#include "levels/order/LevelsOrderServiceSelector.h"
#include "levels/progress/LevelContext.h"
#include "presentation/screens/UiScreenManager.h"

// A level of the drawing mode, played with the finger.
class LevelPlayTest : public PlayTest {
protected:
    using Path = std::vector<Engine::Vector2>;  // in the world

    explicit LevelPlayTest(const std::string& title) {
        EXPECT_TRUE(WaitForState(Trazzle::LevelState::Playing));
        LoadOrderedLevel(title);
    }
    explicit LevelPlayTest(int number) : LevelPlayTest(TitleOf(number)) {}
    // What an earlier run has left decides where the game begins.
    explicit LevelPlayTest(Preparation prepare) : PlayTest(prepare) {}

    // 8 is draw_008.
    static std::string TitleOf(int number) { return Engine::Format("draw_{0:D3}", number); }
    // Wherever the order has it.
    static int IndexOf(const std::string& title) {
        const int index = Trazzle::LevelsOrderServiceSelector::FindPlace(Trazzle::GameMode::Draw, title);
        EXPECT_GE(index, 0) << "no player meets " << title;
        return std::max(index, 0);
    }

    static void LoadLevel(int number) { LoadOrderedLevel(TitleOf(number)); }
    static void LoadOrderedLevel(const std::string& title) {
        UnloadLevel();
        Trazzle::LevelsManager::Instance()->LoadLevel(Trazzle::GameMode::Draw, IndexOf(title));
        PlayLoaded();
    }
    // Wherever it stands in the order, if at all. Its end leads nowhere.
    static void LoadLevel(std::string_view name) {
        using namespace Trazzle;
        UnloadLevel();
        const int index = LevelsContainer::GetLevelIndex(LevelsContainer::GetHeader(GameMode::Draw, name));
        LevelsManager::Instance()->Level().LoadLevel(GameMode::Draw, index, true, WeaponType::Sniper, GameMode::None);
        PlayLoaded();
    }
    // Chance then plays the same game, whatever was played before.
    static void UnloadLevel() {
        Trazzle::LevelsManager::Instance()->UnloadLevel();
        Engine::Random::Shared().Seed(1);
    }
    static void PlayLoaded() {
        Trazzle::LevelsManager::Instance()->PlayLevel();
        EXPECT_TRUE(WaitForState(Trazzle::LevelState::Playing));
        Play(0.5);
    }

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
        return std::ranges::any_of(buttons, [&name](const auto* button) {
            return button->Owner().Name() == name && button->IsInteractable();
        });
    }
    // One that stands on no canvas is in nobody's sight.
    static void Press(const Engine::Node& node) {
        const Engine::Canvas* canvas = Engine::Canvas::Of(node);
        if (!canvas) return;
        const Engine::Vector2 place = canvas->WorldToScreen(node.Position());
        Engine::Input::FeedTouch(0, Engine::TouchPhase::Began, place);
        Frames(3);
        Engine::Input::FeedTouch(0, Engine::TouchPhase::Ended, place);
        Frames(3);
    }
    // In long frames, for times in which nothing is drawn.
    static void Rest(double seconds) { Frames(static_cast<int>(seconds * 20), 0.05); }
    // Closes advertisements, takes what is free, and presses whatever leads to the next level. True when that one is
    // there.
    static bool GoOn() {
        using namespace Trazzle;
        const bool isHunt = Context() && Context()->IsBirdHunt();  // he watches them fly
        if (Level().CurrentState() == LevelState::Playing && !isHunt) return true;
        if (GameManager::Instance()->IsGamePaused()) {
            PressAll("Close");  // a screen may have opened below the advertisement
        } else if (IsOpen(ScreenType::SpinReward)) {
            Press("Apply");
        } else if (IsOpen(ScreenType::Monopoly)) {
            Press("Back");
        } else if (IsOpen(ScreenType::SpinRoulette)) {
            Press("Free") || Press("Close");
        } else if (IsOpen(ScreenType::LeagueApply)) {
            Press("Open");
        } else if (IsOpen(ScreenType::LeagueLeaderBoard)) {
            Press("GoOn");
        } else if (IsOpen(ScreenType::LeagueChange)) {
            Press("Great");
        } else if (IsOpen(ScreenType::MultipleReward)) {
            Press("Open") || Press("Claim");
        } else if (IsOpen(ScreenType::Roulette)) {
            Press("Open") || Press("Next");
        } else if (IsOpen(ScreenType::Mansion)) {
            Press("Okay") || Press("Back");
        } else if (IsOpen(ScreenType::ForceMeter)) {
            Press(CanPress("Skip") ? "Skip" : "Hit");
        } else if (IsOpen(ScreenType::GoldenTicket)) {
            Press("Close");
        } else if (IsOpen(ScreenType::BonusLevelPropose)) {
            Press("Free");
        } else if (IsOpen(ScreenType::SeasonEventPreview)) {
            Press("Open");
        } else if (IsOpen(ScreenType::SeasonEventInfo)) {
            Press("Okay");  // a prize that is scrolled away can lie below the button that opens it
            Rest(1);
            Press("Close");
        } else if (IsOpen(ScreenType::SeasonEventScreen)) {
            PressAll("Take");  // the first two are a lesson, which lets nobody leave before
            if (IsOpen(ScreenType::SeasonEventScreen)) Press("Close");
        } else if (IsResultOpen() || IsShelfOpen()) {
            Press("Next") || Press("Skip");
        } else if (IsOpen(ScreenType::BoltwingPreview)) {
            Press("Open");
        } else if (IsOpen(ScreenType::BoltwingMap)) {
            Press("Back");
        } else {
            Press("Play") || Press("Okay");  // which is on all windows
        }
        Rest(1);
        return false;
    }
    static void PressAll(const std::string& name) {
        const auto found = Engine::Scene::FindAll<Engine::Button>();
        const std::vector<Engine::Ref<Engine::Button>> buttons(found.begin(), found.end());  // a press may end others
        for (const auto& button : buttons) {
            if (button && button->Owner().Name() == name && button->IsInteractable()) Press(button->Owner());
        }
    }
    static bool IsOpen(Trazzle::ScreenType type) {
        return Trazzle::Ui::UiScreenManager::Instance()->IsScreenActive(type);
    }
    static bool IsShelfOpen() {
        return IsOpen(Trazzle::ScreenType::ShopResult) || IsOpen(Trazzle::ScreenType::PremiumShopResult);
    }
    static bool IsResultOpen() { return IsOpen(Trazzle::ScreenType::Result); }

    static Trazzle::Level& Level() { return Trazzle::LevelsManager::Instance()->Level(); }
    static bool WaitForState(Trazzle::LevelState state) {
        return WaitFor(
            [state] { return Trazzle::LevelsManager::HasFoundInstance() && Level().CurrentState() == state; }, 10);
    }

    // At the speed of a calm finger, which may rest for some seconds before it lifts.
    static void Draw(const Path& path, double rest = 0) {
        Touch(Engine::TouchPhase::Began, path.front());
        for (size_t i = 1; i < path.size(); ++i) {
            const Engine::Vector2 way = path[i] - path[i - 1];
            const int steps = std::max(1, static_cast<int>(way.Length() / 3));
            for (int step = 1; step <= steps; ++step)
                Touch(Engine::TouchPhase::Moved,
                      path[i - 1] + way * (static_cast<float>(step) / static_cast<float>(steps)));
        }
        Play(rest);
        Touch(Engine::TouchPhase::Ended, path.back());
    }
    static void Draw(const DrawnLine& stroke) { Draw(stroke.points, stroke.rest); }
    static void Touch(Engine::TouchPhase phase, Engine::Vector2 place) {
        const auto* camera = Trazzle::IngameCamera::Instance()->Camera();
        Engine::Input::FeedTouch(0, phase, camera->WorldToScreen({place.x, place.y, 0}).XY());
        Frames(1);
    }
};
