/*
 * Keeps a row of pages in which the current index is the goal and the position says how far the
 * row has moved. Going to a page changes the index, and the late update lets the position glide
 * after it unless the row is held. While it is held the late update measures the speed instead,
 * and the release uses that speed to choose a neighbour.
 */
#include "engine/ui/PagedView.h"

#include "engine/base/Clock.h"
#include "engine/ui/EventSystem.h"

namespace Engine {

static const ComponentClass<PagedView> pagedView("PagedView");

namespace {

constexpr float snapTime = 0.1f;
constexpr float foresight = 0.3f;  // seconds that a released row would have gone on

}  // namespace

// Pages

RectTransform* PagedView::Page(int index) const {
    return index >= 0 && index < static_cast<int>(pages.size()) ? pages[static_cast<size_t>(index)].Get() : nullptr;
}

int PagedView::IndexOf(const RectTransform& page) const {
    for (size_t i = 0; i < pages.size(); ++i) {
        if (pages[i] == &page) return static_cast<int>(i);
    }
    return -1;
}

void PagedView::AddPage(RectTransform& page, int index) {
    // The default index, Last, is clamped to the page count and so appends.
    index = std::clamp(index, 0, static_cast<int>(pages.size()));
    page.Owner().SetParent(content ? &content->Owner() : &Owner(), false);
    page.SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
    pages.insert(pages.begin() + index, &page);
    // The same page stays current, so no event is raised. With page 1 current, inserting at 0
    // makes it page 2, and the position jumps along so that the row seems to stand still. The very
    // first page has nothing to shift.
    if (index <= current && pages.size() > 1) {
        ++current;
        position = PlaceOf(current);
    }
    PlacePages();
}

void PagedView::RemovePage(int index, bool destroysNode) {
    const Ref<RectTransform> page = Page(index);
    // Tests the range, not the page, so that an entry whose page is already gone can still be
    // removed.
    if (index < 0 || index >= static_cast<int>(pages.size())) return;
    pages.erase(pages.begin() + index);
    if (page && destroysNode) page->Owner().Destroy();
    const bool wasCurrent = index == current;
    // With three pages and the last current, removing it makes page 1 current. Removing page 1
    // while it is current keeps the index, which now means the page after it; the event is raised
    // all the same.
    if (index < current || current == static_cast<int>(pages.size())) current = std::max(0, current - 1);
    position = PlaceOf(current);
    PlacePages();
    if (wasCurrent && !pages.empty()) OnPageChanged.Raise(current);
}

bool PagedView::IsShown(int index) const {
    const RectTransform* page = Page(index);
    return page && (!skipsInactive || page->Owner().IsActiveSelf());
}

float PagedView::Stride() const { return RectTransform::Of(Owner()).Width() + spacing; }

float PagedView::PlaceOf(int index) const {
    // Counts the shown pages before this one. With a stride of 420 and page 1 skipped, page 2
    // stands at 420, not 840.
    int before = 0;
    for (int i = 0; i < index; ++i) before += IsShown(i);
    return static_cast<float>(before) * Stride();
}

void PagedView::PlacePages() {
    for (int i = 0; i < static_cast<int>(pages.size()); ++i) {
        RectTransform* page = Page(i);
        if (page) page->SetAnchoredPosition({PlaceOf(i) - position, page->AnchoredPosition().y});
    }
}

// Going

void PagedView::GoTo(int index, bool isAtOnce) {
    if (!Page(index)) return;
    const bool isOther = std::exchange(current, index) != index;
    if (isAtOnce) {
        position = PlaceOf(current);
        speed = 0;
        PlacePages();
    }
    if (isOther) OnPageChanged.Raise(current);
}

void PagedView::Step(int direction) {
    for (int i = current + direction; Page(i); i += direction) {
        if (IsShown(i)) return GoTo(i);
    }
}

// Dragging

void PagedView::OnBeginDrag(PointerEventData& data) {
    const Vector2 move = data.position - data.pressPosition;
    if (std::abs(move.y) > std::abs(move.x) && EventSystem::PassDragOn(data, Owner())) return;
    TakeHold(data.position - data.delta);  // the finger is under way already
}

float PagedView::Overstretch(float offset) const {
    // Offsets run from -end to 0, the negative of the position. With three pages and a stride of
    // 400, an offset of 50 gives -50 and one of -850 gives 50. The lower bound of 0 keeps the
    // clamp valid when a negative spacing outweighs the width.
    const float end = std::max(PlaceOf(static_cast<int>(pages.size()) - 1), 0.0f);
    return std::clamp(offset, -end, 0.0f) - offset;
}

void PagedView::LetGo(const PointerEventData&) {
    // At a stride of 400, a row 90 past its page with a speed of 500 counts as 90 + 150 = 240,
    // more than half a stride, and goes on. One release moves by one shown page at most.
    const float ahead = position + speed * foresight - PlaceOf(current);
    if (std::abs(ahead) > Stride() / 2) Step(ahead > 0 ? 1 : -1);
}

void PagedView::OnLateUpdate() {
    const float seconds = Clock::UnscaledDeltaTime();
    if (seconds > 0 && IsHeld()) {
        speed = Lerp(speed, (position - lastPosition) / seconds, 0.35f);
    } else if (seconds > 0) {
        position = SmoothDamp(position, PlaceOf(current), speed, snapTime, seconds);
    }
    lastPosition = position;
    PlacePages();
}

void PagedView::Fields(FieldVisitor& visit) { FIELDS(content, pages, spacing, skipsInactive); }

}  // namespace Engine
