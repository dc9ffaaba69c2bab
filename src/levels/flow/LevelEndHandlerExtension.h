#pragma once

#include <memory>

#include "engine/base/Listening.h"
#include "engine/base/Math.h"
#include "game/types/LevelState.h"
#include "game/types/LevelTargetType.h"

namespace Trazzle {

class Level;
class LevelContext;
class LevelTarget;
class LevelTargetController;
enum class PerfectType;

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
    // The last enemy is hit while a friend burns: that one is lost.
    virtual bool IsAboutToLose() const;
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
    // Whoever begins to burn, to fall or to dissolve is worth a look: the result waits for it.
    void PerfectsManager_OnPerfectReceived(PerfectType type, Engine::Vector3, LevelTarget*);
    void ScheduleWin();
    void ReportWin();

    // Of the game's clock.
    double resultTime = 0;  // 0 before the win
    double showEnd = 0;
};

struct LevelEndHandlerExtension {
    // For the level that is loaded.
    static std::unique_ptr<ILevelEndHandler> DefineEnder(Level& level, Engine::Action<LevelState> onStateChange);
};

}  // namespace Trazzle
