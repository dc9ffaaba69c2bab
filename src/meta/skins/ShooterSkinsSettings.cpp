#include "meta/skins/ShooterSkinsSettings.h"

namespace Trazzle {

static const Engine::SettingsClass<ShooterSkinsSettings> settings("ShooterSkinsSettings");

}  // namespace Trazzle
