#include "EngineTest.h"
#include "engine/device/Screen.h"
#include "engine/render/Graphics.h"
#include "engine/ui/GraphicRaycaster.h"
#include "engine/ui/UiImage.h"
#include "publisher/GuideMask.h"

using namespace Engine;
using Qe::GuideManager;

namespace {

class GuideMaskTest : public EngineTest {
protected:
    GuideMaskTest() {
        canvas.Add<RectTransform>();
        canvas.Add<Canvas>().SetReferenceSize({540, 960});
        canvas.Add<GraphicRaycaster>();
    }
    ~GuideMaskTest() override { GuideManager::inst().HideGuide(); }

    // A white square of 100 units, from the middle of the screen.
    RectTransform& AddSquare(const char* name, Vector2 place) {
        Node& node = Node::Create(name, &canvas);
        auto& box = node.Add<RectTransform>();
        box.SetAnchoredPosition(place);
        box.SetSize({100, 100});
        node.Add<UiImage>();
        return box;
    }
    static Vector2 OnScreen(Vector2 place) { return {270 + place.x, 480 + place.y}; }
    static std::string Touched(Vector2 place) {
        const auto hits = GraphicRaycaster::RaycastAll(OnScreen(place));
        return hits.empty() ? "" : hits.front().node->Name();
    }

    Node& canvas = Node::Create("canvas");
};

}  // namespace

TEST_F(GuideMaskTest, OnlyTheTargetsStayInReach) {
    RectTransform &play = AddSquare("play", {0, 0}), &coins = AddSquare("coins", {150, 0}),
                  &other = AddSquare("other", {-150, 0});
    GuideManager::inst().SetGuide({&play}).AppendGuide({&coins}).ShowGuide(true);
    Frames(1);
    EXPECT_EQ(Touched({0, 0}), "play");
    EXPECT_EQ(Touched({150, 0}), "GuideMask");
    EXPECT_EQ(Touched({-150, 0}), "GuideMask");

    play.SetAnchoredPosition({0, 200});
    Frames(1);
    EXPECT_EQ(Touched({0, 200}), "play");
    EXPECT_EQ(Touched({0, 0}), "GuideMask");

    GuideManager::inst().HideGuide();
    Frames(1);
    EXPECT_FALSE(GuideManager::inst().isShowing());
    EXPECT_EQ(Touched({-150, 0}), other.Owner().Name());
}

TEST_F(GuideMaskTest, LiftedElementsGoBackWhereTheyWere) {
    RectTransform &first = AddSquare("first", {-150, 0}), &lifted = AddSquare("lifted", {0, 0}),
                  &above = AddSquare("above", {0, 150});
    AddSquare("last", {150, 0});
    GuideManager::inst().SetGuideContent({&above, &lifted}).ShowGuide();
    Frames(1);
    EXPECT_EQ(Touched({0, 0}), "lifted");
    EXPECT_EQ(Touched({-150, 0}), "GuideMask");
    EXPECT_EQ(lifted.Owner().Parent()->Name(), "GuideMask");
    GuideManager::inst().HideGuide();
    Frames(1);
    EXPECT_EQ(lifted.Owner().Parent(), &canvas);
    EXPECT_EQ(lifted.Owner().SiblingIndex(), 1);
    EXPECT_EQ(above.Owner().SiblingIndex(), 2);
    EXPECT_EQ(first.Owner().SiblingIndex(), 0);
}

TEST_F(GuideMaskTest, NothingToPointAtShowsNothing) {
    GuideManager::inst().ShowGuide();
    Frames(1);
    EXPECT_FALSE(GuideManager::inst().isShowing());
}
