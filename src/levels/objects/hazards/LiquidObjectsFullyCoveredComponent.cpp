/*
 * Watches the physical objects that have touched the liquid and destroys those that are completely
 * inside it. Entering the trigger puts an object on a list, and a timed check goes through that
 * list. A covered object leaves the list, shows an effect and is destroyed after a delay from the
 * settings. An object that is destroyed earlier for another reason is taken off the list by its
 * own event.
 */
#include "levels/objects/hazards/LiquidObjectsFullyCoveredComponent.h"

#include "core/init/Scheduler.h"
#include "engine/base/Contains.h"
#include "game/IngameData.h"
#include "game/SceneActorLifecycle.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "presentation/effects/EffectManager.h"

namespace Trazzle {

using Modules::General::Scheduler;

void LiquidObjectsFullyCoveredComponent::Enable() {
    objectsToCheck.clear();
    settings = IngameData::Settings().liquidSettings;
    currentTime = 0;
    listening.To(liquid->CollisionNotifier()->OnCustomTriggerEnter2D, this,
                 &LiquidObjectsFullyCoveredComponent::Liquid_OnCustomTriggerEnter2D);
    listening.To(SceneActorLifecycle::OnUpdate, this,
                 &LiquidObjectsFullyCoveredComponent::SceneActorLifecycle_OnUpdate);
}

void LiquidObjectsFullyCoveredComponent::Disable() {
    for (const auto& object : std::exchange(objectsToCheck, {})) {
        if (object) Scheduler::Instance().UnscheduleAllMethodForTarget(object.Get());
    }
}

void LiquidObjectsFullyCoveredComponent::Liquid_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other) {
    const CollidableObject* collidable = CollidableObject::Of(other);
    const Engine::Ref<PhysicalLevelObject> object(collidable ? collidable->PhysicalLevelObject() : nullptr);
    // An object may enter with several colliders or come back; it is listed and subscribed to only
    // once.
    if (!object || Engine::Contains(objectsToCheck, object)) return;
    listening.To(object->OnPreDestroy, this, &LiquidObjectsFullyCoveredComponent::LevelObject_OnPreDestroy);
    objectsToCheck.push_back(object);
}

void LiquidObjectsFullyCoveredComponent::SceneActorLifecycle_OnUpdate(float deltaTime) {
    currentTime += deltaTime;
    // At 0.02 seconds a frame the check runs on every eighth frame, at 0.16; the excess is dropped
    // and not carried over.
    if (currentTime < CheckSecondsRate) return;
    currentTime = 0;
    // Going backwards, an erase moves only entries that have been checked already, so none is
    // skipped.
    for (size_t i = objectsToCheck.size(); i > 0; --i) {
        // A copy, because the entry itself is erased before the object is used.
        const Engine::Ref<PhysicalLevelObject> object = objectsToCheck[i - 1];
        // References to objects that no longer exist fall through and are removed without an
        // effect.
        if (object && !IsFullyCovered(*object)) continue;
        objectsToCheck.erase(objectsToCheck.begin() + static_cast<std::ptrdiff_t>(i - 1));
        if (object) Corrode(*object);
    }
}

bool LiquidObjectsFullyCoveredComponent::IsFullyCovered(const PhysicalLevelObject& object) const {
    const Engine::Collider* collider = object.MainCollider2D();
    if (!collider) return false;
    const Engine::Rect pool = liquid->MainCollider2D()->Bounds();
    const Engine::Rect bounds = collider->Bounds();
    // Touching edges count as covered. With a pool from 0 to 10, an object from 8 to 10 is inside
    // and one from 9 to 11 is not.
    return bounds.x >= pool.x && bounds.y >= pool.y && bounds.Max().x <= pool.Max().x && bounds.Max().y <= pool.Max().y;
}

// Whatever takes the object back first cancels the call.
void LiquidObjectsFullyCoveredComponent::Corrode(PhysicalLevelObject& object) {
    listening.NoMoreTo(object.OnPreDestroy);
    Scheduler::Instance().CallMethodWithDelay(&object, {&object, &PhysicalLevelObject::DestroyObject},
                                              settings->fullyCoveredObjectsDestoyDelay);
    EffectManager::Instance()->PlaySystemOnce("FxObjectCorroded", object.Owner().Position());
}

void LiquidObjectsFullyCoveredComponent::LevelObject_OnPreDestroy(PhysicalLevelObject* object) {
    listening.NoMoreTo(object->OnPreDestroy);
    Scheduler::Instance().UnscheduleAllMethodForTarget(object);
    // Once it is forgotten here, the same object can be listed and subscribed to again on a later
    // entry.
    std::erase(objectsToCheck, Engine::Ref<PhysicalLevelObject>(object));
}

}  // namespace Trazzle
