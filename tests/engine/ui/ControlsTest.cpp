#include "UiTest.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/InputField.h"
#include "engine/ui/PagedView.h"
#include "engine/ui/ScrollRect.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"

using namespace Engine;

namespace {

class ControlsTest : public UiTest {
protected:
    ScrollRect& AddList(Node& parent, Vector2 viewSize, Vector2 contentSize) {
        Node& view = Picture(parent, {0, 0}, viewSize);
        auto& content = *Box(view, {0, 0}, contentSize).Get<RectTransform>();
        content.SetAnchors({0.5f, 1}, {0.5f, 1});
        content.SetPivot({0.5f, 1});
        auto& list = view.Add<ScrollRect>();
        list.SetContent(&content);
        return list;
    }
};

}  // namespace

TEST_F(ControlsTest, DragOverAButtonScrollsTheList) {
    ScrollRect& list = AddList(canvas->Owner(), {600, 1000}, {600, 3000});
    int clicks = 0;
    Picture(list.Content()->Owner(), {0, 0}, {600, 3000}).Add<Button>().OnClick.Add([&] { ++clicks; });
    Vector2 told;
    list.OnValueChanged.Add([&](Vector2 value) { told = value; });
    Swipe({0, -200}, {0, 300});
    EXPECT_NEAR(list.Content()->AnchoredPosition().y, 450, 0.1f) << "it begins to move after the first step";
    Frames(20);  // the finger rests, so nothing coasts
    Lift();
    Frames(60);
    EXPECT_NEAR(list.Content()->AnchoredPosition().y, 450, 10);
    EXPECT_NEAR(told.y, 0.775f, 0.01f);
    EXPECT_EQ(clicks, 0);
    Tap({0, 0});
    EXPECT_EQ(clicks, 1);

    Swipe({0, -200}, {0, 300}, 5);
    Lift();
    Frames(60);
    EXPECT_GT(list.Content()->AnchoredPosition().y, 1100) << "a quick release lets it coast";
}

TEST_F(ControlsTest, TheWheelScrollsTheListUnderTheMouse) {
    ScrollRect& list = AddList(canvas->Owner(), {600, 1000}, {600, 3000});
    Input::FeedMouse(ToWindow({0, 900}), false);
    Input::FeedWheel(-2);
    Frames(1);
    EXPECT_EQ(list.Content()->AnchoredPosition().y, 0) << "the mouse is beside it";
    Input::FeedMouse(ToWindow({0, 0}), false);
    Input::FeedWheel(-2);
    Frames(1);
    EXPECT_GT(list.Content()->AnchoredPosition().y, 200);
    Input::FeedWheel(9);
    Frames(1);
    EXPECT_NEAR(list.Content()->AnchoredPosition().y, 0, 0.1f) << "it stops at its end";
}

TEST_F(ControlsTest, ListsComeBackFromBeyondTheirEnds) {
    ScrollRect& list = AddList(canvas->Owner(), {600, 1000}, {600, 3000});
    Frames(1);
    Swipe({0, 400}, {0, -100});
    // 450 beyond the end: (1 - 1 / (450 * 0.55 / 1000 + 1)) * 1000
    EXPECT_NEAR(list.Content()->AnchoredPosition().y, -198.4f, 0.1f);
    Lift();
    Frames(60);
    EXPECT_NEAR(list.Content()->AnchoredPosition().y, 0, 0.1f);
    EXPECT_NEAR(ScrollRect::Rubber(-500, 1000, 0.1f), -47.6f, 0.1f);
    list.SetEnabled(false);
    Swipe({0, -200}, {0, 300});
    EXPECT_NEAR(list.Content()->AnchoredPosition().y, 0, 0.1f);
    Lift();
    list.SetEnabled(true);
    Swipe({0, 400}, {0, -100});
    list.SetEnabled(false);
    list.SetEnabled(true);
    Frames(60);
    EXPECT_NEAR(list.Content()->AnchoredPosition().y, 0, 0.1f) << "a finger that was shaken off holds nothing";
}

TEST_F(ControlsTest, DragsAcrossGoToTheOuterView) {
    Node& view = Picture(canvas->Owner(), {0, 0}, {1000, 1000});
    auto& pages = view.Add<PagedView>();
    std::vector<int> told;
    pages.OnPageChanged.Add([&](int index) { told.push_back(index); });
    for (int i = 0; i < 4; ++i) pages.AddPage(*Picture(view, {0, 0}, {1000, 1000}).Get<RectTransform>());
    pages.SetSpacing(100);
    pages.SetSkipsInactive(true);
    pages.Page(1)->Owner().SetActive(false);
    ScrollRect& list = AddList(pages.Page(0)->Owner(), {1000, 1000}, {1000, 3000});

    Swipe({0, 0}, {0, 300});
    Lift();
    EXPECT_GT(list.Content()->AnchoredPosition().y, 200);
    EXPECT_EQ(pages.CurrentPage(), 0);
    list.StopMovement();
    const float before = list.Content()->AnchoredPosition().y;
    Swipe({300, 0}, {-100, 20}, 5);
    Lift();
    Frames(60);
    EXPECT_EQ(list.Content()->AnchoredPosition().y, before);
    EXPECT_EQ(told, (std::vector{2}));
    EXPECT_NEAR(pages.Page(2)->AnchoredPosition().x, 0, 0.1f);
    EXPECT_NEAR(pages.Page(3)->AnchoredPosition().x, 1100, 0.1f);
    // A slow pull over less than half a page comes back.
    Swipe({0, 0}, {-300, 0}, 60);
    Frames(20);
    Lift();
    Frames(60);
    EXPECT_EQ(pages.CurrentPage(), 2);
    pages.GoToNext();
    pages.GoToNext();
    EXPECT_EQ(told, (std::vector{2, 3}));
    pages.RemovePage(0);
    EXPECT_EQ(pages.CurrentPage(), 2);
    EXPECT_NEAR(pages.Page(2)->AnchoredPosition().x, 0, 0.1f);
}

