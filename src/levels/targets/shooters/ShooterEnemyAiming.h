#pragma once

#include "engine/base/Math.h"
#include "levels/targets/shooters/ShooterComponent.h"

namespace Trazzle {

class LevelTarget;

// Tells whom the shooter aims at. Enemies are afraid of it.
class ShooterEnemyAiming final : public ShooterComponent {
public:
    static inline Engine::Event<LevelTarget*> OnAimAtEnemy;  // nothing: at nobody

    void StartGame() override;

private:
    void FindEnemy(Engine::Vector3 from, Engine::Vector2 direction);
};

}  // namespace Trazzle
