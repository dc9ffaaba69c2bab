#include "engine/ui/EventTrigger.h"

namespace Engine {

static const ComponentClass<EventTrigger> eventTrigger("EventTrigger");

EventTrigger::Entry* EventTrigger::Find(PointerEventType type) {
    for (Entry& entry : entries) {
        if (entry.type == type) return &entry;
    }
    return nullptr;
}

bool EventTrigger::Takes(PointerEventType type) {
    if (type != PointerEventType::Drag) return Find(type);
    return Find(type) || Find(PointerEventType::BeginDrag) || Find(PointerEventType::EndDrag);
}

Event<PointerEventData&>& EventTrigger::On(PointerEventType type) {
    if (!Find(type)) entries.push_back({type, {}});
    return Find(type)->callback;
}

void EventTrigger::Raise(PointerEventType type, PointerEventData& data) {
    // Handlers may change the entries.
    const Entry* entry = Find(type);
    const Event<PointerEventData&> callback = entry ? entry->callback : Event<PointerEventData&>();
    callback.Raise(data);
}

}  // namespace Engine
