/*
 * Holds the data of one pool and hands its behaviour to six components. A record sets the size of
 * the collider and of the gradient, and is kept for the components to read through the pool.
 */
#include "levels/objects/hazards/LiquidLevelObject.h"

#include "levels/objects/hazards/LiquidEffectComponents.h"
#include "levels/objects/hazards/LiquidObjectsFullyCoveredComponent.h"
#include "levels/objects/hazards/LiquidShapeGraphicsComponent.h"
#include "levels/objects/hazards/LiquidSlowdownComponent.h"

namespace Trazzle {

static const Engine::ComponentClass<LiquidLevelObject> liquidLevelObject("LiquidLevelObject");

void LiquidLevelObject::SetData(const DataRef& data) {
    const auto& read = data->Info<SerializableData>();
    // Stored before the base class gets the record, so whatever that sets off already sees the new
    // size and type.
    loadedData = read;
    if (mainCollider2D) mainCollider2D->SetSize(read.size);
    if (gradientSpriteRenderer) gradientSpriteRenderer->SetSize(read.size);
    ComponentLevelObject::SetData(data);
}

LiquidLevelObject::Components LiquidLevelObject::CreateComponents() const {
    // Each call makes new components, because they keep state of their own, such as lists and
    // timers, that pools must not share.
    return {std::make_shared<LiquidSlowdownComponent>(),         std::make_shared<LiquidObjectsFullyCoveredComponent>(),
            std::make_shared<LiquidShapeGraphicsComponent>(),    std::make_shared<LiquidBackgroundIdleComponent>(),
            std::make_shared<LiquidProjectileEffectComponent>(), std::make_shared<LiquidSoundComponent>()};
}

void LiquidLevelObject::SerializableData::Fields(Engine::FieldVisitor& visit) { FIELDS(size, type); }

void LiquidLevelObject::Fields(Engine::FieldVisitor& visit) {
    ComponentLevelObject::Fields(visit);
    FIELDS(gradientSpriteRenderer, mainCollider2D, collisionNotifier, spriteShapeController);
}

}  // namespace Trazzle
