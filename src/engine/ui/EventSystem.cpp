#include "engine/ui/EventSystem.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/render/Graphics.h"
#include "engine/scene/FrameLoop.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventTrigger.h"
#include "engine/ui/Selectable.h"

namespace Engine {

static const ComponentClass<EventSystem> eventSystem("EventSystem");

namespace {

// In seconds.
constexpr double doubleTap = 0.3;
constexpr double slowestSeries = 1;   // who taps more slowly looks before each tap
constexpr double timeToRead = 0.5;    // a price
constexpr double timeToNotice = 2.2;  // for whoever taps on, that there is one
// How far apart the taps of a series may be, in heights of the window.
constexpr float reach = 0.08f;

std::vector<EventSystem*>& Running() {
    static std::vector<EventSystem*> systems;
    return systems;
}

template <class Handler>
Handler* AsHandler(Component& component) {
    auto* handler = component.IsRunning() ? dynamic_cast<Handler*>(&component) : nullptr;
    auto* trigger = handler ? dynamic_cast<EventTrigger*>(&component) : nullptr;
    return trigger && !trigger->Takes(Handler::Type) ? nullptr : handler;
}

// The nearest node, from this one up, that has a running handler.
template <class Handler>
Node* FindHandler(Node* node) {
    for (; node; node = node->Parent()) {
        for (const auto& component : node->Components()) {
            if (AsHandler<Handler>(*component)) return node;
        }
    }
    return nullptr;
}

// What a click there would reach.
Ref<Node> FindClickable(Vector2 place) {
    const std::vector<RaycastResult> hits = EventSystem::RaycastAll(place);
    return hits.empty() ? nullptr : FindHandler<IPointerClickHandler>(hits.front().node.Get());
}

// Calls every running handler on the node. Any of them may change the node's components.
template <class Handler, class... Args>
void Send(Node* node, void (Handler::*method)(Args...), std::type_identity_t<Args>... args) {
    if (!node) return;
    std::vector<Ref<Component>> snapshot;
    for (const auto& component : node->Components()) {
        if (AsHandler<Handler>(*component)) snapshot.push_back(component.get());
    }
    for (const Ref<Component>& component : snapshot) {
        Handler* handler = component ? AsHandler<Handler>(*component) : nullptr;
        if (handler) Guarded(NameOf(Handler::Type), [&] { (handler->*method)(args...); });
    }
}

}  // namespace

Node* PointerEventData::SelectedNode() const {
    const EventSystem* system = EventSystem::Current();
    return system ? system->SelectedNode() : nullptr;
}

EventSystem* EventSystem::Current() { return Running().empty() ? nullptr : Running().front(); }

void EventSystem::OnEnabled() {
    Running().push_back(this);
    listening.End();
}

void EventSystem::OnDisabled() {
    listening.To(FrameLoop::At(Phase::PointerEvents), this, &EventSystem::CountUnheardTaps);
    for (size_t i = 0; i < pointers.size(); ++i) Release(*pointers[i], true);
    Select(nullptr);
    std::erase(Running(), this);
}

float EventSystem::DragThreshold() { return static_cast<float>(Graphics::Height()) * 0.009f; }

// Selection

Node* EventSystem::SelectedNode() const {
    return selected && selected->IsActive() && !selected->IsDestroying() ? selected.Get() : nullptr;
}

void EventSystem::Select(Node* node) {
    const Ref<Node> former = std::exchange(selected, node);
    if (former == selected) return;
    Send(former.Get(), &IDeselectHandler::OnDeselect);
    if (node && selected == node) Send(node, &ISelectHandler::OnSelect);
}

// Pointers

bool EventSystem::IsPointerOver(int pointerId) const {
    for (const auto& pointer : pointers) {
        if (pointer->pointerId == std::max(pointerId, 0))
            return pointer->isOverAnything && pointer->frame + 1 >= Clock::FrameCount();
    }
    return false;
}

EventSystem::Pointer& EventSystem::Find(int finger) {
    for (const auto& pointer : pointers) {
        if (pointer->pointerId == finger) return *pointer;
    }
    pointers.push_back(std::make_unique<Pointer>());
    pointers.back()->pointerId = finger;
    return *pointers.back();
}

void EventSystem::Process() {
    std::erase_if(pointers, [](const auto& pointer) { return pointer->isLifted; });
    if (selected.Identity() && !SelectedNode()) Select(nullptr);
    if (Input::IsDown(KeyCode::Return)) Send(SelectedNode(), &ISubmitHandler::OnSubmit);
    const std::vector<Touch> touches = Input::Touches();
    for (const Touch& touch : touches) {
        if (IsRunning()) Handle(touch);
    }
}

void EventSystem::Handle(const Touch& touch) {
    Pointer& pointer = Find(touch.finger);
    pointer.position = touch.position;
    pointer.delta = touch.movement;
    const std::vector<RaycastResult> hits = RaycastAll(touch.position);
    const Ref<Canvas> former = pointer.current.canvas;
    pointer.isOverAnything = !hits.empty();
    pointer.frame = Clock::FrameCount();
    if (!hits.empty()) {
        pointer.current = hits.front();
    } else {
        pointer.current = {nullptr, former, touch.position, former ? former->ScreenToWorld(touch.position) : Vector3()};
    }
    Hover(pointer, pointer.current.node.Get());
    if (touch.phase == TouchPhase::Began) Press(pointer);
    Drag(pointer);
    if (touch.phase == TouchPhase::Ended) Release(pointer, false);
    if (touch.phase == TouchPhase::Canceled) Release(pointer, true);
}

void EventSystem::Hover(Pointer& pointer, Node* node) {
    std::vector<Ref<Node>> now;
    for (Node* at = node; at; at = at->Parent()) now.push_back(at);
    const std::vector<Ref<Node>> before = std::exchange(pointer.entered, now);
    const auto isIn = [](const std::vector<Ref<Node>>& list, const Ref<Node>& one) {
        return std::find(list.begin(), list.end(), one) != list.end();
    };
    for (const Ref<Node>& left : before) {
        if (!isIn(now, left)) Send(left.Get(), &IPointerExitHandler::OnPointerExit, pointer);
    }
    for (const Ref<Node>& entered : now) {
        if (!isIn(before, entered)) Send(entered.Get(), &IPointerEnterHandler::OnPointerEnter, pointer);
    }
}

bool EventSystem::HasJustClicked() const { return Clock::UnscaledTime() - lastClickAt < doubleTap; }

bool EventSystem::CountTap(Vector2 place, const Ref<Node>& clickable) {
    const double now = Clock::UnscaledTime();
    const bool isSeries =
        now - lastTapAt < slowestSeries && Distance(place, lastTap) < reach * static_cast<float>(Graphics::Height());
    if (!isSeries) {
        seriesSince = now;
        lastOtherAt = never;
    } else if (clickable != lastTapped && clickable == FindClickable(lastTap)) {
        lastOtherAt = lastTapAt;
    }
    lastTap = place;
    lastTapAt = now;
    lastTapped = clickable;
    return isSeries;
}

void EventSystem::CountUnheardTaps(float) {
    for (const Touch& touch : Input::Touches()) {
        if (touch.phase == TouchPhase::Began) CountTap(touch.position, FindClickable(touch.position));
    }
}

bool EventSystem::IsHasty(Vector2 place, const Ref<Node>& clickable) {
    const bool isSeries = CountTap(place, clickable);
    if (!ignoresHastyTaps) return false;
    const double now = Clock::UnscaledTime();
    const auto* control = clickable ? clickable->Get<Selectable>() : nullptr;
    if (!control || !control->IsCostly()) return now - lastOtherAt < doubleTap;
    const double readySince = control->ReadySince();
    const bool isDoubleTap = isSeries && HasJustClicked();
    const bool tapsOn =
        now - lastOtherAt < timeToNotice || (seriesSince < readySince && now - readySince < timeToNotice);
    const bool isUnread = now - control->EnabledAt() < timeToRead;
    return isDoubleTap || tapsOn || isUnread;
}

void EventSystem::Press(Pointer& pointer) {
    pointer.pressPosition = pointer.position;
    pointer.pressed = pointer.current;
    const Ref<Node> target = pointer.current.node;
    const Ref<Node> clickable = FindHandler<IPointerClickHandler>(target.Get());
    const bool isHasty = IsHasty(pointer.position, clickable);
    const auto* control = target && !isHasty ? target->GetAbove<Selectable>() : nullptr;
    Select(control && control->IsInteractable() ? &control->Owner() : nullptr);
    if (!target) return;
    pointer.draggedNode = FindHandler<IDragHandler>(target.Get());
    if (isHasty) return Send(pointer.draggedNode.Get(), &IDragHandler::OnPotentialDrag, pointer);
    pointer.clickedNode = clickable;
    Node* handler = FindHandler<IPointerDownHandler>(target.Get());
    pointer.pressedNode = handler ? handler : pointer.clickedNode.Get();
    Send(handler, &IPointerDownHandler::OnPointerDown, pointer);
    Send(pointer.draggedNode.Get(), &IDragHandler::OnPotentialDrag, pointer);
}

void EventSystem::Drag(Pointer& pointer) {
    if (!pointer.draggedNode) return;
    if (!pointer.isDragging) {
        if (Distance(pointer.position, pointer.pressPosition) <= DragThreshold()) return;
        pointer.isDragging = true;
        pointer.clickedNode = nullptr;
        if (pointer.pressedNode != pointer.draggedNode)
            Send(std::exchange(pointer.pressedNode, nullptr).Get(), &IPointerUpHandler::OnPointerUp, pointer);
        Send(pointer.draggedNode.Get(), &IBeginDragHandler::OnBeginDrag, pointer);
    }
    if (pointer.delta != Vector2()) Send(pointer.draggedNode.Get(), &IDragHandler::OnDrag, pointer);
}

bool EventSystem::PassDragOn(PointerEventData& data, const Node& from) {
    Node* next = FindHandler<IDragHandler>(from.Parent());
    if (!next) return false;
    data.draggedNode = next;
    Send(next, &IDragHandler::OnPotentialDrag, data);
    Send(next, &IBeginDragHandler::OnBeginDrag, data);
    return true;
}

void EventSystem::Release(Pointer& pointer, bool isCancelled) {
    // Any of these may switch the whole system off, which releases the pointer, too: each node is told once.
    pointer.isLifted = true;
    Send(std::exchange(pointer.pressedNode, nullptr).Get(), &IPointerUpHandler::OnPointerUp, pointer);
    const Ref<Node> clicked = std::exchange(pointer.clickedNode, nullptr);
    if (clicked && !isCancelled && FindHandler<IPointerClickHandler>(pointer.current.node.Get()) == clicked.Get()) {
        lastClickAt = Clock::UnscaledTime();
        Send(clicked.Get(), &IPointerClickHandler::OnPointerClick, pointer);
    }
    const Ref<Node> dragged = std::exchange(pointer.draggedNode, nullptr);
    if (std::exchange(pointer.isDragging, false)) Send(dragged.Get(), &IEndDragHandler::OnEndDrag, pointer);
    Hover(pointer, nullptr);
}

}  // namespace Engine
