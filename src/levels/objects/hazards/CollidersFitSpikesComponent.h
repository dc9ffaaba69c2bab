#pragma once

#include "engine/render/SpriteRenderer.h"
#include "levels/objects/physical/PhysicalLevelObjectComponent.h"

namespace Trazzle {

// Makes the boxes of spikes as wide as their picture.
class CollidersFitSpikesComponent final : public PhysicalLevelObjectComponent {
public:
    void Enable() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Ref<Engine::SpriteRenderer> spriteRenderer;
    std::vector<Engine::Ref<Engine::BoxCollider>> boxColliders;
};

}  // namespace Trazzle
