#pragma once

#include "levels/targets/FigureLevelTarget.h"

namespace Trazzle {

enum class EnemyBodyType { None = 0, Fat = 1, Thin = 2 };
ENUM_NAMES(EnemyBodyType, None, Fat, Thin)

// Has to be hit. In the modes in which the player aims instead of drawing, enemies have no colour.
class LevelEnemy : public TeleportableLevelTarget {
public:
    LevelTargetType Type() const override { return LevelTargetType::Enemy; }
    bool AllowPerfects() const override { return true; }
    bool AllowVisualizeDamage() const override { return true; }
    ShooterColorType ColorType() const override;
    bool ShouldLoadColorData() const override;

    void Fields(Engine::FieldVisitor& visit) override;

protected:
    Components CreateComponents() const override;
    void RefreshVisualColor() override;

private:
    EnemyBodyType enemyBodyType = EnemyBodyType::None;
};

}  // namespace Trazzle
