#pragma once

#include <string>
#include <utility>

#include "engine/base/Event.h"

union SDL_Event;

namespace Engine {

struct Image;

// The program's one window, and the source of everything that the system tells it.
class Window {
public:
    // Gives its size: the one that is asked for, or, for zero, as much of 540 x 960 as the screen has room for. Unseen,
    // nothing appears, and a card to draw with is opened when somebody asks for it.
    static std::pair<int, int> Open(const std::string& title, int width, int height, bool isUnseen);
    static void Close();
    // False also where there is nothing to draw with.
    static bool IsSeen();
    static bool IsMinimized();
    // Also when it is minimized.
    static void BringToFront();
    // Whether there is a graphics card, or software that stands for one.
    static bool HasCard();
    // Whether there is a display, or another way to draw that somebody has named by SDL_VIDEODRIVER.
    static bool HasDisplay();
    static void Resize(int width, int height);
    static void SetIcon(const Image& image);
    static float DotsPerInch();

    // Takes what has happened since the last call. Called by the frame loop.
    static void Update();
    // Until something happens, or a short while has passed.
    static void Wait();
    // Shows what was drawn.
    static void Present();

    // Everything as it comes, for the systems that read keys and fingers.
    static inline Event<const SDL_Event&> OnEvent;
    static inline Event<int, int> OnResized;
    static inline Event<> OnExposed;  // its content may be lost
    static inline Event<> OnClosed;
    // True when it is minimized, and false when it is back.
    static inline Event<bool> OnMinimized;
    static inline Event<bool> OnFocus;
};

}  // namespace Engine
