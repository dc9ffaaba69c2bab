#include "levels/objects/hazards/CollidersFitSpikesComponent.h"

namespace Trazzle {

static const PhysicalComponentClass<CollidersFitSpikesComponent> collidersFit("CollidersFitSpikesComponent");

void CollidersFitSpikesComponent::Enable() {
    if (!spriteRenderer) return;
    for (const auto& collider : boxColliders) {
        if (collider) collider->SetSize({spriteRenderer->Size().x, collider->Size().y});
    }
}

void CollidersFitSpikesComponent::Fields(Engine::FieldVisitor& visit) { FIELDS(spriteRenderer, boxColliders); }

}  // namespace Trazzle
