#pragma once

#include "engine/scene/Routine.h"
#include "levels/targets/shooters/ShootersInputLevelController.h"

namespace Trazzle {

// Gives every touch to the one shooter that aims.
class ShootersBoltwingInputLevelController final : public SwitchableLevelController {
public:
    Engine::Event<> OnAimingEnded;

    bool IsControllerEnabled() const override;
    // Only the first one counts.
    void AddShooter(Shooter& value);

private:
    void CustomInitialize() override;
    void CustomDeinitialize() override;
    void TouchManager_OnBegan(Engine::Vector2 position);
    void TouchManager_OnMove(Engine::Vector2 position);
    void TouchManager_OnEnded(bool success, Engine::Vector2 position);
    Engine::Routine FinishTap();
    void Finish(bool success, Engine::Vector2 position);

    Engine::RoutineHandle tap;
    Engine::Vector2 tapPlace;
    int aimedFrames = 0;
    std::shared_ptr<ShooterInput> shooterInput;
};

}  // namespace Trazzle
