#pragma once

#include <memory>

#include "engine/base/Event.h"

namespace Trazzle {

// Runs what comes between a loaded level and its play.
class ILevelLoader : public Engine::Tracked {
public:
    // Calls back once, as soon as the player may play.
    virtual void LoadLevel(Engine::Action<> onLoaded) = 0;
};

struct LevelLoaderExtension {
    // For the level that is loaded. A tutorial for its mode begins at once.
    static std::unique_ptr<ILevelLoader> DefineLoader(const Engine::Action<>& onTutorialStart);
};

}  // namespace Trazzle
