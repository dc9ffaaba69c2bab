#include "presentation/tweens/CameraShakeSettings.h"

namespace Trazzle {

static const Engine::SettingsClass<CameraShakeSettings> settings("CameraShakeSettings");

void CameraShakeSettings::Shake::Fields(Engine::FieldVisitor& visit) {
    visit("duration", duration);
    visit("strength", strength);
    visit("vibrato", vibrato);
    visit("randomness", randomness);
    visit("isFadeOut", isFadeOut);
    visit("delay", delay);
}

void CameraShakeSettings::Fields(Engine::FieldVisitor& visit) {
    visit("dynamiteExplosion", dynamiteExplosion);
    visit("bossFirstCome", bossFirstCome);
    visit("bossStageChange", bossStageChange);
    visit("objectsFreeFall", objectsFreeFall);
}

}  // namespace Trazzle
