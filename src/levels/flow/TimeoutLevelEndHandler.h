#pragma once

#include "levels/flow/LevelEndHandlerExtension.h"

namespace Trazzle {

class ILevelTimer;

// Won when the time is over.
class TimeoutLevelEndHandler final : public ILevelEndHandler {
public:
    TimeoutLevelEndHandler(ILevelTimer& levelTimer, Engine::Action<LevelState> onStateChange,
                           LevelResult result = LevelResult::Complete)
        : levelTimer(levelTimer), changeState(std::move(onStateChange)), result(result) {}

    void Initialize() override;

private:
    void LevelTimer_OnTimeLeft();

    ILevelTimer& levelTimer;
    Engine::Action<LevelState> changeState;
    LevelResult result;
};

}  // namespace Trazzle
