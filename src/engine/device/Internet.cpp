#include "engine/device/Internet.h"

#include <SDL.h>

#include "engine/base/Log.h"
#include "engine/render/Window.h"

namespace Engine {

namespace {

bool isReachable = true;

// "https:", "mailto:", "market:", but nothing that the system's opener takes for a file or an option.
bool IsOpenable(const std::string& address) {
    const size_t colon = address.find(':');
    const auto isLetter = [](char c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z'); };
    return colon != std::string::npos && colon > 1 && !address.starts_with("file:") &&
           std::all_of(address.begin(), address.begin() + static_cast<long>(colon), isLetter);
}

}  // namespace

bool Internet::IsReachable() { return isReachable; }
void Internet::SetReachable(bool value) { isReachable = value; }

bool Internet::OpenAddress(const std::string& address) {
    if (!IsOpenable(address)) {
        Log::Error("This is no address to open: " + address);
        return false;
    }
    OnOpenAddress.Raise(address);
    if (!Window::IsSeen()) return true;
    if (SDL_OpenURL(address.c_str()) == 0) return true;
    Log::Warning("Nothing opens " + address + ": " + SDL_GetError());
    return false;
}

}  // namespace Engine
