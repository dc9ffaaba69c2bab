#include <gmock/gmock.h>

#include "EngineTest.h"
#include "engine/scene/ComponentMethods.h"
#include "engine/scene/Template.h"
#include "engine/storage/ContentReader.h"
#include "engine/storage/ContentTree.h"
#include "uikit/core/RelativeSortingOrder.h"
#include "uikit/core/ScreenAnimations.h"
#include "uikit/core/UiManager.h"

using namespace Engine;
using namespace Modules::UiKit;

namespace {

std::string calls;

Action<> Note(const char* name) {
    return Action<>([name] { calls += std::string(name) + " "; });
}

// Writes down what happens to it.
template <class Base>
class Telling final : public Base {
public:
    static inline std::function<void(Telling&)> onShow;

protected:
    void OnShow() override {
        Base::OnShow();
        calls += "OnShow ";
        if (onShow) onShow(*this);
    }
    void OnShown() override {
        Base::OnShown();
        calls += "OnShown ";
    }
    void OnHide() override {
        Base::OnHide();
        calls += "OnHide ";
    }
    void OnHidden() override {
        Base::OnHidden();
        calls += this->Owner().IsActive() ? "OnHidden " : "OnHidden-too-late ";
    }
};
using Screen = Telling<UiScreen>;
using Popup = Telling<UiPopup>;
const ComponentClass<Screen> screenClass("test.Screen");
const ComponentClass<Popup> popupClass("test.Popup");

class ItemsTest : public EngineTest {
protected:
    ItemsTest() {
        calls.clear();
        Screen::onShow = nullptr;
        Popup::onShow = nullptr;
    }
    static std::string Take() { return std::exchange(calls, {}); }

    // Reads what a template would hold; "@" is the root.
    template <class T>
    static void Author(T& component, const std::string& authored, Node& root) {
        const std::optional<Json> json = ParseContent("test", authored);
        ContentTree reader(*json, "test", {}, &root);
        reader.Visit(component);
    }
    template <class T>
    static std::unique_ptr<Node> MakePrototype(const std::string& name) {
        std::unique_ptr<Node> root = Node::CreatePrototype(name);
        root->Add<RectTransform>();
        root->Add<Canvas>();
        root->Add<CanvasGroup>();
        Author(root->Add<T>(), R"({"itemType": [")" + name + R"("], "canvas": "@"})", *root);
        return root;
    }
    template <class T>
    static T& MakeItem() {
        return *Instantiate(*MakePrototype<T>("item")).template Get<T>();
    }
    template <class T>
    static void AddTemplates(const std::vector<std::string>& names) {
        for (const std::string& name : names)
            Assets::Add("test/" + name, std::make_unique<Template>(MakePrototype<T>(name)));
    }
};

// How a show and a hide are driven.
struct Driver {
    const char* name;
    std::function<void(Node&)> add;
    double seconds;
};
const Driver drivers[] = {
    {"nothing", [](Node&) {}, 0},
    {"transition",
     [](Node& node) {
         auto& fade = node.Add<CrossFadeTransitions>();
         ContentReader::Read("test", R"({"fadeTime": 0.2})", fade);
     },
     0.3},
};

}  // namespace

TEST_F(ItemsTest, ReportsEveryShowAndHideTwice) {
    for (const Driver& driver : drivers) {
        SCOPED_TRACE(driver.name);
        auto& item = MakeItem<Popup>();
        driver.add(item.Owner());
        Clock::SetTimeScale(0);
        for (int round = 0; round < 2; ++round) {
            item.Owner().SetActive(false);
            item.AddShownCallback(Note("added"));
            item.Show(Note("show"), Note("shown"));
            Play(driver.seconds);
            EXPECT_EQ(Take(), "OnShow show added OnShown shown ");
            item.AddHiddenCallback(Note("added"));
            item.Hide(Note("hide"), Note("hidden"));
            Play(driver.seconds);
            EXPECT_EQ(Take(), "OnHide hide added OnHidden hidden ");
            EXPECT_FALSE(item.Owner().IsActive());
        }
        Clock::SetTimeScale(1);
    }
}

