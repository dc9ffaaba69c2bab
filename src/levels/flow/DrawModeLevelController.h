#pragma once

#include "engine/base/Math.h"
#include "levels/targets/shooters/ShootersInputLevelController.h"

namespace Trazzle {

class ILevelEnvironment;
class Level;
class LevelContext;
class Shooter;

// Every new drawing is a new attempt: the level goes back to where it began, each kind of level in its own way. Done
// drawing, the shooter may fire.
class DrawModeLevelController : public SwitchableLevelController, public ILevelStateChangeReporter {
public:
    explicit DrawModeLevelController(ILevelEnvironment& levelEnvironment) : levelEnvironment(levelEnvironment) {}

    // For who wants the running level as it is when a drawing begins.
    static inline Engine::Event<> OnShouldBeginAnew;

protected:
    // Only in levels that are drawn in.
    bool IsControllerEnabled() const override;
    virtual bool IsFor(const LevelContext& context) const = 0;
    void CustomInitialize() override;

    // Whoever began to draw, and where, makes no difference.
    virtual void ShootersInputLevelController_OnStartDraw(Shooter* shooter, Engine::Vector2 position) = 0;
    void InvokeLevelStateChangedEvent(LevelState state) { OnLevelStateChanged.Raise(state); }
    Trazzle::Level& Level();
    // Those that can do so by themselves.
    void ReturnObjects();

private:
    void HandleDrawFinish(Shooter*, bool success, Engine::Vector2);

    ILevelEnvironment& levelEnvironment;
    Engine::Ref<Trazzle::Level> level;
};

class DrawModeUsualLevelController final : public DrawModeLevelController {
public:
    using DrawModeLevelController::DrawModeLevelController;

protected:
    bool IsFor(const LevelContext& context) const override;
    void ShootersInputLevelController_OnStartDraw(Shooter* shooter, Engine::Vector2 position) override;

private:
    // Those that cannot return are made anew.
    std::vector<Engine::Ref<LevelObject>> RecreateObjects();
};

// The stage controller brings the running stage back.
class DrawModeBossLevelController final : public DrawModeLevelController {
public:
    using DrawModeLevelController::DrawModeLevelController;

protected:
    bool IsFor(const LevelContext& context) const override;
    void ShootersInputLevelController_OnStartDraw(Shooter* shooter, Engine::Vector2 position) override;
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
