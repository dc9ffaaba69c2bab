#ifdef TRAZZLE_DEVELOPMENT

#include "Gallery.h"
#include "devmenu/colors/ColorSchemeManager.h"
#include "devmenu/colors/ColorSchemeStorage.h"
#include "devmenu/example/DemoAbTestService.h"
#include "devmenu/example/TestDevContent.h"
#include "devmenu/menu/CameraUtilitiesWidget.h"
#include "devmenu/older/DevMenu.h"
#include "engine/render/LineRenderer.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/render/TrailRenderer.h"
#include "engine/storage/ContentReader.h"
#include "engine/text/TextRenderer.h"
#include "engine/ui/EventSystem.h"

using namespace Engine;

namespace {

// A menu outlives scenes; here it goes with its page.
template <class Menu>
class MenuOfPage final : public Component {
public:
    int tab = 0;

    void OnStart() override {
        if constexpr (requires(Menu & menu) { menu.SetActive(true); }) {
            Menu::Instance().SetActive(true);
            Menu::Instance().Tabs().SetSelectedTab(tab);
        } else {
            Menu::Instance().ShowDevMenuIfHidden();
        }
    }
    void OnDestroyed() override { Menu::Instance().Owner().DestroyNow(); }
};

template <class T>
T& AddWith(Node& node, const char* fields) {
    T& component = node.Add<T>();
    ContentReader::Read(node.Name(), fields, component);
    return component;
}

// What its widgets act on: a crate that turns, and a trail.
void ShowMenu(Node& root, int tab) {
    root.Add<EventSystem>();
    UaMenu::Example::DemoAbTestService::Register();
    constexpr const char* scheme = "0c0f8f0e-5a0d-4c6e-9a55-2f6d6f1c0a02";
    Node& crate = Node::Create("crate", &root);
    crate.SetLocalPosition({-25, -85, 0});
    crate.Add<SpriteRenderer>().SetPicture(Assets::Load<Sprite>("art/props/crate_wood"));
    AddWith<UaMenu::Example::Rotator>(crate, R"({"speed": [0, 0, 45]})");
    auto& tint = crate.Add<UaMenu::ColorSchemeEditor::ColorSchemeListener>();
    tint.colorSchemeId = scheme;
    tint.schemeTargetId = "5b6a1f52-0b7e-4c52-8f6e-c1f5a4b7d211";

    Node& mover = Node::Create("trail", &root);
    AddWith<TrailRenderer>(mover, R"({"time": 3, "startWidth": 5, "endWidth": 2})");
    AddWith<UaMenu::Example::TrailMover>(mover, R"({"radius": 95, "delay": 0.4})");
    auto& listener = mover.Add<UaMenu::ColorSchemeEditor::ColorSchemeListener>();
    listener.colorSchemeId = scheme;
    listener.schemeTargetId = "3f3e5b0c-6a54-4f0e-9f0b-0d1a5c2b7e10";

    auto& content = root.Add<UaMenu::Example::TestDevContent>();
    content.SetObjectToTransform(&crate);
    root.Add<MenuOfPage<UaMenu::V2::DevContent>>().tab = tab;
}
const GalleryPage first("devmenu", "The developer menu: tests and colour schemes",
                        [](Node& root) { ShowMenu(root, 0); });
const GalleryPage values("devmenu_values", "Colours, buttons and lists", [](Node& root) { ShowMenu(root, 1); });
const GalleryPage inputs("devmenu_inputs", "Typed values", [](Node& root) { ShowMenu(root, 2); });
const GalleryPage vectors("devmenu_vectors", "Vectors and a transform", [](Node& root) { ShowMenu(root, 3); });

const GalleryPage cameras("devmenu_camera", "The camera, and places to look from", [](Node& root) {
    root.Add<EventSystem>();
    Node::Create("house", &root).Add<SpriteRenderer>().SetPicture(Assets::Load<Sprite>("art/props/crate_wood"));
    const auto widget =
        UaMenu::V2::DevContent::Instance().AddWidget(std::make_shared<UaMenu::V2::CameraUtilitiesModel>());
    root.Add<MenuOfPage<UaMenu::V2::DevContent>>();
    widget->widgetInstance->Owner().Find("Find/Button")->Get<Button>()->Click();
});

// What its schemes colour, by markers.
void Mark(Component& target, int id) {
    AddWith<ColorSchemeEditor::ColorSchemeTargetMarker>(target.Owner(), id == 1 ? R"({"id": 1})" : R"({"id": 2})")
        .SetTarget(&target);
}
const GalleryPage older("devmenu_older", "The older menu with its colour schemes", [](Node& root) {
    root.Add<EventSystem>();
    Node& line = Node::Create("line", &root);
    auto& stroke = line.Add<LineRenderer>();
    const Vector3 points[] = {{-45, -70, 0}, {-15, -55, 0}, {15, -75, 0}, {45, -60, 0}};
    stroke.SetPoints(points);
    stroke.SetWidth(5);
    Mark(stroke, 1);
    Node& words = Node::Create("words", &root);
    words.SetLocalPosition({0, -90, 0});
    auto& text = words.Add<TextRenderer>();
    text.SetText("TRAZZLE");
    Mark(text, 2);
    root.Add<ColorSchemeTestMain>();
    root.Add<MenuOfPage<DevMenu::DevCanvas>>();
});

}  // namespace

#endif
