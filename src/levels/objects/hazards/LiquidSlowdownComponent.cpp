/*
 * Adds drag to the bodies that enter a liquid and takes it off when they leave or the component is
 * disabled. slowedRigidbody holds the bodies under extra drag; the handlers change the drag only
 * when that map accepts or gives up a body.
 */
#include "levels/objects/hazards/LiquidSlowdownComponent.h"

#include "game/IngameData.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/objects/base/CollisionUtility.h"

namespace Trazzle {

void LiquidSlowdownComponent::Enable() {
    slowedRigidbody.Clear();
    settings = IngameData::Settings().liquidSettings;
    listening.To(liquid->CollisionNotifier()->OnCustomTriggerEnter2D, this,
                 &LiquidSlowdownComponent::Liquid_OnCustomTriggerEnter2D);
    listening.To(liquid->CollisionNotifier()->OnCustomTriggerExit2D, this,
                 &LiquidSlowdownComponent::Liquid_OnCustomTriggerExit2D);
}

void LiquidSlowdownComponent::Disable() {
    // Bodies still in the liquid would keep the extra drag after this, so it is taken off by the
    // type stored on entry.
    for (const auto& [body, type] : slowedRigidbody) {
        if (body) ChangeDrag(*body, type, -1);
    }
    slowedRigidbody.Clear();
}

void LiquidSlowdownComponent::Liquid_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other) {
    const CollidableObject* collidable = CollidableObject::Of(other);
    Engine::Rigidbody* body = collidable ? CollisionUtility::FindLevelObjectRigidbody(other) : nullptr;
    if (body && slowedRigidbody.Add(body, collidable->Type())) ChangeDrag(*body, collidable->Type(), 1);
}

void LiquidSlowdownComponent::Liquid_OnCustomTriggerExit2D(Engine::Node*, Engine::Collider& other) {
    const CollidableObject* collidable = CollidableObject::Of(other);
    Engine::Rigidbody* body = collidable ? CollisionUtility::FindLevelObjectRigidbody(other) : nullptr;
    if (body && slowedRigidbody.Remove(body)) ChangeDrag(*body, collidable->Type(), -1);
}

void LiquidSlowdownComponent::ChangeDrag(Engine::Rigidbody& body, CollidableObjectType type, float factor) const {
    // The extra is added to what the body has, not set: with a value of 3, a drag of 0.5 becomes
    // 3.5, and factor -1 brings it back to 0.5.
    body.SetLinearDrag(body.LinearDrag() + factor * settings->FindLinearDrag(type));
    body.SetAngularDrag(body.AngularDrag() + factor * settings->FindAngularDrag(type));
}

}  // namespace Trazzle
