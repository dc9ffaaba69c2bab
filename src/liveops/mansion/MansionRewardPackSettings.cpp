#include "liveops/mansion/MansionRewardPackSettings.h"

namespace Trazzle {

static const Engine::SettingsClass<MansionRewardPackSettings> settings("MansionRewardPackSettings");

}  // namespace Trazzle
