#include "liveops/happyhours/HappyHoursVisualSettings.h"

namespace Trazzle {

static const Engine::SettingsClass<HappyHoursVisualSettings> settings("HappyHoursVisualSettings");

void HappyHoursVisualSettings::Fields(Engine::FieldVisitor& visit) {
    visit("numberAnimation", numberAnimation);
    visit("bounceInAnimation", bounceInAnimation);
    visit("bounceOutAnimation", bounceOutAnimation);
    visit("colorAnimation", colorAnimation);
    visit("soundDelay", soundDelay);
}

}  // namespace Trazzle
