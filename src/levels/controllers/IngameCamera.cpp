#include "levels/controllers/IngameCamera.h"

namespace Trazzle {

static const Engine::ComponentClass<IngameCamera> ingameCamera("IngameCamera");

}  // namespace Trazzle
