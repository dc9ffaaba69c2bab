#include "presentation/ui/PressButtonUtility.h"

#include "engine/animation/Animator.h"
#include "engine/scene/Node.h"
#include "presentation/screens/EventSystemController.h"

namespace Trazzle {

using Engine::Button;
using Engine::PointerEventData;

namespace {

void SetTrigger(const Button& button, const std::string& trigger) {
    if (auto* animator = button.Get<Engine::Animator>()) animator->SetTrigger(trigger);
}

}  // namespace

void PressButtonUtility::ImmitateButtonUp(Button& target, PointerEventData& pointerEventData) {
    if (pointerEventData.SelectedNode() != &target.Owner()) return;
    EventSystemController::SetSelectedSceneNode(nullptr);
    target.OnPointerExit(pointerEventData);
    target.OnPointerUp(pointerEventData);
    target.OnDeselect();
}

void PressButtonUtility::ImmitateButtonClick(Button& target, PointerEventData& pointerEventData) {
    if (pointerEventData.SelectedNode() != &target.Owner()) return;
    const Engine::Ref<Button> button(&target);
    target.Click();
    if (button) ImmitateButtonUp(*button, pointerEventData);
    EventSystemController::SetSelectedSceneNode(nullptr);
}

// The lock goes with the button, should the routine be stopped.
Engine::Routine PressButtonUtility::PressRoutine(Engine::Ref<Button> target, Data data, Engine::Action<> onPress) {
    EventSystemController::SetSystemEnabled(false, target);
    co_await Engine::Seconds(data.tapDelay);
    if (!target) co_return;
    onPress();
    if (!target) co_return;
    SetTrigger(*target, target->Triggers().pressed);
    co_await Engine::Seconds(data.tapDuration);
    if (!target) co_return;
    SetTrigger(*target, target->Triggers().highlighted);
    SetTrigger(*target, target->Triggers().normal);
    co_await Engine::Seconds(data.afterTapDelay);
    if (!target) co_return;
    target->Click();
    EventSystemController::SetSystemEnabled(true, target);
}

}  // namespace Trazzle
