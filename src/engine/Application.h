#pragma once

#include <string>

#include "engine/base/Event.h"

namespace Engine {

// The running program: starts the engine's systems, runs frames, and tells of pause and end.
class Application {
public:
    struct Options {
        // What its folder in the user's data is called. Programs that share one don't run side by side.
        std::string name = "trazzle";
        // Above the window. Empty: the name.
        std::string title;
        // Zero: 540 x 960, or less on a screen that has no room for that.
        int width = 0;
        int height = 0;
        // No window, no sound device; time moves by hand.
        bool isUnseen = false;
        // The built content. Empty: none.
        std::string contentFolder;
        // Where saved state goes. Empty: the user's own data folder, or what TRAZZLE_DATA names.
        std::string dataFolder;
        // Without it the store begins empty and reaches no disk, so that a tool can run beside a game.
        bool isSaved = true;
    };

    // Minimized or restored; focus lost or regained; about to end.
    static inline Event<bool> OnPause;
    static inline Event<bool> OnFocus;
    static inline Event<> OnQuit;

    // False, and nothing started, when the game cannot be played; then the player has been told why.
    static bool Start(Options options);
    // Runs frames, 60 in a second, until somebody quits. While the window is minimized the program stands still.
    static void Run();
    // Ends after the running frame.
    static void Quit();
    static bool IsQuitting();
    // Tells everybody of the end, and takes all systems down.
    static void Stop();

    static std::string Version();
    // True in builds that show what is only for developers.
    static bool IsDevelopmentBuild();
};

}  // namespace Engine
