#include "levels/objects/base/ColorTypesSolutions.h"

#include "game/player/PlayerData.h"
#include "levels/objects/base/LevelTarget.h"
#include "levels/objects/base/Projectile.h"

namespace Trazzle {

namespace {

bool IsRocket(const Projectile& projectile) { return projectile.Type() == ProjectileType::BossRocket; }

// What lies about, or rides on a lift, hurts a friend only when it comes as fast as from a third of his height.
bool IsHarmless(const Projectile& projectile, const LevelTarget& hostage) {
    constexpr float slowestBlow = 50;
    if (!projectile.IsSpent()) return false;
    const Engine::Rigidbody* body = hostage.StandRigidbody();
    if (!body) body = hostage.Ragdoll2D()->RootBody();
    const Engine::Vector2 hisWay = body ? body->Velocity() : Engine::Vector2();
    return (projectile.PreviousFrameRigidbody2D()->Velocity() - hisWay).Length() < slowestBlow;
}

}  // namespace

bool ColorTypesSolutions::ShouldHighlightLevelTarget(const LevelTarget& levelTarget,
                                                     ShooterColorType shooterColorType) {
    return levelTarget.IsBoss() != (shooterColorType == levelTarget.ColorType());
}

bool ColorTypesSolutions::CanHitEnemy(const Projectile& projectile, const LevelTarget& levelTarget) {
    if (IsRocket(projectile)) return false;
    if (levelTarget.Type() == LevelTargetType::Hostage && IsHarmless(projectile, levelTarget)) return false;
    return projectile.ColorType() == levelTarget.StageColorType().value_or(levelTarget.ColorType());
}

bool ColorTypesSolutions::CanHitShooter() { return PlayerData::IsUaKillingShootersEnabled(); }

bool ColorTypesSolutions::ShouldSmashProjectiles(const Projectile& first, const Projectile& second) {
    return !IsRocket(first) && !IsRocket(second) && first.ColorType() != second.ColorType();
}

bool ColorTypesSolutions::ShouldExplodeProjectiles(const Projectile& first, const Projectile& second) {
    return IsRocket(first) != IsRocket(second) && first.ColorType() == second.ColorType();
}

bool ColorTypesSolutions::ShouldSmashProjectile(const Projectile& mainProjectile, const LevelTarget& levelTarget) {
    if (const auto color = levelTarget.StageColorType()) return color != mainProjectile.ColorType();
    return !levelTarget.IsHitted() && levelTarget.Type() != LevelTargetType::Shooter && !levelTarget.IsBoss() &&
           levelTarget.ColorType() != mainProjectile.ColorType();
}

bool ColorTypesSolutions::ShouldDestroyProjectileOnCollision(const LevelTarget* levelTarget,
                                                             ShooterColorType projectileColorType) {
    return levelTarget && levelTarget->StageColorType() == projectileColorType;
}

}  // namespace Trazzle
