/*
 * Picks the folder for saved data and keeps it in one process-wide string; Path gives an empty
 * text until Choose has run.
 */
#include "engine/storage/DataFolder.h"

#include <cstdlib>
#include <filesystem>

#include "engine/base/Log.h"

namespace Engine {

namespace {

std::string chosen;

std::string UserDataFolder(const std::string& name) {
    if (const char* named = std::getenv("TRAZZLE_DATA"); named && *named) return named;
    // A relative XDG_DATA_HOME is passed over: with HOME=/home/u and the name Game the folder is
    // then /home/u/.local/share/Game.
    if (const char* xdg = std::getenv("XDG_DATA_HOME"); xdg && *xdg == '/') return std::string(xdg) + "/" + name;
    const char* home = std::getenv("HOME");
    return std::string(home ? home : ".") + "/.local/share/" + name;
}

}  // namespace

const std::string& DataFolder::Path() { return chosen; }

void DataFolder::Choose(const std::string& folder, const std::string& name) {
    chosen = folder.empty() ? UserDataFolder(name) : folder;
    std::error_code error;
    std::filesystem::create_directories(chosen, error);
    if (error) Log::Warning("The data folder cannot be made, nothing will be saved: " + chosen);
}

}  // namespace Engine