TEST_F(ItemsTest, AShowOrHideEndsTheOneBefore) {
    auto& item = MakeItem<Popup>();
    drivers[1].add(item.Owner());
    item.Show(Note("show"), Note("shown"));
    Play(0.1);
    item.Hide(Note("hide"), Note("hidden"));
    EXPECT_EQ(Take(), "OnShow show OnShown shown OnHide hide ");
    Play(0.1);
    item.Hide(Note("hide again"), Note("hidden again"));
    EXPECT_EQ(Take(), "hide again ") << "it joins the first";
    item.Show(Note("show"), Note("shown"));
    EXPECT_EQ(Take(), "OnHidden hidden hidden again OnShow show ");
    EXPECT_TRUE(item.Owner().IsActive());
    Play(0.5);
    EXPECT_EQ(Take(), "OnShown shown ");
    EXPECT_TRUE(item.Owner().IsActive()) << "the old hide must not end the new show";
    EXPECT_EQ(item.CanvasGroup().Alpha(), 1);
}

TEST_F(ItemsTest, AnimatedItemsFollowTheStatesOfTheirAnimator) {
    const auto* blueprint = Assets::Load<Node>("screens/exit_game");
    auto& popup = *Instantiate(*blueprint).Get<UiPopup>();
    popup.Owner().SetActive(false);
    for (int round = 0; round < 2; ++round) {
        popup.Show(Note("show"), Note("shown"));
        EXPECT_EQ(Take(), "");
        Frames(1);
        EXPECT_EQ(Take(), "show ");
        Play(0.4);
        EXPECT_EQ(Take(), "shown ");
        popup.Hide(Note("hide"), Note("hidden"));
        Play(0.4);
        EXPECT_EQ(Take(), "hide hidden ");
        EXPECT_FALSE(popup.Owner().IsActive());
    }
    popup.Show(nullptr, Note("shown"));
    popup.Hide(Note("hide"), Note("hidden"));
    Play(0.4);
    EXPECT_EQ(Take(), "shown hide hidden ") << "closed in the frame in which it opens";
}

TEST_F(ItemsTest, NestedRenderersKeepTheirPlaceInTheItem) {
    auto& item = MakeItem<Popup>();
    auto& nested = Node::Create("nested", &item.Owner());
    nested.Add<RectTransform>();
    auto& canvas = nested.Add<Canvas>();
    ContentReader::Read("test", R"({"order": 3})", nested.Add<RelativeSortingOrder>());
    nested.SetActive(false);
    item.SetSortingOrder(200);
    item.SetSortingLayerName("UI");
    item.Initialize(nullptr, nullptr);
    EXPECT_EQ(canvas.SortingOrder(), 203);
    EXPECT_EQ(canvas.SortingLayer(), Layers::FindSorting("UI"));
}

TEST_F(ItemsTest, AnimationsByTriggerRefuseToBeginTwice) {
    Node& node = Node::Create("part");
    node.Add<Animator>().SetController(Assets::Load<AnimatorController>("animators/screen"));
    auto& animations = node.Add<ScreenAnimations>();
    Author(animations, R"({"screenAnimator": "@", "showTrigger": "Show", "hideTrigger": "Hide"})", node);
    const auto note = [](const char* name) {
        return ScreenAnimations::Callback([name](ScreenAnimations&) { calls += name; });
    };
    animations.Show(note("shown"));
    EXPECT_THROW(animations.Show(note("again")), Foundation::InvalidOperation);
    animations.Hide(note("hidden"));
    EXPECT_TRUE(Methods::Call(animations, "Animator_OnHide_Internal"));
    EXPECT_EQ(Take(), "hidden");
    animations.Show(note("shown"));
    node.SetActive(false);
    node.SetActive(true);
    animations.Show(note("after it was cut short"));
}

// The managers

namespace {

class ManagersTest : public ItemsTest {
protected:
    ManagersTest() {
        AddTemplates<Popup>({"A", "B", "C"});
        AddTemplates<Screen>({"Main", "Gallery"});
        node.Add<RectTransform>();
        node.Add<Canvas>();
        const std::string roots = R"("sortingLayerName": "UI", "activeItemsRoot": "@Open", "usedItemsRoot": "@Used")";
        Node::Create("Open", &node).Add<RectTransform>();
        Node::Create("Used", &node).Add<RectTransform>();
        Author(popups,
               R"({"itemsBlueprints": {"keysList": [["A"], ["B"], ["C"]],
                           "valuesList": ["test/A", "test/B", "test/C"]}, )" +
                   roots + "}",
               node);
        Author(screens,
               R"({"itemsBlueprints": {"keysList": [["Main"], ["Gallery"]],
                            "valuesList": ["test/Main", "test/Gallery"]}, )" +
                   roots + "}",
               node);
    }
    std::string Stack() const {
        std::string stack;
        for (const auto& popup : popups.ActiveItems())
            stack += popup->ItemType().name + std::to_string(popup->SortingOrder()) + " ";
        return stack;
    }

    Node& node = Node::Create("kit");
    UiPopupManager& popups = node.Add<UiPopupManager>();
    Modules::UiKit::UiScreenManager& screens = node.Add<Modules::UiKit::UiScreenManager>();
};

}  // namespace

