/*
 * Places the children of a node in rows, columns or grids. In a rebuild Layout calls Measure and
 * Arrange for x, then both for y; Measure along x gathers the members that the later steps share.
 * Measure turns them into the wish of the group itself, and Arrange divides the size that the
 * group really got. Offsets count from the left or top edge, and PlaceAlong turns them into
 * anchors and positions.
 */
#include "engine/ui/LayoutGroup.h"

namespace Engine {

static const ComponentClass<HorizontalLayoutGroup> horizontalGroup("HorizontalLayoutGroup");
static const ComponentClass<VerticalLayoutGroup> verticalGroup("VerticalLayoutGroup");
static const ComponentClass<GridLayoutGroup> gridGroup("GridLayoutGroup");

// Every group

void LayoutGroup::MarkForRebuild() {
    if (IsRunning()) Layout::MarkForRebuild(Box());
}

void LayoutGroup::OnEnabled() { Layout::Attach(Box(), *this); }
void LayoutGroup::OnDisabled() { Layout::Detach(Box(), *this); }

// Keeps the order of the children. Hidden ones and those that ignore the layout take no place, not
// even a spacing.
void LayoutGroup::Gather() {
    members.clear();
    for (Node* child : Owner().Children()) {
        auto* rect = child->IsActiveSelf() ? child->Get<RectTransform>() : nullptr;
        if (rect && !Layout::IgnoresLayout(*rect)) members.push_back(rect);
    }
}

float LayoutGroup::PaddingAlong(Axis axis) const {
    return axis == Axis::X ? padding.left + padding.right : padding.top + padding.bottom;
}

float LayoutGroup::AlignmentAlong(Axis axis) const {
    const int place = static_cast<int>(alignment);
    // The alignment is a cell of a 3 by 3 field, counted row by row. 5 gives 5 % 3 = 2 and 5 / 3 =
    // 1, so 1 along x (right) and 0.5 along y (middle).
    return static_cast<float>(axis == Axis::X ? place % 3 : place / 3) * 0.5f;
}

float LayoutGroup::StartOffset(Axis axis, float contentSize) const {
    // Width 200, padding 10 on both sides and content 100 leave 80; centred, the start is 10 + 40
    // = 50. With a negative surplus centred content sticks out on both sides.
    const float surplus = Along(Box().Size(), axis) - contentSize - PaddingAlong(axis);
    return (axis == Axis::X ? padding.left : padding.top) + surplus * AlignmentAlong(axis);
}

void LayoutGroup::PlaceAlong(RectTransform& child, Axis axis, float offset) {
    PlaceAlong(child, axis, offset, Along(child.Size(), axis));
}

void LayoutGroup::PlaceAlong(RectTransform& child, Axis axis, float offset, float size) {
    Vector2 min = child.AnchorMin();
    Vector2 max = child.AnchorMax();
    Vector2 sizeDelta = child.SizeDelta();
    Vector2 place = child.AnchoredPosition();
    // Both anchors go to the left or top edge, so that the size does not hang on the parent's; the
    // other axis keeps its anchors.
    Along(min, axis) = Along(max, axis) = axis == Axis::X ? 0 : 1;
    Along(sizeDelta, axis) = size;
    if (axis == Axis::X) {
        // The position is that of the pivot, and y points up: offset 10, size 40 and pivot 0.5
        // give 30 along x but -30 along y.
        place.x = offset + size * child.Pivot().x;
    } else {
        place.y = -offset - size * (1 - child.Pivot().y);
    }
    child.SetAnchors(min, max);
    child.SetSizeDelta(sizeDelta);
    child.SetAnchoredPosition(place);
}

void LayoutGroup::Fields(FieldVisitor& visit) {
    FIELDS(padding, alignment);
    if (visit.IsReading()) MarkForRebuild();
}

// Rows and columns

void LinearLayoutGroup::SetControlsChildren(bool width, bool height) {
    Set(controlsWidth, width);
    Set(controlsHeight, height);
}

void LinearLayoutGroup::SetExpandsChildren(bool width, bool height) {
    Set(expandsWidth, width);
    Set(expandsHeight, height);
}

LayoutSize LinearLayoutGroup::SizeOf(const RectTransform& child, Axis axis) const {
    LayoutSize size;
    if (axis == Axis::X ? controlsWidth : controlsHeight) {
        size = Layout::SizeAlong(child, axis);
    } else {
        const float own = Along(child.Size(), axis);
        // Children that keep their size report it as both least and preferred, so that nothing is
        // taken from them.
        size = {own, own, 0};
    }
    if (axis == Axis::X ? expandsWidth : expandsHeight) size.flexible = std::max(size.flexible, 1.0f);
    return size;
}

void LinearLayoutGroup::Measure(Axis axis) {
    if (axis == Axis::X) Gather();
    LayoutSize total{0, 0, 0};
    for (const RectTransform* child : Members()) {
        const LayoutSize size = SizeOf(*child, axis);
        if (axis == direction) {
            total = {total.min + size.min + spacing, total.preferred + size.preferred + spacing,
                     total.flexible + size.flexible};
        } else {
            total = {std::max(total.min, size.min), std::max(total.preferred, size.preferred),
                     std::max(total.flexible, size.flexible)};
        }
    }
    // The sum has one spacing too many. Preferred sizes 50 and 30 with spacing 10 sum to 100;
    // padding 5 on both sides makes it 100 + 10 - 10 = 100.
    const float around = PaddingAlong(axis) - (axis == direction && !Members().empty() ? spacing : 0);
    SetSizeAlong(axis, {total.min + around, total.preferred + around, total.flexible});
}

void LinearLayoutGroup::Arrange(Axis axis) {
    if (axis == direction) {
        ArrangeInLine();
    } else {
        ArrangeAcross();
    }
}

void LinearLayoutGroup::ArrangeInLine() {
    const bool controls = direction == Axis::X ? controlsWidth : controlsHeight;
    const LayoutSize total = SizeAlong(direction);
    const float room = Along(Box().Size(), direction);
    const float surplus = std::max(0.0f, room - total.preferred);
    // Too little room: everybody gives in from the preferred size towards the least.
    const float share = total.preferred > total.min ? Clamp01((room - total.min) / (total.preferred - total.min)) : 1;
    // Leftover room per unit of flexible size: room 200, preferred 100 and two children with
    // flexible 1 give each 50 more.
    const float growth = total.flexible > 0 ? surplus / total.flexible : 0;
    // Growing children fill the room, so alignment has no effect. With too little room the start
    // stays at the padding, and what does not fit sticks out at the far end.
    float place = StartOffset(direction, growth > 0 ? room - PaddingAlong(direction)
                                                    : std::min(room, total.preferred) - PaddingAlong(direction));
    for (RectTransform* child : Members()) {
        const LayoutSize wish = SizeOf(*child, direction);
        // With least 60, preferred 100 and room 80 in total, share is 0.5, and each child gets the
        // middle between its two sizes.
        const float size = Lerp(wish.min, wish.preferred, share) + wish.flexible * growth;
        if (controls) {
            PlaceAlong(*child, direction, place, size);
        } else {
            const float own = Along(child->Size(), direction);
            // The child is aligned within its slot: 40 in a slot of 100, centred, moves by 30. The
            // next one still starts after the whole slot.
            PlaceAlong(*child, direction, place + (size - own) * AlignmentAlong(direction), own);
        }
        place += size + spacing;
    }
}

void LinearLayoutGroup::ArrangeAcross() {
    const Axis axis = direction == Axis::X ? Axis::Y : Axis::X;
    const bool controls = axis == Axis::X ? controlsWidth : controlsHeight;
    const float room = Along(Box().Size(), axis) - PaddingAlong(axis);
    for (RectTransform* child : Members()) {
        const LayoutSize wish = SizeOf(*child, axis);
        // A flexible child takes the whole room, others at most their preferred size. The least
        // size holds even where it sticks out.
        const float most = wish.flexible > 0 ? room : wish.preferred;
        const float size = controls ? std::max(wish.min, std::min(room, most)) : Along(child->Size(), axis);
        PlaceAlong(*child, axis, StartOffset(axis, size), size);
    }
}

void LinearLayoutGroup::Fields(FieldVisitor& visit) {
    LayoutGroup::Fields(visit);
    FIELDS(spacing, controlsWidth, controlsHeight, expandsWidth, expandsHeight);
}

// Grids

void GridLayoutGroup::SetConstraint(Constraint kind, int count) {
    Set(constraint, kind);
    Set(constraintCount, count);
}

int GridLayoutGroup::Columns() const {
    const int count = static_cast<int>(Members().size());
    const int fixed = std::max(1, constraintCount);
    if (constraint == Constraint::FixedColumnCount) return fixed;
    // Rounded up: 7 members in 3 rows need 3 columns.
    if (constraint == Constraint::FixedRowCount) return std::max(1, (count + fixed - 1) / fixed);
    const float step = cellSize.x + spacing.x;
    // Without a positive step there is nothing to divide by, so all go into one row.
    if (step <= 0) return std::max(1, count);
    // A row has one gap less than cells, so one spacing is added: (320 + 10) / 110 gives 3 cells
    // of 100. The small extra absorbs rounding errors.
    const float room = Box().Width() - PaddingAlong(Axis::X) + spacing.x + 0.001f;
    return std::max(1, static_cast<int>(room / step));
}

float GridLayoutGroup::SizeOfCells(Axis axis, int count) const {
    return count == 0
               ? 0
               : static_cast<float>(count) * (Along(cellSize, axis) + Along(spacing, axis)) - Along(spacing, axis);
}

void GridLayoutGroup::Measure(Axis axis) {
    if (axis == Axis::X) Gather();
    const int count = static_cast<int>(Members().size());
    int least = 0;
    int wanted = 0;
    if (axis == Axis::Y) {
        // Rows follow from the width, which is settled because x is arranged before y is measured.
        least = wanted = (count + Columns() - 1) / Columns();
    } else if (constraint == Constraint::Flexible) {
        least = 1;
        // Wishes for a roughly square grid: 10 members ask for 4 columns.
        wanted = static_cast<int>(std::ceil(std::sqrt(static_cast<float>(count))));
    } else {
        least = wanted = Columns();
    }
    const float around = PaddingAlong(axis);
    SetSizeAlong(axis, {SizeOfCells(axis, least) + around, SizeOfCells(axis, wanted) + around, -1});
}

void GridLayoutGroup::Arrange(Axis axis) {
    const int count = static_cast<int>(Members().size());
    const int columns = Columns();
    const int rows = (count + columns - 1) / columns;
    // With fewer members than columns only the filled cells count, so that a short single row is
    // still aligned as a whole.
    const float start = StartOffset(axis, SizeOfCells(axis, axis == Axis::X ? std::min(columns, count) : rows));
    const float step = Along(cellSize, axis) + Along(spacing, axis);
    for (int i = 0; i < count; ++i) {
        // Filled row by row: with 3 columns, index 4 lands in column 1 of row 1.
        const int place = axis == Axis::X ? i % columns : i / columns;
        PlaceAlong(*Members()[static_cast<size_t>(i)], axis, start + static_cast<float>(place) * step,
                   Along(cellSize, axis));
    }
}

void GridLayoutGroup::Fields(FieldVisitor& visit) {
    // When reading, this marks the group before the fields below have their values; marking only
    // queues it, so the rebuild later sees them.
    LayoutGroup::Fields(visit);
    FIELDS(cellSize, spacing, constraint, constraintCount);
}

}  // namespace Engine
