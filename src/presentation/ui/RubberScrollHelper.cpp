#include "presentation/ui/RubberScrollHelper.h"

#include "engine/base/Format.h"
#include "engine/base/Log.h"

namespace Trazzle {

using Engine::RectTransform;
using Engine::Vector3;

RubberScrollHelper::RubberScrollHelper(Engine::ScrollRect& scrollRect, Engine::Canvas& canvas,
                                       Engine::EventTrigger* eventTrigger)
    : scrollRect(&scrollRect), eventTrigger(eventTrigger), mainCanvas(&canvas), canvasHeight(canvas.Box().Height()) {}

Vector3 RubberScrollHelper::ScrollTopPosition() const {
    const RectTransform& content = Content();
    const float anchor = (content.AnchorMin().y + content.AnchorMax().y) / 2;
    Vector3 position = content.AnchoredPosition3D();
    position.y = canvasHeight * (1 - anchor) - content.Height() * (1 - content.Pivot().y);
    return position;
}

Vector3 RubberScrollHelper::ScrollBottomPosition() const {
    return ScrollTopPosition() + Vector3(0, Content().Height() - canvasHeight);
}

Vector3 RubberScrollHelper::GetSnapPosition(const RectTransform& target) const {
    const Engine::Node& view = scrollRect->Owner();
    return view.ToLocal(Content().Owner().Position()) - view.ToLocal(target.Owner().Position());
}

Vector3 RubberScrollHelper::GetCentredSnapPosition(const RectTransform& target) const {
    return {0, GetSnapPosition(target).y + canvasHeight * 0.5f, 0};
}

Vector3 RubberScrollHelper::GetElementViewPosition(const RectTransform& target) const {
    return ViewportRectTransform().Owner().ToLocal(target.Owner().Position());
}

void RubberScrollHelper::ExpandContent(const RectTransform& centralLineLayout, Engine::Vector2 additionalSizeDelta) {
    const Engine::Vector2 size(Content().SizeDelta().x, centralLineLayout.Height());
    Content().SetSizeDelta(size + additionalSizeDelta);
}

void RubberScrollHelper::Scroll(Vector3 beginPosition, Vector3 endPosition, VectorAnimation& animation,
                                Engine::Key handler, const Engine::Action<>& callback,
                                const Engine::Action<Vector3>& onScroll) {
    scrollRect->SetEnabled(false);
    Content().SetAnchoredPosition3D(beginPosition);
    animation.SetupBeginValue(beginPosition);
    animation.SetupEndValue(endPosition);
    const auto move = [content = scrollRect->Content(), onScroll](Vector3 position) {
        content->SetAnchoredPosition3D(position);
        onScroll(position);
    };
    const auto finish = [view = scrollRect, callback] {
        if (view) view->SetEnabled(true);
        callback();
    };
    animation.Play({scrollRect->Content(), move}, handler, finish);
}

Engine::EventTrigger::Entry* RubberScrollHelper::FindTriggerEntry(Engine::PointerEventType eventTriggerType) const {
    if (!eventTrigger) {
        Engine::Log::Error("Event Trigger was not setted");
        return nullptr;
    }
    Engine::EventTrigger::Entry* entry = eventTrigger->Find(eventTriggerType);
    if (!entry)
        Engine::Log::Error(
            Engine::Format("Can't find EventTriggerType {0} in {1}", eventTriggerType, eventTrigger->Name()));
    return entry;
}

void RubberScrollHelper::AddCallback(const PointerCallback& callback, Engine::PointerEventType eventTriggerType) {
    if (auto* entry = FindTriggerEntry(eventTriggerType)) entry->callback.Add(callback);
}

void RubberScrollHelper::RemoveCallback(const PointerCallback& callback, Engine::PointerEventType eventTriggerType) {
    if (auto* entry = FindTriggerEntry(eventTriggerType)) entry->callback.Remove(callback);
}

}  // namespace Trazzle