TEST_F(ManagersTest, PopupsStack) {
    for (const char* name : {"A", "B", "C"}) EXPECT_TRUE(popups.Show<Popup>(name, nullptr, nullptr));
    EXPECT_EQ(Stack(), "A0 B100 C200 ");
    EXPECT_FALSE(popups.Show<Popup>("B", nullptr, nullptr)) << "open already";
    EXPECT_FALSE(popups.Show<Popup>("D", nullptr, nullptr)) << "unknown";

    const Popup* used = dynamic_cast<Popup*>(popups.ActiveItems().back().Get());
    popups.HideCurrent(Note("hide"), Note("hidden"));
    EXPECT_EQ(Stack(), "A0 B100 ");
    EXPECT_EQ(popups.Show<Popup>("C", nullptr, nullptr), used);
    EXPECT_EQ(Stack(), "A0 B100 C200 ");
    popups.HideAll();
    EXPECT_EQ(Stack(), "");
    popups.HideCurrent(nullptr, nullptr);
    EXPECT_FALSE(popups.IsAnyItemsShown());
}

TEST_F(ManagersTest, APopupMayCloseItselfAsItOpens) {
    Popup::onShow = [this](Popup&) { popups.HideCurrent(nullptr, Note("hidden")); };
    popups.Show<Popup>("A", nullptr, nullptr);
    EXPECT_EQ(Take(), "OnShow OnShown OnHide OnHidden hidden ");
    EXPECT_EQ(Stack(), "");
    Popup::onShow = nullptr;
    EXPECT_TRUE(popups.Show<Popup>("A", nullptr, nullptr)) << "it does not count as open";
}

TEST_F(ManagersTest, OneScreenAtATimeTouchableWhenBothHaveMoved) {
    auto* main = screens.Show<Screen>("Main", nullptr, nullptr);
    drivers[1].add(main->Owner());
    EXPECT_TRUE(main->IsInteractable());
    EXPECT_FALSE(screens.Show<Screen>("Gallery", nullptr, nullptr));

    auto* gallery = screens.HideCurrentAndShow<Screen>("Gallery", nullptr, nullptr);
    EXPECT_EQ(screens.GetActiveScreen<Screen>(), gallery);
    EXPECT_FALSE(gallery->IsInteractable()) << "the other one still goes";
    Play(0.3);
    EXPECT_TRUE(gallery->IsInteractable());
    EXPECT_FALSE(main->Owner().IsActive());

    // Back while it still goes.
    screens.HideCurrentAndShow<Screen>("Main", nullptr, nullptr);
    Play(0.1);
    screens.HideCurrentAndShow<Screen>("Main", nullptr, nullptr);
    Play(0.5);
    EXPECT_TRUE(main->Owner().IsActive());
    EXPECT_TRUE(main->IsInteractable());

    Take();
    screens.HideCurrent(nullptr, nullptr);
    Play(0.3);
    Take();
    screens.HideCurrent(Note("hide"), Note("hidden"));
    EXPECT_EQ(Take(), "hide hidden ") << "nothing to wait for";
}

TEST_F(ItemsTest, TheServiceCoversAndUncoversEverything) {
    auto& manager = *Instantiate(*Assets::Load<Node>("templates/ui_manager")).Get<UiManager>();
    EXPECT_EQ(UiManager::Instance(), &manager);
    Frames(1);
    auto& cover = *manager.Owner().GetBelow<FadeComponent>()->Get<UiImage>();
    Clock::SetTimeScale(0);
    manager.FadeInOut(Note("covered"), Note("open"));
    Play(0.15);
    EXPECT_TRUE(cover.IsRaycastTarget());
    Play(0.2);
    EXPECT_EQ(Take(), "covered ");
    manager.FadeIn(Note("covered"));
    EXPECT_EQ(Take(), "open ") << "the fade before jumps to its end";
    Play(0.4);
    EXPECT_EQ(Take(), "covered ");
    EXPECT_EQ(cover.Alpha(), 1);
    EXPECT_FALSE(cover.IsRaycastTarget());
}
