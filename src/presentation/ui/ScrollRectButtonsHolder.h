#pragma once

#include <vector>

#include "presentation/ui/RubberScrollHelper.h"

namespace Trazzle {

// A button inside the content of a scroll view. It acts only while it is the selected one.
class IScrollButton {
public:
    virtual ~IScrollButton() = default;
    virtual Engine::RectTransform& ButtonRectTransform() const = 0;
    virtual Engine::Rect GetButtonWorldRect(Engine::Vector3 scale) const = 0;
    virtual void OnPointerUp(Engine::PointerEventData& pointerEventData) = 0;
    virtual void OnShouldClick(Engine::PointerEventData& pointerEventData) = 0;
};

// Lets a drag that begins on a button scroll the view: the button is released when the finger leaves it, and clicked
// when the finger is lifted above it.
class ScrollRectButtonsHolder final : public Engine::Tracked {
public:
    ScrollRectButtonsHolder(IScrollHelper& scrollHelper, std::vector<Engine::Ref<IScrollButton>> scrollButtons)
        : scrollHelper(&scrollHelper), scrollButtons(std::move(scrollButtons)) {}

    void Initialize();
    void Deinitialize();

private:
    void OnDragScrollStarted(Engine::PointerEventData& data);
    void OnDragScroll(Engine::PointerEventData& data);
    void OnDragScrollFinished(Engine::PointerEventData& data);
    void StopWatching();
    bool IsInside(const Engine::PointerEventData& data) const {
        return startDragRect.Contains(data.current.worldPoint.XY());
    }

    Engine::Ref<IScrollHelper> scrollHelper;
    std::vector<Engine::Ref<IScrollButton>> scrollButtons;
    Engine::Rect startDragRect;  // of the button on which the drag began
};

}  // namespace Trazzle
