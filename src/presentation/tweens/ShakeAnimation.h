#pragma once

#include "engine/animation/Tweens.h"
#include "presentation/tweens/CameraShakeSettings.h"

namespace Trazzle {

// A shake of a node, in steps of whole units.
class ShakeAnimation {
public:
    CameraShakeSettings::Shake settings;

    void Play(Engine::Node& shakeTransform, Engine::Key shakeId, const Engine::Action<>& callback = nullptr) const;
    // Ends at once every tween of that id; their callbacks run.
    static void Stop(Engine::Key shakeId) { Engine::Tweens::Complete(shakeId); }

    void Fields(Engine::FieldVisitor& visit) { FIELDS(settings); }
};

}  // namespace Trazzle
