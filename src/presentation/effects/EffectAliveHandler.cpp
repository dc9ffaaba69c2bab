/*
 * Keeps a list of effects and, at intervals, pushes those without live particles to the pool. An
 * effect leaves the list through its OnPushed event, so one that somebody else gave back is
 * dropped as well.
 */
#include "presentation/effects/EffectAliveHandler.h"

namespace Trazzle::Effects {

EffectAliveHandler::EffectAliveHandler(PoolHelper& poolHelper, float checkDelay)
    : poolHelper(poolHelper), checkDelay(checkDelay) {
    systems.reserve(64);
}

void EffectAliveHandler::BindComponent(EffectHandler& component) {
    component.OnPushed.Add(this, &EffectAliveHandler::Component_OnPushed);
    systems.push_back(&component);
}

void EffectAliveHandler::CustomUpdate(float deltaTime) {
    // With a delay of 1 and steps of 0.5, two calls add up the time and the third one looks.
    if (checkTime < checkDelay) {
        checkTime += deltaTime;
        return;
    }
    CheckAliveComponents();
    checkTime = 0;
}

// Each push takes its entry out of the list, and whoever hears of it may give back others.
void EffectAliveHandler::CheckAliveComponents() {
    std::erase(systems, nullptr);
    for (size_t i = systems.size(); i-- > 0;) {
        // If a push at index 4 takes three of five entries out, indices 3 and 2 are past the end
        // and are skipped.
        EffectHandler* effect = i < systems.size() ? systems[i].Get() : nullptr;
        if (effect && !effect->IsAlive()) poolHelper.PushObject(effect);
    }
}

void EffectAliveHandler::Component_OnPushed(EffectHandler& pushedComponent) {
    pushedComponent.OnPushed.Remove(this, &EffectAliveHandler::Component_OnPushed);
    std::erase(systems, &pushedComponent);
}

}  // namespace Trazzle::Effects
