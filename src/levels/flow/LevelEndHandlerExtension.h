#pragma once

#include <memory>

#include "engine/base/Listening.h"
#include "game/types/LevelState.h"
#include "game/types/LevelTargetType.h"

namespace Trazzle {

class Level;
class LevelContext;
class LevelTargetController;

// Decides when the running level is won or lost.
class ILevelEndHandler : public Engine::Listener {
public:
    Engine::Event<LevelResult> OnEnded;

    virtual void Initialize() = 0;
    // Nothing is reported afterwards.
    void Deinitialize();
};

// Won with the last enemy, lost with the first friend.
class CommonLevelEndHandler : public ILevelEndHandler {
public:
    CommonLevelEndHandler(Level& level, Engine::Action<LevelState> onStateChange);

    void Initialize() override;

protected:
    // Further hits do not count.
    virtual bool IsDecided(LevelState state) const;
    virtual void Lose();
    virtual void Win();
    // A new decision takes back what was to be reported.
    virtual void CancelReport();
    void Schedule(float delay, LevelResult result);

    Level& level;
    Engine::Action<LevelState> changeState;  // to what is seen before the end
    LevelTargetController& targetController;

private:
    void HandleTargetHitted(LevelTargetType type);
};

struct LevelEndHandlerExtension {
    // For the level that is loaded.
    static std::unique_ptr<ILevelEndHandler> DefineEnder(Level& level, Engine::Action<LevelState> onStateChange);
};

}  // namespace Trazzle
