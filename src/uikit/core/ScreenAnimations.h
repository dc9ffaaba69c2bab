#pragma once

#include "engine/animation/Animator.h"

namespace Modules::UiKit {

// Shows and hides a part of a screen by triggers. The clips tell of the end by calling the two internal methods.
class ScreenAnimations : public Engine::Component {
public:
    enum class State { None = 0, Showing = 1, Hiding = 2 };
    using Callback = Engine::Action<ScreenAnimations&>;

    // Throws while it is showing already. A call in the other direction takes over, and the former callback is dropped.
    virtual void Show(Callback callback) { Play(State::Showing, showTrigger, std::move(callback)); }
    virtual void Hide(Callback callback) { Play(State::Hiding, hideTrigger, std::move(callback)); }

    void Fields(Engine::FieldVisitor& visit) override;
    void OnDisabled() override { state = State::None; }

protected:
    // Nothing to choose from without an animator.
    virtual std::vector<std::string> Triggers() const;
    virtual void Animator_OnShow_Internal() { Finish(); }
    virtual void Animator_OnHide_Internal() { Finish(); }

private:
    struct ClipMethods;

    void Play(State next, const std::string& trigger, Callback callback);
    void Finish();

    Engine::Ref<Engine::Animator> screenAnimator;
    std::string showTrigger;
    std::string hideTrigger;
    State state = State::None;
    Callback actionCallback;
};
ENUM_NAMES(ScreenAnimations::State, None, Showing, Hiding)

}  // namespace Modules::UiKit
