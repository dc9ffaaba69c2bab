#pragma once

#include "engine/scene/Node.h"

// One of content/objects, held where it is put.
Engine::Node& PlaceObject(Engine::Node& root, const std::string& name, Engine::Vector2 position);
