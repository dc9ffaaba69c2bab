#include "levels/shooting/input/ShooterSkinLink.h"

namespace Trazzle {

static const Engine::ComponentClass<ShooterSkinLink> shooterSkinLink("ShooterSkinLink");

void ShooterSkinLink::Fields(Engine::FieldVisitor& visit) {
    FIELDS(skeletonAnimation, forcemeterFxRoot, forcemeterHammerFxRoot, standColliders, ragdoll2D, limbsParts, limbs,
           aimingAnimation, skinSkeletonType);
}

}  // namespace Trazzle
