#pragma once

#include "engine/base/Event.h"
#include "engine/ui/DraggedRow.h"

namespace Engine {

// A row of pages of which one stands in the middle of the view. Dragged sideways, it comes to rest on a page.
class PagedView final : public DraggedRow {
public:
    static constexpr int Last = INT32_MAX;

    // Raised with the index whenever another page becomes the current one.
    Event<int> OnPageChanged;

    size_t PageCount() const { return pages.size(); }
    RectTransform* Page(int index) const;
    // -1 for what is no page.
    int IndexOf(const RectTransform& page) const;
    // The page comes below the content.
    void AddPage(RectTransform& page, int index = Last);
    void RemovePage(int index, bool destroysNode = false);

    int CurrentPage() const { return current; }
    void GoTo(int index, bool isAtOnce = false);
    // Go over pages that are skipped; nothing happens at the ends.
    void GoToNext() { Step(1); }
    void GoToPrevious() { Step(-1); }

    // Between pages as wide as the view; below zero, neighbours show at the edges.
    float Spacing() const { return spacing; }
    void SetSpacing(float value) { spacing = value; }
    // Inactive pages take no room.
    void SetSkipsInactive(bool value) { skipsInactive = value; }

    void OnBeginDrag(PointerEventData& data) override;
    void OnLateUpdate() override;
    void Fields(FieldVisitor& visit) override;

private:
    float Offset() const override { return -position; }
    void SetOffset(float value) override { position = -value; }
    float Overstretch(float offset) const override;
    void LetGo(const PointerEventData& data) override;

    bool IsShown(int index) const;
    float PlaceOf(int index) const;
    float Stride() const;
    void Step(int direction);
    void PlacePages();

    Ref<RectTransform> content;
    std::vector<Ref<RectTransform>> pages;
    float spacing = 0;
    bool skipsInactive = false;

    int current = 0;
    float position = 0;  // how far the row has moved to the left
    float lastPosition = 0;
    float speed = 0;
};

}  // namespace Engine
