#pragma once

#include "engine/animation/Animator.h"
#include "engine/base/Event.h"

namespace Engine {

// On the state of an animator in which a view appears. Tells only the user that has put its animator here.
class ShowState final : public StateBehaviour {
public:
    Event<> OnShowBegin;
    Event<> OnShowEnd;

    void Initialize(Animator* value) { animator = value; }

    void OnEnter(Animator& running) override;
    void OnExit(Animator& running) override;
    bool MustEnd() const override { return true; }

private:
    Ref<Animator> animator;
};

// The same for the state in which it disappears.
class HideState final : public StateBehaviour {
public:
    Event<> OnHideBegin;
    Event<> OnHideEnd;

    void Initialize(Animator* value) { animator = value; }

    void OnEnter(Animator& running) override;
    void OnExit(Animator& running) override;
    bool MustEnd() const override { return true; }

private:
    Ref<Animator> animator;
};

}  // namespace Engine
