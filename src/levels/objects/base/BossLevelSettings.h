#pragma once

#include "engine/base/Curve.h"
#include "engine/storage/SettingsAsset.h"

namespace Trazzle {

// How a boss level goes from stage to stage. Times are in seconds.
class BossLevelSettings final : public Engine::SettingsAsset {
public:
    float delayBetweenStages = 0;                // at least
    float additionalShooterAllowShootDelay = 0;  // until touches count again
    float objectFreeFallGravityScale = 1;
    float objectFreeFallDelay = 0;
    float gameZoneMultiplierForObjectsPrepare = 1;  // how far above the view objects wait
    float objectsComeVelocity = 100;                // units per second, unless the stage says otherwise
    float objectsComeDelay = 0;
    Engine::Curve objectsComeCurve;
    float objectVelocityForWinEffects = 0;
    float fadeOutBossEffectdelay = 0;
    float bossAppearEffectDelay = 0;
    float soundGreetingDelay = 0;

    void Fields(Engine::FieldVisitor& visit) override;
};

}  // namespace Trazzle
