#pragma once

#include <memory>

#include "core/init/SingletonSceneActor.h"
#include "engine/render/Camera.h"
#include "presentation/screens/AnimatorView.h"

namespace Trazzle {

// Shows the game's screens, and the cover under which one level turns into the next.
class UiCamera final : public Modules::General::SingletonSceneActor<UiCamera> {
public:
    Engine::Camera* Camera() const { return uiCamera.Get(); }

    // Builds the cover.
    void Initialize();

    Interfaces::ICreate<AnimatorView>* SkullCreator() const { return skullCreator.get(); }
    void SetSkullCreator(std::shared_ptr<Interfaces::ICreate<AnimatorView>> value) { skullCreator = std::move(value); }
    // Covers the screen; uncovers it.
    IAction* ScaleIn() const { return scaleIn.get(); }
    void SetScaleIn(std::shared_ptr<IAction> value) { scaleIn = std::move(value); }
    IAction* ScaleOut() const { return scaleOut.get(); }
    void SetScaleOut(std::shared_ptr<IAction> value) { scaleOut = std::move(value); }

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(uiCamera); }

private:
    Engine::Ref<Engine::Camera> uiCamera;
    std::shared_ptr<Interfaces::ICreate<AnimatorView>> skullCreator;
    std::shared_ptr<IAction> scaleIn;
    std::shared_ptr<IAction> scaleOut;
};

}  // namespace Trazzle
