#pragma once

#include "engine/render/Sprite.h"

// A panel in the game's style, to be stretched by its edges: dark outline, flat face, a darker lip at the bottom and a
// light strip at the top. The same path gives the same sprite.
Engine::Sprite& PanelSprite(const std::string& path, Engine::Color face, Engine::Color lip, Engine::Color light);
