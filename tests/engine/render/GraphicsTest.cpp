#include "EngineTest.h"
#include "engine/base/Random.h"
#include "engine/render/Graphics.h"
#include "engine/render/ParticleSystem.h"
#include "engine/render/SpriteMask.h"
#include "engine/render/SpriteRenderer.h"

using namespace Engine;

namespace {

constexpr uint32_t red = 0xff0000, green = 0x00ff00, blue = 0x0000ff, white = 0xffffff, black = 0;

// A view of 54 by 96 units, so that ten pixels are a unit.
class GraphicsTest : public EngineTest {
protected:
    GraphicsTest() {
        camera = &Node::Create("camera").Add<Camera>();
        camera->SetSize(48);
        Image dot = Image::Blank(4, 4);
        dot.pixels.assign(dot.pixels.size(), 255);
        texture = std::make_unique<Texture>(dot, TextureFilter::Nearest);
        sprite = Sprite::FromTexture(*texture, 1);
    }
    ~GraphicsTest() override {
        for (Node* root : Scene::Roots()) root->Destroy();
        Scene::DestroyDoomed();
    }

    // A square of 4 units.
    SpriteRenderer& Square(uint32_t color, Vector3 position, int order = 0) {
        Node& node = Node::Create("square");
        node.SetLocalPosition(position);
        auto& renderer = node.Add<SpriteRenderer>();
        renderer.SetPicture(sprite.get());
        renderer.SetTint(Color::Hex(color));
        renderer.SetSortingOrder(order);
        return renderer;
    }
    void Draw() {
        Frames(1);
        picture = Graphics::Picture();
    }
    // At a point of the world.
    uint32_t At(float x, float y) {
        const Vector3 screen = camera->WorldToScreen({x, y});
        const uint8_t* pixel = picture.At(static_cast<int>(screen.x), picture.height - 1 - static_cast<int>(screen.y));
        return static_cast<uint32_t>(pixel[0] << 16 | pixel[1] << 8 | pixel[2]);
    }

