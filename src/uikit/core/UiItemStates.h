#pragma once

#include "engine/animation/StateBehaviour.h"
#include "engine/base/Event.h"

namespace Modules::UiKit {

// On the state in which a screen or popup of the kit appears.
class UiItemShowStateMachineBehaviour final : public Engine::StateBehaviour {
public:
    Engine::Event<> OnUiItemShow;
    Engine::Event<> OnUiItemShown;

    void OnEnter(Engine::Animator&) override { OnUiItemShow.Raise(); }
    void OnExit(Engine::Animator&) override { OnUiItemShown.Raise(); }
    bool MustEnd() const override { return true; }
};

// The same for the state in which it disappears.
class UiItemHideStateMachineBehaviour final : public Engine::StateBehaviour {
public:
    Engine::Event<> OnUiItemHide;
    Engine::Event<> OnUiItemHidden;

    void OnEnter(Engine::Animator&) override { OnUiItemHide.Raise(); }
    void OnExit(Engine::Animator&) override { OnUiItemHidden.Raise(); }
    bool MustEnd() const override { return true; }
};

}  // namespace Modules::UiKit
