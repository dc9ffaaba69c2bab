#pragma once

#include "engine/ui/PointerEvents.h"

namespace Engine {

// Hands the events of its node on to whoever asked for them. Takes only the kinds it has an entry for.
class EventTrigger final : public Component,
                           public IPointerEnterHandler,
                           public IPointerExitHandler,
                           public IPointerDownHandler,
                           public IPointerUpHandler,
                           public IPointerClickHandler,
                           public IBeginDragHandler,
                           public IDragHandler,
                           public IEndDragHandler {
public:
    struct Entry {
        PointerEventType type = PointerEventType::PointerClick;
        Event<PointerEventData&> callback;

        void Fields(FieldVisitor& visit) { FIELDS(type); }
    };
    // One for each kind that was authored or added.
    std::vector<Entry>& Entries() { return entries; }
    Entry* Find(PointerEventType type);
    // Whether events of the kind stop here; all steps of a drag go together.
    bool Takes(PointerEventType type);
    // The entry's event, added if it is not there.
    Event<PointerEventData&>& On(PointerEventType type);

    void Fields(FieldVisitor& visit) override { FIELDS(entries); }

    void OnPointerEnter(PointerEventData& data) override { Raise(PointerEventType::PointerEnter, data); }
    void OnPointerExit(PointerEventData& data) override { Raise(PointerEventType::PointerExit, data); }
    void OnPointerDown(PointerEventData& data) override { Raise(PointerEventType::PointerDown, data); }
    void OnPointerUp(PointerEventData& data) override { Raise(PointerEventType::PointerUp, data); }
    void OnPointerClick(PointerEventData& data) override { Raise(PointerEventType::PointerClick, data); }
    void OnBeginDrag(PointerEventData& data) override { Raise(PointerEventType::BeginDrag, data); }
    void OnDrag(PointerEventData& data) override { Raise(PointerEventType::Drag, data); }
    void OnEndDrag(PointerEventData& data) override { Raise(PointerEventType::EndDrag, data); }

private:
    void Raise(PointerEventType type, PointerEventData& data);

    std::vector<Entry> entries;
};

}  // namespace Engine
