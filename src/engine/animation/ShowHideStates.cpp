/*
 * Registers two state behaviours by name and passes on the entering and leaving of their states as
 * events, but only for the animator that was given to Initialize.
 */
#include "engine/animation/ShowHideStates.h"

namespace Engine {

namespace {

const StateBehaviourClass<ShowState> showState("ShowState");
const StateBehaviourClass<HideState> hideState("HideState");

}  // namespace

void ShowState::OnEnter(Animator& running) {
    if (animator == &running) OnShowBegin.Raise();
}

void ShowState::OnExit(Animator& running) {
    if (animator == &running) OnShowEnd.Raise();
}

void HideState::OnEnter(Animator& running) {
    if (animator == &running) OnHideBegin.Raise();
}

void HideState::OnExit(Animator& running) {
    if (animator == &running) OnHideEnd.Raise();
}

}  // namespace Engine
