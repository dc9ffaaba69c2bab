#include <SDL.h>

#include "EngineTest.h"
#include "engine/render/Graphics.h"
#include "engine/render/Window.h"

using namespace Engine;

namespace {

class WindowTest : public EngineTest {
protected:
    static void Tell(SDL_WindowEventID what) {
        SDL_Event event{};
        event.type = SDL_WINDOWEVENT;
        event.window.event = static_cast<uint8_t>(what);
        SDL_PushEvent(&event);
    }
};

TEST_F(WindowTest, TheApplicationHearsOfPauseFocusAndTheEnd) {
    std::string heard;
    Application::OnPause.Add([&](bool isPaused) { heard += isPaused ? "pause " : "resume "; });
    Application::OnFocus.Add([&](bool hasFocus) { heard += hasFocus ? "focus " : "blur "; });
    for (const auto what : {SDL_WINDOWEVENT_FOCUS_LOST, SDL_WINDOWEVENT_MINIMIZED, SDL_WINDOWEVENT_RESTORED,
                            SDL_WINDOWEVENT_RESTORED, SDL_WINDOWEVENT_FOCUS_GAINED}) {
        Tell(what);
    }
    EXPECT_EQ(heard, "");
    Frames(1);
    EXPECT_EQ(heard, "blur pause resume focus ");

    EXPECT_FALSE(Application::IsQuitting());
    SDL_Event end{};
    end.type = SDL_QUIT;
    SDL_PushEvent(&end);
    Frames(1);
    EXPECT_TRUE(Application::IsQuitting());
}

TEST_F(WindowTest, CamerasFollowTheShapeOfTheWindow) {
    Camera& camera = Node::Create().Add<Camera>();
    camera.SetSize(10);
    EXPECT_FLOAT_EQ(camera.View().width, 20 * 540 / 960.0f);
    Window::Resize(960, 480);
    Frames(1);
    EXPECT_FLOAT_EQ(camera.View().width, 40);
    EXPECT_EQ(Graphics::Picture().width, 960);
    EXPECT_EQ(Graphics::Picture().height, 480);
}

}  // namespace
