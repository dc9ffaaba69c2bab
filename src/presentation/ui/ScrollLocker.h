#pragma once

#include "engine/ui/PointerEvents.h"

namespace Trazzle {

// An area that can be touched without scrolling what lies around it.
class ScrollLocker final : public Engine::Component,
                           public Engine::IPointerEnterHandler,
                           public Engine::IPointerExitHandler {
public:
    void OnStart() override;
    void OnPointerEnter(Engine::PointerEventData& data) override;
    void OnPointerExit(Engine::PointerEventData& data) override;

private:
    Engine::Ref<Engine::Component> dragHandler;
};

}  // namespace Trazzle
