#include "uikit/meter/TempAnimController.h"

#include "core/ioc/EventDispatcher.h"
#include "uikit/meter/PowerMeterService.h"

namespace Modules::UiKit {

using General::EventDispatcher;

static const Engine::ComponentClass<TempAnimController> component("TempAnimController");

void TempAnimController::OnEnabled() {
    onHitStartToken = EventDispatcher::Subscribe<PowerMeterOnHitStart>(
        {this, [this](const PowerMeterOnHitStart& hit) { PowerMeter_OnHitStart(hit.hitCount); }});
}

void TempAnimController::OnDisabled() { EventDispatcher::Unsubscribe(onHitStartToken); }

void TempAnimController::PowerMeter_OnHitStart(int hit) {
    static constexpr const char* triggers[] = {"HitWeak", "HitNormal", "HitHard"};
    if (hit >= 1 && hit <= 3) animator->SetTrigger(triggers[hit - 1]);
}

}  // namespace Modules::UiKit
