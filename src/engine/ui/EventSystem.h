#pragma once

#include <limits>

#include "engine/input/Input.h"
#include "engine/ui/GraphicRaycaster.h"

namespace Engine {

// Turns touches into events for the components they hit, and keeps the selection. Switched off, no touch reaches any
// control. Works in any time scale.
//
// Every press first clears the selection; a selectable control under it then takes it. What is hidden or destroyed
// loses it. A drag over a button cancels its click and goes to the nearest thing above it that can be dragged.
class EventSystem final : public Component {
public:
    // The running one; nothing while there is none.
    static EventSystem* Current();

    // Nothing when the selected node is hidden or gone.
    Node* SelectedNode() const;
    void Select(Node* node);

    // Whether that finger is over something touchable; its record stays until the end of the frame in which it was
    // lifted. The mouse is finger 0, and also -1.
    bool IsPointerOver(int pointerId = -1) const;
    static std::vector<RaycastResult> RaycastAll(Vector2 screenPoint) {
        return GraphicRaycaster::RaycastAll(screenPoint);
    }

    // Switched on, hasty taps click nothing: the second half of a double tap, when something else lies there by now,
    // and what comes too soon to be meant for a control that is costly. Off for games in which the player hits whatever
    // comes.
    void SetHastyTapsIgnored(bool value) { ignoresHastyTaps = value; }
    // So recently that a tap may be the second half of a double one.
    bool HasJustClicked() const;

    // For a drag handler that does not want this drag: gives it to the next one above the node, if there is one.
    static bool PassDragOn(PointerEventData& data, const Node& from);
    // How far a finger moves before it drags, in pixels of the window.
    static float DragThreshold();

    // Called by the frame loop.
    void Process();
    void OnEnabled() override;
    void OnDisabled() override;

private:
    struct Pointer : PointerEventData {
        std::vector<Ref<Node>> entered;  // from the inside out
        bool isLifted = false;
        bool isOverAnything = false;
        int64_t frame = 0;  // of its last report
    };

    // True when it belongs to the series of quick taps at one place.
    bool CountTap(Vector2 place, const Ref<Node>& clickable);
    // Of whoever taps on while the system is off.
    void CountUnheardTaps(float);
    bool IsHasty(Vector2 place, const Ref<Node>& clickable);
    void Handle(const Touch& touch);
    Pointer& Find(int finger);
    void Hover(Pointer& pointer, Node* node);
    void Press(Pointer& pointer);
    void Drag(Pointer& pointer);
    void Release(Pointer& pointer, bool isCancelled);

    std::vector<std::unique_ptr<Pointer>> pointers;
    Ref<Node> selected;
    static constexpr double never = -std::numeric_limits<double>::infinity();
    double lastClickAt = never;

    bool ignoresHastyTaps = false;
    // The series of quick taps at one place.
    double seriesSince = never;
    Vector2 lastTap;
    double lastTapAt = never;
    Ref<Node> lastTapped;
    double lastOtherAt = never;  // when it last hit something else where that lies now
};

}  // namespace Engine
