#pragma once

#include "levels/flow/LevelEndHandlerExtension.h"

namespace Trazzle {

class ILevelTimer;

// Won when the time is over.
class TimeoutLevelEndHandler final : public ILevelEndHandler {
public:
    TimeoutLevelEndHandler(ILevelTimer& levelTimer, Engine::Action<LevelState> onStateChange)
        : levelTimer(levelTimer), changeState(std::move(onStateChange)) {}

    void Initialize() override;

private:
    void LevelTimer_OnTimeLeft();

    ILevelTimer& levelTimer;
    Engine::Action<LevelState> changeState;
};

}  // namespace Trazzle
