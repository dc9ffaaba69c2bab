#pragma once

#include "engine/ui/Button.h"

namespace Trazzle {

// A button that changes its look only when it is pressed and released.
class AnimatedButton final : public Engine::Button {
public:
    void OnPointerEnter(Engine::PointerEventData&) override {}
    void OnPointerExit(Engine::PointerEventData&) override {}
    void OnSelect() override {}
    void OnDeselect() override {}
};

}  // namespace Trazzle
