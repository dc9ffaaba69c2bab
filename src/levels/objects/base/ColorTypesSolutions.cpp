#include "levels/objects/base/ColorTypesSolutions.h"

#include "game/player/PlayerData.h"
#include "levels/shooting/projectiles/Projectile.h"
#include "levels/targets/LevelTarget.h"
#include "levels/targets/bosses/EnemyBoss.h"

namespace Trazzle {

namespace {

const EnemyBoss* Boss(const LevelTarget* target) { return dynamic_cast<const EnemyBoss*>(target); }
bool IsRocket(const Projectile& projectile) { return projectile.Type() == ProjectileType::BossRocket; }

}  // namespace

bool ColorTypesSolutions::ShouldHighlightLevelTarget(const LevelTarget& levelTarget,
                                                     ShooterColorType shooterColorType) {
    return levelTarget.IsBoss() != (shooterColorType == levelTarget.ColorType());
}

bool ColorTypesSolutions::CanHitEnemy(const Projectile& projectile, const LevelTarget& levelTarget) {
    if (IsRocket(projectile)) return false;
    const EnemyBoss* boss = Boss(&levelTarget);
    return projectile.ColorType() == (boss ? boss->CurrentStageColorType() : levelTarget.ColorType());
}

bool ColorTypesSolutions::CanHitShooter() { return PlayerData::IsUaKillingShootersEnabled(); }

bool ColorTypesSolutions::ShouldSmashProjectiles(const Projectile& first, const Projectile& second) {
    return !IsRocket(first) && !IsRocket(second) && first.ColorType() != second.ColorType();
}

bool ColorTypesSolutions::ShouldExplodeProjectiles(const Projectile& first, const Projectile& second) {
    return IsRocket(first) != IsRocket(second) && first.ColorType() == second.ColorType();
}

bool ColorTypesSolutions::ShouldSmashProjectile(const Projectile& mainProjectile, const LevelTarget& levelTarget) {
    if (const EnemyBoss* boss = Boss(&levelTarget)) return boss->CurrentStageColorType() != mainProjectile.ColorType();
    return !levelTarget.IsHitted() && levelTarget.Type() != LevelTargetType::Shooter && !levelTarget.IsBoss() &&
           levelTarget.ColorType() != mainProjectile.ColorType();
}

bool ColorTypesSolutions::ShouldDestroyProjectileOnCollision(const LevelTarget* levelTarget,
                                                             ShooterColorType projectileColorType) {
    const EnemyBoss* boss = Boss(levelTarget);
    return boss && boss->CurrentStageColorType() == projectileColorType;
}

}  // namespace Trazzle
