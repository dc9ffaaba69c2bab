#pragma once

#include "engine/ui/RectTransform.h"
#include "presentation/screens/AnimatorScreen.h"

namespace Trazzle::Ui {

// Asks the player to wait. Whoever opened it closes it.
class LoadingScreen final : public AnimatorScreen {
public:
    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::LoadingScreen; }

    void OnInitialize() override;
    void Deinitialize() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Ref<Engine::RectTransform> rotateParentTransform;
    float rotateDuration = 1;  // seconds for a whole turn
};

}  // namespace Trazzle::Ui
