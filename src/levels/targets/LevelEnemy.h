#pragma once

#include "levels/targets/LevelTarget.h"

namespace Trazzle {

enum class EnemyBodyType { None = 0, Fat = 1, Thin = 2 };
ENUM_NAMES(EnemyBodyType, None, Fat, Thin)

// Has to be hit. In the modes in which the player aims instead of drawing, enemies have no colour.
class LevelEnemy : public LevelTarget, public ITeleportable {
public:
    LevelTargetType Type() const override { return LevelTargetType::Enemy; }
    bool AllowPerfects() const override { return true; }
    bool AllowVisualizeDamage() const override { return true; }
    Engine::Renderer* Renderer() const override { return currentRenderer.Get(); }
    Engine::SkeletonAnimation* SkeletonAnimation() const override { return skeletonAnimation.Get(); }
    Engine::Ragdoll* Ragdoll2D() const override { return ragdoll2D.Get(); }
    ShooterColorType ColorType() const override;
    bool ShouldLoadColorData() const override;
    bool TryTeleport(PortalObject& enteredPortal, PortalObject& exitPortal) override {
        return TryTeleportTarget(enteredPortal, exitPortal);
    }

    void Fields(Engine::FieldVisitor& visit) override;

protected:
    Components CreateComponents() override;
    void RefreshVisualColor() override;

private:
    Engine::Ref<Engine::SkeletonAnimation> skeletonAnimation;
    Engine::Ref<Engine::Ragdoll> ragdoll2D;
    Engine::Ref<Engine::Renderer> currentRenderer;
    EnemyBodyType enemyBodyType = EnemyBodyType::None;
};

}  // namespace Trazzle
