#pragma once

#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle::Ui {

// How far the camera stands above the scene behind a screen.
struct CameraOffsetSettings {
    float offsetY = 0;
    VectorAnimation animation;  // its duration and curve count

    void Fields(Engine::FieldVisitor& visit) { FIELDS(offsetY, animation); }
};

}  // namespace Trazzle::Ui
