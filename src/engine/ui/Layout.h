#pragma once

#include "engine/ui/RectTransform.h"

namespace Engine {

enum class Axis { X = 0, Y = 1 };
inline float& Along(Vector2& v, Axis axis) { return axis == Axis::X ? v.x : v.y; }
inline float Along(const Vector2& v, Axis axis) { return axis == Axis::X ? v.x : v.y; }

// How much room something wants along one axis. Below zero: no opinion.
struct LayoutSize {
    float min = -1;
    float preferred = -1;
    float flexible = -1;  // its share of what is left over
};

// Implemented by components that have a wish about the size of their rectangle.
struct ILayoutElement {
    virtual ~ILayoutElement() = default;
    virtual LayoutSize SizeAlong(Axis axis) = 0;
    // The highest one with an opinion counts; among equals the largest size.
    virtual int LayoutPriority() const { return 0; }
    virtual bool IgnoresLayout() const { return false; }
};

// Implemented by components that set the size of their own rectangle, or size and place of their children.
struct ILayoutController {
    virtual ~ILayoutController() = default;
    virtual bool PlacesChildren() const = 0;
    // From the leaves up, then from the top down; first along x, then along y, since heights may hang on widths.
    virtual void Measure(Axis) {}
    virtual void Arrange(Axis axis) = 0;
};

// Brings groups and fitters up to date. Runs by itself before anybody reads a size or place.
class Layout {
public:
    // The rectangle, its content or its wishes have changed.
    static void MarkForRebuild(RectTransform& rect);
    static void Resolve() {
        if (isPending && !isRunning) ResolvePending();
    }
    // What all layout elements on the node want together; never below zero.
    static LayoutSize SizeAlong(const RectTransform& rect, Axis axis);
    static bool IgnoresLayout(const RectTransform& rect);
    // True when a group on the parent sets its place.
    static bool IsPlacedByParent(const RectTransform& rect);

    // Called by the controllers when they are switched on and off.
    static void Attach(RectTransform& rect, ILayoutController& controller);
    static void Detach(RectTransform& rect, ILayoutController& controller);

    // Raises the events of all watched rectangles whose size has changed. Called before drawing.
    static void AnnounceDimensions();

private:
    friend class RectTransform;

    static void Watch(RectTransform& rect);
    static RectTransform* FindTop(RectTransform& rect);
    static void ResolvePending();
    static void Rebuild(RectTransform& top);
    static void Measure(RectTransform& rect, Axis axis);
    static void Arrange(RectTransform& rect, Axis axis);

    static inline bool isPending = false;
    static inline bool isRunning = false;
};

}  // namespace Engine
