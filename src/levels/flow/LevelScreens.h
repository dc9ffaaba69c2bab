#pragma once

#include <memory>

#include "engine/base/Event.h"

namespace Trazzle {

enum class LevelResult;

// Runs what comes between a loaded level and its play.
class ILevelLoader : public Engine::Tracked {
public:
    // Calls back once, as soon as the player may play.
    virtual void LoadLevel(Engine::Action<> onLoaded) = 0;
};

// Shows the player what follows a level, and finishes the level when it is out of sight.
class ILevelFinisher : public Engine::Tracked {
public:
    // Calls back once, just before anything else is loaded.
    virtual void FinishLevel(Engine::Action<> onFinished) = 0;
};

// Who shows what stands around the loaded level. Levels know no screens: the start of the game joins them here.
struct LevelScreens {
    // A tutorial for the level's mode begins at once.
    static inline std::unique_ptr<ILevelLoader> (*DefineLoader)(const Engine::Action<>& onTutorialStart) = nullptr;
    static inline std::unique_ptr<ILevelFinisher> (*DefineFinisher)(LevelResult result) = nullptr;
};

}  // namespace Trazzle
