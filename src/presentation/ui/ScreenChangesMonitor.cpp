/*
 * Polls the screen from one endless fiberlet and raises an event when the size or orientation
 * differs from the one remembered in the static fields. Initialize takes the present values as the
 * baseline before the polling starts, so the state found at the start is not itself reported.
 */
#include "presentation/ui/ScreenChangesMonitor.h"

#include "game/SceneActorLifecycle.h"

namespace Trazzle {

using Engine::DeviceOrientation;
using Engine::Screen;

namespace {

Engine::Vector2 ScreenSize() { return {static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height())}; }

}  // namespace

void ScreenChangesMonitor::Initialize() {
    // A second start would otherwise leave two fiberlets polling the same fields.
    Deinitialize();
    resolution = ScreenSize();
    orientation = Screen::Orientation();
    monitorRoutine = SceneActorLifecycle::PlayFiberlet(Monitor());
}

void ScreenChangesMonitor::Deinitialize() {
    SceneActorLifecycle::StopPlayingFibrelet(std::exchange(monitorRoutine, {}));
}

Engine::Routine ScreenChangesMonitor::Monitor() {
    while (true) {
        Check();
        co_await Engine::Seconds(CheckDelay);
    }
}

void ScreenChangesMonitor::Check() {
    if (ScreenSize() != resolution) {
        resolution = ScreenSize();
        OnResolutionChange.Raise(resolution);
    }
    const DeviceOrientation seen = Screen::Orientation();
    const bool isFlat =
        seen == DeviceOrientation::Unknown || seen == DeviceOrientation::FaceUp || seen == DeviceOrientation::FaceDown;
    // Portrait, then face up, then portrait again raises nothing.
    if (isFlat || seen == orientation) return;
    orientation = seen;
    OnDeviceOrientationChange.Raise(orientation);
}

}  // namespace Trazzle
