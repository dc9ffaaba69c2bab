#pragma once

#include <vector>

#include "engine/base/Curve.h"
#include "engine/storage/SettingsAsset.h"

namespace Trazzle {

// Slow motion and a close look when a level is won.
class LevelWinMotionSettings final : public Engine::SettingsAsset {
public:
    struct Zoom {
        float zoomFactor = 1;
        float duration = 0;
        Engine::Curve curve;

        void Fields(Engine::FieldVisitor& visit);
    };
    // One step of the slow motion.
    struct SlowMotion {
        float timeScaleEndValue = 1;
        float duration = 0;
        float delay = 0;
        Engine::Curve curve;  // the default easing when it is empty

        void Fields(Engine::FieldVisitor& visit);
    };
    struct CameraMove {
        Engine::Vector2 cameraRelative;  // in shares of the view
        float duration = 0;
        Engine::Curve curve;

        void Fields(Engine::FieldVisitor& visit);
    };

    Zoom zoom;
    std::vector<SlowMotion> slowMotion;
    CameraMove cameraMove;

    void Fields(Engine::FieldVisitor& visit) override;
};

}  // namespace Trazzle
