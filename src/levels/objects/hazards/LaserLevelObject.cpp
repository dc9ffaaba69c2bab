#include "levels/objects/hazards/LaserLevelObject.h"

#include "levels/objects/hazards/LaserObjectsDestroyComponent.h"
#include "levels/objects/hazards/LaserSoundComponent.h"
#include "levels/objects/hazards/LaserVisualSpreadComponent.h"

namespace Trazzle {

static const Engine::ComponentClass<LaserLevelObject> laserLevelObject("LaserLevelObject");

LaserLevelObject::LaserLevelObject() = default;
LaserLevelObject::~LaserLevelObject() = default;

void LaserLevelObject::InitializeComponents() {
    if (components.empty()) {
        components.push_back(std::make_unique<LaserObjectsDestroyComponent>());
        components.push_back(std::make_unique<LaserVisualSpreadComponent>());
        components.push_back(std::make_unique<LaserSoundComponent>(beamSoundKey, burnSoundKey));
    }
    for (const auto& component : components) component->Initialize(*this);
}

void LaserLevelObject::EnableComponents() {
    for (const auto& component : components) component->Enable();
}

void LaserLevelObject::DisableComponents() {
    for (const auto& component : components) component->Disable();
}

void LaserLevelObject::OnFreeFall() {
    ComponentLevelObject::OnFreeFall();
    OnShouldDisableLaser.Raise();
}

void LaserLevelObject::Fields(Engine::FieldVisitor& visit) {
    ComponentLevelObject::Fields(visit);
    visit("fxRoot", fxRoot);
    visit("beamSoundKey", beamSoundKey);
    visit("burnSoundKey", burnSoundKey);
}

}  // namespace Trazzle
