#pragma once

#include "engine/render/Camera.h"

namespace Trazzle {

// Leads from a place in the game's world to the same place of the picture in the world of the screens, and back.
struct TransformUtility {
    static void Initialize(Engine::Camera* uiCamera, Engine::Camera* camera) {
        UiCamera = uiCamera;
        gameCamera = camera;
    }
    static Engine::Vector3 WorldToUiPosition(Engine::Vector3 position) {
        return UiCamera->ViewToWorld(gameCamera->WorldToView(position));
    }
    static Engine::Vector3 UiToWorldPosition(Engine::Vector3 position) {
        return gameCamera->ViewToWorld(UiCamera->WorldToView(position));
    }

    static inline Engine::Ref<Engine::Camera> UiCamera;

private:
    static inline Engine::Ref<Engine::Camera> gameCamera;
};

}  // namespace Trazzle
