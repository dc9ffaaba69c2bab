#pragma once

#include "engine/render/SpriteRenderer.h"
#include "levels/objects/physical/BonusLevelObjectComponents.h"
#include "levels/objects/physical/BonusLevelSettings.h"

namespace Trazzle {

// Draws an outline around the object that grows out of it.
class PhysicalObjectHighlightComponent : public PhysicalLevelObjectComponent {
public:
    struct ShaderProperties {
        static constexpr const char* OutlineWidth = "_OutlineWidth";
        static constexpr const char* OutlineColor = "_OutlineColor";
        static constexpr const char* ThresholdEnd = "_ThresholdEnd";
    };

    void Disable() override { FinishHighlighting(); }

    void StartHighlighting();
    void FinishHighlighting();

protected:
    virtual Engine::SpriteRenderer* Renderer() const = 0;
    virtual Engine::Material* OutlineMaterial() const = 0;
    virtual float OutlineWidth() const = 0;
    virtual Engine::Color OutlineColor() const = 0;
    virtual const FactorAnimation& OutlineThresholdAnimation() const = 0;

private:
    Engine::Ref<Engine::SpriteRenderer> outlineSpriteRenderer;
};

// Outlines a reward of the bonus level while it stands in the air.
class PhysicalObjectBonusLevelHighlightComponent final : public PhysicalObjectHighlightComponent {
public:
    void Initialize(CollisionNotifier* notifier, Engine::Rigidbody* body, PhysicalLevelObject* sourceObject) override;
    void Enable() override;

private:
    Engine::SpriteRenderer* Renderer() const override;
    Engine::Material* OutlineMaterial() const override { return settings->outlineMaterial.Get(); }
    float OutlineWidth() const override;
    Engine::Color OutlineColor() const override { return settings->outlineColor; }
    const FactorAnimation& OutlineThresholdAnimation() const override { return settings->outlineThresholdAnimation; }
    void BonusLevelBehaviourComponent_OnStateChanged(PhysicalLevelObject* object, BonusLevelObjectState state);

    bool isComponentEnabled = false;
    Engine::Ref<BonusLevelSettings> settings;
};

}  // namespace Trazzle
