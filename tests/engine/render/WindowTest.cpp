#include <SDL.h>
#include <fcntl.h>
#include <gtest/gtest.h>
#include <stdlib.h>
#include <sys/stat.h>
#include <unistd.h>

#include <filesystem>

#include "engine/Application.h"
#include "engine/render/Graphics.h"
#include "engine/render/Window.h"
#include "engine/scene/FrameLoop.h"

using namespace Engine;

namespace {

class WindowTest : public testing::Test {
protected:
    WindowTest() {
        setenv("SDL_VIDEODRIVER", "offscreen", 1);
        setenv("SDL_AUDIODRIVER", "dummy", 1);
        char pattern[] = "/tmp/trazzle-test-XXXXXX";
        folder = mkdtemp(pattern);
    }
    ~WindowTest() override { std::filesystem::remove_all(folder); }

    // Speakers are looked for beside the frames.
    template <class Condition>
    static bool IsSoon(Condition isSo) {
        for (int i = 0; i < 2000 && !isSo(); ++i) {
            SDL_Delay(2);
            FrameLoop::RunFrame();
        }
        return isSo();
    }

    std::string folder;
};

}  // namespace

// On a screen of 1024 x 768, which nobody sees.
TEST_F(WindowTest, IsNoTallerThanTheScreenUnlessSomebodyWantsItSo) {
    const struct {
        int askedWidth, askedHeight, width, height;
    } cases[] = {{0, 0, 388, 691}, {540, 960, 540, 960}};
    for (const auto& one : cases) {
        ASSERT_TRUE(Application::Start(
            {.name = "window", .width = one.askedWidth, .height = one.askedHeight, .dataFolder = folder}));
        EXPECT_TRUE(Window::IsSeen());
        EXPECT_EQ(Graphics::Width(), one.width);
        EXPECT_EQ(Graphics::Height(), one.height);
        for (const bool isMinimized : {true, false}) Window::OnMinimized.Raise(isMinimized);
        EXPECT_TRUE(IsSoon([] { return SDL_GetAudioDeviceStatus(2) == SDL_AUDIO_PLAYING; }))
            << "it has lost its voice, which is SDL's device 2";
        Application::Stop();
    }
}

// Written to a file, several voices can sound at once, as with a server. SDL's device 3 would be the second one.
TEST_F(WindowTest, WhatHasEndedWhileItWasMinimizedStartsAgainWithOneVoice) {
    setenv("SDL_AUDIODRIVER", "disk", 1);
    setenv("SDL_DISKAUDIOFILE", (folder + "/heard").c_str(), 1);
    for (const bool isMinimized : {true, false}) {
        ASSERT_TRUE(Application::Start({.name = "window", .dataFolder = folder}));
        Window::OnMinimized.Raise(isMinimized);
        for (int i = 0; i < 50; ++i) {
            SDL_Delay(2);
            FrameLoop::RunFrame();
        }
        EXPECT_EQ(SDL_GetAudioDeviceStatus(2), isMinimized ? SDL_AUDIO_STOPPED : SDL_AUDIO_PLAYING);
        EXPECT_EQ(SDL_GetAudioDeviceStatus(3), SDL_AUDIO_STOPPED);
        Application::Stop();
    }
}

TEST_F(WindowTest, WithoutADisplayNothingRunsUnseen) {
    if (std::filesystem::exists("/dev/dri")) GTEST_SKIP() << "the console itself may be a display";
    SDL_ResetHint(SDL_HINT_VIDEODRIVER);
    for (const char* name : {"SDL_VIDEODRIVER", "DISPLAY", "WAYLAND_DISPLAY"}) unsetenv(name);
    EXPECT_FALSE(Application::Start({.name = "window", .dataFolder = folder}));
    EXPECT_TRUE(std::filesystem::is_empty(folder)) << "the next start would find a game that runs";
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    ASSERT_TRUE(Application::Start({.name = "window", .dataFolder = folder}));
    Application::Stop();
}

// Written to a pipe, sound is lost as with a server when nobody reads it any longer.
TEST_F(WindowTest, IsHeardAgainWhenTheSoundServerIsBack) {
    const std::string pipe = folder + "/pipe";
    ASSERT_EQ(mkfifo(pipe.c_str(), 0600), 0);
    const int reader = open(pipe.c_str(), O_RDONLY | O_NONBLOCK);
    setenv("SDL_AUDIODRIVER", "disk", 1);
    setenv("SDL_DISKAUDIOFILE", pipe.c_str(), 1);
    ASSERT_TRUE(Application::Start({.name = "window", .dataFolder = folder}));
    EXPECT_EQ(SDL_GetAudioDeviceStatus(2), SDL_AUDIO_PLAYING);
    close(reader);
    const std::string heard = folder + "/heard";
    setenv("SDL_DISKAUDIOFILE", heard.c_str(), 1);
    EXPECT_TRUE(IsSoon([&heard] { return std::filesystem::exists(heard); }));
    Application::Stop();
}
