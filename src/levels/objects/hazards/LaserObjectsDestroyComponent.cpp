#include "levels/objects/hazards/LaserObjectsDestroyComponent.h"

#include "engine/base/Contains.h"
#include "game/LevelEvents.h"
#include "levels/objects/base/LevelTarget.h"
#include "levels/objects/base/Projectile.h"

namespace Trazzle {

namespace {

// A projectile is shot again as another one.
bool IsToldAlways(const ILaserDestroyable& object) {
    const auto* target = dynamic_cast<const LevelTarget*>(&object);
    return (target && target->IsBoss()) || dynamic_cast<const Projectile*>(&object);
}

}  // namespace

void LaserObjectsDestroyComponent::Enable() {
    listening.To(laser->OnObjectHitted, this, &LaserObjectsDestroyComponent::Laser_OnObjectHitted);
    listening.To(LevelEvents::OnLevelStateChanged, this, &LaserObjectsDestroyComponent::Level_OnLevelStateChanged);
}

void LaserObjectsDestroyComponent::Disable() { alreadyHittedObjects.clear(); }

void LaserObjectsDestroyComponent::Laser_OnObjectHitted(ILaserDestroyable& object) {
    if (!IsToldAlways(object)) {
        if (Engine::Contains(alreadyHittedObjects, &object, &Engine::Ref<ILaserDestroyable>::Get)) return;
        alreadyHittedObjects.emplace_back(&object);
    }
    object.StartLaserDestroy();
}

void LaserObjectsDestroyComponent::Level_OnLevelStateChanged(LevelState state) {
    if (state == LevelState::ReturnToInitial) alreadyHittedObjects.clear();
}

}  // namespace Trazzle
