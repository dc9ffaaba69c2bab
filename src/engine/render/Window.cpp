#include "engine/render/Window.h"

#include <SDL.h>

#include <functional>
#include <tuple>

#include "engine/base/Log.h"
#include "engine/render/Image.h"

namespace Engine {

namespace {

struct State {
    SDL_Window* window = nullptr;
    SDL_GLContext card = nullptr;
    std::function<void()> openCard;  // when it has not been needed yet
    bool isSeen = false;
    bool isMinimized = false;
};
State state;

// To the display, and only once: it takes a good part of the start.
void Connect() {
    if (!SDL_WasInit(SDL_INIT_VIDEO)) SDL_InitSubSystem(SDL_INIT_VIDEO);
}

bool Make(const std::string& title, int width, int height) {
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    // As the pictures are that others are painted into: software makes its programs anew for each kind of target.
    SDL_GL_SetAttribute(SDL_GL_ALPHA_SIZE, 8);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 0);
    state.window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                                    SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE);
    if (!state.window) return false;
    state.card = SDL_GL_CreateContext(state.window);
    // The frame loop keeps the pace by itself, the same on every display.
    if (state.card) SDL_GL_SetSwapInterval(0);
    return state.card != nullptr;
}

void Unmake() {
    if (state.card) SDL_GL_DeleteContext(std::exchange(state.card, nullptr));
    if (state.window) SDL_DestroyWindow(std::exchange(state.window, nullptr));
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void OpenCard(const std::string& title, int width, int height) {
    if (Make(title, width, height)) return;
    const std::string problem = SDL_GetError();
    // Some displays, such as those of another computer, offer only the other road to it.
    Unmake();
    SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0 || !Make(title, width, height))
        Log::Warning("There is nothing to draw with: " + problem + "; " + SDL_GetError());
}

// Upright, with room for a title bar: a laptop's screen may be lower than the usual size.
std::pair<int, int> OwnSize(bool isUnseen) {
    constexpr int width = 540, height = 960;
    SDL_Rect screen;
    if (isUnseen || SDL_GetDisplayUsableBounds(0, &screen) != 0) return {width, height};
    const int fitting = std::min(height, screen.h * 9 / 10);
    return {width * fitting / height, fitting};
}

void TellMinimized(bool value) {
    if (std::exchange(state.isMinimized, value) != value) Window::OnMinimized.Raise(value);
}

void Tell(const SDL_WindowEvent& event) {
    switch (event.event) {
        case SDL_WINDOWEVENT_SIZE_CHANGED:
            Window::OnResized.Raise(event.data1, event.data2);
            break;
        case SDL_WINDOWEVENT_EXPOSED:
            Window::OnExposed.Raise();
            break;
        case SDL_WINDOWEVENT_HIDDEN:
        case SDL_WINDOWEVENT_MINIMIZED:
            TellMinimized(true);
            break;
        case SDL_WINDOWEVENT_SHOWN:
        case SDL_WINDOWEVENT_RESTORED:
            TellMinimized(false);
            break;
        case SDL_WINDOWEVENT_FOCUS_GAINED:
            Window::OnFocus.Raise(true);
            break;
        case SDL_WINDOWEVENT_FOCUS_LOST:
            Window::OnFocus.Raise(false);
            break;
        default:
            break;
    }
}

}  // namespace

std::pair<int, int> Window::Open(const std::string& title, int width, int height, bool isUnseen) {
    if (isUnseen) SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");  // a press that brings the window to the front counts
    Connect();
    if (width <= 0 || height <= 0) std::tie(width, height) = OwnSize(isUnseen);
    state.openCard = [=] { OpenCard(title, width, height); };
    state.isSeen = !isUnseen && HasCard();
    return {width, height};
}

void Window::Close() {
    Unmake();
    state = {};
}

bool Window::IsSeen() { return state.isSeen; }
bool Window::IsMinimized() { return state.isMinimized; }
void Window::BringToFront() {
    if (!state.isSeen) return;
    if (state.isMinimized) SDL_RestoreWindow(state.window);
    SDL_RaiseWindow(state.window);
}
bool Window::HasCard() {
    if (const auto open = std::exchange(state.openCard, nullptr)) open();
    return state.card != nullptr;
}

bool Window::HasDisplay() {
    Connect();
    const char* driver = SDL_GetCurrentVideoDriver();
    const char* named = SDL_GetHint(SDL_HINT_VIDEODRIVER);
    return driver && ((named && *named) || driver != std::string_view("offscreen"));
}

void Window::Resize(int width, int height) {
    if (state.isSeen) {
        SDL_SetWindowSize(state.window, width, height);
    } else {
        OnResized.Raise(width, height);
    }
}

void Window::SetIcon(const Image& image) {
    if (!state.window || image.IsEmpty()) return;
    auto* pixels = const_cast<uint8_t*>(image.pixels.data());  // it is only copied
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(pixels, image.width, image.height, 32, image.width * 4,
                                                              SDL_PIXELFORMAT_RGBA32);
    SDL_SetWindowIcon(state.window, surface);
    SDL_FreeSurface(surface);
}

float Window::DotsPerInch() {
    float dots = 0;
    const bool isKnown =
        state.isSeen && SDL_GetDisplayDPI(SDL_GetWindowDisplayIndex(state.window), &dots, nullptr, nullptr) == 0;
    return isKnown && dots > 0 ? dots : 160;
}

void Window::Update() {
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        Guarded("OnEvent", [&] { OnEvent.Raise(event); });
        if (event.type == SDL_QUIT) Guarded("OnClosed", [] { OnClosed.Raise(); });
        if (event.type == SDL_WINDOWEVENT) Guarded("window event", [&] { Tell(event.window); });
    }
}

void Window::Wait() {
    constexpr int longest = 500;  // milliseconds; signals are looked at in between
    SDL_WaitEventTimeout(nullptr, longest);
}

void Window::Present() { SDL_GL_SwapWindow(state.window); }

}  // namespace Engine
