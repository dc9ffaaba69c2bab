#include "levels/targets/shooters/ShootersBoltwingInputLevelController.h"

#include "game/Shortcuts.h"
#include "game/modes/GameModeExtension.h"
#include "levels/progress/LevelContext.h"
#include "levels/targets/shooters/Shooter.h"

namespace Trazzle {

bool ShootersBoltwingInputLevelController::IsControllerEnabled() const {
    const LevelContext* context = Context();
    return context && GameModeExtension::IsBoltwingLiveOps(context->Mode());
}

void ShootersBoltwingInputLevelController::AddShooter(Shooter& shooter) {
    if (shooterInput || !IsControllerEnabled()) return;
    shooterInput = std::make_shared<ShooterInput>(shooter.Owner().Position());
    shooterInput->Initialize();
    shooter.SetInputModule(shooterInput);
}

void ShootersBoltwingInputLevelController::CustomInitialize() {
    listening.To(TouchManager::OnBegan, this, &ShootersBoltwingInputLevelController::TouchManager_OnBegan);
    listening.To(TouchManager::OnMove, this, &ShootersBoltwingInputLevelController::TouchManager_OnMove);
    listening.To(TouchManager::OnEnded, this, &ShootersBoltwingInputLevelController::TouchManager_OnEnded);
}

void ShootersBoltwingInputLevelController::CustomDeinitialize() {
    Engine::Routines::Stop(tap);
    if (shooterInput) shooterInput->Deinitialize();
    shooterInput = nullptr;
}

void ShootersBoltwingInputLevelController::TouchManager_OnBegan(Engine::Vector2 position) {
    if (Engine::Routines::IsRunning(tap)) {
        Engine::Routines::Stop(tap);
        Finish(true, tapPlace);
    }
    aimedFrames = 0;
    if (shooterInput) shooterInput->InvokeOnStartDraw(position);
}

// A finger that was down while the boss changed his place begins its aim with the first move after it.
void ShootersBoltwingInputLevelController::TouchManager_OnMove(Engine::Vector2 position) {
    if (!shooterInput) return;
    if (!shooterInput->IsDrawActive()) shooterInput->InvokeOnStartDraw(position);
    shooterInput->InvokeOnDraw(position);
    ++aimedFrames;
}

// The frames in which a weapon turns and what it holds comes round. A quick tap is over before, and shoots after them.
static constexpr int shortestAim = 4;

void ShootersBoltwingInputLevelController::TouchManager_OnEnded(bool success, Engine::Vector2 position) {
    const bool isTap = success && shooterInput && shooterInput->IsFingerDown() && aimedFrames < shortestAim;
    if (!isTap) return Finish(success, position);
    tapPlace = position;
    tap = Engine::Routines::Start(FinishTap(), this);
}

Engine::Routine ShootersBoltwingInputLevelController::FinishTap() {
    for (; aimedFrames < shortestAim; ++aimedFrames) {
        shooterInput->InvokeOnDraw(tapPlace);
        co_await Engine::NextFrame();
        if (!shooterInput || !shooterInput->IsFingerDown()) co_return;
    }
    Finish(true, tapPlace);
}

void ShootersBoltwingInputLevelController::Finish(bool success, Engine::Vector2 position) {
    if (shooterInput) shooterInput->InvokeOnFinishDraw(success, position);
    if (success) OnAimingEnded.Raise();
}

}  // namespace Trazzle
