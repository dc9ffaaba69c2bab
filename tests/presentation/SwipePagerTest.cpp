#include "EngineTest.h"
#include "engine/storage/ContentTree.h"
#include "engine/ui/Canvas.h"
#include "presentation/ui/UiSwipePager.h"

using namespace Engine;
using Trazzle::Ui::UiBoltwingSwipe;
using Trazzle::Ui::UiMansionSwipe;

namespace {

// Four places in a view of 1080 by 1920, and a finger on it.
class SwipePagerTest : public EngineTest {
protected:
    template <class T>
    T& Make(const char* fields) {
        Node& view = Node::Create("view", &Node::Create("canvas"));
        view.Parent()->Add<Canvas>();
        view.Add<RectTransform>().SetSizeDelta({1080, 1920});
        Node& content = Node::Create("Content", &view);
        content.Add<RectTransform>();
        for (const char* name : {"A", "B", "C", "D"}) Node::Create(name, &content).Add<RectTransform>();
        T& pager = view.Add<T>();
        const std::optional<Json> json = ParseContent("test", fields);
        ContentTree reader(*json, "test", {}, &view);
        reader.Visit(pager);
        pager.OnSwipeBegin.Add([this] { events += "begin "; });
        pager.OnSwipeEnd.Add([this] { events += "end "; });
        pager.Initialize();
        return pager;
    }

    template <class T>
    void Drag(T& pager, Vector2 step, int steps) {
        PointerEventData finger;
        finger.position = {200, 400};
        finger.delta = step;
        pager.OnBeginDrag(finger);
        for (int i = 0; i < steps; ++i) {
            Frames(1);
            finger.position = finger.position + step;
            pager.OnDrag(finger);
        }
        pager.OnEndDrag(finger);
        Play(0.5);
    }

    std::string events;
};

TEST_F(SwipePagerTest, LaysItsPagesInARow) {
    auto& pager = Make<UiMansionSwipe>(R"({"content": "@Content", "tweenTime": 0.2, "spacing": -100,
        "screens": ["@Content/A", "@Content/B", "@Content/C", "@Content/D"]})");
    EXPECT_EQ(pager.Content()->Owner().Child(2).Get<RectTransform>()->AnchoredPosition(), Vector2(1960, 0));
    EXPECT_EQ(pager.Content()->Size(), Vector2(4020, 1920));
    const struct {
        Vector2 step;
        int steps;
        int page;
        const char* events;
    } drags[] = {
        {{-10, 0}, 10, 1, "begin end "}, {{-6, 0}, 20, 1, ""},           {{-9, 0}, 60, 1, "begin end "},
        {{-8, 9}, 10, 1, "begin end "},  {{10, 2}, 10, 0, "begin end "}, {{10, 0}, 10, 0, "begin end "},
    };
    for (const auto& each : drags) {
        Drag(pager, each.step, each.steps);
        EXPECT_EQ(pager.CurrentScreen(), each.page) << each.step.x << " times " << each.steps;
        EXPECT_EQ(std::exchange(events, {}), each.events) << each.step.x << " times " << each.steps;
        EXPECT_EQ(pager.Content()->AnchoredPosition().x, -980.0f * static_cast<float>(each.page));
    }
    pager.GoToScreen(4);
    EXPECT_EQ(Log::Last(LogType::Error), "Invalid screen number '4'. Must be between 0 and 3");
    pager.Owner().SetActive(false);
    pager.GoToScreen(3);
    Play(0.5);
    EXPECT_EQ(pager.CurrentScreen(), 3);
    EXPECT_EQ(events, "") << "nobody sees it";
}

TEST_F(SwipePagerTest, BringsAPointOfAMapToTheMiddle) {
    auto& pager = Make<UiBoltwingSwipe>(R"({"content": "@Content", "tweenTime": 0.2, "swipeType": "Vertical",
        "canvasTransform": "@", "points": ["@Content/A", "@Content/B", "@Content/C", "@Content/D"]})");
    pager.Content()->SetSizeDelta({1080, 6000});
    const struct {
        float place;
        float rest;
    } points[] = {{300, 0}, {2000, -1040}, {4000, -3040}, {5700, -4080}};
    for (int i = 0; i < 4; ++i) {
        auto& point = *pager.Content()->Owner().Child(static_cast<size_t>(i)).Get<RectTransform>();
        point.SetAnchoredPosition({0, points[i].place});
        pager.GoToPoint(i, {this, [this] { events += "there "; }});
        Play(0.5);
        EXPECT_EQ(std::exchange(events, {}), "there end ");
        EXPECT_EQ(pager.Content()->AnchoredPosition().y, points[i].rest) << i;
    }
}

}  // namespace
