/*
 * Builds a small scene with a perspective camera and checks the rendered picture by its pixels,
 * and ray casts by the nodes they hit. The fixture lays out the slab and posts in landscape
 * coordinates, LookFrom places the camera and renders a frame, and ColorAt reads that frame back
 * at a given place. Pictures follow changes after a frame has run, so the tests call Frames or
 * LookFrom between a change and its check.
 */
#include "EngineTest.h"
#include "engine/physics/RayTarget.h"
#include "engine/render/Graphics.h"
#include "engine/render/Landscape.h"
#include "engine/render/SpriteRenderer.h"

using namespace Engine;

namespace {

// Three posts in a row on a long slab, seen from all around, far from where numbers are fine.
class LandscapeTest : public EngineTest {
protected:
    LandscapeTest() {
        camera = &Node::Create("camera").Add<Camera>();
        camera->SetOrthographic(false);
        camera->SetFieldOfView(30);
        camera->SetBackground(Color::Hex(0xffff00));
        landscape.Add<Landscape>().SetEye(camera);
        landscape.SetPosition({6000, 3, 0});
        // At height -1 and one thick, the slab has its top at 0, where the posts stand.
        Add({0, -1, 0}, {30, 1, 12}, 0xc0c0c0).SetGround(true);
        for (int i = 0; i < 3; ++i) Add(Post(i), {2, 4, 2}, colors[i]);
    }
    // Gives x = -8, 0 and 8 for posts 0, 1 and 2, leaving gaps of six between posts two wide.
    static Vector3 Post(int i) { return {static_cast<float>(i) * 8 - 8, 0, 0}; }
    ModelRenderer& Add(Vector3 place, Vector3 size, uint32_t color) {
        Model::Part part;
        part.size = size;
        part.color = Color::Hex(color);
        models.push_back(std::make_unique<Model>());
        models.back()->SetParts({part});
        Node& node = Node::Create("thing", &landscape);
        node.SetLocalPosition(place);
        ModelRenderer& renderer = node.Add<ModelRenderer>();
        renderer.SetBody(models.back().get());
        return renderer;
    }
    void LookFrom(Vector3 place) {
        camera->Owner().SetPosition(landscape.ToWorld(place));
        // The direction is worked out in landscape coordinates but used in the world, which holds
        // while the landscape is shifted and not turned.
        camera->Owner().SetRotation(Quaternion::LookRotation(Vector3(0, 2, 0) - place));
        Frames(1);
    }
    // Gives the colour of whatever is drawn in front at that place, so a nearer body hides the one
    // asked for. Screen y counts upwards and picture rows downwards, hence the flip: in a picture
    // 100 high, y = 0 reads row 99. The place has to project inside the picture.
    Color ColorAt(Vector3 place) const {
        const Image picture = Graphics::Picture();
        const Vector3 screen = camera->WorldToScreen(landscape.ToWorld(place));
        const uint8_t* pixel = picture.At(static_cast<int>(screen.x), picture.height - 1 - static_cast<int>(screen.y));
        return {static_cast<float>(pixel[0]) / 255, static_cast<float>(pixel[1]) / 255,
                static_cast<float>(pixel[2]) / 255};
    }

    static constexpr uint32_t colors[] = {0xff0000, 0x00ff00, 0x0000ff};
    // Held by pointer so that the addresses given to SetBody stay good when the vector grows.
    std::vector<std::unique_ptr<Model>> models;
    Node& landscape = Node::Create("landscape");
    Camera* camera;
};

}  // namespace

TEST_F(LandscapeTest, TheNearestIsSeen) {
    for (const auto& [place, nearest] : {std::pair<Vector3, int>{{-60, 10, 0}, 0}, {{60, 10, 0}, 2}}) {
        LookFrom(place);
        // Aims at the middle of the end post; from there the row lies in line, so a wrong depth
        // order would show another post's colour.
        const Color seen = ColorAt(Post(nearest) + Vector3(0, 2, 0));
        EXPECT_GT(nearest == 0 ? seen.r : seen.b, 0.6f);
        EXPECT_LT(nearest == 0 ? seen.b : seen.r, 0.4f);
    }
}

TEST_F(LandscapeTest, WhatMovesIsPaintedAnewWithItsShadow) {
    LookFrom({0, 65, -110});
    const Vector3 onGround(4, 0, -2.5f);
    const float bright = ColorAt(onGround).g;
    // Covers x from 1.9 to 2.9 and so not the measured point at x = 4, which can darken through
    // the shadow alone.
    ModelRenderer& moving = Add({2.4f, 0, -3.3f}, {1, 4, 1}, 0xff00ff);
    Frames(1);
    EXPECT_LT(ColorAt(onGround).g, bright - 0.1f) << "it lies in the shadow";
    moving.Owner().SetLocalPosition({-12, 0, -3});
    Frames(1);
    EXPECT_NEAR(ColorAt(onGround).g, bright, 0.01f);
    // None falls into the air.
    moving.Owner().SetLocalPosition({14.5f, 0, 0});
    Frames(1);
    // The slab ends at x = 15, so both points show background. The first lies where the shadow
    // would fall, about as far from the post as the point measured above.
    EXPECT_EQ(ColorAt({16, 0, 0.5f}), ColorAt({17.5f, 0, -4}));
}

