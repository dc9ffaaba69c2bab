#pragma once

#include <sys/wait.h>
#include <unistd.h>

#include <fstream>
#include <functional>
#include <optional>

#include "EngineTest.h"
#include "core/ioc/Services.h"
#include "core/store/CustomPlayerPrefs.h"
#include "engine/audio/Audio.h"
#include "engine/render/Graphics.h"
#include "game/ApplicationManager.h"
#include "game/GameManager.h"
#include "game/content/AbTestData.h"
#include "game/content/CommonMechanicAvailability.h"
#include "services/abtest/AbTestService.h"

// The real program, unseen and unheard, from its first scene on. Its services live as long as the process, so each of
// these tests needs one of its own: ctest gives it, and a --gtest_filter names a single one.
class PlayTest : public EngineTest {
public:
    // Changes, before the game reads them, the values that come from outside.
    static inline void (*setValues)(Trazzle::AbTestData&) = nullptr;
    // Changes, before the game reads it, the order of the levels.
    static inline void (*setOrder)() = nullptr;

protected:
    explicit PlayTest(Preparation prepare = nullptr) : EngineTest(Unheard(prepare)) {
        if (isLaunched) {
            std::fputs("A second test of the game in one process: run them by ctest, or one by --gtest_filter\n", stderr);
            std::_Exit(1);
        }
        OpenGame();
    }

    // False when it has not come true after so many seconds.
    template <class Condition>
    static bool WaitFor(Condition condition, double seconds = 3) {
        for (int frame = 0; frame < seconds * 60 && !condition(); ++frame) Frames(1);
        return condition();
    }
    // Plays on, with a picture at each step for whoever names a folder for them.
    static void Film(const std::string& name, int pictures, double seconds) {
        const char* folder = std::getenv("TRAZZLE_PICTURES");
        for (int i = 0; i < pictures; ++i, Play(seconds)) {
            if (folder)
                std::ofstream(Engine::Format("{0}/{1}_{2}.png", folder, name, i))
                    << Engine::Graphics::Picture().ToPng();
        }
    }
    static bool WaitForLaunch() {
        return WaitFor([] { return isLaunched; });
    }

    // Plays with the places as they are noted, and moved a little in eight directions; each player begins alike.
    template <class F>
    static void ForEachMove(F hasWon) {
        for (int way = -1; way < 8; ++way) {
            const Engine::Vector2 moved =
                way < 0 ? Engine::Vector2() : Engine::Rotated({1.5f, 0}, 45.0f * static_cast<float>(way));
            const pid_t player = fork();
            if (player == 0) _exit(hasWon(moved) ? 0 : 1);
            int result = 1;
            waitpid(player, &result, 0);
            EXPECT_EQ(result, 0) << "moved by " << moved.x << " " << moved.y;
        }
    }

    // The menu leads a player to one thing at a time. An event can stay, by the name of its controller.
    static void SwitchEventsOff(std::string_view but = {}) {
        const auto off = [but](std::string_view name, const std::string& key) {
            if (name != but) Trazzle::CommonMechanicAvailability(key).ChangeMechanicAvailability(false);
        };
        for (const char* name : {"SeasonEventProposeController", "LeagueProposeController", "MonopolyProposeController",
                                 "BoltwingProposeController"})
            off(name, std::string("ua_ab_test_mechanic_") + name);
        off("MansionProposeController", "dev_mansion_enabled");
    }

    // The game in a process of its own, which ends after the given play.
    static pid_t Begin(const std::string& folder, const std::function<void()>& play,
                       std::optional<Engine::DateTime> now = {}) {
        const int failuresBefore = Failures();
        const pid_t run = fork();
        if (run != 0) return run;
        Engine::Audio::SetHeard(false);
        if (!Start(folder)) _exit(2);
        if (now) Engine::Clock::SetUtcNow(*now);
        OpenGame();
        if (!WaitForLaunch()) _exit(1);
        play();
        Engine::Application::Stop();
        _exit(Failures() > failuresBefore);
    }
    // For a game that has been played before: the first run.
    template <void (*play)()>
    static void FirstRun(const std::string& folder) {
        const pid_t run = Begin(folder, play);
        int result = 0;
        waitpid(run, &result, 0);
        EXPECT_EQ(result, 0) << "the first run has failed";
    }

private:
    // In this test so far.
    static int Failures() {
        const testing::TestResult& result = *testing::UnitTest::GetInstance()->current_test_info()->result();
        int count = 0;
        for (int i = 0; i < result.total_part_count(); ++i) count += result.GetTestPartResult(i).failed();
        return count;
    }
    static Preparation Unheard(Preparation prepare) {
        Engine::Audio::SetHeard(std::getenv("TRAZZLE_LISTEN") != nullptr);
        return prepare;
    }
    static void OpenGame() {
        Trazzle::GameManager::OnGameLaunched.Add([] { isLaunched = true; });
        Trazzle::ApplicationManager::OpenFirstScene();
        if (setOrder) setOrder();
        if (!setValues) return;
        for (const auto& record :
             Modules::General::Services::GetService<AbTest::IAbTestServiceSettings>()->GetTestsData()) {
            if (auto* values = dynamic_cast<Trazzle::AbTestData*>(record.get())) setValues(*values);
        }
    }
    static inline bool isLaunched = false;
};
