#include <gmock/gmock.h>

#include "EngineTest.h"
#include "core/init/Scheduler.h"
#include "engine/animation/skeleton/SkeletonAnimation.h"
#include "engine/input/Input.h"
#include "engine/render/LineRenderer.h"
#include "engine/storage/ContentTree.h"
#include "engine/ui/LayoutGroup.h"
#include "game/SceneActorLifecycle.h"
#include "game/types/ShooterColorType.h"
#include "game/types/SkinTypes.h"
#include "levels/looks/SkelanimUtility.h"
#include "presentation/device/VibrationManager.h"
#include "presentation/skeletons/CustomBoneFollower.h"
#include "presentation/sounds/ButtonSound.h"
#include "presentation/ui/AnimationEventsListener.h"
#include "presentation/ui/DraggableObject.h"
#include "presentation/ui/IphoneXCellInfo.h"
#include "presentation/ui/RubberScrollHelper.h"
#include "presentation/ui/ScreenChangesMonitor.h"
#include "presentation/ui/ScrollElementsMoveUtility.h"
#include "presentation/ui/SettingsScreenButton.h"
#include "presentation/ui/UserInputField.h"
#include "presentation/utility/CommonUtility.h"

using namespace Engine;
using namespace Trazzle;

namespace {

class WidgetsTest : public EngineTest {
protected:
    WidgetsTest() { SceneActorLifecycle::Initialize(); }

    // Reads what a screen would hold, with references into its tree.
    template <class T>
    static void Author(T& record, const std::string& authored, Node& root) {
        const std::optional<Json> json = ParseContent("test", authored);
        ContentTree reader(*json, "test", {}, &root);
        reader.Visit(record);
    }
    static RectTransform& Box(const std::string& name, Node* parent, Vector2 size) {
        RectTransform& box = Node::Create(name, parent).Add<RectTransform>();
        box.SetSizeDelta(size);
        return box;
    }
};

}  // namespace

TEST_F(WidgetsTest, ARowMovesToAnotherPlaceInItsList) {
    Node& screen = Box("screen", nullptr, {400, 800}).Owner();
    screen.Add<Canvas>();
    RectTransform& content = Box("content", &screen, {400, 800});
    content.Owner().Add<VerticalLayoutGroup>();
    std::vector<LayoutElement*> rows;
    for (int i = 0; i < 5; ++i) {
        rows.push_back(&Box(std::to_string(i), &content.Owner(), {400, 100}).Owner().Add<LayoutElement>());
        rows.back()->SetPreferredHeight(100);
    }
    const auto order = [&] {
        std::string names;
        for (const Node* child : content.Owner().Children()) names += child->Name();
        return names;
    };

    ScrollElementsMoveUtility utility(VectorAnimation({}, {}, 0.3f), FactorAnimation(0, 1, 0.3f));
    const struct {
        int row, target;
        const char* order;
    } moves[] = {{1, 3, "02314"}, {4, 0, "40231"}, {0, 1, "40231"}};
    for (const auto& move : moves) {
        int steps = 0;
        bool isOver = false;
        utility.MoveLayoutElement(
            content, *rows[static_cast<size_t>(move.row)], move.target, [&](Vector3) { ++steps; },
            [&] { isOver = true; });
        Play(0.5);
        EXPECT_TRUE(isOver);
        EXPECT_EQ(steps > 0, move.row != 0) << "it stands there already";
        EXPECT_EQ(order(), move.order);
    }

    utility.MoveLayoutElement(content, *rows[1], 0);
    Play(0.1);
    EXPECT_EQ(content.Owner().ChildCount(), 7u);
    utility.Deinitialize();
    Frames(1);
    EXPECT_EQ(content.Owner().ChildCount(), 5u);
}

TEST_F(WidgetsTest, AnEventOfAnAnimationIsToldOnceToEachListener) {
    auto& listener = Node::Create().Add<Trazzle::AnimationEventsListener>();
    std::string told;
    const Action<> again([&] { told += "again "; }), once([&] { told += "once "; }), gone([&] { told += "gone "; });
    const Action<> keen([&] {
        told += "keen ";
        listener.AddListener(again);
    });
    for (const Action<>& each : {once, once, gone, keen}) listener.AddListener(each);
    listener.RemoveListener(gone);
    for (int i = 0; i < 3; ++i) listener.AnimationEvent();
    EXPECT_EQ(told, "once keen again ");
}

