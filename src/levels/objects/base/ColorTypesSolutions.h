#pragma once

#include "game/types/LevelTargetType.h"
#include "game/types/ShooterColorType.h"

namespace Trazzle {

class LevelTarget;
class Projectile;

// Who may hit, capture, smash or explode whom, by colour. A boss has the colour of its stage.
struct ColorTypesSolutions {
    static bool ShouldHighlightLevelTarget(const LevelTarget& levelTarget, ShooterColorType shooterColorType);
    static bool CanCaptureEnemy(ShooterColorType capturedColorType, ShooterColorType startDrawColorType,
                                LevelTargetType targetType) {
        return capturedColorType == startDrawColorType || targetType == LevelTargetType::Boss;
    }
    static bool CanHitEnemy(const Projectile& projectile, const LevelTarget& levelTarget);
    static bool CanHitShooter();
    static bool ShouldSmashProjectiles(const Projectile& first, const Projectile& second);
    static bool ShouldExplodeProjectiles(const Projectile& first, const Projectile& second);
    static bool ShouldSmashProjectile(const Projectile& mainProjectile, const LevelTarget& levelTarget);
    static bool ShouldDestroyProjectileOnCollision(const LevelTarget* levelTarget,
                                                   ShooterColorType projectileColorType);
    static bool IsSafeBossColorType(ShooterColorType bossColorType, ShooterColorType colorTypeToCheck) {
        return bossColorType != colorTypeToCheck;
    }
};

}  // namespace Trazzle
