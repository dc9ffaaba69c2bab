#include "engine/render/Camera.h"

#include "engine/render/Graphics.h"
#include "engine/render/Texture.h"

namespace Engine {

namespace {

const ComponentClass<Camera> cameraClass("Camera");

// Canvases stand at any depth, so an orthographic camera sees far to both sides.
constexpr float orthographicReach = 20000;
constexpr float nearest = 0.3f;
constexpr float farthest = 2000;

std::vector<Camera*>& Running() {
    static std::vector<Camera*> cameras;
    return cameras;
}

}  // namespace

Camera::Camera() = default;
Camera::~Camera() = default;

Camera* Camera::Main() {
    for (Camera* camera : Running()) {
        if (camera->isMain) return camera;
    }
    return nullptr;
}

const std::vector<Camera*>& Camera::All() { return Running(); }

void Camera::OnEnabled() {
    const auto isBefore = [](const Camera* a, const Camera* b) {
        return a->depth != b->depth ? a->depth < b->depth : a->InstanceId() < b->InstanceId();
    };
    Running().insert(std::upper_bound(Running().begin(), Running().end(), this, isBefore), this);
}

void Camera::OnDisabled() { std::erase(Running(), this); }

void Camera::SetDepth(float value) {
    depth = value;
    if (!IsRunning()) return;
    OnDisabled();
    OnEnabled();
}

void Camera::SetDepthTexture(bool isOn) {
    if (isOn == (depthTexture != nullptr)) return;
    depthTexture = isOn ? std::make_unique<Texture>(1, 1, TextureFormat::Depth) : nullptr;
}

float Camera::Aspect() const { return static_cast<float>(Graphics::Width()) / static_cast<float>(Graphics::Height()); }

Matrix Camera::Place() const { return Matrix::Compose(Owner().Position(), Owner().Rotation(), {1, 1, 1}); }

float Camera::HalfHeightAt(float distance) const {
    const float half = isOrthographic ? size : distance * std::tan(fieldOfView * DegreesToRadians / 2);
    return half * std::max(1.0f, narrowestAspect / Aspect());
}

Vector3 Camera::WorldToView(Vector3 point) const {
    const Vector3 local = Place().Inverse().Point(point);
    const float half = HalfHeightAt(local.z);
    if (half == 0) return {0.5f, 0.5f, local.z};
    return {local.x / (half * Aspect()) / 2 + 0.5f, local.y / half / 2 + 0.5f, local.z};
}

Vector3 Camera::ViewToWorld(Vector3 point) const {
    const float half = HalfHeightAt(point.z);
    return Place().Point(Vector3((point.x * 2 - 1) * half * Aspect(), (point.y * 2 - 1) * half, point.z));
}

Vector3 Camera::WorldToScreen(Vector3 point) const {
    return WorldToView(point) *
           Vector3(static_cast<float>(Graphics::Width()), static_cast<float>(Graphics::Height()), 1);
}

Vector3 Camera::ScreenToWorld(Vector3 point) const {
    return ViewToWorld(
        {point.x / static_cast<float>(Graphics::Width()), point.y / static_cast<float>(Graphics::Height()), point.z});
}

Ray Camera::RayThrough(Vector2 screenPoint) const {
    const Vector3 origin = ScreenToWorld({screenPoint, 0});
    return {origin, (ScreenToWorld({screenPoint, 1}) - origin).Normalized()};
}

Rect Camera::View() const {
    const Matrix place = Place();
    if (!isOrthographic || place.forward.x != 0 || place.forward.y != 0)
        return {place.origin.x - farthest, place.origin.y - farthest, farthest * 2, farthest * 2};
    const float height = HalfHeightAt(0);
    const Vector2 half(height * Aspect(), height);
    return place.Around({-half.x, -half.y, half.x * 2, half.y * 2});
}

std::array<float, 16> Camera::Projection() const {
    const Matrix eye = Place().Inverse();
    const float half = HalfHeightAt(1);
    const float x = 1 / (half * Aspect());
    const float y = 1 / half;
    // Rows that give depth and the divisor from the distance.
    const float depthScale = isOrthographic ? 1 / orthographicReach : (farthest + nearest) / (farthest - nearest);
    const float depthOffset = isOrthographic ? 0 : -2 * farthest * nearest / (farthest - nearest);
    const float divisor = isOrthographic ? 0 : 1;
    const auto column = [&](Vector3 v, float w) {
        return std::array<float, 4>{v.x * x, v.y * y, v.z * depthScale + w * depthOffset,
                                    v.z * divisor + w * (1 - divisor)};
    };
    std::array<float, 16> matrix;
    const std::array<float, 4> columns[] = {column(eye.right, 0), column(eye.up, 0), column(eye.forward, 0),
                                            column(eye.origin, 1)};
    for (size_t i = 0; i < 16; ++i) matrix[i] = columns[i / 4][i % 4];
    return matrix;
}

void Camera::Fields(FieldVisitor& visit) {
    FIELDS(isMain, isOrthographic, size, fieldOfView, narrowestAspect, depth);
    visit("layerMask", layerMask, Layers::MaskNames());
    FIELDS(background);
}

}  // namespace Engine