TEST_F(WidgetsTest, ScrollingTakesTheContentToItsEnds) {
    Node& screen = Box("screen", nullptr, {400, 800}).Owner();
    Canvas& canvas = screen.Add<Canvas>();
    const float height = canvas.Box().Height();
    RectTransform& view = Box("view", &screen, {400, height});
    RectTransform& content = Box("content", &view.Owner(), {400, height + 500});
    content.SetAnchors({0.5f, 1}, {0.5f, 1});
    content.SetPivot({0.5f, 1});
    auto& scroll = view.Owner().Add<ScrollRect>();
    scroll.SetContent(&content);
    RubberScrollHelper helper(scroll, canvas, nullptr);
    EXPECT_NEAR(helper.ScrollTopPosition().y, 0, 0.01f);
    EXPECT_NEAR(helper.ScrollBottomPosition().y, 500, 0.01f);

    VectorAnimation animation({}, {}, 0.2f);
    bool isOver = false;
    helper.Scroll(helper.ScrollTopPosition(), helper.ScrollBottomPosition(), animation, &helper,
                  [&] { isOver = true; });
    EXPECT_FALSE(scroll.IsEnabled());
    Play(0.3);
    EXPECT_TRUE(isOver);
    EXPECT_TRUE(scroll.IsEnabled());
    EXPECT_NEAR(content.AnchoredPosition().y, 500, 0.01f);

    ScrollHelper plain(scroll, canvas, nullptr);
    plain.Scroll(helper.ScrollBottomPosition(), helper.ScrollTopPosition(), animation);
    Play(0.3);
    EXPECT_NEAR(content.AnchoredPosition().y, 0, 0.01f);

    helper.AddCallback([](PointerEventData&) {}, PointerEventType::Drag);
    EXPECT_EQ(Log::Last(LogType::Error), "Event Trigger was not setted");
}

TEST_F(WidgetsTest, ASwitchSlidesWhenItsStateChanges) {
    Node& screen = Box("screen", nullptr, {400, 800}).Owner();
    screen.Add<Canvas>();
    Node& knob = Box("knob", &screen, {40, 40}).Owner();
    auto& button = Box("button", &screen, {100, 50}).Owner().Add<Button>();
    SettingsScreenButton toggle;
    const std::string authored = R"({
        "button": "@button", "toggleRectTransform": "@knob",
        "toEnableAnimation": {"duration": 0.2, "beginValue": [-30, 0], "endValue": [30, 0]},
        "toDisableAnimation": {"duration": 0.2, "beginValue": [30, 0], "endValue": [-30, 0]}
    })";
    Author(toggle, authored, screen);
    toggle.Initialize();
    EXPECT_EQ(knob.LocalPosition().x, -30);

    std::vector<std::string> clicks;
    toggle.AddButtonOnClickCallback([&] { clicks.push_back("switch it on"); }, false);
    toggle.AddButtonOnClickCallback([&] { clicks.push_back("switch it off"); }, true);
    button.Click();
    EXPECT_FALSE(toggle.IsEnabledState()) << "whoever applies it says so";
    toggle.SetEnabled(true);
    Play(0.1);
    EXPECT_LT(std::abs(knob.LocalPosition().x), 30);
    toggle.SetEnabled(true);
    EXPECT_EQ(knob.LocalPosition().x, 30);
    button.Click();
    EXPECT_THAT(clicks, testing::ElementsAre("switch it on", "switch it off"));
    toggle.Deinitialize();
    button.Click();
    EXPECT_EQ(clicks.size(), 2u);
}

