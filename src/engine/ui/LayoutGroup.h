#pragma once

#include "engine/ui/Layout.h"

namespace Engine {

enum class ChildAlignment {
    UpperLeft = 0,
    UpperCenter = 1,
    UpperRight = 2,
    MiddleLeft = 3,
    MiddleCenter = 4,
    MiddleRight = 5,
    LowerLeft = 6,
    LowerCenter = 7,
    LowerRight = 8
};
ENUM_NAMES(ChildAlignment, UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft,
           LowerCenter, LowerRight)

struct Padding {
    float left = 0;
    float right = 0;
    float top = 0;
    float bottom = 0;

    bool operator==(const Padding&) const = default;
    void Fields(FieldVisitor& visit) { FIELDS(left, right, top, bottom); }
};

// Base of the groups: places the children of its rectangle in sibling order, tied to the upper left corner.
// Inactive and doomed children, and those that ignore the layout, take no part.
class LayoutGroup : public Component, public ILayoutElement, public ILayoutController {
public:
    const Padding& Edges() const { return padding; }
    void SetEdges(const Padding& value) { Set(padding, value); }
    void SetAlignment(ChildAlignment value) { Set(alignment, value); }

    LayoutSize SizeAlong(Axis axis) override { return sizes[static_cast<int>(axis)]; }
    bool PlacesChildren() const override { return true; }

    void Fields(FieldVisitor& visit) override;
    void OnEnabled() override;
    void OnDisabled() override;

protected:
    template <class T>
    void Set(T& field, const T& value) {
        if (field == value) return;
        field = value;
        MarkForRebuild();
    }
    void MarkForRebuild();

    RectTransform& Box() const { return RectTransform::Of(Owner()); }
    // Those that take part, gathered by Measure.
    const std::vector<RectTransform*>& Members() const { return members; }
    void Gather();
    float PaddingAlong(Axis axis) const;
    // Where content of so much size begins, seen from the left or upper edge.
    float StartOffset(Axis axis, float contentSize) const;
    // 0, 0.5 or 1.
    float AlignmentAlong(Axis axis) const;
    void SetSizeAlong(Axis axis, LayoutSize size) { sizes[static_cast<int>(axis)] = size; }
    // The offset counts from the left or upper edge.
    static void PlaceAlong(RectTransform& child, Axis axis, float offset);
    static void PlaceAlong(RectTransform& child, Axis axis, float offset, float size);

private:
    Padding padding;
    ChildAlignment alignment = ChildAlignment::UpperLeft;
    std::vector<RectTransform*> members;
    LayoutSize sizes[2];
};

// A row or a column. Children keep their sizes unless the group controls them.
class LinearLayoutGroup : public LayoutGroup {
public:
    float Spacing() const { return spacing; }
    void SetSpacing(float value) { Set(spacing, value); }
    // Whether children get the sizes that their layout elements ask for.
    void SetControlsChildren(bool width, bool height);
    // Whether children spread over all the room there is.
    void SetExpandsChildren(bool width, bool height);

    void Measure(Axis axis) override;
    void Arrange(Axis axis) override;
    void Fields(FieldVisitor& visit) override;

protected:
    explicit LinearLayoutGroup(Axis direction) : direction(direction) {}

private:
    LayoutSize SizeOf(const RectTransform& child, Axis axis) const;
    void ArrangeInLine();
    void ArrangeAcross();

    Axis direction;
    float spacing = 0;
    bool controlsWidth = false;
    bool controlsHeight = false;
    bool expandsWidth = false;
    bool expandsHeight = false;
};

class HorizontalLayoutGroup final : public LinearLayoutGroup {
public:
    HorizontalLayoutGroup() : LinearLayoutGroup(Axis::X) {}
};

class VerticalLayoutGroup final : public LinearLayoutGroup {
public:
    VerticalLayoutGroup() : LinearLayoutGroup(Axis::Y) {}
};

// Cells of one size, row by row. Without a fixed count as many columns as fit.
class GridLayoutGroup final : public LayoutGroup {
public:
    enum class Constraint { Flexible = 0, FixedColumnCount = 1, FixedRowCount = 2 };

    void SetCellSize(Vector2 value) { Set(cellSize, value); }
    Vector2 Spacing() const { return spacing; }
    void SetSpacing(Vector2 value) { Set(spacing, value); }
    void SetConstraint(Constraint kind, int count);

    void Measure(Axis axis) override;
    void Arrange(Axis axis) override;
    void Fields(FieldVisitor& visit) override;

private:
    int Columns() const;
    float SizeOfCells(Axis axis, int count) const;

    Vector2 cellSize{100, 100};
    Vector2 spacing;
    Constraint constraint = Constraint::Flexible;
    int constraintCount = 2;
};
ENUM_NAMES(GridLayoutGroup::Constraint, Flexible, FixedColumnCount, FixedRowCount)

}  // namespace Engine
