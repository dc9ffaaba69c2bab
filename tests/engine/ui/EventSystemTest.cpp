#include <gmock/gmock.h>

#include "UiTest.h"
#include "engine/base/Clock.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/EventTrigger.h"

using namespace Engine;

namespace {

class EventSystemTest : public UiTest {
protected:
    Button& AddButton(Node& parent, Vector2 place) {
        auto& button = Picture(parent, place, {200, 100}).Add<Button>();
        button.OnClick.Add([this] { ++clicks; });
        return button;
    }
    // Writes down every event of the kinds that the node gets.
    void Listen(Node& node, std::initializer_list<PointerEventType> types) {
        auto& trigger = node.GetOrAdd<EventTrigger>();
        for (const PointerEventType type : types) {
            trigger.On(type).Add([this, type, &node](PointerEventData&) { heard += node.Name() + NameOf(type) + " "; });
        }
    }
    int clicks = 0;
    std::string heard;
};
using enum PointerEventType;

}  // namespace

TEST_F(EventSystemTest, ButtonsAreClickedAlsoAtTimeScaleZeroAndInAnyWindow) {
    Clock::SetTimeScale(0);
    Button& button = AddButton(canvas->Owner(), {300, 0});
    Node& label = Picture(button.Owner(), {0, 0}, {50, 50});
    Tap({300, 0});
    EXPECT_EQ(clicks, 1);
    Press({300, 0});
    EXPECT_EQ(button.CurrentState(), Selectable::State::Pressed);
    MoveTo({0, 0});
    Lift();
    EXPECT_EQ(clicks, 1) << "it was left before the release";
    button.SetInteractable(false);
    Tap({300, 0});
    button.SetInteractable(true);
    auto& group = canvas->Owner().Add<CanvasGroup>();
    group.SetInteractable(false);
    EXPECT_EQ(button.CurrentState(), Selectable::State::Disabled);
    Tap({300, 0});
    group.SetInteractable(true);
    button.SetEnabled(false);
    Tap({300, 0});
    button.SetEnabled(true);
    button.Owner().SetLocalScale({0, 0, 0});
    for (const Vector2 place : {Vector2(300, 0), Vector2(0, 0)}) Tap(place);
    button.Owner().SetLocalScale({1, 1, 1});
    EXPECT_EQ(clicks, 1) << "nobody can touch what has no size";
    button.Click();
    EXPECT_EQ(clicks, 2) << "code clicks whatever the state";
    label.Destroy();
    Graphics::Resize(600, 276);  // eight units to the pixel now
    Input::FeedMouse({337, 138}, true);
    Input::FeedMouse({337, 138}, false);
    Frames(2);
    EXPECT_EQ(clicks, 3);
}

TEST_F(EventSystemTest, EventsComeInOrder) {
    Node& list = Picture(canvas->Owner(), {0, 0}, {1000, 1000});
    list.SetName("list:");
    Node& item = Picture(list, {0, 0}, {200, 200});
    item.SetName("item:");
    Listen(item, {PointerEnter, PointerExit, PointerDown, PointerUp, PointerClick});
    Listen(list, {BeginDrag, Drag, EndDrag});
    Tap({0, 0});
    EXPECT_EQ(heard, "item:PointerEnter item:PointerDown item:PointerUp item:PointerClick item:PointerExit ");
    heard.clear();
    Press({0, 0});
    MoveTo({10, 10});
    EXPECT_EQ(heard, "item:PointerEnter item:PointerDown ") << "too little for a drag";
    MoveTo({40, 0});
    MoveTo({40, 0});
    MoveTo({50, 0});
    Lift();
    EXPECT_EQ(heard,
              "item:PointerEnter item:PointerDown item:PointerUp list:BeginDrag list:Drag list:Drag list:EndDrag "
              "item:PointerExit ")
        << "a drag takes the click away, and stands still without an event";
}

TEST_F(EventSystemTest, EveryPressClearsTheSelectionFirst) {
    Button& first = AddButton(canvas->Owner(), {-300, 0});
    Button& second = AddButton(canvas->Owner(), {300, 0});
    Tap({-300, 0});
    EXPECT_EQ(system->SelectedNode(), &first.Owner());
    Tap({300, 0});
    EXPECT_EQ(system->SelectedNode(), &second.Owner());
    Tap({0, 500});
    EXPECT_EQ(system->SelectedNode(), nullptr);
    Tap({300, 0});
    second.Owner().SetActive(false);
    EXPECT_EQ(system->SelectedNode(), nullptr);
    Tap({-300, 0});
    first.Owner().Destroy();
    EXPECT_EQ(system->SelectedNode(), nullptr);
    Frames(2);
}

TEST_F(EventSystemTest, SwitchedOffNothingIsReached) {
    Button& button = AddButton(canvas->Owner(), {0, 0});
    button.OnClick.Add([&] { system->SetEnabled(false); });
    Press({0, 0});
    EXPECT_TRUE(system->IsPointerOver());
    Lift();
    EXPECT_EQ(clicks, 1);
    EXPECT_TRUE(system->IsPointerOver(0)) << "a lifted finger is remembered for the frame";
    EXPECT_EQ(button.CurrentState(), Selectable::State::Normal);
    Tap({0, 0});
    Frames(1);
    EXPECT_EQ(clicks, 1);
    EXPECT_FALSE(system->IsPointerOver());
    EXPECT_EQ(EventSystem::RaycastAll(ToWindow({0, 0})).size(), 1u);
    system->SetEnabled(true);
    Tap({0, 0});
    EXPECT_EQ(clicks, 2);
    system->SetEnabled(true);
    Press({0, 0});
    Input::FeedFocusLoss();
    Frames(1);
    EXPECT_EQ(clicks, 2) << "a press that gets lost is no click";
}

TEST_F(EventSystemTest, HandlersMayDestroyWhatIsTouched) {
    Button& button = AddButton(canvas->Owner(), {0, 0});
    Listen(button.Owner(), {PointerUp, PointerExit});
    button.OnClick.Add([&] { button.Owner().DestroyNow(); });
    button.OnClick.Add([] { throw std::runtime_error("no such shop"); });
    ExpectError("PointerClick: no such shop");
    Tap({0, 0});
    EXPECT_EQ(clicks, 1);
    Tap({0, 0});
    EXPECT_EQ(clicks, 1);
}

TEST_F(EventSystemTest, CanvasesAreTouchedInTheirOrder) {
    AddButton(canvas->Owner(), {0, 0});
    Node& lifted = Picture(canvas->Owner(), {0, 0}, {200, 100});
    auto& nested = lifted.Add<Canvas>();
    nested.SetOverridesSorting(true);
    Tap({0, 0});
    EXPECT_EQ(clicks, 1) << "a canvas of its own takes no touch without a raycaster";
    auto& raycaster = lifted.Add<GraphicRaycaster>();
    Tap({0, 0});
    EXPECT_EQ(clicks, 1);
    nested.SetSortingOrder(-1);
    Tap({0, 0});
    EXPECT_EQ(clicks, 2);
    nested.SetSortingOrder(0);
    lifted.SetPosition({0, 0, 10});  // farther away
    Tap({0, 0});
    EXPECT_EQ(clicks, 3);
    raycaster.DestroyNow();
    nested.DestroyNow();
    Tap({0, 0});
    EXPECT_EQ(clicks, 3) << "part of the outer canvas again, on top";
}
