#pragma once

#include <memory>
#include <vector>

#include "engine/render/Camera.h"
#include "engine/render/Model.h"
#include "engine/render/Renderer.h"
#include "engine/render/Sprite.h"

namespace Engine {

class Billboard;
class ModelRenderer;
class LandscapePainter;

// A scene in space: shows all models and billboards below its node as its camera sees them, nearer things before those
// behind, with soft shadows on the ground. The ground is what its models say is ground, and lies at the node's height.
//
// For all else it is one picture that fills the view, and is painted anew only when something in it moves.
class Landscape final : public Renderer {
public:
    Landscape();
    ~Landscape() override;

    // Where shadows fall, over the ground for each unit of height.
    static constexpr Vector2 ShadowWay{0.5f, 0.25f};

    // The one camera that sees it; nobody does without.
    const Camera* Eye() const { return eye.Get(); }
    void SetEye(Camera* value) { eye = value; }

    Rect Bounds() const override;
    void Draw(DrawList& list) override;
    void Fields(FieldVisitor& visit) override;

private:
    friend class Billboard;
    friend class ModelRenderer;

    // Takes in what came to be elsewhere and was brought here.
    void Adopt();

    Ref<Camera> eye;
    std::vector<ModelRenderer*> models;
    std::vector<Billboard*> billboards;
    bool areOthers = true;  // than those that were painted last
    float shadow = 0.24f;
    std::unique_ptr<LandscapePainter> painter;
};

// Below a Landscape: something that stands in it.
class ModelRenderer final : public Component {
public:
    Model* Body() const { return model.Get(); }
    void SetBody(Model* value);
    // Shadows fall on it.
    bool IsGround() const { return isGround; }
    void SetGround(bool value);
    // What throws a shadow, as the light sees the model now; pressed to the ground it is the shadow.
    struct Caster {
        std::vector<Vector3> corners;
        std::vector<uint32_t> triangles;
    };
    const Caster& Shadow();

    void Fields(FieldVisitor& visit) override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    Ref<Model> model;
    bool isGround = false;
    Ref<Landscape> landscape;
    Caster shadow;
    Quaternion shadowTurn;
};

// Below a Landscape: a flat picture that stands upright before any camera, or lies on the ground.
class Billboard final : public Component {
public:
    Sprite* Picture() const { return sprite.Get(); }
    void SetPicture(Sprite* value) { sprite = value; }
    Color Tint() const { return color; }
    void SetTint(Color value) { color = value; }
    // Of the picture, at the node's scale.
    float Height() const { return height; }
    void SetHeight(float value) { height = value; }
    bool IsLying() const { return isLying; }
    // How much nearer to the camera it counts, so that it doesn't stick in what it stands before.
    float Forward() const { return forward; }

    void Fields(FieldVisitor& visit) override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    Ref<Sprite> sprite;
    Color color;
    float height = 1;
    bool isLying = false;
    float forward = 0.4f;
    Ref<Landscape> landscape;
};

}  // namespace Engine