TEST_F(WidgetsTest, AFieldThatMustBeFilledIn) {
    Node& screen = Box("screen", nullptr, {400, 800}).Owner();
    screen.Add<Canvas>();
    auto& input = Box("input", &screen, {300, 50}).Owner().Add<InputField>();
    auto& error = Box("error", &screen, {300, 50}).Owner().Add<UiText>();
    auto& field = screen.Add<UserInputField>();
    Author(field, R"({"inputField": "@input", "errorMessageText": "@error"})", screen);
    field.Initialize();
    std::vector<std::string> submitted;
    field.OnInputSubmited.Add([&](const std::string& text) { submitted.push_back(text); });

    input.SetText("Robin");
    input.OnSelected.Raise(input.Text());
    field.SetSubmitText("");
    EXPECT_EQ(error.Text(), "Write something first!");
    EXPECT_EQ(input.Text(), "Robin");
    field.SetSubmitText("Marian");
    EXPECT_EQ(error.Text(), "");
    EXPECT_THAT(submitted, testing::ElementsAre("Marian"));
}

TEST_F(WidgetsTest, TheScreenTellsOfChangesOnce) {
    std::vector<std::string> told;
    ScreenChangesMonitor::OnResolutionChange.Add([&](Vector2) { told.push_back("size"); });
    ScreenChangesMonitor::OnDeviceOrientationChange.Add([&](DeviceOrientation o) { told.push_back(NameOf(o)); });
    ScreenChangesMonitor::Initialize();
    Play(1.2);
    EXPECT_THAT(told, testing::IsEmpty());
    Screen::SetAutoRotating(true);
    Screen::Turn();
    Play(1.2);
    EXPECT_THAT(told, testing::ElementsAre("size", NameOf(Screen::Orientation())));
    ScreenChangesMonitor::Deinitialize();
    Screen::Turn();
    Play(1.2);
    EXPECT_EQ(told.size(), 2u);
}

TEST_F(WidgetsTest, ABurstOfEventsGivesOnePulse) {
    std::vector<HapticKind> pulses;
    Vibration::OnPlay.Add([&](HapticKind kind) { pulses.push_back(kind); });
    EXPECT_TRUE(VibrationManager::IsVibrationEnabled());
    VibrationManager::Initialize();
    VibrationManager::Play(IngameVibrationType::Ricochet);
    VibrationManager::Play(IngameVibrationType::Ricochet);
    VibrationManager::Play(IngameVibrationType::None);
    EXPECT_THAT(pulses, testing::ElementsAre(HapticKind::LightImpact));
    Play(0.2);
    VibrationManager::SetVibrationEnabled(false);
    VibrationManager::Play(IngameVibrationType::Ricochet);
    VibrationManager::SetVibrationEnabled(true);
    VibrationManager::Play(IngameVibrationType::Ricochet);
    EXPECT_EQ(pulses.size(), 1u) << "the rest counts also while it is off";
    Play(0.2);
    VibrationManager::Play(IngameVibrationType::Ricochet);
    EXPECT_EQ(pulses.size(), 2u);
    VibrationManager::Deinitialize();
}

TEST_F(WidgetsTest, ShootersWearTheirColour) {
    auto& skeleton = Node::Create("shooter").Add<SkeletonAnimation>();
    skeleton.SetData(Assets::Load<SkeletonData>("skeletons/shooter"));
    skeleton.Initialize(true);
    SkelanimUtility::SetShooterSkin(ShooterSkinType::Archer, skeleton, ShooterColorType::Blue);
    ASSERT_TRUE(skeleton.Pose()->Skin());
    EXPECT_EQ(skeleton.Pose()->Skin()->Name(), "Archer_Blue");
    SkelanimUtility::SetShooterSkin(ShooterSkinType::None, skeleton, ShooterColorType::Blue);
    EXPECT_EQ(Log::Last(LogType::Info), "Cannot set None skin");
    EXPECT_EQ(skeleton.Pose()->Skin()->Name(), "Archer_Blue");
}

