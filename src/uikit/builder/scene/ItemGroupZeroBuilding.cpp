#include "uikit/builder/scene/ItemGroupZeroBuilding.h"

#include "engine/base/Clock.h"

namespace Modules::UiKit::Builder {

static const Engine::ComponentClass<ItemGroupZeroBuilding> component("ItemGroupZeroBuilding");

void ItemGroupZeroBuilding::Fields(Engine::FieldVisitor& visit) {
    FIELDS(destroyingTime, ZeroObjects, animator, IdleAnimationTrigger, DestroyingAnimationTrigger,
           objectsActivatedOnDestroying);
}

void ItemGroupZeroBuilding::Play(const std::string& trigger) const {
    if (animator && !trigger.empty()) animator->SetTrigger(trigger);
}

void ItemGroupZeroBuilding::SetState(State newState, Engine::Action<> whenFinished) {
    onFinished = std::move(whenFinished);
    if (newState == currentState) return;
    const bool isDestroying = newState == State::Destroying;
    if (newState != State::None) {
        ZeroObjects->SetActive(newState != State::Invisible);
        for (const auto& object : objectsActivatedOnDestroying) object->SetActive(isDestroying);
        availableStateTime = isDestroying ? std::optional(destroyingTime) : std::nullopt;
        if (isDestroying) Play(DestroyingAnimationTrigger);
        if (newState == State::Visible) Play(IdleAnimationTrigger);
    }
    elapsedStateTime = 0;
    currentState = newState;
}

void ItemGroupZeroBuilding::OnUpdate() {
    elapsedStateTime += Engine::Clock::UnscaledDeltaTime();
    if (availableStateTime && elapsedStateTime > *availableStateTime) {
        const Engine::Action<> finished = std::exchange(onFinished, {});
        if (currentState == State::Destroying) SetState(State::Invisible, nullptr);
        return finished();
    }
    constexpr float degrees = 50;  // it is a whirl, not a turn
    if (currentState == State::Destroying)
        ZeroObjects->SetLocalRotation(ZeroObjects->LocalRotation() * Engine::Quaternion::Euler({0, degrees, 0}));
}

void ItemGroupZeroBuilding::OnDestroyed() {
    currentState = State::None;
    onFinished = nullptr;
}

}  // namespace Modules::UiKit::Builder
