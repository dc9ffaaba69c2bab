#pragma once

#include "levels/flow/LevelScreens.h"

namespace Trazzle {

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
