#include <fstream>

#include "UiTest.h"
#include "engine/animation/Animator.h"
#include "engine/scene/ComponentMethods.h"
#include "engine/scene/Template.h"
#include "engine/text/Localization.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Mask.h"
#include "engine/ui/UiMesh.h"
#include "engine/ui/UiText.h"

using namespace Engine;

namespace {

class UiGraphicsTest : public UiTest {
protected:
    // The red channel at a place of the canvas: 0 is black, 255 white.
    int RedAt(Vector2 place) {
        const Vector2 pixel = ToWindow(place);
        return *picture.At(static_cast<int>(pixel.x), picture.height - 1 - static_cast<int>(pixel.y));
    }
    void TakePicture() {
        Frames(1);
        picture = Graphics::Picture();
    }
    // Black with a white rim of ten pixels.
    Sprite& MakeSprite() {
        Image image = Image::Blank(60, 60);
        for (int y = 0; y < 60; ++y) {
            for (int x = 0; x < 60; ++x) {
                const bool isRim = std::min({x, y, 59 - x, 59 - y}) < 10;
                std::fill_n(image.At(x, y), 3, isRim ? 255 : 0);
                image.At(x, y)[3] = 255;
            }
        }
        texture = std::make_unique<Texture>(image, TextureFilter::Nearest);
        Sprite::Description shape;
        shape.area = {0, 0, 60, 60};
        shape.size = {60, 60};
        shape.left = shape.right = shape.top = shape.bottom = 10;
        sprite = std::make_unique<Sprite>(texture.get(), shape);
        return *sprite;
    }

    Image picture;
    std::unique_ptr<Texture> texture;
    std::unique_ptr<Sprite> sprite;
};

}  // namespace

TEST_F(UiGraphicsTest, ImagesInEveryMode) {
    auto& image = *Picture(canvas->Owner(), {0, 0}, {600, 600}).Get<UiImage>();
    image.SetPicture(&MakeSprite());
    struct Case {
        SpriteMode mode;
        float amount;
        Vector2 place;
        int red;
    };
    const Case cases[] = {
        {SpriteMode::Simple, 1, {-250, 0}, 255},           {SpriteMode::Simple, 1, {-150, 0}, 0},
        {SpriteMode::Sliced, 1, {-297, 0}, 255},           {SpriteMode::Sliced, 1, {-250, 0}, 0},
        {SpriteMode::Filled, 0.25f, {-250, 0}, 255},       {SpriteMode::Filled, 0.25f, {250, 0}, 0},
        {SpriteMode::Filled, std::nanf(""), {-250, 0}, 0},
    };
    for (const Case& c : cases) {
        image.SetMode(c.mode);
        image.SetFillAmount(c.amount);
        TakePicture();
        EXPECT_EQ(RedAt(c.place), c.red) << NameOf(c.mode) << " at " << c.place.x;
    }
    image.SetNativeSize();
    EXPECT_EQ(image.Box().Size(), Vector2(60, 60));
}

TEST_F(UiGraphicsTest, SceneryGoesOnInItsMirrorImagesWithoutASeam) {
    std::ofstream(folder + "/manifest.json")
        << R"({"assets": [{"path": "hills", "kind": "template", "file": "h.json"}]})";
    std::ofstream(folder + "/h.json") << R"({"components": [
        {"type": "RectTransform", "sizeDelta": [414, 600]},
        {"type": "UiImage", "mirrorsAtSides": true, "color": "#ffffff80"}]})";
    Assets::Close();
    Assets::Open(folder);
    Image page = Image::Blank(24, 24);  // white on the left, black on the right, and nothing around it
    for (int y = 2; y < 22; ++y) {
        for (int x = 2; x < 22; ++x) {
            std::fill_n(page.At(x, y), 3, x < 12 ? 255 : 0);
            page.At(x, y)[3] = 255;
        }
    }
    texture = std::make_unique<Texture>(page);
    Sprite::Description shape;
    shape.area = {2, 2, 20, 20};
    shape.size = {20, 20};
    sprite = std::make_unique<Sprite>(texture.get(), shape);
    Instantiate(Assets::Load<Template>("hills")->Root(), &canvas->Owner()).Get<UiImage>()->SetPicture(sprite.get());
    TakePicture();
    for (float x = -390; x < -24; x += 6) EXPECT_NEAR(RedAt({x, 0}), 128, 2) << x;
    EXPECT_EQ(RedAt({-600, 0}), 0);
    EXPECT_EQ(RedAt({300, 0}), 0);
    EXPECT_NEAR(RedAt({600, 0}), 128, 2);
}

TEST_F(UiGraphicsTest, GroupsFadeAndMasksCut) {
    Node& group = Box(canvas->Owner(), {0, 0}, {400, 400});
    Picture(group, {200, 0}, {400, 400});
    auto& nested = Picture(group, {0, -600}, {300, 300}).Add<Canvas>();
    nested.SetOverridesSorting(true);
    group.Add<CanvasGroup>().SetAlpha(0.5f);
    TakePicture();
    EXPECT_NEAR(RedAt({100, 0}), 128, 2);
    EXPECT_NEAR(RedAt({300, 0}), 128, 2);
    EXPECT_NEAR(RedAt({0, -600}), 128, 2);
    group.Add<RectMask>();
    TakePicture();
    EXPECT_NEAR(RedAt({100, 0}), 128, 2);
    EXPECT_EQ(RedAt({300, 0}), 0);
    EXPECT_NEAR(RedAt({0, -600}), 128, 2) << "a canvas of its own stands out of the mask";
}

