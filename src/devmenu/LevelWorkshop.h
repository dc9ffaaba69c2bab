#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "engine/base/Tracked.h"

namespace Trazzle {

// For authors: "trazzle --level draw_018" opens a level, and F5 shows the running one as it is after an edit of the
// content. A level's own file is read anew; anything else starts the program again with the same level.
class LevelWorkshop final : public Engine::Tracked {
public:
    // The command builds the content.
    LevelWorkshop(int count, char** arguments, std::string buildCommand);

    // When the application has started, before the first scene opens.
    void Start();
    // When it has stopped. Gives the status of the program, unless it runs again.
    int End();

private:
    using Files = std::vector<std::string>;

    void Begin();
    void Open(const std::string& title, const Files& edited);
    void Reload();
    Files FindChanged() const;

    char** arguments;
    std::string buildCommand;
    std::string level;  // to open at the start; empty: what the game opens by itself
    std::filesystem::file_time_type readAt;
    int status = 0;
    bool shouldRunAgain = false;
};

}  // namespace Trazzle
