#include "presentation/effects/EffectsCreator.h"

#include "presentation/effects/EffectManager.h"

namespace Trazzle::Effects {

static const Engine::ComponentClass<EffectsCreator> effectsCreator("EffectsCreator");

void EffectsCreator::Fields(Engine::FieldVisitor& visit) {
    FIELDS(effectName, isLooped, isCreateOnAwake, targetLocalScale);
}

void EffectsCreator::OnCreated() {
    if (isCreateOnAwake) CreateEffect();
}

void EffectsCreator::OnStart() {
    if (!isCreateOnAwake) CreateEffect();
}

void EffectsCreator::CreateEffect() {
    EffectManager* manager = EffectManager::InstanceIfExist();
    if (!manager) return;
    const EffectLoan effect =
        manager->CreateSystem(effectName, isLooped, {}, {}, &Owner(), TransformMode::Local, false);
    if (effect) effect->Owner().SetLocalScale(targetLocalScale);
}

}  // namespace Trazzle::Effects
