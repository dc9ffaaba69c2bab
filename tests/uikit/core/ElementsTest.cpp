#include "EngineTest.h"
#include "engine/storage/ContentReader.h"
#include "engine/storage/ContentTree.h"
#include "engine/ui/Canvas.h"
#include "uikit/widgets/DynamicElement.h"
#include "uikit/widgets/HorizontalScroll.h"
#include "uikit/widgets/ProgressBar.h"

using namespace Engine;
using namespace Modules::UiKit;

namespace {

class ElementsTest : public EngineTest {
protected:
    ElementsTest() {
        root.Add<RectTransform>();
        root.Add<Canvas>();
    }
    Node& AddPart(const char* name, Vector2 size = {100, 100}) {
        Node& part = Node::Create(name, &root);
        part.Add<RectTransform>().SetSize(size);
        return part;
    }
    // Reads what a template would hold.
    void Author(Component& component, const std::string& authored) {
        const std::optional<Json> json = ParseContent("test", authored);
        ContentTree reader(*json, "test", {}, &root);
        reader.Visit(component);
    }

    Node& root = Node::Create("root");
};

}  // namespace

TEST_F(ElementsTest, ABarShowsItsShareAndWhatThatIs) {
    auto& fill = AddPart("Fill").Add<UiImage>();
    auto& label = AddPart("Label").Add<UiText>();
    auto& bar = root.Add<ProgressBar>();
    EXPECT_THROW(bar.MaxProgressValue(), std::logic_error);
    Author(bar, R"({"fillTransform": "@Fill", "fillImage": "@Fill", "minAnchor": 0.2, "progressValueLabel": "@Label",
                    "maxProgressValue": 10, "isWholeProgressValue": true, "shouldDisableFillOnZeroProgress": true})");
    const struct {
        float progress, anchor;
        const char* text;
    } cases[] = {{0.99f, 0.992f, "9"}, {1.7f, 1, "10"}, {0.5f, 0.6f, "5"}, {-0.2f, 0.2f, "0"}};
    for (const auto& each : cases) {
        bar.SetProgress(each.progress);
        EXPECT_NEAR(RectTransform::Of(fill.Owner()).AnchorMax().x, each.anchor, 0.001f);
        EXPECT_EQ(label.Text(), each.text);
        EXPECT_EQ(fill.IsEnabled(), each.progress > 0);
    }
    Author(bar, R"({"isWholeProgressValue": false, "progressValueFloatFormat": "F1"})");
    bar.SetProgress(0.52f);
    EXPECT_EQ(label.Text(), "5.2");
    bar.SetMinProgressValue(5);
    EXPECT_EQ(label.Text(), "7.6");
}

TEST_F(ElementsTest, AFingerTurnsThePages) {
    AddPart("View", {400, 300}).Add<HorizontalLayoutGroup>();
    AddPart("Page");
    AddPart("Dot", {20, 20});
    AddPart("Here", {20, 20});
    auto& dots = AddPart("Dots").Add<PaginationDots>();
    Author(dots, R"({"dotBlueprint": "@Dot", "activeDot": "@Here", "dotMoveTime": 0.2})");
    auto& pages = AddPart("Pages").Add<HorizontalScroll>();
    Author(pages,
           R"({"scrollSpeed": 4000, "viewport": "@View", "contentBlueprint": "@Page", "paginationDots": "@Dots"})");
    const auto offset = [this] { return root.Find("View")->Get<HorizontalLayoutGroup>()->Edges().left; };
    const auto drag = [&](float way) {
        PointerEventData finger;
        finger.position = {300, 300};
        pages.OnBeginDrag(finger);
        finger.position.x += way;
        pages.OnDrag(finger);
        pages.OnEndDrag(finger);
        Play(0.5);
        return static_cast<int>(-offset() / 400);
    };
    pages.Initialize(3);
    EXPECT_EQ(drag(50), 0);
    EXPECT_EQ(drag(-50), 1);
    EXPECT_EQ(drag(-50), 2);
    EXPECT_EQ(drag(-50), 2);
    EXPECT_EQ(drag(50), 1);
    dots.ChangeActiveIndex(7);
    Play(0.3);
    EXPECT_EQ(root.Find("Here")->Position(), dots.Owner().Child(1).Position());

    pages.Initialize(2);
    EXPECT_EQ(offset(), 0);
    ASSERT_EQ(pages.Childs().size(), 3u);
    EXPECT_FALSE(pages.Childs()[2]->Owner().IsActive());
}

TEST_F(ElementsTest, PartsMoveInAndOutWithTheirScreen) {
    Engine::Clock::SetTimeScale(0);  // a screen opens also while the game is paused
    Node& part = AddPart("Part");
    Author(part.Add<DynamicElement>(), R"({"animationsSettings": [
        {"target": "@Part", "type": "Scale", "duration": 0.2, "vectorValue": [3, 3, 3]},
        {"target": "@Part", "type": "AnchoredMove", "joinType": "Append", "duration": 0.2, "vectorValue": [50, 0, 0]}]})");
    root.SetActive(false);
    auto& transition = root.Add<DynamicElementsSequence>();
    Author(transition, R"({"showDelay": 0.1, "showDynamicElementDelays": [{"animationTween": "@Part", "delay": 0.2}],
                           "hideDynamicElementDelays": []})");
    root.SetActive(true);
    std::string told;
    transition.OnUiItemShown.Add([&] { told += "shown "; });
    transition.OnUiItemHidden.Add([&] { told += "hidden "; });

    transition.PlayShowTransition();
    EXPECT_EQ(part.LocalScale().x, 3);
    Play(0.65);
    EXPECT_EQ(told, "");
    Play(0.1);
    EXPECT_EQ(told, "shown ");
    EXPECT_EQ(part.LocalScale().x, 1);
    EXPECT_EQ(RectTransform::Of(part).AnchoredPosition().x, 0);

    transition.PlayShowTransition();
    Play(0.1);
    transition.PlayHideTransition();
    Play(1);
    EXPECT_EQ(told, "shown hidden ") << "the show that was cut short is not told";
}
