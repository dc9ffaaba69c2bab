#include "core/tools/CustomGUI.h"

#include <algorithm>
#include <limits>

#include "engine/base/Clock.h"
#include "engine/device/Screen.h"
#include "engine/input/Input.h"

namespace Modules::General {

static const Engine::ComponentClass<CustomGUI> customGui("CustomGUI");

void CustomGUI::Fields(Engine::FieldVisitor& visit) {
    FIELDS(shouldStopTouches, clicksCount, secondsForClicks, clicksRectMinRelativePosition,
           clicksRectMaxRelativePosition);
}

void CustomGUI::OnCreated() {
    SingletonSceneActor::OnCreated();
    ResetTaps();
    if (CustomDebug::Enable()) return;
    SetEnabled(false);
    Destroy();
}

void CustomGUI::ResetTaps() {
    clickTimes.assign(static_cast<size_t>(std::max(clicksCount, 1)), std::numeric_limits<double>::lowest());
}

void CustomGUI::OnUpdate() {
    NoteTap();
    const bool isGesture = Engine::Input::FingersCount() == 4 || Engine::Input::IsDown(Engine::KeyCode::RightMouse) ||
                           IsMultipleClicksSwitchAvailable();
    if (isGesture && !needShowDebugSwitch) {
        needShowDebugGui = !needShowDebugGui;
        ResetTaps();
    }
    needShowDebugSwitch = isGesture;
    if (!needShowDebugGui) return;
    if (shouldStopTouches) Engine::Input::HideFrame();
    OnDebugGUI.Raise();
}

void CustomGUI::NoteTap() {
    const auto& touches = Engine::Input::Touches();
    if (touches.empty() || touches.front().phase != Engine::TouchPhase::Began) return;
    const Engine::Vector2 screen(static_cast<float>(Engine::Screen::Width()),
                                 static_cast<float>(Engine::Screen::Height()));
    const Engine::Vector2 min = clicksRectMinRelativePosition * screen, max = clicksRectMaxRelativePosition * screen;
    const Engine::Vector2 tap = touches.front().position;
    if (tap.x < min.x || tap.x > max.x || tap.y < min.y || tap.y > max.y) return;
    clickTimes[clickTimesIndex] = Engine::Clock::RealTime();
    clickTimesIndex = (clickTimesIndex + 1) % clickTimes.size();
}

bool CustomGUI::IsMultipleClicksSwitchAvailable() const {
    const double oldest = Engine::Clock::RealTime() - secondsForClicks;
    return std::all_of(clickTimes.begin(), clickTimes.end(), [oldest](double time) { return time >= oldest; });
}

}  // namespace Modules::General
