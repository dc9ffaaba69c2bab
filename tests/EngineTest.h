#pragma once

#include <gtest/gtest.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <set>
#include <string>
#include <utility>
#include <vector>

#include "engine/Application.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/scene/FrameLoop.h"

// The real engine without a window: a fresh data folder, a fixed seed, and time that moves a frame at a time.
class EngineTest : public testing::Test {
protected:
    // May leave something in the data folder, as an earlier run would.
    using Preparation = void (*)(const std::string& folder);

    explicit EngineTest(Preparation prepare = nullptr) {
        char pattern[] = "/tmp/trazzle-test-XXXXXX";
        folder = mkdtemp(pattern);
        if (prepare) prepare(folder);
        Start(folder);
    }
    ~EngineTest() override {
        Engine::Application::Stop();
        std::filesystem::remove_all(folder);
        for (const std::string& text : std::exchange(expectedErrors, {}))
            ADD_FAILURE() << "no callback has failed with: " << text;
    }
    // The engine catches what escapes from a callback, logs it, and goes on. That fails the test in which it happens,
    // unless the test has said, by a piece of the text, that it will cause this error. Each is announced by itself.
    static void ExpectError(std::string text) { expectedErrors.push_back(std::move(text)); }

    static bool Start(const std::string& dataFolder) {
        Engine::Log::OnMessage.Remove(&HearMessage);
        Engine::Log::OnMessage.Add(&HearMessage);
        Engine::Random::Shared().Seed(1);
        Engine::Application::Options options;
        options.isUnseen = true;
        options.dataFolder = dataFolder;
        // "410x960", for pictures in another window.
        if (const char* size = std::getenv("TRAZZLE_WINDOW"))
            std::sscanf(size, "%dx%d", &options.width, &options.height);
        if (const char* content = std::getenv("TRAZZLE_CONTENT"); content && std::filesystem::exists(content))
            options.contentFolder = content;
        return Engine::Application::Start(options);
    }

    static void Frames(int count, double seconds = 1.0 / 60) {
        for (int i = 0; i < count; ++i) {
            Engine::Clock::Advance(seconds);
            Engine::FrameLoop::RunFrame();
        }
    }
    static void Play(double seconds) { Frames(static_cast<int>(seconds * 60 + 0.5)); }

    std::string folder;

private:
    static void HearMessage(Engine::LogType type, const std::string& text) {
        if (type != Engine::LogType::Exception) return;
        const auto isMeant = [&text](const std::string& part) { return text.find(part) != std::string::npos; };
        const auto expected = std::ranges::find_if(expectedErrors, isMeant);
        if (expected != expectedErrors.end()) {
            expectedErrors.erase(expected);
        } else if (getpid() != testProcess) {
            _exit(70);  // whoever began this run waits for its result
        } else if (reportedErrors.insert(text).second) {
            ADD_FAILURE() << "an error has escaped from a callback: " << text;
        }
    }

    static inline const pid_t testProcess = getpid();
    static inline std::vector<std::string> expectedErrors;
    static inline std::set<std::string> reportedErrors;  // some come in every frame
};
