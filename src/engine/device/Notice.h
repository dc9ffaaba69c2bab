#pragma once

#include <string>

struct SDL_Window;

namespace Engine {

// A plain window with one sentence in every language, for what a player must know when the game cannot be shown. It
// needs no content, no fonts and no graphics card: its pictures are part of the program; tools/art/notices.py draws
// them.
class Notice {
public:
    enum class Kind { AlreadyRunning, WaitingForSave, NoContent, NoPicture };

    Notice(Kind kind, const std::string& title);
    ~Notice();
    Notice(const Notice&) = delete;
    Notice& operator=(const Notice&) = delete;

    // Draws it, and hears of the player. False once it is closed; for a mere message a click or a key does that, too.
    bool Show();
    // The player does not want to go on.
    bool IsLeft() const { return isLeft; }

private:
    Kind kind;
    SDL_Window* window = nullptr;
    bool isOpen = true;
    bool isLeft = false;
};

}  // namespace Engine
