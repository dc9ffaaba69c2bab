#include "levels/objects/hazards/LaserLevelObject.h"

#include "levels/objects/hazards/LaserObjectsDestroyComponent.h"
#include "levels/objects/hazards/LaserSoundComponent.h"
#include "levels/objects/hazards/LaserVisualSpreadComponent.h"

namespace Trazzle {

static const Engine::ComponentClass<LaserLevelObject> laserLevelObject("LaserLevelObject");

LaserLevelObject::Components LaserLevelObject::CreateComponents() const {
    return {std::make_shared<LaserObjectsDestroyComponent>(), std::make_shared<LaserVisualSpreadComponent>(),
            std::make_shared<LaserSoundComponent>(beamSoundKey, burnSoundKey)};
}

void LaserLevelObject::OnFreeFall() {
    ComponentLevelObject::OnFreeFall();
    OnShouldDisableLaser.Raise();
}

void LaserLevelObject::Fields(Engine::FieldVisitor& visit) {
    ComponentLevelObject::Fields(visit);
    FIELDS(fxRoot, beamSoundKey, burnSoundKey);
}

}  // namespace Trazzle
