#pragma once

#include "levels/objects/physical/PhysicalLevelObjectComponent.h"

namespace Trazzle {

// Brings a ball to rest that merely creeps, or it would fall on somebody long after the shot.
class RollingComponent final : public PhysicalLevelObjectComponent {
public:
    void Enable() override;

private:
    void SceneActorLifecycle_OnFixedUpdate(float seconds);
};

}  // namespace Trazzle
