#pragma once

#include "engine/render/Camera.h"
#include "engine/ui/PointerEvents.h"

namespace Trazzle {

// Goes where the finger drags it.
class DraggableObject : public Engine::Component, public Engine::IDragHandler, public Engine::IEndDragHandler {
public:
    Engine::Event<DraggableObject&> OnDragged;
    Engine::Event<> OnEndDragging;

    // Without a camera the pixels of the screen are the places in the world.
    void SetupCamera(Engine::Camera* camera) { mainCamera = camera; }

    void OnDrag(Engine::PointerEventData& data) override;
    void OnEndDrag(Engine::PointerEventData& data) override;

private:
    Engine::Ref<Engine::Camera> mainCamera;
};

}  // namespace Trazzle
