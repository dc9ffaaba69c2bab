#include "Gallery.h"
#include "engine/render/Camera.h"
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/UiText.h"
#include "publisher/GuideMask.h"

using namespace Engine;

namespace {

RectTransform& Add(Node& parent, const char* path, Vector2 place) {
    auto& box = RectTransform::Of(Instantiate(*Assets::Load<Node>(path), &parent));
    box.SetAnchoredPosition(place);
    return box;
}

const GalleryPage page("guide", "A tutorial points at a button, and a panel is lifted above the rest", [](Node& root) {
    root.Add<EventSystem>();
    Node& canvas = Node::Create("canvas", &root);
    canvas.Add<RectTransform>();
    canvas.Add<Canvas>().SetViewCamera(root.GetBelow<Camera>());
    canvas.Add<GraphicRaycaster>();

    RectTransform& coins = Add(canvas, "ui/counter", {0, 600});
    RectTransform& play = Add(canvas, "ui/button_green", {0, -300});
    play.Owner().Find("Label")->Get<UiText>()->SetText("PLAY");
    RectTransform& ribbon = Add(canvas, "ui/ribbon", {0, 200});
    ribbon.Owner().Find("Title")->Get<UiText>()->SetText("LIFTED");
    Add(canvas, "ui/button_red", {-300, -650});
    Add(canvas, "ui/button_blue", {300, -650});

    auto& guide = Qe::GuideManager::inst();
    guide.HideGuide();
    guide.SetGuide({&play}).AppendGuide({&coins}).SetGuideContent({&ribbon}).ShowGuide(true);
});

}  // namespace
