#pragma once

#include "engine/base/Event.h"
#include "engine/base/Math.h"
#include "game/ManagerInterfaces.h"

namespace Trazzle {

class LevelStageController;

// The finger of one shooter. A drawing counts once it has left the rectangle around the shooter, and its path begins on
// the border there. Places are in pixels of the screen.
class ShooterInput final : public Engine::Tracked, public IInitializable, public IDeinitializable {
public:
    // Of any shooter: a drawing has ended without success.
    static inline Engine::Event<> OnDrawingCanceled;

    Engine::Event<> OnResetDraw;
    Engine::Event<Engine::Vector2> OnStartDraw;
    Engine::Event<Engine::Vector2, bool> OnDraw;  // whether it has left the rectangle
    Engine::Event<bool, Engine::Vector2> OnDrawFinish;

    explicit ShooterInput(Engine::Vector3 shooterPosition);

    // From the start of a drawing, and after its success until the next one.
    bool IsDrawActive() const { return isDrawActive; }
    // Of the last finished one.
    bool WasTrajectoryLeftRect() const { return wasTrajectoryLeftRect; }

    void Initialize() override;
    void Deinitialize() override;
    void InvokeOnStartDraw(Engine::Vector2 position);
    void InvokeOnDraw(Engine::Vector2 position);
    void InvokeOnFinishDraw(bool success, Engine::Vector2 position);

private:
    void LevelStageController_OnStartChangeStage();

    Engine::Rect shooterLeftRect;  // in the world
    LevelStageController& stageController;
    bool isTrajectoryLeftRect = false;
    bool isDrawActive = false;
    bool wasTrajectoryLeftRect = false;
};

}  // namespace Trazzle