    Camera* camera;
    std::unique_ptr<Texture> texture;
    std::unique_ptr<Sprite> sprite;
    Image picture;
};

TEST_F(GraphicsTest, LayerThenOrderThenDepthThenAgeDecideWhatIsInFront) {
    struct Case {
        const char* what;
        int layer, order;
        float z;
        bool isSecondInFront;
    };
    int x = -20;
    std::vector<std::pair<Case, int>> cases;
    for (const Case& c : {Case{"equal: the younger one", 0, 0, 0, true},
                          {"nearer", 0, 0, -1, true},
                          {"farther", 0, 0, 1, false},
                          {"lower order, though nearer", 0, -1, -5, false},
                          {"higher order, though farther", 0, 1, 5, true},
                          {"higher layer, though lower order", 1, -9, 9, true}}) {
        Square(red, {float(x), 0, 0});
        auto& second = Square(green, {float(x) + 2, 0, c.z}, c.order);
        second.SetSortingLayer(c.layer);
        cases.push_back({c, x});
        x += 8;
    }
    Draw();
    for (const auto& [c, place] : cases) EXPECT_EQ(At(float(place) + 1, 0), c.isSecondInFront ? green : red) << c.what;

    // Switching something off and on again does not bring it to the front.
    Node* first = Scene::Find("square");
    first->SetActive(false);
    first->SetActive(true);
    Draw();
    EXPECT_EQ(At(-19, 0), green);
}

TEST_F(GraphicsTest, ANarrowWindowMayShowMoreAboveInsteadOfLessAtTheSides) {
    const float aspect = camera->Aspect();
    const float height = camera->View().height;
    for (const auto& [narrowest, scale] : {std::pair{aspect / 2, 1.0f}, std::pair{aspect * 2, 2.0f}}) {
        camera->SetNarrowestAspect(narrowest);
        EXPECT_FLOAT_EQ(camera->View().height, height * scale);
        EXPECT_FLOAT_EQ(camera->ViewToWorld({0.5f, 1, 0}).y, height * scale / 2);
    }
}

TEST_F(GraphicsTest, CamerasDrawTheirLayersOverOneAnother) {
    Square(red, {0, 0}, 100);
    Square(green, {2, 0}).Owner().SetLayer(5);
    camera->SetLayerMask(1);
    Camera& above = Node::Create("above").Add<Camera>();
    above.SetSize(48);
    above.SetDepth(1);
    above.SetLayerMask(1 << 5);
    Draw();
    EXPECT_EQ(At(1, 0), green);
    EXPECT_EQ(At(-1, 0), red);

    above.SetDepth(-1);
    Draw();
    EXPECT_EQ(At(1, 0), red);

    camera->SetBackground(Color::Hex(blue));
    Draw();
    EXPECT_EQ(At(3, 0), blue);
}

TEST_F(GraphicsTest, JoiningCallsDoesNotChangeThePicture) {
    // Two kinds of things in turn: apart they take two calls, on top of one another they must keep their order.
    std::unique_ptr<Texture> other = std::make_unique<Texture>(Graphics::Read(*texture), TextureFilter::Nearest);
    const std::unique_ptr<Sprite> otherSprite = Sprite::FromTexture(*other, 1);
    for (int i = 0; i < 8; ++i) {
        auto& square = Square(i % 2 ? red : green, {-20.0f + 5 * i, 10});
        if (i % 2) square.SetPicture(otherSprite.get());
        auto& stacked = Square(i % 2 ? red : green, {-20.0f + i, -10});
        if (i % 2) stacked.SetPicture(otherSprite.get());
    }
    Draw();
    EXPECT_LE(Graphics::LastFrame().drawCalls, 9);
    for (int i = 0; i < 8; ++i) {
        EXPECT_EQ(At(-20.0f + 5 * i, 10), i % 2 ? red : green);
        EXPECT_EQ(At(-21.5f + i, -10), i % 2 ? red : green);
    }
}

// Draws what the test hands it.
class Painting : public Renderer {
public:
    Rect Bounds() const override { return {-10, -10, 20, 20}; }
    void Draw(DrawList& list) override { draw(list); }
    std::function<void(DrawList&)> draw;
};

void Fill(DrawList& list, Rect area, uint32_t color, DrawState state = {}, float z = 0) {
    const std::span<Vertex> corners = list.AddQuad({}, state);
    const Vector2 points[] = {area.Min(), {area.Max().x, area.y}, area.Max(), {area.x, area.Max().y}};
    for (size_t i = 0; i < 4; ++i) corners[i] = {{points[i], z}, {}, Vertex::Pack(Color::Hex(color)), {}};
}

TEST_F(GraphicsTest, ClipsAndMasksHideWhatIsOutside) {
    Node::Create("painting").Add<Painting>().draw = [](DrawList& list) {
        Fill(list, {-20, 0, 10, 10}, red, {.clip = {-15, 0, 5, 5}});

        const int outer = list.BeginMask();
        Fill(list, {0, 0, 6, 10}, white);
        list.EndMask();
        const int inner = list.BeginMask();
        Fill(list, {3, 0, 10, 5}, white, {.mask = outer});
        Fill(list, {2, 2, 10, 5}, white, {.mask = outer});  // overlapping marks count once
        list.EndMask();
        Fill(list, {0, 0, 20, 20}, red, {.mask = outer});
        Fill(list, {0, 0, 20, 20}, green, {.mask = inner});
        Fill(list, {0, 8, 20, 1}, blue, {.mask = outer});
        Fill(list, {0, -5, 20, 1}, blue);
    };
    Draw();
    struct Case {
        float x, y;
        uint32_t color;
    };
    for (const Case& c : {Case{-18, 2, black},
                          {-12, 2, red},
                          {-12, 7, black},
                          {1, 1, red},
                          {4, 4, green},
                          {4, 2.5, green},
                          {4, 7.5, red},
                          {4, 8.5, blue},
                          {7, 8.5, black},
                          {7, 3, black},
                          {7, -4.5, blue}}) {
        EXPECT_EQ(At(c.x, c.y), c.color) << c.x << ", " << c.y;
    }
}

TEST_F(GraphicsTest, SolidThingsHideOnlyTheirOwnFarSide) {
    Node::Create("painting").Add<Painting>().draw = [](DrawList& list) {
        const auto solid = [&](float x, uint32_t near, uint32_t far) {
            constexpr uint16_t indices[] = {0, 1, 2, 0, 2, 3, 4, 5, 6, 4, 6, 7};
            Vertex vertices[8];
            for (size_t i = 0; i < 8; ++i) {
                const Vector2 corner(i % 4 == 1 || i % 4 == 2 ? x + 4 : x, i % 4 > 1 ? 4.0f : 0.0f);
                vertices[i] = {{corner, i < 4 ? 1.0f : 2.0f}, {}, Vertex::Pack(Color::Hex(i < 4 ? near : far)), {}};
            }
            list.Add({}, {.isSolid = true}, vertices, indices);
        };
        solid(0, red, blue);
        Fill(list, {0, 0, 4, 2}, green, {}, 50);  // behind by its place in space, in front by the order
        solid(2, white, blue);
    };
    Draw();
    EXPECT_EQ(At(1, 3), red);
    EXPECT_EQ(At(1, 1), green);
    EXPECT_EQ(At(3, 1), white);
}

// One has grown, the other is drawn out by its speed. Their middles are never in the picture.
TEST_F(GraphicsTest, ParticlesReachIntoThePicture) {
    const auto add = [](float height) -> ParticleRecipe& {
        Node& node = Node::Create("outside");
        node.SetLocalPosition({40, height, 0});
        ParticleRecipe& recipe = node.Add<ParticleSystem>().Recipe();
        recipe.bursts = {{0, {1, 1}}};
        recipe.size = {2, 2};
        return recipe;
    };
    add(30).sizeOverLife = Curve({{0, 0, 500, 500}, {1, 0, -500, -500}});
    ParticleRecipe& stretched = add(-20);
    stretched.speed = {1, 1};
    stretched.stretch = 40;
    stretched.shape.kind = EmissionShape::Kind::Box;
    stretched.shape.rotation = 90;
    Frames(2);
    Draw();
    EXPECT_EQ(At(26, 30), white);
    EXPECT_EQ(At(26, -20), white);
    EXPECT_EQ(At(26, 0), black);
}

TEST_F(GraphicsTest, SpriteMasksShowAShareOfASprite) {
    auto& bar = Square(red, {0, 0});
    Node& node = Node::Create("mask");
    node.SetLocalPosition({-1, 0});
    node.SetLocalScale({0.5f, 1, 1});
    auto& mask = node.Add<SpriteMask>();
    mask.SetPicture(sprite.get());
    bar.SetMask(&mask);
    Draw();
    EXPECT_EQ(At(-1, 0), red);
    EXPECT_EQ(At(1, 0), black);
    mask.SetEnabled(false);
    Draw();
    EXPECT_EQ(At(1, 0), red);
}

// A picture of 3 by 3 colours on a page with foreign pixels all around, cut off at the left.
TEST_F(GraphicsTest, SpritesShowTheirOwnPixelsInEveryMode) {
    Image page = Image::Blank(32, 32);
    std::fill(page.pixels.begin(), page.pixels.end(), uint8_t(255));
    const uint32_t colors[3][3] = {
        {0x100000, 0x200000, 0x300000}, {0x400000, 0x500000, 0x600000}, {0x700000, 0x800000, 0x900000}};
    for (int y = 0; y < 20; ++y) {
        for (int x = 0; x < 20; ++x) {  // with a rim of empty pixels
            uint8_t* pixel = page.At(x + 6, y + 6);
            std::fill_n(pixel, 4, uint8_t(0));
            if (x < 4 || x >= 16 || y < 4 || y >= 16) continue;
            pixel[0] = static_cast<uint8_t>(colors[(y - 4) / 4][(x - 4) / 4] >> 16);
            pixel[3] = 255;
        }
    }
    Texture texture(page, TextureFilter::Nearest);
    Sprite::Description shape;
    shape.area = {10, 10, 12, 12};
    shape.size = {16, 12};
    shape.offset = {4, 0};
    shape.pixelsPerUnit = 1;
    shape.left = 8;
    shape.right = shape.top = shape.bottom = 4;
    Sprite cut(&texture, shape);
    auto& shown = Square(white, {0, 0});
    shown.SetPicture(&cut);

    struct Case {
        SpriteMode mode;
        Vector2 point;
        uint32_t color;
    };
    const auto check = [&](std::initializer_list<Case> cases) {
        for (const Case& c : cases) {
            shown.SetMode(c.mode);
            Draw();
            EXPECT_EQ(At(c.point.x, c.point.y), c.color) << NameOf(c.mode) << " " << c.point.x << ", " << c.point.y;
        }
    };
    check({{SpriteMode::Simple, {-6, 0}, black},
           {SpriteMode::Simple, {-2, 5}, 0x100000},
           {SpriteMode::Simple, {7, -5}, 0x900000}});
    shown.SetFlippedX(true);
    check({{SpriteMode::Simple, {6, 0}, black},
           {SpriteMode::Simple, {2, 5}, 0x100000},
           {SpriteMode::Simple, {-7, -5}, 0x900000}});
    shown.SetFlippedX(false);
    shown.SetSize({40, 30});
    check({{SpriteMode::Sliced, {-18, 14}, black},
           {SpriteMode::Sliced, {-13, 14}, 0x100000},
           {SpriteMode::Sliced, {-11, 12}, 0x200000},
           {SpriteMode::Sliced, {0, 0}, 0x500000},
           {SpriteMode::Sliced, {17, -12}, 0x900000},
           {SpriteMode::Sliced, {15, -12}, 0x800000},
           {SpriteMode::Tiled, {-13, 14}, 0x100000},
           {SpriteMode::Tiled, {0, 0}, 0x500000},
           {SpriteMode::Tiled, {17, -12}, 0x900000}});
    shown.SetFillAmount(0.5f);
    check({{SpriteMode::Filled, {-2, 5}, 0x100000}, {SpriteMode::Filled, {1, 5}, black}});
    shown.SetFillMethod(FillMethod::Radial);
    check({{SpriteMode::Filled, {-2, 5}, black},
           {SpriteMode::Filled, {1, 5}, 0x200000},
           {SpriteMode::Filled, {1, -5}, 0x800000}});
}

TEST_F(GraphicsTest, CopiesWithMaterialsOfTheirOwnOutliveTheOriginal) {
    auto& square = Square(white, {0, 0});
    Material shared;
    shared.SetColor("_Color", Color::Hex(red));
    square.SetSharedMaterial(&shared);
    square.OwnMaterial().SetColor("_Color", Color::Hex(green));
    Draw();
    EXPECT_EQ(At(0, 0), green);
    Node& copy = Instantiate(square.Owner());
    square.Owner().DestroyNow();
    Draw();
    EXPECT_EQ(At(0, 0), red);
    copy.DestroyNow();
}

TEST_F(GraphicsTest, CameraConversionsComeBackToTheSamePoint) {
    camera->Owner().SetPosition({7, -3, -100});
    for (const bool isOrthographic : {true, false}) {
        for (const Vector3 euler : {Vector3(0, 0, 0), {0, 0, 30}, {25, 40, 0}}) {
            camera->SetOrthographic(isOrthographic);
            camera->Owner().SetEuler(euler);
            for (const Vector3 point : {Vector3(0, 0, 0), {12.5f, -31, 4}}) {
                const Vector3 screen = camera->WorldToScreen(point);
                EXPECT_LT(Distance(camera->ScreenToWorld(screen), point), 1e-3f);
                const Ray ray = camera->RayThrough(screen.XY());
                const float along = Dot(point - ray.origin, ray.direction);
                EXPECT_LT(Distance(ray.origin + ray.direction * along, point), 1e-3f);
            }
        }
    }
    camera->Owner().SetEuler({});
    camera->SetOrthographic(true);
    const Vector3 corner = camera->ScreenToWorld({540, 960, 100});
    EXPECT_LT(Distance(corner, {34, 45, 0}), 1e-4f);
}

// The pixels on the screen and the camera's own numbers agree, also in perspective.
TEST_F(GraphicsTest, ThingsAreDrawnWhereTheCameraSaysTheyAre) {
    camera->Owner().SetPosition({5, 60, -60});
    camera->Owner().SetEuler({40, 10, 5});
    camera->SetOrthographic(false);
    Square(red, {6, 3, 10});
    Square(green, {-8, 9, 20});
    Draw();
    const auto at = [&](Vector3 point) {
        const Vector3 screen = camera->WorldToScreen(point);
        const uint8_t* pixel = picture.At(int(screen.x), picture.height - 1 - int(screen.y));
        return uint32_t(pixel[0] << 16 | pixel[1] << 8 | pixel[2]);
    };
    EXPECT_EQ(at({7.8f, 4.8f, 10}), red);
    EXPECT_EQ(at({4.2f, 1.2f, 10}), red);
    EXPECT_EQ(at({8.2f, 3, 10}), black);
    EXPECT_EQ(at({-8, 9, 20}), green);
}

// They lie side by side in the world, and one behind the other in the picture.
TEST_F(GraphicsTest, JoiningCallsHeedsWhatOverlapsInPerspective) {
    camera->Owner().SetPosition({0, 0, -60});
    camera->SetOrthographic(false);
    const std::unique_ptr<Texture> other = std::make_unique<Texture>(Graphics::Read(*texture), TextureFilter::Nearest);
    const std::unique_ptr<Sprite> otherSprite = Sprite::FromTexture(*other, 1);
    Square(red, {-10, 0, 0}, 0);
    Square(green, {10, 0, 0}, 1).SetPicture(otherSprite.get());
    Square(red, {5, 0, -30}, 2);
    Draw();
    EXPECT_EQ(At(10, 0), red);
}

TEST_F(GraphicsTest, ShrunkPicturesGetNoForeignEdges) {
    // A white disc on transparent black, shown at a quarter of its size on white: a dark rim would show.
    Image disc = Image::Blank(64, 64);
    for (int y = 0; y < 64; ++y) {
        for (int x = 0; x < 64; ++x) {
            if (Distance(Vector2(float(x), float(y)), {32, 32}) < 28) std::fill_n(disc.At(x, y), 4, uint8_t(255));
        }
    }
    Texture page(disc);
    const std::unique_ptr<Sprite> picture = Sprite::FromTexture(page, 40);
    camera->SetBackground(Color());
    auto& shown = Square(white, {0.03f, 0.02f});
    shown.SetPicture(picture.get());
    Draw();
    EXPECT_TRUE(
        std::all_of(this->picture.pixels.begin(), this->picture.pixels.end(), [](uint8_t c) { return c >= 254; }));
}

TEST_F(GraphicsTest, TexturesCanBeDrawnIntoAndReadBack) {
    Image image = Image::Blank(2, 2);
    const uint8_t pixels[] = {255, 0, 0, 255, 0, 255, 0, 255, 0, 0, 255, 255, 200, 100, 50, 128};
    image.pixels.assign(std::begin(pixels), std::end(pixels));
    Texture source(image, TextureFilter::Nearest);
    Texture target(2, 2);
    const std::unique_ptr<Sprite> whole = Sprite::FromTexture(source);
    Graphics::DrawInto(target, [&](DrawList& list) {
        SpriteGeometry geometry;
        geometry.sprite = whole.get();
        geometry.area = list.View();
        geometry.Draw(list, {}, {});
    });
    const Image result = Graphics::Read(target);
    ASSERT_EQ(result.pixels.size(), image.pixels.size());
    for (size_t i = 0; i < image.pixels.size(); ++i) EXPECT_NEAR(result.pixels[i], image.pixels[i], 1) << i;
}

TEST_F(GraphicsTest, TexturesKeepWhatTheyGotBeforeTheirFirstDrawing) {
    Image dot = Image::Blank(1, 1);
    dot.pixels = {255, 0, 0, 255};
    Image image = Image::Blank(3, 2);
    Texture changed(image);
    changed.Set(2, 1, dot);
    EXPECT_TRUE(changed.Handle());
    changed.Set(0, 0, dot);
    for (const size_t place : {0, 5}) std::copy(dot.pixels.begin(), dot.pixels.end(), image.At(0, 0) + place * 4);
    EXPECT_EQ(Graphics::Read(changed).pixels, image.pixels);
}

// Only as much of a page is kept as its drawings show, and nobody sees that.
TEST_F(GraphicsTest, PagesThatAreShownSmallTakeLessRoom) {
    Image image = Image::Blank(256, 256);
    Random random(1);
    for (size_t i = 0; i < image.pixels.size(); ++i)
        image.pixels[i] = i % 4 == 3 ? 255 : static_cast<uint8_t>(random.Range(0, 256));
    Texture whole(image);
    const auto readStrip = [&](int row, uint32_t* pixels) {
        std::memcpy(pixels, image.At(0, row), (row == 0 ? 100 : 156) * 256 * 4);
    };
    Texture page(256, 256, {100, readStrip}, TextureWrap::Clamp);
    const std::unique_ptr<Sprite> pictures[] = {Sprite::FromTexture(whole, 10), Sprite::FromTexture(page, 10)};
    SpriteRenderer& square = Square(white, {0.3f, 0.7f});
    constexpr size_t quarter = (64 * 64 + 32 * 32) * 4, half = (128 * 128 + 64 * 64) * 4, full = 256 * 256 * 4 + half;
    square.SetPicture(pictures[0].get());
    Draw();
    const struct {
        float scale, angle;
        size_t room;
    } cases[] = {{0, 0, 0}, {0.2f, 0, quarter}, {0.45f, 0, half}, {0.4f, 30, half}, {0.9f, 0, full}, {0.2f, 0, full}};
    const size_t before = Texture::BytesInUse();
    for (const auto& [scale, angle, room] : cases) {
        SCOPED_TRACE(scale);
        square.Owner().SetLocalScale({scale, scale, 1});
        square.Owner().SetLocalEuler({0, 0, angle});
        square.SetPicture(pictures[0].get());
        Draw();
        const Image expected = picture;
        square.SetPicture(pictures[1].get());
        Draw();
        int difference = 0;  // cards may round in another way when there is no smaller copy
        for (size_t i = 0; i < picture.pixels.size(); ++i)
            difference = std::max(difference, std::abs(picture.pixels[i] - expected.pixels[i]));
        EXPECT_LE(difference, 3);
        if (room > 0) EXPECT_EQ(Texture::BytesInUse() - before, room);
    }
}

// A long game sees more pages than a card should keep. One that was painted over in place cannot be read again.
TEST_F(GraphicsTest, PagesThatNobodySeesAreGivenBackAndComeAgain) {
    static constexpr int side = 2048;
    const auto page = [](uint8_t red) {
        const auto readStrip = [red](int, uint32_t* pixels) { std::fill_n(pixels, 64 * side, 0xff000000u | red); };
        return std::make_unique<Texture>(side, side, Texture::Source{64, readStrip}, TextureWrap::Clamp);
    };
    const std::unique_ptr<Texture> pages[] = {page(10), page(20), page(30), page(40)};
    std::unique_ptr<Sprite> pictures[4];
    for (int i = 0; i < 4; ++i) pictures[i] = Sprite::FromTexture(*pages[i], 10);
    SpriteRenderer& square = Square(white, {});
    const auto show = [&](int i) {
        square.SetPicture(pictures[i].get());
        Draw();
        EXPECT_EQ(At(0, 0) >> 16, 10 * (i + 1));
    };
    for (int i : {0, 1, 2}) show(i);
    Image dot = Image::Blank(1, 1);
    dot.pixels = {255, 255, 255, 255};
    pages[1]->Set(side / 2, side / 2, dot);
    show(3);
    const size_t all = Texture::BytesInUse();
    for (int i = 0; i < 400; ++i) Graphics::Paint();
    const auto window = static_cast<size_t>(Graphics::Width()) * Graphics::Height() * 4;
    EXPECT_LE(Texture::BytesInUse(), all / 2 + window) << "the one that is seen and the one that was changed stay";
    show(0);
    show(2);
    square.SetPicture(pictures[1].get());
    Draw();
    EXPECT_EQ(Graphics::Read(*pages[1]).At(side / 2, side / 2)[0], 255);
}

// Here the large pictures tell something wrong about themselves, so that one sees what is left out.
TEST_F(GraphicsTest, EmptyCornersAndWhatLiesBehindSolidPartsAreNotPainted) {
    Texture empty(Image::Blank(4, 4), TextureFilter::Nearest);
    Sprite::Description shape = sprite->Shape();
    shape.pixelsPerUnit = 0.1f;
    shape.emptyCorners.fill({1, 1});
    Sprite octagon(texture.get(), shape);
    shape.emptyCorners = {};
    shape.solid = {1, 2, 2, 1};
    Sprite cover(&empty, shape);
    SpriteRenderer& below = Square(green, {});
    below.SetPicture(&octagon);
    Draw();
    const Vector2 corners[] = {{-18, -18}, {18, -18}, {18, 18}, {-18, 18}};
    for (const Vector2 corner : corners) {
        EXPECT_NE(At(corner.x, corner.y), green);
        EXPECT_EQ(At(corner.x * 0.8f, corner.y * 0.8f), green) << "within the line";
    }
    SpriteRenderer& above = Square(white, {}, 1);
    above.SetPicture(&cover);
    const struct {
        float belowAngle, aboveAngle;
        bool isCovered;
    } cases[] = {{0, 0, true}, {30, 0, true}, {0, 30, false}};
    for (const auto& [belowAngle, aboveAngle, isCovered] : cases) {
        SCOPED_TRACE(belowAngle + aboveAngle);
        below.Owner().SetLocalEuler({0, 0, belowAngle});
        above.Owner().SetLocalEuler({0, 0, aboveAngle});
        Draw();
        EXPECT_EQ(At(0, -5) != green, isCovered);
        EXPECT_EQ(At(9, -9) != green, isCovered);
        for (const Vector2 outside : {Vector2(0, 1), {0, -11}, {-11, -5}, {11, -5}})
            EXPECT_EQ(At(outside.x, outside.y), green);
    }
    shape.emptyCells = {0, 0, 0, 0, 0, 0, 1 << 3};
    Sprite holed(texture.get(), shape);
    below.SetPicture(&holed);
    above.SetPicture(nullptr);
    for (const float angle : {0.0f, 30.0f}) {
        below.Owner().SetLocalEuler({0, 0, angle});
        Draw();
        const auto at = [&](float x, float y) {
            const Vector2 place = Rotated({x, y}, angle);
            return At(place.x, place.y);
        };
        EXPECT_NE(at(-8.3f, -1.7f), green) << "the fourth cell of the seventh row";
        for (const Vector2 other : {Vector2(-12, -1.7f), {-5, -1.7f}, {-8.3f, 1}, {-8.3f, -5}})
            EXPECT_EQ(at(other.x, other.y), green);
    }
    below.Owner().SetLocalEuler({});
    above.SetPicture(&cover);
    above.SetTint({1, 1, 1, 0.9f});
    above.Owner().SetLocalEuler({});
    Draw();
    EXPECT_EQ(At(0, -5), green) << "one can see through it";
}

TEST_F(GraphicsTest, WhatLiesBelowAPictureThatFillsTheWindowIsNotPainted) {
    Sprite::Description shape = sprite->Shape();
    shape.isOpaque = true;
    Sprite opaque(texture.get(), shape);
    Square(red, {0, 0});
    Square(blue, {10, 0}, 2);
    SpriteRenderer& cover = Square(green, {}, 1);
    const auto expectTriangles = [&](int count, const char* what) {
        cover.SetPicture(sprite.get());
        Draw();
        const Image whole = picture;
        cover.SetPicture(&opaque);
        Graphics::Refresh();
        Draw();
        EXPECT_EQ(picture.pixels, whole.pixels) << what;
        EXPECT_EQ(Graphics::LastFrame().triangles, count) << what;
    };
    const struct {
        const char* what;
        float side, angle, alpha;
        int order, triangles;
    } cases[] = {{"above one", 120, 0, 1, 1, 4},
                 {"above all", 120, 0, 1, 3, 2},
                 {"turned, but large enough", 120, 45, 1, 3, 2},
                 {"turned, and a corner is free", 100, 45, 1, 3, 6},
                 {"too small", 90, 0, 1, 3, 6},
                 {"not quite opaque", 120, 0, 0.9f, 3, 6}};
    for (const auto& c : cases) {
        cover.Owner().SetLocalScale({c.side / 4, c.side / 4, 1});
        cover.Owner().SetLocalEuler({0, 0, c.angle});
        cover.SetTint(Color::Hex(green).WithAlpha(c.alpha));
        cover.SetSortingOrder(c.order);
        expectTriangles(c.triangles, c.what);
    }

    cover.Owner().SetLocalScale({30, 30, 1});
    cover.Owner().SetLocalEuler({});
    cover.SetTint(Color::Hex(green));
    cover.SetSortingOrder(-1);
    cover.Owner().SetLayer(5);
    camera->SetLayerMask(1);
    Camera& above = Node::Create("above").Add<Camera>();
    above.SetSize(48);
    above.SetDepth(1);
    above.SetLayerMask(1 << 5);
    expectTriangles(2, "what another camera sees");
}

TEST_F(GraphicsTest, TheSameStepsGiveTheSamePicture) {
    Image pictures[2];
    for (Image& result : pictures) {
        std::vector<Node*> nodes;
        for (int i = 0; i < 50; ++i) {
            auto& square =
                Square(0x103070u * uint32_t(i) & 0xffffff, {float(i * 7 % 40) - 20, float(i * 13 % 60) - 30});
            square.Owner().SetLocalEuler({0, 0, float(i) * 11});
            nodes.push_back(&square.Owner());
        }
        Draw();
        result = picture;
        for (Node* node : nodes) node->DestroyNow();
    }
    EXPECT_EQ(pictures[0].pixels, pictures[1].pixels);
}

// What moves, comes, goes or changes in place leaves no trace in the parts that are not painted again.
TEST_F(GraphicsTest, APictureThatIsChangedIsLikeOneThatIsPaintedAnew) {
    std::vector<SpriteRenderer*> squares;
    for (int i = 0; i < 12; ++i)
        squares.push_back(
            &Square(i % 2 ? red : green, {static_cast<float>(i * 2 - 12), static_cast<float>(i * 3 - 20)}));
    auto outline = std::make_unique<Material>("Outline");
    squares[5]->SetSharedMaterial(outline.get());
    Draw();
    const std::function<void()> changes[] = {
        [&] {
            squares[3]->Owner().SetLocalPosition({10, -30});
        },
        [&] { squares[4]->SetTint(Color::Hex(blue)); },
        [&] { outline->SetFloat("_OutlineWidth", 3); },
        [&] { outline->SetFloat("_ThresholdEnd", 2); },
        [&] { squares[7]->SetSortingOrder(3); },
        [&] { squares[8]->Owner().Destroy(); },
        [&] {
            Square(white, {-10, 12});
        },
        [&] {
            squares[9]->Owner().SetLocalPosition({300, 0});
        },
        [&] {
            Image dot = Image::Blank(4, 4);
            dot.pixels.assign(dot.pixels.size(), 180);
            texture->Set(dot);
        },
        [&] { camera->SetSize(40); },
    };
    for (size_t i = 0; i < std::size(changes); ++i) {
        const Image before = picture;
        changes[i]();
        Draw();
        Graphics::Refresh();
        const Image anew = Graphics::Picture();
        EXPECT_EQ(picture.pixels, anew.pixels) << "change " << i;
        EXPECT_NE(picture.pixels, before.pixels) << "change " << i;
    }
}

}  // namespace
