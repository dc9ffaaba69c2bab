/*
 * Names the fields of the level-win settings and of their nested parts for a field visitor, and
 * makes the class known to the settings system.
 */
#include "presentation/time/LevelWinMotionSettings.h"

namespace Trazzle {

// Constructed during static initialisation, so no other code has to call it.
static const Engine::SettingsClass<LevelWinMotionSettings> settings("LevelWinMotionSettings");

void LevelWinMotionSettings::Zoom::Fields(Engine::FieldVisitor& visit) { FIELDS(zoomFactor, duration, curve); }

void LevelWinMotionSettings::SlowMotion::Fields(Engine::FieldVisitor& visit) {
    FIELDS(timeScaleEndValue, duration, delay, curve);
}

void LevelWinMotionSettings::CameraMove::Fields(Engine::FieldVisitor& visit) {
    FIELDS(cameraRelative, duration, curve);
}

void LevelWinMotionSettings::Fields(Engine::FieldVisitor& visit) { FIELDS(zoom, slowMotion, cameraMove); }

}  // namespace Trazzle
