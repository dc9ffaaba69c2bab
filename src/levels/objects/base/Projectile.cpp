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
    secondsSinceFlight = 0;
    OnShouldShot.Raise(trajectory);
}

void Projectile::Deinitialize() {
    if (previousFrame) previousFrame->Deinitialize();
    projectileComponents.End(&ProjectileComponent::Deinitialize);
}

void Projectile::OnUpdate() {
    if (!isFlying) secondsSinceFlight += Engine::Clock::DeltaTime();
}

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
