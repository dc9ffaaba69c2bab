#include "levels/looks/HitMotionSettings.h"

namespace Trazzle {

static const Engine::SettingsClass<HitMotionSettings> hitMotionSettings("HitMotionSettings");

void HitMotionSettings::Fields(Engine::FieldVisitor& visit) {
    FIELDS(flash, flashDuration, blows, puff, puffColors, friendlyPuffColor, landing, heavyLanding, heavyThump, thump,
           strongestThump, thumpPause, stuckArrow);
}

}  // namespace Trazzle
