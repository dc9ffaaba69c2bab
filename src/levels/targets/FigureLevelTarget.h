#pragma once

#include "levels/objects/base/LevelTarget.h"

namespace Trazzle {

// A target whose figure belongs to its template. That of a shooter changes with what the player wears.
class FigureLevelTarget : public LevelTarget {
public:
    Engine::Renderer* Renderer() const final { return currentRenderer.Get(); }
    Engine::SkeletonAnimation* SkeletonAnimation() const final { return skeletonAnimation.Get(); }
    Engine::Ragdoll* Ragdoll2D() const final { return ragdoll2D.Get(); }

    // Overrides call this first.
    void Fields(Engine::FieldVisitor& visit) override {
        LevelTarget::Fields(visit);
        FIELDS(skeletonAnimation, ragdoll2D, currentRenderer);
    }

private:
    Engine::Ref<Engine::SkeletonAnimation> skeletonAnimation;
    Engine::Ref<Engine::Ragdoll> ragdoll2D;
    Engine::Ref<Engine::Renderer> currentRenderer;
};

// One that can go through portals.
class TeleportableLevelTarget : public FigureLevelTarget, public ITeleportable {
public:
    bool TryTeleport(PortalObject& enteredPortal, PortalObject& exitPortal) override {
        return TryTeleportTarget(enteredPortal, exitPortal);
    }
};

}  // namespace Trazzle
