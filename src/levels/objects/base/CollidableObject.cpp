#include "levels/objects/base/CollidableObject.h"

#include "levels/objects/base/LevelTarget.h"
#include "levels/objects/base/Projectile.h"
#include "levels/objects/hazards/LiquidLevelObject.h"
#include "levels/objects/hazards/PortalObject.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "levels/objects/walls/LevelObjectMonolith.h"

namespace Trazzle {

static const Engine::ComponentClass<CollidableObject> collidableObject("CollidableObject");
static const Engine::ComponentClass<CollisionNotifier> collisionNotifier("CollisionNotifier");

Trazzle::Projectile* CollidableObject::Projectile() const { return Find(projectile); }
Trazzle::PortalObject* CollidableObject::PortalObject() const { return Find(portalObject); }
Trazzle::LevelTarget* CollidableObject::LevelTarget() const {
    return dynamic_cast<Trazzle::LevelTarget*>(AnyLevelObject());
}
Trazzle::PhysicalLevelObject* CollidableObject::PhysicalLevelObject() const {
    return dynamic_cast<Trazzle::PhysicalLevelObject*>(AnyLevelObject());
}
Trazzle::LiquidLevelObject* CollidableObject::LiquidLevelObject() const {
    return dynamic_cast<Trazzle::LiquidLevelObject*>(AnyLevelObject());
}
LevelObjectMonolith* CollidableObject::Monolith() const { return dynamic_cast<LevelObjectMonolith*>(AnyLevelObject()); }

}  // namespace Trazzle
