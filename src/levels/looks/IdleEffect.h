#pragma once

#include <string>

#include "engine/ui/SkeletonGraphic.h"
#include "presentation/effects/EffectManager.h"

namespace Trazzle::Effects {

// An effect that belongs to something shown: authored beside it, created when it is shown, given back when it is
// hidden.
class IdleEffect {
public:
    bool shouldShow = true;
    std::string idleEffectName;
    Engine::Ref<Engine::Node> root;    // the effect's parent
    bool shouldOverrideLoops = false;  // makes any effect loop
    Engine::Vector3 localScale{1, 1, 1};

    // From its creation until it is stopped here, even if it has ended by itself.
    bool IsCreated() const { return handler.WasGiven(); }
    // So many orders above its place in the canvas or level. Gives the one that is there already, as it is; nothing
    // when it shall not show.
    EffectLoan CreateAndPlayEffect(int ordersToAdd = 0);
    void StopEffect();

    // These do nothing without a playing effect.
    void PauseEffect();
    void SetAlpha(float value);
    void UpdateSortingOrder(int order);
    void SetParent(Engine::Node* parent);

    // These two count for the next creation.
    void SetFxKey(std::string key) { idleEffectName = std::move(key); }
    void SetTransformRoot(Engine::Node* value) { root = value; }
    bool IsKeyEquals(std::string_view anotherKey) const { return idleEffectName == anotherKey; }
    Engine::Node* Root() const { return root.Get(); }

    void Fields(Engine::FieldVisitor& visit);

private:
    EffectLoan handler;
};

// The same for an effect whose parent is made for it.
class RootIdleEffect {
public:
    explicit RootIdleEffect(std::string idleEffectName) : idleEffectName(std::move(idleEffectName)) {}
    virtual ~RootIdleEffect() = default;

    bool IsCreated() const { return handler.WasGiven(); }
    virtual EffectLoan CreateAndPlayEffect();
    virtual void StopEffect();
    void PauseEffect();
    void SetAlpha(float value);
    void UpdateSortingOrder(int order);
    void SetupFxKey(std::string fxKey) { idleEffectName = std::move(fxKey); }

protected:
    virtual Engine::Node* GetFxRoot() = 0;

    Engine::Ref<Engine::Node> fxRoot;

private:
    std::string idleEffectName;
    EffectLoan handler;
};

// Follows a bone of a skeleton in a canvas.
class SkeletonGraphicEffect final : public RootIdleEffect {
public:
    SkeletonGraphicEffect(std::string idleEffectName, Engine::Node* rootParent)
        : RootIdleEffect(std::move(idleEffectName)), rootParent(rootParent) {}

    void SetupBoneName(Engine::SkeletonGraphic* skeleton, std::string bone) {
        skeletonData = skeleton;
        boneName = std::move(bone);
    }
    void StopEffect() override;

private:
    Engine::Node* GetFxRoot() override;

    Engine::Ref<Engine::Node> rootParent;
    Engine::Ref<Engine::SkeletonGraphic> skeletonData;
    std::string boneName;
};

}  // namespace Trazzle::Effects

namespace Trazzle {
using Effects::IdleEffect;
using Effects::RootIdleEffect;
using Effects::SkeletonGraphicEffect;
}  // namespace Trazzle
