#include "levels/order/LevelGraphicSettings.h"

namespace Trazzle {

static const Engine::SettingsClass<LevelGraphicSettings> levelGraphicSettings("LevelGraphicSettings");

}  // namespace Trazzle
