#include "engine/device/Screen.h"

#include "engine/render/Graphics.h"
#include "engine/render/Window.h"

namespace Engine {

namespace {

bool isAutoRotating = false;

}  // namespace

int Screen::Width() { return Graphics::Width(); }
int Screen::Height() { return Graphics::Height(); }
Rect Screen::SafeArea() { return {0, 0, static_cast<float>(Width()), static_cast<float>(Height())}; }
float Screen::DotsPerInch() { return Window::DotsPerInch(); }

DeviceOrientation Screen::Orientation() {
    return Width() > Height() ? DeviceOrientation::LandscapeLeft : DeviceOrientation::Portrait;
}

bool Screen::IsAutoRotating() { return isAutoRotating; }

void Screen::SetAutoRotating(bool value) {
    if (!value && Orientation() != DeviceOrientation::Portrait) Turn();
    isAutoRotating = value;
}

void Screen::Turn() {
    if (isAutoRotating) Window::Resize(Height(), Width());
}

}  // namespace Engine
