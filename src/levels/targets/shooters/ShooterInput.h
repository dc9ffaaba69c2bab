#pragma once

#include "engine/base/Listening.h"
#include "engine/base/Math.h"
#include "game/ManagerInterfaces.h"

namespace Trazzle {

// The finger of one shooter. A drawing counts once it has left the rectangle around the shooter, and its path begins on
// the border there. It is told pixels of the screen, and tells places in the world.
class ShooterInput final : public Engine::Listener, public IInitializable, public IDeinitializable {
public:
    // Of any shooter: a drawing has ended without success.
    static inline Engine::Event<> OnDrawingCanceled;

    Engine::Event<> OnResetDraw;
    Engine::Event<Engine::Vector2> OnStartDraw;
    Engine::Event<Engine::Vector2, bool> OnDraw;        // whether it has left the rectangle
    Engine::Event<bool, Engine::Vector2> OnDrawFinish;  // with a place only after a success

    explicit ShooterInput(Engine::Vector3 shooterPosition);

    // From the start of a drawing, and after its success until the next one.
    bool IsDrawActive() const { return isDrawActive; }
    // From the start of a drawing to its end.
    bool IsFingerDown() const { return isFingerDown; }
    // Of the last finished one.
    bool WasTrajectoryLeftRect() const { return wasTrajectoryLeftRect; }
    // There is one to shoot along.
    bool IsLineDrawn() const { return isDrawActive && wasTrajectoryLeftRect; }

    void Initialize() override;
    void Deinitialize() override { StopListening(); }
    void InvokeOnStartDraw(Engine::Vector2 screenPosition);
    void InvokeOnDraw(Engine::Vector2 screenPosition);
    void InvokeOnFinishDraw(bool success, Engine::Vector2 screenPosition);

private:
    void Leave(Engine::Vector2 position);
    void LevelStageController_OnStartChangeStage();

    Engine::Rect shooterLeftRect;
    Engine::Vector2 previous;
    bool isTrajectoryLeftRect = false;
    bool isDrawActive = false;
    bool isFingerDown = false;
    bool wasTrajectoryLeftRect = false;
};

}  // namespace Trazzle
