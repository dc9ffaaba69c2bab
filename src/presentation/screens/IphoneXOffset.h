#pragma once

#include "engine/ui/RectTransform.h"

namespace Trazzle {

// Moves an element out of the way of a notch.
class IphoneXOffset final : public Engine::Component {
public:
    // Each call moves it again. Nothing happens on screens without a notch.
    void ChangeOffset();

    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::RectTransform& TargetTransform();

    Engine::Vector2 offset;
    Engine::Ref<Engine::RectTransform> targetTransform;
};

}  // namespace Trazzle
