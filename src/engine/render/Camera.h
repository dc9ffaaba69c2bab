#pragma once

#include <array>
#include <memory>
#include <vector>

#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "engine/scene/Layers.h"

namespace Engine {

class Texture;

struct Ray {
    Vector3 origin;
    Vector3 direction;  // of length 1
};

// Shows a part of the world on the whole window. Cameras draw in order of their depth, each over the one before.
class Camera final : public Component {
public:
    Camera();
    ~Camera() override;
    // The first running one marked as main.
    static Camera* Main();
    // The running ones in order of drawing.
    static const std::vector<Camera*>& All();

    bool IsOrthographic() const { return isOrthographic; }
    void SetOrthographic(bool value) { isOrthographic = value; }
    // Half the height of the view, in world units.
    float Size() const { return size; }
    void SetSize(float value) { size = value; }
    // The whole vertical angle of a perspective camera, in degrees.
    float FieldOfView() const { return fieldOfView; }
    void SetFieldOfView(float value) { fieldOfView = value; }
    // Width by height of the window.
    float Aspect() const;
    // A window narrower than this, width by height, shows more above and below instead of less at the sides. 0: never.
    float NarrowestAspect() const { return narrowestAspect; }
    void SetNarrowestAspect(float value) { narrowestAspect = value; }
    float Depth() const { return depth; }
    void SetDepth(float value);
    uint32_t LayerMask() const { return layerMask; }
    void SetLayerMask(uint32_t value) { layerMask = value; }
    // Fills the window before drawing; transparent: keeps what is there.
    Color Background() const { return background; }
    void SetBackground(Color value) { background = value; }

    // What the scenes in space that it sees leave behind besides their picture: how deep in it each pixel lies, for
    // materials that ask, such as "Mist". Nothing unless it is switched on.
    Texture* DepthTexture() const { return depthTexture.get(); }
    void SetDepthTexture(bool isOn);

    // Screen points are in pixels from the lower left, view points run from 0 to 1; z is the distance from the camera.
    Vector3 WorldToScreen(Vector3 point) const;
    Vector3 ScreenToWorld(Vector3 point) const;
    Vector3 WorldToView(Vector3 point) const;
    Vector3 ViewToWorld(Vector3 point) const;
    // From the camera into the world, through a point of the screen.
    Ray RayThrough(Vector2 screenPoint) const;
    // The smallest rectangle around what an orthographic camera sees; for one that is tilted, everything there may be.
    Rect View() const;
    // From the world to the picture, a matrix by columns.
    std::array<float, 16> Projection() const;

    void Fields(FieldVisitor& visit) override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    // The node's place without its scale.
    Matrix Place() const;
    float HalfHeightAt(float distance) const;

    bool isOrthographic = true;
    bool isMain = false;
    float size = 110.4f;
    float fieldOfView = 60;
    float narrowestAspect = 0;
    float depth = 0;
    uint32_t layerMask = Layers::Everything;
    Color background{0, 0, 0, 0};
    std::unique_ptr<Texture> depthTexture;
};

}  // namespace Engine
