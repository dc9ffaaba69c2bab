#include "Gallery.h"
#include "engine/base/Clock.h"
#include "engine/input/Input.h"
#include "engine/render/Graphics.h"
#include "engine/render/Window.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/InputField.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/Mask.h"
#include "engine/ui/PagedView.h"
#include "engine/ui/ScrollRect.h"
#include "engine/ui/SkeletonGraphic.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/UiImage.h"
#include "engine/ui/UiText.h"

using namespace Engine;

namespace {

Node& AddCanvas(Node& root) {
    Node& node = Node::Create("canvas", &root);
    node.Add<RectTransform>();
    node.Add<Canvas>().SetViewCamera(root.GetBelow<Camera>());
    node.Add<GraphicRaycaster>();
    root.Add<EventSystem>();
    return node;
}

// Places are seen from the given anchor of the parent.
RectTransform& Put(Node& node, Vector2 anchor, Vector2 place, Vector2 size = {}) {
    auto& box = node.GetOrAdd<RectTransform>();
    box.SetAnchors(anchor, anchor);
    box.SetAnchoredPosition(place);
    if (size != Vector2()) box.SetSize(size);
    return box;
}

Node& Add(Node& parent, const char* path, Vector2 anchor, Vector2 place, Vector2 size = {}) {
    const auto* source = Assets::Load<Template>(path);
    Node& node = source ? Instantiate(source->Root(), &parent) : Node::Create(path, &parent);
    Put(node, anchor, place, size);
    return node;
}

UiImage& AddImage(Node& parent, const char* sprite, Vector2 anchor, Vector2 place, Vector2 size = {}) {
    Node& node = Node::Create(sprite ? sprite : "area", &parent);
    Put(node, anchor, place, size);
    auto& image = node.Add<UiImage>();
    image.SetRaycastTarget(false);
    if (sprite) image.SetPicture(Assets::Load<Sprite>(sprite));
    if (size == Vector2()) image.SetNativeSize();
    return image;
}

UiText& AddText(Node& parent, const std::string& words, float size, Vector2 anchor, Vector2 place, Vector2 box) {
    Node& node = Node::Create("text", &parent);
    Put(node, anchor, place, box);
    auto& text = node.Add<UiText>();
    text.SetFontSize(size);
    text.SetText(words);
    return text;
}

void SetLabel(Node& control, const std::string& words, float size = 0, const char* child = "Label") {
    auto& text = *control.Find(child)->Get<UiText>();
    text.SetText(words);
    if (size > 0) text.SetFontSize(size);
}

constexpr Vector2 middle{0.5f, 0.5f};
constexpr Vector2 top{0.5f, 1};
constexpr Vector2 bottom{0.5f, 0};

// Pictures are taken in other windows, too.
void Resize(int width, int height) {
    if (!Window::IsSeen()) Graphics::Resize(width, height);
}

void ShowControls(Node& root) {
    Node& canvas = AddCanvas(root);
    const char* colors[] = {"green", "gold", "white", "red", "blue", "purple"};
    for (int i = 0; i < 6; ++i) {
        const float x = static_cast<float>(i % 3 - 1) * 390;
        const float y = -200 - static_cast<float>(i / 3) * 230;
        Node& button = Add(canvas, (std::string("ui/button_") + colors[i]).c_str(), top, {x, y}, {360, 190});
        SetLabel(button, colors[i], 70);
        button.Get<Button>()->OnClick.Add(&button, [&button] { SetLabel(button, "thanks!"); });
        if (i == 0) continue;  // green ones are always large
        Node& small = Add(canvas, (std::string("ui/icon_button_") + colors[i]).c_str(), top,
                          {static_cast<float>(i) * 170 - 510, -640});
        small.Find("Icon")->Get<UiImage>()->SetPicture(Assets::Load<Sprite>(i == 3   ? "art/ui/icon_cross"
                                                                            : i == 1 ? "art/ui/icon_restart"
                                                                                     : "art/ui/icon_gear"));
    }
    Node& off = Add(canvas, "ui/button", top, {-390, -830}, {360, 190});
    SetLabel(off, "locked", 70);
    off.Get<Button>()->SetInteractable(false);
    Add(canvas, "ui/counter", top, {0, -830});
    Node& progress = Add(canvas, "ui/progress_bar", top, {0, -1000});
    SetLabel(progress, "60%");
    progress.Get<Slider>()->SetValue(0.6f);
    Add(canvas, "ui/toggle", top, {-200, -1150});
    Add(canvas, "ui/toggle", top, {50, -1150}).Get<Toggle>()->SetOn(true);
    Node& slider = Add(canvas, "ui/slider", top, {0, -1300}, {800, 106});
    Node& name = Add(canvas, "ui/input_field", top, {-290, -1460}, {540, 110});
    SetLabel(name, "your name", 0, "Placeholder");
    Node& color = Add(canvas, "ui/dropdown", top, {290, -1460}, {540, 110});
    color.Get<Dropdown>()->SetOptions(
        {"English", "中文", "Русский", "Deutsch", "Français", "Español", "Italiano", "日本語"});
    slider.Get<Slider>()->SetValue(0.35f);
    slider.Get<Slider>()->OnValueChanged.Add(&progress, [&progress](float value) {
        progress.Get<Slider>()->SetValue(value);
        SetLabel(progress, std::to_string(RoundToInt(value * 100)) + "%");
    });
}
const GalleryPage controls("controls", "Buttons and other controls", &ShowControls);

const GalleryPage openControls("controls_open", "A list of choices", [](Node& root) {
    ShowControls(root);
    root.GetBelow<Dropdown>()->Open();
});

// What a player sees while a finger is down, and while typing.
const GalleryPage pressedControls("controls_pressed", "A pressed button", [](Node& root) {
    ShowControls(root);
    if (!Clock::IsDrivenByHand()) return;
    Input::FeedTouch(0, TouchPhase::Began, {270, 870});
});
const GalleryPage typing(
    "typing", "A text in work",
    [](Node& root) {
        ShowControls(root);
        auto& field = *root.GetBelow<InputField>();
        field.SetText("Robin");
        EventSystem::Current()->Select(&field.Owner());
    },
    1.2);

// Rows that can be scrolled, with a button in each.
void AddList(Node& canvas) {
    Node& view = AddImage(canvas, "art/ui/panel", top, {0, -520}, {1000, 800}).Owner();
    view.Get<UiImage>()->SetMode(SpriteMode::Sliced);
    Node& window = AddImage(view, nullptr, middle, {0, 0}, {940, 760}).Owner();
    window.Get<UiImage>()->SetAlpha(0);
    window.Get<UiImage>()->SetRaycastTarget(true);
    window.Add<RectMask>();
    Node& rows = Node::Create("rows", &window);
    Put(rows, top, {0, 0}, {940, 0}).SetPivot({0.5f, 1});
    auto& group = rows.Add<VerticalLayoutGroup>();
    group.SetSpacing(16);
    group.SetEdges({20, 20, 20, 20});
    rows.Add<ContentSizeFitter>().SetFit(ContentSizeFitter::Fit::Unconstrained, ContentSizeFitter::Fit::PreferredSize);
    window.Add<ScrollRect>().SetContent(rows.Get<RectTransform>());
    for (int i = 1; i <= 20; ++i) {
        UiImage& row = AddImage(rows, "art/ui/row", middle, {}, {900, 150});
        row.SetMode(SpriteMode::Sliced);
        AddText(row.Owner(), std::to_string(i), 64, {0, 0.5f}, {80, 0}, {120, 100});
        Node& button = Add(row.Owner(), i % 3 ? "ui/button_gold" : "ui/button_green", {1, 0.5f}, {-140, 0}, {240, 124});
        SetLabel(button, i % 3 ? "BUY" : "TAKE", 50);
        button.Get<Button>()->OnClick.Add(&row, [&row] { row.SetTint(Color::Hex(0xa9efb6)); });
    }
}

void AddPages(Node& canvas) {
    Node& view = AddImage(canvas, nullptr, top, {0, -1250}, {1242, 500}).Owner();
    view.Get<UiImage>()->SetAlpha(0);
    view.Get<UiImage>()->SetRaycastTarget(true);
    auto& pages = view.Add<PagedView>();
    pages.SetSpacing(-450);
    const uint32_t colors[] = {0x3f8ff2, 0x45c767, 0xffc83d, 0x9a5cf0};
    for (int i = 0; i < 4; ++i) {
        UiImage& page = AddImage(view, "art/ui/panel", middle, {}, {740, 440});
        page.SetMode(SpriteMode::Sliced);
        page.SetTint(Color::Hex(colors[i]));
        AddText(page.Owner(), "PAGE " + std::to_string(i + 1), 110, middle, {}, {700, 200});
        pages.AddPage(page.Box());
    }
    pages.GoTo(1, true);
}

void AddGrid(Node& canvas) {
    Node& grid = Node::Create("grid", &canvas);
    Put(grid, top, {0, -1800}, {1000, 440});
    auto& group = grid.Add<GridLayoutGroup>();
    group.SetCellSize({130, 130});
    group.SetSpacing({30, 24});
    group.SetAlignment(ChildAlignment::MiddleCenter);
    const char* icons[] = {"coin", "gem", "gear", "house", "shirt", "wheel", "video", "check", "restart", "arrow"};
    for (const char* icon : icons) AddImage(grid, (std::string("art/ui/icon_") + icon).c_str(), middle, {});
}

const GalleryPage lists("lists", "A list, pages and a grid", [](Node& root) {
    Node& canvas = AddCanvas(root);
    AddList(canvas);
    AddPages(canvas);
    AddGrid(canvas);
});

// The lower part of the main menu.
void ShowMenu(Node& root) {
    Node& canvas = AddCanvas(root);
    Add(canvas, "ui/icon_button", {0, 1}, {100, -130});
    Node& gems = Add(canvas, "ui/counter", {1, 1}, {-182, -122});
    SetLabel(gems, "36", 0, "Amount");
    gems.Find("Icon")->Get<UiImage>()->SetPicture(Assets::Load<Sprite>("art/ui/icon_gem"));
    SetLabel(Add(canvas, "ui/counter", {1, 1}, {-497, -122}), "1 250", 0, "Amount");
    AddText(canvas, "TRAZZLE", 200, top, {0, -400}, {1100, 240}).SetTint(Color::Hex(0xffc83d));

    SetLabel(Add(canvas, "ui/button_green", bottom, {0, 543}, {570, 220}), "PLAY", 120);
    struct Entry {
        const char *color, *icon, *words;
    };
    const Entry entries[] = {{"red", "shirt", "OUTFITS"},
                             {"purple", "gem", "EVENT"},
                             {"blue", "house", "MANSION"},
                             {"gold", "wheel", "SPIN"}};
    Node& row = Node::Create("row", &canvas);
    Put(row, bottom, {0, 243}, {1200, 240});
    auto& group = row.Add<HorizontalLayoutGroup>();
    group.SetSpacing(16);
    group.SetAlignment(ChildAlignment::MiddleCenter);
    for (const Entry& entry : entries) {
        Node& button = Add(row, (std::string("ui/button_") + entry.color).c_str(), middle, {}, {266, 240});
        AddImage(button, (std::string("art/ui/icon_") + entry.icon).c_str(), middle, {0, 30});
        SetLabel(button, entry.words, 44);
        Put(*button.Find("Label"), middle, {0, -52}, {220, 60});
    }
    AddText(AddImage(row.Child(0), "art/ui/badge", {1, 1}, {-26, -12}).Owner(), "!", 54, middle, {0, 0}, {60, 60});
}
const GalleryPage menu("menu", "The main menu's buttons", &ShowMenu);
const GalleryPage tallMenu("menu_tall", "The same in a tall window", [](Node& root) {
    Resize(432, 960);
    ShowMenu(root);
});
const GalleryPage wideMenu("menu_wide", "The same in a landscape window", [](Node& root) {
    Resize(960, 540);
    ShowMenu(root);
});

void ShowResult(Node& root) {
    Node& popup = Add(AddCanvas(root), "ui/popup", middle, {});
    auto& box = *popup.Get<RectTransform>();
    box.SetAnchors({0, 0}, {1, 1});
    box.SetSizeDelta({0, 0});
    SetLabel(popup, "COMPLETE!", 0, "Ribbon/Title");
    Node& hero = Node::Create("hero", &popup);
    Put(hero, middle, {0, 20});
    auto& figure = hero.Add<SkeletonGraphic>();
    figure.SetData(Assets::Load<SkeletonData>("skeletons/shooter"));
    figure.SetInitialSkin("Archer_Blue");
    figure.Initialize(true);
    figure.State()->SetAnimation(0, "dance_dab", true);
    Node& progress = Add(popup, "ui/progress_bar", middle, {0, -60});
    SetLabel(progress, "60%");
    progress.Get<Slider>()->SetValue(0.6f);
    AddImage(popup, "art/ui/icon_coin", middle, {-191, -196});
    AddText(popup, "+25", 84, middle, {-60, -196}, {200, 100});
    AddImage(popup, "art/ui/icon_gem", middle, {139, -196});
    AddText(popup, "+1", 84, middle, {240, -196}, {200, 100});
    Node& buttons = *popup.Find("Card/Buttons");
    Node& video = Add(buttons, "ui/button_gold", middle, {}, {410, 200});
    AddImage(video, "art/ui/icon_video", middle, {-80, 10});
    SetLabel(video, "x3", 100);
    Put(*video.Find("Label"), middle, {70, 10}, {180, 120});
    SetLabel(Add(buttons, "ui/button_green", middle, {}, {410, 200}), "NEXT");
}
const GalleryPage result("result", "The result card", &ShowResult);
const GalleryPage wideResult("result_wide", "The same in a landscape window", [](Node& root) {
    Resize(960, 540);
    ShowResult(root);
});

}  // namespace
