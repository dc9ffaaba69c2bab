#pragma once

#include "levels/targets/LevelTarget.h"

namespace Trazzle {

// Has to stay alive.
class LevelHostage final : public LevelTarget, public ITeleportable {
public:
    LevelTargetType Type() const override { return LevelTargetType::Hostage; }
    bool AllowPerfects() const override { return false; }
    bool AllowVisualizeDamage() const override { return true; }
    Engine::Renderer* Renderer() const override { return currentRenderer.Get(); }
    Engine::SkeletonAnimation* SkeletonAnimation() const override { return skeletonAnimation.Get(); }
    Engine::Ragdoll* Ragdoll2D() const override { return ragdoll2D.Get(); }
    bool TryTeleport(PortalObject& enteredPortal, PortalObject& exitPortal) override {
        return TryTeleportTarget(enteredPortal, exitPortal);
    }

    void Fields(Engine::FieldVisitor& visit) override;

protected:
    Components CreateComponents() override;

private:
    Engine::Ref<Engine::SkeletonAnimation> skeletonAnimation;
    Engine::Ref<Engine::Ragdoll> ragdoll2D;
    Engine::Ref<Engine::Renderer> currentRenderer;
};

}  // namespace Trazzle
