#include "levels/targets/LevelHostage.h"

#include "levels/targets/components/TargetComponents.h"

namespace Trazzle {

static const Engine::ComponentClass<LevelHostage> levelHostage("LevelHostage");

LevelTarget::Components LevelHostage::CreateComponents() { return TargetComponents::OfHostage(*this); }

void LevelHostage::Fields(Engine::FieldVisitor& visit) {
    LevelTarget::Fields(visit);
    visit("skeletonAnimation", skeletonAnimation);
    visit("ragdoll2D", ragdoll2D);
    visit("currentRenderer", currentRenderer);
}

}  // namespace Trazzle
