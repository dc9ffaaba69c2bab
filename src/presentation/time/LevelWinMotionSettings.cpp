#include "presentation/time/LevelWinMotionSettings.h"

namespace Trazzle {

static const Engine::SettingsClass<LevelWinMotionSettings> settings("LevelWinMotionSettings");

void LevelWinMotionSettings::Zoom::Fields(Engine::FieldVisitor& visit) {
    visit("zoomFactor", zoomFactor);
    visit("duration", duration);
    visit("curve", curve);
}

void LevelWinMotionSettings::SlowMotion::Fields(Engine::FieldVisitor& visit) {
    visit("timeScaleEndValue", timeScaleEndValue);
    visit("duration", duration);
    visit("delay", delay);
    visit("curve", curve);
}

void LevelWinMotionSettings::CameraMove::Fields(Engine::FieldVisitor& visit) {
    visit("cameraRelative", cameraRelative);
    visit("duration", duration);
    visit("curve", curve);
}

void LevelWinMotionSettings::Fields(Engine::FieldVisitor& visit) {
    visit("zoom", zoom);
    visit("slowMotion", slowMotion);
    visit("cameraMove", cameraMove);
}

}  // namespace Trazzle
