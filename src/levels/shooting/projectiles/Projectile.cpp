#include "levels/shooting/projectiles/Projectile.h"

namespace Trazzle {

static const Engine::ComponentClass<Projectile> component("Projectile");

}  // namespace Trazzle
