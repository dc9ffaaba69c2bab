#pragma once

#include "game/ManagerInterfaces.h"
#include "game/types/LevelState.h"
#include "levels/targets/shooters/ShooterInput.h"

namespace Trazzle {

class ShootersBoltwingInputLevelController;

// Decides when a shooter shoots.
class IShotModule : public Engine::Listener, public IInitializable, public IDeinitializable {
public:
    Engine::Event<> OnShotReady;

    void Deinitialize() override { StopListening(); }
};

// When any drawing of the level is finished, if its own last one has left the shooter.
class SingleShotModule final : public IShotModule {
public:
    explicit SingleShotModule(std::shared_ptr<ShooterInput> input) : shooterInput(std::move(input)) {}
    void Initialize() override;

private:
    void Level_OnLevelStateChanged(LevelState state);
    std::shared_ptr<ShooterInput> shooterInput;
};

// When the finger is lifted.
class SimpleShotModule final : public IShotModule {
public:
    SimpleShotModule();
    void Initialize() override;

private:
    void InputController_OnAimingEnded() { OnShotReady.Raise(); }
    ShootersBoltwingInputLevelController& inputController;
};

// After each drawing of its own, and whenever it is told to.
class QueueShotModule final : public IShotModule {
public:
    explicit QueueShotModule(std::shared_ptr<ShooterInput> input) : shooterInput(std::move(input)) {}
    void Initialize() override;
    void Shot() { OnShotReady.Raise(); }

private:
    void ShooterInput_OnDrawFinish(bool success, Engine::Vector2);
    std::shared_ptr<ShooterInput> shooterInput;
};

}  // namespace Trazzle
