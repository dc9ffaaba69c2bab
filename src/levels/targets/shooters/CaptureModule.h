#pragma once

#include <vector>

#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"
#include "presentation/input/TouchManager.h"

namespace Trazzle {

// Finds the component of one class that the finger comes upon, and keeps it until it is told to let go.
template <class T>
class CaptureModule final : public Engine::Listener {
public:
    Engine::Event<T&, Engine::Vector2> OnCapture;

    CaptureModule(Engine::Camera* camera, uint32_t layerMask) : camera(camera), layerMask(layerMask) {}

    bool IsCaptured() const { return static_cast<bool>(current); }
    T* Current() const { return current.Get(); }
    void ResetCapture() { current = nullptr; }
    // As if the finger had come upon it.
    void Capture(T& found, Engine::Vector2 position) {
        current = &found;
        OnCapture.Raise(found, position);
    }
    void ResetDrag() { isDraging = false; }

    void Initialize() {
        listening.To(TouchManager::OnBegan, this, &CaptureModule::TouchManager_OnBegan);
        listening.To(TouchManager::OnMove, this, &CaptureModule::TouchManager_OnMove);
        listening.To(TouchManager::OnEnded, this, &CaptureModule::TouchManager_OnEnded);
        isDraging = false;
    }
    void Deinitialize() {
        StopListening();
        ResetCapture();
        isDraging = false;
    }

private:
    void TouchManager_OnBegan(Engine::Vector2 position) {
        Pick(position);
        isDraging = true;
    }
    void TouchManager_OnMove(Engine::Vector2 position) {
        if (isDraging) Pick(position);
    }
    void TouchManager_OnEnded(bool, Engine::Vector2) { ResetDrag(); }

    void Pick(Engine::Vector2 position) {
        if (IsCaptured() || !camera) return;
        const Engine::Ray ray = camera->RayThrough(position);
        std::vector<Engine::CastHit> hits;
        Engine::Physics::RayCast(ray.origin.XY(), ray.direction.XY(), hits, Engine::Physics::Unlimited, layerMask);
        for (const Engine::CastHit& hit : hits) {
            T* found = hit.collider ? hit.collider->Owner().template Get<T>() : nullptr;
            if (found) Capture(*found, position);
        }
    }

    Engine::Ref<Engine::Camera> camera;
    uint32_t layerMask;
    Engine::Ref<T> current;
    bool isDraging = false;
};

}  // namespace Trazzle
