#pragma once

#include "engine/base/Enum.h"
#include "engine/base/Math.h"

namespace Engine {

enum class DeviceOrientation {
    Unknown = 0,
    Portrait = 1,
    PortraitUpsideDown = 2,
    LandscapeLeft = 3,
    LandscapeRight = 4,
    FaceUp = 5,
    FaceDown = 6
};
ENUM_NAMES(DeviceOrientation, Unknown, Portrait, PortraitUpsideDown, LandscapeLeft, LandscapeRight, FaceUp, FaceDown)

// The screen of the device, which here is the window. All measures are in pixels from the lower left.
class Screen {
public:
    static int Width();
    static int Height();
    // What no notch and no rounded corner cuts off.
    static Rect SafeArea();
    static float DotsPerInch();

    // By the shape of the window.
    static DeviceOrientation Orientation();
    // Whether the picture may turn with the device.
    static bool IsAutoRotating();
    static void SetAutoRotating(bool value);
    // Turns the device by a quarter, as a player would. Without auto-rotation the picture stays as it is.
    static void Turn();
};

}  // namespace Engine