TEST_F(ControlsTest, OneToggleOfAGroupIsOn) {
    auto& group = canvas->Owner().Add<ToggleGroup>();
    std::string told;
    Toggle* toggles[3];
    for (int i = 0; i < 3; ++i) {
        toggles[i] = &Picture(canvas->Owner(), {float(i) * 300 - 300, 0}, {100, 100}).Add<Toggle>();
        toggles[i]->SetGroup(&group);
        toggles[i]->OnValueChanged.Add([&told, i](bool isOn) { told += std::to_string(i) + (isOn ? "+" : "-"); });
    }
    Tap({-300, 0});
    Tap({-300, 0});
    EXPECT_EQ(told, "0+") << "the last one stays on";
    toggles[2]->SetOn(true);
    EXPECT_EQ(told, "0+0-2+");
    EXPECT_EQ(group.Active(), toggles[2]);
    toggles[1]->SetOnSilently(true);
    EXPECT_EQ(told, "0+0-2+2-");
    group.SetAllowsNone(true);
    Tap({0, 0});
    EXPECT_EQ(group.Active(), nullptr);
}

TEST_F(ControlsTest, SliderKeepsItsLimits) {
    Node& track = Picture(canvas->Owner(), {0, 0}, {400, 50});
    auto& slider = track.Add<Slider>();
    std::vector<float> told;
    slider.OnValueChanged.Add([&](float value) { told.push_back(value); });
    slider.SetMax(10);
    slider.SetWholeNumbers(true);
    Press({40, 0});
    MoveTo({500, 0});
    Lift();
    EXPECT_EQ(told, (std::vector<float>{6, 10}));
    slider.SetMax(8);
    slider.SetValue(8);
    slider.SetValue(-5);
    EXPECT_EQ(told, (std::vector<float>{6, 10, 8, 0}));
}

TEST_F(ControlsTest, TypingGoesToTheSelectedField) {
    Node& node = Picture(canvas->Owner(), {0, 0}, {600, 100});
    auto& field = node.Add<InputField>();
    std::string told;
    const auto tell = [&](const char* what) { return [&told, what](const std::string& text) { told += what + text; }; };
    field.OnValueChanged.Add(tell(" ="));
    field.OnSubmitted.Add(tell(" !"));
    field.OnEditEnded.Add(tell(" ."));
    Input::FeedText("lost");
    Frames(1);
    field.SetText("a");
    Tap({0, 0});
    Input::FeedText("дб");
    Frames(1);
    EXPECT_EQ(field.Text(), "aдб");
    for (const KeyCode key : {KeyCode::LeftArrow, KeyCode::Backspace}) {
        Input::FeedKey(key, true);
        Input::FeedKey(key, false);
        Frames(2);
    }
    EXPECT_EQ(field.Text(), "aб");
    Input::FeedKey(KeyCode::Return, true);
    Frames(1);
    EXPECT_FALSE(field.IsEditing());
    EXPECT_EQ(told, " =a =aдб =aб !aб .aб");
    field.SetContentType(InputField::ContentType::Integer);
    field.SetText("");
    Tap({0, 0});
    Input::FeedText("-1x2-");
    Frames(1);
    EXPECT_EQ(field.Text(), "-12");
    field.SetContentType(InputField::ContentType::Standard);
    field.SetMostLetters(5);
    Input::FeedText("жук");
    Frames(1);
    EXPECT_EQ(field.Text(), "-12жу");
    told.clear();
    node.SetActive(false);
    EXPECT_EQ(told, " .-12жу") << "a hidden field gives the keyboard back";
}

TEST_F(ControlsTest, DropdownTakesOneOfItsOptions) {
    Node& node = Instantiate(Assets::Load<Template>("ui/dropdown")->Root(), &canvas->Owner());
    auto& dropdown = *node.Get<Dropdown>();
    int told = -2;
    dropdown.OnValueChanged.Add([&](int value) { told = value; });
    dropdown.SetOptions({"one", "two", "three"});
    Tap({0, 0});
    ASSERT_TRUE(dropdown.IsOpen());
    Frames(1);
    Tap({0, -230});  // the second of three rows of 100 below the box
    EXPECT_EQ(told, 1);
    EXPECT_FALSE(dropdown.IsOpen());
    EXPECT_EQ(node.Find("Caption")->Get<UiText>()->Text(), "two");
    Tap({0, 0});
    Tap({0, 900});
    EXPECT_FALSE(dropdown.IsOpen());
    dropdown.SetValue(-1);
    EXPECT_EQ(told, -1);
}

TEST_F(ControlsTest, ButtonThatIsAllowedWhileHiddenComesBackInItsColour) {
    Node& node = Instantiate(Assets::Load<Template>("ui/button")->Root(), &canvas->Owner());
    const auto& face = *node.Get<UiImage>();
    const Sprite* usual = face.Picture();
    node.Get<Button>()->SetInteractable(false);
    EXPECT_NE(face.Picture(), usual);
    node.SetActive(false);
    node.Get<Button>()->SetInteractable(true);
    node.SetActive(true);
    EXPECT_EQ(face.Picture(), usual);
}
