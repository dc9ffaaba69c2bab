#pragma once

#include "levels/targets/FigureLevelTarget.h"

namespace Trazzle {

// Has to stay alive.
class LevelHostage final : public TeleportableLevelTarget {
public:
    LevelTargetType Type() const override { return LevelTargetType::Hostage; }
    bool AllowPerfects() const override { return false; }
    bool AllowVisualizeDamage() const override { return true; }

protected:
    Components CreateComponents() const override;
};

}  // namespace Trazzle
