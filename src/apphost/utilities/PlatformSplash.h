#pragma once

#include <string>

#include "engine/base/Enum.h"
#include "engine/base/Tracked.h"
#include "engine/render/Texture.h"

namespace Modules::Vantor::Utilities {

enum class PlatformSplashOrientation { Universal = 0, Portrait = 1, Landscape = 2 };
ENUM_NAMES(PlatformSplashOrientation, Universal, Portrait, Landscape)

// One of the pictures that a platform shows while the application starts.
class PlatformSplash {
public:
    // Without a width and height its size is free.
    PlatformSplash(std::string serializedPropertyName, std::string description, int width, int height, int targetDevice,
                   PlatformSplashOrientation orientation = PlatformSplashOrientation::Universal)
        : Description(std::move(description)),
          Width(width),
          Height(height),
          Orientation(orientation),
          TargetDevice(targetDevice),
          serializedPropertyName(std::move(serializedPropertyName)) {}
    PlatformSplash(std::string serializedPropertyName, std::string description, int targetDevice,
                   PlatformSplashOrientation orientation = PlatformSplashOrientation::Universal)
        : PlatformSplash(std::move(serializedPropertyName), std::move(description), 0, 0, targetDevice, orientation) {}

    const std::string Description;
    const int Width;
    const int Height;
    const PlatformSplashOrientation Orientation;
    const int TargetDevice;
    Engine::Ref<Engine::Texture> Texture;

    bool HasFixedSize() const { return Width >= 1 && Height > 0; }
    // Such as: Phone (1080x1920, Portrait)
    std::string ToString() const;

private:
    std::string serializedPropertyName;
};

}  // namespace Modules::Vantor::Utilities
