/*
 * Computes sizes and places of nested rectangles on demand. A change marks the topmost rectangle
 * that it can affect, which waits in a shared list until ResolvePending empties it. Each rebuild
 * finishes x before it starts y: Measure collects wishes from the leaves up, then Arrange hands
 * out sizes from the top down. Apart from that, watched rectangles remember the size last
 * announced, and AnnounceDimensions raises an event where it differs.
 */
#include "engine/ui/Layout.h"

#include "engine/base/Log.h"

namespace Engine {

namespace {

constexpr int mostRounds = 100;

std::vector<Ref<RectTransform>> pending;
std::vector<Ref<RectTransform>> watched;
// The top being rebuilt. Placing its children can mark it again, and MarkForRebuild ignores that,
// or it would queue itself over and over.
const RectTransform* running = nullptr;

bool PlacesChildren(const std::vector<ILayoutController*>& controllers) {
    return std::any_of(controllers.begin(), controllers.end(), [](auto* c) { return c->PlacesChildren(); });
}

}  // namespace

void Layout::Attach(RectTransform& rect, ILayoutController& controller) {
    rect.controllers.push_back(&controller);
    MarkForRebuild(rect);
}

void Layout::Detach(RectTransform& rect, ILayoutController& controller) {
    std::erase(rect.controllers, &controller);
    MarkForRebuild(rect);
}

bool Layout::IsPlacedByParent(const RectTransform& rect) {
    const RectTransform* parent = rect.ParentRect();
    if (!parent || !PlacesChildren(parent->controllers)) return false;
    return !IgnoresLayout(rect);
}

bool Layout::IgnoresLayout(const RectTransform& rect) {
    for (const auto& component : rect.Owner().Components()) {
        const auto* element = dynamic_cast<const ILayoutElement*>(component.get());
        if (element && component->IsEnabled() && element->IgnoresLayout()) return true;
    }
    return false;
}

// The highest rectangle of the unbroken chain of groups above; nothing where no controller cares.
RectTransform* Layout::FindTop(RectTransform& rect) {
    RectTransform* top = rect.controllers.empty() ? nullptr : &rect;
    for (RectTransform* parent = rect.ParentRect(); parent && PlacesChildren(parent->controllers);
         parent = parent->ParentRect()) {
        top = parent;
    }
    return top;
}

void Layout::MarkForRebuild(RectTransform& rect) {
    RectTransform* top = FindTop(rect);
    // Without a controller there is nothing to do, and the flag keeps a top from being queued
    // twice.
    if (!top || top->isAwaitingLayout || top == running) return;
    top->isAwaitingLayout = true;
    pending.push_back(top);
    isPending = true;
}

void Layout::ResolvePending() {
    // Keeps Resolve from starting again when a controller reads a size during the rebuild.
    isRunning = true;
    for (int round = 0; !pending.empty(); ++round) {
        // Rebuilding can queue further tops for the next round. Two that keep changing each other
        // would go on for ever, so after 100 rounds the rest is dropped.
        if (round == mostRounds) {
            Log::Once(LogType::Error, "The layout of " + pending.front()->Name() + " never comes to rest");
            for (const auto& rect : std::exchange(pending, {})) rect->isAwaitingLayout = false;
            break;
        }
        for (const Ref<RectTransform>& rect : std::exchange(pending, {})) {
            // It may have been destroyed while it waited.
            if (!rect) continue;
            rect->isAwaitingLayout = false;
            if (!rect->controllers.empty()) Rebuild(*rect);
        }
    }
    isPending = false;
    isRunning = false;
}

void Layout::Rebuild(RectTransform& top) {
    running = &top;
    Guarded("layout", [&] {
        for (const Axis axis : {Axis::X, Axis::Y}) {
            Measure(top, axis);
            Arrange(top, axis);
        }
    });
    running = nullptr;
}

void Layout::Measure(RectTransform& rect, Axis axis) {
    // A rectangle without controllers ends the descent; groups below it are tops of their own and
    // get marked separately.
    if (rect.controllers.empty()) return;
    for (Node* child : rect.Owner().Children()) {
        auto* below = child->IsActiveSelf() ? child->Get<RectTransform>() : nullptr;
        if (below) Measure(*below, axis);
    }
    for (ILayoutController* controller : rect.controllers) controller->Measure(axis);
}

void Layout::Arrange(RectTransform& rect, Axis axis) {
    if (rect.controllers.empty()) return;
    // The own size first: it decides the children's places.
    for (const bool places : {false, true}) {
        for (ILayoutController* controller : rect.controllers) {
            if (controller->PlacesChildren() == places) controller->Arrange(axis);
        }
    }
    for (Node* child : rect.Owner().Children()) {
        auto* below = child->IsActiveSelf() ? child->Get<RectTransform>() : nullptr;
        if (below) Arrange(*below, axis);
    }
}

LayoutSize Layout::SizeAlong(const RectTransform& rect, Axis axis) {
    struct Choice {
        float value = 0;
        int priority = INT32_MIN;
        void Offer(float other, int otherPriority) {
            // Negative offers are no opinion. A preferred 50 at priority 1 beats an 80 at priority
            // 0, while at equal priority the 80 would win.
            if (other < 0 || otherPriority < priority) return;
            value = otherPriority > priority ? other : std::max(value, other);
            priority = otherPriority;
        }
    };
    Choice min, preferred, flexible;
    for (const auto& component : rect.Owner().Components()) {
        auto* element = dynamic_cast<ILayoutElement*>(component.get());
        if (!element || !component->IsEnabled() || component->IsDestroying()) continue;
        const LayoutSize size = element->SizeAlong(axis);
        const int priority = element->LayoutPriority();
        min.Offer(size.min, priority);
        preferred.Offer(size.preferred, priority);
        flexible.Offer(size.flexible, priority);
    }
    // Values without an offer stayed 0, and the preferred size is never less than the least: 40
    // and 30 give 40.
    return {min.value, std::max(min.value, preferred.value), flexible.value};
}

void Layout::Watch(RectTransform& rect) {
    if (rect.isWatched) return;
    rect.isWatched = true;
    // Changes count from here on; the present size is not announced.
    rect.announcedSize = rect.Size();
    watched.push_back(&rect);
}

void Layout::AnnounceDimensions() {
    // By index and with a copied reference, since a handler may add to the list and so move its
    // elements.
    for (size_t i = 0; i < watched.size(); ++i) {
        const Ref<RectTransform> rect = watched[i];
        if (!rect || !rect->IsRunning() || rect->Size() == rect->announcedSize) continue;
        // Stored before the event, so that resizing by a handler shows up as a new difference.
        rect->announcedSize = rect->size;
        Guarded("OnDimensionsChanged", [&] { rect->onDimensionsChanged.Raise(); });
    }
    std::erase_if(watched, [](const Ref<RectTransform>& rect) { return !rect; });
}

}  // namespace Engine
