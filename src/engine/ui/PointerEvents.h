#pragma once

#include "engine/base/Enum.h"
#include "engine/scene/Node.h"

namespace Engine {

class Canvas;

// Something touchable under a point of the window.
struct RaycastResult {
    Ref<Node> node;
    Ref<Canvas> canvas;
    Vector2 screenPoint;
    Vector3 worldPoint;
};

// One finger on the user interface, from its press to its release. All places are in pixels of the window.
struct PointerEventData {
    int pointerId = 0;
    Vector2 position;
    // The whole movement since the frame before.
    Vector2 delta;
    Vector2 pressPosition;
    // What lies under the finger now, and what lay there when it came down.
    RaycastResult current;
    RaycastResult pressed;

    Ref<Node> pressedNode;  // gets the release
    Ref<Node> clickedNode;  // gets the click, unless a drag begins
    Ref<Node> draggedNode;  // gets the drag
    bool isDragging = false;

    // What is selected now, whoever asks.
    Node* SelectedNode() const;
};

enum class PointerEventType {
    PointerEnter = 0,
    PointerExit = 1,
    PointerDown = 2,
    PointerUp = 3,
    PointerClick = 4,
    BeginDrag = 5,
    Drag = 6,
    EndDrag = 7,
    Select = 8,
    Deselect = 9,
    Submit = 10
};
ENUM_NAMES(PointerEventType, PointerEnter, PointerExit, PointerDown, PointerUp, PointerClick, BeginDrag, Drag, EndDrag,
           Select, Deselect, Submit)

// Components that want an event implement its interface. Enter, exit, select, deselect and submit go to the node
// itself; the others to the nearest node above the finger that has a running handler. Every handler there is called.

template <PointerEventType T>
struct PointerHandler {
    static constexpr PointerEventType Type = T;
    virtual ~PointerHandler() = default;
};
// The finger came over the node or something below it; left it, or was lifted.
struct IPointerEnterHandler : PointerHandler<PointerEventType::PointerEnter> {
    virtual void OnPointerEnter(PointerEventData& data) = 0;
};
struct IPointerExitHandler : PointerHandler<PointerEventType::PointerExit> {
    virtual void OnPointerExit(PointerEventData& data) = 0;
};
struct IPointerDownHandler : PointerHandler<PointerEventType::PointerDown> {
    virtual void OnPointerDown(PointerEventData& data) = 0;
};
// Comes before the click and the end of a drag; when a drag begins elsewhere, already then.
struct IPointerUpHandler : PointerHandler<PointerEventType::PointerUp> {
    virtual void OnPointerUp(PointerEventData& data) = 0;
};
struct IPointerClickHandler : PointerHandler<PointerEventType::PointerClick> {
    virtual void OnPointerClick(PointerEventData& data) = 0;
};
struct IBeginDragHandler : PointerHandler<PointerEventType::BeginDrag> {
    virtual void OnBeginDrag(PointerEventData& data) = 0;
};
// Only nodes with this handler can be dragged.
struct IDragHandler : PointerHandler<PointerEventType::Drag> {
    // The finger came down and may begin to drag.
    virtual void OnPotentialDrag(PointerEventData&) {}
    virtual void OnDrag(PointerEventData& data) = 0;
};
struct IEndDragHandler : PointerHandler<PointerEventType::EndDrag> {
    virtual void OnEndDrag(PointerEventData& data) = 0;
};
struct ISelectHandler : PointerHandler<PointerEventType::Select> {
    virtual void OnSelect() = 0;
};
struct IDeselectHandler : PointerHandler<PointerEventType::Deselect> {
    virtual void OnDeselect() = 0;
};
// The return key was pressed while the node was selected.
struct ISubmitHandler : PointerHandler<PointerEventType::Submit> {
    virtual void OnSubmit() = 0;
};

}  // namespace Engine
