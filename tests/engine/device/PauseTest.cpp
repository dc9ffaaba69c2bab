/*
 * Runs the real main loop and checks what it does while minimized and after a slow frame. Handlers
 * take notes from inside the loop and call Quit to end it, as Run does not return before that.
 */
#include <SDL.h>

#include <thread>

#include "EngineTest.h"
#include "engine/audio/Audio.h"
#include "engine/render/Graphics.h"
#include "engine/scene/FrameLoop.h"

using namespace Engine;

namespace {

// Puts the event in SDL's queue, which copies it, so the local variable may go. SDL allows this
// from other threads too.
void SendWindowEvent(SDL_WindowEventID what) {
    SDL_Event event{};
    event.type = SDL_WINDOWEVENT;
    event.window.event = static_cast<uint8_t>(what);
    SDL_PushEvent(&event);
}

}  // namespace

TEST_F(EngineTest, AMinimizedGameStandsStillInSilence) {
    std::string heard;
    int64_t framesBefore = 0;
    Application::OnPause.Add([&](bool isPaused) {
        heard += isPaused ? "paused " : "resumed ";
        if (isPaused) {
            framesBefore = Clock::FrameCount();
            return;
        }
        EXPECT_EQ(Clock::FrameCount(), framesBefore);
        EXPECT_TRUE(Audio::IsPaused()) << "until everybody has heard of the return";
        Application::Quit();
    });
    SendWindowEvent(SDL_WINDOWEVENT_MINIMIZED);
    // Run keeps this thread busy, so the window is restored from another one, after the pause has
    // lasted a while.
    std::thread player([] {
        std::this_thread::sleep_for(std::chrono::milliseconds(100));
        SendWindowEvent(SDL_WINDOWEVENT_RESTORED);
    });
    Application::Run();
    player.join();
    EXPECT_EQ(heard, "paused resumed ");
    EXPECT_FALSE(Audio::IsPaused());
}

TEST_F(EngineTest, LateFramesArePlayedAndOnlyTheLastIsDrawn) {
    int played = 0, drawn = 0, drawnWithTheSlow = 0;
    Graphics::OnDrawOverlay.Add([&](DrawList&) { ++drawn; });
    FrameLoop::At(Phase::Scheduler).Add([&](float) {
        if (++played == 1) std::this_thread::sleep_for(std::chrono::milliseconds(90));  // the next four are late
        if (played == 2) drawnWithTheSlow = drawn;
        if (played == 6) {
            // One drawing at frame 2 and still one at frame 6 means that frames 2 to 5 were played
            // without being drawn.
            EXPECT_EQ(drawn, drawnWithTheSlow);
            Application::Quit();
        }
    });
    Application::Run();
    EXPECT_EQ(played, 6);
    EXPECT_EQ(drawnWithTheSlow, 1);
}
