#pragma once

#include "core/init/SingletonSceneActor.h"
#include "engine/render/Camera.h"

namespace Trazzle {

// The camera of levels and menus.
// PROVISIONAL: it stands still.
class IngameCamera final : public Modules::General::SingletonSceneActor<IngameCamera> {
public:
    void Initialize() {}
    void Deinitialize() {}

    Engine::Camera* Camera() const { return camera.Get(); }
    void Fields(Engine::FieldVisitor& visit) override { visit("camera", camera); }

private:
    Engine::Ref<Engine::Camera> camera;
};

}  // namespace Trazzle
