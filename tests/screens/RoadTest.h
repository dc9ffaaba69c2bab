#pragma once

#include "engine/audio/AudioSource.h"
#include "engine/device/Screen.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "game/Shortcuts.h"
#include "levels/flow/Level.h"
#include "levels/flow/LevelsManager.h"
#include "levels/progress/LevelContext.h"
#include "play/OwnLevels.h"
#include "play/PlayTest.h"
#include "presentation/screens/UiScreenManager.h"
#include "publisher/GameCtrl.h"

// The way of a player through the screens, by their buttons.
class RoadTest : OwnLevels, public PlayTest {
protected:
    using PlayTest::PlayTest;

    void SetUp() override {
        Qe::GameTest::isSkipPlaqueAd = true;
        ASSERT_TRUE(WaitForLaunch());
    }

    // One picture each in a usual, a tall and a wide window.
    static void FilmInEveryWindow(const std::string& name) {
        const int widths[] = {540, 412, 720};
        for (const int width : widths) {
            Engine::Graphics::Resize(width, 960);
            Play(0.1);
            Film(Engine::Format("{0}_{1}", name, width), 1, 0);
        }
        Engine::Graphics::Resize(widths[0], 960);
        Play(0.1);
    }
    static bool IsOpen(Trazzle::ScreenType type) {
        return Trazzle::Ui::UiScreenManager::Instance()->IsScreenActive(type);
    }
    static Engine::Node& FindNode(Trazzle::ScreenType type, const char* path) {
        auto* screen = Trazzle::Ui::UiScreenManager::Instance()->LoadedScreen<Trazzle::AnimatorScreen>(type);
        return *screen->Owner().Find(path);
    }
    static Engine::Button& Find(Trazzle::ScreenType type, const char* button) {
        return *FindNode(type, button).Get<Engine::Button>();
    }
    // A touch in the middle of the button, as long as it takes.
    static void Press(Trazzle::ScreenType type, const char* path) {
        ASSERT_TRUE(WaitFor([=] { return IsOpen(type) && Engine::EventSystem::Current(); }));
        Touch(Find(type, path).Owner());
    }
    static void Touch(const Engine::Node& button) {
        const Engine::Vector2 center = button.Get<Engine::RectTransform>()->WorldRect().Center();
        const Engine::Vector2 place = Engine::Canvas::Of(button)->WorldToScreen(center);
        EXPECT_TRUE(place.x > 0 && place.x < static_cast<float>(Engine::Screen::Width())) << "outside the window";
        Engine::Input::FeedTouch(0, Engine::TouchPhase::Began, place);
        Frames(1);
        Engine::Input::FeedTouch(0, Engine::TouchPhase::Ended, place);
        Frames(1);
    }
    static Trazzle::LevelState State() { return Trazzle::LevelsManager::Instance()->Level().CurrentState(); }
    static std::string Music() {
        for (const Engine::AudioSource* source : Engine::Scene::FindAll<Engine::AudioSource>()) {
            if (source->Group() == Engine::AudioGroup::Music && source->IsPlaying()) return source->Clip()->Name();
        }
        return {};
    }
};
