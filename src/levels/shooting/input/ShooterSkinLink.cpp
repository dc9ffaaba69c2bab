#include "levels/shooting/input/ShooterSkinLink.h"

namespace Trazzle {

static const Engine::ComponentClass<ShooterSkinLink> shooterSkinLink("ShooterSkinLink");

void ShooterSkinLink::Fields(Engine::FieldVisitor& visit) {
    visit("skeletonAnimation", skeletonAnimation);
    visit("forcemeterFxRoot", forcemeterFxRoot);
    visit("forcemeterHammerFxRoot", forcemeterHammerFxRoot);
    visit("standColliders", standColliders);
    visit("ragdoll2D", ragdoll2D);
    visit("limbsParts", limbsParts);
    visit("limbs", limbs);
    visit("aimingAnimation", aimingAnimation);
    visit("skinSkeletonType", skinSkeletonType);
}

}  // namespace Trazzle
