#pragma once

#include "engine/base/Event.h"
#include "engine/device/Screen.h"
#include "engine/scene/Routine.h"

namespace Trazzle {

// Looks twice a second whether the screen has another size or the device was turned. It rests while the game is paused.
class ScreenChangesMonitor {
public:
    static inline Engine::Event<Engine::Vector2> OnResolutionChange;
    // A device that lies flat keeps the orientation it had.
    static inline Engine::Event<Engine::DeviceOrientation> OnDeviceOrientationChange;

    static void Initialize();
    static void Deinitialize();

private:
    static constexpr float CheckDelay = 0.5f;

    static Engine::Routine Monitor();
    static void Check();

    static inline Engine::Vector2 resolution;
    static inline Engine::DeviceOrientation orientation = Engine::DeviceOrientation::Unknown;
    static inline Engine::RoutineHandle monitorRoutine;
};

// What lies above the part of the screen that no notch cuts off, as a share of the canvas's height.
struct SafeOffset {
    static float GetSafeTopRatio() {
        return 1 - Engine::Screen::SafeArea().Max().y / static_cast<float>(Engine::Screen::Height());
    }
    // With room for a banner there.
    static float GetSafeTopWithBannerRatio() {
        constexpr float bannerHeight = 180;  // in pixels
        return GetSafeTopRatio() + bannerHeight / static_cast<float>(Engine::Screen::Height());
    }
};

}  // namespace Trazzle
