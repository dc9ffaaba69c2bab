#include <SDL.h>
#include <gtest/gtest.h>
#include <stdlib.h>

#include <filesystem>

#include "engine/Application.h"
#include "engine/render/Graphics.h"
#include "engine/render/Window.h"
#include "engine/scene/FrameLoop.h"

using namespace Engine;

// On a screen of 1024 x 768, which nobody sees.
TEST(WindowTest, IsNoTallerThanTheScreenUnlessSomebodyWantsItSo) {
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    char pattern[] = "/tmp/trazzle-test-XXXXXX";
    const std::string folder = mkdtemp(pattern);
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
        FrameLoop::RunFrame();
        EXPECT_EQ(SDL_GetAudioDeviceStatus(2), SDL_AUDIO_PLAYING) << "it has lost its voice, which is SDL's device 2";
        Application::Stop();
    }
    std::filesystem::remove_all(folder);
}
