#pragma once

#include <string>
#include <string_view>

namespace Engine {

// Texts that give access to something, such as tokens. They lie encrypted in the data folder; the key is a file that
// only the player's account can read, outside of that folder.
class ProtectedStore {
public:
    // Empty when there is none, or it was changed, or it belongs to another key.
    static std::string GetString(std::string_view name);
    // An empty text is removed. False, and a line in the log, when it cannot be written.
    static bool SetString(std::string_view name, std::string_view text);
};

}  // namespace Engine
