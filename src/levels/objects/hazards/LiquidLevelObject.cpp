#include "levels/objects/hazards/LiquidLevelObject.h"

#include "engine/storage/JsonReader.h"
#include "levels/objects/hazards/LiquidEffectComponents.h"
#include "levels/objects/hazards/LiquidObjectsFullyCoveredComponent.h"
#include "levels/objects/hazards/LiquidShapeGraphicsComponent.h"
#include "levels/objects/hazards/LiquidSlowdownComponent.h"

namespace Trazzle {

static const Engine::ComponentClass<LiquidLevelObject> liquidLevelObject("LiquidLevelObject");

LiquidLevelObject::LiquidLevelObject() = default;
LiquidLevelObject::~LiquidLevelObject() = default;

void LiquidLevelObject::SetData(const DataRef& data) {
    SerializableData read;
    Engine::JsonReader::Read(data->additionalInfo, read);
    loadedData = read;
    if (mainCollider2D) mainCollider2D->SetSize(read.size);
    if (gradientSpriteRenderer) gradientSpriteRenderer->SetSize(read.size);
    ComponentLevelObject::SetData(data);
}

void LiquidLevelObject::InitializeComponents() {
    if (components.empty()) {
        components.push_back(std::make_unique<LiquidSlowdownComponent>());
        components.push_back(std::make_unique<LiquidObjectsFullyCoveredComponent>());
        components.push_back(std::make_unique<LiquidShapeGraphicsComponent>());
        components.push_back(std::make_unique<LiquidBackgroundIdleComponent>());
        components.push_back(std::make_unique<LiquidProjectileEffectComponent>());
        components.push_back(std::make_unique<LiquidSoundComponent>());
    }
    for (const auto& component : components) component->Initialize(*this);
}

void LiquidLevelObject::EnableComponents() {
    for (const auto& component : components) component->Enable();
}

void LiquidLevelObject::DisableComponents() {
    for (const auto& component : components) component->Disable();
}

void LiquidLevelObject::SerializableData::Fields(Engine::FieldVisitor& visit) {
    visit("size", size);
    visit("type", type);
}

void LiquidLevelObject::Fields(Engine::FieldVisitor& visit) {
    ComponentLevelObject::Fields(visit);
    visit("gradientSpriteRenderer", gradientSpriteRenderer);
    visit("mainCollider2D", mainCollider2D);
    visit("collisionNotifier", collisionNotifier);
    visit("spriteShapeController", spriteShapeController);
}

}  // namespace Trazzle
