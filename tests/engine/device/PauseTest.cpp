#include <SDL.h>

#include <thread>

#include "EngineTest.h"
#include "engine/audio/Audio.h"

using namespace Engine;

namespace {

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
    std::thread player([] {
        std::this_thread::sleep_for(std::chrono::milliseconds(100));
        SendWindowEvent(SDL_WINDOWEVENT_RESTORED);
    });
    Application::Run();
    player.join();
    EXPECT_EQ(heard, "paused resumed ");
    EXPECT_FALSE(Audio::IsPaused());
}
