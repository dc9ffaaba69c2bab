/*
 * Registers the timing and motion settings of boss levels and presents their fields to a visitor
 * by name.
 */
#include "levels/targets/bosses/BossLevelSettings.h"

namespace Trazzle {

static const Engine::SettingsClass<BossLevelSettings> bossLevelSettings("BossLevelSettings");

// The strings are the names the visitor meets, separate from the members: renaming a member leaves
// them as they are, while changing a string, even the small d in fadeOutBossEffectdelay, changes
// the name.
void BossLevelSettings::Fields(Engine::FieldVisitor& visit) {
    visit("delayBetweenStages", delayBetweenStages);
    visit("additionalShooterAllowShootDelay", additionalShooterAllowShootDelay);
    visit("objectFreeFallGravityScale", objectFreeFallGravityScale);
    visit("objectFreeFallDelay", objectFreeFallDelay);
    visit("gameZoneMultiplierForObjectsPrepare", gameZoneMultiplierForObjectsPrepare);
    visit("objectsComeVelocity", objectsComeVelocity);
    visit("objectsComeDelay", objectsComeDelay);
    visit("objectsComeCurve", objectsComeCurve);
    visit("objectVelocityForWinEffects", objectVelocityForWinEffects);
    visit("fadeOutBossEffectdelay", fadeOutBossEffectdelay);
    visit("bossAppearEffectDelay", bossAppearEffectDelay);
    visit("soundGreetingDelay", soundGreetingDelay);
}

}  // namespace Trazzle
