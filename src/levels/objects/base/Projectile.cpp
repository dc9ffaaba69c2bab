#include "levels/objects/base/Projectile.h"

#include "engine/base/Clock.h"
#include "levels/objects/base/ProjectileComponent.h"

namespace Trazzle {

void Projectile::Initialize(WeaponType weaponType) {
    projectileComponents = CoreComponents();
    projectileComponents.Call(&ProjectileComponent::Initialize, *this, weaponType);
    previousFrame = std::make_shared<Trazzle::PreviousFrameRigidbody2D>(mainRigidbody2D.Get());
}

void Projectile::InvokeShotEvent(const Trajectory& trajectory) {
    previousFrame->Initialize();
    isFlying = true;
    OnShouldShot.Raise(trajectory);
}

void Projectile::Deinitialize() {
    if (previousFrame) previousFrame->Deinitialize();
    projectileComponents.End(&ProjectileComponent::Deinitialize);
}

void Projectile::EndFlight() {
    if (std::exchange(isFlying, false)) flightEnd = Engine::Clock::Time();
}

// Long enough for it to drop from the ceiling upon somebody.
bool Projectile::IsSpent() const { return !isFlying && Engine::Clock::Time() - flightEnd > 2; }

void Projectile::Fields(Engine::FieldVisitor& visit) {
    FIELDS(mainRigidbody2D, typesThatDestroyProjectile, physicalLevelObjectTypes, projectileCollisionNotifier,
           mainRenderer, root);
}

void ProjectileShotComponent::Initialize(Projectile& projectile, WeaponType weaponType) {
    ProjectileSettingsComponent::Initialize(projectile, weaponType);
    listening.To(projectile.OnShouldShot, this, &ProjectileShotComponent::Projectile_OnShouldShot);
}

void ProjectileShotComponent::Projectile_OnShouldShot(const Projectile::Trajectory& trajectory) {
    OnTrajectoryShot(trajectory);
    OnShotProduced.Raise(mainProjectile);
}

}  // namespace Trazzle
