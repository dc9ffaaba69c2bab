#include "Gallery.h"
#include "engine/render/MeshRenderer.h"

using namespace Engine;

namespace {

struct Turning final : Component {
    Vector3 perSecond;
    Vector3 angles;

    void OnUpdate() override {
        angles += perSecond * Clock::DeltaTime();
        Owner().SetLocalEuler(angles);
    }
};

MeshRenderer& AddMesh(Node& root, Mesh& mesh, Vector2 place, Vector3 angles, float scale) {
    Node& node = Node::Create("mesh", &root);
    node.SetLocalPosition(place);
    node.SetLocalEuler(angles);
    node.SetLocalScale({scale, scale, scale});
    MeshRenderer& renderer = node.Add<MeshRenderer>();
    renderer.SetBody(&mesh);
    return renderer;
}

void Paint(Material& material, Color plain, Color shade, Color light) {
    material.SetColor("_Color", plain);
    material.SetColor("_ShadeColor", shade);
    material.SetColor("_LightColor", light);
}

void ShowMeshes(Node& root) {
    static Mesh& coin = *new Mesh(Mesh::Kind::Coin);
    static Mesh& dice = *new Mesh(Mesh::Kind::Dice);
    static Material& gold = *new Material("Toon");
    static Material& purple = *new Material("Toon");
    Paint(gold, Color::Hex(0xffc83d), Color::Hex(0xdf9422), Color::Hex(0xffeaa3));
    Paint(purple, Color::Hex(0x9a5cf0), Color::Hex(0x6a35b8), Color::Hex(0xcfadff));
    for (int i = 0; i < 7; ++i) {
        const float x = -42 + 14 * static_cast<float>(i);
        const Vector3 angles(0, 30 * static_cast<float>(i), 0);
        AddMesh(root, coin, {x, 85}, angles, 1).SetSharedMaterial(&gold);
        MeshRenderer& spinning = AddMesh(root, coin, {x, 65}, angles, 1.4f);
        spinning.SetSharedMaterial(&purple);
        Turning& turning = spinning.Owner().Add<Turning>();
        turning.angles = angles;
        turning.perSecond = {0, 180, 0};
    }
    // What turns each number to the viewer.
    const Vector3 numbers[] = {{0, 0, 0}, {-90, 0, 0}, {0, 90, 0}, {0, -90, 0}, {90, 0, 0}, {0, 180, 0}};
    for (int i = 0; i < 6; ++i) {
        const float x = -32 + 32 * static_cast<float>(i % 3);
        AddMesh(root, dice, {x, i < 3 ? 35.0f : 10.0f}, numbers[i], 2);
        MeshRenderer& tilted = AddMesh(root, dice, {x, i < 3 ? -25.0f : -60.0f}, {}, 2.4f);
        tilted.Owner().SetLocalRotation(Quaternion::Euler({-25, 30, 0}) * Quaternion::Euler(numbers[i]));
    }
}

const GalleryPage page("meshes", "Coins and dice", ShowMeshes);

}  // namespace
