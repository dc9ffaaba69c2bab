/*
 * Makes the settings class known to the engine by its name.
 */
#include "liveops/board_mansion_event/BoltwingSettings.h"

namespace Trazzle {

static const Engine::SettingsClass<BoltwingSettings> boltwingSettings("BoltwingSettings");

}  // namespace Trazzle
