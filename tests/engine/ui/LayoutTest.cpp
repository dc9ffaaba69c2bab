#include "EngineTest.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/LayoutGroup.h"

using namespace Engine;

namespace {

class LayoutTest : public EngineTest {
protected:
    static RectTransform& Box(Vector2 size, RectTransform* parent = nullptr) {
        auto& rect = Node::Create("box", parent ? &parent->Owner() : nullptr).Add<RectTransform>();
        rect.SetSizeDelta(size);
        return rect;
    }
    // Left and top edge inside the parent, then the size.
    static std::array<float, 4> Place(const RectTransform& rect) {
        const Rect area = rect.LocalRect();
        const Vector3 at = rect.Owner().LocalPosition();
        const Rect outer = rect.ParentRect()->LocalRect();
        return {at.x + area.x - outer.x, outer.Max().y - (at.y + area.Max().y), area.width, area.height};
    }
};
using Edges = std::array<float, 4>;

}  // namespace

TEST_F(LayoutTest, AnchorsPlaceAndSize) {
    struct Case {
        Vector2 anchorMin, anchorMax, pivot, position, sizeDelta;
        Edges expected;
    };
    const Case cases[] = {
        {{0.5f, 0.5f}, {0.5f, 0.5f}, {0.5f, 0.5f}, {0, 0}, {100, 50}, {150, 75, 100, 50}},
        {{0, 1}, {0, 1}, {0, 1}, {10, -20}, {100, 50}, {10, 20, 100, 50}},
        {{1, 0}, {1, 0}, {1, 0}, {-10, 20}, {100, 50}, {290, 130, 100, 50}},
        {{0, 0}, {1, 1}, {0.5f, 0.5f}, {0, 0}, {0, 0}, {0, 0, 400, 200}},
        {{0, 0}, {1, 1}, {0, 0}, {10, 10}, {-30, -20}, {10, 10, 370, 180}},
        {{0, 0.5f}, {1, 0.5f}, {0.5f, 0}, {0, 0}, {-40, 60}, {20, 40, 360, 60}},
    };
    for (const Case& c : cases) {
        RectTransform& outer = Box({400, 200});
        RectTransform& inner = Box({}, &outer);
        inner.SetAnchors(c.anchorMin, c.anchorMax);
        inner.SetPivot(c.pivot);
        inner.SetAnchoredPosition(c.position);
        inner.SetSizeDelta(c.sizeDelta);
        EXPECT_EQ(Place(inner), c.expected);
        // The same rectangle said by its corners, and by its place in the world.
        const Vector2 min = inner.OffsetMin();
        const Vector2 max = inner.OffsetMax();
        inner.SetOffsetMin({min.x + 5, min.y + 5});
        inner.SetOffsetMax({max.x + 5, max.y + 5});
        const Vector3 moved = inner.Owner().Position();
        inner.Owner().SetPosition({moved.x - 5, moved.y - 5, 7});
        EXPECT_EQ(Place(inner), c.expected);
        EXPECT_EQ(inner.AnchoredPosition3D(), Vector3(c.position.x, c.position.y, 7));
    }
}

TEST_F(LayoutTest, SizesFollowTheParentAtOnce) {
    RectTransform& outer = Box({400, 200});
    RectTransform& middle = Box({-100, -100}, &outer);
    middle.SetAnchors({0, 0}, {1, 1});
    RectTransform& inner = Box({0, 0}, &middle);
    inner.SetAnchors({0, 0}, {0.5f, 1});
    EXPECT_EQ(inner.Size(), Vector2(150, 100));
    int calls = 0;
    inner.OnDimensionsChanged().Add([&] { ++calls; });
    outer.SetSize({600, 300});
    EXPECT_EQ(inner.Size(), Vector2(250, 200));
    inner.SetWidth(10);
    EXPECT_EQ(inner.Size(), Vector2(10, 200));
    EXPECT_EQ(inner.AnchorMax(), Vector2(0.5f, 1));
    Frames(2);
    EXPECT_EQ(calls, 1);
}

TEST_F(LayoutTest, ReparentingKeepsEitherTheWorldOrTheNumbers) {
    RectTransform& first = Box({400, 200});
    RectTransform& second = Box({100, 100});
    second.Owner().SetPosition({1000, 0, 0});
    RectTransform& inner = Box({10, 10}, &first);
    inner.SetAnchors({1, 1}, {1, 1});
    EXPECT_EQ(inner.Owner().Position(), Vector3(200, 100, 0));
    inner.Owner().SetParent(&second.Owner());
    EXPECT_EQ(inner.Owner().Position(), Vector3(200, 100, 0));
    inner.Owner().SetParent(&first.Owner(), false);
    EXPECT_EQ(inner.AnchoredPosition(), Vector2(-850, 50));
    inner.SetAnchoredPosition({0, 0});
    EXPECT_EQ(inner.Owner().Position(), Vector3(200, 100, 0));
}

