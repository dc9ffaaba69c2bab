#pragma once

#include <limits>

#include "engine/base/Math.h"
#include "game/ILevelController.h"

namespace Trazzle {

class IUaAbTestMechanic;
class LevelTargetController;
class Shooter;

// The ink of a level: how long all drawn paths together may be.
class LevelPathController final : public Engine::Tracked, public ILevelController {
public:
    // The share of the ink that is used, with every move of the finger.
    Engine::Event<float> OnPathChanged;

    explicit LevelPathController(LevelTargetController& targetController) : targetController(targetController) {}

    // What a developer has said of endless ink.
    static IUaAbTestMechanic& UaAbTestMechanic();

    // Whether ink is limited at all.
    bool IsControllerEnabled() const;
    bool IsPathDistanceLimit() const { return currentPathDistance >= maxPathDistance; }
    // Whether the other shooters have left any.
    bool CanShooterDraw(const Shooter* shooter) const;

    void Initialize() override;

private:
    void HandleDraw(Shooter*, Engine::Vector2);
    // Of all shooters but one.
    float DrawnDistance(const Shooter* left) const;

    LevelTargetController& targetController;
    float maxPathDistance = std::numeric_limits<float>::min();
    float currentPathDistance = 0;
};

}  // namespace Trazzle
