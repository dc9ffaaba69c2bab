#pragma once

#include <optional>

#include "engine/animation/Animator.h"

namespace Modules::UiKit::Builder {

// What stands in the place of an item before it is built.
class ItemGroupZeroBuilding final : public Engine::Component {
public:
    enum class State { None = 0, Invisible = 1, Visible = 2, Destroying = 3 };

    // Calls back at the end of a state that has one. The present state goes on, for another one to tell.
    void SetState(State newState, Engine::Action<> whenFinished);
    void PlayDestroying(Engine::Action<> onFinish) { SetState(State::Destroying, std::move(onFinish)); }

    void OnUpdate() override;
    void OnDestroyed() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void Play(const std::string& trigger) const;

    float destroyingTime = 0;
    Engine::Ref<Engine::Node> ZeroObjects;
    Engine::Ref<Engine::Animator> animator;  // may be missing
    std::string IdleAnimationTrigger;
    std::string DestroyingAnimationTrigger;
    std::vector<Engine::Ref<Engine::Node>> objectsActivatedOnDestroying;

    std::optional<float> availableStateTime;
    float elapsedStateTime = 0;
    State currentState = State::None;
    Engine::Action<> onFinished;
};

}  // namespace Modules::UiKit::Builder
