#pragma once

#include <sys/wait.h>
#include <unistd.h>

#include <functional>

#include "EngineTest.h"
#include "Film.h"
#include "Hideout.h"
#include "Kit.h"
#include "Player.h"
#include "engine/audio/Audio.h"
#include "engine/base/Random.h"
#include "engine/input/Input.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "publisher/GameCtrl.h"
#include "uikit/flow/FlowSequencer.h"

// The kit's program, unseen and unheard, with videos that are over at once.
class KitPlay : public EngineTest {
protected:
    explicit KitPlay(Preparation prepare = nullptr) : EngineTest(prepare) { Open(); }

    static void Open() {
        Engine::Audio::SetHeard(false);
        Qe::GameTest::isSkipVideoAd = true;
        Kit::Open();
    }
    // For a preparation: a run of its own, which ends without a word.
    static void RunBefore(const std::function<void()>& play) {
        const pid_t run = fork();
        if (run == 0) {
            play();
            _exit(0);
        }
        int result = 1;
        waitpid(run, &result, 0);
        EXPECT_EQ(result, 0);
    }
    static std::string State() { return Modules::UiKit::FlowKit::FlowSequencer::Instance().CurrentState()->StateAlias; }
    template <class Condition>
    static bool WaitFor(Condition condition, double seconds = 5) {
        for (int frame = 0; frame < seconds * 60 && !condition(); ++frame) Frames(1);
        return condition();
    }
    static bool WaitForState(const char* alias) {
        return WaitFor([alias] { return State() == alias; });
    }
    static void Touch(const Engine::Node& node, int framesDown = 2, int framesAfter = 2) {
        const Engine::Vector2 middle = Engine::RectTransform::Of(node).WorldRect().Center();
        const Engine::Vector2 place = Engine::Canvas::Of(node)->WorldToScreen({middle.x, middle.y, 0});
        Engine::Input::FeedTouch(0, Engine::TouchPhase::Began, place);
        Frames(framesDown);
        Engine::Input::FeedTouch(0, Engine::TouchPhase::Ended, place);
        Frames(framesAfter);
    }
    // Bandits and buttons, whatever comes first under the finger.
    static void PressAnything(int framesAfter = Engine::Random::Shared().Range(1, 12)) {
        std::vector<const Engine::Node*> places;
        for (auto* hideout : Engine::Scene::FindAll<Kit::Hideout>()) {
            if (!hideout->IsFree()) places.push_back(&hideout->Owner());
        }
        for (auto* button : Engine::Scene::FindAll<Engine::Button>()) {
            const std::string& name = button->Owner().Name();
            if (button->IsInteractable() && name != "Home" && name != "Settings") places.push_back(&button->Owner());
        }
        auto& random = Engine::Random::Shared();
        if (places.empty()) return Frames(framesAfter);
        Touch(*places[static_cast<size_t>(random.Range(0, static_cast<int>(places.size())))], 1, framesAfter);
    }
    // Twice, as quickly as fingers are.
    static void PressTwice(const std::string& button) {
        const Engine::Node* found = nullptr;
        const auto isThere = [&] {
            for (const auto* each : Engine::Scene::FindAll<Engine::Button>()) {
                if (each->Owner().Name() == button && each->IsInteractable()) found = &each->Owner();
            }
            return found != nullptr;
        };
        ASSERT_TRUE(WaitFor(isThere)) << button;
        Touch(*found, 1, 1);
        Touch(*found, 1, 1);
    }
    static bool WinLevel() {
        const auto win = [] {
            for (auto* hideout : Engine::Scene::FindAll<Kit::Hideout>()) {
                if (!hideout->IsFree()) Touch(hideout->Owner(), 1, 1);
            }
            return State() != "gameplay";
        };
        return WaitFor(win, 60);
    }
};
