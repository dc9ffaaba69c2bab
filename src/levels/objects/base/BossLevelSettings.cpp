#include "levels/objects/base/BossLevelSettings.h"

namespace Trazzle {

static const Engine::SettingsClass<BossLevelSettings> bossLevelSettings("BossLevelSettings");

void BossLevelSettings::Fields(Engine::FieldVisitor& visit) {
    FIELDS(delayBetweenStages, additionalShooterAllowShootDelay, objectFreeFallGravityScale, objectFreeFallDelay,
           gameZoneMultiplierForObjectsPrepare, objectsComeVelocity, objectsComeDelay, objectsComeCurve,
           objectVelocityForWinEffects, fadeOutBossEffectdelay, bossAppearEffectDelay, soundGreetingDelay);
}

}  // namespace Trazzle
