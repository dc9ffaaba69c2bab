#pragma once

#include "engine/base/Event.h"
#include "engine/ui/PointerEvents.h"

namespace Trazzle::Ui {

// Tells of swipes: drags that go far enough. Each drag gives at most one.
class PointerHandler final : public Engine::Component,
                             public Engine::IBeginDragHandler,
                             public Engine::IDragHandler,
                             public Engine::IEndDragHandler {
public:
    Engine::Event<> OnLeftSwipe;
    Engine::Event<> OnRightSwipe;

    // Without a swipe.
    void EndDragging() { isDragging = false; }

    void OnBeginDrag(Engine::PointerEventData& data) override;
    void OnDrag(Engine::PointerEventData& data) override;
    void OnEndDrag(Engine::PointerEventData&) override { EndDragging(); }
    void OnDisabled() override { EndDragging(); }

private:
    static constexpr float swipeSensitive = 1.75f;  // inches, in any direction

    bool isDragging = false;
    Engine::Vector2 beginDragPoint;
};

}  // namespace Trazzle::Ui