TEST_F(WidgetsTest, SkeletonsPlayWhatTheyHave) {
    auto& skeleton = Node::Create("shooter").Add<SkeletonAnimation>();
    int completed = 0;
    const Action<> count([&] { ++completed; });
    SkelanimUtility::SafeSetAnimation(skeleton, "walk", 0, true, count);
    EXPECT_EQ(Log::Last(LogType::Info), "Skeleton asset shooter corrupted!");
    skeleton.SetData(Assets::Load<SkeletonData>("skeletons/shooter"));
    skeleton.Initialize(true);
    SkelanimUtility::SafeSetAnimation(skeleton, "fly", 0, true, count);
    EXPECT_EQ(Log::Last(LogType::Info), "No animation fly for asset shooter!");
    EXPECT_FALSE(skeleton.State()->Current(0));

    SkelanimUtility::SafeSetAnimation(skeleton, "walk", 0, true, count);
    Play(6);
    EXPECT_EQ(completed, 1) << "also for one that loops";

    const std::string head = skeleton.Data()->Bones().back().name;
    Node& outside = Node::Create("hat");
    auto& follower = outside.Add<CustomBoneFollower>();
    skeleton.Owner().SetPosition({20, 10});
    follower.SetSkeletonRenderer(&skeleton);
    ASSERT_TRUE(follower.SetBone(head));
    skeleton.Initialize(true);
    Frames(2);
    EXPECT_LT(Distance(outside.Position().XY(), skeleton.BonePosition(head).XY()), 0.01f);
    EXPECT_FALSE(follower.SetBone("propeller"));
}

TEST_F(WidgetsTest, ADraggedObjectIsWhereTheFingerIs) {
    auto& object = Node::Create("object").Add<DraggableObject>();
    auto& camera = Node::Create("camera").Add<Camera>();
    int drags = 0;
    object.OnDragged.Add([&](DraggableObject&) { ++drags; });
    Input::FeedMouse({30, 40}, true);
    Frames(1);
    const Vector2 pointer = Input::PointerPosition();
    PointerEventData data;
    object.OnDrag(data);
    EXPECT_EQ(object.Owner().Position(), Vector3(pointer));
    object.SetupCamera(&camera);
    object.OnDrag(data);
    EXPECT_EQ(object.Owner().Position(), Vector3(camera.ScreenToWorld(pointer).XY()));
    EXPECT_EQ(drags, 2);
}

TEST_F(WidgetsTest, ACellForANotchGrowsOnce) {
    Node& cell = Box("cell", nullptr, {100, 100}).Owner();
    auto& element = cell.Add<LayoutElement>();
    element.SetPreferredHeight(100);
    element.SetPreferredWidth(50);
    auto& info = cell.Add<IphoneXCellInfo>();
    Author(info, R"({"additionalHeight": 20, "additionalWidth": 5})", cell);
    info.RecalculateValues();
    info.RecalculateValues();
    EXPECT_EQ(element.PreferredHeight(), 120);
    EXPECT_EQ(element.PreferredWidth(), 55);
}

TEST_F(WidgetsTest, AllButtonsGetOneSound) {
    Node& panel = Box("panel", nullptr, {400, 400}).Owner();
    auto& shown = Box("shown", &panel, {10, 10}).Owner().Add<Button>();
    auto& hidden = Box("hidden", &panel, {10, 10}).Owner().Add<Button>();
    shown.Owner().Add<Helpers::ButtonSound>();
    hidden.Owner().SetActive(false);
    auto& setter = panel.Add<Helpers::ButtonSoundInspectorSetter>();
    setter.SetupSoundKey();
    for (const Button* button : {&shown, &hidden}) EXPECT_EQ(button->Owner().GetAll<Helpers::ButtonSound>().size(), 1u);
}

TEST_F(WidgetsTest, DebugLinesGoByThemselves) {
    const auto lines = [] { return Renderer::All().size(); };
    CommonUtility::DrawArrow({}, {10, 0}, {}, 30, 2);
    ASSERT_EQ(lines(), 3u);
    for (const size_t ray : {1u, 2u}) {
        const Vector3 end = dynamic_cast<LineRenderer&>(*Renderer::All()[ray]).Points()[1];
        EXPECT_NEAR(Distance(end.XY(), {10, 0}), 2 * std::sqrt(2.0f), 0.001f);
        EXPECT_NEAR(end.x, 10 - std::sqrt(6.0f), 0.001f) << "it points back along the shaft";
    }
    CommonUtility::DrawRect({0, 0, 4, 3}, {}, 0.5f);
    CommonUtility::DrawCross({}, 2, 0.5f, {});
    CommonUtility::DrawCircle({}, 5, 6, {}, true, 0.5f);
    Frames(2);
    EXPECT_EQ(lines(), 4u + 2 + 7);
    Play(0.6);
    EXPECT_EQ(lines(), 0u);
}
