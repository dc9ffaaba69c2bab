#include "levels/targets/LevelHostage.h"

#include "levels/targets/components/TargetComponents.h"

namespace Trazzle {

static const Engine::ComponentClass<LevelHostage> levelHostage("LevelHostage");

LevelTarget::Components LevelHostage::CreateComponents() { return TargetComponents::OfHostage(*this); }

void LevelHostage::Fields(Engine::FieldVisitor& visit) {
    LevelTarget::Fields(visit);
    FIELDS(skeletonAnimation, ragdoll2D, currentRenderer);
}

}  // namespace Trazzle
