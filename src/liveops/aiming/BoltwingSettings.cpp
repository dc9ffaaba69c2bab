#include "liveops/aiming/BoltwingSettings.h"

namespace Trazzle {

static const Engine::SettingsClass<BoltwingSettings> boltwingSettings("BoltwingSettings");

}  // namespace Trazzle
