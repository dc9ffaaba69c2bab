#pragma once

#include <string>

namespace Engine {

// Who uses the folder with what is saved: one running game at a time. A game that dies lets go of it by that.
class FolderClaim {
public:
    enum class Answer {
        Ours,
        Playing,  // another game has it, and a window
        Ending    // another one has closed its window and still writes
    };

    // A folder that cannot be claimed, such as one without rights, is ours as far as anybody can tell.
    static Answer Ask(const std::string& folder);
    // Asks the game that has it to bring its window to the front.
    static void CallPlayer();
    // True once after each such call to this game.
    static bool WasCalled();

    // From here on only what is left is written.
    static void BeginEnd();
    static void Release();
};

}  // namespace Engine