TEST_F(UiGraphicsTest, MeshesAreDrawnAndFilterTouches) {
    struct Hole final : UiMesh, IRaycastFilter {
        bool IsRaycastValid(Vector2 point, const Camera*) override { return point.x < 100; }
    };
    int clicks = 0;
    Picture(canvas->Owner(), {300, 0}, {200, 200}).Add<Button>().OnClick.Add([&] { ++clicks; });
    auto& mesh = Box(canvas->Owner(), {0, 0}, {1242, 2208}).Add<Hole>();
    mesh.SetMesh({{{0, 0}, {}}, {{500, 0}, {}}, {{0, 500}, {}}}, {0, 1, 2});
    TakePicture();
    EXPECT_EQ(RedAt({50, 50}), 255);
    EXPECT_EQ(RedAt({-50, 50}), 0);
    Tap({300, 0});
    EXPECT_EQ(clicks, 1);
}

TEST_F(UiGraphicsTest, TextsFollowTheLanguage) {
    std::ofstream(folder + "/manifest.json") << R"({"assets": [{"path": "menu", "kind": "texts", "file": "m.json"}]})";
    std::ofstream(folder + "/m.json") << R"({"level": {"English": "Level {0}", "Russian": "Уровень {0}"}})";
    Assets::Close();
    Assets::Open(folder);
    Localization::Load();

    const std::unique_ptr<Node> prototype = Node::CreatePrototype("label");
    prototype->Add<UiText>().SetTerm("level");
    Node& node = Instantiate(*prototype, &canvas->Owner());
    auto& text = *node.Get<UiText>();
    int drawn = 0;
    text.OnPreRender().Add([&] { ++drawn; });
    Frames(2);
    EXPECT_EQ(drawn, 1);
    text.SetText("Level 7");
    EXPECT_EQ(Instantiate(node).Get<UiText>()->Text(), "Level 7");
    std::string heard;
    Localization::OnLanguageChanged.Add([&] { heard = text.Text(); });
    Localization::SetLanguage("Russian");
    EXPECT_EQ(heard, "Уровень {0}") << "the place for the number is back before others hear of it";
    EXPECT_EQ(Instantiate(*prototype).Get<UiText>()->Text(), "Уровень {0}");
    Frames(2);
    EXPECT_EQ(drawn, 2);
}

namespace {

class Shop final : public Component {
public:
    void Buy() { ++bought; }
    int bought = 0;
};
const ComponentClass<Shop> shop("TestShop");
const ComponentMethods<Shop> methods{{"Buy", &Shop::Buy}};

}  // namespace

TEST_F(UiGraphicsTest, AuthoredButtonsCallMethodsAndSetTriggers) {
    const auto write = [this](const char* file, const char* text) { std::ofstream(folder + "/" + file) << text; };
    write("manifest.json", R"({"assets": [{"path": "buttons/buy", "kind": "template", "file": "buy.json"},
                                          {"path": "buttons/states", "kind": "animator", "file": "states.json"}]})");
    write("buy.json", R"({"components": [
        {"type": "RectTransform", "sizeDelta": [200, 200]},
        {"type": "UiImage"},
        {"type": "TestShop"},
        {"type": "Animator", "controller": "buttons/states"},
        {"type": "Button", "transition": "Animation", "triggers": {"pressed": "Down"},
         "onClick": [{"target": "@:TestShop", "method": "Buy"}]}]})");
    write("states.json", R"({
        "triggers": ["Normal", "Highlighted", "Down", "Disabled"],
        "states": [{"name": "Idle"}, {"name": "Normal"}, {"name": "Highlighted"}, {"name": "Down"}, {"name": "Disabled"}],
        "fromAny": [{"to": "Normal", "when": ["Normal"]}, {"to": "Highlighted", "when": ["Highlighted"]},
                    {"to": "Down", "when": ["Down"]}, {"to": "Disabled", "when": ["Disabled"]}]})");
    Assets::Close();
    Assets::Open(folder);
    Node& node = Instantiate(Assets::Load<Template>("buttons/buy")->Root(), &canvas->Owner());
    const auto state = [&] {
        Frames(1);
        return std::string(node.Get<Animator>()->State());
    };
    Press({0, 0});
    EXPECT_EQ(state(), "Down");
    Lift();
    EXPECT_EQ(state(), "Highlighted") << "it stays selected";
    EXPECT_EQ(node.Get<Shop>()->bought, 1);
    Tap({500, 500});
    EXPECT_EQ(state(), "Normal");
    node.Get<Button>()->SetInteractable(false);
    EXPECT_EQ(state(), "Disabled");
}
