/*
 * Ties the visual settings to their name and lists the five values that are read into them.
 */
#include "liveops/happyhours/HappyHoursVisualSettings.h"

namespace Trazzle {

static const Engine::SettingsClass<HappyHoursVisualSettings> settings("HappyHoursVisualSettings");

void HappyHoursVisualSettings::Fields(Engine::FieldVisitor& visit) {
    FIELDS(numberAnimation, bounceInAnimation, bounceOutAnimation, colorAnimation, soundDelay);
}

}  // namespace Trazzle
