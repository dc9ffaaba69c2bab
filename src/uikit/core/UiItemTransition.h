#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

namespace Modules::UiKit {

// Shows and hides the screen or popup on its node by code. Derived classes play something and tell of its end.
class UiItemTransition : public Engine::Component {
public:
    Engine::Event<> OnUiItemShown;
    Engine::Event<> OnUiItemHidden;

    virtual void PlayShowTransition() {}
    virtual void PlayHideTransition() {}

protected:
    virtual void OnShown() { OnUiItemShown.Raise(); }
    virtual void OnHidden() { OnUiItemHidden.Raise(); }
};

// Fades the canvas group of its node from where it is; without a group it ends at once.
class CrossFadeTransitions final : public UiItemTransition {
public:
    void PlayShowTransition() override;
    void PlayHideTransition() override;

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(fadeTime); }

private:
    void Fade(float alpha, Engine::Action<> end);

    float fadeTime = 0;
};

}  // namespace Modules::UiKit
