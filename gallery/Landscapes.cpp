#include "Gallery.h"
#include "engine/animation/Tweens.h"
#include "engine/render/Landscape.h"
#include "engine/render/SpriteRenderer.h"
#include "uikit/widgets/Behaviours.h"

using namespace Engine;

namespace {

constexpr Color Grass = Color::Hex(0x8ee068), Earth = Color::Hex(0x9b6645), White = Color::Hex(0xe4e9f4),
                Red = Color::Hex(0xf4503f), Blue = Color::Hex(0x3f8cf0), Wood = Color::Hex(0xa96a32),
                Cream = Color::Hex(0xffedc9), Yellow = Color::Hex(0xffd24a), Green = Color::Hex(0x45c767);

using enum Model::Kind;

Model::Part Part(Model::Kind kind, Vector3 place, Vector3 size, Color color, Vector2 top = {1, 1}) {
    Model::Part part;
    part.kind = kind;
    part.position = place;
    part.size = size;
    part.color = color;
    part.top = top;
    return part;
}

// One asset is shown as often as it is wanted.
Model& Make(std::vector<Model::Part> parts) {
    auto model = std::make_unique<Model>();
    model->SetParts(std::move(parts));
    static std::vector<std::unique_ptr<Model>>& all = *new std::vector<std::unique_ptr<Model>>;
    return *all.emplace_back(std::move(model));
}

ModelRenderer& Stand(Node& parent, Model& model, Vector3 place, float turn = 0) {
    Node& node = Node::Create("thing", &parent);
    node.SetLocalPosition(place);
    node.SetLocalEuler({0, turn, 0});
    ModelRenderer& renderer = node.Add<ModelRenderer>();
    renderer.SetBody(&model);
    return renderer;
}

struct Turning final : Component {
    void OnUpdate() override { Owner().SetLocalEuler({0, 25 + static_cast<float>(Clock::Time()) * 8, 0}); }
};

Camera& ShowIsland(Node& root) {
    Camera& camera = LookDown(root);

    Node& island = Node::Create("island", &root);
    island.Add<Landscape>().SetEye(&camera);
    island.Add<Turning>();
    Model& castle =
        Make({Part(Cylinder, {0, 0, 0}, {2.4f, 3, 2.4f}, White), Part(Cylinder, {0, 3, 0}, {2.8f, 0.5f, 2.8f}, White),
              Part(Cylinder, {0, 3.5f, 0}, {2.6f, 2.4f, 2.6f}, Red, {0, 0}),
              Part(Cylinder, {-2, 0, 0.6f}, {1.3f, 2, 1.3f}, White),
              Part(Cylinder, {-2, 2, 0.6f}, {1.6f, 1.4f, 1.6f}, Blue, {0, 0}),
              Part(Cylinder, {2, 0, 0.6f}, {1.3f, 2, 1.3f}, White),
              Part(Cylinder, {2, 2, 0.6f}, {1.6f, 1.4f, 1.6f}, Blue, {0, 0})});
    Model& house =
        Make({Part(Box, {0, 0, 0}, {1.8f, 1.2f, 2.2f}, Cream), Part(Box, {0, 1.2f, 0}, {2.3f, 1.1f, 2.6f}, Red, {0, 1}),
              Part(Box, {0, 0, -1.15f}, {0.5f, 0.8f, 0.1f}, Wood),
              Part(Box, {-0.6f, 1.5f, 0.6f}, {0.35f, 1.2f, 0.35f}, Yellow)});
    Model& tree = Make({Part(Cylinder, {0, 0, 0}, {0.3f, 0.5f, 0.3f}, Wood),
                        Part(Cylinder, {0, 0.5f, 0}, {1.2f, 1.2f, 1.2f}, Green, {0, 0})});
    Model& ball = Make({Part(Ball, {0, 0, 0}, {1, 1, 1}, Yellow)});
    Stand(island,
          Make({Part(Cylinder, {0, -1.4f, 0}, {10, 1, 10}, Earth, {1.08f, 1.08f}),
                Part(Cylinder, {0, -0.4f, 0}, {10.8f, 0.4f, 10.8f}, Grass)}),
          {})
        .SetGround(true);
    Stand(island, castle, {0, 0, 2});
    Stand(island, house, {-3, 0, -1.5f}, 40);
    Stand(island, house, {3, 0, -1.5f}, -50);
    for (const Vector3 place : {Vector3(-3.8f, 0, 2.4f), Vector3(3.9f, 0, 2), Vector3(2.6f, 0, 3.8f)})
        Stand(island, tree, place);
    Node& jumping = Stand(island, ball, {0, 0, -2}).Owner();
    Tweens::MoveLocal(jumping, {0, 2, -2}, 0.6f).Ease(Ease::OutQuad).Loops(-1, LoopType::Yoyo);
    return camera;
}

// The sky's colour lies over the whole picture, and the more so the deeper a pixel lies.
struct Mist final : Component {
    void OnUpdate() override {
        material.SetTexture("_DepthTex", Owner().GetAbove<Camera>()->DepthTexture());
        material.SetFloat("_Near", 20);
        material.SetFloat("_Far", 30 + 6 * static_cast<float>(std::sin(Clock::Time())));
    }

    Image point{1, 1, {255, 255, 255, 255}};
    Texture white{point};
    std::unique_ptr<Sprite> picture = Sprite::FromTexture(white);
    Material material{"Mist"};
};

void ShowMist(Node& root) {
    Camera& camera = ShowIsland(root);
    camera.Owner().Add<Modules::UiKit::CamDepth>();
    Node& veil = Node::Create("veil", &camera.Owner());
    veil.SetLocalPosition({0, 0, 1});
    veil.SetLocalScale({30, 30, 1});
    Mist& mist = veil.Add<Mist>();
    SpriteRenderer& renderer = veil.Add<SpriteRenderer>();
    renderer.SetPicture(mist.picture.get());
    renderer.SetTint(camera.Background());
    renderer.SetSharedMaterial(&mist.material);
    renderer.SetSortingOrder(1);
}

const GalleryPage page("landscape", "A large scene in space", ShowIsland);
const GalleryPage mistPage("mist", "Mist by the depth of a scene", ShowMist);

}  // namespace
