#include "presentation/ui/DraggableObject.h"

#include "engine/input/Input.h"

namespace Trazzle {

static const Engine::ComponentClass<DraggableObject> draggableObject("DraggableObject");

void DraggableObject::OnDrag(Engine::PointerEventData&) {
    const Engine::Vector2 pointer = Engine::Input::PointerPosition();
    Owner().SetPosition(mainCamera ? mainCamera->ScreenToWorld(pointer).XY() : pointer);
    OnDragged.Raise(*this);
}

void DraggableObject::OnEndDrag(Engine::PointerEventData&) { OnEndDragging.Raise(); }

}  // namespace Trazzle
