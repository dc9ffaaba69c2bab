/*
 * Makes the settings class known to the engine by its name.
 */
#include "liveops/board_mansion_event/MansionRewardPackSettings.h"

namespace Trazzle {

static const Engine::SettingsClass<MansionRewardPackSettings> settings("MansionRewardPackSettings");

}  // namespace Trazzle
