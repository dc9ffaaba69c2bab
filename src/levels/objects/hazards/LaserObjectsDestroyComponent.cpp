#include "levels/objects/hazards/LaserObjectsDestroyComponent.h"

#include <algorithm>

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
    laser->OnObjectHitted.Add(this, &LaserObjectsDestroyComponent::Laser_OnObjectHitted);
}

void LaserObjectsDestroyComponent::Disable() {
    laser->OnObjectHitted.Remove(this, &LaserObjectsDestroyComponent::Laser_OnObjectHitted);
    alreadyHittedObjects.clear();
}

void LaserObjectsDestroyComponent::Laser_OnObjectHitted(ILaserDestroyable& object) {
    if (!IsToldAlways(object)) {
        if (std::ranges::find(alreadyHittedObjects, &object, &Engine::Ref<ILaserDestroyable>::Get) !=
            alreadyHittedObjects.end())
            return;
        alreadyHittedObjects.emplace_back(&object);
    }
    object.StartLaserDestroy();
}

}  // namespace Trazzle
