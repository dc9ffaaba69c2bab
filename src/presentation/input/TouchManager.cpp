#include "presentation/input/TouchManager.h"

#include "engine/base/Clock.h"
#include "engine/ui/EventSystem.h"
#include "game/SceneActorLifecycle.h"
#include "presentation/screens/EventSystemController.h"
#include "presentation/screens/UiScreenManager.h"

namespace Trazzle {

static const Engine::ComponentClass<TouchManager> touchManager("TouchManager");

// Whoever holds on longer than that aims, in seconds.
static constexpr double longestTap = 0.25;

void TouchManager::Initialize() {
    Engine::Input::SetMultiTouch(false);
    SetEnabled(true);
}

void TouchManager::SetEnabled(bool value) {
    if (value == isEnabled) return;
    isEnabled = value;
    if (value) {
        SceneActorLifecycle::OnUpdate.Add(this, &TouchManager::Poll);
        for (const Engine::Touch& touch : Engine::Input::Touches()) HandlePress(touch.position);
    } else {
        SceneActorLifecycle::OnUpdate.Remove(this, &TouchManager::Poll);
    }
    OnSwitch.Raise(value);
}

void TouchManager::BeginLate(Engine::Vector2 pressPosition) {
    if (isEnabled && !isBegan && Ui::UiScreenManager::Instance()->IsTouchable()) Continue(pressPosition);
}

void TouchManager::Poll(float) {
    for (const Engine::Touch& touch : Engine::Input::Touches()) Handle(touch);
}

void TouchManager::HandlePress(Engine::Vector2 place) {
    secondTap.reset();
    if (EventSystemController::HasJustClicked()) secondTap = {place, Engine::Clock::UnscaledTime()};
}

void TouchManager::Handle(const Engine::Touch& touch) {
    // Who has tapped a button twice does not mean the level that has opened in its place. Who draws or aims there does.
    if (touch.phase == Engine::TouchPhase::Began) HandlePress(touch.position);
    const bool isSecondTap = secondTap && Engine::Clock::UnscaledTime() - secondTap->begunAt < longestTap &&
                             Distance(touch.position, secondTap->place) <= Engine::EventSystem::DragThreshold();
    if (secondTap && !isSecondTap) {
        const Engine::Vector2 place = std::exchange(secondTap, std::nullopt)->place;
        if (!EventSystemController::IsPlaceOverSceneNode(place)) BeginLate(place);
    }
    // In a long frame the finger has been in many places, and a line leads through all of them.
    for (const Engine::Vector2 place : touch.way) {
        if (!isSecondTap && Ui::UiScreenManager::Instance()->IsTouchable() &&
            !EventSystemController::IsPlaceOverSceneNode(place))
            Continue(place);
    }
    const bool isTouchable = !isSecondTap && Ui::UiScreenManager::Instance()->IsTouchable();
    const bool isBlocked = !isTouchable || EventSystemController::IsPointerOverSceneNode(touch.finger);
    switch (touch.phase) {
        case Engine::TouchPhase::Began:
            Begin(touch.position, isTouchable);
            break;
        case Engine::TouchPhase::Moved:
        case Engine::TouchPhase::Stationary:
            if (!isBlocked) Continue(touch.position);
            break;
        case Engine::TouchPhase::Ended:
            End(!isBlocked, touch.position);
            break;
        case Engine::TouchPhase::Canceled:
            End(false, touch.position);
            break;
    }
    OnTouchPhase.Raise(touch.phase);
}

// What lies under the finger decides, not what is selected: the press has just cleared the selection.
void TouchManager::Begin(Engine::Vector2 position, bool isTouchable) {
    const bool isOverUi = EventSystemController::HasEventSystem() && !Engine::EventSystem::RaycastAll(position).empty();
    if (isTouchable && !isOverUi) {
        OnFirstTouch.Raise(position);
        Continue(position);
    }
    if (isBeganAnywhere) return;
    isBeganAnywhere = true;
    OnBeganTouchAnywhere.Raise();
}

void TouchManager::Continue(Engine::Vector2 position) {
    (std::exchange(isBegan, true) ? OnMove : OnBegan).Raise(position);
}

void TouchManager::End(bool isSuccess, Engine::Vector2 position) {
    if (std::exchange(isBegan, false)) OnEnded.Raise(isSuccess, position);
    if (std::exchange(isBeganAnywhere, false)) OnEndTouchAnywhere.Raise();
}

}  // namespace Trazzle
