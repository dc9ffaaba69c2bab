#include "levels/shooting/projectiles/ProjectileMotion.h"

#include "levels/shooting/projectiles/ProjectileSmash.h"
#include "levels/shooting/projectiles/ProjectileStay.h"
#include "levels/shooting/weapons/WeaponsSettings.h"

namespace Trazzle {

using Engine::Tweens;
using Engine::Vector2;

namespace {

void TurnTo(Engine::Node& node, float angle) {
    const Engine::Vector3 euler = node.Euler();
    node.SetEuler({euler.x, euler.y, angle});
}

}  // namespace

void ProjectileTrajectoryConstShotComponent::Initialize(Projectile& projectile, WeaponType weaponType) {
    ProjectileShotComponent::Initialize(projectile, weaponType);
    rotateGuid = Engine::Key::Fresh();
    listening.To(ProjectileSmashApplyComponent::OnSmashProjectile, this,
                 &ProjectileTrajectoryConstShotComponent::StopProjectile);
    listening.To(ProjectileStayApplyComponent::OnStopProjectile, this,
                 &ProjectileTrajectoryConstShotComponent::StopProjectile);
    listening.To(projectile.OnShouldDestroy, this, &ProjectileTrajectoryConstShotComponent::StopProjectile);
}

void ProjectileTrajectoryConstShotComponent::Deinitialize() {
    Tweens::Kill(rotateGuid);
    Tweens::Kill(this);
    ProjectileShotComponent::Deinitialize();
}

void ProjectileTrajectoryConstShotComponent::ApplySettings(const WeaponSettings& settings) {
    sniperSettings = dynamic_cast<const SniperSettings*>(&settings);
}

void ProjectileTrajectoryConstShotComponent::OnTrajectoryShot(const Projectile::Trajectory& points) {
    trajectory = points;
    if (points.size() < 2) return;
    Engine::Rigidbody& body = *mainProjectile->MainRigidbody2D();
    body.SetType(Engine::BodyType::Dynamic);
    body.SetVelocity({});
    body.SetAngularVelocity(0);
    body.SetPosition(points.front());
    TurnTo(mainProjectile->Owner(), Engine::AngleOf(points[1] - points[0]));
    float length = 0;
    for (size_t i = 1; i < points.size(); ++i) length += (points[i] - points[i - 1]).Length();
    const float speed = sniperSettings ? sniperSettings->speed : 0;
    Tweens::Path(body, {points}, speed > 0 ? length / speed : 0)
        .Ease(Engine::Ease::Linear)
        .Id(this)
        .OnWaypoint(this, &ProjectileTrajectoryConstShotComponent::OnWaypointChange);
}

// The path moves the body; its velocity says the same, so that whatever it hits feels it. No corner is cut.
void ProjectileTrajectoryConstShotComponent::OnWaypointChange(int index) {
    const size_t last = trajectory.size() - 1;
    const size_t reached = std::min(static_cast<size_t>(std::max(index, 0)), last);
    const size_t from = std::min(reached, last - 1);
    const Vector2 direction = (trajectory[from + 1] - trajectory[from]).Normalized();
    const float speed = sniperSettings ? sniperSettings->speed : 0;
    Engine::Rigidbody& body = *mainProjectile->MainRigidbody2D();
    body.SetVelocity(direction * speed);
    body.MoveAround(trajectory[reached]);
    Engine::Node& node = mainProjectile->Owner();
    const Engine::Vector3 euler = node.Euler();
    Tweens::Rotate(node, Engine::Vector3(euler.x, euler.y, Engine::AngleOf(direction)),
                   sniperSettings ? sniperSettings->smoothDuration : 0)
        .InPhysicsStep()
        .Id(rotateGuid);
}

void ProjectileTrajectoryConstShotComponent::StopProjectile(Projectile* projectile) {
    if (projectile != mainProjectile) return;
    Tweens::Kill(this);
    Tweens::Kill(rotateGuid);
    mainProjectile->MainRigidbody2D()->SetType(Engine::BodyType::Dynamic);
}

void ProjectileConstShotComponent::ApplySettings(const WeaponSettings& settings) {
    if (const auto* offered = Ask<IProjectileSpeedSettings>(settings, "IProjectileSpeedSettings"))
        projectileSpeed = offered->Speed();
}

void ProjectileConstShotComponent::OnTrajectoryShot(const Projectile::Trajectory& points) {
    const Vector2 way = points.empty() ? Vector2() : points.back() - points.front();
    const Vector2 direction = way.Length() > 0 ? way.Normalized() : Vector2(1, 0);
    mainProjectile->MainRigidbody2D()->SetVelocity(direction * projectileSpeed);
    TurnTo(mainProjectile->Owner(), Engine::AngleOf(direction));
}

void ProjectileRotation::Initialize(Projectile& projectile, WeaponType weaponType) {
    ProjectileComponent::Initialize(projectile, weaponType);
    listening.To(SceneActorLifecycle::OnUpdate, this, &ProjectileRotation::SceneActorLifecycle_OnUpdate);
    previousVelocity = projectile.MainRigidbody2D()->Velocity();
    rotatable = projectile.ProjectileSpriteRoot();
}

void ProjectileRotation::SceneActorLifecycle_OnUpdate(float) {
    if (rotatable) rotatable->SetEuler({0, 0, Engine::AngleOf(previousVelocity)});
    previousVelocity = mainProjectile->MainRigidbody2D()->Velocity();
}

}  // namespace Trazzle
