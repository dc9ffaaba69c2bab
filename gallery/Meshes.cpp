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

MeshRenderer& AddMesh(Node& root, Mesh* mesh, Vector2 place, Vector3 angles, float scale) {
    Node& node = Node::Create("mesh", &root);
    node.SetLocalPosition(place);
    node.SetLocalEuler(angles);
    node.SetLocalScale({scale, scale, scale});
    MeshRenderer& renderer = node.Add<MeshRenderer>();
    renderer.SetBody(mesh);
    return renderer;
}

void ShowMeshes(Node& root) {
    Mesh* coin = Assets::Load<Mesh>("meshes/coin");
    Mesh* dice = Assets::Load<Mesh>("meshes/dice");
    Material* gold = Assets::Load<Material>("materials/coin_gold");
    Material* purple = Assets::Load<Material>("materials/coin_purple");
    for (int i = 0; i < 7; ++i) {
        const float x = -42 + 14 * static_cast<float>(i);
        const Vector3 angles(0, 30 * static_cast<float>(i), 0);
        AddMesh(root, coin, {x, 85}, angles, 1).SetSharedMaterial(gold);
        MeshRenderer& spinning = AddMesh(root, coin, {x, 65}, angles, 1.4f);
        spinning.SetSharedMaterial(purple);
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
