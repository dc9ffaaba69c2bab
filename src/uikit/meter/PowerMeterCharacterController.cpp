#include "uikit/meter/PowerMeterCharacterController.h"

#include "core/ioc/EventDispatcher.h"
#include "engine/scene/ComponentMethods.h"
#include "engine/scene/Template.h"
#include "uikit/meter/PowerMeterService.h"

namespace Modules::UiKit {

using General::EventDispatcher;

static const Engine::ComponentClass<PowerMeterCharacterController> controller("PowerMeterCharacterController");
static const Engine::ComponentClass<PowerMeterCharacterEffects> effectsClass("PowerMeterCharacterEffects");
static const Engine::ComponentMethods<PowerMeterCharacterController> methods{
    {"Charging", &PowerMeterCharacterController::Charging}, {"Discharge", &PowerMeterCharacterController::Discharge}};

void PowerMeterCharacterEffects::StopAll() const {
    for (const auto& effect : {charging, godRays}) {
        effect->Stop();
        effect->SetTime(0);
    }
}

void PowerMeterCharacterController::OnEnabled() {
    effects->StopAll();
    onHitStartToken = EventDispatcher::Subscribe<PowerMeterOnHitStart>(
        {this, [this](const PowerMeterOnHitStart& hit) { PowerMeter_OnHitStart(hit.hitCount); }});
}

void PowerMeterCharacterController::OnDisabled() {
    effects->StopAll();
    EventDispatcher::Unsubscribe(onHitStartToken);
}

void PowerMeterCharacterController::PowerMeter_OnHitStart(int hits) {
    static constexpr const char* triggers[] = {"HitLight", "HitMedium", "HitHeavy"};
    SetHitEffect(hits);
    if (hits >= 1 && hits <= 3) animator->SetTrigger(triggers[hits - 1]);
    if (hits == 2) effects->godRays->Play();
}

void PowerMeterCharacterController::SetHitEffect(int hits) {
    hitEffectBlueprint = effects->states.at(static_cast<size_t>(hits - 1)).hitEffectBlueprint;
    if (hitEffect) hitEffect->Destroy();
}

void PowerMeterCharacterController::Charging() { effects->charging->Play(); }

void PowerMeterCharacterController::Discharge() {
    if (!hitEffectBlueprint) return;
    hitEffect = &Engine::Instantiate(*hitEffectBlueprint, effects->hitEffectRoot.Get());
    hitEffect->SetLayerOfTree(Owner().Layer());
}

}  // namespace Modules::UiKit
