#pragma once

#include "levels/flow/LevelScreens.h"

namespace Trazzle {

// On to what the player has reached in the mode, without showing anything.
class SkipLevelFinisher final : public ILevelFinisher {
public:
    void FinishLevel(Engine::Action<> onFinished) override;
};

struct LevelFinisherExtension {
    // For the level that has ended so.
    static std::unique_ptr<ILevelFinisher> DefineFinisher(LevelResult result);
};

}  // namespace Trazzle