TEST_F(LayoutTest, ColumnIsPlacedWhenRead) {
    RectTransform& list = Box({300, 600});
    auto& group = list.Owner().Add<VerticalLayoutGroup>();
    group.SetEdges({10, 10, 20, 0});
    group.SetSpacing(5);
    RectTransform& a = Box({100, 50}, &list);
    RectTransform& b = Box({100, 70}, &list);
    EXPECT_EQ(Place(b), (Edges{10, 75, 100, 70}));
    // A row that comes back from a pool is put to zero after it got its parent.
    RectTransform& c = Box({100, 30});
    c.Owner().SetParent(&list.Owner());
    c.Owner().MakeFirstSibling();
    c.Owner().SetLocalPosition({});
    c.SetAnchoredPosition({});
    EXPECT_EQ(Place(c), (Edges{10, 20, 100, 30}));
    EXPECT_EQ(Place(a), (Edges{10, 55, 100, 50}));
    a.Owner().SetActive(false);
    EXPECT_EQ(Place(b), (Edges{10, 55, 100, 70}));
    a.Owner().SetActive(true);
    a.SetHeight(10);
    EXPECT_EQ(Place(b), (Edges{10, 70, 100, 70}));
}

TEST_F(LayoutTest, DoomedNodesTakeNoRoom) {
    RectTransform& list = Box({300, 600});
    list.Owner().Add<VerticalLayoutGroup>();
    std::vector<RectTransform*> rows;
    for (int i = 0; i < 3; ++i) rows.push_back(&Box({300, 100}, &list));
    rows[0]->Owner().Destroy();
    rows[1]->Owner().Destroy();
    RectTransform& added = Box({300, 40}, &list);
    added.Owner().SetSiblingIndex(0);
    EXPECT_EQ(Place(added), (Edges{0, 0, 300, 40}));
    EXPECT_EQ(Place(*rows[2]), (Edges{0, 40, 300, 100}));
    added.Owner().DestroyNow();
    EXPECT_EQ(Place(*rows[2]), (Edges{0, 0, 300, 100}));
}

TEST_F(LayoutTest, RowSharesItsRoom) {
    RectTransform& row = Box({400, 100});
    auto& group = row.Owner().Add<HorizontalLayoutGroup>();
    group.SetControlsChildren(true, true);
    group.SetExpandsChildren(false, true);
    const auto add = [&](float min, float preferred, float flexible) -> RectTransform& {
        RectTransform& box = Box({1, 1}, &row);
        auto& element = box.Owner().Add<LayoutElement>();
        element.SetMinWidth(min);
        element.SetPreferredWidth(preferred);
        element.SetFlexible(flexible, -1);
        return box;
    };
    RectTransform& a = add(50, 100, -1);
    RectTransform& b = add(0, 100, 1);
    EXPECT_EQ(Place(a), (Edges{0, 0, 100, 100}));
    EXPECT_EQ(Place(b), (Edges{100, 0, 300, 100}));
    row.SetWidth(125);  // half way between the least and the preferred
    EXPECT_EQ(Place(a), (Edges{0, 0, 75, 100}));
    EXPECT_EQ(Place(b), (Edges{75, 0, 50, 100}));
    row.SetWidth(400);
    b.Get<LayoutElement>()->SetIgnoresLayout(true);
    group.SetAlignment(ChildAlignment::UpperRight);
    EXPECT_EQ(Place(a), (Edges{300, 0, 100, 100}));
}

TEST_F(LayoutTest, GridAndFitterGrowWithTheirContent) {
    RectTransform& grid = Box({320, 0});
    auto& group = grid.Owner().Add<GridLayoutGroup>();
    group.SetCellSize({100, 50});
    group.SetSpacing({10, 10});
    grid.Owner().Add<ContentSizeFitter>().SetFit(ContentSizeFitter::Fit::Unconstrained,
                                                 ContentSizeFitter::Fit::PreferredSize);
    std::vector<RectTransform*> cells;
    for (int i = 0; i < 7; ++i) cells.push_back(&Box({1, 1}, &grid));
    EXPECT_EQ(grid.Size(), Vector2(320, 170));
    EXPECT_EQ(Place(*cells[5]), (Edges{220, 60, 100, 50}));
    group.SetConstraint(GridLayoutGroup::Constraint::FixedColumnCount, 2);
    EXPECT_EQ(grid.Size(), Vector2(320, 230));
    EXPECT_EQ(Place(*cells[5]), (Edges{110, 120, 100, 50}));
}

TEST_F(LayoutTest, GroupsInGroups) {
    // A column that is as high as its rows, and a row inside that is as high as its highest cell.
    RectTransform& column = Box({500, 0});
    column.Owner().Add<VerticalLayoutGroup>().SetControlsChildren(true, true);
    column.Owner().Add<ContentSizeFitter>().SetFit(ContentSizeFitter::Fit::Unconstrained,
                                                   ContentSizeFitter::Fit::PreferredSize);
    RectTransform& row = Box({0, 0}, &column);
    row.Owner().Add<HorizontalLayoutGroup>().SetSpacing(10);
    Box({40, 60}, &row);
    RectTransform& cell = Box({40, 90}, &row);
    EXPECT_EQ(column.Height(), 90);
    EXPECT_EQ(Place(row), (Edges{0, 0, 90, 90}));
    EXPECT_EQ(Place(cell), (Edges{50, 0, 40, 90}));
    cell.SetHeight(20);
    EXPECT_EQ(column.Height(), 60);
}
