#include "EngineTest.h"
#include "engine/render/Graphics.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasContent.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Mask.h"
#include "engine/ui/UiImage.h"

using namespace Engine;

namespace {

class CanvasTest : public EngineTest {
protected:
    CanvasTest() {
        Node& eye = Node::Create("eye");
        eye.SetPosition({1000, 0, -100});
        camera = &eye.Add<Camera>();
        Node& node = Node::Create("canvas");
        node.Add<RectTransform>();
        canvas = &node.Add<Canvas>();
        canvas->SetViewCamera(camera);
    }
    static UiImage& AddImage(Node& parent, Vector2 place, Vector2 size) {
        Node& node = Node::Create("image", &parent);
        auto& box = node.Add<RectTransform>();
        box.SetAnchoredPosition(place);
        box.SetSizeDelta(size);
        return node.Add<UiImage>();
    }

    Camera* camera;
    Canvas* canvas;
};

}  // namespace

TEST_F(CanvasTest, FitsEveryWindow) {
    struct Case {
        int width, height;
        Vector2 size;
    };
    for (const Case& c : {Case{621, 1104, {1242, 2208}}, {1080, 2400, {1242, 2760}}, {2208, 1104, {4416, 2208}}}) {
        Graphics::Resize(c.width, c.height);
        Frames(1);
        EXPECT_EQ(canvas->Box().Size(), c.size);
        // Its corners are those of the camera's view, and of the window.
        const Rect view = camera->View();
        const Rect covered = canvas->Box().WorldRect();
        EXPECT_NEAR(covered.x, view.x, 0.01f);
        EXPECT_NEAR(covered.Max().y, view.Max().y, 0.01f);
        const Vector2 corner = canvas->WorldToScreen(canvas->Box().WorldCorners()[2]);
        EXPECT_NEAR(corner.x, static_cast<float>(c.width), 0.1f);
        EXPECT_NEAR(corner.y, static_cast<float>(c.height), 0.1f);
    }
    // Depth is a matter of order alone.
    canvas->Owner().SetPosition({0, 0, -300});
    Frames(1);
    EXPECT_EQ(canvas->Owner().Position(), Vector3(1000, 0, -300));
    canvas->SetViewCamera(nullptr);
    EXPECT_EQ(canvas->Box().WorldRect().Size(), Vector2(2208, 1104));
}

TEST_F(CanvasTest, TouchesGoToTheTopmostGraphicThatTakesThem) {
    Graphics::Resize(621, 1104);
    Frames(1);
    const auto touched = [&](Vector2 place) {
        return canvas->Content().Raycast(*canvas, (place + Vector2(621, 1104)) / 2);
    };
    using Hits = std::vector<Graphic*>;
    UiImage& below = AddImage(canvas->Owner(), {0, 0}, {400, 400});
    UiImage& above = AddImage(canvas->Owner(), {0, 0}, {200, 200});
    above.SetAlpha(0);
    EXPECT_EQ(touched({50, 50}), (Hits{&above, &below}));
    EXPECT_EQ(touched({150, 0}), (Hits{&below}));
    above.Owner().MakeFirstSibling();
    EXPECT_EQ(touched({50, 50}), (Hits{&below, &above}));
    below.SetRaycastTarget(false);
    EXPECT_EQ(touched({50, 50}), (Hits{&above}));
    above.Owner().Add<CanvasGroup>().SetBlocksRaycasts(false);
    EXPECT_EQ(touched({50, 50}), (Hits{}));

    below.SetRaycastTarget(true);
    UiImage& inner = AddImage(below.Owner(), {200, 0}, {100, 100});
    EXPECT_EQ(touched({220, 0}), (Hits{&inner}));
    auto& mask = below.Owner().Add<RectMask>();
    EXPECT_EQ(touched({220, 0}), (Hits{}));
    mask.SetEnabled(false);
    EXPECT_EQ(touched({220, 0}), (Hits{&inner}));
    below.Owner().Destroy();
    EXPECT_EQ(touched({220, 0}), (Hits{}));
}
