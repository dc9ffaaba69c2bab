#include "levels/flow/SkipAnimationSettings.h"

namespace Trazzle {

static const Engine::SettingsClass<SkipAnimationSettings> settings("SkipAnimationSettings");

}  // namespace Trazzle
