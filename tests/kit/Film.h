#pragma once

#include <cstdlib>
#include <fstream>
#include <string>

#include "engine/base/Format.h"
#include "engine/render/Graphics.h"

// Saves a picture of the present moment into the folder that TRAZZLE_PICTURES names.
inline void Film(const std::string& name) {
    if (const char* folder = std::getenv("TRAZZLE_PICTURES"))
        std::ofstream(Engine::Format("{0}/{1}.png", folder, name)) << Engine::Graphics::Picture().ToPng();
}
