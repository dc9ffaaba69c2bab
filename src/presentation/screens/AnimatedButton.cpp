#include "presentation/screens/AnimatedButton.h"

namespace Trazzle {

static const Engine::ComponentClass<AnimatedButton> component("AnimatedButton");

}  // namespace Trazzle
