#include "presentation/tweens/CameraShakeSettings.h"

namespace Trazzle {

static const Engine::SettingsClass<CameraShakeSettings> settings("CameraShakeSettings");

void CameraShakeSettings::Shake::Fields(Engine::FieldVisitor& visit) {
    FIELDS(duration, strength, vibrato, randomness, isFadeOut, delay);
}

void CameraShakeSettings::Fields(Engine::FieldVisitor& visit) {
    FIELDS(dynamiteExplosion, bossFirstCome, bossStageChange, objectsFreeFall);
}

}  // namespace Trazzle
