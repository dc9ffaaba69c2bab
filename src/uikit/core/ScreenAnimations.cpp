#include "uikit/core/ScreenAnimations.h"

#include "core/ioc/Errors.h"
#include "engine/scene/ComponentMethods.h"

namespace Modules::UiKit {

static const Engine::ComponentClass<ScreenAnimations> component("ScreenAnimations");

struct ScreenAnimations::ClipMethods {
    static inline const Engine::ComponentMethods<ScreenAnimations> methods{
        {"Animator_OnShow_Internal", &ScreenAnimations::Animator_OnShow_Internal},
        {"Animator_OnHide_Internal", &ScreenAnimations::Animator_OnHide_Internal}};
};

void ScreenAnimations::Fields(Engine::FieldVisitor& visit) { FIELDS(screenAnimator, showTrigger, hideTrigger); }

std::vector<std::string> ScreenAnimations::Triggers() const {
    return screenAnimator ? screenAnimator->TriggerNames() : std::vector<std::string>();
}

void ScreenAnimations::Play(State next, const std::string& trigger, Callback callback) {
    if (state == next) throw Foundation::InvalidOperation("");
    state = next;
    actionCallback = std::move(callback);
    screenAnimator->SetTrigger(trigger);
    screenAnimator->Advance();
}

void ScreenAnimations::Finish() {
    state = State::None;
    const Callback callback = std::exchange(actionCallback, {});
    callback(*this);
}

}  // namespace Modules::UiKit
