#include "engine/device/SystemLanguages.h"

#include <SDL.h>

namespace Engine {

std::vector<std::string> SystemLanguages() {
    std::vector<std::string> codes;
    SDL_Locale* locales = SDL_GetPreferredLocales();
    for (const SDL_Locale* locale = locales; locale && locale->language; ++locale) codes.emplace_back(locale->language);
    SDL_free(locales);
    return codes;
}

}  // namespace Engine