TEST_F(LandscapeTest, WhatWasMadeElsewhereCanBeBrought) {
    LookFrom({0, 10, -60});
    Model::Part part;
    part.size = {4, 6, 4};
    part.color = Color::Hex(0xff00ff);
    Model model;
    model.SetParts({part});
    Node& guest = Node::Create("guest");
    guest.Add<ModelRenderer>().SetBody(&model);
    guest.SetParent(&landscape, false);
    guest.SetLocalPosition({4, 0, 0});
    Frames(1);
    const Color seen = ColorAt({4, 3, 0});
    // Magenta has no green, while the grey slab and yellow background have as much green as red
    // and would give about 0.
    EXPECT_GT(seen.r - seen.g, 0.5f);
    // The renderer was given the address of a local model, so it goes while that model still
    // exists.
    guest.DestroyNow();

    const Vector3 aside(4, 8, 0);
    const Color sky = ColorAt(aside);
    Node& picture = Node::Create("picture");
    picture.Add<Billboard>().SetPicture(Assets::Load<Sprite>("art/objects/bomb"));
    picture.Get<Billboard>()->SetHeight(4);
    picture.SetParent(&landscape, false);
    picture.SetLocalPosition(aside);
    Frames(1);
    EXPECT_NE(ColorAt(aside), sky);
}

TEST_F(LandscapeTest, RaysFindTargetsInTheirOrder) {
    for (int i = 0; i < 3; ++i) {
        Node& node = Node::Create("target", &landscape);
        node.SetLocalPosition(Post(i));
        node.Add<RayTarget>();
    }
    RayTarget* hits[2] = {};
    const Ray ray{landscape.ToWorld({30, 0, 0}), {-1, 0, 0}};
    // Three targets lie on the line but the array holds two, so the nearest two come back, at 8
    // and then 0.
    ASSERT_EQ(RayTarget::Cast(ray, hits), 2u);
    EXPECT_NEAR(hits[0]->Owner().LocalPosition().x, 8, 1e-3f);
    EXPECT_NEAR(hits[1]->Owner().LocalPosition().x, 0, 1e-3f);
    EXPECT_EQ(RayTarget::Cast({ray.origin, {1, 0, 0}}, hits), 0u);
    // One unit higher the ray still crosses the visible posts, yet hits nothing: models don't
    // count as targets.
    EXPECT_EQ(RayTarget::Cast({landscape.ToWorld({30, 1, 0}), {-1, 0, 0}}, hits), 0u);
}

TEST_F(LandscapeTest, AMaterialSeesHowDeepAPixelLies) {
    camera->SetDepthTexture(true);
    const Image point{1, 1, {255, 255, 255, 255}};
    Texture white(point);
    const auto picture = Sprite::FromTexture(white);
    Material mist("Mist");
    mist.SetTexture("_DepthTex", camera->DepthTexture());
    mist.SetFloat("_Near", 60);
    mist.SetFloat("_Far", 80);
    Node& veil = Node::Create("veil", &camera->Owner());
    // As a child of the camera the veil follows each LookFrom and keeps covering the view.
    veil.SetLocalPosition({0, 0, 1});
    veil.SetLocalScale({100, 100, 1});
    SpriteRenderer& renderer = veil.Add<SpriteRenderer>();
    renderer.SetPicture(picture.get());
    renderer.SetSharedMaterial(&mist);
    renderer.SetSortingOrder(1);
    for (const float side : {-1.0f, 1.0f}) {
        LookFrom({side * 60, 30, 0});
        // Red and blue posts have no green of their own, so green measures the mist. This face is
        // about 58 away, before _Near at 60; the far one is about 72 away, well into the range up
        // to 80.
        const Color close = ColorAt(Post(side < 0 ? 0 : 2) + Vector3(side, 2, 0));
        const Color far = ColorAt(Post(side < 0 ? 2 : 0) + Vector3(side, 3.5f, 0));
        EXPECT_LT(close.g, 0.3f) << "no mist yet";
        EXPECT_GT(far.g, close.g + 0.2f);
    }
    EXPECT_EQ(ColorAt({0, 12, 0}), Color(1, 1, 1)) << "where nothing stands it is thickest";
}
