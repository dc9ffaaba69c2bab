#include "levels/objects/hazards/LaserObjectsDestroyComponent.h"

#include "engine/base/Contains.h"
#include "game/LevelEvents.h"
#include "levels/shooting/projectiles/Projectile.h"
#include "levels/targets/bosses/EnemyBossBase.h"

namespace Trazzle {

namespace {

// A projectile is shot again as another one.
bool IsToldAlways(const ILaserDestroyable& object) {
    return dynamic_cast<const EnemyBossBase*>(&object) || dynamic_cast<const Projectile*>(&object);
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
