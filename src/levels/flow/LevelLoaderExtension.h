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

// Play goes on at once.
class ReloadLoader final : public ILevelLoader {
public:
    void LoadLevel(Engine::Action<> onLoaded) override { onLoaded(); }
};

// The bird hunt has a screen of its own.
class BirdHuntLoader final : public ILevelLoader {
public:
    void LoadLevel(Engine::Action<> onLoaded) override;
};

struct LevelLoaderExtension {
    // For the level that is loaded. A tutorial for its mode begins at once.
    static std::unique_ptr<ILevelLoader> DefineLoader(const Engine::Action<>& onTutorialStart);
};

}  // namespace Trazzle
