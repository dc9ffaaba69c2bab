/*
 * Measures each drag from its starting point and raises a left or right swipe as soon as it is
 * long enough.
 */
#include "screens/menu/PointerHandler.h"

#include "engine/device/Screen.h"

namespace Trazzle::Ui {

static const Engine::ComponentClass<PointerHandler> component("PointerHandler");

void PointerHandler::OnBeginDrag(Engine::PointerEventData& data) {
    beginDragPoint = data.position;
    isDragging = true;
}

void PointerHandler::OnDrag(Engine::PointerEventData& data) {
    const Engine::Vector2 way = data.position - beginDragPoint;
    // Dividing by the density gives inches: at 160 dots per inch, 280 pixels are needed.
    if (!isDragging || way.Length() / Engine::Screen::DotsPerInch() < swipeSensitive) return;
    // Cleared before the event, so further moves of this drag raise nothing.
    isDragging = false;
    (way.x < 0 ? OnLeftSwipe : OnRightSwipe).Raise();
}

}  // namespace Trazzle::Ui
