#include "levels/objects/base/ColorTypesSolutions.h"

#include "game/player/PlayerData.h"
#include "levels/objects/base/LevelTarget.h"
#include "levels/objects/base/Projectile.h"

namespace Trazzle {

namespace {

bool IsRocket(const Projectile& projectile) { return projectile.Type() == ProjectileType::BossRocket; }

}  // namespace

bool ColorTypesSolutions::ShouldHighlightLevelTarget(const LevelTarget& levelTarget,
                                                     ShooterColorType shooterColorType) {
    return levelTarget.IsBoss() != (shooterColorType == levelTarget.ColorType());
}

bool ColorTypesSolutions::CanHitEnemy(const Projectile& projectile, const LevelTarget& levelTarget) {
    if (IsRocket(projectile)) return false;
    if (levelTarget.Type() == LevelTargetType::Hostage && projectile.IsSpent()) return false;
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
