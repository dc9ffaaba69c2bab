#pragma once

#include "levels/targets/LevelTarget.h"

namespace Trazzle {

// PROVISIONAL: there are no bosses yet.
class EnemyBossBase : public LevelTarget {};

class EnemyBoss : public EnemyBossBase {
public:
    Engine::Event<float> OnStartCome;  // back into sight, within so many seconds

    virtual ShooterColorType CurrentStageColorType() const = 0;
};

}  // namespace Trazzle
