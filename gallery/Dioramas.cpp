#include "Gallery.h"
#include "engine/animation/Tweens.h"
#include "engine/animation/skeleton/SkeletonAnimation.h"
#include "engine/input/Input.h"
#include "engine/render/Diorama.h"

using namespace Engine;

namespace {

constexpr Color Grass = Color::Hex(0x8ee068), Earth = Color::Hex(0xa9683f), White = Color::Hex(0xe6e9f5),
                Red = Color::Hex(0xf4503f), Blue = Color::Hex(0x3f8cf0), Wood = Color::Hex(0xa96a32),
                Cream = Color::Hex(0xffe9c4), Orange = Color::Hex(0xd96f2e), Yellow = Color::Hex(0xffd24a),
                Green = Color::Hex(0x45c767);

struct Part {
    Solid::Kind kind;
    Vector3 place, size;
    Color color;
    Vector2 top{1, 1};
    float turn = 0;
};

Solid& Add(Node& parent, const Part& part) {
    Node& node = Node::Create("part", &parent);
    node.SetLocalPosition(part.place);
    node.SetLocalEuler({0, part.turn, 0});
    Solid& solid = node.Add<Solid>();
    solid.SetForm(part.kind);
    solid.SetSize(part.size);
    solid.SetTop(part.top);
    solid.SetTint(part.color);
    return solid;
}

using enum Solid::Kind;

const Part castle[] = {
    {Cylinder, {0, 0, 0}, {2.4f, 3, 2.4f}, White},
    {Cylinder, {0, 3, 0}, {2.8f, 0.5f, 2.8f}, White},
    {Cylinder, {0, 3.5f, 0}, {2.6f, 2.4f, 2.6f}, Red, {0, 0}},
    {Cylinder, {-2, 0, 0.6f}, {1.3f, 2, 1.3f}, White},
    {Cylinder, {-2, 2, 0.6f}, {1.6f, 1.4f, 1.6f}, Blue, {0, 0}},
    {Cylinder, {2, 0, 0.6f}, {1.3f, 2, 1.3f}, White},
    {Cylinder, {2, 2, 0.6f}, {1.6f, 1.4f, 1.6f}, Blue, {0, 0}},
    {Box, {0, 0, -1.25f}, {0.8f, 1.2f, 0.1f}, Wood},
};
const Part house[] = {
    {Box, {0, 0, 0}, {1.8f, 1.2f, 2.2f}, Cream},           {Box, {0, 1.2f, 0}, {2.3f, 1.1f, 2.6f}, Orange, {0, 1}},
    {Box, {0, 0, -1.15f}, {0.5f, 0.8f, 0.1f}, Wood},       {Box, {0.95f, 0.4f, 0}, {0.1f, 0.5f, 0.7f}, Yellow},
    {Box, {-0.6f, 1.9f, 0.6f}, {0.35f, 0.9f, 0.35f}, Red},
};
const Part tree[] = {
    {Cylinder, {0, 0, 0}, {0.3f, 0.5f, 0.3f}, Wood},
    {Cylinder, {0, 0.5f, 0}, {1.2f, 1.2f, 1.2f}, Green, {0, 0}},
};
const Part person[] = {
    {Cylinder, {0, 0, 0}, {0.5f, 0.6f, 0.5f}, Blue, {0.7f, 0.7f}},
    {Ball, {0, 0.55f, 0}, {0.6f, 0.6f, 0.6f}, Color::Hex(0xffcf9f)},
};

template <size_t N>
Node& Build(Node& parent, const Part (&parts)[N], Vector3 place, float turn = 0) {
    Node& node = Node::Create("thing", &parent);
    node.SetLocalPosition(place);
    node.SetLocalEuler({0, turn, 0});
    for (const Part& part : parts) Add(node, part);
    return node;
}

// Turns slowly; what is touched jumps.
struct Island final : Component {
    Ref<Camera> eye;

    void OnUpdate() override {
        Owner().SetLocalEuler({0, 25 + static_cast<float>(Clock::Time()) * 8, 0});
        for (const Touch& touch : Input::Touches()) {
            if (touch.phase != TouchPhase::Began) continue;
            Solid* touched = Get<Diorama>()->SolidAt(eye->RayThrough(touch.position));
            if (touched && !Tweens::IsRunning(&touched->Owner()))
                Tweens::PunchScale(touched->Owner(), {0.2f, -0.3f, 0.2f}, 0.5f);
        }
    }
};

// Walks around the castle, and is hidden while it is behind.
struct Walker final : Component {
    void OnUpdate() override {
        const float angle = static_cast<float>(Clock::Time()) * 40 + 200;
        const Vector2 place = Rotated({2.7f, 0}, angle);
        Owner().SetLocalPosition({place.x, 0, place.y + 1});
        Owner().SetLocalEuler({20, std::sin(angle * DegreesToRadians) > 0 ? 180.0f : 0.0f, 0});
    }
};

void ShowDiorama(Node& root) {
    Camera& camera = LookDown(root);

    Node& island = Node::Create("island", &root);
    island.Add<Diorama>();
    island.Add<Island>().eye = &camera;
    Add(island, {Cylinder, {0, -1.4f, 0}, {10, 1, 10}, Earth, {1.08f, 1.08f}});
    Add(island, {Cylinder, {0, -0.4f, 0}, {10.8f, 0.4f, 10.8f}, Grass});
    Build(island, castle, {0, 0, 2});
    Build(island, house, {-3, 0, -1.5f}, 40);
    Build(island, house, {3, 0, -1.5f}, -50);
    for (const Vector3 place : {Vector3(-3.8f, 0, 2.4f), Vector3(3.9f, 0, 2), Vector3(2.6f, 0, 3.8f)})
        Build(island, tree, place);
    for (const Vector3 place : {Vector3(-0.6f, 0, -2), Vector3(0.7f, 0, -1.6f), Vector3(0.2f, 0, -3)})
        Build(island, person, place);

    Node& walker = Node::Create("walker", &root);
    walker.SetLocalScale({0.05f, 0.05f, 0.05f});
    walker.Add<Walker>();
    auto& figure = walker.Add<SkeletonAnimation>();
    figure.SetData(Assets::Load<SkeletonData>("skeletons/shooter"));
    figure.SetInitialSkin("Archer_Red");
    figure.Initialize(true);
    figure.State()->SetAnimation(0, "walk", true);
}

// Each is tilted itself, as on a card in a canvas.
void ShowThings(Node& root) {
    const auto add = [&root](const auto& parts, Vector2 place, float turn) {
        Node& card = Node::Create("card", &root);
        card.SetLocalPosition(place);
        card.SetLocalEuler({-28, 0, 0});
        card.SetLocalScale({11, 11, 11});
        card.Add<Diorama>();
        Add(card, {Cylinder, {0, -0.2f, 0}, {4, 0.2f, 4}, Grass});
        Build(card, parts, {}, turn);
    };
    for (int i = 0; i < 3; ++i) {
        const float y = 60 - 65 * static_cast<float>(i);
        add(house, {-26, y}, 35 + 50 * static_cast<float>(i));
        add(tree, {26, y}, 0);
    }
}

const GalleryPage page("diorama", "A scene in space", ShowDiorama);
const GalleryPage things("solids", "Things before a flat camera", ShowThings);

}  // namespace
