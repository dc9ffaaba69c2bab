#include "levels/objects/walls/CornerGraphic.h"

namespace Trazzle {

static const Engine::ComponentClass<CornerGraphic> component("CornerGraphic");

}  // namespace Trazzle
