#pragma once

#include <memory>

#include "engine/base/Action.h"

namespace Trazzle {

// Shows the player what follows a level, and finishes the level when it is out of sight.
class ILevelFinisher : public Engine::Tracked {
public:
    // Calls back once, just before anything else is loaded.
    virtual void FinishLevel(Engine::Action<> onFinished) = 0;
};

// On to what the player has reached in the mode, without showing anything.
class SkipLevelFinisher final : public ILevelFinisher {
public:
    void FinishLevel(Engine::Action<> onFinished) override;
};

struct LevelFinisherExtension {
    // By the result that the progress of the level remembers.
    static std::unique_ptr<ILevelFinisher> DefineFinisher();
};

}  // namespace Trazzle
