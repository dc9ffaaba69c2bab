#pragma once

#include <string>
#include <string_view>

namespace Engine {

// Empty when it cannot be read.
std::string ReadWholeFile(const std::string& path);

// Writes a file whole or not at all, whatever happens meanwhile; nobody but the player can read it. False when it
// cannot be written: what was there before stays.
bool WriteWholeFile(const std::string& path, std::string_view bytes);

// After it, files that were renamed in the folder have their names for good.
void SyncFolderOf(const std::string& path);

}  // namespace Engine
