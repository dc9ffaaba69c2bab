#pragma once

#include <gtest/gtest.h>

#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <string>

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
    }
    static bool Start(const std::string& dataFolder) {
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
};
