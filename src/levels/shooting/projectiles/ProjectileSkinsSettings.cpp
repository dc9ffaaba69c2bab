#include "levels/shooting/projectiles/ProjectileSkinsSettings.h"

namespace Trazzle {

static const Engine::SettingsClass<ProjectileSkinsSettings> settings("ProjectileSkinsSettings");

}  // namespace Trazzle
