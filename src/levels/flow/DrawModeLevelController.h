#pragma once

#include "engine/base/Math.h"
#include "levels/progress/DrawingEvents.h"
#include "levels/targets/shooters/ShootersInputLevelController.h"

namespace Trazzle {

class ILevelEnvironment;
class Level;
class LevelContext;
class Shooter;

// Every new drawing is a new attempt, and begins as the first one did. Done drawing, the shooter may fire.
class DrawModeLevelController : public SwitchableLevelController,
                                public ILevelStateChangeReporter,
                                public DrawingEvents {
public:
    explicit DrawModeLevelController(ILevelEnvironment& levelEnvironment) : levelEnvironment(levelEnvironment) {}

    // For who wants the running level as it is when a drawing begins.
    static inline Engine::Event<> OnShouldBeginAnew;

protected:
    // Only in levels that are drawn in.
    bool IsControllerEnabled() const override;
    virtual bool IsFor(const LevelContext& context) const = 0;
    void CustomInitialize() override;

    virtual void ShootersInputLevelController_OnStartDraw(Shooter* shooter, Engine::Vector2 position);
    void InvokeLevelStateChangedEvent(LevelState state) { OnLevelStateChanged.Raise(state); }

private:
    Trazzle::Level& Level();
    void HandleDrawFinish(Shooter*, bool success, Engine::Vector2);

    ILevelEnvironment& levelEnvironment;
    Engine::Ref<Trazzle::Level> level;
};

class DrawModeUsualLevelController final : public DrawModeLevelController {
public:
    using DrawModeLevelController::DrawModeLevelController;

protected:
    bool IsFor(const LevelContext& context) const override;
};

// The stage controller puts everything where the running stage has it.
class DrawModeBossLevelController final : public DrawModeLevelController {
public:
    using DrawModeLevelController::DrawModeLevelController;

protected:
    bool IsFor(const LevelContext& context) const override;
};

// What has flown by does not come back.
class DrawModeBonusLevelController final : public DrawModeLevelController {
public:
    using DrawModeLevelController::DrawModeLevelController;

protected:
    bool IsFor(const LevelContext& context) const override;
    void ShootersInputLevelController_OnStartDraw(Shooter* shooter, Engine::Vector2 position) override;
};

}  // namespace Trazzle
